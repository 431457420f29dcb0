/*
 * Battles are played against the test server by posting a start, moving the test clock and posting
 * a made-up result. Win runs the whole course and keeps a ClientMirror in step, while tests that
 * need a special case call Start, MakeResult and End themselves. The line-up given to Start must
 * also be given to MakeResult, whose digest covers it.
 */
using System.Text.Json.Nodes;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>Plays battles by sending requests with random results.</summary>
internal sealed class Fighter(TestServer server, TestClient client, int seed)
{
    /// <summary>
    /// With the same seed and the same order of calls the results repeat. One more call of
    /// MakeResult shifts the numbers of the later ones.
    /// </summary>
    private readonly Random random = new(seed);

    /// <summary>
    /// The reply is returned unchecked, so that tests can also look at refusals.
    /// </summary>
    public JsonObject Start(StoryCardInfo card, int mission, int loop = 0, ulong[]? units = null, int coinBoost = 0, ulong enemy = TestMaster.Enemy)
    {
        var start = BattleStartRequest.ForCard(card, mission, loop);
        (start.enemy_id, start.boost_type_2, start.unit_id_list) = (enemy, coinBoost, units ?? TestMaster.LineUp);
        return client.Post(start);
    }

    /// <summary>Lets some time pass, and wins a battle.</summary>
    public void Win(ClientMirror mirror, StoryCardInfo card, MissionIndex step)
    {
        server.Clock.Time += TimeSpan.FromMinutes(30);
        client.Login();
        // Changes the mirror only and sends nothing to the server.
        mirror.State.player.Stamina = 5;
        // Comes before Start, because for a tower it selects the deck on the server.
        var units = LineUpFor(mirror, card);
        var reply = Start(card, step.MissionId, mirror.LoopOf(card.Id), units, enemy: step.EnemyId);
        Assert.Equal((200, 0), TestClient.Outcome(reply));
        mirror.Begin(card, reply);
        var result = MakeResult(isVictory: true, units);
        // A victory has to cover the enemy's health: 30000 health raises the damage from 12000 to
        // 30000, while 5000 leaves it at 12000.
        result.normal_sum_damage = Math.Max(result.normal_sum_damage, mirror.HealthOf(card, step));
        reply = End(card, result);
        Assert.Equal((200, 0), TestClient.Outcome(reply));
        mirror.Finish(card, result.ToResultData(units), reply);
    }

    /// <summary>Returns the line-up for a card. Each floor of a tower needs a deck of its own, which is selected first.</summary>
    public ulong[] LineUpFor(ClientMirror mirror, StoryCardInfo card)
    {
        if (!card.IsTowerCard) return TestMaster.LineUp;
        // Decks are found by the number of the floor plus one, so floor value 2 uses deck 3.
        var deck = mirror.State.player.UnitSetTower.Find(card.GetMissionMass(mirror.StepOf(card).MissionId) + 1)!;
        var reply = client.Post(new ApiDeckTowerSet { deck_id = deck.deck_id, tower_card_id = card.Id, loop_count = mirror.LoopOf(card.Id) });
        mirror.State.Apply(RecordSerializer.Read<PlayerSnapshot>(reply.ToJsonString())!);
        // The deck replaces the first two characters, and the rest of the usual line-up stays.
        return [deck.leader_unit_id, deck.sub_unit_id, .. TestMaster.LineUp.Skip(2)];
    }

    /// <summary>Lets the time of a battle pass, and sends its result.</summary>
    public JsonObject End(StoryCardInfo card, BattleResultRequest result, string? requestId = null)
    {
        // The clock moves before the post, so the server sees a battle of at least a minute.
        server.Clock.Time += TimeSpan.FromSeconds(60);
        return client.Post(BattleResultRequest.ForMode(card.BattleMode).Path, RecordSerializer.WriteText<object>(result), requestId);
    }

    public JsonObject Retire(StoryCardInfo card) => client.Post(BattleRetireRequest.ForMode(card.BattleMode));

    /// <summary>Creates a random result with the fields of all modes.</summary>
    public ApiPuzzleResultScoreAttack MakeResult(bool isVictory, ulong[]? units = null)
    {
        // Upper bounds are exclusive. With 30, 40 and 50 pieces, delete_block below lies between
        // 120 and 139, never under their sum.
        var (leader, sub, other) = (random.Next(20, 60), random.Next(20, 60), random.Next(20, 100));
        var result = new ApiPuzzleResultScoreAttack
        {
            win_flag = isVictory ? 1 : 0,
            score = (ulong)random.Next(1000, 12000),
            normal_max_damage = 3000,
            normal_sum_damage = 12000,
            leader_skill_count = random.Next(4),
            fever_mode_count = random.Next(4),
            delete_piece_leader = leader,
            delete_piece_sub = sub,
            delete_piece_other = other,
            delete_block = leader + sub + other + random.Next(20),
            delete_bomb = random.Next(8),
            delete_count = random.Next(40, 80),
            combo = random.Next(40),
            reduce_hp = isVictory ? 100 : random.Next(100),
            rush_time = isVictory ? 1 : 0,
            chain_info = isVictory ? [new ChainInfo { num = 3, count = 4 }, new ChainInfo { num = 5, count = 1 }] : [],
        };
        // Computed last, from the filled fields. A test that changes the score afterwards has to
        // compute it again.
        result.ex_str = result.DigestOf(units ?? TestMaster.LineUp);
        return result;
    }
}
