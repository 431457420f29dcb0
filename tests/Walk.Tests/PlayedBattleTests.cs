using Rokkaku.Game.Battle;
using Rokkaku.Game.Tests;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.GameServer.Battles;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;
using Xunit;

namespace Rokkaku.Walk.Tests;

/// <summary>Battles as they are really played, seen with the server's eyes.</summary>
public sealed class PlayedBattleTests
{
    private static readonly ulong[] LineUp = [10010000, 10050000, 20010000, 30010000, 40010000, 50010000];

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 50)]
    [InlineData(1, 50)]
    [InlineData(2, 50)]
    public void TheServerBelievesThemAndFindsTheSameCoins(int pieces, int level)
    {
        var state = GameFiles.ReadTables();
        var characters = state.Master.CharacterDatabase;
        var exp = level == 1 ? 0 : characters.GetCharacterExpDataByLevel(level - 1)!.Next;
        state.Load(new PlayerSnapshot { u_unit = [.. LineUp.Select(id => new U_Unit { unit_id = id, unit_exp = exp })] });
        foreach (var (seed, enemy) in characters.DebugGetEnemyList().Where((_, n) => n % 5 == pieces).Index())
        {
            enemy.OverrideHp = 20_000;
            // Each leads once, with a skill of their own.
            ulong[] units = [.. LineUp[(seed % 6)..], .. LineUp[..(seed % 6)]];
            var board = new BoardWorld(seed, state, units, new BattlePlan { Enemy = enemy });
            foreach (var piece in characters.GetPieceAll().Where(piece => !piece.IsNormalPiece && piece.PieceTypeId % 3 == pieces))
                board.Stage.Queue.AddExtraSpawn(null, piece);
            Assert.True(new HintPlayer(board.Start(), seed) { UsesSkills = true }.Play(40_000));
            var result = new ApiPuzzleResult();
            result.Fill(board.Stage.BattleResult);
            Assert.True(ResultCheck.IsPossible(result, board.World.Frame * BoardWorld.Step, enemy.BonusScore), JsonFields.WriteText<object>(result));
            Assert.Equal(
                board.Stage.BattleResult.RushCoin,
                BattleAward.RushCoinsOf(state.Master.BattleDatabase.GetScoreConfig(), result.chain_info, result.shape_bonus_info));
        }
    }
}
