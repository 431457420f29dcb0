using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Settings of the game that aren't part of the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>For some characters, those who are never picked at random to join a pair with them in a battle.</summary>
    public BanList[] BanSupportCharaList = [];
}
