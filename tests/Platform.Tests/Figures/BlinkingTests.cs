/*
 * Lets six figures that share one source of chance blink for ten seconds, and counts how many have
 * their eyes closed at once.
 */
using Rokkaku.Platform.Figures;

namespace Rokkaku.Platform.Tests.Figures;

public class BlinkingTests
{
    [Fact]
    public void FiguresThatAppearTogetherDontBlinkTogether()
    {
        var random = new Random(1);
        Blinking[] figures = [.. Enumerable.Range(0, 6).Select(_ => new Blinking(random))];
        var mostClosed = 0;
        for (var frame = 0; frame < 600; frame++)
        {
            // The ref makes Advance change the array's own elements.
            foreach (ref var figure in figures.AsSpan()) figure.Advance(1 / 60f);
            mostClosed = Math.Max(mostClosed, figures.Count(static figure => figure.IsClosed));
        }
        // At least 1 shows that somebody blinked at all.
        Assert.InRange(mostClosed, 1, 2);
    }
}
