using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Settings of the game that aren't part of the master data.</summary>
public sealed class GameSettingsManager : EngineSingleton<GameSettingsManager>
{
    /// <summary>Each entry names a character, and others who are never picked at random to join a pair that includes this character.</summary>
    public BanList[] BanSupportCharaList = [];
}
