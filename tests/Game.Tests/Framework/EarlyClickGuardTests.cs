using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Framework;

/// <summary>
/// Taps at the speed of real players: a tap that was meant for something else must not pay, and a tap that was meant must not get lost.
/// </summary>
public class EarlyClickGuardTests
{
    private const float Held = 0.08f;

    private readonly World world = Screens.Open();
    private Vector2 place;

    [Theory]
    // The player has opened the question, and double-clicks or is impatient.
    [InlineData(false, 0.13f, 2, -1)]
    [InlineData(false, 0.25f, 2, 1)]
    [InlineData(false, 0.5f, 1, 1)]
    // An offer appears by itself while the player taps through a result. It takes longer until the player has read it.
    [InlineData(true, 0.2f, 20, -1)]
    [InlineData(true, 0.6f, 9, -1)]
    [InlineData(true, 0.9f, 1, 1)]
    public void OnlyATapThatIsMeantForAQuestionAnswersIt(bool isOffer, float rhythm, int taps, int answer)
    {
        WindowWait<CommonDialog>? asked = null;
        Tap(new Node("Page").Add<Page>().With(() => asked = Windows.Ask(new DialogInfo("1000コイン？") { IgnoresEarlyClicks = isOffer })), rhythm);
        for (var i = 0; i < taps; i++) Tap(asked!.Window!.Node.FindDeep("Two/Right/Main")!, rhythm);
        Assert.Equal(answer, asked!.Answer);
    }

    /// <summary>A player who moves to another button has seen the offer.</summary>
    [Fact]
    public void AClickElsewhereAnswersAnOfferAtOnce()
    {
        WindowWait<CommonDialog>? asked = null;
        Tap(new Node("Page").Add<Page>().With(() => asked = Windows.Ask(new DialogInfo("1000コイン？") { IgnoresEarlyClicks = true })), 0.7f);
        place = world.Screen.Size / 4;
        Tap(asked!.Window!.Node.FindDeep("Two/Left/Calm")!, 0.5f);
        Assert.Equal(0, asked.Answer);
    }

    /// <summary>The first press on the offer's button comes too soon, but the next one counts.</summary>
    [Fact]
    public void AClickThatIsTooEarlyForAnOfferCountsTheNextTime()
    {
        WindowWait<CommonDialog>? asked = null;
        Tap(new Node("Page").Add<Page>().With(() => asked = Windows.Ask(new DialogInfo("1000コイン？") { IgnoresEarlyClicks = true })), 0.4f);
        place = world.Screen.Size / 4;
        foreach (var answer in (int[])[-1, 0])
        {
            Tap(asked!.Window!.Node.FindDeep("Two/Left/Calm")!, 0.5f);
            Assert.Equal(answer, asked.Answer);
        }
    }

    /// <summary>
    /// A second click must not press what the first one has uncovered. But a player who missed a button and moves over to it means that button.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Front")]
    [InlineData(0, 0, "Front Behind", 3)]
    [InlineData(15, 5, "Behind Front")]
    public void ASecondClickMeansWhatLayThereBefore(float first, float second, string heard, int clicks = 2)
    {
        var (canvas, answers) = ShowTwoButtons();
        for (var click = 0; click < clicks; click++)
        {
            place = canvas.WorldToScreen(new Vector3(click == 0 ? first : second, 0, 0));
            Touch(TouchPhase.Began, Held);
            Touch(TouchPhase.Ended, Held);
        }
        Assert.Equal(heard, string.Join(' ', answers));
    }

    /// <summary>
    /// The player clicks after 0.1 s and, still seeing no effect, again after 0.6 s and 0.9 s, because one of these frames is long. The later clicks
    /// must not press what the first one has uncovered.
    /// </summary>
    [Theory]
    [InlineData(1, Screens.Frame, Screens.Frame)]
    [InlineData(0.11f, 1, Screens.Frame)]
    [InlineData(0.11f, Screens.Frame, 1)]
    public void AnImpatientClickMeansWhatThePlayerStillSaw(float first, float second, float third)
    {
        var (canvas, answers) = ShowTwoButtons();
        place = canvas.WorldToScreen(default);
        var clicks = new Queue<double>([world.RealTime + 0.1, world.RealTime + 0.6, world.RealTime + 0.9]);
        foreach (var seconds in (float[])[first, second, third, .. Enumerable.Repeat(Screens.Frame, 9)])
        {
            var now = world.RealTime + seconds;
            world.Input.NextFrame(now);
            while (clicks.TryPeek(out var at) && at < now)
            {
                world.Input.ReportTouch(1, TouchPhase.Began, place, at);
                world.Input.ReportTouch(1, TouchPhase.Ended, place, clicks.Dequeue());
            }
            world.Step(seconds);
        }
        Assert.Equal("Front", string.Join(' ', answers));
    }

    /// <summary>On a slow computer a new page takes a while to open, and taps from that time are processed after it has opened.</summary>
    [Fact]
    public void ATapThatHasWaitedInLineAnswersNothingThatCameMeanwhile()
    {
        var asked = Windows.Ask(new DialogInfo("1000コイン？"));
        world.Step(60, Screens.Frame);
        world.Input.NextFrame(world.RealTime);
        var yes = asked.Window!.Node.FindDeep("Two/Right/Main")!;
        Tap(yes, 0.45f, age: 2);
        Assert.Equal(-1, asked.Answer);
        Tap(yes, 0.45f);
        Assert.Equal(1, asked.Answer);
    }

    /// <summary>The second press on a button that closes a window can end after the window has gone. It must not skip the talk behind it.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void APressFromBeforeAWindowClosedDoesntContinueATalk(bool closesWindow, bool continues)
    {
        Touch(TouchPhase.Began, Held);
        if (closesWindow) InputManager.RestartEarlyClickGuard();
        Touch(TouchPhase.Ended, Screens.Frame / 2);
        Assert.Equal(continues, InputManager.IsTappedToContinue);
    }

    /// <summary>Once a gift is chosen, a button appears that gives the chosen ones.</summary>
    [Fact]
    public void QuickTapsOnGiftsDontPressGive()
    {
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles", "home")));
        var headerFooter = Screens.Make<HeaderFooter>(world, "HeaderFooter");
        var (picked, given) = (0, 0);
        headerFooter.SetButtonHandler(_ => given++);
        headerFooter.Show(HeaderFooterContent.CreateWithBackButton());
        world.Step(60, Screens.Frame);
        var gift = new Node("Gift").Add<Page>().With(() =>
        {
            picked++;
            headerFooter.Show(HeaderFooterContent.CreateWithBackButton("あげる"));
        });
        var give = headerFooter.Node.FindDeep(nameof(HomeScene.ButtonId.BattleOk))!;
        Tap(gift, 0.12f);
        Tap(give, 0.12f);
        for (var i = 0; i < 4; i++) Tap(gift, 0.12f);
        Assert.Equal((5, 0), (picked, given));
        Tap(give, 0.12f);
        Assert.Equal(1, given);
    }

    /// <summary>Each tap makes the page set up the footer again, as on the page of an expedition's team. No tap may get lost by that.</summary>
    [Fact]
    public void AButtonOfTheFooterHearsEachOfSomeQuickTaps()
    {
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles", "home")));
        var headerFooter = Screens.Make<HeaderFooter>(world, "HeaderFooter");
        var taps = 0;
        headerFooter.SetButtonHandler(_ => Show(++taps));
        Show(0);
        world.Step(60, Screens.Frame);
        var button = headerFooter.FooterButtons!.FindDeep(nameof(HomeScene.ButtonId.AutoSetButton))!;
        for (var i = 0; i < 4; i++) Tap(button, 0.13f);
        Assert.Equal(4, taps);

        void Show(int picked)
        {
            var button = new FooterButtonContent(HomeScene.ButtonId.AutoSetButton, "icon_friends", $"{picked}");
            headerFooter.Show(HeaderFooterContent.CreateWithBackButton("", button) with { IsMainButtonDisabled = picked == 0 });
        }
    }

    /// <summary>A player who keeps tapping must see every prize, and get to the end soon.</summary>
    [Fact]
    public void NoTapHidesAPrizeThatIsStillToCome()
    {
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles", "stories")));
        var prize = new BattlePrize(new RewardInfo { RewardType = RewardTypeId.Coin, Num = 100 });
        StoryCardRewardWindow.Show([.. Enumerable.Repeat(prize, 9)], RewardOccasion.ItemGet);
        var sheet = Windows.Find<StoryCardRewardWindow>()!;
        var (things, start) = (sheet.Node.FindDeep("Things")!, world.RealTime);
        while (!sheet.IsClosing)
        {
            Touch(TouchPhase.Began, Held);
            Touch(TouchPhase.Ended, Held);
        }
        Assert.Equal(9, things.Children.Count);
        Assert.InRange(world.RealTime - start, 0, 3);
    }

    /// <summary>Shows the button "Front" above the larger button "Behind". Returns the names of those that were clicked, too.</summary>
    private (Canvas Canvas, List<string> Answers) ShowTwoButtons()
    {
        world.Services[typeof(PointerSystem)] = new PointerSystem(world);
        var answers = new List<string>();
        var canvas = new Node("Canvas").Add<Canvas>();
        canvas.Node.GetOrAddRect().SizeDelta = world.Screen.Size;
        foreach (var (name, size) in ((string, float)[])[("Behind", 60), ("Front", 20)])
        {
            var button = new Node(name, canvas.Node);
            button.GetOrAddRect().SizeDelta = new Vector2(size);
            button.Add<TouchArea>();
            button.Add<Page>().With(() =>
            {
                answers.Add(name);
                if (name == "Front") button.SetActive(false);
            });
        }
        return (canvas, answers);
    }

    private void Tap(Node button, float rhythm, float age = 0)
    {
        var target = button.Get<ButtonBase>()!;
        target.OnPointerDown(new PointerEvent());
        Touch(TouchPhase.Began, Held, age);
        target.OnPointerUp(new PointerEvent());
        Touch(TouchPhase.Ended, rhythm - Held);
    }

    private void Touch(TouchPhase phase, float seconds, float age = 0)
    {
        world.Input.ReportTouch(1, phase, place, world.RealTime - age);
        for (; seconds > 0; seconds -= Screens.Frame)
        {
            world.Step(Screens.Frame);
            world.Input.NextFrame(world.RealTime);
        }
    }

    private sealed class Page : EngineBehaviour
    {
        public Node With(Action pressed)
        {
            BindButton(Node, pressed);
            return Node;
        }
    }
}
