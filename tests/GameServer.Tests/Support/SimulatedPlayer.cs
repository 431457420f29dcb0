/*
 * Plays the game at random against a test server and checks that client and server agree. The
 * constructor registers a player and wins her first story missions; after that each Step runs one
 * randomly picked action. Actions send their requests through Ask, which checks the status and
 * applies a successful reply to the mirrored state. Where a reply doesn't carry a change, the
 * action makes it in the mirror itself. Step then compares the mirror with the server's snapshot.
 * Others must be filled before the first Step, because Friends picks from it.
 */
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>
/// A simulated player with some progress in the story, who does random things in the house, allowed or not. Her tables are kept as the client keeps
/// them.
/// </summary>
internal sealed class SimulatedPlayer
{
    /// <summary>
    /// Static, so that it is shared by all players in the test process and not held by each one for
    /// herself.
    /// </summary>
    private static readonly Lock Friendships = new();

    private readonly Random random;
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly MasterDatabase master;
    private readonly Action[] ideas;
    /// <summary>
    /// Null until the first draw has fetched a list. A successful draw replaces it with the token
    /// from its reply, which the next draw sends.
    /// </summary>
    private string? token;
    private GachaListResponse draws = new();

    public SimulatedPlayer(TestServer server, int seed)
    {
        // The seed drives the choices and is part of the install name, so players with different
        // seeds register as different installs.
        random = new Random(seed);
        client = server.Connect($"walker-{seed}").Register();
        mirror = new ClientMirror(client, server.Clock);
        master = mirror.State.Master;
        Id = (long)client.Post(new ApiAuth())["public_id"]!;
        var fighter = new Fighter(server, client, seed);
        // The seed also sets the progress: seed 0 wins nothing, seed 3 wins all missions of the
        // first six cards, in the order in which the story lists them.
        foreach (var card in mirror.Story.Take(2 * seed)) Array.ForEach(card.MissionIds!, step => fighter.Win(mirror, card, step));
        // Pick gives each entry the same chance, so an action that is listed twice comes twice as
        // often: Draw has 2 chances in 22, Day has 1.
        ideas =
        [
            Day, Presents, Challenges, Draw, Draw, BuyDiamonds, BuyFurniture, Exchange, OpenBoxes, Explore, Raise, Raise,
            Deck, Stick, Settle, Furnish, Gift, Meet, Meet, Friends, Party, Profile,
        ];
    }

    public long Id { get; }

    /// <summary>
    /// Public ids of the players she may follow. Picking from an empty array throws.
    /// </summary>
    public long[] Others { get; set; } = [];

    /// <summary>The requests that have succeeded at least once.</summary>
    public HashSet<Type> SucceededRequests { get; } = [];

    private PlayerState State => mirror.State;

    private Player Own => State.player;

    /// <summary>Logs in again after some time, in which the login may have expired, the day changed or the party ended.</summary>
    public void ComeBack()
    {
        // Login posts directly and doesn't apply the replies to the mirror, so the requests after
        // it go through Ask to bring the mirror up to date.
        client.Login();
        Day();
        Ask(new ApiPartyList());
    }

    public void Step()
    {
        // The comparison follows every single action, so a difference points to the action that
        // has just run.
        Pick(ideas)();
        mirror.AssertEqualsSnapshot();
        // A visitor must not be in another room nearby at the same time.
        var rooms = State.charaRoomTable.GetAll();
        // Each visitor is tested as the only candidate for her own room. The list of who is where
        // holds the resident and the guest of every room, but 0 in place of this visitor, because
        // her own entry would otherwise count against her. An empty result means that she couldn't
        // have come here. Fixed guests are not checked.
        Assert.All(rooms.Where(static room => room is { IsFixed: false, Guest: not 0 }), room => Assert.NotEmpty(VisitorFinder.FindPossibleVisitors(
            master.CharacterDatabase, room.Room,
            rooms.SelectMany(home => new[] { (home.Room, home.Id), (home.Room, home == room ? 0 : home.Guest) }), [room.Guest])));
    }

    /// <summary>
    /// Next(100) gives 0 to 99, so Chance(70) is true for the 70 values from 0 to 69.
    /// </summary>
    private bool Chance(int percent) => random.Next(100) < percent;

    /// <summary>
    /// The list must not be empty: Next(0) returns 0, and the index then fails.
    /// </summary>
    private T Pick<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];

    /// <summary>
    /// Mostly one of her own characters. In 5 of 100 cases it is any character of the game, perhaps
    /// one she doesn't have, so that refusals are tried too.
    /// </summary>
    private ulong AnyUnit() => Chance(95) ? Pick(Own.Units.GetAll()) : Pick(master.CharacterDatabase.GetUnitData()).UnitId;

    /// <summary>
    /// Returns null when the server refuses. Callers that put an exclamation mark after the call
    /// count on success, and the others use null to leave the mirror as it is.
    /// </summary>
    private T? Ask<T>(ApiRequest<T> request)
        where T : ApiResponse, new()
    {
        var reply = client.Ask(request);
        // Status 200 is success and 430 to 480 is a refusal, which random play is expected to
        // meet. Any other status fails the test.
        Assert.True(reply.status_code is 200 or (>= 430 and <= 480), $"{request.GetType().Name}: {reply.status_code} {reply.dialog_message?.body}");
        // A refusal must leave the player on her page. These codes would lead the client to its title or to a new login.
        Assert.False((reply.status_code, reply.error_code) is (432, 1 or 4) or (434, 11 or 12 or 14) or (453 or 431, 1),
            $"{request.GetType().Name}: {reply.dialog_message?.body}");
        if (reply.status_code != 200) return null;
        // Only successful replies reach the mirror, so a refusal that changed something on the
        // server shows up in the comparison in Step.
        State.Apply(reply);
        SucceededRequests.Add(request.GetType());
        return reply;
    }

    private void Day()
    {
        Ask(new ApiDate());
        Ask(new ApiInterval());
    }

    private void Presents()
    {
        var presents = Ask(new ApiBoxList())!.u_box!;
        // Takes each present with a chance of 70 per cent, so the list may also be empty.
        Ask(new ApiBoxGet { box_no_list = [.. presents.Where(_ => Chance(70)).Select(present => present.box_no)] });
        Assert.All(Ask(new ApiBoxHistory())!.u_box_history!, present => Assert.Null(present.expiry_date));
    }

    private void Challenges()
    {
        var list = Ask(new ApiChallengeList())!;
        // The loop below reads the challenges from the master database, so the fetched rows must
        // be put there first.
        master.ChallengeDatabase.SetupChallenge(list.m_challenge);
        master.ChallengeDatabase.SetupEvent(list.m_challenge_event);
        // Asks for the reward of each cleared challenge, and now and then for one that isn't
        // cleared.
        foreach (var row in master.ChallengeDatabase.GetAllChallenges().Where(row => row.progress.clear || Chance(10))) Ask(ApiChallengeGet.CreateRewardRequest(row));
    }

    private void Draw()
    {
        // The list is fetched for the first draw and then about one time in five. Otherwise the
        // draw goes on with the token of the previous reply.
        if (token is null || Chance(20))
        {
            draws = Ask(new ApiGashaList())!;
            token = draws.gasha_token;
        }

        var gasha = new GachaInfo(Pick(draws.m_gasha!));
        // Stays null when the player has no row for this gasha yet.
        gasha.u_gasha = draws.u_gasha!.FirstOrDefault(row => row.gasha_id == gasha.Id);
        GachaKind[] offered = [GachaKind.Coin, GachaKind.Dia, GachaKind.Dia10, GachaKind.PaidDia, GachaKind.Ticket];
        // Four times in five one of the usual kinds, otherwise any value of the enum, even one
        // that this gasha may not offer.
        var kind = Pick(Chance(80) ? offered : Enum.GetValues<GachaKind>());
        // Only the two ticket kinds name a ticket, and the others send 0 as the id.
        var request = ApiGasha.CreateRequest(gasha,
            new GachaKindInfo { kind = kind, id = kind is GachaKind.Ticket or GachaKind.Ticket10 ? gasha.Ticket1.Id : 0 });
        request.gasha_token = token;
        // A request without its required fields is not sent. After a refusal the old token and
        // rows stay in use.
        if (!request.HasRequiredFields || Ask(request) is not { } reply) return;
        token = reply.gasha_token;
        // Replaces the rows of this gasha with those of the reply and keeps the rows of the
        // others, so that the next draw starts from current counts.
        draws.u_gasha = [.. draws.u_gasha!.Where(row => row.gasha_id != gasha.Id), .. reply.u_gasha!];
        // A kind whose name ends in 10 must give ten characters, any other kind one.
        Assert.Equal(kind is GachaKind.Coin10 or GachaKind.Dia10 or GachaKind.PaidDia10 or GachaKind.Ticket10 ? 10 : 1, reply.unit_get_info!.Length);
    }

    private void BuyDiamonds()
    {
        Ask(new ApiPlayerBirthday { birthday = "19900401" });
        // A new Guid makes each receipt different, so no purchase repeats an earlier one.
        Ask(new ApiProductPurchase { product_id = Pick(Ask(new ApiProductList())!.m_product!).product_id, receipt = Guid.NewGuid().ToString() });
    }

    private void BuyFurniture()
    {
        // Three times in ten a premium item. Otherwise an ordinary one, where items she already
        // owns stay in the choice with a chance of only 20 per cent each.
        if (Chance(30)) Ask(new ApiPrmItemPurchase { prm_item_id_list = [Pick(master.ItemDatabase.GetPrmItemAll()).ItemId] });
        else
            Ask(new ApiItemPurchase
            {
                item_id_list = [Pick(master.ItemDatabase.GetItemAll()
                    .Where(item => Chance(20) || !Own.Items.GetAll().Contains(item.ItemId)).ToArray()).ItemId],
            });
    }

    private void Exchange()
    {
        var shop = Pick(Ask(new ApiEventShopList())!.m_event_shop!);
        // The number runs from 0 to 3, so buying nothing is tried as well. Payment names the first
        // kind of point of the shop.
        Ask(new ApiEventShopPurchase
        {
            event_shop_id = shop.event_shop_id,
            event_shop_reward_id = Pick(shop.reward!).event_shop_reward_id,
            event_point_id = shop.event_point_id1,
            purchase_num = random.Next(4),
        });
    }

    private void OpenBoxes()
    {
        // The upper bound of Next is exclusive: one to three boxes, with a first argument from 1
        // to 5.
        var count = random.Next(1, 4);
        if (Ask(ApiTreasureBoxOpen.CreateRequest(random.Next(1, 6), count)) is { } reply) Assert.Equal(count, reply.treasure_box_get_info!.Length);
    }

    private void Explore()
    {
        var list = Ask(new ApiExploreList())!;
        var place = Pick(list.m_explore!);
        // Fills only as many places as the exploration needs. With a StartNum of 2, unit_id1 and
        // unit_id2 get a character and the other three get 0. The same character may come up
        // twice.
        ulong At(int n) => n < place.StartNum ? AnyUnit() : 0;
        Ask(new ApiExploreStart
        {
            explore_id = place.ExploreId,
            explore_num = random.Next(1, 4),
            unit_id1 = At(0),
            unit_id2 = At(1),
            unit_id3 = At(2),
            unit_id4 = At(3),
            unit_id5 = At(4),
        });
        // Goes through the explorations of the list fetched before the start request, and asks for
        // their results whether they are over or not.
        foreach (var explore in list.explore_info!)
        {
            if (Chance(10)) Ask(new ApiExploreRetire { explore_num = explore.explore_num });
            else Ask(new ApiExploreResult { explore_num = explore.explore_num });
        }
    }

    private void Raise()
    {
        // From -1 to 5, so that negative and zero counts are sent too.
        var (unit, count) = (AnyUnit(), random.Next(-1, 6));
        switch (random.Next(6))
        {
            case 0: Ask(new ApiUnitLevel { unit_id = unit }); break;
            case 1: Ask(new ApiUnitLevelTicket { unit_id = unit, use_num = count }); break;
            case 2: Ask(new ApiUnitSkillTicket { unit_id = unit, use_num = count, use_unit_skill_ticket_num = random.Next(2) }); break;
            case 3: Ask(new ApiUnitRank { unit_id = unit }); break;
            case 4: Ask(new ApiUnitOrbExchange { unit_id = unit, exchange_num = count }); break;
            default: Ask(new ApiUnitFavorite { unit_id = unit }); break;
        }
    }

    private void Deck()
    {
        // From 0 to 5. Leader and sub are drawn independently, so they can be the same character.
        var deck = random.Next(0, 6);
        if (Chance(50)) Ask(new ApiUnitSet { deck_id = deck, leader_unit_id = AnyUnit(), sub_unit_id = AnyUnit() });
        else Ask(new ApiUnitTowerSet { deck_id = deck, leader_unit_id = AnyUnit(), sub_unit_id = AnyUnit() });
        Ask(new ApiDeckSet { deck_id = deck });
        Ask(new ApiDeckTowerSet { deck_id = deck });
    }

    private void Stick()
    {
        // The query is lazy and calls Chance whenever it is read, so the two requests below can
        // carry different stickers.
        var (deck, stickers) = (random.Next(1, 4), Own.Sticker.GetAll().Where(_ => Chance(50))
            .Select(row => new Rules.Wire.StickerList { sticker_id = row.sticker_id, x = random.Next(900), scale = 100 }));
        // If the reply has no stickers for a deck, the client removes the deck's old ones.
        if (Ask(ApiStickerSet.CreateRequest(deck, stickers))?.u_sticker_set is []) Own.StickerSet.Remove(deck);
        // The pattern matches an empty array but not null, so a refusal leaves the tower deck's
        // stickers in place.
        if (Ask(ApiStickerTowerSet.CreateRequest(deck, 0, 1, stickers))?.u_sticker_set_tower is []) Own.StickerSetTower.Remove(deck);
    }

    private void Settle()
    {
        var room = random.Next(101, 109);
        // Opens the room in the mirror only after the server has agreed.
        if (Ask(new ApiRoomRelease { room_no = room }) is not null) State.mansionStatus.Open(room);
        // Moves a character in as the resident or, three times in ten, as a roommate. Once that
        // succeeds, her other homes must be cleared.
        var unit = AnyUnit();
        if (Chance(70) ? Ask(new ApiRoomUnit { ChosenPathIndex = 1, room_unit_list = [new() { room_no = room, unit_id = unit }] }) is not null
            : Ask(new ApiRoomRoommate { ChosenPathIndex = 1, room_no = room, roommate_unit_id = unit }) is not null)
            MoveOut(unit, room);
        var premium = Pick([1, 2, 1001]);
        Ask(new ApiPrmRoomRelease { prm_room_no = premium });
        ulong[] units = [.. Own.Units.GetAll().Where(_ => Chance(30)).Take(7)];
        // Only a place above the last hall number counts as a home. A reservation for a hall
        // leaves the characters' rooms alone.
        if (Ask(ApiPrmRoomUnitReserve.CreateRequest(premium, units)) is not null && premium > PremiumRoomInfo.LastHallRoomNumber)
            Array.ForEach(units, one => MoveOut(one, premium));
    }

    /// <summary>
    /// Removes a character from her other homes, which the reply to a move doesn't always do. The client's screens do the same: they empty the rooms,
    /// and send a request for the place in a cottage.
    /// </summary>
    private void MoveOut(ulong unit, int except)
    {
        foreach (var room in State.charaRoomTable.GetAll().Where(room => room.Room != except))
        {
            // A resident leaves her room empty. A fixed guest is a roommate and loses the place
            // together with its event, while a guest who isn't fixed is only visiting and stays.
            if (room.Id == unit) State.charaRoomTable.SetData(room.Room, 0);
            else if (room.IsFixed && room.Guest == unit) (room.Guest, room.Event, room.IsFixed) = (0, 0, false);
        }

        // Places in the request count from 1: a character at index 2 of the reserved array is in
        // place 3, which is then set to 0.
        if (State.prmRoomTable.GetCottageRoom(unit) is { } cottage && cottage.prm_room_no != except)
            Ask(new ApiPrmRoomUnitReserve { prm_room_unit_list = [new(cottage.prm_room_no, Array.IndexOf(cottage.reserved, unit) + 1, 0)] });
    }

    private void Furnish()
    {
        // Whole-number division turns the id of a unit into that of its character.
        Ask(new ApiRoomItem { chara_id = (uint)(AnyUnit() / CharacterId.CARRY), item_id_list = [.. Own.Items.GetAll().Where(_ => Chance(10))] });
        Ask(new ApiPrmRoomItem { prm_room_no = 1, prm_item_id_list = [.. Own.PrmItems.GetAll().Where(_ => Chance(50))] });
    }

    private void Gift()
    {
        ulong unit = AnyUnit();
        // Without gifts there is nothing to pick from, so no request is sent.
        if (Own.ApproachItem.GetAll() is { Length: > 0 } gifts)
            Ask(new ApiRoomApproachItem { unit_id = unit, approach_item_ids = [Pick(gifts).approach_item_id] });
    }

    private void Meet()
    {
        // Asks for each waiting event, and sometimes for a room that has none.
        foreach (var room in State.charaRoomTable.GetAll().Where(room => room.Event > 0 || Chance(10)))
            Ask(new ApiBondsEvent { room_no = room.Room });
        Ask(new ApiPrmBondsEvent { prm_room_no = 1 });
        Ask(new ApiVisitEvent());
        Ask(new ApiPhotoList());
    }

    // Only one player does this at a time, because another one could remove her as a follower between two requests.
    private void Friends()
    {
        lock (Friendships)
        {
            // One time in ten a number below 1000, which may belong to nobody.
            var friend = Chance(90) ? Pick(Others) : random.Next(1000);
            Ask(new ApiFriendFollow { public_id = friend });
            if (friend != Id && Ask(new ApiFriendSearch { public_id = friend }) is { search_player: { } found }) Assert.True(found.is_follow);
            Ask(new ApiFriendLike { public_id = friend });
            Ask(new ApiFriendRoom { public_id = friend });
            var ids = Ask(new ApiFriendIds())!;
            // The list must name the followed players in the same order as the ids.
            Assert.Equal(ids.follow_ids, Ask(new ApiFriendList { follow_ids = ids.follow_ids!, follower_ids = ids.follower_ids! })!
                .u_follow!.Select(player => player.public_id));
            if (Chance(40) && Ask(new ApiFriendUnfollow { public_id = friend }) is not null)
                Assert.DoesNotContain(friend, Ask(new ApiFriendIds())!.follow_ids!);
            if (Chance(20)) Ask(new ApiFriendUnfollower { public_id = friend });
        }
    }

    private void Party()
    {
        Ask(new ApiPartyDecoItem { party_deco_item_id = random.Next(0, 5) });
        Ask(new ApiPartyInvite { Guests = [.. Own.Units.GetAll().Where(_ => Chance(30))] });
        Ask(new ApiPartyStickerSet
        {
            sticker_list = [.. Own.Sticker.GetAll().Where(_ => Chance(50)).Take(20)
                .Select(row => new U_PartySticker { sticker_id = row.sticker_id })],
        });
        Ask(new ApiPartyStart());
        Ask(new ApiPartyReinvite { Guests = [AnyUnit()] });
        // Half of the time the party goes on, so that it can end by itself before ComeBack.
        if (Chance(50)) Ask(new ApiPartyRetire());
        Ask(new ApiPartyList());
    }

    private void Profile()
    {
        var text = Pick(["ろく", "<b>", "", "ながい なまえの ひとは だめです", "はちろう"]);
        // The name and the greetings change in the mirror only if the server accepts the text. The
        // choices include markup, an empty text and a long one.
        Own.Name = Ask(new ApiPlayerName { player_name = text }) is null ? Own.Name : text;
        Own.Greetings = Ask(new ApiPlayerGreetings { greetings = text }) is null ? Own.Greetings : text;
        Ask(new ApiPlayerStamina());
        Ask(new ApiBadgeSet { badge_id = Chance(50) ? 0ul : 101 });
    }
}
