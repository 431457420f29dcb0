using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Content;

/// <summary>Presses buttons by their names at given moments, the upmost of several.</summary>
internal sealed class Taps(World world, IEnumerable<(string Button, float Seconds)> taps)
{
    private readonly Queue<(string Button, float Seconds)> waiting = new(taps);
    private readonly double start = world.Time;

    public void Press()
    {
        if (!waiting.TryPeek(out var tap) || world.Time - start < tap.Seconds) return;
        waiting.Dequeue();
        var button = world.FindAll<ButtonBase>().FindLast(b => b.Node.Name == tap.Button);
        if (button is null) Console.Error.WriteLine($"there is no button {tap.Button} at {tap.Seconds} s");
        button?.OnPointerDown(new());
        button?.OnPointerUp(new());
    }
}
