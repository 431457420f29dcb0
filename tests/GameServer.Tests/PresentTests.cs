/*
 * Buys, receives and takes presents as a player would, and checks that each thing is either held
 * or still waiting. Most tests run a small server of their own with a few content tables written
 * for the case, and only the test about purchases uses the shared one. Time passes only where a
 * test sets the server's clock, and after each such change the client logs in again before it asks
 * for anything.
 */
namespace Rokkaku.GameServer.Tests;

/// <summary>Nothing in the present box may get lost or be given twice.</summary>
public sealed class PresentTests : IDisposable
{
    private readonly TestServer server = new(isRealGame: true);

    public void Dispose() => server.Dispose();

    /// <summary>What exists only once can't be bought again, not even while it waits in the present box.</summary>
    [Theory]
    [InlineData(RewardTypeId.Item, 100100, 0)]
    [InlineData(RewardTypeId.PremiumItem, 200001, 0)]
    [InlineData(RewardTypeId.Badge, 101, 0)]
    [InlineData(RewardTypeId.Sticker, 1000001, 0)]
    [InlineData(RewardTypeId.Sticker, 1000001, 1)]
    public void WhatOneHasOnlyOnceIsExchangedOnce(RewardTypeId type, ulong id, int sendTo)
    {
        // Enough for five exchanges at 10 points each, so no refusal below can come from a lack of
        // points.
        const int points = 50;
        using var small = new TestServer
        {
            PrepareNewPlayer = static (rows,
                _) => rows.EventPoints.Add(new() { event_point_id = TestMaster.EventPoint, get_event_point_num = points }),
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
        // Two at once must fail although the player could pay the 20 points.
        Assert.NotEqual(200, client.Ask(trade).status_code);
        trade.purchase_num = 1;
        // Every player has this wallpaper from the start.
        var isNew = type != RewardTypeId.Item;
        Assert.Equal(isNew, client.Ask(trade).status_code == 200);
        // With SendTo 1 the sticker is still in the present box at this point, so the server has
        // to look there as well as at what the player holds.
        Assert.NotEqual(200, client.Ask(trade).status_code);
        // One exchange costs 10 points and the refused ones cost nothing. The item is refused all
        // three times, so its total stays 0.
        Assert.Equal(isNew ? 10ul : 0, client.Ask(new ApiPlayer()).u_event_point!.Single().consume_event_point_num);
        // Of these cases only the premium item moves the challenge, from 0 to 1. The ordinary item
        // was refused, and badges and stickers don't count as items.
        Assert.Equal(type == RewardTypeId.PremiumItem ? 1 : 0, client.Ask(new ApiChallengeList()).m_challenge!.Single().progress);
    }

    /// <summary>
    /// The player gets five of a thing, but can hold only one more. Presents wait in the box until there is space, and a purchase of more than fits
    /// is refused.
    /// </summary>
    [Theory]
    [InlineData(RewardTypeId.BoostTicket1, 1)]
    [InlineData(RewardTypeId.Coin, 100)]
    [InlineData(RewardTypeId.Stamina, 5)]
    public void NothingIsLostToAFullPurse(RewardTypeId type, int spent)
    {
        // Each amount starts one below the most that the player can hold, for example 98 boost
        // tickets where 99 is the limit. The event points pay for five purchases, so the purchase
        // below isn't refused for want of them.
        using var small = new TestServer
        {
            PrepareNewPlayer = static (rows, _) =>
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
            // Stamina is kept in two columns, and only their sum tells how much the player has.
            var held = type switch
            {
                RewardTypeId.Coin => player.coin,
                RewardTypeId.Stamina => player.stamina + player.stamina_over,
                _ => player.boost_ticket_1,
            };
            return (held, client.Ask(new ApiBoxList()).u_box!.Sum(static present => present.num));
        }

        // Reads the box anew on each call and asks for everything in it. What doesn't fit stays
        // behind, as the counts after each call show.
        void TakeAll() => client.Ask(new ApiBoxGet
        {
            box_no_list = [.. client.Ask(new ApiBoxList()).u_box!.Select(static present => present.box_no)],
        });

        var before = Count().Held;
        client.Ask(new ApiDate());
        // The date request puts the five into the box and leaves the purse as it was.
        Assert.Equal((before, 5), Count());
        // Five don't fit where there is space for one, and the purchase is refused as a whole
        // instead of being cut down to one.
        Assert.NotEqual(200, client.Ask(new ApiEventShopPurchase
        {
            event_shop_id = 1,
            event_shop_reward_id = 1,
            event_point_id = TestMaster.EventPoint,
            purchase_num = 1,
        }).status_code);
        TakeAll();
        // A present can be taken in part: one of the five fits, and the other four go on waiting.
        Assert.Equal((before + 1, 4), Count());
        // After spending some, the player can take more out of the box.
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
        // What was spent makes room for as many of the four that wait. With one ticket spent,
        // three stay in the box and the player is back at 99, which is 98 + 5 - 1 - 3. With 100
        // coins or 5 stamina spent, all four fit and the box is empty.
        var rest = Math.Max(0, 4 - spent);
        Assert.Equal((before + 5 - spent - rest, rest), Count());
        // The history counts what has left the box, not whole presents: 2 of the 5 tickets, but
        // all 5 coins or stamina.
        Assert.Equal(5 - rest, client.Ask(new ApiBoxHistory()).u_box_history!.Sum(static present => present.num));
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
        // Each player can buy this bag only once.
        Assert.Equal(434, client.Ask(new ApiProductPurchase { product_id = bag, receipt = "receipt-3" }).status_code);
        client.Ask(new ApiProductPurchase { product_id = daily, receipt = "receipt-2" });
        // New presents stand at the end of the list, so what follows the first given.Length
        // entries was bought.
        var bought = client.Ask(new ApiBoxList()).u_box![given.Length..];
        server.Clock.Time += TimeSpan.FromDays(1);
        // The subscription pays its diamonds with this date request. The later logins send none,
        // so exactly one day's diamonds can be in the box at the end.
        client.Login().Ask(new ApiDate());
        // Free presents wait for at least 30 days, so a player needn't come every week.
        server.Clock.Time += TimeSpan.FromDays(28);
        // This is day 29 after the start (1 + 28), and all the free presents must still be there
        // in their old order.
        Assert.Equal(
            given.Select(static present => present.box_no),
            client.Login().Ask(new ApiBoxList()).u_box![..given.Length].Select(static present => present.box_no));
        // Brings the total to 61 days, by which time the free presents are gone.
        server.Clock.Time += TimeSpan.FromDays(32);
        var left = client.Login().Ask(new ApiBoxList()).u_box!;
        // The two things from the bag are left, and the subscription's diamonds for one day. The free presents have expired.
        Assert.Equal(2, bought.Length);
        // The diamonds came a day after the bag, so they stand last.
        Assert.Equal(
            [.. bought.Select(static present => present.reward_type), (int)RewardTypeId.Dia],
            left.Select(static present => present.reward_type));
    }

    /// <summary>Characters and stickers never expire in the present box. Coins do.</summary>
    [Fact]
    public void WhatCantBeHadTwiceNeverRunsOutInThePresentBox()
    {
        using var small = new TestServer();
        // One login bonus brings all three kinds on the same day with SendTo 1, so they start to
        // wait together and differ only in their type.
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
        // No date request is sent after the 300 days, so no new login bonus can take the place of
        // one that has expired.
        Assert.Equal(
            [(int)RewardTypeId.Unit, (int)RewardTypeId.Sticker],
            client.Login().Ask(new ApiBoxList()).u_box!.Select(static present => present.reward_type));
    }

    /// <summary>
    /// The player can't hold any more coins. She is given some today and some while the clock says 1980. All must still be there on the right day.
    /// </summary>
    [Fact]
    public void AClockThatWasBehindDeletesNoPresents()
    {
        using var small = new TestServer { PrepareNewPlayer = static (rows, _) => rows.Player.coin = 99_999_999 };
        small.Write("master/m_reward_management.json", """[{"RewardManagementId": 1, "Num": 5}, {"RewardManagementId": 2, "Num": 5}]""");
        using var client = small.Connect("install-a").Register();
        var now = small.Clock.Time;
        // Today comes first, so one present is already waiting when the clock falls back, and the
        // other is made under the wrong date.
        foreach (var time in (DateTimeOffset[])[now, new(1980, 1, 4, 0, 0, 0, TimeSpan.Zero)])
        {
            small.Clock.Time = time;
            client.Login().Ask(new ApiDate());
        }
        small.Clock.Time = now;
        // Both fives must be there. If the second had an expiry date counted from 1980, it would
        // have run out long ago and the sum would be 5.
        Assert.Equal(10, client.Login().Ask(new ApiBoxList()).u_box!.Sum(static present => present.num));
    }

    /// <summary>The player starts an older version for an evening, and then the newer one again.</summary>
    [Fact]
    public void WhatOnlyANewerGameKnowsWaitsForIt()
    {
        // The content of the small server doesn't know these two ids until the tables are written
        // further down.
        const ulong friend = 60010000, chair = 100999;
        using var small = new TestServer
        {
            PrepareNewPlayer = static (rows, _) =>
            {
                // Of the four presents only the coin can be understood at first. Two have a known
                // type but an unknown id, and the last has a type that stays unknown to the end.
                foreach (var (n, type, id) in new[]
                {
                    (1ul, RewardTypeId.Unit, friend), (2ul, RewardTypeId.Item, chair), (3ul, RewardTypeId.Coin, 0ul), (4ul, (RewardTypeId)99, 0ul),
                })
                    rows.Presents.Add(new() { box_no = n, reward_type = (int)type, misc_id = id, num = 1, expiry_date = "2199-12-31 23:59:59" });
            },
        };
        using var client = small.Connect("install-a").Register();
        var takeAll = new ApiBoxGet { box_no_list = [1, 2, 3, 4] };
        Assert.Equal([3ul], client.Ask(new ApiBoxList()).u_box!.Select(static present => present.box_no));
        // Asks for all four, but only the coin is handed out. The others must be passed over
        // without being deleted.
        Assert.Equal([3ul], client.Ask(takeAll).get_box_no_list!);

        small.Write("master/m_unit.json", $$"""[{"UnitId": {{friend}}}]""");
        small.Write("master/m_item.json", $$"""[{"ItemId": {{chair}}}]""");
        // The new tables are written before the restart, so that the server comes up knowing the
        // character and the chair.
        small.Restart();
        // The same request now brings the two that have become known. The coin isn't given again,
        // and the present of type 99 is still held back.
        Assert.Equal([1ul, 2ul], client.Login().Ask(takeAll).get_box_no_list!);
        var player = client.Ask(new ApiPlayer());
        Assert.Contains(player.u_unit!, static row => row.unit_id == friend);
        Assert.Contains(player.u_item!, static row => row.item_id == (int)chair);
    }
}
