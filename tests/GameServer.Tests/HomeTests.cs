/*
 * Plays through the rules of the house as a client would, with requests for draws, purchases,
 * subscriptions, challenges, expeditions, guests and rooms. The tests register a client on a
 * TestServer, send requests with Ask, and compare status codes and reply fields with what the
 * player should see. Time passes only when a test moves the server's clock, mostly followed by
 * Login so that the new day is noticed. Most tests use the shared field; those that need prepared
 * players or their own master tables create a TestServer, and must write the tables before the
 * first client connects. A birthday has to be sent before a purchase can succeed.
 */
using Rokkaku.GameServer.Draws;
using Rokkaku.Rules.Progress;

namespace Rokkaku.GameServer.Tests;

/// <summary>What must never go wrong in the house, such as odds, money and time.</summary>
public sealed class HomeTests : IDisposable
{
    private const int Big = 5;
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a moved clock, a used
    /// receipt or a spent diamond doesn't reach the next test.
    /// </summary>
    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    [Fact]
    public void DrawsKeepTheOddsThatTheGameShows()
    {
        // The tolerance below shrinks with the square root of this number. For a rate of 1 % it is
        // 5 * sqrt(1 * 99 / 60000), about 0.2, so 0.8 % to 1.2 % passes. Fewer draws would let
        // larger errors through.
        const int draws = 60_000;
        var rows = server.Connect("install-a").Register().Ask(new ApiGashaList());
        // The shown odds and the draws come from the same rows, so a difference can only come from
        // the calculation. The fixed seed makes a failure repeatable.
        var (all, pool) = (new GachaDatabase(), new DrawPool(rows, new Random(1)));
        all.SetupGacha(rows);
        all.SetupPrize(rows);
        foreach (var info in all.GetGachaAll())
        {
            var shown = GachaOddsCalculator.CalculateOdds(info, all.GetPrizeAll(info.Id), rows, _ => null);
            // One gacha can have several lists of odds: for fixed and for ordinary draws, for a
            // step or for a stamp. Each list adds up to 100 by itself, so putting a fixed and an
            // ordinary list together would give 200.
            foreach (var part in shown.GroupBy(prize => (prize.IsFixed, prize.StepId, prize.StampId)))
            {
                // The first prize can stand for the whole part, because Draw reads only what the
                // group has in common. Units that were never drawn are missing from the dictionary
                // and count as 0 below. A rate of 0 leaves no tolerance, so a single draw of such
                // a unit fails.
                var drawn = Draw(pool, rows, part.First(), info.Type, draws).CountBy(unit => unit).ToDictionary();
                Assert.Equal(100, part.Sum(prize => prize.rate), 0.01);
                // The tolerance is five standard deviations.
                Assert.All(part, prize => Assert.Equal(
                    prize.rate,
                    drawn.GetValueOrDefault(prize.UnitId) * 100.0 / draws,
                    5 * Math.Sqrt(prize.rate * (100 - prize.rate) / draws)));
            }
        }
    }

    /// <summary>
    /// Draws from just one list of odds. For steps and stamps, fixed_num is either the full count
    /// or 0, so fixed and ordinary draws never mix. The box is handed over with its full unit_count
    /// for every draw, because the shown odds are those of a full box and would shift if units were
    /// taken out.
    /// </summary>
    private static IEnumerable<ulong> Draw(DrawPool pool, GachaListResponse rows, PrizeInfo prize, GachaType type, int count) => type switch
    {
        GachaType.Box =>
            Enumerable.Range(0, count).Select(_ => pool.DrawFromBox(rows.m_gasha_box!
                .Where(row => row.gasha_id == prize.Id).Select(row => (row, row.unit_count)))!.unit_id),
        GachaType.StepUp => pool.DrawForStep(new M_GashaStep { gasha_step_id = prize.StepId, fixed_num = prize.IsFixed ? count : 0 }, count),
        GachaType.Stamp =>
            pool.DrawForStampStep(new M_GashaStamp { gasha_stamp_id = prize.StampId, fixed_num = prize.IsFixed ? count : 0 }, prize.Id, count),
        _ => pool.DrawFromCategories(prize.Id, count),
    };

    [Fact]
    public void BoughtDiamondsPayTheirOwnDrawsAndAReceiptCountsOnce()
    {
        using var client = server.Connect("install-a").Register();
        var purchase = new ApiProductPurchase { product_id = Big, receipt = "receipt-1" };
        // Without a birthday the purchase is refused.
        Assert.Equal(434, client.Ask(purchase).status_code);
        // The same request with the same receipt succeeds after this, so a refused purchase must
        // not use up its receipt.
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        var (bought, given) = (client.Ask(purchase).u_player!.dia, client.Ask(new ApiPlayer()).u_player!.free_dia);
        Assert.Equal(434, client.Ask(purchase).status_code);
        using var other = server.Connect("install-b").Register();
        // With a birthday, the only reason left to refuse the other player is the receipt, which
        // therefore counts once for the whole server and not once per player.
        other.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        Assert.Equal(434, other.Ask(purchase).status_code);

        var list = client.Ask(new ApiGashaList());
        var box = new GachaInfo(Array.Find(list.m_gasha!, row => row.gasha_type == (int)GachaType.Box)!);
        var draw = ApiGasha.CreateRequest(box, new GachaKindInfo { kind = GachaKind.PaidDia });
        // The request has no token yet. It must be refused before anything is paid, or the balance
        // checked below would be too low.
        Assert.Equal(451, client.Ask(draw).status_code);
        draw.gasha_token = list.gasha_token;
        var reply = client.Ask(draw);
        // The price is taken from the bought diamonds alone, and the free ones stay as they were,
        // even though the player has both kinds of balance.
        Assert.Equal((bought - box.PaidDia, given), (reply.u_player!.dia, reply.u_player.free_dia));
        Assert.Single(reply.unit_get_info!);
        // The token was valid for one request only.
        Assert.Equal(451, client.Ask(draw).status_code);
        // This token is fresh and belongs to the player who sends it, so the refusal has to come
        // from the payment: the other player's purchase was turned down above.
        draw.gasha_token = other.Ask(new ApiGashaList()).gasha_token;
        other.AssertRefuses(draw);
    }

    [Fact]
    public void TheLastRankOfSomebodyBringsTheirOwnSticker()
    {
        const ulong raised = 10020001, ranked = 20010001;
        using var game = new TestServer(isRealGame: true)
        {
            PrepareNewPlayer = (rows, _) =>
            {
                // One rank below the last, with plenty of orbs, so that a single ApiUnitRank
                // reaches rank 3 and earns the sticker.
                rows.Units.Add(new U_Unit { unit_id = raised, second_rank = 2 });
                rows.Orbs.Add(new U_UnitOrb { unit_id = raised, orb_count = 99 });
                // Older versions gave this sticker for a character's last rank.
                rows.Units.Add(new U_Unit { unit_id = ranked, second_rank = 3 });
                // The player holds only this old sticker for the second character, so the new one
                // must be supplied later without another rank-up.
                rows.Stickers.Add(new U_Sticker { sticker_id = 1 });
            },
        };
        using var client = game.Connect("install-a").Register();
        Assert.Equal(3000001, client.Ask(new ApiUnitRank { unit_id = raised }).u_sticker!.Single().sticker_id);
        client.Ask(new ApiDate());
        // The filter lets the old id 1 through as well as the range of the new stickers. The
        // expected list therefore also proves that sticker 1 is gone, not just that 3000002 has
        // been added.
        Assert.Equal([3000001, 3000002], client.Ask(new ApiPlayer()).u_sticker!
            .Select(row => row.sticker_id).Where(id => id is 1 or (>= 3000000 and < 4000000)).Order());
    }

    [Fact]
    public void NobodySpendsMoreThanAMonthAllows()
    {
        using var client = server.Connect("install-a").Register();
        Assert.Equal(200, client.Ask(new ApiPlayerBirthday { birthday = "20150401" }).status_code);
        // A birthday can be set once. If a second one were accepted, a child could lift the
        // monthly limit by entering an earlier year. The pattern "is var" always matches and only
        // gives the reply a name.
        Assert.Equal((432, 35),
            client.Ask(new ApiPlayerBirthday { birthday = "19900401" }) is var again ? (again.status_code, again.error_code) : default);
        // Three purchases of 960 leave 120 of the 3000 for this month. That isn't enough for 480, but for 120.
        foreach (var (n, (product, status)) in new[] { (3, 200), (3, 200), (3, 200), (2, 434), (1, 200), (1, 434) }.Index())
            Assert.Equal(status, client.Ask(new ApiProductPurchase { product_id = product, receipt = $"receipt-{n}" }).status_code);
        // The limit was used up exactly, 3 * 960 + 120 = 3000, and even 120 more was refused. Now
        // 480 must pass again. The receipts all differ, so none of the refusals above came from a
        // repeated one.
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
        // One day after the purchase the subscription is still running, so the client must not be
        // told that it has ended.
        server.Clock.Time += TimeSpan.FromDays(1);
        Assert.False(client.Login().Ask(new ApiDate()).passport_update_flag);
        // This is day 31 after the purchase, so the 30 days are over and the product can be bought
        // again. In between, the player didn't log in.
        server.Clock.Time += TimeSpan.FromDays(days);
        var before = client.Login().Ask(new ApiBoxList()).u_box!.Length;
        Assert.Equal(200, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
        // Only presents behind the old length are counted, which relies on new ones being added at
        // the end of the box. There must be 29 with 8 diamonds each, so the days on which the
        // player stayed away are not lost.
        Assert.Equal(days - 1, client.Ask(new ApiBoxList()).u_box![before..].Count(present => present.num == diamondsADay));
        // The client is told once that the subscription has ended, so that it can offer to renew it.
        server.Clock.Time += TimeSpan.FromDays(days);
        // The tuple is evaluated from left to right: the first ApiDate after the login reports the
        // end, and the second one no longer does.
        Assert.Equal((true, false), (client.Login().Ask(new ApiDate()).passport_update_flag, client.Ask(new ApiDate()).passport_update_flag));
    }

    [Fact]
    public void ASubscriptionGoesOnWhenItIsNoLongerSold()
    {
        const int daily = 12, subscription = 4;
        // The sale, and the period of the daily diamonds, end with the year 2199.
        server.Clock.Time = new(2199, 12, 20, 0, 0, 0, TimeSpan.Zero);
        using var client = server.Connect("install-a").Register();
        // The clock stands in 2199, so this year of birth makes the player 29 years old.
        client.Ask(new ApiPlayerBirthday { birthday = "21700401" });
        client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-1" });
        // The clock goes to 9 January 2200, day 20 of the subscription, and then to 29 January,
        // day 40. The increases hold on the first date and have ended on the second, while the
        // login bonus must pop up on both.
        foreach (var (days, increase) in new[] { (20, 1), (20, 0) })
        {
            server.Clock.Time += TimeSpan.FromDays(days);
            var day = client.Login().Ask(new ApiDate());
            // Makes sure that the sale really is over; otherwise the checks below would say
            // nothing about a product that is no longer sold.
            Assert.DoesNotContain(client.Ask(new ApiProductList()).m_product!, product => product.product_id == daily);
            Assert.Equal((increase, increase), (day.add_approach_count, day.add_explore_count_num));
            Assert.Contains(day.m_login_bonus!, bonus => bonus.login_bonus_type == subscription && bonus.pop_up_flag);
        }
    }

    [Fact]
    public void AChallengeThatFollowsAnotherCountsFromTheFirstDay()
    {
        using var small = new TestServer();
        // Both challenges count likes, but the second names the first as its predecessor and stays
        // hidden until the first has been collected.
        small.Write("master/m_challenge.json", $$"""
            [{"challenge_id": 1, "challenge_period": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 1},
             {"challenge_id": 2, "challenge_period": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 2, "prev_challenge_id": 1}]
            """);
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        // The like is given while only challenge 1 is visible. It must count for challenge 2 as
        // well.
        client.Ask(new ApiFriendLike { public_id = id });
        Assert.Equal(1, client.Ask(new ApiChallengeList()).m_challenge!.Single().challenge_id);
        // Collecting challenge 1 brings up its successor, which is read here as the last row of
        // the reply.
        var next = client.Ask(new ApiChallengeGet { challenge_id = 1, ChosenPathIndex = (int)ChallengeCategory.Permanent }).m_challenge![^1];
        Assert.Equal((2, 1), (next.challenge_id, next.progress));
    }

    [Fact]
    public void AWeekOfChallengesBeginsOnMondayAndFridayHasOneOfItsOwn()
    {
        using var small = new TestServer();
        // The target of 9 can't be reached in seven days, so neither challenge is completed and
        // drops out of the comparison.
        small.Write("master/m_challenge.json", $$"""
            [{"challenge_id": 1, "challenge_period": 2, "challenge_type": {{(int)ChallengeTypeId.LoginCount}}, "param1": 9},
             {"challenge_id": 2, "challenge_period": 3, "challenge_type": {{(int)ChallengeTypeId.LoginCount}}, "param1": 9, "day_of_week": 5}]
            """);
        using var client = small.Connect("install-a").Register();
        var progress = new List<string>();
        // The first day is a Wednesday.
        for (var day = 0; day < 7; day++, small.Clock.Time += TimeSpan.FromDays(1))
        {
            // ApiDate comes before the list is read, so that the login of the day is already
            // counted in it.
            client.Login().Ask(new ApiDate());
            progress.Add(string.Join('+', client.Ask(new ApiChallengeList()).m_challenge!.Select(static row => row.progress)));
        }

        // From Wednesday to Sunday the weekly count goes from 1 to 5, and on Monday it starts
        // again at 1. The "+1" on the third day is Friday's own challenge, which appears on no
        // other day.
        Assert.Equal(["1", "2", "3+1", "4", "5", "1", "2"], progress);
    }

    /// <summary>
    /// At level 3 an event is hidden as long as the player has no progress in it, but one that has
    /// begun stays visible with its progress of 1. At level 4 it is shown even with a progress of
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(3, false, false)]
    [InlineData(3, true, true)]
    [InlineData(4, false, true)]
    public void EventsWaitUntilTheHouseHasGrownButTakeNothingAway(int level, bool hasBegun, bool isShown)
    {
        using var small = new TestServer { PrepareNewPlayer = (rows, _) => rows.Player.mansion_level = level };
        small.Write("master/m_challenge_event.json",
            $$"""[{"challenge_event_id": 1, "challenge_type": {{(int)ChallengeTypeId.LikeCount}}, "param1": 5}]""");
        using var friend = small.Connect("install-b").Register();
        var id = (long)friend.Post(new ApiAuth())["public_id"]!;
        using var client = small.Connect("install-a").Register();
        if (hasBegun) client.Ask(new ApiFriendLike { public_id = id });
        Assert.Equal(isShown ? [hasBegun ? 1 : 0] : [], client.Ask(new ApiChallengeList()).m_challenge_event!.Select(static row => row.progress));
    }

    [Fact]
    public void AnExpeditionIsBackWhenItsTimeHasComeAndNotASecondEarlier()
    {
        using var client = server.Connect("install-a").Register();
        var start = new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = TestMaster.Leader };
        var end = DateText.ParseOrDefault(client.Ask(start).explore_info!.Single().end_time);
        // The same expedition can't be started twice while it is under way.
        Assert.Equal(472, client.Ask(start).status_code);
        // The distance is measured from the date that the server itself reports, so the clock
        // stops one second before the end, whatever the length of the expedition.
        server.Clock.Time += end - DateText.ParseOrDefault(client.Ask(new ApiDate()).date) - TimeSpan.FromSeconds(1);
        Assert.Equal(472, client.Ask(new ApiExploreResult { explore_num = 1 }).status_code);
        Assert.Equal(0, client.Ask(new ApiInterval()).explore_count);
        server.Clock.Time += TimeSpan.FromSeconds(1);
        // The end time itself already counts as back: the number goes from 0 to 1 with this one
        // second.
        Assert.Equal(1, client.Ask(new ApiInterval()).explore_count);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
    }

    [Fact]
    public void AnExpeditionThatIsBackCantBeCancelled()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = TestMaster.Leader });
        server.Clock.Time += TimeSpan.FromHours(1);
        // An hour is enough for expedition 1. The refused cancellation must also leave the
        // expedition in place, or there would be no result to collect below.
        Assert.Equal(472, client.Ask(new ApiExploreRetire { explore_num = 1 }).status_code);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
    }

    /// <summary>If the clock was ahead for an evening, visitors, stamina and expeditions must still come as soon as usual afterwards.</summary>
    [Fact]
    public void AClockThatWasAheadHoldsNothingUp()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiDate());
        var presents = client.Ask(new ApiBoxList()).u_box!;
        Assert.NotEmpty(presents);

        // Everything from here until the clock is set back stores times that will then lie 40 days
        // in the future: the login, the visit, the expedition, the spent stamina and the
        // subscription.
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
        // A guest must be there at once. If the server waited for a time stored under the wrong
        // clock, nobody would come for 40 days.
        Assert.NotEqual(0, client.Ask(new ApiInterval()).u_visit_player!.visit_public_id);
        // Assert.Subset takes the larger set first. The presents from before the jump must all
        // still be in the box; more may have been added.
        Assert.Subset(
            client.Ask(new ApiBoxList()).u_box!.Select(present => present.box_no).ToHashSet(),
            presents.Select(present => present.box_no).ToHashSet());
        // The next point of stamina is at most 300 seconds away, not 40 days and some minutes.
        Assert.InRange(client.Ask(new ApiPlayer()).u_player!.stamina_next_recovery_time, 1, 300);
        server.Clock.Time += TimeSpan.FromHours(1);
        Assert.NotEmpty(client.Ask(new ApiExploreResult { explore_num = 1 }).explore_get_info!);
        // The running subscription blocks a second purchase for 30 days from the corrected date,
        // and not a day longer. Counted from the wrong date it would block for about 70. The same
        // receipt can be sent every day because a refusal doesn't use it up.
        for (var day = 0; day < days; day++)
        {
            Assert.Equal(434, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
            server.Clock.Time += TimeSpan.FromDays(1);
            client.Login().Ask(new ApiDate());
        }
        Assert.Equal(200, client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" }).status_code);
    }

    /// <summary>When the client shows that a point of stamina has recovered, the player can use it at once.</summary>
    [Fact]
    public void StaminaNeverRecoversEarlierInTheClientThanOnTheServer()
    {
        // Takes the clock off the full second, so that a remaining time that is rounded down
        // somewhere would show up as an early recovery in the client.
        server.Clock.Time += TimeSpan.FromMilliseconds(100);
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiPuzzleStart { mission_id = 101, story_card_id = 1, enemy_id = 30350000, unit_id_list = TestMaster.LineUp });
        var shown = new PlayerData(new ClientMirror(client, server.Clock).State);
        Assert.Equal(PlayerData.MaxHeart - 1, shown.Stamina);
        // Clock and client timer advance together in steps of 100 ms. The loop ends at the first
        // step on which the client shows full stamina, and the server is asked at that very
        // moment, without any time to catch up.
        for (; shown.Stamina < PlayerData.MaxHeart; shown.TickStaminaTimer()) server.Clock.Time += TimeSpan.FromMilliseconds(100);
        Assert.Equal(PlayerData.MaxHeart, client.Ask(new ApiPlayer()).u_player!.stamina);
    }

    /// <summary>With an empty battery, a computer may think for an evening that it is 1980.</summary>
    [Fact]
    public void AClockThatWasBehindTakesNoSubscriptionAway()
    {
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiPlayerBirthday { birthday = "19900401" });
        client.Ask(new ApiProductPurchase { product_id = 12, receipt = "receipt-1" });
        var now = server.Clock.Time;
        // First the clock falls back to 1980, then it returns to the present. The increases of the
        // subscription must be there both times, so neither the login in the past nor the jump
        // forward may end it.
        foreach (var time in (DateTimeOffset[])[new(1980, 1, 4, 0, 0, 0, TimeSpan.Zero), now])
        {
            server.Clock.Time = time;
            client.Login().Ask(new ApiInterval());
            Assert.Equal((1, 1), client.Ask(new ApiDate()) is var day ? (day.add_explore_count_num, day.add_approach_count) : default);
        }
    }

    /// <summary>
    /// The cases lie well on either side of the two weeks; the exact day of the change isn't
    /// tested.
    /// </summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(20, true)]
    public void TheComebackBonusStartsAfterTwoWeeks(int days, bool isWelcomed)
    {
        const int comeback = 3;
        using var client = server.Connect("install-a").Register();
        // Records a visit before the absence, so that there is a day from which the player can
        // have been away.
        client.Ask(new ApiDate());
        server.Clock.Time += TimeSpan.FromDays(days);
        Assert.Equal(isWelcomed, client.Login().Ask(new ApiDate()).m_login_bonus!
            .Any(bonus => bonus is { login_bonus_type: comeback, pop_up_flag: true }));
    }

    /// <summary>In the tutorial the client itself shows the first guest, and the server must pay for her. Later guests come by themselves.</summary>
    [Fact]
    public void TheFirstGuestLeavesSomethingAndMakesRoomForTheNext()
    {
        const int house = 500, room = 101;
        using var client = server.Connect("install-a").Register();
        client.Ask(new ApiTutorialProgress { tutorial_progress = house });
        client.Ask(new ApiInterval());
        Assert.InRange(client.Ask(new ApiBondsEvent { room_no = room }).coin, 1, int.MaxValue);
        // The guest pays once. A second request for the same room must not bring coins again.
        Assert.NotEqual(200, client.Ask(new ApiBondsEvent { room_no = room }).status_code);
        Assert.Equal(200, client.Ask(new ApiVisitEvent()).status_code);
        // By the next day a new guest has to be in the same room, which works only if the first
        // one has really left it.
        server.Clock.Time += TimeSpan.FromDays(1);
        client.Login().Ask(new ApiInterval());
        Assert.Equal(200, client.Ask(new ApiBondsEvent { room_no = room }).status_code);
        Assert.Equal(200, client.Ask(new ApiVisitEvent()).status_code);
    }

    /// <summary>A newer version has added a hall to level 2, whose rewards the player has had already.</summary>
    [Fact]
    public void ANewHallAlsoComesToThoseWhoArePastItsLevel()
    {
        // The player is past level 2 but below level 4, so hall 1 is due and hall 2 is not.
        using var small = new TestServer { PrepareNewPlayer = static (rows, _) => (rows.Player.mansion_level, rows.Player.mansion_exp) = (3, 25) };
        small.Write("master/m_mansion_level.json", """
            [{"MansionLevel": 1, "Next": 10, "RoomNo": 101}, {"MansionLevel": 2, "Next": 20, "RoomNo": 102, "PRMRoomNo": 1, "Reward1": 1},
             {"MansionLevel": 3, "Next": 30}, {"MansionLevel": 4, "Next": 40, "PRMRoomNo": 2}]
            """);
        using var client = small.Connect("install-a").Register();
        // Read before ApiDate adds the hall, to show afterwards that the reward of level 2 isn't
        // paid a second time.
        var coins = client.Ask(new ApiPlayer()).u_player!.coin;
        var day = client.Ask(new ApiDate());
        Assert.Equal((1, coins), (day.u_prm_room!.Single().prm_room_no, day.u_player!.coin));
        Assert.Equal(200, client.Ask(new ApiRoomRelease { room_no = 102 }).status_code);
        Assert.Equal(200, client.Ask(new ApiPrmRoomRelease { prm_room_no = 1 }).status_code);
        // Runs the check for missing halls once more. It must neither add hall 1 again nor replace
        // the released row with a locked one.
        client.Login().Ask(new ApiDate());
        Assert.True(client.Ask(new ApiPlayer()).u_prm_room!.Single().is_release);
    }

    [Fact]
    public void MovingOutRemovesTheRoomsEvent()
    {
        using var shared = new TestServer(isRealGame: true)
        {
            PrepareNewPlayer = (rows, _) =>
            {
                (rows.Rooms.All[0].roommate_unit_id, rows.Rooms.All[0].bonds_event_id) = (rows.Units.All[1].unit_id, 1);
                // A second, empty room is needed for the move, because the roommate goes from 101
                // to 102 in a single request.
                rows.Rooms.Add(new U_Room { room_no = 102, is_release = true });
            },
        };
        using var client = shared.Connect("install-a").Register();
        var mate = client.Ask(new ApiPlayer()).u_room![0].roommate_unit_id;
        var rooms = client.Ask(new ApiRoomUnit { ChosenPathIndex = 1, room_unit_list = [new() { room_no = 102, unit_id = mate }] }).u_room!;
        // The request names only room 102, yet room 101 must lose both its roommate and the event.
        // An event left behind would belong to an empty room.
        Assert.Equal((0ul, 0), rooms.Single(room => room.room_no == 101) is var left ? (left.roommate_unit_id, left.bonds_event_id) : default);
        using var other = shared.Connect("install-b").Register();
        // The second player starts with the same prepared rooms but uses the other way out: a
        // request for room 101 that names no new roommate. The event must go here too.
        Assert.Equal(0, other.Ask(new ApiRoomRoommate { room_no = 101 }).u_room!.Single().bonds_event_id);
    }
}
