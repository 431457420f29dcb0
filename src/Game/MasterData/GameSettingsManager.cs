using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>What the makers of the game settle outside the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>Characters that never help one another in battle.</summary>
    public BanList[] BanSupportCharaList = [];
}
