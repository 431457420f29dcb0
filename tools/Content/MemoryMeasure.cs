using System.Diagnostics;
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.StoryCards;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content;

/// <summary>Plays battle after battle from the home page, and prints how much memory the game uses at home.</summary>
internal sealed class MemoryMeasure(GameLoop loop, int battles, string[] situation)
{
    /// <summary>Only one frame in DrawnEvery is drawn. That saves time, but still loads pictures.</summary>
    private const int DrawnEvery = 40, HomeFrames = 240, Patience = 20;

    private PlayOptions next = new(situation);
    private int played, framesAtHome;
    private bool leaves;

    /// <summary>How far the server's clock is ahead. It jumps before each battle, so that the player has enough stamina.</summary>
    public static TimeSpan Ahead { get; private set; }

    public void Run()
    {
        for (long frame = 0; played <= battles; frame++)
        {
            loop.Renderer.IsDisabled = frame % DrawnEvery != 0;
            loop.Step(1 / 60f);
            if (frame % Patience == 0) Game.Framework.Ui.Windows.Find<ModalWindow>()?.Close();
            if (HomeScene.Instance is not { Pages.Current: not null } home) Play();
            else if (home.Pages.CurrentId == PageId.Mansion && !leaves) MeasureMemory();
            else if (frame % Patience == 0 && loop.World.Find<StoryCardList>() is { } contents) Press(LastIn(contents));
            else if (frame % Patience == 0) home.Buttons.OnClicked(WayFrom(home.Pages.CurrentId));
        }
    }

    /// <summary>Returns the button that leads on from a page, as players go: through the results, home, and into the next battle.</summary>
    private HomeScene.ButtonId WayFrom(PageId page) =>
        page == PageId.Mansion ? HomeScene.ButtonId.Battle
        : leaves || page is PageId.BattleResult or PageId.BattleResultUnit ? HomeScene.ButtonId.BattleOk : HomeScene.ButtonId.Back;

    private void MeasureMemory()
    {
        if (++framesAtHome != HomeFrames) return;
        GC.Collect();
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"after {played++} battles {process.WorkingSet64 / 1e6:0} MB, of them "
            + $"{GC.GetTotalMemory(false) / 1e6:0} MB of objects and {loop.Device.TextureBytes / 1e6:0} MB of pictures"));
        Ahead += TimeSpan.FromMinutes(30);
        next = new PlayOptions(situation);
        leaves = true;
    }

    private void Play()
    {
        (framesAtHome, leaves) = (0, false);
        next.Apply(loop.World);
    }

    /// <summary>Returns the last card in the table of contents. Event cards come first there, and some of them need another team.</summary>
    private static Node? LastIn(StoryCardList contents) => contents.Node.GetInChildren<ScrollView>()?.Content?.Children.LastOrDefault();

    private static void Press(Node? place)
    {
        var button = place?.Get<ButtonBase>();
        button?.OnPointerDown(new());
        button?.OnPointerUp(new());
    }

    /// <summary>The server's clock, which jumps ahead between battles.</summary>
    public sealed class Clock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
