namespace Rokkaku.Rules.Progress;

/// <summary>The parts of a team's power. Powers are rounded down.</summary>
/// <param name="Pair">The average of the leader's and the partner's power, each multiplied by a factor of its own.</param>
/// <param name="Others">The power that the other four members add.</param>
/// <param name="Base">The power that every team has.</param>
/// <param name="Boost">The factor of the power boost; 0 without it.</param>
/// <param name="MansionPercent">The percentage that the level of the mansion adds.</param>
public readonly record struct TeamPower(ulong Pair, ulong Others, ulong Base, float Boost, int MansionPercent)
{
    private const int OthersCount = 4;

    /// <summary>Calculates the power of leader, partner and up to four others on a story card.</summary>
    public static TeamPower Calculate(UnitAndStoryProgress progress, IReadOnlyList<UnitInfo?> units, int cardId, bool isBoosted) =>
        Calculate(progress.Master, progress.Units, progress.StateAccess.GetMansionLevel(), units, cardId, isBoosted);

    /// <inheritdoc cref="Calculate(UnitAndStoryProgress, IReadOnlyList{UnitInfo?}, int, bool)"/>
    public static TeamPower Calculate(
        MasterDatabase master, PlayerUnitsProgress raised, int mansionLevel, IReadOnlyList<UnitInfo?> units, int cardId, bool isBoosted)
    {
        var score = master.BattleDatabase.GetScoreConfig();
        var others = units.Skip(2).Take(OthersCount).Aggregate(0UL, (sum, unit) => sum + PowerOf(unit, 1));
        return new TeamPower(
            (PowerOf(units.ElementAtOrDefault(0), score.fLeaderCharaMultiplier)
                + PowerOf(units.ElementAtOrDefault(1), score.fSubCharaMultiplier)) / 2,
            (ulong)(score.fOtherCharaMultiplier * others) / OthersCount,
            score.BaseDamageAdd,
            isBoosted ? master.GlobalSettings.fScoreBoost : 0,
            master.MansionDatabase.GetMansionExpDataByLevel(mansionLevel)?.PowerBonus ?? 0);

        ulong PowerOf(UnitInfo? unit, float multiplier) => GetUnitPower(master, raised, unit, cardId, multiplier);
    }

    /// <summary>Returns the power of one unit, with its bonus on a story card.</summary>
    public static ulong GetUnitPower(UnitAndStoryProgress progress, UnitInfo? unit, int cardId) =>
        GetUnitPower(progress.Master, progress.Units, unit, cardId, 1);

    private static ulong GetUnitPower(MasterDatabase master, PlayerUnitsProgress raised, UnitInfo? unit, int cardId, float multiplier)
    {
        if (unit is null) return 0;

        var bonus = master.StoryCardDatabase.GetBonusUnit(cardId)?.GetUnitBonus(unit.UnitId) ?? 0;
        return (ulong)((1 + (bonus / 100f)) * raised.GetAttackPower(unit) * multiplier);
    }

    /// <summary>Returns the power with which a group of pieces hits the enemy.</summary>
    /// <param name="added">The power that skills and stickers add to this group.</param>
    public ulong GetHitPower(ulong added, bool withOthers = true, bool withMansion = true)
    {
        var power = Pair + (withOthers ? Others : 0) + added + Base;
        power = Boost > 0 ? (ulong)(Boost * power) : power;
        return withMansion ? (ulong)((MansionPercent + 100) / 100f * power) : power;
    }
}
