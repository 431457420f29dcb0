/*
 * Checks the databases for things a player can own, buy or visit: items, stickers, rewards,
 * products, draws, challenges, places and the mansion. Each test fills its own database with a few
 * rows, so tests share no state but the fixed time Noon. Many of them pin down limits: whether the
 * first and last second count, what a later reply replaces, and what is left after draws.
 */
namespace Rokkaku.Rules.Tests.MasterData;

public class ItemDatabaseTests
{
    /// <summary>
    /// Dates in the rows are text while the methods take a DateTime, so the tests step around this
    /// moment by seconds to hit exact limits.
    /// </summary>
    private static readonly DateTime Noon = new(2026, 4, 1, 12, 0, 0);

    /// <summary>
    /// The text is read as a binary number: 100010 is 32 + 2 = 34, and an empty text is 0. The
    /// flags are compared with the ending of the label, so a row expects one side at most, and the
    /// blank place none.
    /// </summary>
    [Theory]
    [InlineData("100010", 34, "DecoListLeft")]
    [InlineData("001000", 8, "DecoListRight")]
    [InlineData("000100", 4, "DecoListCenter")]
    [InlineData("", 0, "DecoListBlank")]
    public void BitsTellThePlaceOfADecoration(string bits, uint place, string label)
    {
        var items = Masters.Of(new MasterReply { m_item = [new() { ItemId = 5, Bits = bits }] }).ItemDatabase;
        Assert.Equal(place, items.GetPlace(5));
        Assert.Equal(label, ItemInfo.GetPlaceSideTextKey(place));
        var item = items.GetInfo(5)!;
        Assert.Equal((label.EndsWith("Left"), label.EndsWith("Right"), label.EndsWith("Center")), (item.IsLeft, item.IsRight, item.IsCenter));
    }

    [Fact]
    public void PremiumDecorationsGoByTheirPremiumId()
    {
        var items = Masters.Of(new MasterReply
        {
            m_item = [new() { ItemId = 1, CategoryType = ItemCategory.Ceiling, GroupId = 2 }],
            m_prm_item = [new() { ItemId = 5, PrmItemId = 7, GroupId = 2 }],
        }).ItemDatabase;
        // The premium row is filed under its PrmItemId 7, so its ItemId 5 finds nothing.
        Assert.Null(items.GetInfo(5));
        Assert.Same(items.GetInfo(7), Assert.Single(items.GetPrmItemAll()));
        // Premium rows supply the wallpaper and the ceiling row the furniture, each drawn from its
        // own group.
        Assert.Equal((7, 1), (items.GetRandomWallpaper(new Random(1)), items.GetRandomFurniture(new Random(1))));
        // The second series of halls has another paper than the second one of rooms.
        Assert.Equal((2, 102), (items.GetInfo(1)!.SeriesPictureId, items.GetInfo(7)!.SeriesPictureId));
    }

    /// <summary>
    /// TargetId1 and TargetId2 must be met by the same unit, so 1 with 3 fails, as the two are on
    /// different units. TargetId3 may be met by the partner, and zeros ask for nothing. A named
    /// unit is an alternative to the attributes: 30000000 is absent, yet attribute 1 still
    /// activates the sticker. If only the unit is named, the empty attributes do not count as met.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, true)]
    [InlineData(1, 2, 3, 0, true)]
    [InlineData(3, 0, 1, 0, true)]
    [InlineData(1, 3, 0, 0, false)]
    [InlineData(0, 0, 0, 20000000, true)]
    [InlineData(0, 0, 0, 30000000, false)]
    [InlineData(4, 0, 0, 30000000, false)]
    [InlineData(1, 0, 0, 30000000, true)]
    public void StickersAskForAUnitOrForAttributesOfThePair(int a, int b, int c, ulong unit, bool works)
    {
        var sticker = new StickerInfo { TargetId1 = a, TargetId2 = b, TargetId3 = c, TargetUnitId = unit };
        var one = new UnitInfo { UnitId = 10000000, AttrId = [1, 2] };
        var other = new UnitInfo { UnitId = 20000000, AttrId = [3] };
        var items = new MasterDatabase().ItemDatabase;
        Assert.Equal(works, items.CanStickerActivate(sticker, one, other));
        // The order of the pair must not matter, so each case runs both ways round.
        Assert.Equal(works, items.CanStickerActivate(sticker, other, one));
    }

    /// <summary>
    /// A reward without a text falls back to the name of its type, or to the bare number for the
    /// undefined type 77. A unit is named by its character, 10010000 / 10000 = 1001, and by its id
    /// if unknown. The orb text has places for the names of character and unit.
    /// </summary>
    [Theory]
    [InlineData(RewardTypeId.BoostTicket6, 5, "BoostTicket6")]
    [InlineData(RewardTypeId.Dia, 5, "ダイヤ")]
    [InlineData(RewardTypeId.Sticker, 5, "シール5")]
    [InlineData(RewardTypeId.Unit, 10010000, "アルドス")]
    [InlineData(RewardTypeId.Unit, 5, "5")]
    [InlineData(RewardTypeId.Orb, 10010000, "アルドス（はじまり）のたま")]
    [InlineData((RewardTypeId)77, 5, "77")]
    public void RewardsHaveANameEvenIfTheThingIsUnknown(RewardTypeId type, ulong id, string name)
    {
        var master = Masters.Of(new MasterReply
        {
            m_chara = [new() { CharaId = 1001, Name = "アルドス" }],
            m_unit = [new() { UnitId = 10010000, Name = "はじまり" }],
        });
        master.TextDatabase.SetupCommon("""
            [{"key":"RewardDiamond","value":"ダイヤ"},{"key":"StickerName","value":"シール"},{"key":"OrbName","value":"{0}（{1}）のたま"}]
            """);
        Assert.Equal(name, master.RewardDatabase.GetRewardName(type, id));
    }

    [Fact]
    public void ProductsAreSortedAndOnSaleToTheSecond()
    {
        var products = new ProductDatabase();
        products.SetupProduct(
        [
            new M_Product { product_id = 1, sort_no = 20, op_date = "2026-04-01 12:00:00", ed_date = "2026-05-01 00:00:00" },
            new M_Product { product_id = 2, sort_no = 10, op_date = "2026-03-01 00:00:00", ed_date = "2026-04-01 11:59:59" },
        ]);
        Assert.Equal([2, 1], products.GetProductAll().Select(product => product.product_id));
        // Product 2 ends one second before Noon and product 1 starts right at it, so the starting
        // second must count. The full list above still holds the expired product.
        Assert.All([Noon, Noon.AddDays(1)], now => Assert.Equal(1, Assert.Single(products.GetActiveProductAll(now)).product_id));
    }

    /// <summary>
    /// The calls build on each other: SetupGacha brings the draw and the player's step, SetupPrize
    /// the prizes, and the two updates then change what those calls stored.
    /// </summary>
    [Fact]
    public void DrawsCountWhatIsLeft()
    {
        var draws = new GachaDatabase();
        draws.SetupGacha(new GachaListResponse
        {
            m_gasha = [new()
            {
                gasha_id = 1, gasha_type = 5, limit_count = 10, consume_coin = 9, gasha_ticket_id = 4,
                op_date = "2026-04-01 12:00:00", ed_date = "2026-04-01 12:00:00",
            }],
            u_gasha = [new() { gasha_id = 1, count = 12, step = 2 }],
        });
        draws.SetupPrize(new GachaListResponse
        {
            m_gasha_box = [new() { gasha_id = 1, gasha_box_id = 3, unit_count = 5 }],
            u_gasha_box = [new() { gasha_box_id = 3, unit_count = 2 }],
            m_gasha_step_lottery = [new() { gasha_id = 1, gasha_step_category_id = 6 }],
            m_gasha_stamp_lottery = [new() { gasha_id = 1 }],
            m_gasha_step_category = [new() { gasha_step_category_id = 6, gasha_step_id = 2, fixed_flag = true }],
        });
        // Five in the box less two drawn leaves 3. Each entry here takes one more of box 3,
        // whatever its unit_count, so 1 remains.
        draws.UpdatePrize([new() { gasha_box_id = 3, unit_count = 9 }, new() { gasha_box_id = 3 }]);
        var gacha = draws.GetGacha(1)!;
        // The player stands at step 2, so the second row applies. Its prices replace those of the
        // draw as a whole: the coin price of 9 and ticket 4 both become 0.
        draws.UpdateStepUp(gacha,
        [
            new() { gasha_id = 1, step = 1, consume_dia = 1 },
            new()
            {
                gasha_id = 1, step = 2, consume_dia = 250, reward_management_id_multi = 8,
                gasha_ticket_id_specific = 7, consume_ticket_specific = 2, consume_ticket_multi_specific = 20,
            },
        ]);

        // 10 - 12 would be negative; the count stops at 0.
        Assert.Equal(0, gacha.RemainCount);
        Assert.Equal([(1, false), (1, true), (1, true)], draws.GetPrizeAll(1).Select(prize => (prize.Remain, prize.IsFixed)));
        Assert.Equal((0, 250, 0), (gacha.Coin, gacha.Dia, gacha.Ticket1.Id));
        Assert.Equal((7, 2, 20, 8), (gacha.Ticket2.Id, gacha.Ticket2.Num, gacha.Ticket2.Num10, gacha.RewardId10));
        // Start and end are the same second, and that second is open, so both limits are
        // inclusive.
        Assert.Equal([0, 1, 0], new[] { -1, 0, 1 }.Select(second => draws.GetActiveGachaAll(Noon.AddSeconds(second)).Length));
    }

    /// <summary>
    /// The weights 9000 and 1000 make 90 and 10 per cent. The two units of group C share 90, which
    /// gives 45 each, and the lone unit of S keeps 10. The lookup returns null for each unit, so
    /// these odds must not need unit data.
    /// </summary>
    [Fact]
    public void ThoseOfOneCategoryShareItsOddsAndTheRarestComeFirst()
    {
        PrizeInfo[] prizes = [new(1, 10) { Group = PrizeGroup.C }, new(1, 20) { Group = PrizeGroup.C }, new(1, 30) { Group = PrizeGroup.S }];
        var rows = new GachaListResponse
        {
            m_gasha_category =
            [
                new() { gasha_category_id = (int)PrizeGroup.C, weight = 9000, sort_no = 2 },
                new() { gasha_category_id = (int)PrizeGroup.S, weight = 1000, sort_no = 1 },
            ],
        };
        var shown = GachaOddsCalculator.CalculateOdds(new GachaInfo { Type = GachaType.Premium }, prizes, rows, static _ => null);
        Assert.Equal([(30, 10), (10, 45), (20, 45)], shown.Select(prize => ((int)prize.UnitId, (double)prize.rate)));
    }

    /// <summary>
    /// The odds are shares of what remains, 1 + 3 + 0 + 4 = 8, so 3 left gives 37.5 per cent. The
    /// SR unit leads; the others follow by rising OrderNo, which is 69, 79 and 89 for units 30, 20
    /// and 10. An emptied prize stays listed with rate 0 and boxget set.
    /// </summary>
    [Fact]
    public void ABagShowsWhatIsLeftInIt()
    {
        PrizeInfo[] bag = [new(1, 10) { Remain = 1 }, new(1, 20) { Remain = 3 }, new(1, 30) { Remain = 0 }, new(1, 40) { Remain = 4 }];
        var shown = GachaOddsCalculator.CalculateOdds(new GachaInfo { Type = GachaType.Box }, bag, new GachaListResponse(), static id =>
            new UnitInfo { Rarity = id == 40 ? UnitRarityId.SR : UnitRarityId.BR, OrderNo = 99 - id });
        Assert.Equal([(40, 50, false), (30, 0, true), (20, 37.5, false), (10, 12.5, false)], shown.Select(prize => ((int)prize.UnitId, (double)prize.rate, prize.boxget)));
    }

    [Fact]
    public void AClaimedChallengeReplacesItsCategoryOnly()
    {
        var challenges = new ChallengeDatabase();
        challenges.SetupChallenge(
        [
            new M_Challenge { challenge_id = 1, challenge_period = 2 },
            new M_Challenge { challenge_id = 2, challenge_period = 3 },
            new M_Challenge { challenge_id = 3, challenge_period = 1 },
        ]);
        challenges.SetupEvent([new M_ChallengeEvent { challenge_event_id = 4, op_date = "2026-04-01 11:00:00", ed_date = "2026-04-01 12:00:00" }]);
        // Naming a category limits the replacement to it: challenge 1 of period 2 goes, while the
        // other periods and the event stay.
        challenges.SetupChallenge([new M_Challenge { challenge_id = 5, challenge_period = 2, progress = 6 }], ChallengeCategory.Weekly);

        Assert.Equal([2, 3, 4, 5], challenges.GetAllChallenges().Select(challenge => challenge.Id));
        Assert.Equal(6, Assert.Single(challenges.GetWeeklyChallenges()).progress.param[0]);
        // The event opens at 11:00:00, which is Noon - 3600, and the second of Noon itself is
        // still inside.
        Assert.Equal([0, 1, 1, 0], new[] { -3601, -3600, 0, 1 }.Select(second => challenges.GetEventChallenges(Noon.AddSeconds(second)).Length));
    }

    /// <summary>
    /// A second SetupExplore merges by ExploreId instead of starting afresh: place 1 is replaced
    /// but keeps its position, though it comes after 3 in the reply, and 3 is added at the end.
    /// </summary>
    [Fact]
    public void RepliesOpenMorePlacesAndChangeKnownOnesWhereTheyStand()
    {
        var places = Masters.Of(new MasterReply
        {
            m_explore = [new() { ExploreId = 1 }, new() { ExploreId = 2 }],
        }).ExploreDatabase;
        places.SetupExplore([new M_Explore { ExploreId = 3 }, new M_Explore { ExploreId = 1, BackgroundNameId = 7 }]);
        Assert.Equal([1, 2, 3], places.GetExploreDataAll().Select(place => place.ExploreId));
        Assert.Equal("enemy_bg_007", places.GetExploreData(1)!.BannerName);
        // A place without lots gives an empty list, not null.
        Assert.Empty(places.GetExploreLot(3)!);
    }

    /// <summary>
    /// Totals again: 150 gives (150 - 100) / (200 - 100) = 0.5. Past the last total the level stays
    /// at 2, but the rate is not capped, so 300 gives 200 / 100 = 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(100, 2, 0)]
    [InlineData(150, 2, 0.5)]
    [InlineData(300, 2, 2)]
    public void TheMansionGrowsByTotals(ulong exp, int level, double rate)
    {
        var mansion = Masters.Of(new MasterReply
        {
            m_mansion_level = [new() { MansionLevel = 1, Next = 100, RoomNo = 101 }, new() { MansionLevel = 2, Next = 200 }],
        }).MansionDatabase;
        Assert.Equal(level, mansion.GetMansionLevelByExp(exp));
        Assert.Equal(rate, mansion.GetMansionExpRate(exp), 3);
    }
}
