using Rokkaku.Art.Screens;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws what unfolds above the house when it reaches a new level: a ball of gold paper, which opens and lets down a scroll with the news.
/// </summary>
internal static class Celebration
{
    private const double Radius = 88;

    public static readonly OrderedDictionary<string, (Func<string> Draw, Box Field)> All = new()
    {
        ["half"] = (Half, (-104, -10, 14, 192)),
        ["streamers"] = (Streamers, (-190, -20, 190, 330)),
        ["scroll"] = (Scroll, (-136, -16, 136, 296)),
        ["rays"] = (Rays, (0, 0, ScreenWidth, 664)),
    };

    /// <summary>The left half of the gold ball. It hangs from 0, 0.</summary>
    private static string Half()
    {
        var rim = Enumerable.Range(0, 11).Select(i => double.DegreesToRadians(105 + i * 15)).Select(angle => new OutlinePoint(Radius * Math.Cos(angle), Radius + Radius * Math.Sin(angle)));
        string comb = Repeat(8, y => Repeat(5, x => Xml($"""<path d="{Hexagon(.34).Move((x - 4) * 31 + y % 2 * 15.5, y * 25.5)}" fill="none" stroke="#FFF3C4" stroke-width="2" opacity=".75"/>""")));
        return Paper.Cut(SmoothShape([(0, 2 * Radius, 1), .. rim, (0, 0, 1)]), Gold, 3, lineWidth: 1.6, inset: 4, inside: comb, lit: .45, shadow: (6, 8, .45), crayon: .25)
            + Paper.Cut(Ellipse(0, Radius, Radius * .27, Radius), "#F6E2B4", 2.6, DarkGold, 1.3, dim: .2);
    }

    /// <summary>Paper streamers, each of which curls differently.</summary>
    private static string Streamers()
    {
        var chance = new SeededRandom(8);
        return Repeat(10, i =>
        {
            double side = i % 2 == 0 ? 1 : -1, x = side * (46 + i * 10), length = chance.Between(150, 270), wide = chance.Between(9, 15);
            return Pencil.EdgedStrip([.. Enumerable.Range(0, 9).Select(k => new OutlinePoint(x + side * 26 * k / 8 + wide * Math.Sin(k * 1.35 + i), 24 + length * k / 8))], Widgets.Gauges.Flags[i % 7], 5.4);
        });
    }

    private static string Scroll()
    {
        const double Wide = 212, High = 276;
        return Paper.Cut(RoundBox(-Wide / 2, -6, Wide, High, 4), "#FFFBF0", 3, "#C98E62", 1.5, 7, Light.Rays(0, 134, 190, 22, "#FBD98A", .42), .3, .04, shadow: (6, 8, .45))
            + Paper.Cut(RoundBox(-Wide / 2 - 10, High - 14, Wide + 20, 16, 7), "#B5544B", 2.4, shadow: (4, 4, .42), crayon: .25) + Each([-1, 1], side => Paper.Cut(Ellipse(side * (Wide / 2 + 12), High - 6, 9), Gold, 2))
            + Light.Patch(0, 134, 84, 50, "#FFE27A", 16, .8);
    }

    /// <summary>Rays of light behind the ball, and flying confetti.</summary>
    private static string Rays()
    {
        var chance = new SeededRandom(4);
        var (fading, light) = Light.Gradient(320, 142, 520, [(0, "#FFFBE6"), (.5, "#FFFBE6"), (1, "#FFFBE6", 0)]);
        return fading + Light.Rays(320, 142, 520, 28, light, .3, Math.PI / 56)
            + Repeat(50, i => Group(ResultParts.Scrap(i, 6), chance.Between(14, 626), chance.Between(150, 470), turn: chance.Between(0, 180)));
    }
}
