using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Xunit;

namespace Rokkaku.Game.Tests.Framework;

/// <summary>Taps in the rhythm of real hands: nobody pays by one that was meant for something else, and none that is meant gets lost.</summary>
public class QuickHandTests
{
    private const float Held = 0.08f;

    private readonly World world = Screens.Open();

    [Theory]
    // Pressed twice, or again and again; then somebody who has read it.
    [InlineData(true, 0.25f, 9, -1)]
    [InlineData(true, 0.45f, 1, 1)]
    // A result is tapped along, and the offer comes by itself.
    [InlineData(false, 0.2f, 20, -1)]
    [InlineData(false, 0.45f, 9, -1)]
    [InlineData(false, 0.9f, 1, 1)]
    public void OnlyATapThatIsMeantForAQuestionAnswersIt(bool isAskedFor, float rhythm, int taps, int answer)
    {
        Asked<CommonDialog>? asked = null;
        if (isAskedFor) Tap(new Node("Page").Add<Page>().With(Ask), rhythm);
        else Tap(new Node("Sky").Add<ButtonBase>().Node, rhythm, Ask);
        for (var i = 0; i < taps; i++) Tap(asked!.Window!.Node.FindDeep("Two/Right/Main")!, rhythm);
        Assert.Equal(answer, asked!.Answer);

        void Ask() => asked = Windows.Ask(new DialogInfo("1000コイン？"));
    }

    /// <summary>On a slow computer a new page takes a while, and the taps of that while come after it.</summary>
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

    /// <summary>The first pick brings the button that gives them all.</summary>
    [Fact]
    public void WhoeverPicksQuicklyPicksAllAndGivesNothing()
    {
        world.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles", "home")));
        var frame = Screens.Make<HomeFrame>(world, "HeaderFooter");
        var (picked, given) = (0, 0);
        frame.Serve(_ => given++);
        frame.Show(HomeView.Page());
        world.Step(60, Screens.Frame);
        var gift = new Node("Gift").Add<Page>().With(() =>
        {
            picked++;
            frame.Show(HomeView.Page("あげる"));
        });
        var give = frame.Node.FindDeep(nameof(HomeScene.ButtonId.BattleOk))!;
        Tap(gift, 0.12f);
        Tap(give, 0.12f);
        for (var i = 0; i < 4; i++) Tap(gift, 0.12f);
        Assert.Equal((5, 0), (picked, given));
        Tap(give, 0.12f);
        Assert.Equal(1, given);
    }

    private void Tap(Node button, float rhythm, Action? meanwhile = null, float age = 0)
    {
        var target = button.Get<ButtonBase>()!;
        target.OnPointerDown(new PointerEvent());
        Touch(TouchPhase.Began, Held, age);
        target.OnPointerUp(new PointerEvent());
        meanwhile?.Invoke();
        Touch(TouchPhase.Ended, rhythm - Held);
    }

    private void Touch(TouchPhase phase, float seconds, float age = 0)
    {
        world.Input.Touch(1, phase, world.Screen.Size / 2, world.RealTime - age);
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
            Bind(Node, pressed);
            return Node;
        }
    }
}
