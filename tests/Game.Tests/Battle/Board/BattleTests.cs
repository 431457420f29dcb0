using Rokkaku.Game.Battle.Board;
using Xunit;

namespace Rokkaku.Game.Tests.Battle.Board;

public class BattleTests
{
    [Theory]
    [InlineData(1, 30_000UL)]
    [InlineData(2, 100_000UL)]
    [InlineData(3, 100_000_000UL)]
    public void WholeBattlesEnd(int group, ulong bossLife)
    {
        var state = BoardMaster.Make();
        for (var seed = group * 100; seed < group * 100 + 20; seed++)
        {
            var board = new BoardWorld(seed, state, bossLife).Start();
            var faults = new List<string>();
            board.Watch = () => faults.AddRange(BoardOrder.FindFaults(board.Stage));
            Assert.True(new HintPlayer(board, seed).Play(20_000), $"seed {seed}: {board.Stage.ClearState}, {board.Stage.EndCheckState}, {board.Stage.FollowUpState}");
            Assert.True(faults.Count == 0, $"seed {seed}: {faults.FirstOrDefault()}");
            Assert.Equal(board.Stage.BossPortrait.Life == 0, board.Stage.ClearState == PuzzleStage.EClearState.ClearWait);
        }
    }
}
