/*
 * Plays simulated battles to their end and checks the order of the ClearState steps, the reset
 * between practice rounds, and what becomes of held pieces and full gauges. Each test builds its
 * own BoardWorld and calls Start first, which fills the board and lets the player move. It then
 * sets the clock, the boss's life or the pieces directly, and runs frames with Tick or RunUntil
 * until the effect shows.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Board.EClearState;

namespace Rokkaku.Game.Tests.Battle.Board;

public class BattleEndTests
{
    // Steps that begin and end within one frame don't appear in the list.
    [Theory]
    [InlineData(0f, 20f, true, new[] { RushTimeWait, RushTimeStart, Playing, RushTimeEndWait, Clear, ClearWait })]
    [InlineData(0f, 0.5f, true, new[] { ClearPrepare, Clear, ClearWait })]
    [InlineData(-1f, 20f, true, new[] { ClearPrepare, Clear, ClearWait })]
    [InlineData(0f, 0f, false, new[] { LostShow, LostWait })]
    public void ABattleEndsStepByStep(float fixedRush, float timeLeft, bool isBeaten, EClearState[] states)
    {
        var board = new BoardWorld(5, BoardTestData.Make()).Start();
        board.Stage.Rules = board.Stage.Rules with { RuleFixedRushTime = fixedRush };
        board.Stage.Clock.SetBattleTime(timeLeft);
        if (isBeaten) board.Stage.BossPortrait.SetLife(0);
        // Playing only gives the first comparison something to compare with, and Skip(1) drops it
        // again. The first case still lists Playing, because that state returns after
        // RushTimeStart.
        var seen = new List<EClearState> { Playing };
        // 3000 frames are 50 seconds. A battle that gets stuck shows up below, as its list lacks
        // the final ClearWait or LostWait.
        board.RunUntil(3000, () =>
        {
            if (board.Stage.End.ClearState != seen[^1]) seen.Add(board.Stage.End.ClearState);
            return board.Stage.End.ClearState is ClearWait or LostWait;
        });
        Assert.Equal(states, seen.Skip(1));
        Assert.Equal(isBeaten, board.Stage.BattleResult.IsVictory);
    }

    /// <summary>The last group never pops. Only after a failure does the battle stop waiting for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWonBattleEndsAlsoWhenAGroupHasFailed(bool fails)
    {
        var board = new BoardWorld(5, BoardTestData.Make()).Start();
        board.World.FailureHandler = static (_, _) => { };
        board.Stage.BossPortrait.SetLife(0);
        board.Stage.Combos.GetAvailableComboData().SetSpecialErase(true);
        if (fails) board.Stage.RunSafely(static () => throw new InvalidOperationException("The group is stuck"));
        // 1740 frames are 29 seconds, in which neither battle may end. The next 120 frames reach
        // second 31, so after a failure the waiting must stop between the two.
        Assert.False(board.RunUntil(29 * 60, IsOver));
        Assert.Equal(fails, board.RunUntil(2 * 60, IsOver));
        Assert.Equal(fails, board.Stage.BattleResult.IsVictory);

        bool IsOver() => board.Stage.End.ClearState == ClearWait;
    }

    [Fact]
    public void TheRushIsAsLongAsTheTimeLeftSays()
    {
        var board = new BoardWorld(5, BoardTestData.Make()).Start();
        board.Stage.BossPortrait.SetLife(0);
        board.Stage.Clock.SetBattleTime(10.4f);
        Assert.True(board.RunUntil(600, () => board.Stage.Rush.IsRushTime));
        // Entry 11 of OverKillTime in BoardTestData is 500 + 10 * 11 = 610, which matches 6.1
        // seconds for 10.4 rounded up. The tolerance allows for one frame of 1/60 second, but not
        // for two.
        Assert.Equal(6.1f, board.Stage.Clock.RemainingTime, 0.02f);
    }

    [Fact]
    public void PracticeStartsAgainUntilItsRoundsAreOver()
    {
        var rounds = new AssetFile("FreeBattleUI.xml", () => "<Object><FreeBattleUI RecordLimit=\"2\" /></Object>"u8.ToArray());
        var info = new BattlePlan
        {
            Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 100, TimeLimit = 1000, AttackPatterns = [new() { Delay = 3000 }] },
            Card = new StoryCardInfo { CardType = StoryCardType.FreeBattle },
        };
        var board = new BoardWorld(2, BoardTestData.Make(), BoardTestData.Units, info, rounds).Start();
        var stage = board.Stage;
        foreach (var round in (int[])[1, 2])
        {
            Assert.InRange(stage.BossPortrait.Attacks.attackTimer, 0, 1);
            Assert.Equal(1, stage.Modifiers.FeverLengthFactor.Value);
            // Leaves a trace for the next round: the check above finds 1 again in round 2 only if
            // the restart has reset the factor.
            stage.Modifiers.FeverLengthFactor.BaseValue = 2;
            board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
            Assert.True(board.RunUntil(1200, () => stage.Practice.FreeBattleUI!.RecordCount == round));
            Assert.InRange(stage.Practice.FreeBattleUI!.SortedRecords.Min(record => record.Score), 1756UL, 10_000UL);
            // After round 1 the clock must be back above 9 within two seconds. After round 2,
            // which reaches the RecordLimit, it must not.
            Assert.Equal(round == 1, board.RunUntil(120, () => stage.Clock.RemainingTime > 9));
        }
        Assert.Equal((Playing, true, 100UL), (stage.End.ClearState, stage.Matcher.BlockMatching, stage.BossPortrait.Life));
    }

    [Fact]
    public void PiecesAreReleasedWhenTimeIsUp()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Hold(board.At(2, 2));
        board.Tick(30);
        // Without this check, the last one would also pass if the finger had never picked anything
        // up. The finger isn't lifted in this test.
        Assert.True(board.Stage.BoardInput.IsDraggingSpace);
        board.Stage.Clock.SetBattleTime(0);
        board.Tick(2);
        Assert.False(board.Stage.BoardInput.IsDraggingSpace);
    }

    [Fact]
    public void AFullGaugeIsNotLostWhenTimeIsOver()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aaaacd");
        Assert.True(board.RunUntil(200, () => board.Stage.BattleResult.Score > 0));
        Assert.Equal([12f, 4f], board.Stage.Gauges.SkillCount);
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        board.Stage.Clock.SetBattleTime(0);
        Assert.True(board.RunUntil(60, () => board.Stage.Gauges.SkillCount[0] == 0));
        // Each row of the refilled board holds one "a", so the group takes all six of the leader's
        // pieces. With the four popped before, they make the ten counted below.
        var last = Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone);
        Assert.Equal((6, board.Charas[0]), (last.BlockList.Count, last.GetPrimaryComboCharacter()));
        Assert.True(board.RunUntil(300, () => board.Stage.BattleResult.TotalPopCount >= 10));
    }

    /// <summary>With no leader's piece on the board, only the partner's gauge pays.</summary>
    [Fact]
    public void AGaugeWithoutPiecesLeavesTheOtherItsTurn()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        board.Fill("fbcdef", "cdefcb", "efbbcd", "fbcdef", "cdefcb", "efbbcd");
        foreach (var rank in (ECharaRank[])[ECharaRank.Main, ECharaRank.Sub]) board.Stage.Gauges.SetSkillGauge(rank, 100);
        board.Stage.Clock.SetBattleTime(0);
        // The leader's gauge must be empty as well, although it finds no piece to use.
        Assert.True(board.RunUntil(60, () => board.Stage.Gauges.SkillCount.Sum() == 0));
        Assert.Equal(board.Charas[1], Assert.Single(board.Stage.Combos.ComboPool, c => !c.IsDone).GetPrimaryComboCharacter());
    }
}
