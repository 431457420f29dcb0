/*
 * Plays single battles against a test server and checks the status and error codes, the pay and
 * the tables that come back. xUnit creates a new instance for each test, so the constructor's
 * player, clock and master tables aren't shared between tests. The usual path is fighter.Start,
 * fighter.MakeResult, perhaps a change to that result, then fighter.End; without an open battle
 * the end is refused with (453, 3). Tests that rewrite master tables restart the server and log in
 * again before they fight.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Tests;

public sealed class BattleRuleSetTests : IDisposable
{
    private const ulong Third = 30010000;

    /// <summary>
    /// Field initialisers run before the constructor's body, so this hook is already set when
    /// Register creates the account. The added unit earns nothing in the battles below, hence the 0
    /// that closes the expected unit_exp lists.
    /// </summary>
    private readonly TestServer server = new() { PrepareNewPlayer = static (rows, _) => rows.Units.Add(new() { unit_id = Third, unit_level = 1 }) };
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;
    private readonly StoryCardInfo story;

    public BattleRuleSetTests()
    {
        client = server.Connect("install-a").Register();
        client.Post("api/base/date.json");
        mirror = new ClientMirror(client, server.Clock);
        fighter = new Fighter(server, client, 7);
        story = mirror.CardOf(TestMaster.Story);
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// A repeated request id must bring back the first reply word for word. Without that id the
    /// same result counts as a new request, and since the battle is over by then it is refused with
    /// (453, 3). The balance read at the end proves that neither repetition paid again.
    /// </summary>
    [Fact]
    public void ABattlePaysOnceHoweverOftenItsResultComes()
    {
        fighter.Start(story, 11);
        var result = fighter.MakeResult(isVictory: true);
        var first = fighter.End(story, result, requestId: "5");
        Assert.Equal(first.ToJsonString(), fighter.End(story, result, requestId: "5").ToJsonString());
        Assert.Equal((453, 3), Outcome(fighter.End(story, result)));
        Assert.Equal((int)first["u_player"]!["coin"]!, Coins());
    }

    /// <summary>
    /// Both battles report a score of 100, so the differences come from victory and defeat. The
    /// totals add up over the two: the defeat adds no coins (119 stays 119), 10 shopping points (15
    /// to 25) and a quarter of the experience (60 + 15 = 75 and 48 + 12 = 60). The second unit gets
    /// four fifths of the first one's share both times.
    /// </summary>
    [Fact]
    public void VictoryAndDefeatPayByTheirRules()
    {
        fighter.Start(story, 11);
        var result = fighter.MakeResult(isVictory: true);
        result.score = 100;
        var reply = fighter.End(story, result);
        // The enemy pays 100 coins, the house 10, and the rush 4 x 1 + 1 x 5.
        Assert.Equal(119, (int)reply["u_player"]!["coin"]!);
        Assert.Equal(15, (int)reply["u_player"]!["shopping_point"]!);
        Assert.Equal([60, 48, 0], reply["u_unit"]!.AsArray().Select(unit => (int)unit!["unit_exp"]!));

        // The first start has used up the stamina, and an hour is more than the 1500 seconds it
        // needs to come back.
        server.Clock.Time += TimeSpan.FromHours(1);
        fighter.Start(story, 11);
        result = fighter.MakeResult(isVictory: false);
        (result.reduce_hp, result.score) = (50, 100);
        reply = fighter.End(story, result);
        Assert.Equal(119, (int)reply["u_player"]!["coin"]!);
        Assert.Equal(25, (int)reply["u_player"]!["shopping_point"]!);
        Assert.Equal([75, 60, 0], reply["u_unit"]!.AsArray().Select(unit => (int)unit!["unit_exp"]!));
    }

    /// <summary>The rarest reward must drop, too, and one with a DropLot of 0 never.</summary>
    [Fact]
    public void EverythingFallsAsOftenAsItsLotSays()
    {
        const int drops = 2000;
        (RewardTypeId Type, int Lot)[] lots = [(RewardTypeId.Coin, 8), (RewardTypeId.Dia, 1), (RewardTypeId.Unit, 0), (RewardTypeId.EventPoint, 1)];
        server.Write("master/m_item_drop.json", $$"""[{"DropId": 1, "DropType": "Card", "DropTypeParam": {{story.Id}}, "DropNum": {{drops}}}]""");
        server.Write("master/m_drop_reward.json",
            $"[{string.Join(',', lots.Select(static (row, n) => $$"""{"DropId": 1, "DropLot": {{row.Lot}}, "RewardId": {{n + 1}}}"""))}]");
        server.Restart();
        client.Login();
        fighter.Start(story, 11);
        // A type that never fell has no key here, so GetValueOrDefault must supply the 0 that the
        // Unit row expects. The tolerance is about 89 for the lot of 8 and 67 for a lot of 1, but
        // exactly 0 for a lot of 0: a single such drop fails the test.
        var fallen = fighter.End(story, fighter.MakeResult(isVictory: true))["drop_info"]!.AsArray()
            .CountBy(static drop => (int)drop!["reward_type"]!).ToDictionary();
        // The tolerance is five standard deviations.
        Assert.All(lots, row => Assert.Equal(
            row.Lot * drops / 10.0, fallen.GetValueOrDefault((int)row.Type), 5 * Math.Sqrt(drops * row.Lot * (10 - row.Lot) / 100.0)));
    }

    [Fact]
    public void TheLastLessonIsWonHoweverLittleABeginnerDoes()
    {
        Assert.Equal(200, Status(fighter.Start(story, 11, enemy: TestMaster.Lesson)));
        // The victory claims only 200 damage in all, and the server must still accept it against
        // this enemy.
        var result = fighter.MakeResult(isVictory: true);
        (result.score, result.normal_max_damage, result.normal_sum_damage) = (200, 200, 200);
        Assert.Equal(200, Status(fighter.End(story, result)));
    }

    /// <summary>The card has level 0 and its step level 1, but only an enemy of the step itself would have that level.</summary>
    [Fact]
    public void ARandomEnemyHasTheLevelOfTheCard()
    {
        // An EnemyId of 0 stands for a random enemy. The table written next holds this one card
        // and nothing else, so no other card can be fought after the restart.
        story.MissionIds![0].EnemyId = 0;
        server.Write("master/m_story_card.json", RecordSerializer.WriteText(new[] { story }));
        // The two rows tell the levels apart as long as the damage in the result lies between
        // 10000 and 50000: the victory is then believable against level 0 and impossible against
        // level 1.
        server.Write("master/m_enemy_level.json", """[{"EnemyLevel": 0, "Hp": 10000}, {"EnemyLevel": 1, "Hp": 50000}]""");
        server.Restart();
        client.Login();
        Assert.Equal(200, Status(fighter.Start(story, 11)));
        Assert.Equal(200, Status(fighter.End(story, fighter.MakeResult(isVictory: true))));
    }

    /// <summary>
    /// The stamina for one start is back after 5 x 300 = 1500 seconds, so the start at second 1499
    /// must fail and the one at 1500 succeed. Had one of the three refused starts cost stamina, the
    /// last one would fail. It also shows that a new battle can begin while the first is still
    /// open.
    /// </summary>
    [Fact]
    public void StaminaComesBackInTimeAndARefusedStartCostsNothing()
    {
        Assert.Equal(200, Status(fighter.Start(story, 11)));
        Assert.Equal((432, 6), Outcome(fighter.Start(story, 11)));
        server.Clock.Time += TimeSpan.FromSeconds((5 * 300) - 1);
        Assert.Equal((432, 6), Outcome(fighter.Start(story, 11)));
        server.Clock.Time += TimeSpan.FromSeconds(1);
        // The stamina suffices now, but this player has no coins for the boost, which gives (455,
        // 1) and not (432, 6).
        Assert.Equal((455, 1), Outcome(fighter.Start(story, 11, coinBoost: 1)));
        Assert.Equal(200, Status(fighter.Start(story, 11)));
    }

    /// <summary>A tower takes the points when the battle begins, an event chain when it has ended.</summary>
    [Theory]
    [InlineData(TestMaster.Tower, 71, 1)]
    [InlineData(TestMaster.EventChain, 0, 2)]
    public void EventPointsArePaidEvenAfterADefeat(int id, int mission, int price)
    {
        var card = mirror.CardOf(id);
        // This second account, unlike the fixture's client, hasn't asked for date.json and can't
        // pay the price of either card.
        using var poor = server.Connect("install-b").Register();
        Assert.Equal((455, 2), Outcome(new Fighter(server, poor, 7).Start(card, mission, loop: 1)));
        fighter.Start(card, mission, loop: 1);
        fighter.End(card, fighter.MakeResult(isVictory: false));
        Assert.Equal(price, (int)client.Post("api/base/player.json")["u_event_point"]!.AsArray().Single()!["consume_event_point_num"]!);
    }

    /// <summary>
    /// A new player can start the story at mission 11, as the other tests do. Later missions, the
    /// sequel and the tower's next floor are refused; the tower answers with its own status, 480.
    /// </summary>
    [Theory]
    [InlineData(TestMaster.Story, 12, 454)]
    [InlineData(TestMaster.Story, 99, 454)]
    [InlineData(TestMaster.Sequel, 21, 454)]
    [InlineData(TestMaster.Tower, 72, 480)]
    public void WhatIsNotOpenYetCannotBeFought(int card, int mission, int status) =>
        Assert.Equal(status, Status(fighter.Start(mirror.CardOf(card), mission, loop: 1)));

    [Fact]
    public void TheLineUpMustBelongToThePlayer()
    {
        // The first line-up replaces only the leader by a unit the player doesn't own. The second
        // has only her own leader and is too short. Both get the same status.
        ulong[] strangers = [20010000, .. TestMaster.LineUp.Skip(1)];
        Assert.Equal(454, Status(fighter.Start(story, 11, units: strangers)));
        Assert.Equal(454, Status(fighter.Start(story, 11, units: [TestMaster.Leader])));
    }

    /// <summary>
    /// Each trick spoils one thing in a result that would otherwise pass, so a refusal points to
    /// that one rule. The bounds are tight where they can be: a reduce_hp of 101, a win_flag of 2
    /// and one point above the highest score. The two sums of 2,990,000,000 exceed the range of a
    /// signed 32-bit integer, where a narrowed value would turn negative.
    /// </summary>
    [Fact]
    public void ResultsThatNoBattleCanHaveEndIt()
    {
        Action<BattleResultRequest>[] tricks =
        [
            result => result.delete_count = -1,
            result => result.delete_block = 1_000_000,
            result => result.chain_info[0].count = 50_000,
            result => result.win_flag = 2,
            result => result.reduce_hp = 101,
            result => (result.score, result.normal_sum_damage) = (100, 9_999),
            result => result.normal_sum_damage = 2_990_000_000,
            result => result.fever_sum_damage = 2_990_000_000,
            // The highest possible score is all damage and 50 points for the victory.
            result => result.score = 12_051,
            result => result.chain_info = [new() { num = 36, count = 40 }],
        ];
        foreach (var trick in tricks)
        {
            // Gives the stamina time to come back; otherwise the second start would be refused
            // before its trick is tried.
            server.Clock.Time += TimeSpan.FromHours(1);
            Assert.Equal(200, Status(fighter.Start(story, 11)));
            var result = fighter.MakeResult(isVictory: true);
            trick(result);
            Assert.Equal((453, 2), Outcome(fighter.End(story, result)));
        }

        Assert.Equal(0, Coins());
    }

    /// <summary>In bingo the clock ends the battle, and no enemy has to be beaten.</summary>
    [Fact]
    public void ASquareOfABingoIsNotWonBeforeTheClockHasRun()
    {
        var card = mirror.CardOf(TestMaster.Bingo);
        var result = new ApiPuzzleResultBingo { win_flag = 1 };
        fighter.Start(card, 0);
        server.Clock.Time += TimeSpan.FromSeconds(20);
        // Posted directly and not through fighter.End, so that only the 20 seconds set above have
        // passed. The refusal doesn't spoil the square, which can be started again.
        Assert.Equal((453, 2), Outcome(client.Post(result)));
        fighter.Start(card, 0);
        Assert.Equal(200, Status(fighter.End(card, result)));
    }

    [Theory]
    [InlineData(TestMaster.Story)]
    [InlineData(TestMaster.Bingo)]
    [InlineData(TestMaster.Chain)]
    public void APairThatHasWonIsShownToWhoeverStandsAtTheSameStep(int id)
    {
        var card = mirror.CardOf(id);
        fighter.Win(mirror, card, card.MissionIds![0]);
        // Winners of a bingo are looked up under the card's LastMissionId and not under the square
        // that was fought; other cards use the mission itself.
        var step = card.IsBingoCard ? card.LastMissionId : card.MissionIds[0].MissionId;
        var teams = client.Ask(new ApiPuzzleUnitRanking { story_card_id = id, mission_id = step }).unit_ranking_list!;
        // The flattened list has to be exactly leader, then sub, so a second team or a swapped
        // pair fails as well.
        Assert.Equal([TestMaster.Leader, TestMaster.Sub], teams.SelectMany(static team => new[] { team.unit_id1, team.unit_id2 }));
    }

    [Fact]
    public void AVictoryCountsAlsoWhenTheClockIsPutRightMeanwhile()
    {
        fighter.Start(story, 11);
        // By the clock the battle now ends before it began. A check of the time it took must not
        // refuse a story's victory for that.
        server.Clock.Time -= TimeSpan.FromHours(9);
        Assert.Equal(200, Status(fighter.End(story, fighter.MakeResult(isVictory: true))));
    }

    [Fact]
    public void AScoreAttackNeedsItsDigest()
    {
        var card = mirror.CardOf(TestMaster.ScoreAttack);
        fighter.Start(card, 31);
        var result = fighter.MakeResult(isVictory: true);
        // The digest covers the score, so raising it by one without calling DigestOf again leaves
        // ex_str out of date.
        result.score++;
        Assert.Equal((453, 2), Outcome(fighter.End(card, result)));
    }

    /// <summary>A higher score needs more popped pieces. Waiting for a while before sending it isn't enough.</summary>
    [Fact]
    public void NoContestIsWonByWaiting()
    {
        var card = mirror.CardOf(TestMaster.ScoreAttack);
        fighter.Start(card, 31);
        server.Clock.Time += TimeSpan.FromMinutes(10);
        var result = fighter.MakeResult(isVictory: true);
        (result.score, result.normal_sum_damage) = (8_388_608, 8_388_608);
        (result.delete_piece_leader, result.delete_block) = (400, 500);
        // The digest is made anew from the changed numbers, so the refusal can't come from it.
        // What remains is a score of 8,388,608 for 500 blocks, about 16,777 for each.
        result.ex_str = result.DigestOf(TestMaster.LineUp);
        Assert.Equal((453, 2), Outcome(fighter.End(card, result)));
    }

    /// <summary>
    /// The six unit ids come first without separators, then the score of 5, then ten zeros for the
    /// numbers left unset. The text is hashed as ASCII with MD5 and written in lowercase hex.
    /// </summary>
    [Fact]
    public void TheDigestJoinsUnitsAndElevenNumbers()
    {
        var text = "123456" + "5" + "0000000000";
        var expected = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.ASCII.GetBytes(text)));
        Assert.Equal(expected, new ApiPuzzleResultScoreAttack { score = 5 }.DigestOf([1, 2, 3, 4, 5, 6]));
    }

    [Fact]
    public void APracticeIsOnlyLeft()
    {
        var practice = mirror.CardOf(TestMaster.Practice);
        Assert.Equal(200, Status(fighter.Start(practice, 51)));
        var reply = fighter.Retire(practice);
        Assert.Equal("2000-01-01 00:00:00", (string?)reply["party_info"]!["ed_date"]);
        // The first retreat has closed the battle, so the second finds none, as with a result that
        // is sent twice.
        Assert.Equal((453, 3), Outcome(fighter.Retire(practice)));
    }

    [Fact]
    public void ARefusedResultLeavesTheBattleToTheClientWhichLeavesIt()
    {
        fighter.Start(story, 11);
        // A result for another card is refused with (453, 3) and leaves the story's battle open,
        // so the right result still counts afterwards.
        Assert.Equal((453, 3), Outcome(fighter.End(mirror.CardOf(TestMaster.Bingo), fighter.MakeResult(isVictory: true))));
        Assert.Equal(200, Status(fighter.End(story, fighter.MakeResult(isVictory: true))));
    }

    [Fact]
    public void ResetsSendWhatIsLeftOfTheWholeTable()
    {
        var (chain, tower) = (mirror.CardOf(TestMaster.Chain), mirror.CardOf(TestMaster.Tower));
        fighter.Start(chain, 8010);
        fighter.End(chain, fighter.MakeResult(isVictory: true));
        // Neither character of the pair can fight for another link, with any partner.
        Assert.All(
            new ulong[][] { [TestMaster.Leader, Third], [Third, TestMaster.Leader], [TestMaster.Sub, Third], [Third, TestMaster.Sub] },
            pair => Assert.Equal(474, Status(fighter.Start(chain, 8010, units: [.. pair, .. TestMaster.LineUp.Except(pair)]))));
        // The reply holds the rows that remain in the table, so an empty array means that every
        // link is free again. The next start proves it with the very pair that was refused before.
        Assert.Empty(client.Post("api/chain/reset.json", """{"chain_card_id": 801}""")["u_chain_card_clear"]!.AsArray());
        Assert.Equal(200, Status(fighter.Start(chain, 8010)));

        // The tower fights with its own deck, so the pair is put into deck 1 and that deck is
        // chosen before the first floor starts.
        client.Post(new ApiUnitTowerSet { deck_id = 1, leader_unit_id = TestMaster.Leader, sub_unit_id = TestMaster.Sub });
        client.Post(new ApiDeckTowerSet { deck_id = 1 });
        Assert.Equal(200, Status(fighter.Start(tower, 71, loop: 1)));
        fighter.End(tower, fighter.MakeResult(isVictory: true));
        var reset = client.Post("api/tower/reset.json", """{"tower_card_id": 921, "loop_count": 1}""");
        Assert.False((bool)reset["u_tower_card"]!.AsArray().Single()!["clear_flag"]!);
        Assert.Empty(reset["u_tower_card_clear_unit"]!.AsArray());
        Assert.Equal(71, (int)reset["u_story_card_set"]!["mission_id"]!);
        // The floor's mission has paid already.
        Assert.Equal(200, Status(fighter.Start(tower, 71, loop: 1)));
        // Read after the start, so that only the end of the battle can change the number. It
        // counts points gained, apart from those consumed, so the price of the floor doesn't
        // disturb it.
        var points = EventPointsGained();
        fighter.End(tower, fighter.MakeResult(isVictory: true));
        Assert.Equal(points, EventPointsGained());
    }

    /// <summary>
    /// Asks the server anew and doesn't rely on an earlier reply. Single throws unless the player
    /// has exactly one row of event points.
    /// </summary>
    private int EventPointsGained() => (int)client.Post("api/base/player.json")["u_event_point"]!.AsArray().Single()!["get_event_point_num"]!;

    private int Coins() => (int)client.Post("api/base/player.json")["u_player"]!["coin"]!;
}
