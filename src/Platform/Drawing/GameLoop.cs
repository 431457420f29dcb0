using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Drawing;

/// <summary>Runs a world in a window.</summary>
public sealed class GameLoop : IDisposable
{
    private const float MaxFrameSeconds = 0.1f;

    /// <summary>If more time than this passes between two frames, the computer is taken to have slept.</summary>
    private static readonly TimeSpan MinDetectedComputerSleep = TimeSpan.FromSeconds(5);

    private readonly PicturePreloader picturePreloader = new();
    private string? lastSceneName;
    private double lastStepTime;
    private DateTimeOffset? lastStepDate;
    private bool isPausedAfterSleep;

    public GameLoop(World world, WindowOptions options)
    {
        UnusedMemory.ConfigureAllocator();
        World = world;
        X11ErrorHandler.Log = message => world.Log(message);
        Window = new Window(options);
        Device = new Device(Window.Gl);
        world.Input = Window.Input;
        world.Services[typeof(Window)] = Window;
        world.Services[typeof(PicturePreloader)] = picturePreloader;
        UpdateScreenInfo();
        world.Services[typeof(PointerSystem)] = new PointerSystem(world);
        Renderer = new WorldRenderer(world, Device);
        lastStepTime = Window.Time;
        Window.FrameRequested += Step;
    }

    public World World { get; }

    public Window Window { get; }

    public Device Device { get; }

    public WorldRenderer Renderer { get; }

    public bool IsClosing { get; set; }

    internal TimeProvider SystemClock { get; init; } = TimeProvider.System;

    public void Run()
    {
        while (!IsClosing && !ShouldWindowClose() && !World.IsQuitRequested) Step();
        World.RunQuittingHooks();
    }

    /// <summary>Runs one frame, for the time that has passed since the last one, but at most <see cref="MaxFrameSeconds"/>.</summary>
    public void Step()
    {
        var (now, today) = (Window.Time, SystemClock.GetUtcNow());
        // The window's clock may stop while the computer sleeps, so the system's clock counts, too.
        var slept = today - lastStepDate is { } away && away > MinDetectedComputerSleep ? away : TimeSpan.Zero;
        var passed = Math.Max(now - lastStepTime, slept.TotalSeconds);
        (lastStepTime, lastStepDate) = (now, today);
        // After a sleep, the window counts as paused at least until the next touch or key press: the lock screen may still cover it.
        isPausedAfterSleep = slept > TimeSpan.Zero || (isPausedAfterSleep && World.Input is { TouchCount: 0, KeyStrokes.Count: 0 });
        // After a very long frame the game falls behind rather than jumps ahead.
        var seconds = Math.Min((float)passed, MaxFrameSeconds);
        World.AddElapsedWallTime(passed - seconds);
        Step(seconds);
    }

    public void Step(float seconds)
    {
        World.RunSafely(TakeInput);
        World.Step(seconds);
        World.RunSafely(Present);
    }

    public void Dispose()
    {
        Device.Dispose();
        Window.Dispose();
    }

    private void TakeInput()
    {
        Window.Poll();
        UpdateScreenInfo();
    }

    private void Present()
    {
        // Frees the memory of the scene that was left. In the first frame there is none.
        if (lastSceneName is not null && lastSceneName != World.SceneName) UnusedMemory.ReturnAll();
        lastSceneName = World.SceneName;
        Window.Present();
        picturePreloader.UploadUnpacked(Device);
    }

    private bool ShouldWindowClose()
    {
        if (Window is { IsClosing: true, ClosesWithoutAsking: false } && World.WindowCloseHandler?.Invoke() == true) Window.IsClosing = false;
        return Window.IsClosing;
    }

    private void UpdateScreenInfo()
    {
        World.Screen.Width = Window.Width;
        World.Screen.Height = Window.Height;
        World.Input.WindowScale = World.Screen.Scale;
        World.Screen.IsWindowPaused = Window.IsPaused || isPausedAfterSleep;
        World.Screen.IsWindowActive = Window is { IsFocused: true, IsPaused: false };
        var safe = Window.SafeArea;
        World.Screen.SafeArea = new System.Numerics.Vector4(safe.X, safe.Y, safe.Width, safe.Height);
    }
}
