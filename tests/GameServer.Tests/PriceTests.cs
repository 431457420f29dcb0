/*
 * Runs one test body over a table of prices. For each price a new player gets one less than she
 * needs, and her request must be refused. Then she takes the missing one from the present box, and
 * the same request must succeed and leave nothing over. The server fits out new players through
 * the field equip, which each case replaces just before it registers, so the cases must run one
 * after another.
 */
using System.Text;
using System.Text.Json.Nodes;
using Rokkaku.GameServer.Draws;
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Players;
using static Rokkaku.Rules.MasterData.Rewards.RewardTypeId;

namespace Rokkaku.GameServer.Tests;

/// <summary>Everything that has a price must cost exactly what the content says.</summary>
public sealed class PriceTests : IDisposable
{
    private const ulong Hinoko = 10010000, Moegi = 10050000, Don = 10020001, Sumi = 20010001;
    private const string Token = "token";

    /// <summary>The amount that the player has of everything that a case isn't about.</summary>
    private const int Much = 500;

    /// <summary>
    /// A request with several prices has a row for each, such as 3 skill tickets and 2 unit skill
    /// tickets for one ApiUnitSkillTicket. While one is tested, the player has Much of the other. A
    /// new row therefore also adds its thing to what the other cases hand out. The last line makes
    /// four rows, for BoostTicket1 and the three values after it.
    /// </summary>
    private static readonly Price[] prices =
    [
        new(Coin, 0, "m_gasha 1 consume_coin", Draw(GachaType.Normal, GachaKind.Coin), "u_unit"),
        new(Coin, 0, "m_gasha 1 consume_coin_multi", Draw(GachaType.Normal, GachaKind.Coin10), "u_unit"),
        new(Dia, 0, "m_gasha 6 consume_dia", Draw(GachaType.Stamp, GachaKind.Dia), "u_unit"),
        new(Dia, 0, "m_gasha_step 51 consume_dia_multi", Draw(GachaType.StepUp, GachaKind.Dia10), "u_unit"),
        new(GachaTicket, 1001, "m_gasha 1 consume_ticket", Draw(GachaType.Normal, GachaKind.Ticket, 1001), "u_unit"),
        new(GachaTicket, 1010, "m_gasha 2 consume_ticket_multi", Draw(GachaType.Premium, GachaKind.Ticket10, 1010), "u_unit"),
        new(GachaTicket, 1009, "m_gasha 4 consume_ticket", new ApiTutorialGashaDecide { gasha_token = Token }, "u_unit"),
        new(TreasureBox, 1, "10", ApiTreasureBoxOpen.CreateRequest(1, 10), "u_player"),
        new(Point, 0, "m_item 100890 Price1", new ApiItemPurchase { item_id_list = [100890] }, "u_item"),
        new(GoldTicket, 0, "m_item 100890 Price3", new ApiItemPurchase { item_id_list = [100890] }, "u_item"),
        new(SilverTicket, 0, "m_item 100860 Price2", new ApiItemPurchase { item_id_list = [100860] }, "u_item"),
        new(Point, 0, "m_prm_item 200012 Price1", new ApiPrmItemPurchase { prm_item_id_list = [200012] }, "u_prm_item"),
        new(EventPoint, 1, "m_event_shop 1 reward 5 price1", Trade(1, 5, 3), "u_player level_ticket", 3),
        new(SkillTicket, 0, "m_event_shop 4 reward 302 price1", Trade(4, 302), "u_unit_orb"),
        new(Coin, 0, "m_unit_level 10 Coin", new ApiUnitLevel { unit_id = Hinoko }, "u_unit"),
        new(LevelTicket, 0, "3", new ApiUnitLevelTicket { unit_id = Moegi, use_num = 3 }, "u_unit"),
        new(SkillTicket, 0, "3", new ApiUnitSkillTicket { unit_id = Don, use_num = 3, use_unit_skill_ticket_num = 2 }, "u_unit"),
        new(UnitSkillTicket, Don, "2", new ApiUnitSkillTicket { unit_id = Don, use_num = 3, use_unit_skill_ticket_num = 2 }, "u_unit"),
        new(Orb, Don, "m_secondrank_type 61 UseOrb", new ApiUnitRank { unit_id = Don }, "u_unit"),
        new(Orb, Don, "2", new ApiUnitOrbExchange { unit_id = Don, exchange_num = 2 }, "u_player level_ticket"),
        new(ApproachItem, 1, "2", new ApiRoomApproachItem { unit_id = Don, approach_item_ids = [1, 1] }, "u_unit"),
        new(Dia, 0, "m_global_setting StaminaRecoveryPrice", new ApiPlayerStamina(), "u_player stamina_over"),
        new(PartyPoint, 0, "m_global_setting UsePartyPoint", new ApiPartyStart(), "party_info"),
        new(InviteCard, 0, "m_global_setting UseInviteCard", new ApiPartyStart(), "party_info"),
        new(Point, 0, "m_party_deco_item 2 UseDecoPoint", new ApiPartyStart(), "party_info"),
        new(Coin, 0, "m_global_setting Boost3Price", Battle(3, 1), "u_player stamina"),
        new(Dia, 0, "m_global_setting Boost4PriceDia", Battle(4, 3), "u_player stamina"),
        .. Enumerable.Range(1, 4).Select(static boost => new Price(BoostTicket1 + boost - 1, 0, "1", Battle(boost, 2), "u_player stamina")),
    ];

    private readonly TestServer server;
    private Action<PlayerRows> equip = static _ => { };

    /// <summary>
    /// The lambda looks up equip each time a player is made. Handing over equip itself would keep
    /// the empty action from the start.
    /// </summary>
    public PriceTests() => server = new(isRealGame: true) { PrepareNewPlayer = (rows, _) => equip(rows) };

    public void Dispose() => server.Dispose();

    [Fact]
    public void PricesMustBePaidInFull() => Assert.All(prices, price =>
    {
        // A price of "10" gives the player 9, and the tenth waits in the present box. A place such
        // as "m_gasha 1 consume_coin" is split at its first space into the file m_gasha.json and
        // the path "1 consume_coin" inside it. For a purchase of 3, Times multiplies the price
        // before the one is taken off.
        equip = rows => Equip(rows, price, (NumberOf(price.Num) * price.Times) - 1);
        // The index gives each case a name of its own, and so a new player with the equipment set
        // above.
        using var client = server.Connect($"install-{Array.IndexOf(prices, price)}").Register();
        client.AssertRefuses(price.Request);

        // The one that was missing is in the present box.
        client.Post(new ApiBoxGet { box_no_list = [1] });
        // Read after the present was taken, so that any difference from the later reading comes
        // from the paid request alone.
        var before = client.Post(new ApiPlayer());
        Assert.Equal(200, Status(client.Post(price.Request)));
        var after = client.Post(new ApiPlayer());
        // Trying to spend one more must fail, or the request took less than its price. The rows
        // are rebuilt from the answer, so this changes nothing on the server.
        Assert.False(Holdings.TrySpend(RowsOf(after), price.Type, price.Id, 1), "There is something left.");
        Assert.NotEqual(before.Find(price.Gain)!.ToJsonString(), after.Find(price.Gain)!.ToJsonString());
    });

    private static ApiGasha Draw(GachaType type, GachaKind kind, int ticket = 0)
    {
        // The type serves as the id as well, so a draw belongs to the m_gasha row whose id is the
        // number of its type.
        var draw = ApiGasha.CreateRequest(new GachaInfo(new M_Gasha { gasha_id = (int)type, gasha_type = (int)type }), new GachaKindInfo { kind = kind, id = ticket });
        (draw.step, draw.gasha_token) = (1, Token);
        // The server compares tokens, so this must be the one that Equip stores for the player.
        return draw;
    }

    /// <summary>
    /// The price row must repeat num as its Times, as the row with 3 does, or the player gets too
    /// little equipment.
    /// </summary>
    private static ApiEventShopPurchase Trade(int shop, int line, int num = 1) =>
        new() { event_shop_id = shop, event_shop_reward_id = line, event_point_id = 1, purchase_num = num };

    /// <summary>
    /// Puts the way of paying into the field of the chosen boost and leaves the other three at 0.
    /// In the rows above, way 1 goes with coins, 2 with a boost ticket and 3 with diamonds.
    /// </summary>
    private static ApiPuzzleStart Battle(int boost, int way) => new()
    {
        story_card_id = 1,
        mission_id = 101,
        enemy_id = 30350000,
        unit_id_list = TestMaster.LineUp,
        boost_type_1 = boost == 1 ? way : 0,
        boost_type_2 = boost == 2 ? way : 0,
        boost_type_3 = boost == 3 ? way : 0,
        boost_type_4 = boost == 4 ? way : 0,
    };

    /// <summary>Gives the player this amount of what a case is about, and enough of everything else.</summary>
    private static void Equip(PlayerRows rows, Price price, int num)
    {
        (rows.Player.mansion_level, rows.Units.All[0].unit_level) = (30, 10);
        // The character has to exist and have room to rise, so that the price is the only thing in
        // the way of the requests about it.
        rows.Units.Add(new U_Unit { unit_id = Don, unit_level = 1, skill_level = 1, max_release_level = 10 });
        rows.Orbs.Add(new U_UnitOrb { unit_id = Sumi, orb_count = 1, total_orb_count = 1 });
        rows.GetSingleRow<DrawRequestToken>("gasha_token").token = Token;
        rows.GetSingleRow<U_UnitFavorite>("tutorial_gasha").unit_id = Don;
        (rows.PartyInviteUnit.unit_id1, rows.PartyDecoItem.party_deco_item_id) = (Hinoko, 2);
        rows.Presents.Add(new U_Box { box_no = 1, reward_type = (int)price.Type, misc_id = price.Id, num = 1, expiry_date = "2199-12-31 23:59:59" });
        // Tickets that a new player has from the start would add to the amounts below, and she
        // would no longer be one short.
        rows.GachaTickets.RemoveAll(static _ => true);
        // Several rows name the same thing, coins for example. Without Distinct the tested amount
        // would be added once for each of them.
        foreach (var (type, id) in prices.Select(static other => (other.Type, other.Id)).Distinct())
        {
            var held = (type, id) == (price.Type, price.Id) ? num : Much;
            if (type == EventPoint) rows.EventPoints.Add(new U_EventPoint { event_point_id = (int)id, get_event_point_num = (ulong)held });
            else Holdings.Add(rows, type, id, held);
        }
    }

    /// <summary>
    /// Turns the answer, which has one property for each table, into rows that Holdings can read. A
    /// table that is null becomes an empty array of bytes.
    /// </summary>
    private static PlayerRows RowsOf(JsonObject record) =>
        new(new StoredPlayer(record.ToDictionary(static table => table.Key, static table => Encoding.UTF8.GetBytes(table.Value?.ToJsonString() ?? "")), []));

    /// <summary>Reads a number, or finds it in the content, where rows are named by their first field.</summary>
    private int NumberOf(string place) => int.TryParse(place, out var number)
        ? number
        : (int)JsonNode.Parse(File.ReadAllText(Path.Combine(server.Content, "master", $"{place.Split(' ')[0]}.json"))).Find(place[(place.IndexOf(' ') + 1)..])!;

    /// <param name="Type">The kind of thing that is paid.</param>
    /// <param name="Id">The id of that thing, if there are several of its kind.</param>
    /// <param name="Num">The price, or its place in the content.</param>
    /// <param name="Request">The request that has to be paid.</param>
    /// <param name="Gain">The part of the player's tables that must change.</param>
    /// <param name="Times">How often the price has to be paid.</param>
    private sealed record Price(RewardTypeId Type, ulong Id, string Num, ApiRequest Request, string Gain, int Times = 1);
}
