using System.Text.Json.Nodes;
using Rokkaku.GameServer.Battles;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>Fights battles by request, with results that a seed makes up.</summary>
internal sealed class Fighter(TestServer server, TestClient client, int seed)
{
    private static readonly Dictionary<BattleMode, string> Names = new()
    {
        [BattleMode.Standard] = "",
        [BattleMode.ScoreAttack] = "scoreattack",
        [BattleMode.Bingo] = "bing",
        [BattleMode.Chain] = "chain",
        [BattleMode.EventChain] = "eventchain",
        [BattleMode.Tower] = "tower",
    };

    private readonly Random random = new(seed);

    public static BattleMode ModeOf(StoryCardInfo card) => CardProgress.ModeOf(card);

    public JsonObject Start(StoryCardInfo card, int mission, int loop = 0, ulong[]? units = null, int coinBoost = 0, ulong enemy = TestMaster.Enemy) =>
        client.Post($"api/puzzle/{Names[ModeOf(card)]}start.json", JsonFields.WriteText(new StartBody
        {
            enemy_id = enemy,
            story_card_id = card.Id,
            mission_id = mission,
            bingcard_id = card.Id,
            chain_card_id = card.Id,
            tower_card_id = card.Id,
            tower_card_mission_id = mission,
            loop_count = loop,
            boost_type_2 = coinBoost,
            unit_id_list = units ?? TestMaster.LineUp,
        }));

    /// <summary>Lets the time of a battle pass and reports how it went.</summary>
    public JsonObject End(StoryCardInfo card, ResultBody result, string? requestId = null)
    {
        server.Clock.Time += TimeSpan.FromSeconds(60);
        return client.Post($"api/puzzle/{EndNameOf(card)}result.json", JsonFields.WriteText(result), requestId);
    }

    public JsonObject Retire(StoryCardInfo card) => client.Post($"api/puzzle/{EndNameOf(card)}retire.json");

    public ResultBody MakeUp(bool isVictory, ulong[]? units = null)
    {
        var (leader, sub, other) = (random.Next(60), random.Next(60), random.Next(100));
        var result = new ResultBody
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
        result.ex_str = ResultCheck.DigestOf(result, units ?? TestMaster.LineUp);
        return result;
    }

    private static string EndNameOf(StoryCardInfo card) => Names[card.IsEventChain ? BattleMode.Chain : ModeOf(card)];
}
