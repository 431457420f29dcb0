using Rokkaku.GameServer.Draws;
using Rokkaku.GameServer.Tests.Support;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;
using Xunit;

namespace Rokkaku.GameServer.Tests;

/// <summary>What home must never get wrong: odds, money and whose account it is.</summary>
public sealed class HomeTests : IDisposable
{
    private const int Big = 5;
    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    [Fact]
    public void DrawsKeepTheOddsThatTheGameShows()
    {
        const int draws = 60_000;
        var rows = server.Connect("install-a").Register().Ask(new ApiGashaList());
        var (all, pool) = (new GachaDatabase(), new DrawPool(rows, new Random(1)));
        all.SetupGacha(rows);
        all.SetupPrize(rows);
        foreach (var info in all.GetGachaAll())
        {
            var shown = PrizeOdds.Of(info, all.GetPrizeAll(info.Id), rows, _ => null);
            foreach (var part in shown.GroupBy(prize => (prize.IsFixed, prize.StepId, prize.StampId)))
            {
                var drawn = Draw(pool, rows, part.First(), info.Type, draws).CountBy(unit => unit).ToDictionary();
                Assert.Equal(100, part.Sum(prize => prize.rate), 0.01);
                // Five times what chance alone makes of it.
                Assert.All(part, prize => Assert.Equal(
                    prize.rate,
                    drawn.GetValueOrDefault(prize.UnitId) * 100.0 / draws,
                    5 * Math.Sqrt(prize.rate * (100 - prize.rate) / draws)));
            }
        }
    }

    private static IEnumerable<ulong> Draw(DrawPool pool, GashaRows rows, PrizeInfo prize, GachaType type, int count) => type switch
    {
        GachaType.Box =>
            Enumerable.Range(0, count).Select(_ => pool.FromBox(rows.m_gasha_box!
                .Where(row => row.gasha_id == prize.Id).Select(row => (row, row.unit_count)))!.unit_id),
        GachaType.StepUp => pool.FromStep(new M_GashaStep { gasha_step_id = prize.StepId, fixed_num = prize.IsFixed ? count : 0 }, count),
        GachaType.Stamp =>
            pool.FromStamp(new M_GashaStamp { gasha_stamp_id = prize.StampId, fixed_num = prize.IsFixed ? count : 0 }, prize.Id, count),
        _ => pool.FromCategories(prize.Id, count),
    };

    [Fact]
    public void BoughtDiamondsPayTheirOwnDrawsAndAReceiptCountsOnce()
    {
        using var client = server.Connect("install-a").Register();
        var purchase = new ApiProductPurchase { product_id = Big, receipt = "receipt-1" };
        // Nobody's age is guessed.
        Assert.Equal(434, client.Ask(purchase).status_code);
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        var (bought, given) = (client.Ask(purchase).u_player!.dia, client.Ask(new ApiPlayer()).u_player!.free_dia);
        Assert.Equal(434, client.Ask(purchase).status_code);
        using var other = server.Connect("install-b").Register();
        other.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        Assert.Equal(434, other.Ask(purchase).status_code);

        var list = client.Ask(new ApiGashaList());
        var box = new GachaInfo(Array.Find(list.m_gasha!, row => row.gasha_type == (int)GachaType.Box)!);
        var draw = ApiGasha.Of(box, new GachaKindInfo { kind = GachaKind.PaidDia });
        Assert.Equal(451, client.Ask(draw).status_code);
        draw.gasha_token = list.gasha_token;
        var reply = client.Ask(draw);
        Assert.Equal((bought - box.PaidDia, given), (reply.u_player!.dia, reply.u_player.free_dia));
        Assert.Single(reply.unit_get_info!);
        // The token was for one draw.
        Assert.Equal(451, client.Ask(draw).status_code);
        draw.gasha_token = other.Ask(new ApiGashaList()).gasha_token;
        other.AssertRefuses(draw);
    }

    [Fact]
    public void TheLastRankOfSomebodyBringsTheirOwnSticker()
    {
        const ulong raised = 10020001, ranked = 20010001;
        using var game = new TestServer(isRealGame: true)
        {
            Outfit = (rows, _) =>
            {
                rows.Units.Add(new U_Unit { unit_id = raised, second_rank = 2 });
                rows.Orbs.Add(new U_UnitOrb { unit_id = raised, orb_count = 99 });
                // Older games gave this one for every character.
                rows.Units.Add(new U_Unit { unit_id = ranked, second_rank = 3 });
                rows.Stickers.Add(new U_Sticker { sticker_id = 1 });
            },
        };
        using var client = game.Connect("install-a").Register();
        Assert.Equal(3000001, client.Ask(new ApiUnitRank { unit_id = raised }).u_sticker!.Single().sticker_id);
        client.Ask(new ApiDate());
        Assert.Equal([3000001, 3000002], client.Ask(new ApiPlayer()).u_sticker!
            .Select(row => row.sticker_id).Where(id => id is 1 or (>= 3000000 and < 4000000)).Order());
    }

    [Fact]
    public void NobodySpendsMoreThanAMonthAllows()
    {
        using var client = server.Connect("install-a").Register();
        Assert.Equal(200, client.Ask(new ApiPlayerBirthday { birthday = "20150401" }).status_code);
        Assert.Equal((432, 35),
            client.Ask(new ApiPlayerBirthday { birthday = "19900401" }) is var again ? (again.status_code, again.error_code) : default);
        // 960 three times leave no 480 of the 3000, but 120.
        foreach (var (n, (product, status)) in new[] { (3, 200), (3, 200), (3, 200), (2, 434), (1, 200), (1, 434) }.Index())
            Assert.Equal(status, client.Ask(new ApiProductPurchase { product_id = product, receipt = $"receipt-{n}" }).status_code);
        server.Clock.Time += TimeSpan.FromDays(30);
        Assert.Equal(200, client.Login().Ask(new ApiProductPurchase { product_id = 2, receipt = "receipt-next" }).status_code);
    }

    [Fact]
    public void ASubscriptionBoughtAgainStillBringsWhatTheLastOneOwes()
    {
        const int daily = 12, days = 30, diamondsADay = 8;
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-1" });
        server.Clock.Time += TimeSpan.FromDays(1);
        Assert.False(client.Login().Ask(new ApiDate()).passport_update_flag);
        server.Clock.Time += TimeSpan.FromDays(days);
        var before = client.Login().Ask(new ApiBoxList()).u_box!.Length;
        Assert.Equal(200, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
        Assert.Equal(days - 1, client.Ask(new ApiBoxList()).u_box![before..].Count(present => present.num == diamondsADay));
        // Whoever wants to go on hears when it is over, once.
        server.Clock.Time += TimeSpan.FromDays(days);
        Assert.Equal((true, false), (client.Login().Ask(new ApiDate()).passport_update_flag, client.Ask(new ApiDate()).passport_update_flag));
    }

    /// <summary>Nobody pays for a second one of what can be had once, nor for one that waits in the present box.</summary>
    [Theory]
    [InlineData(RewardTypeId.Item, 100100, 0)]
    [InlineData(RewardTypeId.PremiumItem, 200001, 0)]
    [InlineData(RewardTypeId.Badge, 101, 0)]
    [InlineData(RewardTypeId.Sticker, 1000001, 0)]
    [InlineData(RewardTypeId.Sticker, 1000001, 1)]
    public void WhatOneHasOnlyOnceIsExchangedOnce(RewardTypeId type, ulong id, int sendTo)
    {
        const int points = 50;
        using var small = new TestServer
        {
            Outfit = static (rows, _) => rows.EventPoints.Add(new() { event_point_id = TestMaster.EventPoint, get_event_point_num = points }),
        };
        small.Write("master/m_item.json", """[{"ItemId": 100100}]""");
        small.Write("master/m_challenge.json",
            $$"""[{"challenge_id": 1, "challenge_period": 1, "challenge_type": {{(int)ChallengeTypeId.ItemGetCount}}, "param1": 5}]""");
        small.Write("master/m_prm_item.json", $$"""[{"PrmItemId": {{id}}}]""");
        small.Write("master/m_reward_management.json",
            $$"""[{"RewardManagementId": 1, "RewardType": {{(int)type}}, "MiscId": {{id}}, "Num": 1, "SendTo": {{sendTo}}}]""");
        small.Write("master/m_event_shop.json",
            $$"""[{"event_shop_id": 1, "event_point_id1": {{TestMaster.EventPoint}}, "reward": [{"event_shop_reward_id": 1, "reward_management_id": 1, "price1": 10}]}]""");
        using var client = small.Connect("install-a").Register();
        var trade = new ApiEventShopPurchase
        {
            event_shop_id = 1,
            event_shop_reward_id = 1,
            event_point_id = TestMaster.EventPoint,
            purchase_num = 2,
        };
        Assert.NotEqual(200, client.Ask(trade).status_code);
        trade.purchase_num = 1;
        // Everybody begins with the first wallpaper.
        var isNew = type != RewardTypeId.Item;
        Assert.Equal(isNew, client.Ask(trade).status_code == 200);
        Assert.NotEqual(200, client.Ask(trade).status_code);
        Assert.Equal(isNew ? 10ul : 0, client.Ask(new ApiPlayer()).u_event_point!.Single().consume_event_point_num);
        Assert.Equal(type == RewardTypeId.PremiumItem ? 1 : 0, client.Ask(new ApiChallengeList()).m_challenge!.Single().progress);
    }

    /// <summary>
    /// Five more for somebody who has room for one: what comes by itself waits for the rest,
    /// and nobody pays for what they can't hold.
    /// </summary>
    [Theory]
    [InlineData(RewardTypeId.BoostTicket1, 1)]
    [InlineData(RewardTypeId.Coin, 100)]
    [InlineData(RewardTypeId.Stamina, 5)]
    public void NothingIsLostToAFullPurse(RewardTypeId type, int spent)
    {
        using var small = new TestServer
        {
            Outfit = static (rows, _) =>
            {
                (rows.Player.boost_ticket_1, rows.Player.coin, rows.Player.stamina_over) = (98, 99_999_998, 98);
                rows.EventPoints.Add(new() { event_point_id = TestMaster.EventPoint, get_event_point_num = 50 });
            },
        };
        small.Write("master/m_reward_management.json", $$"""[{"RewardManagementId": 1, "RewardType": {{(int)type}}, "Num": 5}]""");
        small.Write("master/m_event_shop.json",
            $$"""[{"event_shop_id": 1, "event_point_id1": {{TestMaster.EventPoint}}, "reward": [{"event_shop_reward_id": 1, "reward_management_id": 1, "price1": 10}]}]""");
        using var client = small.Connect("install-a").Register();
        (long Held, int Waiting) Count()
        {
            var player = client.Ask(new ApiPlayer()).u_player!;
            var held = type switch
            {
                RewardTypeId.Coin => player.coin,
                RewardTypeId.Stamina => player.stamina + player.stamina_over,
                _ => player.boost_ticket_1,
            };
            return (held, client.Ask(new ApiBoxList()).u_box!.Sum(static present => present.num));
        }

        void TakeAll() => client.Ask(new ApiBoxGet
        {
            box_no_list = [.. client.Ask(new ApiBoxList()).u_box!.Select(static present => present.box_no)],
        });

        var before = Count().Held;
        client.Ask(new ApiDate());
        Assert.Equal((before, 5), Count());
        Assert.NotEqual(200, client.Ask(new ApiEventShopPurchase
        {
            event_shop_id = 1,
            event_shop_reward_id = 1,
            event_point_id = TestMaster.EventPoint,
            purchase_num = 1,
        }).status_code);
        TakeAll();
        Assert.Equal((before + 1, 4), Count());
        // As soon as something is spent, more can be taken.
        Assert.Equal(200, client.Ask(new ApiPuzzleStart
        {
            mission_id = 11,
            story_card_id = TestMaster.Story,
            enemy_id = TestMaster.Enemy,
            unit_id_list = TestMaster.LineUp,
            boost_type_1 = 2,
            boost_type_2 = 1,
        }).status_code);
        TakeAll();
        var rest = Math.Max(0, 4 - spent);
        Assert.Equal((before + 5 - spent - rest, rest), Count());
        Assert.Equal(5 - rest, client.Ask(new ApiBoxHistory()).u_box_history!.Sum(static present => present.num));
    }

    [Fact]
    public void AChallengeThatFollowsAnotherCountsFromTheFirstDay()
    {
        using var small = new TestServer();
        small.Write("master/m_challenge.json", $$"""
            [{"challenge_id": 1, "challenge_period": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 1},
             {"challenge_id": 2, "challenge_period": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 2, "prev_challenge_id": 1}]
            """);
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        client.Ask(new ApiFriendLike { public_id = id });
        Assert.Equal(1, client.Ask(new ApiChallengeList()).m_challenge!.Single().challenge_id);
        Assert.Equal(1, client.Ask(new ApiChallengeGet { challenge_id = 1, Variant = (int)ChallengeCategory.Permanent }).m_challenge![^1].progress);
    }

    [Fact]
    public void AWeekOfChallengesBeginsOnMonday()
    {
        using var small = new TestServer();
        small.Write("master/m_challenge.json",
            $$"""[{"challenge_id": 1, "challenge_period": 2, "challenge_type": {{(int)ChallengeTypeId.LoginCount}}, "param1": 9}]""");
        using var client = small.Connect("install-a").Register();
        var progress = new List<int>();
        // From a Wednesday on.
        for (var day = 0; day < 7; day++, small.Clock.Time += TimeSpan.FromDays(1))
        {
            client.Login().Ask(new ApiDate());
            progress.Add(client.Ask(new ApiChallengeList()).m_challenge!.Single().progress);
        }

        Assert.Equal([1, 2, 3, 4, 5, 1, 2], progress);
    }

    [Theory]
    [InlineData(3, false, false)]
    [InlineData(3, true, true)]
    [InlineData(4, false, true)]
    public void EventsWaitUntilTheHouseHasGrownButTakeNothingAway(int level, bool hasBegun, bool isShown)
    {
        using var small = new TestServer { Outfit = (rows, _) => rows.Player.mansion_level = level };
        small.Write("master/m_challenge_event.json",
            $$"""[{"challenge_event_id": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 5}]""");
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        if (hasBegun) client.Ask(new ApiFriendLike { public_id = id });
        Assert.Equal(isShown ? [hasBegun ? 1 : 0] : [], client.Ask(new ApiChallengeList()).m_challenge_event!.Select(static row => row.progress));
    }

    /// <summary>Whoever has begun on the new one makes room, and comes back by a code of their own.</summary>
    [Fact]
    public void AnAccountMovesWithItsCodeAndLeavesTheOldDevice()
    {
        using var old = server.Connect("install-old").Register("ろく");
        using var other = server.Connect("install-new").Register("はち");
        var (begun, way) = ((long)other.Post(new ApiAuth())["public_id"]!, other.Ask(new ApiTransferPublish()).transfer_code!);
        var id = (long)old.Post(new ApiAuth())["public_id"]!;
        old.Ask(new ApiTransferPublish());
        var code = old.Ask(new ApiTransferPublish()).transfer_code!;
        Assert.Equal(code, old.Ask(new ApiPlayer()).transfer_code);

        Assert.Equal(433, other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = "wrong" }).status_code);
        var pass = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code });
        var execute = new ApiTransferExecute { public_id = id, transfer_code = code, token = pass.token };
        Assert.Equal(433, server.Connect("install-thief").Ask(execute).status_code);
        pass = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code });
        execute.token = pass.token;
        // Whoever thinks about it for too long begins again.
        server.Clock.Time += TimeSpan.FromMinutes(11);
        Assert.Equal(433, other.Ask(execute).status_code);
        execute.token = other.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).token;
        Assert.Equal(200, other.Ask(execute).status_code);
        Assert.Equal(200, other.Ask(execute).status_code);

        // The code was good for one.
        Assert.Equal(433, server.Connect("install-late").Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).status_code);

        Assert.Equal("ろく", other.Login().Ask(new ApiPlayer()).u_player!.player_name);
        Assert.Equal(432, old.Ask(new ApiPlayer()).status_code);
        Assert.Equal((432, 1), old.Ask(new ApiAuth()) is var login ? (login.status_code, login.error_code) : default);

        pass = old.Ask(new ApiTransferConfirm { public_id = begun, transfer_code = way });
        Assert.Equal(200, old.Ask(new ApiTransferExecute { public_id = begun, transfer_code = way, token = pass.token }).status_code);
        Assert.Equal("はち", old.Login().Ask(new ApiPlayer()).u_player!.player_name);
        Assert.Equal("ろく", other.Login().Ask(new ApiPlayer()).u_player!.player_name);
    }

    /// <summary>Numbers are known to everybody. Of two machines that use a code at the same moment one gets the account.</summary>
    [Fact]
    public void StrangersCloseNobodysTransferAndACodeIsGoodForOne()
    {
        using var old = server.Connect("install-old").Register();
        var id = (long)old.Post(new ApiAuth())["public_id"]!;
        using var thief = server.Connect("install-thief");
        // Whoever has never asked for a code has none that is empty.
        Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id }).status_code);
        var code = old.Ask(new ApiTransferPublish()).transfer_code!;
        for (var time = 0; time < 100; time++)
            Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id, transfer_code = "wrong" }).status_code);
        // Nobody tries on and on.
        Assert.Equal(433, thief.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).status_code);

        var machines = Enumerable.Range(0, 8).Select(n => server.Connect($"install-new-{n}")).ToArray();
        string[] passes = [.. machines.Select(machine => machine.Ask(new ApiTransferConfirm { public_id = id, transfer_code = code }).token!)];
        var told = new int[machines.Length];
        Parallel.For(0, machines.Length, n =>
            told[n] = machines[n].Ask(new ApiTransferExecute { public_id = id, transfer_code = code, token = passes[n] }).status_code);
        Assert.Single(told, status => status == 200);
        Array.ForEach(machines, machine => machine.Dispose());
    }

    [Fact]
    public void AnExpeditionIsBackWhenItsTimeHasComeAndNotASecondEarlier()
    {
        using var client = server.Connect("install-a").Register();
        var start = new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = TestMaster.Leader };
        var end = DateText.Parse(client.Ask(start).explore_info!.Single().end_time);
        Assert.Equal(472, client.Ask(start).status_code);
        server.Clock.Time += end - DateText.Parse(client.Ask(new ApiDate()).date) - TimeSpan.FromSeconds(1);
        Assert.Equal(472, client.Ask(new ApiExploreResult { explore_num = 1 }).status_code);
        Assert.Equal(0, client.Ask(new ApiInterval()).explore_count);
        server.Clock.Time += TimeSpan.FromSeconds(1);
        Assert.Equal(1, client.Ask(new ApiInterval()).explore_count);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
    }

    [Fact]
    public void WhoIsBackIsNotCalledHomeWithoutHerParcel()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = TestMaster.Leader });
        server.Clock.Time += TimeSpan.FromHours(1);
        Assert.Equal(472, client.Ask(new ApiExploreRetire { explore_num = 1 }).status_code);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
    }

    /// <summary>Two systems on one machine, or a wrong month for one evening: afterwards everything comes as soon as ever.</summary>
    [Fact]
    public void AClockThatWasAheadHoldsNothingUp()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiDate());
        var presents = client.Ask(new ApiBoxList()).u_box!;
        Assert.NotEmpty(presents);

        server.Clock.Time += TimeSpan.FromDays(40);
        client.Login().Ask(new ApiDate());
        client.Ask(new ApiInterval());
        client.Ask(new ApiVisitEvent());
        client.Ask(new ApiTutorialProgress { tutorial_progress = 9999 });
        client.Ask(new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = TestMaster.Leader });
        Assert.Equal(200, client.Ask(new ApiPuzzleStart
        {
            mission_id = 101,
            story_card_id = 1,
            enemy_id = 30350000,
            unit_id_list = TestMaster.LineUp,
        }).status_code);

        const int daily = 12, days = 30;
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-1" });

        server.Clock.Time -= TimeSpan.FromDays(40);
        client.Login();
        Assert.NotEqual(0, client.Ask(new ApiInterval()).u_visit_player!.visit_public_id);
        Assert.Subset(
            client.Ask(new ApiBoxList()).u_box!.Select(present => present.box_no).ToHashSet(),
            presents.Select(present => present.box_no).ToHashSet());
        Assert.InRange(client.Ask(new ApiPlayer()).u_player!.stamina_next_recovery_time, 1, 300);
        server.Clock.Time += TimeSpan.FromHours(1);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
        for (var day = 0; day < days; day++)
        {
            Assert.Equal(434, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
            server.Clock.Time += TimeSpan.FromDays(1);
            client.Login().Ask(new ApiDate());
        }
        Assert.Equal(200, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
    }

    /// <summary>A flat battery: the computer thinks for one evening that it is 1980.</summary>
    [Fact]
    public void AClockThatWasBehindTakesNoSubscriptionAway()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        client.Ask(new ApiProductPurchase { product_id = 12, receipt = "receipt-1" });
        var now = server.Clock.Time;
        foreach (var time in (DateTimeOffset[])[new(1980, 1, 4, 0, 0, 0, TimeSpan.Zero), now])
        {
            server.Clock.Time = time;
            client.Login().Ask(new ApiInterval());
            Assert.Equal((1, 1), client.Ask(new ApiDate()) is var day ? (day.add_explore_count_num, day.add_approach_count) : default);
        }
    }

    [Fact]
    public void WhatWasPaidForNeverRunsOutInThePresentBox()
    {
        const int bag = 11, daily = 12;
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        client.Ask(new ApiDate());
        var given = client.Ask(new ApiBoxList()).u_box!;
        client.Ask(new ApiProductPurchase { product_id = bag, receipt = "receipt-1" });
        // There is one for each player.
        Assert.Equal(434, client.Ask(new ApiProductPurchase { product_id = bag, receipt = "receipt-3" }).status_code);
        client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" });
        var bought = client.Ask(new ApiBoxList()).u_box![given.Length..];
        server.Clock.Time += TimeSpan.FromDays(1);
        client.Login().Ask(new ApiDate());
        // Nobody has to come every week.
        server.Clock.Time += TimeSpan.FromDays(28);
        Assert.Equal(
            given.Select(static present => present.box_no),
            client.Login().Ask(new ApiBoxList()).u_box![..given.Length].Select(static present => present.box_no));
        server.Clock.Time += TimeSpan.FromDays(32);
        var left = client.Login().Ask(new ApiBoxList()).u_box!;
        // Two from the bag, and the diamonds of the day on which the player came; what was given is gone.
        Assert.Equal(2, bought.Length);
        Assert.Equal(
            [.. bought.Select(static present => present.reward_type), (int)RewardTypeId.Dia],
            left.Select(static present => present.reward_type));
    }

    /// <summary>A friend, and a sticker. Coins come again.</summary>
    [Fact]
    public void WhatCantBeHadTwiceNeverRunsOutInThePresentBox()
    {
        using var small = new TestServer();
        small.Write("master/m_login_bonus.json", """
            [{"login_bonus_id": 1, "reward": [{"days_no": 1, "reward_management_id1": 1, "reward_management_id2": 2, "reward_management_id3": 3}]}]
            """);
        small.Write("master/m_reward_management.json", $$"""
            [{"RewardManagementId": 1, "RewardType": {{(int)RewardTypeId.Unit}}, "MiscId": 20010000, "Num": 1, "SendTo": 1},
             {"RewardManagementId": 2, "RewardType": {{(int)RewardTypeId.Sticker}}, "MiscId": 1000001, "Num": 1, "SendTo": 1},
             {"RewardManagementId": 3, "RewardType": {{(int)RewardTypeId.Coin}}, "Num": 1, "SendTo": 1}]
            """);
        using var client = small.Connect("install-a").Register();
        client.Ask(new ApiDate());
        Assert.Equal(3, client.Ask(new ApiBoxList()).u_box!.Length);
        small.Clock.Time += TimeSpan.FromDays(300);
        Assert.Equal(
            [(int)RewardTypeId.Unit, (int)RewardTypeId.Sticker],
            client.Login().Ask(new ApiBoxList()).u_box!.Select(static present => present.reward_type));
    }

    /// <summary>Coins that a full purse has left behind, more of them while the computer thinks that it is 1980, and the right day again.</summary>
    [Fact]
    public void AClockThatWasBehindTakesNoHeapAway()
    {
        using var small = new TestServer { Outfit = static (rows, _) => rows.Player.coin = 99_999_999 };
        small.Write("master/m_reward_management.json", """[{"RewardManagementId": 1, "Num": 5}, {"RewardManagementId": 2, "Num": 5}]""");
        using var client = small.Connect("install-a").Register();
        var now = small.Clock.Time;
        foreach (var time in (DateTimeOffset[])[now, new(1980, 1, 4, 0, 0, 0, TimeSpan.Zero)])
        {
            small.Clock.Time = time;
            client.Login().Ask(new ApiDate());
        }
        small.Clock.Time = now;
        Assert.Equal(10, client.Login().Ask(new ApiBoxList()).u_box!.Sum(static present => present.num));
    }

    /// <summary>Somebody plays an older game again for an evening, and then the newer one.</summary>
    [Fact]
    public void WhatOnlyANewerGameKnowsWaitsForIt()
    {
        const ulong friend = 60010000, chair = 100999;
        using var small = new TestServer
        {
            Outfit = static (rows, _) =>
            {
                foreach (var (n, type, id) in new[] { (1ul, RewardTypeId.Unit, friend), (2ul, RewardTypeId.Item, chair), (3ul, RewardTypeId.Coin, 0ul) })
                    rows.Presents.Add(new() { box_no = n, reward_type = (int)type, misc_id = id, num = 1, expiry_date = "2199-12-31 23:59:59" });
            },
        };
        using var client = small.Connect("install-a").Register();
        var takeAll = new ApiBoxGet { box_no_list = [1, 2, 3] };
        Assert.Equal([3ul], client.Ask(new ApiBoxList()).u_box!.Select(static present => present.box_no));
        Assert.Equal([3ul], client.Ask(takeAll).get_box_no_list!);

        small.Write("master/m_unit.json", $$"""[{"UnitId": {{friend}}}]""");
        small.Write("master/m_item.json", $$"""[{"ItemId": {{chair}}}]""");
        small.Restart();
        Assert.Equal([1ul, 2ul], client.Login().Ask(takeAll).get_box_no_list!);
        var player = client.Ask(new ApiPlayer());
        Assert.Contains(player.u_unit!, static row => row.unit_id == friend);
        Assert.Contains(player.u_item!, static row => row.item_id == (int)chair);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(20, true)]
    public void WhoComesBackAfterLongIsWelcomed(int days, bool isWelcomed)
    {
        const int comeback = 3;
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiDate());
        server.Clock.Time += TimeSpan.FromDays(days);
        Assert.Equal(isWelcomed, client.Login().Ask(new ApiDate()).m_login_bonus!
            .Any(bonus => bonus is { login_bonus_type: comeback, pop_up_flag: true }));
    }

    /// <summary>Two who like and follow each other at the same moment wait for nobody, and nothing is lost.</summary>
    [Fact]
    public void PlayersMeetWithoutLockingEachOtherOut()
    {
        var players = Enumerable.Range(0, 2).Select(n => server.Connect($"install-{n}").Register()).ToArray();
        long[] ids = [.. players.Select(player => (long)player.Post(new ApiAuth())["public_id"]!)];
        Parallel.For(0, 40, n =>
        {
            var (me, friend) = (players[n % 2], ids[1 - (n % 2)]);
            lock (me)
            {
                Assert.Equal(200, me.Ask(new ApiFriendFollow { public_id = friend }).status_code);
                Assert.Equal(200, me.Ask(new ApiFriendLike { public_id = friend }).status_code);
                Assert.Equal(200, me.Ask(new ApiPlayerGreetings { greetings = $"{n}" }).status_code);
            }
        });
        server.Clock.Time += TimeSpan.FromDays(1);
        Assert.All(players, player => Assert.Equal((1, 1), player.Login().Ask(new ApiDate()) is var day ? (day.like, day.u_player!.like) : default));
        Assert.All(players.Zip(ids.Reverse()), pair => Assert.Contains(pair.Second, pair.First.Ask(new ApiFriendFollowerIds()).follower_ids!));
    }

    /// <summary>Ten each in this small game.</summary>
    [Fact]
    public void NobodyFollowsNorIsFollowedByMoreThanTheGameAllows()
    {
        using var small = new TestServer();
        var players = Enumerable.Range(0, 12).Select(n => small.Connect($"install-{n}").Register()).ToArray();
        long[] ids = [.. players.Select(player => (long)player.Post(new ApiAuth())["public_id"]!)];
        bool Follow(int player, int friend) => players[player].Ask(new ApiFriendFollow { public_id = ids[friend] }).status_code == 200;
        Assert.Equal(10, Enumerable.Range(1, 11).Count(other => Follow(0, other)));
        Assert.Equal(10, Enumerable.Range(1, 11).Count(other => Follow(other, 0)));
        Assert.True(Follow(0, 1) && Follow(1, 0), "They know each other already.");
        Assert.Equal(ids[1], players[0].Ask(new ApiFriendSearch { public_id = ids[1] }).search_player!.public_id);
        // Who is sent away is still followed herself, and makes room for somebody else.
        players[0].Ask(new ApiFriendUnfollower { public_id = ids[1] });
        Assert.Equal((10, 9), players[0].Ask(new ApiFriendIds()) is var left ? (left.follow_ids!.Length, left.follower_ids!.Length) : default);
        Assert.True(Follow(11, 0));
        // She follows the one, and the other follows her: she visits both.
        Assert.All([players[1], players[11]], player => Assert.Equal(ids[0], player.Ask(new ApiInterval()).u_visit_player!.visit_public_id));
        Array.ForEach(players, player => player.Dispose());
    }

    /// <summary>On the first visit the game itself brings the guest, and the server must pay for her; later ones come by themselves.</summary>
    [Fact]
    public void TheFirstGuestLeavesSomethingAndMakesRoomForTheNext()
    {
        const int house = 500, room = 101;
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiTutorialProgress { tutorial_progress = house });
        client.Ask(new ApiInterval());
        Assert.InRange(client.Ask(new ApiBondsEvent { room_no = room }).coin, 1, int.MaxValue);
        Assert.NotEqual(200, client.Ask(new ApiBondsEvent { room_no = room }).status_code);
        Assert.Equal(200, client.Ask(new ApiVisitEvent()).status_code);
        server.Clock.Time += TimeSpan.FromDays(1);
        client.Login().Ask(new ApiInterval());
        Assert.Equal(200, client.Ask(new ApiBondsEvent { room_no = room }).status_code);
        Assert.Equal(200, client.Ask(new ApiVisitEvent()).status_code);
    }

    /// <summary>A newer game has a hall at the second level, which has paid already.</summary>
    [Fact]
    public void ANewHallAlsoComesToThoseWhoArePastItsLevel()
    {
        using var small = new TestServer { Outfit = static (rows, _) => (rows.Player.mansion_level, rows.Player.mansion_exp) = (3, 25) };
        small.Write("master/m_mansion_level.json", """
            [{"MansionLevel": 1, "Next": 10, "RoomNo": 101}, {"MansionLevel": 2, "Next": 20, "RoomNo": 102, "PRMRoomNo": 1, "Reward1": 1},
             {"MansionLevel": 3, "Next": 30}, {"MansionLevel": 4, "Next": 40, "PRMRoomNo": 2}]
            """);
        using var client = small.Connect("install-a").Register();
        var coins = client.Ask(new ApiPlayer()).u_player!.coin;
        var day = client.Ask(new ApiDate());
        Assert.Equal((1, coins), (day.u_prm_room!.Single().prm_room_no, day.u_player!.coin));
        Assert.Equal(200, client.Ask(new ApiRoomRelease { room_no = 102 }).status_code);
        Assert.Equal(200, client.Ask(new ApiPrmRoomRelease { prm_room_no = 1 }).status_code);
        client.Login().Ask(new ApiDate());
        Assert.True(client.Ask(new ApiPlayer()).u_prm_room!.Single().is_release);
    }

    [Fact]
    public void WhoHasJustMovedInKnowsSomebodyAlready()
    {
        using var client = server.Connect("install-a").Register();
        var friends = client.Ask(new ApiFriendIds());
        Assert.NotEmpty(friends.follow_ids!);
        Assert.Equal(friends.follow_ids!.Order(), friends.follower_ids!.Order());
        Assert.All(client.Ask(new ApiFriendList { follow_ids = friends.follow_ids! }).u_follow!, static friend => Assert.NotEmpty(friend.greetings!));
        // Those from next door are polite.
        const long keeper = 10000003;
        client.Ask(new ApiFriendFollow { public_id = keeper });
        Assert.Contains(keeper, client.Ask(new ApiFriendIds()).follower_ids!);
        var likes = 0;
        for (var day = 0; day < 14; day++, server.Clock.Time += TimeSpan.FromDays(1))
        {
            likes += client.Login().Ask(new ApiDate()).like;
            var contest = client.Ask(new ApiScoreAttackRanking()).ranking_info!;
            Assert.NotEmpty(contest.ranking_list!);
            Assert.NotEmpty(contest.story_card_info!.m_score_attack_ranking!);
        }

        Assert.NotEqual(0, likes);
    }

    [Fact]
    public void WhoMovesOutTakesTheEventAlong()
    {
        using var shared = new TestServer(isRealGame: true)
        {
            Outfit = (rows, _) =>
            {
                (rows.Rooms.All[0].roommate_unit_id, rows.Rooms.All[0].bonds_event_id) = (rows.Units.All[1].unit_id, 1);
                rows.Rooms.Add(new U_Room { room_no = 102, is_release = true });
            },
        };
        using var client = shared.Connect("install-a").Register();
        var mate = client.Ask(new ApiPlayer()).u_room![0].roommate_unit_id;
        var rooms = client.Ask(new ApiRoomUnit { Variant = 1, room_unit_list = [new() { room_no = 102, unit_id = mate }] }).u_room!;
        Assert.Equal((0ul, 0), rooms.Single(room => room.room_no == 101) is var left ? (left.roommate_unit_id, left.bonds_event_id) : default);
        using var other = shared.Connect("install-b").Register();
        Assert.Equal(0, other.Ask(new ApiRoomRoommate { room_no = 101 }).u_room!.Single().bonds_event_id);
    }

    [Fact]
    public void OneFriendCountsOnceADayHoweverOftenSheIsLiked()
    {
        using var small = new TestServer();
        small.Write("master/m_challenge.json", $$"""
            [{"challenge_id": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 5, "op_date": "2026-01-01 00:00:00", "ed_date": "2199-12-31 23:59:59"}]
            """);
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        for (var time = 0; time < 3; time++)
            Assert.Equal(200, client.Ask(new ApiFriendLike { public_id = id }).status_code);
        Assert.Equal(1, client.Ask(new ApiChallengeList()).m_challenge!.Single().progress);
    }
}
