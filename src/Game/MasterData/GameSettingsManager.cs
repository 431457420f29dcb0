using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Settings of the game that aren't part of the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>The lists of characters who never help one another in battle.</summary>
    public BanList[] BanSupportCharaList = [];
}
