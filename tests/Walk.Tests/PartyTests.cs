/*
 * Drives parties on the roof through the game's own buttons, against a real server whose clock the
 * tests can move. GoToTheRoof starts the game and opens the page, Begin starts a party, and
 * WaitForTheEnd lets it run out on both sides. Windows can appear at any time and cover buttons,
 * so the helpers close those that a test isn't waiting for. Further tests check the guests'
 * dances, the saving of a decoration and the marks on photographs.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Walk.Tests;

/// <summary>A party on the roof, with the game's own page and the real server.</summary>
public sealed class PartyTests : IDisposable
{
    /// <summary>
    /// What the player has before the first party. Starting one must leave less than this.
    /// </summary>
    private const int Points = 100;

    private readonly TestServer server = new(isRealGame: true)
    {
        PrepareNewPlayer = (rows, master) =>
        {
            TestServer.SkipLessons(rows, master);
            (rows.PartyPoint.party_point, rows.PartyPoint.invite_card) = (Points, 1);
        },
    };

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The party ends while the player watches, thinks about ending it early, chooses other guests, or thinks about inviting them. The page must go
    /// back to planning the next one.
    /// </summary>
    [Theory]
    [InlineData]
    [InlineData("Cancel")]
    [InlineData("Reinvite")]
    [InlineData("Reinvite", "OK")]
    public void APartyBeginsAndEndsByItself(params string[] buttons)
    {
        var game = GoToTheRoof();
        Begin(game);
        var roof = game.World.Find<RooftopScene>()!;
        Assert.True(AppClient.AppSettings.CurrentParty.IsOpen);
        Assert.True(AppClient.Player.PartyPoint!.party_point < Points);
        Assert.NotEmpty(roof.Guests);
        // Leaves enough time for the presses below, so that the party can't end before the test
        // moves the clock.
        Assert.True(PartyInfoPanel.RemainingPartyTime > TimeSpan.FromMinutes(30));

        foreach (var button in buttons)
        {
            // The OK button needs a choice that differs from the present guests, so the first
            // character's photograph is pressed before it.
            if (button == "OK")
                game.Press<RooftopCharacterSelect>($"Photo{AppClient.Player.Units.GetAll()[0]}", static select => select.IsChanged);
            // "Reinvite" leads to another state of the page, while the other buttons open a
            // question. That question is recognised before any window is closed, so it stays open
            // until the party has ended.
            game.Press<RooftopUI>(button, _ => IsTrueWithoutWindows(game, () => button == "Reinvite"
                ? IsAt(game, RooftopUI.State.Reinvite)
                : GameClient.FindWindow<ModalWindow>() is EndPartyWindow or CommonDialog));
        }
        WaitForTheEnd(game);
        // The question about ending the party is still open in one of the cases, and must have
        // counted down to zero.
        if (GameClient.FindWindow<EndPartyWindow>() is { } question)
            Assert.Equal(AppText.Common("PartyStockTime", 0), question.Node.FindDeep("Left")!.GetInChildren<Label>()!.Text);
        // Agrees to whatever was asked, although the party is over by now. The game has to cope
        // with an answer that comes too late.
        GameClient.FindWindow<ModalWindow>()?.Close(1);
        game.WaitUntil(() =>
        {
            CloseWindows(game);
            // Checked again and again on the way back: the stage may be missing only while the
            // screen isn't fading in.
            Assert.True(roof.Stage!.IsActive || UIManager.FadeController!.CurrentState != FadeController.EState.FadeIn, "The roof appears without its stage.");
            return IsAt(game, RooftopUI.State.Top);
        }, "the end of the party");
        // The late answer must not have caused an error in talking to the server either.
        Assert.Equal((false, 0ul), (AppClient.AppSettings.CurrentParty.IsOpen, WebApiManager.errorCount));
        Assert.Empty(roof.Guests);
    }

    [Fact]
    public void GuestsAreDancingWheneverTheStageIsShown()
    {
        var game = GoToTheRoof();
        Begin(game);
        var roof = game.World.Find<RooftopScene>()!;
        game.Press<RooftopUI>("Reinvite", _ => IsAt(game, RooftopUI.State.Reinvite));
        // The blocking routine shows that the way back has begun. The state changes to Party
        // later, which the next line awaits.
        game.Press<RooftopUI>("Back", ui => ui.HasBlockingRoutine);
        game.WaitUntil(() => IsAt(game, RooftopUI.State.Party), "the party");
        AssertDancing();

        game.Press<RooftopUI>("Reinvite", _ => IsAt(game, RooftopUI.State.Reinvite));
        var photo = $"Photo{AppClient.Player.Units.GetAll()[0]}";
        game.Press<RooftopCharacterSelect>(photo, select => select.IsChanged);
        game.Press<RooftopUI>("OK", _ => GameClient.FindWindow<CommonDialog>() is not null);
        game.Answer(1);
        // Stops as soon as the screen starts to open, because the guests must be dancing from the
        // first moment that they can be seen.
        game.WaitUntil(() => UIManager.FadeController!.CurrentState == FadeController.EState.FadeIn, "the new guests");
        Assert.Single(roof.Guests);
        AssertDancing();

        // A guest must be visible, and the figure must perform the dance that was chosen for this
        // guest, not just any movement.
        void AssertDancing() => Assert.All(roof.Guests, static guest =>
            Assert.Equal((true, guest.DanceName), (guest.Node.IsActive, guest.Chara!.Figure!.MovementName)));
    }

    [Fact]
    public void RemovedGuestsComeToTheNextParty()
    {
        var game = GoToTheRoof();
        Begin(game);
        // The game does this when the player sends all guests home.
        HomeScene.Instance!.UninvitedDancerIds = [];
        // The party now ends while another page is shown, so the roof can't tidy up at that
        // moment.
        GoTo(game, PageId.Mansion);
        WaitForTheEnd(game);
        GoTo(game, PageId.Rooftop);
        game.WaitUntil(() => IsAt(game, RooftopUI.State.Top), "the empty roof");
        Begin(game);
        Assert.NotEmpty(game.World.Find<RooftopScene>()!.Guests);
    }

    /// <summary>The reply may take a while, and the samples of other decorations can still be tapped.</summary>
    [Fact]
    public void NothingElseIsPutUpWhileADecorationIsBeingSaved()
    {
        var game = GoToTheRoof();
        var page = game.World.Find<RooftopHome>()!;
        game.Press<RooftopUI>("Deco", roof => IsTrueWithoutWindows(game, () => roof.CurrentState == RooftopUI.State.Deco));
        // Places count from 0 and decorations from 1, so the sample at place 1 puts up decoration
        // 2.
        game.WaitUntil(() => Tap(1) == 2, "another decoration");
        // Once the blocking routine runs, the choice is on its way to the server.
        game.Press<RooftopUI>("OK", roof => IsTrueWithoutWindows(game, () => roof.HasBlockingRoutine));
        Tap(2);
        game.WaitUntil(() => page.UI is { HasBlockingRoutine: false }, "the answer");
        // The tap at place 2 came during the saving, so decoration 2 must be both the saved and
        // the shown one.
        Assert.Equal((RooftopUI.State.Top, 2, 2), (page.UI!.CurrentState, RooftopHome.SavedDecoItemId, page.ShownDecoItemInfo.PartyDecoItemId));

        int Tap(int place)
        {
            var sample = game.World.Find<RooftopDecoSelect>()!.PageArea!.GetAllInChildren<ButtonBase>()[place];
            Screens.Press(sample, sample.Node.Name);
            return page.ShownDecoItemInfo.PartyDecoItemId;
        }
    }

    /// <summary>The guests can be sorted by their bonus in the weekly contest, so the photographs must show who has one.</summary>
    [Fact]
    public void PhotographsShowWhoHasABonus()
    {
        var game = GoToTheRoof();
        game.Press<RooftopUI>("Invite", _ => IsTrueWithoutWindows(game, () => IsAt(game, RooftopUI.State.Invite)));
        var photos = game.World.Find<RooftopCharacterSelect>()!.CharacterScrollView!.Content!.Children;
        var contest = Array.Find(ResourceManager.StoryCardDatabase.GetCardAll(), static card => card.IsScoreAttack)!;
        // The contest may favour characters whom the player doesn't own, and they have no
        // photograph here.
        var bonus = ResourceManager.StoryCardDatabase.GetBonusUnit(contest.Id)!.UnitId.Intersect(AppClient.Player.Units.GetAll()).ToArray();
        // Without this, two empty lists would count as equal below.
        Assert.NotEmpty(bonus);
        // Both sides are sorted, because the order of the photographs isn't tested.
        Assert.Equal(
            bonus.Select(static unit => $"Photo{unit}").Order(),
            photos.Where(static photo => photo.FindDeep("Bonus")!.IsActive).Select(static photo => photo.Name).Order());
    }

    private static void GoTo(GameClient game, PageId page)
    {
        HomeScene.Instance!.Pages.RegisterNextPage(page);
        game.WaitUntil(() =>
        {
            CloseWindows(game);
            // The id alone isn't enough, because the change of pages may still be running.
            return HomeScene.Instance.Pages is { IsIdle: true } pages && pages.CurrentId == page;
        }, $"{page}");
    }

    private static void Begin(GameClient game)
    {
        game.Press<RooftopUI>("Party", _ => IsTrueWithoutWindows(game, () => GameClient.FindWindow<RooftopStartWindow>() is not null));
        game.Press<RooftopStartWindow>("Ok", window => window.IsClosing);
        game.WaitUntil(() => IsAt(game, RooftopUI.State.Party), "the party");
    }

    private void WaitForTheEnd(GameClient game)
    {
        // One minute more than the party has left. The server's clock jumps there at once, so the
        // party is over for the server before the game gets there.
        var left = AppClient.AppSettings.CurrentParty.EndTime - AppClient.CurrentDateTime + TimeSpan.FromMinutes(1);
        server.Clock.Time += left;
        // The game goes there in steps of a minute, and a started minute takes a whole step: 61.5
        // minutes take 62 steps.
        for (var minute = 0; minute < left.TotalMinutes; minute++) game.World.Step(60);
    }

    /// <summary>Checks a condition, and closes all windows if it is false: today's login bonus may cover the buttons of the roof.</summary>
    private static bool IsTrueWithoutWindows(GameClient game, Func<bool> condition)
    {
        // The condition comes first, so a window that the caller is waiting for isn't closed.
        if (condition()) return true;
        CloseWindows(game);
        return false;
    }

    private static void CloseWindows(GameClient game)
    {
        foreach (var window in game.World.FindAll<ModalWindow>()) window.Close();
    }

    /// <summary>
    /// False as well while there is no roof page at all.
    /// </summary>
    private static bool IsAt(GameClient game, RooftopUI.State state) => game.World.Find<RooftopUI>()?.CurrentState == state;

    private GameClient GoToTheRoof()
    {
        var game = GameClient.StartAsKnownPlayer(server);
        game.WaitUntil(() =>
        {
            CloseWindows(game);
            // May happen at several checks, until the house is no longer the current page.
            if (HomeScene.Instance is { Pages.CurrentId: PageId.Mansion } home) home.Pages.RegisterNextPage(PageId.Rooftop);
            return IsAt(game, RooftopUI.State.Top);
        }, "the roof");
        return game;
    }
}
