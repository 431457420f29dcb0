using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Settings of the game that aren't part of the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>For some leaders and partners, the characters who aren't picked to join them in a battle.</summary>
    public BanList[] BanSupportCharaList = [];
}
