/*
 * Tests units together with the tables they depend on: characters, skill levels, affection, ranks,
 * unit levels, rewards and parcels. Check runs the tests of single rows first and then those of
 * whole tables. CheckUnit does the widest work, as it follows the ids in a unit to other tables
 * and, through CheckRewards and CheckReward, to reward ids that are calculated and not written in
 * the unit. The set of obtainable units is built at its first use and kept, so the tables must be
 * complete before Check is called.
 */
using Rokkaku.Art.Puppets;

namespace Rokkaku.Content.Check;

/// <summary>Checks units, and the tables by which they grow.</summary>
internal sealed class CharacterRules(TableFiles files) : TableRules(files)
{
    private const int LastGroup = 5;
    /// <summary>
    /// Dividing a unit's id by this leaves its group: 30,010,011 / 10,000,000 = 3.
    /// </summary>
    private const ulong GroupSize = 10_000_000;
    private const int JoinableColours = 8;
    private const int FirstSkillAttribute = 15;
    private const int LastThreshold = 5;
    /// <summary>
    /// Added to the id of a sticker so that its reward stands apart from those for affection. Unit
    /// ids of groups 1 to 5 stay below 600,000,000 when multiplied by ten, so small reward numbers
    /// don't reach this range.
    /// </summary>
    public const ulong ExStickerRewards = 1_000_000_000;

    /// <summary>The ids of the units that come out of parcels or as rewards.</summary>
    private HashSet<ulong> ObtainableUnits => field ??=
    [
        .. (Tables.m_gasha_lottery ?? []).Select(static lot => lot.unit_id),
        .. (Tables.m_gasha_box ?? []).Select(static lot => lot.unit_id),
        .. (Tables.m_gasha_step_lottery ?? []).Select(static lot => lot.unit_id),
        .. (Tables.m_gasha_stamp_lottery ?? []).Select(static lot => lot.unit_id),
        .. (Tables.m_reward ?? []).Concat(Tables.m_reward_management ?? [])
            .Where(static reward => reward.RewardType == RewardTypeId.Unit).Select(static reward => reward.MiscId),
    ];

    public override void Check()
    {
        Array.ForEach(Tables.m_unit ?? [], CheckUnit);
        Array.ForEach(Tables.m_skill_level ?? [], CheckSkillCurve);
        Array.ForEach(Tables.m_approach_type ?? [], CheckAffectionCurve);
        CheckLevels(Tables.m_unit_level ?? []);
        ExpectIds("m_unit", Tables.m_unit, unit => unit.UnitId, "the game names this unit", Enum.GetValues<UnitId.Name>().Cast<ulong>());
        var colours = (Tables.m_unit ?? []).Where(unit => unit.CanJoinAsExtra).Select(unit => unit.UnitPanelColorType);
        // Counts colours, not units: eight units of one colour are still one colour here.
        Expect(colours.Distinct().Count() >= JoinableColours, "m_unit", $"units with CanJoinAsExtra in {JoinableColours} colours");
    }

    private void CheckUnit(UnitInfo unit)
    {
        Expect(unit.UnitId / GroupSize is >= 1 and <= LastGroup, unit, nameof(unit.UnitId), $"a number that begins with its group, 1 to {LastGroup}");
        // The whole-number division cuts off the digits that tell apart the units of one
        // character.
        Expect((Tables.m_chara ?? []).Any(chara => chara.CharaId == unit.UnitId / CharacterId.CARRY), unit, nameof(unit.UnitId),
            "a character of m_chara");
        Expect(unit.UnitPanelColorIndex >= 0, unit, nameof(unit.UnitPanelColorType), "a colour from 1 to 9");
        Expect(unit.AtkMin > 0, unit, nameof(unit.AtkMin), "more than 0");
        // A unit whose curve isn't found is treated as having one level, so it still needs one row
        // of skill data.
        var levels = Array.Find(Tables.m_skill_level ?? [], curve => curve.SkillLevelId == unit.SkillLevelId)?.MaxLevel ?? 1;
        Expect(unit.SkillLvData.Length >= levels, unit, nameof(unit.SkillLvData), $"{levels} rows, one for each skill level");
        // Positions count from 0, and -1 means that there is no such attribute. As the first match
        // is the lowest, testing it covers the later ones: 14 fails, 15 passes.
        var early = Array.FindIndex(unit.AttrId, id => id is >= 1001 and <= 1014);
        Expect(early is < 0 or >= FirstSkillAttribute, unit, nameof(unit.AttrId),
            $"attributes of skills (1001 to 1014) only from position {FirstSkillAttribute} on");
        // Villains have no rarity, and can't become friends.
        if (unit.Rarity == 0) return;
        CheckRewards(unit);
        // The character's file name leads to its recipe. A character without a recipe passes,
        // since there is no colour to compare with.
        var who = Array.Find(Tables.m_chara ?? [], chara => chara.CharaId == unit.UnitId / CharacterId.CARRY)?.File ?? "";
        Expect(
            !CharacterData.Characters.TryGetValue(who, out var recipe)
            || recipe.Panel.Equals($"{unit.UnitPanelColorType}", StringComparison.OrdinalIgnoreCase),
            unit, nameof(unit.UnitPanelColorType), $"{recipe?.Panel}, the colour of the character's pieces");
        Expect(ObtainableUnits.Contains(unit.UnitId), unit, nameof(unit.UnitId),
            "a way to get this unit: a parcel (m_gasha_lottery, m_gasha_box …) or a reward");
    }

    /// <summary>Checks the rewards for levels of affection and for ranks with stickers. Their ids are made from the unit's id.</summary>
    private void CheckRewards(UnitInfo unit)
    {
        // Zero stands for no reward. The filter must come before the cast, because a negative
        // number would turn into a huge unsigned one.
        if (Array.Find(Tables.m_approach_type ?? [], curve => curve.ApproachId == unit.ApproachId) is { } affection)
            Array.ForEach(Array.FindAll(RewardsOf(affection), reward => reward > 0), reward => CheckReward(unit, (ulong)reward));

        // A unit without a row here has rank 0, and then no rank may be found for it below.
        var rank = Array.Find(Tables.m_secondrank_opentable ?? [], row => row.UnitId == unit.UnitId)?.SecondRankMaxParam ?? 0;
        var ranks = Array.FindAll(Tables.m_secondrank_type ?? [], type => type.Rarity == (int)unit.Rarity && type.SecondRank <= rank);
        // Compares the number of rows, which shows a missing rank as well as a doubled one. With a
        // highest rank of 3, rows for ranks 1, 2 and 3 pass, while 1 and 3 alone give 2 and fail.
        Expect(ranks.Length == rank, unit, nameof(unit.Rarity),
            $"a rarity for which m_secondrank_type has {rank} ranks; one without a row would cost nothing");
        foreach (var type in ranks.Where(type => type.AddExStickerId > 0)) CheckReward(unit, (ulong)type.AddExStickerId + ExStickerRewards);
    }

    private void CheckReward(UnitInfo unit, ulong add)
    {
        // For unit 10,010,011, affection reward 3 gives 100,100,113, and sticker 2, which arrives
        // here as 1,000,000,002, gives 1,100,100,112.
        var id = (unit.UnitId * 10) + add;
        Expect((Tables.m_reward ?? []).Any(reward => reward.RewardId == id), unit, nameof(unit.UnitId), $"the reward {id} in m_reward");
    }

    private void CheckSkillCurve(SkillExpTable curve)
    {
        // The last level has no next one, so 10 levels need 9 totals. More are accepted, but the
        // test below makes those rise as well.
        Expect(curve.ExpForNextLevel.Length >= curve.MaxLevel - 1, curve, nameof(curve.ExpForNextLevel),
            $"{curve.MaxLevel - 1} totals for {curve.MaxLevel} levels");
        Expect(IsRising(curve.ExpForNextLevel), curve, nameof(curve.ExpForNextLevel), "totals that rise");
    }

    /// <summary>Checks a table of affection. With a sixth threshold affection would stop one level early, and its gauge would fall to 0.</summary>
    private void CheckAffectionCurve(M_ApproachType curve)
    {
        int[] totals = [curve.ApproachExp1, curve.ApproachExp2, curve.ApproachExp3, curve.ApproachExp4, curve.ApproachExp5];
        // Takes the totals before the first that isn't above 0; what remains must be 0, so a gap
        // is found. From 10, 30, 0, 50, 0 it takes 10 and 30, and the 50 left over fails.
        var used = totals.TakeWhile(total => total > 0).ToArray();
        Expect(curve.ApproachExp6 == 0, curve, nameof(curve.ApproachExp6), $"0, because a table of affection has at most {LastThreshold} totals");
        Expect(used.Length > 0 && IsRising(used) && totals[used.Length..].All(total => total == 0), curve, nameof(curve.ApproachExp1),
            "totals that rise, then 0");
    }

    private void CheckLevels(CharacterExp[] levels)
    {
        for (var place = 0; place < levels.Length; place++)
        {
            var (level, isLast) = (levels[place], place == levels.Length - 1);
            // Places count from 0 and levels from 1, so this finds gaps, doubles and a wrong order
            // alike.
            Expect(level.UnitLevel == place + 1, level, nameof(level.UnitLevel), $"level {place + 1}");
            // The first level is compared with 0 and must be above it, unless it is also the last.
            // The last must be 0, whatever came before.
            Expect(isLast ? level.Next == 0 : level.Next > (place > 0 ? levels[place - 1].Next : 0), level, nameof(level.Next),
                isLast ? "0 at the last level" : "more than the level before");
        }

        Expect(levels.Any(level => level.Coin != 0), "m_unit_level", "a level with Coin, which makes it a cap");
    }

    /// <summary>
    /// Equal neighbours don't count as rising. Fewer than two totals make no pair and pass, which
    /// is why the affection check asks separately for at least one.
    /// </summary>
    private static bool IsRising(int[] totals) => totals.Zip(totals.Skip(1)).All(pair => pair.First < pair.Second);

    private static int[] RewardsOf(M_ApproachType curve) =>
    [
        curve.ApproachReward1, curve.ApproachReward2, curve.ApproachReward3,
        curve.ApproachReward4, curve.ApproachReward5, curve.ApproachReward6,
    ];
}
