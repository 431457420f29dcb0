using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Tests.Battle.Scene;

public class BattleRecordTests
{
    /// <summary>The server counts missions and challenges from this request.</summary>
    [Fact]
    public void TheResultContainsAllThatHasHappened()
    {
        var plan = new BattlePlan
        {
            Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 10_000, BonusScore = 50 },
            CardStep = new MissionIndex { EnemyCoin = 20 },
        };
        var board = new BoardWorld(1, BoardTestData.Make(), BoardTestData.Units, plan).Start();
        var stage = board.Stage;
        BattleScript.Play(board, "each:100 pop:a pop:c pop:* bomb rest:6 each:300 fever:2 pop:b leader leader sub hurt:100");
        // When the rush begins, all pieces of the fourth character pop as one group.
        Assert.True(board.RunUntil(1200, () => stage.Rush.IsRushTime && stage.Combos.HasLitGroup));
        Assert.True(board.RunUntil(1200, () => !stage.Combos.IsProcessingAttacks));
        var report = new BattleReporter(plan with { HouseLevel = 2 }, stage);
        report.CalculateGains();
        var sent = new ApiPuzzleResult();
        sent.Fill(stage.BattleResult);
        var happened = new ApiPuzzleResult
        {
            // Three groups deal 100 each, two groups and a fever 300 each, and the victory adds 50. The group of strong pieces deals no damage.
            score = 1250,
            normal_sum_damage = 900,
            normal_max_damage = 300,
            fever_sum_damage = 300,
            fever_max_damage = 300,
            win_flag = 1,
            reduce_hp = 100,
            rush_time = 1,
            // The villain's 20 coins, half as many more from the house, and 6 from the rush.
            get_coin = 20 + 10 + 6,
            leader_skill_count = 2,
            sub_skill_count = 1,
            fever_mode_count = 1,
            // Four or five pieces for each group, and six in the rush.
            delete_block = 4 + 5 + 4 + 5 + 4 + 4 + 6,
            delete_piece_leader = 4 + 4 + 5 + 4,
            delete_piece_sub = 4,
            delete_piece_other = 5 + 6,
            delete_bomb = 1,
            combo = 4,
            delete_count = 7,
            chain_info = [new() { num = 6, count = 1 }],
            create_block_list = [new() { size = 1, count = 31 }, new() { size = 2, count = 1 }],
            fever_create_block_list =
            [
                new() { fever_count = 0, block_list = [new() { size = 1, count = 21 }, new() { size = 2, count = 1 }] },
                new() { fever_count = 1, block_list = [new() { size = 1, count = 10 }] },
            ],
            delete_piece_type_id_list = [new() { piece_type_id = BoardTestData.Power, count = 4 }],
            delete_piece_category_list = [new() { piece_category = (int)EPieceCategory.Power, count = 4 }, new() { piece_category = 0, count = 4 }],
        };
        Assert.Equal(RecordSerializer.WriteText<object>(happened), RecordSerializer.WriteText<object>(sent));
        Assert.Equal([17, 4, 5, 6, 0, 0], stage.BattleResult.CharaPopList!);
        // The pages of the house read the same record.
        Assert.Same(stage.BattleResult, ResourceManager.PlayerData.LastBattleResult);
    }
}
