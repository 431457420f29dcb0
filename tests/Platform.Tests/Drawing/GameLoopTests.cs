using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Tests.Drawing;

[Collection(VirtualScreen.OneByOne)]
public class GameLoopTests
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
