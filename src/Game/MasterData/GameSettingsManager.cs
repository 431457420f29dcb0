using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Settings of the game that aren't part of the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>For some characters, those who never join their team as one of the four extra characters.</summary>
    public BanList[] BanSupportCharaList = [];
}
