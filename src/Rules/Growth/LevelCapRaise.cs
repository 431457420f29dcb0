using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Growth;

/// <summary>The next step of a unit's level cap.</summary>
/// <param name="CurrentCap">The unit's highest level until the cap is raised.</param>
/// <param name="NextCap">The next cap of the level table, whether or not the unit's rank allows it. The current cap if it is the last one.</param>
/// <param name="Coins">The price of the next cap.</param>
public readonly record struct LevelCapRaise(int CurrentCap, int NextCap, int Coins)
{
    public static LevelCapRaise Of(UnitAndStoryProgress progress, UnitInfo unit)
    {
        var (characters, level) = (progress.Master.CharacterDatabase, progress.Units.GetProgress(unit).MaxLevel);
        return new(level, characters.Levels.GetCharacterNextMaxLevel(level), (int)(characters.Levels.GetCharacterExpDataByLevel(level)?.Coin ?? 0));
    }

    /// <summary>Whether the player has ever raised the level cap of a unit.</summary>
    public static bool HasRaisedAnyCap(UnitAndStoryProgress progress, IEnumerable<ulong> owned)
    {
        var (characters, first) = (progress.Master.CharacterDatabase, progress.Master.CharacterDatabase.Levels.GetCharacterNextMaxLevel(1));
        return owned.Select(characters.GetUnitData).OfType<UnitInfo>().Any(unit => progress.Units.GetProgress(unit).MaxLevel > first);
    }

    /// <summary>Returns the total price of the next caps of several units.</summary>
    public static int GetTotalPriceOfNextCaps(UnitAndStoryProgress progress, IEnumerable<UnitInfo> units) =>
        units.Sum(unit => Of(progress, unit).Coins);
}
