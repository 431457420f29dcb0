/*
 * Checks what a player gains from each action, and how far each type of challenge gets in one day.
 * The first test runs a long table of actions on one account; GainOf counts the player's
 * belongings before and after each and writes the difference as text. The second plays one won and
 * one lost battle with fixed numbers and compares the progress of challenges generated from the
 * counts table. The helpers below send the requests and move the clock. Both tests rest on the
 * tables from PromisedRewards, and the lines of the first depend on those before them.
 */
using Rokkaku.Rules.Json;
using static Rokkaku.Rules.MasterData.Challenges.ChallengeTypeId;

namespace Rokkaku.GameServer.Tests;

/// <summary>Players get what they are promised and nothing else, and challenges count what they do.</summary>
public sealed class GiftTests : IDisposable
{
    /// <summary>
    /// These ids have to exist in the tables that PromisedRewards writes. MeetInTheHall also takes
    /// FirstRoom + 1 as the next room.
    /// </summary>
    private const int FirstRoom = 101, Chair = 500, Sweets = 900;

    /// <summary>
    /// What each type of challenge counts on a day with a won and a lost battle, what it counts if it needs victories, and its subject.
    /// </summary>
    private static readonly (ChallengeTypeId Type, int Count, int OfVictories, int Subject)[] counts =
    [
        (LoginCount, 1, 1, 0), (LevelupCount, 2, 2, 0), (MaxUnitLevel, 50, 50, 0), (UnitCount, 4, 4, 0), (PlayerLevel, 2, 2, 0),
        (PlayerExp, 12, 12, 0), (PlayCount, 2, 1, 0), (ClearCount, 1, 1, 0), (TotalScore, 7000, 5000, 0), (TotalDelete, 190, 100, 0),
        (TotalBomb, 5, 3, 0), (TotalFever, 3, 1, 0), (TotalSkillUsed, 10, 6, 0), (TotalCoins, 25, 25, 0), (UnitLevel20, 2, 2, 0),
        (UnitLevel50, 1, 1, 0), (BondsEventCount, 1, 1, 0), (ItemGetCount, 1, 1, 0), (PlayCountStoryCard, 1, 1, 2), (PlayCountMission, 1, 1, 2),
        (PlayCountEnemy, 2, 1, (int)TestMaster.Enemy), (LikeCount, 1, 1, 0), (DeletePieceType, 7, 4, 11), (DeletePieceCategory, 9, 5, 12),
        (GetRushCoin, 5, 5, 0), (MaxCombo, 30, 20, 0), (DeleteCount, 90, 50, 0), (PlayCountTeamChara, 2, 1, 1001),
        (PlayCountTeamUnit, 2, 1, (int)TestMaster.Sub), (PlayCountTeamAttr, 2, 1, 1), (DeleteCharaPiece, 150, 90, 0), (ClearCountHard, 1, 1, 0),
        (PlayCountEvent, 2, 1, 0),
    ];

    private readonly TestServer server = new() { PrepareNewPlayer = PromisedRewards.Equip };
    private readonly TestClient client, friend;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;

    /// <summary>
    /// The tables are written before the first client connects, so no restart is needed, unlike in
    /// tests that change them later.
    /// </summary>
    public GiftTests()
    {
        PromisedRewards.WriteTo(server);
        // Generated ids are ten times the type plus 0, 1 or 2, so they don't collide with each
        // other. Ids in PromisedRewards.Challenges must keep clear of them.
        server.Write("master/m_challenge.json",
            RecordSerializer.WriteText<M_Challenge[]>([.. PromisedRewards.Challenges, .. counts.SelectMany(ChallengesOf)]));
        (friend, client) = (server.Connect("install-b").Register(), server.Connect("install-a").Register());
        (mirror, fighter) = (new ClientMirror(client, server.Clock), new Fighter(server, client, 7));
    }

    public void Dispose()
    {
        client.Dispose();
        friend.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The lines share one account and must stay in this order: the second round of a tower needs
    /// the first, and an empty promise often means that the line before has used the reward up. A
    /// promise names each gain once, with its number in front if it is more than 1. Present ids
    /// come first in ascending order, then the named things in the order in which Count adds them.
    /// The villain shows the effect of earlier lines: 20 coins and 200 experience at first, but 60
    /// and 600 with a boost during a party.
    /// </summary>
    [Fact]
    public void WhatIsPromisedComesAndNothingElse()
    {
        (string What, string Promised, Action Do)[] lines =
        [
            ("the first day", "104 105 106", () => client.Ask(new ApiDate())),
            ("the same day", "", () => client.Ask(new ApiDate())),
            ("a challenge", "111 112 113", () => client.Ask(new ApiChallengeGet { challenge_id = 1, ChosenPathIndex = (int)ChallengeCategory.Permanent })),
            ("one of an event", "103 2*orb friend", () => client.Ask(new ApiChallengeGet { challenge_id = 1, ChosenPathIndex = (int)ChallengeCategory.Event })),
            ("a wish", "1 2 3 5000*best", () => Win(1, 1)),
            ("the last villain of a story", "4 5 6", () => Win(1, 2)),
            ("the same once more", "", () => Win(1, 2)),
            ("what a villain leaves behind", "7 2*8 3*9 20*coin 200*exp", () => Win(2, 2)),
            ("a step of a score, just reached", "10 11", () => Win(3, 3, score: 1000)),
            ("the next one, and each battle", "12 101", () => Win(3, 3)),
            ("a worse one", "", () => Win(3, 3, score: 2000)),
            ("the best one again", "101", () => Win(3, 3)),
            ("five squares and their line", "5*20 21", () => Win(4, 0)),
            ("the second line", "22", () => Win(4, 0)),
            ("the same squares of another card", "5*20 36", () => Win(8, 0)),
            ("a link of a chain", "24", () => Win(5, 0)),
            ("one of a festival", "25", () => Win(6, 0)),
            ("two", "26", () => Win(6, 0)),
            ("a tower of one floor", "28 29 30 31", () => Win(7, 7, loop: 1)),
            ("its second round", "28", () => Win(7, 7, loop: 2)),
            ("a round too many", "", () => Win(7, 7, loop: 3)),
            ("somebody at the door", "114", Receive),
            ("a guest, and a larger house", "40 41 42 7*coin 10*house 2*room", Meet),
            ("guests in a hall, and one next door", "8*coin 3*house guest", MeetInTheHall),
            ("sweets for a friend", "100100001 100100002", () => GiveHer(Sweets)),
            ("two boxes", "2*115", () => client.Ask(ApiTreasureBoxOpen.CreateRequest(1, 2))),
            ("a way that somebody knows", "2*44 2*45", () => Explore(1)),
            ("three for points", "3*116", () => client.Ask(
                new ApiEventShopPurchase { event_shop_id = 1, event_shop_reward_id = 1, event_point_id = TestMaster.EventPoint, purchase_num = 3 })),
            ("a bag", "117 118 119 5*diamond 50*bought", () => Buy(1)),
            ("a second one", "", () => Buy(1)),
            ("ten who know everything", "10*46 121", () => Draw(1, GachaKind.Coin10)),
            ("ten for nine special tickets", "", () => Draw(1, GachaKind.Ticket10, PromisedRewards.SpecialTicket)),
            ("one for one of them", "46", () => Draw(1, GachaKind.Ticket, PromisedRewards.SpecialTicket)),
            ("somebody who learns by it", "3*orb 5*skill", () => Draw(2, GachaKind.Coin)),
            ("the last one of a box", "122 3*orb 5*skill lesson", () => Draw(2, GachaKind.Coin)),
            ("a step", "10*46 123", () => Draw(3, GachaKind.Dia10)),
            ("the first step again", "10*46 123", () => Draw(3, GachaKind.Dia10)),
            ("a stamp", "10*46 124", () => Draw(4, GachaKind.Dia10)),
            ("the last one", "10*46 125", () => Draw(4, GachaKind.Dia10)),
            ("a stamp too many", "", () => Draw(4, GachaKind.Dia10)),
            ("orbs too many", "2*47", () => client.Ask(new ApiUnitOrbExchange { unit_id = TestMaster.Sub, exchange_num = 2 })),
            ("a chair", "2*house thing", () => client.Ask(new ApiItemPurchase { item_id_list = [Chair] })),
            ("two tickets", "100*exp", () => client.Ask(new ApiUnitLevelTicket { unit_id = TestMaster.Leader, use_num = 2 })),
            ("a lesson for everybody, and one for her", "10*skill", () => client.Ask(
                new ApiUnitSkillTicket { unit_id = TestMaster.Sub, use_num = 1, use_unit_skill_ticket_num = 1 })),
            ("rice balls", "5*stamina", () => client.Ask(new ApiPlayerStamina())),
            ("a party", "4*house", Celebrate),
            ("a villain during a party, and coins that grow", "7 2*8 3*9 60*coin 600*exp", () => Win(2, 2, coinBoost: 1)),
            ("what is left of it", "59*minute", () => client.Ask(new ApiPartyRetire())),
            ("a subscription, the second day and the end of a contest", "14 15 16 32 33 34 107 109 like", () => Return(2)),
            ("a second way for subscribers, where nobody is ever lucky", "2*44 45", () => Explore(2)),
            ("their second sweets of a day", "100100003", () => GiveHer(Sweets, Sweets)),
            ("who comes back after long", "104 105 106 108 110", () => Return(20)),
            ("what begins again, and what has ended", "107", () => Sleep(1)),
        ];
        // Assert.All goes on after a failed line and reports all failures together, so look at the
        // first one: later lines may fail only because of it. The line's name stands on both sides
        // to make the message readable.
        Assert.All(lines, line => Assert.Equal($"{line.What}: {line.Promised}", $"{line.What}: {GainOf(line.Do)}"));
        Assert.Empty(server.Log);
    }

    /// <summary>
    /// The expected numbers follow from the two battles. A total adds both, and its version for
    /// victories takes the first alone: scores of 5000 + 2000 give 7000 and 5000, skills 6 + 4 give
    /// 10 and 6, pieces 90 + 60 give 150 and 90. MaxCombo takes the larger of 20 and 30 and doesn't
    /// add them. The 25 coins are the villain's 20 and the rush's 5 x 1.
    /// </summary>
    [Fact]
    public void EachChallengeCountsWhatItIsAbout()
    {
        client.Ask(new ApiDate());
        Fight(2, 2, isVictory: true, result =>
        {
            (result.score, result.chain_info) = (5000, [new() { num = 5, count = 1 }]);
            (result.delete_block, result.delete_bomb, result.fever_mode_count) = (100, 3, 1);
            (result.leader_skill_count, result.sub_skill_count, result.combo, result.delete_count) = (4, 2, 20, 50);
            (result.delete_piece_leader, result.delete_piece_sub, result.delete_piece_other) = (30, 40, 20);
            // Type 11 and category 12 are the subjects that the table counts. Each list also has
            // an entry with the other's number, so mixing up the two, or ignoring the subject,
            // gives a wrong sum: 4 + 3 = 7 and 5 + 4 = 9 are right.
            result.delete_piece_type_id_list = [new() { piece_type_id = 11, count = 4 }, new() { piece_type_id = 12, count = 1 }];
            result.delete_piece_category_list = [new() { piece_category = 12, count = 5 }, new() { piece_category = 11, count = 1 }];
        });
        // The defeat is fought on another card, so PlayCountStoryCard and PlayCountMission, which
        // ask for number 2, stay at 1 while PlayCount reaches 2.
        Fight(3, 3, isVictory: false, result =>
        {
            result.score = 2000;
            (result.delete_block, result.delete_bomb, result.fever_mode_count) = (90, 2, 2);
            (result.leader_skill_count, result.sub_skill_count, result.combo, result.delete_count) = (3, 1, 30, 40);
            (result.delete_piece_leader, result.delete_piece_sub, result.delete_piece_other) = (20, 30, 10);
            result.delete_piece_type_id_list = [new() { piece_type_id = 11, count = 3 }];
            result.delete_piece_category_list = [new() { piece_category = 12, count = 4 }];
        });
        // These three actions feed BondsEventCount, ItemGetCount and LikeCount. They have nothing
        // to do with victories, so both versions of those challenges expect 1.
        Meet();
        client.Ask(new ApiItemPurchase { item_id_list = [Chair] });
        client.Ask(new ApiFriendLike { public_id = FriendsNumber() });

        // Read once after everything is done, because the progress of a day adds up.
        var told = client.Ask(new ApiChallengeList()).m_challenge!.ToDictionary(static row => row.challenge_id, static row => row.progress);
        // Compares all challenges of a type as one text, such as "DeletePieceType: 7 4 0". The
        // last 0 is the challenge about subject 77, which appears only for types with a subject
        // and must not have moved.
        Assert.All(counts, row => Assert.Equal(
            $"{row.Type}: {row.Count} {row.OfVictories}{(row.Subject > 0 ? " 0" : "")}",
            $"{row.Type}: {string.Join(' ', ChallengesOf(row).Select(challenge => told[challenge.challenge_id]))}"));
        Assert.Equal(100, told[PromisedRewards.BestOfOneBattle]);
        // Keeps the table complete: a new type fails here until it has a row in counts, at its
        // place in the order of the enum's values. Only the lowest value is left out.
        Assert.Equal(Enum.GetValues<ChallengeTypeId>().Skip(1), counts.Select(static row => row.Type));
    }

    /// <summary>
    /// Creates the challenges of a type: one that doesn't need victories, one that does and, if the type has a subject, one about another subject.
    /// </summary>
    private static M_Challenge[] ChallengesOf((ChallengeTypeId Type, int Count, int OfVictories, int Subject) row) =>
    [
        .. new[] { (0, row.Subject), (1, row.Subject), (0, 77) }.Take(row.Subject > 0 ? 3 : 2).Select((kind, n) => new M_Challenge
        {
            challenge_id = ((int)row.Type * 10) + n,
            challenge_type = (int)row.Type,
            param1 = 9999,
            param2 = kind.Item1,
            param3 = kind.Item2,
        }),
    ];

    /// <summary>
    /// Empties chain_info so that no rush coins mix with the promised ones. The score is a
    /// parameter because the steps of a score depend on it.
    /// </summary>
    private void Win(int card, int mission, int loop = 0, int coinBoost = 0, ulong score = 5000) =>
        Fight(card, mission, isVictory: true, result => (result.score, result.chain_info) = (score, []), loop, coinBoost);

    /// <summary>
    /// Fights one battle from start to end and insists that both are accepted, so a line that
    /// promises nothing can't pass just because its battle was refused. The callback tell changes
    /// the result before it is sent.
    /// </summary>
    private void Fight(int card, int mission, bool isVictory, Action<ApiPuzzleResultScoreAttack> tell, int loop = 0, int coinBoost = 0)
    {
        Assert.Equal((200, 0), TestClient.Outcome(fighter.Start(mirror.CardOf(card), mission, loop, coinBoost: coinBoost)));
        var result = fighter.MakeResult(isVictory);
        // Only characters of high levels can deal this much damage.
        result.normal_sum_damage = 5_000_000;
        tell(result);
        // Has to come after tell: the digest covers the score and other numbers, and a score
        // attack with an outdated one is refused.
        result.ex_str = result.DigestOf(TestMaster.LineUp);
        Assert.Equal((200, 0), TestClient.Outcome(fighter.End(mirror.CardOf(card), result)));
    }

    /// <summary>
    /// Reads the public id from a new login of the friend.
    /// </summary>
    private long FriendsNumber() => (long)friend.Post(new ApiAuth())["public_id"]!;

    /// <summary>
    /// Following the friend makes her a possible visitor. Her like is sent from her own account,
    /// and only then does the player ask for the interval and take the visit's reward. The line
    /// expects a single 114 although the visit is asked for twice.
    /// </summary>
    private void Receive()
    {
        client.Ask(new ApiFriendFollow { public_id = FriendsNumber() });
        friend.Ask(new ApiFriendLike { public_id = (long)client.Post(new ApiAuth())["public_id"]! });
        client.Ask(new ApiInterval());
        client.Ask(new ApiVisitEvent());
        // The visitor has left, so asking again brings nothing.
        client.Ask(new ApiInterval());
        client.Ask(new ApiVisitEvent());
    }

    /// <summary>
    /// Serves both tests: the first checks the gifts of this meeting, the second that it counts as
    /// one bonds event.
    /// </summary>
    private void Meet()
    {
        client.Ask(new ApiTutorialProgress { tutorial_progress = 500 });
        client.Ask(new ApiBondsEvent { room_no = FirstRoom });
    }

    /// <summary>
    /// Places the leader in the hall and the sub in the next room, then collects only the hall's
    /// event. The one next door is left waiting, and Count reports it as a guest.
    /// </summary>
    private void MeetInTheHall()
    {
        client.Ask(new ApiPrmRoomRelease { prm_room_no = 1 });
        client.Ask(ApiPrmRoomUnitReserve.CreateRequest(1, [TestMaster.Leader]));
        client.Ask(new ApiRoomRelease { room_no = FirstRoom + 1 });
        client.Ask(new ApiRoomUnit { room_unit_list = [new() { room_no = FirstRoom + 1, unit_id = TestMaster.Sub }] });
        // The units have to be in place before the time passes, since the wait is what brings the
        // events.
        Pass(TimeSpan.FromHours(12));
        // The next event doesn't start before an hour has passed, so the second try brings nothing.
        for (var time = 0; time < 2; time++)
        {
            client.Ask(new ApiInterval());
            client.Ask(new ApiPrmBondsEvent { prm_room_no = 1 });
        }
    }

    /// <summary>
    /// Sends all gifts in one request, so two sweets are tried as a single present and not as two
    /// visits.
    /// </summary>
    private void GiveHer(params int[] gifts) => client.Ask(new ApiRoomApproachItem { unit_id = TestMaster.Leader, approach_item_ids = gifts });

    /// <summary>
    /// Uses one number for both explore_id and explore_num, so the start and the result speak of
    /// the same expedition.
    /// </summary>
    private void Explore(int place)
    {
        client.Ask(new ApiExploreStart { explore_id = place, explore_num = place, unit_id1 = TestMaster.Leader });
        Pass(TimeSpan.FromHours(1));
        client.Ask(new ApiExploreResult { explore_num = place });
        // The second request must add nothing. If it paid again, the promised numbers would
        // double.
        client.Ask(new ApiExploreResult { explore_num = place });
    }

    /// <summary>
    /// Each purchase has a receipt of its own, so the empty gain of a second bag can't come from a
    /// repeated receipt.
    /// </summary>
    private void Buy(int product) => client.Ask(new ApiProductPurchase { product_id = product, receipt = $"{Guid.NewGuid()}" });

    /// <summary>
    /// Fetches the list anew for each draw, because the request needs its token and the player's
    /// present state of that draw. The reply isn't checked: a refused draw shows as an empty gain,
    /// as with ten draws for nine tickets.
    /// </summary>
    private void Draw(int number, GachaKind kind, int ticket = 0)
    {
        var list = client.Ask(new ApiGashaList());
        // The number must exist in m_gasha. The player's own row may be missing, in which case
        // Array.Find returns null and u_gasha stays null.
        var draw = new GachaInfo(Array.Find(list.m_gasha!, row => row.gasha_id == number)!)
        {
            u_gasha = Array.Find(list.u_gasha!, row => row.gasha_id == number),
        };
        var request = ApiGasha.CreateRequest(draw, new GachaKindInfo { kind = kind, id = ticket });
        request.gasha_token = list.gasha_token;
        client.Ask(request);
    }

    /// <summary>
    /// The decoration is sent before the party starts. The party then still runs in the next line,
    /// where the villain pays more.
    /// </summary>
    private void Celebrate()
    {
        client.Ask(new ApiPartyDecoItem { party_deco_item_id = 1 });
        client.Ask(new ApiPartyStart());
    }

    /// <summary>
    /// Buys product 2 before the days pass, so that the subscription is already there when the
    /// player returns. The interval is asked for last, after the new day has been opened.
    /// </summary>
    private void Return(int days)
    {
        Buy(2);
        Sleep(days);
        client.Ask(new ApiInterval());
    }

    /// <summary>
    /// Asking for the date after the wait is what hands out the gifts of the new day.
    /// </summary>
    private void Sleep(int days)
    {
        Pass(TimeSpan.FromDays(days));
        client.Ask(new ApiDate());
    }

    /// <summary>
    /// Logs in after each jump of the clock, so that the requests that follow belong to a session
    /// begun at the new time.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        server.Clock.Time += time;
        client.Login();
    }

    /// <summary>Returns what the player has more of after an action.</summary>
    private string GainOf(Action action)
    {
        // The state before has to be taken first, as the action changes the same account.
        // Something that wasn't there counts as 0, so a first present 7 gives "7" and two of 8
        // give "2*8". Losses are dropped, which means that the price of an action never appears in
        // a promise.
        var before = Count();
        action();
        return string.Join(' ', from thing in Count()
                                let more = thing.Value - before.GetValueOrDefault(thing.Key)
                                where more > 0
                                select more == 1 ? thing.Key : $"{more}*{thing.Key}");
    }

    /// <summary>Counts what the player has, together with the presents in her box.</summary>
    private Dictionary<string, long> Count()
    {
        // Presents stay in the box unopened throughout, so they pile up and only the difference
        // between two counts tells what is new.
        var (all, box) = (client.Ask(new ApiPlayer()), client.Ask(new ApiBoxList()).u_box!);
        // Several presents can have the same id, and ToDictionary would throw on a repeated key,
        // so they are grouped and summed first. Sorting happens while the keys are still numbers;
        // as text, 10 would come before 2. The named entries follow in the order of the
        // assignments, and the promised texts rely on it. A skill level counts from 1, so a new
        // friend doesn't also show up as a lesson.
        var things = box.Select(static present => ((int)present.misc_id, present.num))
            .Concat(all.u_approach_item!.Select(static row => (row.approach_item_id, row.approach_item_num)))
            .GroupBy(static thing => thing.Item1, static thing => (long)thing.Item2).OrderBy(static things => things.Key)
            .ToDictionary(static things => $"{things.Key}", static things => things.Sum());
        (things["coin"], things["diamond"], things["bought"]) = (all.u_player!.coin, all.u_player.free_dia, all.u_player.dia);
        (things["house"], things["room"]) = ((long)all.u_player.mansion_exp, all.u_room!.Length + all.u_prm_room!.Length);
        (things["orb"], things["skill"]) = (all.u_unit_orb!.Sum(static row => row.orb_count), all.u_unit!.Sum(static row => row.skill_exp));
        (things["lesson"], things["like"]) = (all.u_unit!.Sum(static row => row.skill_level - 1), all.u_player.like);
        (things["friend"], things["best"], things["minute"]) = (all.u_unit!.Length, (long)all.u_player.highest_score, all.party_info!.invite_stock);
        (things["guest"], things["thing"]) = (all.u_room!.Count(static room => room.bonds_event_id > 0), all.u_item!.Length);
        // Adds the stamina above the limit, so that rice balls show their full 5 even if the
        // player has plenty.
        things["stamina"] = all.u_player.stamina + all.u_player.stamina_over;
        // Sums over all units, so the experience of leader, sub and others appears as one number.
        things["exp"] = all.u_unit!.Sum(static row => (long)row.unit_exp);
        return things;
    }
}
