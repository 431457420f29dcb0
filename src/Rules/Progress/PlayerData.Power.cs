using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>How strong the characters of the next battle are together. Every step cuts its fraction off.</summary>
public sealed partial class PlayerData
{
    private const int OthersCount = 4;

    /// <param name="withMansionBuff">Counts what the level of the mansion adds.</param>
    /// <param name="withOthers">Counts the four that join the pair.</param>
    /// <param name="addDamage">Power from elsewhere.</param>
    /// <param name="overCharas">Six units to take in place of those of the next battle.</param>
    public ulong CalculateCharaAtkPower(
        bool withMansionBuff, bool withOthers, ulong addDamage, IReadOnlyList<UnitInfo?>? overCharas = null)
    {
        var units = overCharas ?? [.. useCharaIds.Select(Master.CharacterDatabase.GetUnitData)];
        var score = Master.BattleDatabase.GetScoreConfig();
        var power = (PowerOf(units[0], score.fLeaderCharaMultiplier) + PowerOf(units[1], score.fSubCharaMultiplier)) / 2;
        if (withOthers)
        {
            var others = units.Skip(2).Take(OthersCount).Aggregate(0UL, (sum, unit) => sum + PowerOf(unit, 1));
            power += (ulong)(score.fOtherCharaMultiplier * others) / OthersCount;
        }

        power += addDamage + score.BaseDamageAdd;
        power = BoostItem1 ? (ulong)(Master.GlobalSettings.fScoreBoost * power) : power;
        return withMansionBuff ? (ulong)((GetMansionBuffPercent() + 100) / 100f * power) : power;
    }

    /// <summary>The power of one unit with its bonus on the present card.</summary>
    public ulong GetOtherCharaPowerForUI(ulong charaId) => PowerOf(Master.CharacterDatabase.GetUnitData(charaId), 1);

    public bool IsBonusChara(ulong charaId) => GetBonus(charaId) != 0;

    public int GetMansionBuffPercent() =>
        Master.MansionDatabase.GetMansionExpDataByLevel(progress.Records.GetMansionLevel())?.PowerBonus ?? 0;

    private ulong PowerOf(UnitInfo? unit, float multiplier) => unit is null
        ? 0
        : (ulong)((1 + (GetBonus(unit.UnitId) / 100f)) * progress.Units.GetAttackPower(unit) * multiplier);

    private int GetBonus(ulong unitId) =>
        Master.StoryCardDatabase.GetBonusUnit(progress.Records.GetCurrentStoryCardId())?.GetUnitBonus(unitId) ?? 0;
}
