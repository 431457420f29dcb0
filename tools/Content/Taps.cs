using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>
/// Presses buttons at given moments. They are found by name, the topmost of several; "Hall1/Enter" is the one below Hall1.
/// "90x760>320x300" drags from one place of the picture to another for half a second, and lets go half a second later.
/// A number is a room of the house: "203:4" looks into it after 4 s. "@Ranking:5" opens that page, "Escape:9" presses the key.
/// </summary>
internal sealed class Taps(World world, IEnumerable<(string Button, float Seconds)> taps)
{
    private readonly Queue<(string Button, float Seconds)> waiting = new(taps);
    private readonly double start = world.RealTime;
    private const long Finger = 99;
    private const float Way = 0.5f;

    private bool hasPressed;
    private (Vector2 From, Vector2 To, double Since)? drag;

    public void Press()
    {
        Drag();
        // Closes gifts and news, which lie above the first button. They stay open for "Tap", which is a button of their own.
        if (!hasPressed && waiting.TryPeek(out var first) && first.Button != "Tap")
            foreach (var window in world.FindAll<ModalWindow>()) window.Close();
        if (!waiting.TryPeek(out var tap) || world.RealTime - start < tap.Seconds) return;
        hasPressed = true;
        waiting.Dequeue();
        if (tap.Button == nameof(Key.Escape))
        {
            world.Input.PressKey(Key.Escape);
            world.Input.ReleaseKey(Key.Escape);
            return;
        }
        if (int.TryParse(tap.Button, out var room))
        {
            world.Find<Mansion>()?.Zoom(MansionScene.Instance?.FindRoom(room));
            return;
        }
        if (tap.Button.StartsWith('@') && Enum.TryParse<PageId>(tap.Button[1..], out var page))
        {
            HomeScene.Instance?.Pages.RegisterNextPage(page);
            return;
        }
        if (tap.Button.Split('>') is [var from, var to])
        {
            drag = (Place(from), Place(to), world.RealTime);
            world.Input.ReportTouch(Finger, TouchPhase.Began, Place(from));
            return;
        }
        var button = world.FindAll<Selectable>().FindLast(b => $"/{b.Node}".EndsWith($"/{tap.Button}", StringComparison.Ordinal));
        if (button is null) Console.Error.WriteLine($"there is no button {tap.Button} at {tap.Seconds} s");
        else Press(button);
    }

    /// <summary>Presses a button with a touch. If its middle can't be touched, this is reported, and the button is pressed anyway.</summary>
    private void Press(Selectable button)
    {
        if (ButtonCheck.FindObstacle(button) is { } obstacle)
        {
            Console.Error.WriteLine(obstacle);
            button.OnPointerDown(new());
            button.OnPointerUp(new());
            return;
        }
        ButtonCheck.Tap(button);
    }

    /// <summary>Returns the place on the screen for one in a picture, which is counted from the upper left corner.</summary>
    private Vector2 Place(string words) =>
        words.Split('x') is [var x, var y]
            ? new(float.Parse(x, CultureInfo.InvariantCulture), world.Screen.Height - float.Parse(y, CultureInfo.InvariantCulture))
            : default;

    private void Drag()
    {
        if (drag is not var (from, to, since)) return;
        var share = (float)(world.RealTime - since) / Way;
        world.Input.ReportTouch(Finger, share < 2 ? TouchPhase.Moved : TouchPhase.Ended, Vector2.Lerp(from, to, Math.Min(share, 1)));
        if (share >= 2) drag = null;
    }
}
