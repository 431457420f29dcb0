/*
 * Starts a known player at a chosen step of the tutorial and checks which page, lesson or tour
 * follows. StartAt creates the server and writes the step into the new player's rows, so it comes
 * first in each test. Read then carries the game forward by closing the teacher's popups until a
 * condition holds, and some conditions also press buttons on the way. The current step is read
 * from the static Step of UITutorial.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Pages;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Shop.Draws;
using Rokkaku.Game.Title;
using Rokkaku.Game.Tutorial;
using Rokkaku.Platform.Windowing;
using static Rokkaku.Game.Tutorial.UITutorial;

namespace Rokkaku.Walk.Tests;

/// <summary>What a new player sees, depending on the step of the tutorial at which the last start ended.</summary>
public sealed class TutorialFlowTests : IDisposable
{
    /// <summary>
    /// StartAt makes this unit the favourite from the steps after the draw on, and the tour must
    /// leave it so.
    /// </summary>
    private const ulong DrawnUnit = 50010000;

    /// <summary>
    /// Set by StartAt, because the step has to be known when the server is made. Dispose relies on
    /// it.
    /// </summary>
    private TestServer server = null!;

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(1, PageId.Opdemo)]
    [InlineData(300, PageId.CharacterGacha)]
    [InlineData(500, PageId.Mansion)]
    public void TheNextStartGoesOnWhereTheLastOneEnded(int step, PageId page)
    {
        var game = StartAt(step);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == page, $"{page}");
        // Opening the page must not move the player on: the step is still the one that was stored.
        Assert.Equal((StepId)step, Step);
    }

    [Theory]
    [InlineData(100, 30350010)]
    [InlineData(200, 30350011)]
    [InlineData(400, 30350012)]
    public void ALessonThatWasBegunBeginsAnew(int step, ulong enemy)
    {
        var game = StartAt(step);
        // The lessons are told apart by their enemy.
        game.WaitUntil(() => game.World.Find<PuzzleStage>()?.StageInfo.EnemyData.EnemyId == enemy, "the lesson");
    }

    [Fact]
    public void OneLessonFollowsTheOther()
    {
        var game = StartAt(100);
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is { StageInfo.EnemyData.EnemyId: 30350010 }, "the first lesson");
        // Loading the house stands for the end of the battle. The tutorial then leads on to the
        // next lesson by itself.
        game.World.LoadScene(nameof(HomeScene));
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is { StageInfo.EnemyData.EnemyId: 30350011 }, "the second lesson");
        Assert.Equal(StepId.Battle2, Step);
        game.World.LoadScene(nameof(HomeScene));
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.CharacterGacha, "the first draw");
    }

    [Fact]
    public void TheFirstParcelIsOpenedUntilSomebodyMayStay()
    {
        var game = StartAt(300);
        Read(game, () =>
        {
            // The condition also acts: while the sheet is there, each look presses its button,
            // until the window asks for confirmation.
            if (game.World.Find<UIGachaBanner>() is { } sheet) Screens.Press(sheet, "Only");
            return GameClient.FindWindow<GachaConfirmWindow>() is not null;
        }, "the parcel");
        game.Press<GachaConfirmWindow>("Ok", window => window.IsClosing);
        // The answers to two questions in turn: whether to keep the character, and whether really to send her away. 1 is yes.
        foreach (var answers in (int[][])[[0, 0, 0, 1], [0, 1], [1]])
        {
            game.WaitUntil(() => GameClient.FindWindow<GachaCutScene>() is not null, "somebody");
            GameClient.FindWindow<GachaCutScene>()!.Close();
            // In the first round, 0 and 0 neither keep the character nor send her away, so the
            // questions return, and 0 and 1 then dismiss her. The second is dismissed at once with
            // 0 and 1, and the third is kept with 1.
            foreach (var answer in answers) game.Answer(answer);
        }
        Read(game, () => game.World.Find<PuzzleStage>()?.StageInfo.EnemyData.EnemyId == 30350012, "the third lesson");
        // Only the character who was kept may count. With the two who were sent away there would
        // be five units.
        Assert.Equal((StepId.Battle3, 3), (Step, AppClient.Player.Units.GetAll().Length));
    }

    [Fact]
    public void TheResultOfTheLastLessonDoesNotLeadIntoTheShop()
    {
        var game = StartAt(400);
        game.WaitUntil(() => game.World.Find<PuzzleStage>() is not null, "the lesson");
        game.World.LoadScene(nameof(HomeScene));
        // The header must be idle and its button active, so that the presses below come at a time
        // when they would normally work.
        Read(game, () => HomeScene.Instance is { Pages.Current: BattleResult, HeaderFooter: { IsIdle: true, MainButton.IsActive: true } }, "the result");
        Screens.WaitForClicks(game.World);
        // Both presses must succeed. Otherwise the missing window would only show that no button
        // was hit.
        foreach (var plus in (string[])["Plus", "HeartPlus"]) Assert.True(Screens.Press(HomeScene.Instance!.HeaderFooter!, plus));
        game.World.Step(Screens.Frame);
        Assert.Null(GameClient.FindWindow<ModalWindow>());
    }

    [Fact]
    public void TheTourLeadsIntoOneRoomAndThenTheHouseIsThePlayers()
    {
        var game = StartAt(500);
        game.WaitUntil(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        var (home, page) = (HomeScene.Instance!, (Mansion)HomeScene.Instance!.Pages.Current!);
        // Room 101 opens only when the teacher has got that far, while 102 stays closed until the
        // tour is over.
        Read(game, () => home.Tutorial.CanLookInto(101), "the first room");
        Assert.False(home.Tutorial.CanLookInto(102));
        // The teacher points at the room in front, so the house must not turn.
        MansionScene.Instance!.Camera!.TurnHouseBySides(1);
        Assert.False(MansionScene.Instance.Camera.IsMoving);
        Swipe(game.World);
        // Neither the call nor the swipe may turn the house, so the first room is still the one in
        // front.
        Assert.Equal(HouseTour.FirstRoomNumber, MansionScene.Instance.GetCurrentTargetRoom()?.Id);
        page.Zoom(MansionScene.Instance!.FindRoom(101));
        // The condition presses the forbidden buttons at each look, so they are tried throughout
        // the visit. It goes back as soon as the header offers only that.
        Read(game, () =>
        {
            // During the tutorial, no photo can be taken, and the drawn character stays the favourite.
            Screens.Press(page, "SaveImageButton");
            Screens.Press(page, "Favourite");
            Assert.NotNull(home.HeaderFooter!.TutorialContent);
            Assert.Null(GameClient.FindWindow<CommonDialog>());
            if (home.HeaderFooter!.TutorialContent == HeaderFooterContent.BackOnly) home.Buttons.OnClicked(HomeScene.ButtonId.Back);
            return page.Current is null;
        }, "the way back");
        Assert.Equal(DrawnUnit, ResourceManager.PlayerData.FavoriteCharaID);
        var told = new List<string>();
        // Collects the events in a list. It is set before the tour ends, so that the one event
        // expected there is not missed.
        Analytics.Instance.SendEvent = (token, about) => told.Add($"{token} {about["app_user_id"]}");
        Read(game, () => home.Tutorial.Teacher is null, "the end of the tour");
        Assert.Equal([$"k8vmq2 {AppClient.AppOptions.PublicId}"], told);
        Assert.Equal((StepId.Completed, true), (Step, home.Tutorial.CanLookInto(102)));
        Assert.True(AppClient.AppSettings.BeginnersGuide.IsStepMarked(Rules.State.SpotTutorial.Id.BeginnersGuide));
    }

    /// <summary>After the tour, the game asks for the master data. The server refuses that, which leads back to the title.</summary>
    [Fact]
    public void ARefusalAtTheEndOfTheTourIsShownOnce()
    {
        var game = StartAt(500);
        game.WaitUntil(() => HomeScene.Instance?.Pages.Current is Mansion, "the house");
        var (home, page) = (HomeScene.Instance!, (Mansion)HomeScene.Instance!.Pages.Current!);
        Read(game, () => home.Tutorial.CanLookInto(101), "the first room");
        page.Zoom(MansionScene.Instance!.FindRoom(101));
        var isOver = false;
        // The event serves as the signal that the tour is over. It comes before the request for
        // the master data, so the refusal is in place in time.
        Analytics.Instance.SendEvent = (_, _) =>
        {
            isOver = true;
            game.ReplyOnlyWith("api/base/master.json", 500, 0);
        };
        Read(game, () =>
        {
            if (home.HeaderFooter!.TutorialContent == HeaderFooterContent.BackOnly) home.Buttons.OnClicked(HomeScene.ButtonId.Back);
            return isOver;
        }, "the end of the tour");
        game.Answer(0);
        game.WaitUntil(() => game.World.Find<TitleMenu>() is not null, "the title");
        // The game is watched a little longer, because a second dialog or restart could come late.
        var end = game.World.Time + 3;
        game.WaitUntil(() => game.World.Time > end, "some seconds");
        Assert.Null(GameClient.FindWindow<CommonDialog>());
        Assert.Equal(1, AppClient.RestartCount);
    }

    /// <summary>A player who has won a battle before there was a tutorial.</summary>
    [Fact]
    public void AnExperiencedPlayerSkipsTheTutorial()
    {
        // The stored step is the very first. Only the cleared mission tells this player from a new
        // one.
        var game = StartAt(1, hasPlayed: true);
        game.WaitUntil(() => HomeScene.Instance?.Pages.CurrentId == PageId.Mansion, "the house");
        Assert.Equal(StepId.Completed, Step);
    }

    /// <summary>
    /// Closes the teacher's popup, if there is one, before each look at the condition. Without that
    /// the tutorial would stop at its first explanation.
    /// </summary>
    private static void Read(GameClient game, Func<bool> hasHappened, string what) => game.WaitUntil(() =>
    {
        GameClient.FindWindow<TutorialPopup>()?.Close();
        return hasHappened();
    }, what);

    /// <summary>Swipes over most of the window, and waits until the house would have stopped turning.</summary>
    private static void Swipe(World world)
    {
        // 120 frames of a sixtieth of a second make two seconds, of which the touch takes only the
        // first seven frames.
        for (var frame = 0; frame < 120; frame++)
        {
            // Frame 0 begins the touch, 1 to 5 move it and 6 ends it. The finger goes from 0.9 of
            // the width to 0.9 - 0.78 = 0.12.
            var phase = frame switch { 0 => TouchPhase.Began, < 6 => TouchPhase.Moved, _ => TouchPhase.Ended };
            if (frame <= 6) world.Input.ReportTouch(1, phase, new Vector2(world.Screen.Width * (0.9f - (0.13f * frame)), world.Screen.Height / 2));
            world.Step(1 / 60f);
            // The input moves on only after the step, so that the game has seen the touch of this
            // frame.
            world.Input.NextFrame(world.RealTime);
        }
    }

    private GameClient StartAt(int step, bool hasPlayed = false)
    {
        server = new TestServer(isRealGame: true)
        {
            PrepareNewPlayer = (rows, _) =>
            {
                rows.Player.tutorial_progress = step;
                // Steps after 300 lie behind the draw, so such a player already has the drawn unit
                // as favourite. At 300 itself the draw is still to come.
                if (step > 300) rows.FavouriteUnit.unit_id = DrawnUnit;
                if (hasPlayed) rows.StoryCards.Add(new U_StoryCard { story_card_id = 1, mission_id = 101, clear_flag = true });
            },
        };
        return GameClient.StartAsKnownPlayer(server);
    }
}
