using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Ui;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Tests.Drawing;

[Collection(VirtualScreen.OneByOne)]
public partial class GameLoopTests
{
    /// <summary>A system that shuts down kills programs that wait for an answer. So the game must then end without asking the player.</summary>
    [WindowFact]
    public void AGameThatAsksBeforeItClosesStillEndsWhenItIsToldTo()
    {
        var (world, asked) = (World.Current = new World(1), 0);
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        world.WindowCloseHandler = () => ++asked > 0;
        new Node("Player").Add<Impatient>().Window = loop.Window;
        loop.Run();
        Assert.Equal((1, false), (asked, world.IsQuitRequested));
    }

    /// <summary>
    /// A request to X11 fails if another program asks for the clipboard and ends before the answer. Without an error handler of its own the game
    /// would end, too.
    /// </summary>
    [WindowFact]
    public void AGameGoesOnWhenTheScreenRefusesARequest()
    {
        if (!OperatingSystem.IsLinux()) return;
        var (world, told) = (World.Current = new World(1), new List<string>());
        world.Log = told.Add;
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        var screen = OpenScreen(null);
        CloseWindow(screen, 1);
        CloseScreen(screen);
        Assert.Contains("BadWindow", Assert.Single(told));
    }

    /// <summary>While the player holds the window, Windows doesn't return from its events, but asks for frames.</summary>
    [WindowFact]
    public unsafe void AGameGoesOnWhileItsWindowIsHeld()
    {
        var (world, frames, taps) = (World.Current = new World(1), 0, 0);
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        loop.Step();
        world.InputReadRequested += () =>
        {
            if (world.Input.TouchCount > 0 && world.Input.GetTouch(0).IsOver) taps++;
            if (++frames == 6) throw new TimeoutException();
        };
        world.Input.ReportTouch(0, TouchPhase.Began, default);
        world.Input.ReportTouch(0, TouchPhase.Ended, default);
        Hold();
        loop.Step();
        Assert.Equal((4, 1), (frames, taps));
        Hold();
        Assert.Throws<TimeoutException>(loop.Step);
        Assert.Equal(6, frames);
    }

    /// <summary>
    /// After the computer has slept, the player counts as away until she touches the game or presses a key, because the lock screen may cover it. A
    /// clock that is set back doesn't count as sleep.
    /// </summary>
    [WindowFact]
    public void WhoeverLetsTheComputerSleepIsAwayUntilTheyTouchTheGame()
    {
        var (world, clock) = (World.Current = new World(1), new Clock());
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false }) { SystemClock = clock };
        foreach (var (seconds, isTouched, isAway) in new[]
        {
            (0, false, false), (4, false, false), (-3600, false, false), (12, false, true), (0, false, true), (0, true, true), (0, false, false),
        })
        {
            clock.Time += TimeSpan.FromSeconds(seconds);
            loop.Step();
            Assert.Equal(isAway, world.Screen.IsWindowPaused);
            if (isTouched) world.Input.ReportTouch(0, TouchPhase.Began, default);
        }
        Assert.InRange(world.ElapsedWallTime, 12, 15);
    }

    /// <summary>The left mouse button works like a finger. With another button or none, the mouse drags nothing.</summary>
    [WindowFact]
    public void MouseAndFingerDragWhatLiesBelowThem()
    {
        var (world, places) = (World.Current = new World(1), new List<Vector2>());
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        var list = new Node("List", new Node("Canvas").Add<Canvas>().Node).Add<DragTrigger>();
        list.Node.GetOrAddRect().Size = new Vector2(200, 200);
        list.Node.Add<TouchArea>();
        list.Dragged += pointer => places.Add(pointer.Position);
        loop.Step();
        foreach (var button in (SDLButton[])[SDLButton.SDL_BUTTON_RIGHT, SDLButton.SDL_BUTTON_LEFT])
        {
            Press(button, true, 50, 150);
            Move(50, 100);
            Move(100, 50);
            Press(button, false, 100, 50);
            Move(10, 10);
        }
        Assert.Equal([new(50, 100), new(100, 150)], places);
        places.Clear();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.25f, 0.75f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.25f, 0.5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.5f, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 0.5f, 0.25f);
        Assert.Equal([new(50, 100), new(100, 150)], places);

        void Press(SDLButton button, bool isDown, float x, float y) => Send(new()
        {
            button = new()
            {
                type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                button = (byte)button,
                down = isDown,
                x = x,
                y = y,
            },
        });

        void Move(float x, float y) => Send(new() { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = x, y = y } });

        void Touch(SDL_EventType type, float x, float y) => Send(new() { tfinger = new() { type = type, x = x, y = y } });

        unsafe void Send(SDL_Event happened)
        {
            SDL_PushEvent(&happened);
            loop.Step();
        }
    }

    /// <summary>Runs <see cref="AskForFrames"/> while the game loop reads its events.</summary>
    private static unsafe void Hold()
    {
        var other = new Thread(() => SDL_RunOnMainThread(&AskForFrames, 0, false));
        other.Start();
        other.Join();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void AskForFrames(nint data)
    {
        var ask = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
        for (var i = 0; i < 3; i++) SDL_PushEvent(&ask);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenScreen(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XDestroyWindow")]
    private static partial int CloseWindow(nint screen, nuint window);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseScreen(nint screen);

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Time { get; set; } = DateTimeOffset.UnixEpoch;

        public override DateTimeOffset GetUtcNow() => Time;
    }

    /// <summary>Asks to close the window as a player does, and then ends the program as the system does.</summary>
    private sealed class Impatient : Component
    {
        private int frames;

        public Window? Window { get; set; }

        protected override void Update()
        {
            frames++;
            if (frames == 2) Window!.IsClosing = true;
            if (frames == 5) Window.Quit();
            if (frames == 100) World.RequestQuit();
        }
    }
}
