using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>How strong the characters of the next battle are together.</summary>
public sealed partial class PlayerData
{
    private int CardId => progress.Records.GetCurrentStoryCardId();

    /// <param name="withMansionBuff">Counts what the level of the mansion adds.</param>
    /// <param name="withOthers">Counts the four that join the pair.</param>
    /// <param name="addDamage">Power from elsewhere.</param>
    /// <param name="overCharas">Six units to take in place of those of the next battle.</param>
    public ulong CalculateCharaAtkPower(
        bool withMansionBuff, bool withOthers, ulong addDamage, IReadOnlyList<UnitInfo?>? overCharas = null) =>
        BattlePower.Of(progress, overCharas ?? [.. useCharaIds.Select(Master.CharacterDatabase.GetUnitData)], CardId, BoostItem1)
            .With(addDamage, withOthers, withMansionBuff);

    /// <summary>The power of one unit with its bonus on the present card.</summary>
    public ulong GetOtherCharaPowerForUI(ulong charaId) =>
        BattlePower.Alone(progress, Master.CharacterDatabase.GetUnitData(charaId), CardId);

    public bool IsBonusChara(ulong charaId) =>
        (Master.StoryCardDatabase.GetBonusUnit(CardId)?.GetUnitBonus(charaId) ?? 0) != 0;

    public int GetMansionBuffPercent() =>
        Master.MansionDatabase.GetMansionExpDataByLevel(progress.Records.GetMansionLevel())?.PowerBonus ?? 0;
}
