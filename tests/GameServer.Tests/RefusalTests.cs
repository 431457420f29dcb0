/*
 * Sends requests that the server must turn down, either at once, when they are repeated, or after
 * the content has ended. Each test begins with a new server and a player whom Equip gives plenty
 * to pay with, so that a refusal comes from the rule in question and not from an empty purse.
 * Within a test the requests reach the same server one after another. Only the test of the empty
 * box writes content of its own, on a second, small server.
 */
using Rokkaku.GameServer.Draws;
using Rokkaku.GameServer.Players;

namespace Rokkaku.GameServer.Tests;

/// <summary>
/// Requests that must be refused, for example because a button was pressed twice, or because something has ended since the page was opened.
/// </summary>
public sealed class RefusalTests : IDisposable
{
    private const ulong Hinoko = 10010000, Moegi = 10050000, Don = 10020001, Sumi = 20010001, Harry = 20040001;
    private const int Tower = 301, Floor = 30101;
    private const string Token = "token";

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = static (rows, _) => Equip(rows) };
    private readonly TestClient client;

    public RefusalTests() => client = server.Connect("install-a").Register();

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The groups rely on the state from Equip: Don stands at level 10 of 10, Sumi is away at place
    /// 1 of expedition 1, and deck 1 has already beaten a floor of the tower. If one of those rows
    /// changes, a request may be refused for another reason, or not at all.
    /// </summary>
    [Fact]
    public void NobodyPaysForNothingNorGetsAnythingForNothing() => Assert.All(
        new ApiRequest[]
        {
            // Characters and stamina that can't be raised any further.
            new ApiUnitLevel { unit_id = Moegi },
            new ApiUnitLevelTicket { unit_id = Don, use_num = 1 },
            new ApiUnitSkillTicket { unit_id = Don, use_num = 1 },
            new ApiUnitRank { unit_id = Don },
            new ApiPlayerStamina(),
            Trade(shop: 4, line: 302),
            Trade(shop: 4, line: 308),
            Trade(shop: 1, line: 7),
            // Furniture that isn't sold, or that needs a larger house.
            new ApiItemPurchase { item_id_list = [100830] },
            new ApiPrmItemPurchase { prm_item_id_list = [200040] },
            // Things that have no price in diamonds, or none in these event points.
            new ApiGasha { ChosenPathIndex = 2, gasha_id = 1, gasha_token = Token },
            Trade(shop: 1, line: 5, point: 2),
            // There is neither a visitor nor a party.
            new ApiVisitEvent(),
            new ApiPartyReinvite { Guests = [Hinoko] },
            // This expedition needs two characters.
            new ApiExploreStart { explore_id = 2, explore_num = 2, unit_id1 = Hinoko },
            // A place and a character of a running expedition, a tower deck that has won already, and a character of another tower deck.
            new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = Hinoko },
            new ApiExploreStart { explore_id = 1, explore_num = 2, unit_id1 = Sumi },
            new ApiUnitTowerSet { deck_id = 1, tower_card_id = Tower, loop_count = 1, leader_unit_id = Don, sub_unit_id = Sumi },
            new ApiStickerTowerSet { deck_id = 1, tower_card_id = Tower, loop_count = 1 },
            new ApiUnitTowerSet { deck_id = 2, tower_card_id = Tower, loop_count = 1, leader_unit_id = Don, sub_unit_id = Moegi },
            // Texts with tags that other players would see, and ids that no player has.
            new ApiPlayerName { player_name = "<b>ろく" },
            new ApiPlayerGreetings { greetings = "<b>ろく" },
            new ApiFriendSearch { public_id = 5 },
            new ApiFriendFollow { public_id = 5 },
        },
        client.AssertRefuses);

    /// <summary>
    /// Each request must succeed once before its repetition is refused, so the order matters:
    /// ApiPartyRetire needs the party that ApiPartyStart has begun. The gift takes 3 of 9 items, so
    /// its second refusal doesn't come from running out.
    /// </summary>
    [Fact]
    public void WhatIsPressedTwiceIsDoneOnce() => Assert.All(
        new ApiRequest[]
        {
            new ApiUnitLevel { unit_id = Hinoko },
            new ApiItemPurchase { item_id_list = [100800] },
            Trade(shop: 1, line: 1),
            new ApiRoomApproachItem { unit_id = Don, approach_item_ids = [1, 1, 1] },
            new ApiExploreStart { explore_id = 1, explore_num = 2, unit_id1 = Hinoko },
            new ApiPartyStart(),
            new ApiPartyRetire(),
        },
        request =>
        {
            Assert.Equal(200, Status(client.Post(request)));
            client.AssertRefuses(request);
        });

    /// <summary>The game's own content ends with the year 2199.</summary>
    [Fact]
    public void WhatHasEndedCostsNothingAndIsNotAnnounced()
    {
        ApiRequest[] requests =
        [
            ApiTreasureBoxOpen.CreateRequest(1, 1),
            new ApiGasha { gasha_id = 1, gasha_token = Token, count = 1 },
            Trade(shop: 1, line: 5),
            new ApiExploreStart { explore_id = 1, explore_num = 2, unit_id1 = Hinoko },
            new ApiPartyDecoItem { party_deco_item_id = 2 },
            new ApiPuzzleStart { story_card_id = 1, mission_id = 101, enemy_id = 30350000, unit_id_list = TestMaster.LineUp },
        ];
        // Shows that the requests are good while the content lasts. Without this, the refusals
        // below could have any cause.
        Assert.All(requests, request => Assert.Equal(200, Status(client.Post(request))));
        // There has to be a banner now, or its absence later would prove nothing.
        Assert.NotEmpty(client.Ask(new ApiInterval()).m_banner!);
        server.Clock.Time = new(2200, 1, 1, 0, 0, 0, TimeSpan.Zero);
        // A second player with the same equipment takes over, so what the first one has already
        // bought or started can't be the reason for a refusal.
        using var late = server.Connect("install-b").Register();
        Assert.All(requests, late.AssertRefuses);
        Assert.Empty(late.Ask(new ApiInterval()).m_banner!);
    }

    /// <summary>The box contained one character, and isn't refilled.</summary>
    [Fact]
    public void AnEmptyBoxTakesNoPrice()
    {
        // Nine coins at a price of one leave plenty after the first draw, so the second can't fail
        // for lack of money.
        using var small = new TestServer { PrepareNewPlayer = static (rows, _) => rows.Player.coin = 9 };
        small.Write("master/m_gasha.json", """[{"gasha_id": 3, "gasha_type": 3, "consume_coin": 1, "loop_count": 1}]""");
        small.Write("master/m_gasha_box.json", """[{"gasha_box_id": 1, "gasha_id": 3, "unit_id": 20010000, "unit_count": 1}]""");
        using var player = small.Connect("install-a").Register();
        // The first token comes from the list of draws, and each later one from the answer to the
        // draw before.
        var draw = new ApiGasha { ChosenPathIndex = 16, gasha_id = 3, gasha_token = player.Ask(new ApiGashaList()).gasha_token };
        // Empties the box and keeps the new token, so that the next draw isn't refused for a used
        // one.
        draw.gasha_token = player.Ask(draw).gasha_token;
        // Without a token the refusal below would say nothing about the box.
        Assert.NotNull(draw.gasha_token);
        player.AssertRefuses(draw);
    }

    /// <summary>
    /// The kind of event points can be chosen, so that a test can offer the wrong kind for a line
    /// that does exist.
    /// </summary>
    private static ApiEventShopPurchase Trade(int shop, int line, int point = 1) =>
        new() { event_shop_id = shop, event_shop_reward_id = line, event_point_id = point, purchase_num = 1 };

    private static void Equip(PlayerRows rows)
    {
        var player = rows.Player;
        (player.coin, player.free_dia, player.shopping_point, player.level_ticket, player.skill_ticket) = (99_999, 999, 9_999, 99, 99);
        // This is as much as the player can hold, so buying more stamina must be refused.
        player.stamina_over = 99;
        (rows.PartyPoint.party_point, rows.PartyPoint.invite_card) = (999, 9);
        // The player is rich in both kinds, so an offer of the wrong kind isn't refused for want
        // of points.
        foreach (var point in new[] { 1, 2 }) rows.EventPoints.Add(new U_EventPoint { event_point_id = point, get_event_point_num = 999 });
        rows.TreasureBoxes.Add(new U_TreasureBox { treasure_box_id = 1, treasure_box_num = 9 });
        rows.GiftItems.Add(new U_ApproachItem { approach_item_id = 1, approach_item_num = 9 });
        // Must equal the token in the requests, or draws would be refused for that alone.
        rows.GetSingleRow<DrawRequestToken>("gasha_token").token = Token;

        // Units are picked by their position here, so a new player must start with at least two.
        // The first is left at level 10, and the second gets level 50 of 50 and can't rise.
        rows.Units.All[0].unit_level = 10;
        (rows.Units.All[1].unit_level, rows.Units.All[1].max_release_level) = (50, 50);
        // Don's level equals his max_release_level, and his skill and rank are set high too. That
        // is what makes the requests to raise him pointless, although the tickets and orbs for
        // them are there.
        rows.Units.Add(new U_Unit { unit_id = Don, unit_level = 10, max_release_level = 10, skill_level = 5, skill_exp = 9_999, second_rank = 3 });
        rows.Units.Add(new U_Unit { unit_id = Sumi, unit_level = 1, max_release_level = 10, skill_level = 1 });
        rows.Orbs.Add(new U_UnitOrb { unit_id = Don, orb_count = 99 });
        rows.Orbs.Add(new U_UnitOrb { unit_id = Sumi, orb_count = 5, total_orb_count = 5 });
        rows.Orbs.Add(new U_UnitOrb { unit_id = Harry, orb_count = 2, total_orb_count = 12 });
        // The end lies far ahead, so the expedition is still running when a test asks for its
        // place or for Sumi.
        rows.Explores.Add(new ExploreInfo { explore_id = 1, explore_num = 1, unit_id1 = Sumi, end_time = "2199-01-01 00:00:00" });
        rows.TowerDecks.Add(new U_UnitSet { deck_id = 1, leader_unit_id = Hinoko, sub_unit_id = Moegi });
        // Marks deck 1 as the winner of this floor in loop 1, the same loop that the deck requests
        // name. So its line-up can't be changed, and Moegi can't move from it to deck 2.
        rows.TowerClearUnits.Add(new U_TowerCardClearUnit { tower_card_id = Tower, tower_card_mission_id = Floor, loop_count = 1, deck_id = 1 });
    }
}
