/*
 * Plays the lessons from start to end through the same controls a player has. Begin builds the
 * battle against a lesson's enemy and returns it with its lesson. The tests then call Obey in a
 * loop, and each call makes at most one action and lets 12 frames pass, until the lesson reaches
 * the awaited state or Patience runs out. PlayOn supplies a move from the stage's hint where the
 * lesson leaves the choice to the player.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Battle.Lessons;

/// <summary>Plays each lesson on the game's own stage, with a simulated player who does what the teacher says.</summary>
public class LessonTests
{
    /// <summary>The frames in ten minutes.</summary>
    private const int Patience = 36_000;

    /// <summary>
    /// The test runner makes a new object for each case, so the tables are read anew and no case
    /// sees the progress of another.
    /// </summary>
    private readonly PlayerState state = GameFiles.ReadTables();

    [Theory]
    [InlineData(30350010, true)]
    [InlineData(30350011, true)]
    [InlineData(30350012, true)]
    [InlineData(30350012, false)]
    public void FollowingTheTeacherEndsTheLesson(ulong enemy, bool plays)
    {
        var (board, lesson) = Begin(enemy);
        // The counter follows the world's own frames and not the rounds, because a drag takes
        // frames beyond the 12 that Obey adds. The limit thus stays one of game time.
        for (var frame = 0; frame < Patience && !lesson.IsDone; frame = (int)board.World.Frame) Obey(board, lesson, plays);
        Assert.True(lesson.IsDone);
    }

    [Fact]
    public void AFirstFightThatIsLostBeginsAnew()
    {
        var (board, lesson) = Begin(30350010);
        var stage = board.Stage;
        bool IsLost() => stage.End.ClearState == EClearState.LostWait;
        // The player makes free moves only while the clock is stopped. After that he stands idle,
        // so the time runs out and the fight is lost.
        for (var frame = 0; frame < Patience && !IsLost(); frame = (int)board.World.Frame) Obey(board, lesson, lesson.StopsBattleTime);
        Assert.True(IsLost());
        for (var i = 0; i < 100 && IsLost(); i++) Obey(board, lesson, false);
        Assert.Equal((EClearState.Playing, stage.BossPortrait.MaxLife), (stage.End.ClearState, stage.BossPortrait.Life));
        // The clock has already run a little since the new start, hence the five seconds of
        // allowance.
        Assert.True(stage.Clock.RemainingTime > stage.Clock.MaxBattleTime - 5);
    }

    [Fact]
    public void WhatTheTeacherHasCountedGoesWithTheMatch()
    {
        var (board, lesson) = Begin(30350010);
        for (var frame = 0; frame < Patience && lesson.StopsBattleTime; frame = (int)board.World.Frame) Obey(board, lesson, false);
        // Wait until the player has had time to read the task.
        board.Tick(300);
        // The lowest row has two pieces of the first character, at columns 0 and 1. The first drag
        // brings a third to column 2, which is no match yet, so the task stays. The second brings
        // the fourth to column 3, which lights the group and must put the task away.
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "aabbcd");
        var task = lesson.View!.Task!;
        board.Drag(board.At(0, 0), board.At(2, 5));
        board.Tick(2);
        Assert.True(task.IsActive);
        board.Drag(board.At(4, 1), board.At(3, 5));
        for (var frame = 0; frame < 60 && !board.Stage.Combos.HasLitGroup; frame++) board.Tick(1);
        board.Tick(2);
        Assert.True(board.Stage.Combos.HasLitGroup);
        Assert.False(task.IsActive);
    }

    [Fact]
    public void TheRushCanOnlyBeSkippedOnceItIsExplained()
    {
        var (board, lesson) = Begin(30350012);
        var stage = board.Stage;
        for (var frame = 0; frame < Patience && !lesson.ShowResult; frame = (int)board.World.Frame)
        {
            // Skip is pressed in every round of the rush, and none of these presses may end it,
            // which the remaining time shows after the loop.
            if (stage.Rush.IsRushTime) Screens.Press(stage, "Skip");
            Obey(board, lesson, false);
        }
        Assert.True(stage.Clock.RemainingTime > 0);
        Screens.WaitForClicks(board.World);
        Assert.True(Screens.Press(stage, "Skip"));
        Assert.Equal(0, stage.Clock.RemainingTime);
    }

    private (BoardWorld Board, PuzzleTutorial Lesson) Begin(ulong enemy)
    {
        var plan = new BattlePlan
        {
            Card = new StoryCardInfo { CardType = StoryCardType.Permanent },
            Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(enemy)!,
            EnemyLevel = 1,
            UnitIds = [10010000, 10050000, 20010000, 30010000, 40010000, 50010000],
        };
        var board = new BoardWorld(3, state, plan).Start();
        return (board, board.Stage.Tutorial!);
    }

    /// <summary>Closes the teacher's page, or makes the move that is asked for.</summary>
    /// <param name="board">The battle.</param>
    /// <param name="lesson">The lesson, which tells the allowed move.</param>
    /// <param name="plays">Whether to play on when the player can choose a move.</param>
    private static void Obey(BoardWorld board, PuzzleTutorial lesson, bool plays)
    {
        // An open page comes first, as it has to be closed before the move can be made. A move
        // whose start and end are the same place is a tap, and so gets a shorter drag.
        var stage = board.Stage;
        if (lesson.View?.Explanation is { IsActiveSelf: true }) Screens.Press(lesson.View, "Ok");
        else if (lesson is { MoveSpace: { } from, FixedSwapSpace: { } to }) board.Drag(from, to, from == to ? 1 : 4);
        else if (lesson is { BlockControl: true, BlockSkills: false }) stage.Skills.ActivateSkill(ECharaRank.Main);
        else if (plays && !lesson.BlockControl && stage.End.ClearState == EClearState.Playing) PlayOn(board);
        // Time passes even if nothing could be done, so the loops that call this can't stand
        // still.
        board.Tick(12);
    }

    private static void PlayOn(BoardWorld board)
    {
        board.Stage.Hint.GetAutoMatchSuggestion(out var from, out var to);
        // If no group lacks just one piece, a smaller group is accepted. If that fails too, the
        // move is left out and a later round tries again.
        if (from is null) board.Stage.Hint.GetAutoMatchSuggestion(out from, out to, 2);
        if (from is not null && to is not null) board.Drag(from, to);
    }
}
