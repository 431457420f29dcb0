/*
 * Checks how the player's characters are sorted, put under headings, filtered by skill and chosen
 * as a pair. The sorting and pairing tests share one state: four units in the master data, of
 * which the snapshot gives the player the first two. The constructor applies that snapshot before
 * each test, so the expected orders follow from both sets of data. Sort makes a sorter with unit 2
 * as its only bonus unit, and Names shortens ids to the leading number, so that 20,000,000 reads
 * as 2.
 */
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Collection.UnitSortId;

namespace Rokkaku.Rules.Tests.Collection;

public class CollectionTests
{
    /// <summary>
    /// The second argument of Unit is OrderNo, which differs from the unit's number on purpose: a
    /// tie settled by OrderNo gives 2 3 1 4, one settled by number can't.
    /// </summary>
    private readonly PlayerState state = new(
        MasterData.Masters.Of(new MasterReply
        {
            m_unit = [Unit(1, 30, EPanelColor.Blue), Unit(2, 10, EPanelColor.Red), Unit(3, 20, EPanelColor.Red), Unit(4, 40, EPanelColor.None)],
            m_skill_level = [new() { MaxLevel = 2, ExpForNextLevel = [10] }],
            m_unit_level = [new() { UnitLevel = 1, Next = 100 }, new() { UnitLevel = 2, Next = 0 }],
            m_secondrank_opentable = [.. new ulong[] { 10_000_000, 20_000_000, 30_000_000 }
                .Select(unit => new M_SecondrankOpentable { UnitId = unit, SecondRankMaxParam = 1 })],
            m_secondrank_type =
            [
                new() { Rarity = (int)UnitRarityId.SR, SecondRank = 1, UseOrb = 5 },
                new() { Rarity = (int)UnitRarityId.SR, SecondRank = 2, UseOrb = 5 },
            ],
        }),
        TimeProvider.System);

    /// <summary>
    /// 150 experience passes the 100 that level 1 needs, so unit 1 is at level 2. Skill experience
    /// of 10 is just enough to bring unit 2 to skill level 2. Unit 3 isn't owned but has the five
    /// orbs that a rank costs, and it comes first by RankUp.
    /// </summary>
    public CollectionTests() => state.Apply(new PlayerSnapshot
    {
        // The second character has all her ranks, although the table has one more for her rarity.
        u_unit = [new U_Unit { unit_id = 10_000_000, unit_exp = 150 }, new U_Unit { unit_id = 20_000_000, skill_exp = 10, second_rank = 1 }],
        u_unit_orb = [new U_UnitOrb { unit_id = 20_000_000, orb_count = 5 }, new U_UnitOrb { unit_id = 30_000_000, orb_count = 5 }],
    });

    /// <summary>
    /// The ids go in from the highest to the lowest, and 99, which belongs to no unit, has to drop
    /// out.
    /// </summary>
    [Theory]
    [InlineData(Number, "4 3 2 1")]
    [InlineData(Level, "1 2 3 4")]
    [InlineData(Rarity, "2 3 1 4")]
    [InlineData(SkillLevel, "2 3 1 4")]
    [InlineData(Power, "2 3 1 4")]
    [InlineData(Color, "4 2 3 1")]
    [InlineData(RankUp, "3 4 2 1")]
    [InlineData(Bonus, "2 4 3 1")]
    public void EachKeyHasItsOrder(UnitSortId key, string order) =>
        Assert.Equal(order, Names(Sort.Sort([40_000_000, 99, 30_000_000, 20_000_000, 10_000_000], key)));

    /// <summary>
    /// Number and SkillLevel keep headings that have no units, such as skillsort_5. Color lists no
    /// heading for unit 4, whose colour is None, so that unit doesn't appear at all.
    /// </summary>
    [Theory]
    [InlineData(Number, "numbersort_1: 1, numbersort_2: 2, numbersort_3: 3, numbersort_4: 4, numbersort_5: ")]
    [InlineData(Level, "levelersort_1: 1 2, unowned: 3 4")]
    [InlineData(SkillLevel, "skillsort_5: , skillsort_4: , skillsort_3: , skillsort_2: 2, skillsort_1: 1, unowned: 3 4")]
    [InlineData(Color, "colorsort_1: 2 3, colorsort_5: 1")]
    [InlineData(RankUp, "rankupsort_1: 3, rankupsort_3: 1, rankupsort_2: 2 4")]
    [InlineData(Bonus, "bonussort_1: 2, bonussort_2: 3 1 4")]
    public void TheCatalogueHasHeadings(UnitSortId key, string groups) => Assert.Equal(
        groups,
        string.Join(", ", UnitGrouping.MakeSections(Sort, state.Master.CharacterDatabase.GetUnitData(), key)
            .Select(group => $"{group.TextKey["charalist_".Length..]}: {Names(group.Units)}")));

    [Fact]
    public void OnlyContestsOfNowMakeABonus()
    {
        var now = new DateTime(2026, 4, 1);
        // Only the first card passes: the second has the wrong type, and the third ended a day
        // ago. Each card's bonus unit bears the number of the card, so the result tells which card
        // was used.
        StoryCardInfo[] cards = [Card(1, StoryCardType.ScoreAttack, 1), Card(2, StoryCardType.EventEnemy, 1), Card(3, StoryCardType.ScoreAttack, -1)];
        var master = MasterData.Masters.Of(new MasterReply
        {
            m_story_card = cards,
            m_bonus_group = [.. cards.Select(static card => new BonusUnitInfo { StoryCardId = card.Id, UnitId3 = (ulong)card.Id })],
        });
        Assert.Equal([1UL], UnitSorter.FindBonusUnits(master.StoryCardDatabase, now));

        StoryCardInfo Card(int id, StoryCardType type, int days) =>
            new() { StoryCardId = id, CardType = type, EndTime = UnixTime.SecondsOf(now.AddDays(days)), MissionIds = [new()] };
    }

    /// <summary>
    /// A rarity without a heading would make its units vanish from the catalogue, and one with two
    /// would show them twice. Enemy is left out because it needs no heading.
    /// </summary>
    [Fact]
    public void TheCatalogueHasAHeadingForEveryPaper() => Assert.All(
        Enum.GetValues<UnitRarityId>().Where(rarity => rarity != UnitRarityId.Enemy),
        rarity => Assert.Single(UnitGrouping.MakeSections(Sort, [new UnitInfo { Rarity = rarity }], UnitSortId.Rarity).SelectMany(group => group.Units)));

    /// <summary>
    /// One match out of two isn't enough: SelfChange fits together with TimeStop but not with Copy.
    /// None asks for nothing and lets the unit pass.
    /// </summary>
    [Theory]
    [InlineData(SkillFilter.None, true)]
    [InlineData(SkillFilter.SelfChange | SkillFilter.TimeStop, true)]
    [InlineData(SkillFilter.SelfChange | SkillFilter.Copy, false)]
    [InlineData(SkillFilter.Fever, false)]
    public void AUnitNeedsEveryChosenKindOfSkill(SkillFilter filter, bool fits) =>
        // The first 15 attributes belong to the character, whatever their values. Those of her skill come after them.
        Assert.Equal(fits, filter.Fits(new UnitInfo { AttrId = [1011, .. new int[14], 1008, 1001] }));

    [Fact]
    public void ACharacterCantPartnerHerselfButTheTwoCanSwap()
    {
        var pair = new PairChoice(state.Progress, 0, 0);
        Assert.True(pair.TryPlaceUnit(10_000_000));
        Assert.Equal(1, pair.PlaceToFill);
        // This id differs from the leader's only in its last digit and counts as the same
        // character, so it is barred from the second place.
        Assert.True(pair.IsBarred(10_000_001));
        Assert.False(pair.TryPlaceUnit(10_000_001));
        Assert.True(pair.TryPlaceUnit(20_000_000));
        Assert.Equal((10_000_000UL, 20_000_000UL, true), (pair.Leader, pair.Sub, pair.IsComplete));
        // The leader is chosen again while the pair is complete. She moves to the second place and
        // the partner takes hers, so neither is lost and nobody stands there twice.
        Assert.True(pair.TryPlaceUnit(10_000_000));
        Assert.Equal((20_000_000UL, 10_000_000UL, 1), (pair.Leader, pair.Sub, pair.PlaceToFill));
    }

    private UnitSorter Sort => new(state, new HashSet<ulong> { 20_000_000 });

    private static string Names(IEnumerable<UnitInfo> units) => string.Join(' ', units.Select(unit => unit.UnitId / 10_000_000));

    /// <summary>
    /// Rarity and AtkMin are the same for all units, so sorting by Rarity or Power is decided by
    /// OrderNo alone.
    /// </summary>
    private static UnitInfo Unit(ulong number, ulong order, EPanelColor colour) =>
        new() { UnitId = number * 10_000_000, OrderNo = order, UnitPanelColorType = colour, Rarity = UnitRarityId.SR, AtkMin = 7 };
}
