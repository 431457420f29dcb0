using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content;

/// <summary>Presses buttons by their names at given moments, the upmost of several. A number is a room of the house: "203:4" looks into it.</summary>
internal sealed class Taps(World world, IEnumerable<(string Button, float Seconds)> taps)
{
    private readonly Queue<(string Button, float Seconds)> waiting = new(taps);
    private readonly double start = world.Time;
    private bool hasPressed;

    public void Press()
    {
        // Gifts and news lie over the first button that is wanted, unless it is theirs.
        if (!hasPressed && waiting.TryPeek(out var first) && first.Button != "Tap") foreach (var window in world.FindAll<ModalWindow>()) window.Close();
        if (!waiting.TryPeek(out var tap) || world.Time - start < tap.Seconds) return;
        hasPressed = true;
        waiting.Dequeue();
        if (int.TryParse(tap.Button, out var room))
        {
            world.Find<Mansion>()?.Zoom(MansionScene.Instance?.FindRoom(room));
            return;
        }
        var button = world.FindAll<Selectable>().FindLast(b => b.Node.Name == tap.Button);
        if (button is null) Console.Error.WriteLine($"there is no button {tap.Button} at {tap.Seconds} s");
        button?.OnPointerDown(new());
        button?.OnPointerUp(new());
    }
}
