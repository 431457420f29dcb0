using System.Runtime.InteropServices;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Tests.Drawing;

[Collection(VirtualScreen.OneByOne)]
public partial class GameLoopTests
{
    /// <summary>A system that shuts down waits for no answer, and kills what still runs: then nothing is closed in order.</summary>
    [WindowFact]
    public void AGameThatAsksBeforeItClosesStillEndsWhenItIsToldTo()
    {
        var (world, asked) = (World.Current = new World(1), 0);
        using var loop = new GameLoop(world, new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        world.Closing = () => ++asked > 0;
        new Node("Player").Add<Impatient>().Window = loop.Window;
        loop.Run();
        Assert.Equal((1, false), (asked, world.IsQuitRequested));
    }

    /// <summary>
    /// As when somebody who has asked for the clipboard is gone before the answer.
    /// Without its own answer to that the program is gone, too.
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

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenScreen(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XDestroyWindow")]
    private static partial int CloseWindow(nint screen, nuint window);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseScreen(nint screen);

    /// <summary>First closes the window, and then ends the program.</summary>
    private sealed class Impatient : Component
    {
        private int frames;

        public Window? Window { get; set; }

        protected override void Update()
        {
            frames++;
            if (frames == 2) Window!.IsClosing = true;
            if (frames == 5) Window.Close();
            if (frames == 100) World.RequestQuit();
        }
    }
}
