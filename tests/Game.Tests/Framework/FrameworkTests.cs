/*
 * Checks the state machine, screen scaling, tap effect, connecting icon, fades, buttons and camera
 * of the framework by stepping a world by hand. The world field fills World.Current before each
 * test body runs, and nodes are then made without naming a world. Two tests work in a world from
 * Screens.Open instead. MakeButton and Touch serve the tests that press a button through the
 * input, while Make and Pass serve the fade test.
 */
using System.Numerics;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests.Framework;

public class FrameworkTests
{
    private const float Frame = 1 / 60f;
    private readonly World world = World.Current = new World(1) { Log = _ => { } };

    [Fact]
    public void AStateReservedInATickIsEnteredAndTickedInTheNext()
    {
        var said = new List<string>();
        var machine = new Node("Scene").Add<StateMachine>();
        machine.Reset(5);
        for (var i = 0; i < 4; i++)
        {
            // The callbacks run after the loop has ended, so each needs its own copy; with i
            // itself they would all see 4.
            var id = i;
            machine.RegisterState(id, "State" + id,
                _ => said.Add("in" + id),
                m => { said.Add("tick" + id); if (id == 0) m.ReserveState(2); },
                _ => said.Add("out" + id));
        }
        // Id 4 fits into Reset(5), but the name State1 is taken, so the registration is refused
        // and the id stays empty. Reserving it further down therefore leaves state 2 and ends with
        // no current state.
        Assert.False(machine.RegisterState(4, "State1", null, null, null));
        machine.Tick();
        Assert.Equal(-1, machine.CurrentStateId);
        machine.Tick();
        // Nothing here reserves state 0; the machine starts there by itself. Its tick reserves 2,
        // and the log already holds the whole change after the second call of Tick.
        Assert.Equal(["in0", "tick0", "out0", "in2", "tick2"], said);
        Assert.Equal((2, 0), (machine.CurrentStateId, machine.CurrentState!.PreviousStateId));
        machine.ReserveState(4);
        machine.Tick();
        Assert.Null(machine.CurrentState);
        Assert.Equal("out2", said[^1]);
    }

    /// <summary>
    /// Heights follow from the width of 640: 640 * 2340 / 1080 = 1386.67. A square screen is too
    /// wide for that, so the height stays at 854 and the game gets a share of 640 / 854 = 0.7494,
    /// with (1 - 0.7494) / 2 = 0.1253 free on each side. Exactly 16:9 does not count as over 16:9.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1137.78f, 640, 0, 1, false)]
    [InlineData(1080, 2340, 1386.67f, 640, 0, 1, true)]
    [InlineData(1000, 1000, 854, 854, 0.1253f, 0.7494f, false)]
    public void TheGameIsAlways640Wide(int width, int height, float gameHeight, float screenWidth, float x, float share, bool isTall)
    {
        (world.Screen.Width, world.Screen.Height) = (width, height);
        var screen = ScreenManager.Instance;
        Assert.Equal(640, screen.VirtualGameWidth);
        Assert.Equal(gameHeight, screen.VirtualGameHeight, 0.01f);
        Assert.Equal(screenWidth, screen.VirtualScreenWidth, 0.01f);
        Assert.Equal(x, screen.ViewportRect.X, 0.0001f);
        Assert.Equal(share, screen.ViewportRect.Width, 0.0001f);
        Assert.Equal(isTall, ScreenManager.IsOver_16_9());
        var point = new Vector2(width * 0.3f, height * 0.8f);
        Assert.Equal(point.X, screen.VirtualGamePosToScreenPos(screen.ScreenPosToVirtualGamePos(point)).X, 0.01f);
    }

    [Theory]
    [InlineData(640, 1138, false)]
    [InlineData(1000, 1000, false)]
    [InlineData(1138, 640, true)]
    public void ScrapsOfPaperFlyUpUnderTheFinger(int width, int height, bool isOnSide)
    {
        var game = Screens.Open();
        (game.Screen.Width, game.Screen.Height) = (width, height);
        game.Step(Frame);
        ScreenManager.Instance.SetLandscape(isOnSide);
        UIManager.Instance.tapParticleTemplate = game.Assets.Load<Platform.Templates.Template>("TapEffect");
        var finger = game.Screen.Size * new Vector2(0.3f, 0.8f);
        UIManager.Instance.PlayTapParticle(finger);
        var scraps = game.Find<TapParticle>()!;
        // The effect is placed in the units of its canvas, so its position is turned back into
        // pixels before it is compared with the finger. Half a pixel is allowed for rounding.
        Assert.Equal(0, Vector2.Distance(finger, scraps.Get<Canvas>()!.WorldToScreen(scraps.Node.WorldPosition)), 0.5f);
    }

    [Fact]
    public void TheConnectingIconCountsItsHolders()
    {
        var icon = new Node("Icon").Add<ConnectingIcon>();
        // The second release in a row must not bring the count below zero. If it went to -1, the
        // last hold would only raise it to 0 and the icon would stay hidden.
        foreach (var (hold, shown) in ((bool, bool)[])[(true, true), (true, true), (false, true), (false, false), (false, false), (true, true)])
        {
            icon.SetActive(hold);
            Assert.Equal(shown, icon.Node.IsActiveSelf);
        }
    }

    /// <summary>Giving up a paused battle sends a request while game time stands still.</summary>
    [Fact]
    public void TheConnectingIconAlsoAppearsWhileGameTimeIsStopped()
    {
        var game = Screens.Open();
        Engine.Setup();
        game.Step(Frame);
        var icon = UIManager.ConnectingIcon!.Node;
        game.TimeScale = 0;
        var timer = new ConnectingIconTimer(WebApiManager.Instance);
        // The icon waits about one second of real time: after 55 frames (0.92 s) it is still
        // hidden, after 65 (1.08 s) it is shown. With TimeScale at 0, a timer on game time would
        // never get there.
        game.Step(55, Frame);
        Assert.False(icon.IsActiveSelf);
        game.Step(10, Frame);
        Assert.True(icon.IsActiveSelf);
        timer.End();
        Assert.False(icon.IsActiveSelf);
    }

    [Fact]
    public void ALoadingFadeEndsBlackAndOpensInTheNextScene()
    {
        var manager = new Node("Ui").Add<UIManager>();
        manager.FadeTemplate = Make("Fade", """<Object><Animator Motions="FadeMotions" /><FadeController FadeAnim="." /></Object>""");
        manager.loadingTemplate = Make("Loading", "<Object><LoadingWindow /></Object>");
        manager.InitializeUITemplates();
        var fade = UIManager.FadeController!;
        Assert.Equal(FadeController.EState.Black, fade.CurrentState);
        var passed = Pass(fade, FadeController.EState.FadeIn, FadeController.EState.None);
        Assert.Equal("FadeIn None", passed);
        // This request ends in Black and never reaches None, so Pass watches for its full 200
        // frames. That also proves that the fade stays black while the loading window is up.
        Assert.Equal("FadeOut FadeIn Black", Pass(fade, FadeController.EState.FadeOutAndLoading, FadeController.EState.None));
        Assert.True(UIManager.LoadingWindow!.IsShown);
        fade.StartState(FadeController.EState.Black, false, 1);
        Assert.Equal("Black", Pass(fade, FadeController.EState.BlackAndLoading, FadeController.EState.None));
        // The same request gave only "FadeIn None" above. With the loading window shown, the fade
        // first covers it with FadeOut, so that the window can vanish unseen before the new scene
        // opens.
        Assert.Equal("FadeOut FadeIn None", Pass(fade, FadeController.EState.FadeIn, FadeController.EState.None));
        Assert.False(UIManager.LoadingWindow.IsShown);
    }

    [Fact]
    public void AHeldButtonFiresAgainAndAgain()
    {
        var button = MakeButton<ButtonEx>();
        var at = new List<float>();
        var start = 0f;
        button.onLongPress += () => at.Add(MathF.Round(((float)world.Time - start) * 10) / 10);
        // Touch steps the world once before the button can react, so the press counts from one
        // frame later. The callback reads this variable when it fires, not when it is added.
        start = (float)world.Time + Frame;
        Touch(TouchPhase.Began);
        world.Step(59, Frame);
        Touch(TouchPhase.Ended);
        world.Step(60, Frame);
        // The button fires at once, again after half a second and then every 0.2 s. The finger is
        // down for 60 frames, and the second that follows the release must add nothing.
        Assert.Equal([0, 0.5f, 0.7f, 0.9f], at);
    }

    /// <summary>The buttons of skills are switched off and on in the middle of a battle.</summary>
    [Fact]
    public void APressThatEndsWhileTheButtonIsOffIsForgotten()
    {
        var button = MakeButton<ButtonBase>();
        var clicks = 0;
        button.onReleased += () => clicks++;
        // Covers both orders: switched off between press and release, and pressed while off but
        // released while on. Neither may count as a click.
        foreach (var isOnAtStart in (bool[])[true, false])
        {
            button.Interactable = isOnAtStart;
            Touch(TouchPhase.Began);
            button.Interactable = !isOnAtStart;
            Touch(TouchPhase.Ended);
        }
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void OneButtonOfAGroupIsSelectedAndATogglePressedAgainLetsGo()
    {
        var group = new Node("Group").Add<SelectButtonGroup>();
        ButtonBase[] buttons = [.. Enumerable.Range(0, 2).Select(i => MakeSelect(group.Node))];
        var changes = new List<string>();
        group.onSelectChange = (now, before) => changes.Add($"{Array.IndexOf(buttons, now)} {Array.IndexOf(buttons, before)}");
        buttons[0].SetSelected(true, false, false);
        buttons[1].SetSelected(true, false, false);
        Assert.Equal((false, true), (buttons[0].IsSelected, buttons[1].IsSelected));
        buttons[1].SetSelected(true, false, false);
        Assert.True(buttons[1].IsDoubleSelected);
        Assert.Null(group.GetSelectedButton());
        // IndexOf gives -1 for null, so "0 -1" means that nothing was selected before. Letting go
        // of the toggle reports -1 on both sides, so a listener does not learn from it which
        // button was released.
        Assert.Equal(["0 -1", "1 0", "-1 -1"], changes);
    }

    [Fact]
    public void TheCameraCoversTheSameShareOfItsWayAtAnyFrameRate()
    {
        foreach (var rate in (int[])[30, 60])
        {
            var rig = new Node("Camera").Add<MainCamera>();
            world.Step(0);
            rig.SetTargetCamera(new Vector3(100, 20, 0), Quaternion.Identity, 47.5f);
            world.Step(rate, 1f / rate);
            // In each sixtieth of a second 0.975 of the remaining way is left, so after one second
            // about 21.9 of 100 remain. At 30 frames a second one step has to cover two such
            // parts, 0.975 * 0.975.
            Assert.Equal(100 * MathF.Pow(0.975f, 60), 100 - rig.CurrentPose.LookAt.X, 0.05f);
            // The next round steps the same world, so the first rig must be gone by then.
            rig.Node.DestroyNow();
        }
    }

    [Fact]
    public void AnglesStayWithinATurn()
    {
        // A negative angle gains a full turn, -90 + 360 = 270, and whole turns give 0 and not 360.
        Assert.Equal(270, EngineBehaviour.NormalizeUnsignedDegrees(-90));
        Assert.Equal(0, EngineBehaviour.NormalizeUnsignedDegrees(720));
        Assert.Equal(-180, EngineBehaviour.NormalizeSignedDegrees(0));
    }

    /// <summary>
    /// Starts the request and lists each state once, in the order in which it was seen, until the
    /// end state is reached. The limit of 200 frames is far more than the clips of 0.2 s need, and
    /// it also ends requests that never come to the end state.
    /// </summary>
    private static string Pass(FadeController fade, FadeController.EState request, FadeController.EState end)
    {
        fade.StartState(request, false, 1);
        var passed = new List<FadeController.EState> { fade.CurrentState };
        for (var i = 0; i < 200 && fade.CurrentState != end; i++)
        {
            fade.World.Step(Frame);
            if (passed[^1] != fade.CurrentState) passed.Add(fade.CurrentState);
        }
        return string.Join(' ', passed);
    }

    private static Platform.Templates.Template Make(string name, string xml)
    {
        var assets = World.Current.Assets;
        // The reader and the motions are shared by all templates of a world, so only the first
        // call adds them.
        if (!assets.Has("FadeMotions"))
        {
            _ = new Platform.Templates.XmlAssetReader(assets, new Platform.Templates.ComponentTypes(typeof(FadeController).Assembly));
            Add("FadeClip", """<Clip length="0.2" />""");
            // A state with a clip moves on to its exit state when the clip ends; None and Black
            // have neither and stay until something else is requested.
            Add("FadeMotions", """
                <Motions><Layer default="None"><State name="None" /><State name="FadeOut" clip="FadeClip" exit="Black" />
                <State name="Black" /><State name="FadeIn" clip="FadeClip" exit="None" />
                <State name="CurtainFalls" clip="FadeClip" exit="Black" /><State name="CurtainSwaps" clip="FadeClip" exit="None" />
                <State name="CurtainRises" clip="FadeClip" exit="None" /></Layer></Motions>
                """);
        }
        Add(name, xml);
        return assets.Load<Platform.Templates.Template>(name)!;

        void Add(string file, string text) => assets.AddSource(new Platform.Assets.AssetSource(
            file, [new Platform.Assets.AssetFile(file + ".xml", () => System.Text.Encoding.UTF8.GetBytes(text))]));
    }

    private static ButtonBase MakeSelect(Node parent)
    {
        var button = new Node("Button", parent).Add<ButtonBase>();
        button.ButtonType = EButtonType.Button_Type_Select_Toggle;
        button.Node.Add<Animator>();
        return button;
    }

    private T MakeButton<T>() where T : Component, new()
    {
        // Without a pointer system the reported touches would not reach the button. The button
        // keeps its default place on the canvas, and Touch always aims at the middle of the
        // screen.
        _ = new PointerSystem(world);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var node = new Node("Button", canvas);
        node.GetOrAddRect().Size = new Vector2(100);
        node.Add<TouchArea>();
        return node.Add<T>();
    }

    private void Touch(TouchPhase phase)
    {
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(0, phase, world.Screen.Size / 2);
        world.Step(Frame);
        // Tests go on stepping the world without touching the input, so the frame of this touch is
        // closed here. Otherwise the steps that follow would still run with its phase.
        world.Input.NextFrame(world.RealTime);
    }
}
