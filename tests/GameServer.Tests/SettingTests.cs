/*
 * Sends one request after another for a single player and, after each, reads the player's tables
 * again to compare them with a written description. Equip first gives the player the rows that
 * these requests need, and Describe turns the JSON that was read into the same short text as in
 * the list. At the end a second player looks the first one up, to see that the settings reach
 * others. A separate test draws a first character again and again, keeps one, and checks where it
 * was stored.
 */
using System.Text.Json.Nodes;
using Rokkaku.GameServer.Players;

namespace Rokkaku.GameServer.Tests;

/// <summary>Everything that a player sets must be stored. The client believes the reply, so it wouldn't notice a setting that gets lost.</summary>
public sealed class SettingTests : IDisposable
{
    private const ulong Hinoko = 10010000, Nami = 10050000, Moegi = 20010000, Komugi = 30010000, Nemuru = 40010000, Momo = 50010000,
        Harry = 20040000, Raita = 30050000, Sheets = 40050000, Doron = 40020000;

    /// <summary>
    /// The order counts. The first six fill the places of hall 1, the first five go on the
    /// expedition, and the party invites all ten; the expected texts name them in this same order.
    /// </summary>
    private static readonly ulong[] friends = [Hinoko, Nami, Moegi, Komugi, Nemuru, Momo, Harry, Raita, Sheets, Doron];

    /// <summary>A request, and what the player's tables contain afterwards: a whole table, a row or a field.</summary>
    private static readonly (ApiRequest Request, string Stands)[] settings =
    [
        (new ApiPlayerName { player_name = "はち" }, "u_player player_name: はち"),
        (new ApiPlayerGreetings { greetings = "よろしく" }, "u_player greetings: よろしく"),
        (new ApiPlayerBirthday { birthday = "19900401" }, "u_player birthday: 19900401"),
        (new ApiBadgeSet { badge_id = 102 }, "u_player equip_badge_id: 102"),
        (new ApiTutorialProgress { tutorial_progress = 300 }, "u_player tutorial_progress: 300"),
        (new ApiTutorialSpot { tutorial_spot = 5 }, "u_player tutorial_spot: 5"),
        (new ApiUnitFavorite { unit_id = Moegi }, $"u_unit_favorite: {Moegi}"),

        // Decks.
        (new ApiUnitSet { deck_id = 2, leader_unit_id = Moegi, sub_unit_id = Komugi }, $"u_unit_set: 1 {Hinoko} {Nami}, 2 {Moegi} {Komugi}"),
        (new ApiDeckSet { deck_id = 2 }, "u_select_deck: 2"),
        (ApiStickerSet.CreateRequest(2, [Sunny()]), "u_sticker_set: 1 1000001 0 0 0 100 0, 2 1000002 1 30 40 110 90"),
        (new ApiUnitTowerSet { deck_id = 5, leader_unit_id = Doron, sub_unit_id = Sheets }, $"u_unit_set_tower 5: 5 {Doron} {Sheets}"),
        (new ApiDeckTowerSet { deck_id = 5 }, "u_select_deck_tower: 5"),
        (ApiStickerTowerSet.CreateRequest(2, 0, 1, [Sunny()]), "u_sticker_set_tower: 1 1000001 0 0 0 100 0, 2 1000002 1 30 40 110 90"),
        (new ApiChainSet { chain_card_id = 201, leader_unit_id = Momo, sub_unit_id = Nami }, $"u_chain_unit_set: 203 {Hinoko} {Nami}, 201 {Momo} {Nami}"),
        (new ApiChainReset { chain_card_id = 201 }, $"u_chain_unit_set: 203 {Hinoko} {Nami}, 201 0 0"),
        (new ApiTowerReset { tower_card_id = 301, loop_count = 1 },
            "u_tower_card_clear_unit: 302 0 1 0 0 0 0 0 0 0; u_tower_card: 301 0 1 false 0 false, 302 0 1 false 0 true"),

        // The house.
        (new ApiRoomRelease { room_no = 102 }, "u_room 102: 102 0 0 0 0 true"),
        (new ApiRoomUnit { room_unit_list = [new() { room_no = 102, unit_id = Raita }] }, $"u_room 102: 102 {Raita} 0 0 0 true"),
        (new ApiRoomRoommate { room_no = 102, roommate_unit_id = Harry }, $"u_room 102: 102 {Raita} {Harry} 0 0 true"),
        (new ApiRoomItem { chara_id = 2001, item_id_list = [100110, 100700] }, "u_chara_item: 1001 100100, 2001 100110, 2001 100700"),
        (new ApiPrmRoomRelease { prm_room_no = 1 }, "u_prm_room 1: 1 0 0 0 0 0 0 true 0"),
        (ApiPrmRoomUnitReserve.CreateRequest(1, friends[..6]), $"u_prm_room 1: 1 {string.Join(' ', friends[..6])} true 0"),
        (new ApiPrmRoomItem { prm_room_no = 1, prm_item_id_list = [200002] }, "u_prm_room_item: 2 200001, 1 200002"),

        // The party on the roof, and expeditions.
        (new ApiPartyDecoItem { party_deco_item_id = 2 }, "u_party_deco_item: 2"),
        (new ApiPartyStickerSet { sticker_list = [new(Sunny())] }, "u_party_sticker: 1000002 1 30 40 110 90"),
        (new ApiPartyInvite { Guests = friends }, $"u_party_invite_unit: {string.Join(' ', friends)}"),
        (new ApiExploreStart { explore_id = 6, explore_num = 1, unit_id1 = Hinoko, unit_id2 = Nami, unit_id3 = Moegi, unit_id4 = Komugi, unit_id5 = Nemuru },
            string.Join("; ", friends[..5].Select(static (friend, n) => $"explore_info 6 unit_id{n + 1}: {friend}"))),
        (new ApiExploreRetire { explore_num = 1 }, "explore_info: "),
    ];

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = Equip };

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhatAPlayerSetsIsThereTheNextTimeAndOthersSeeIt()
    {
        using var client = server.Connect("install-a").Register();
        // The requests build on each other, so their order in the list must stay: room 102 is
        // released, then Raita moves in, then Harry joins him. Assert.All goes on after a failure,
        // so one lost setting can make later lines fail as well.
        Assert.All(settings, setting =>
        {
            Assert.Equal((200, 0), TestClient.Outcome(client.Post(setting.Request)));
            var record = client.Post(new ApiPlayer());
            // Each part between "; " names a place, then a colon and its contents. From "u_room
            // 102: 102 0 0 0 0 true" the place "u_room 102" is looked up, and the text built from
            // what is found there must equal the whole. Contents must therefore not contain "; ".
            var places = setting.Stands.Split("; ").Select(static line => line.Split(':')[0]);
            Assert.Equal(setting.Stands, string.Join("; ", places.Select(place => $"{place}: {Describe(record.Find(place))}")));
        });

        using var friend = server.Connect("install-b").Register();
        var id = (long)client.Post(new ApiAuth())["public_id"]!;
        var (seen, room) = (friend.Ask(new ApiFriendSearch { public_id = id }).search_player!, friend.Ask(new ApiFriendRoom { public_id = id }).player_room!);
        // Moegi is expected twice, in the search result and in the room, because she was made the
        // favourite. The furniture below is what ApiRoomItem set for chara_id 2001.
        Assert.Equal(("はち", "よろしく", 102ul, Moegi, Moegi), (seen.player_name, seen.greetings, seen.equip_badge_id, seen.unit_id, room.unit_id));
        Assert.Equal([100110, 100700], room.item_id_list!);
    }

    [Fact]
    public void TheFirstDrawnCharacterIsAddedWhenKept()
    {
        // This server doesn't use Equip, so the player begins without the extra rows that the
        // settings need.
        using var real = new TestServer(isRealGame: true);
        using var client = real.Connect("install-a").Register();
        var list = client.Ask(new ApiTutorialGashaList());
        var open = new ApiTutorialGashaBoxTicket
        {
            gasha_id = list.m_gasha![0].gasha_id,
            gasha_ticket_id = list.m_gasha[0].gasha_ticket_id,
            gasha_token = list.gasha_token!,
        };
        var kept = client.Ask(open);
        // By chance alone the same character would come again within 40 parcels.
        for (var time = 0; time < 40; time++)
        {
            var gone = kept.unit_id;
            // Each reply brings the token for the next request. The token of the last draw goes to
            // ApiTutorialGashaDecide, which has no other field set to say which character is kept.
            open.gasha_token = kept.gasha_token!;
            kept = client.Ask(open);
            Assert.NotEqual(gone, kept.unit_id);
        }

        Assert.Equal(200, client.Ask(new ApiTutorialGashaDecide { gasha_token = kept.gasha_token! }).status_code);
        var record = client.Ask(new ApiPlayer());
        // The kept character must be the last row of u_unit, so it was added at the end, and it
        // also becomes the favourite.
        Assert.Equal((kept.unit_id, kept.unit_id, true), (record.u_unit_favorite!.unit_id, record.u_unit![^1].unit_id, record.u_player!.tutorial_gashadecide_flag));
    }

    /// <summary>
    /// The five numbers after the sticker_id all differ, so two fields that were swapped when
    /// stored would show in the text.
    /// </summary>
    private static StickerList Sunny() => new() { sticker_id = 1000002, priority = 1, x = 30, y = 40, scale = 110, rotate = 90 };

    /// <summary>
    /// Rows are joined with ", " and the values of a row with a space, without field names. The
    /// expected texts thus depend on the order of the fields in the JSON. A missing node and an
    /// empty array both give an empty text, as in "explore_info: " after the retreat.
    /// </summary>
    private static string Describe(JsonNode? node) => node switch
    {
        JsonArray rows => string.Join(", ", rows.Select(Describe)),
        JsonObject row => string.Join(' ', row.Select(static field => field.Value)),
        _ => $"{node}",
    };

    /// <summary>Gives the player what the requests need, and some tables a row that must stay and one that is replaced.</summary>
    private static void Equip(PlayerRows rows, MasterDatabase master)
    {
        TestMaster.FillTowerDecks(rows, master);
        rows.Badges.Add(new() { badge_id = 102 });
        // Sets 1 and 2 both begin with sticker 1000001. The requests replace set 2 with sticker
        // 1000002, and set 1 must stay as it is. Because of 2 - n, the furniture row of hall 2
        // comes before that of hall 1; the latter is the one replaced.
        foreach (var (n, sticker) in new[] { 1000001, 1000002 }.Index())
        {
            rows.Stickers.Add(new() { sticker_id = sticker });
            rows.StickerSets.Add(new(n + 1, 1000001));
            rows.TowerStickerSets.Add(new(n + 1, 1000001));
            rows.PremiumFurnitureItems.Add(new() { prm_item_id = 200001 + n });
            rows.PremiumRoomItems.Add(new() { prm_room_no = 2 - n, prm_item_id = 200001 });
        }

        // Both towers begin as cleared. Resetting 301 must clear its flag and remove its row of
        // units, while 302 keeps both.
        foreach (var tower in new[] { 301, 302 })
        {
            rows.TowerCards.Add(new() { tower_card_id = tower, loop_count = 1, clear_flag = true });
            rows.TowerClearUnits.Add(new() { tower_card_id = tower, loop_count = 1 });
        }

        // Deck 203 must stay untouched while 201 is set and then reset, which leaves a row with
        // zeros.
        rows.ChainDecks.Add(new() { chain_card_id = 203, leader_unit_id = Hinoko, sub_unit_id = Nami });
        rows.PartyStickers.Add(new() { sticker_id = 1000001 });
        // The item of 2001 is replaced by two others, and the item of 1001 must stay.
        rows.CharaItems.Add(new() { chara_id = 2001, item_id = 100100 });
        rows.CharaItems.Add(new() { chara_id = 1001, item_id = 100100 });
        rows.Rooms.Add(new() { room_no = 102 });
        rows.PremiumRooms.Add(new() { prm_room_no = 1 });
        // Raita owns room 102 when Harry moves in, and a roommate needs an owner whose skill level
        // is high enough.
        rows.Units.Find(static row => row.unit_id == Raita)!.skill_level = 5;
    }
}
