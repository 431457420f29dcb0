/*
 * Checks that a click counts only after the player has had time to see what it would press. The
 * tests bring up something new, such as the board behind a closed window, a boss warning, a
 * teacher's page or a villain's line. They click again after Soon frames, when nothing may happen,
 * or after Seen frames, when the click must work. Open builds the battle from the tables in state,
 * so a test can add to them before it calls Open.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Battle.Scene;

/// <summary>A second click must not press what has just appeared under the finger. After a moment it counts.</summary>
public class SecondClickTests
{
    private const ulong Boss = 30310003, FirstLesson = 30350010;

    /// <summary>The frames between the clicks of a double click, and the frames until a player has seen what is new.</summary>
    private const int Soon = 8, Seen = 20;

    private readonly PlayerState state = GameFiles.ReadTables();

    [Fact]
    public void ABombBehindThePauseStays()
    {
        var board = Open(Boss);
        var place = board.At(3, 3);
        board.Put(place, board.Charas[0], PieceType.StandardBomb);
        board.Stage.PauseGame(false);
        // The window that has just opened ignores clicks for a moment too, so the test waits
        // before it presses the button.
        Screens.WaitForClicks(board.World);
        Screens.Press(board.World.Find<PauseWindow>()!, "GoOn");
        board.Tick(Soon);
        // The finger goes down and up on the bomb without moving, 8 frames after the window was
        // closed.
        board.Drag(place, default, default, Soon);
        Assert.False(place.AssignedPiece!.IsPlayingPieceEffect);
        board.Tick(Seen);
        board.Tap(place);
        Assert.True(place.AssignedPiece!.IsPlayingPieceEffect);
    }

    [Fact]
    public void ASecondClickDoesntSkipTheBossWarning()
    {
        var board = Open(Boss);
        var opening = board.Stage.GetInChildren<BattleOpening>(true)!;
        opening.StartRoutine(opening.CoShow(board.Stage));
        // The first tap doesn't end the warning, and the second comes only 8 frames later. The
        // third comes after 20 more frames and must end it.
        foreach (var (pause, isDone) in new[] { (Seen, false), (Soon, false), (Seen, true) })
        {
            board.Tick(pause);
            board.Tap(board.At(3, 3));
            Assert.Equal(isDone, opening.BossWarning!.IsDone);
        }
    }

    [Fact]
    public void ASecondClickDoesntCloseTheTeachersNextPage()
    {
        var board = Open(FirstLesson);
        var view = board.Stage.Tutorial!.View!;
        Assert.True(board.RunUntil(600, () => view.Explanation!.IsActive));
        var first = view.Text!.Text;
        board.Tick(Seen);
        Screens.Press(view, "Ok");
        board.Tick(Soon);
        // The second page is open by now, but only for 8 frames, so the next press must leave its
        // text as it is.
        var second = view.Text.Text;
        Screens.Press(view, "Ok");
        board.Tick(Seen);
        Assert.True(first != second && second == view.Text.Text);
        Screens.Press(view, "Ok");
        board.Tick(Seen);
        Assert.NotEqual(second, view.Text.Text);
    }

    [Fact]
    public void AVillainIsHeardOutWhenHeSaysSomethingNew()
    {
        var lines = File.ReadAllText(Path.Combine(GameFiles.Content, "master/EnemyBattleTalk.json"));
        state.Master.CharacterDatabase.Talks.SetupEnemyBattleTalk(lines);
        var board = Open(Boss);
        var (enemy, seen) = (board.Stage.StageInfo.EnemyData, new List<bool>());
        // The first use of skill 0 is new and survives the tap. Its second use says the same
        // again, so the tap closes it. Skill 1 is new once more.
        foreach (var skill in (int[])[0, 0, 1])
        {
            board.Stage.View.SkillView.ShowEnemyCutin(enemy, enemy.SkillData[skill]);
            board.Tick(Seen);
            board.Tap(board.At(3, 3));
            board.Tick(2 * Seen);
            seen.Add(board.Stage.View.SkillView.IsEnemyCutinActive);
            // Lets the line run out, so that it can't be mistaken for the next one.
            board.RunUntil(200, () => !board.Stage.View.SkillView.IsEnemyCutinActive);
        }
        Assert.Equal([true, false, true], seen);
    }

    private BoardWorld Open(ulong enemy) => new BoardWorld(3, state, new BattlePlan
    {
        Card = new StoryCardInfo { CardType = StoryCardType.Permanent },
        Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(enemy)!,
        EnemyLevel = 1,
        UnitIds = [10010000, 10020000, 20010000, 30010000, 40010000, 50010000],
    }).Start();
}
