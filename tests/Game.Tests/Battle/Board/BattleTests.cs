/*
 * Lets a HintPlayer play whole battles and checks that they end, that the board stays consistent
 * in each frame, and that a seed repeats its battle. The tests differ in their data: the game's
 * own enemies, or the small tables of BoardTestData. All of them go through PlayToTheEnd, which
 * watches the board through FrameDone.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Tests.Battle.Board;

public class BattleTests
{
    // Each battle also gets a third of the game's special pieces.
    [Fact]
    public void EveryEnemyOfTheGameCanBeFought()
    {
        var state = GameFiles.ReadTables();
        var units = state.Master.CharacterDatabase.GetUnitData().Select(u => u.UnitId).Take(6).ToArray();
        foreach (var (seed, enemy) in state.Master.CharacterDatabase.Enemies.DebugGetEnemyList().Index())
        {
            var board = new BoardWorld(seed, state, units, new BattlePlan { Enemy = enemy });
            // Compares remainders, so enemy 4 gets the special types 1, 4, 7 and so on, and three
            // enemies in a row cover them all. This happens before Start, so the first filling can
            // already use them.
            foreach (var piece in state.Master.CharacterDatabase.Enemies.GetAllPieceTypes())
                if (!piece.IsNormalPiece && seed % 3 == piece.PieceTypeId % 3) board.Stage.SpawnChooser.AddExtraSpawn(null, piece);
            PlayToTheEnd(board.Start(), seed, true);
        }
    }

    [Theory]
    [InlineData(1, 30_000UL)]
    [InlineData(2, 100_000UL)]
    [InlineData(3, 100_000_000UL)]
    public void WholeBattlesEnd(int group, ulong bossLife)
    {
        var state = BoardTestData.Make();
        for (var seed = group * 100; seed < group * 100 + 12; seed++)
        {
            var board = new BoardWorld(seed, state, bossLife).Start();
            PlayToTheEnd(board, seed);
            // Checks both directions: a boss without life means ClearWait, and one with life left
            // means another final state.
            Assert.Equal(board.Stage.BossPortrait.Life == 0, board.Stage.End.ClearState == EClearState.ClearWait);
        }
    }

    [Fact]
    public void ASeedRepeatsABattleExactly()
    {
        var state = BoardTestData.Make();
        // The runs share one state, so a battle that left traces in it could make the second run
        // differ from the first.
        var runs = new[] { 7, 7, 8 }.Select(seed =>
        {
            var board = new BoardWorld(seed, state).Start();
            PlayToTheEnd(board, seed);
            return (board.World.Frame, board.Stage.BattleResult.Score, board.Stage.BattleResult.TotalPopCount);
        }).ToArray();
        Assert.Equal(runs[0], runs[1]);
        Assert.NotEqual(runs[0], runs[2]);
    }

    private static void PlayToTheEnd(BoardWorld board, int seed, bool usesSkills = false)
    {
        string? fault = null;
        // Keeps the first fault and then stops searching, while the battle plays on.
        board.FrameDone = () => fault ??= BoardConsistency.FindFaults(board.Stage).FirstOrDefault();
        Assert.True(new HintPlayer(board, seed) { UsesSkills = usesSkills }.Play(40_000),
            $"seed {seed}: {board.Stage.End.ClearState}, {board.Stage.EndCheck.EndCheckState}, {board.Stage.FeverEnd.CurrentStep}");
        Assert.True(fault is null, $"seed {seed}: {fault}");
    }
}
