using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Growth;

/// <summary>The next cap of a unit's level.</summary>
/// <param name="Level">The present cap.</param>
/// <param name="NextLevel">The one after it.</param>
/// <param name="Coins">What it costs.</param>
public readonly record struct CapUnlock(int Level, int NextLevel, int Coins)
{
    public static CapUnlock Of(PlayerProgress progress, UnitInfo unit)
    {
        var (characters, level) = (progress.Master.CharacterDatabase, progress.Units.Of(unit).MaxLevel);
        return new(level, characters.Levels.GetCharacterNextMaxLevel(level), (int)(characters.Levels.GetCharacterExpDataByLevel(level)?.Coin ?? 0));
    }

    /// <summary>Whether the player knows already how it is done.</summary>
    public static bool HasRaisedAny(PlayerProgress progress, IEnumerable<ulong> owned)
    {
        var (characters, first) = (progress.Master.CharacterDatabase, progress.Master.CharacterDatabase.Levels.GetCharacterNextMaxLevel(1));
        return owned.Select(characters.GetUnitData).OfType<UnitInfo>().Any(unit => progress.Units.Of(unit).MaxLevel > first);
    }

    /// <summary>What the next caps of several units cost together.</summary>
    public static int CoinsFor(PlayerProgress progress, IEnumerable<UnitInfo> units) => units.Sum(unit => Of(progress, unit).Coins);
}
