/*
 * Draws each cloth by cutting an outline with `Paper.Cut` and passing the strokes of folds and
 * hems as its `inside`. `Closed` and `Half` share the straight curtain of `Hang`, while `Above`,
 * `Side` and `Below` shape their own edges. In the outlines, a third value of 1 makes a point a
 * corner, and the curve runs smoothly through the others. Outlines run past the screen's sides, so
 * that their cut edges stay out of view there.
 */
namespace Rokkaku.Art.Scenery;

/// <summary>Draws the cloth of the theatre: red curtains, and the teal cloth at the foot of pages.</summary>
public static class Drapery
{
    /// <summary>Height at which the cloth at the foot of a page begins.</summary>
    public const double Foot = 988;

    private const string DarkFold = "#7E2F30";
    private const string LightFold = "#E58E7C";

    /// <summary>The strip of curtain at the top of a screen, with a golden hem.</summary>
    public static string Above(double height, int waves = 8, double width = ScreenWidth, string colour = Curtain)
    {
        const double Side = 14;
        double wave = width / waves;
        var rim = new List<OutlinePoint> { (-Side, -12, 1), (width + Side, -12, 1), (width + Side, height - 16, 1) };
        for (int i = 0; i < waves; i++)
        {
            // The rim goes on from the top right corner, so the waves run from right to left. With
            // a width of 800 and 8 waves, the first has its lowest point at 750 and ends in a
            // corner at 700.
            double x = width - (i + .5) * wave;
            rim.AddRange([(x, height), (x - wave / 2, height - 15, 1)]);
        }
        // The last wave ends at x 0. Its corner is replaced by one beyond the left side, to match
        // the right.
        rim[^1] = (-Side, height - 16, 1);
        // There is one group of folds more than waves, as the groups sit on the borders between
        // waves, both outer ones included.
        string folds = Repeat(waves + 1, i => Repeat(7, n =>
        {
            // k runs from -3 to 3, with light folds at -2, 0 and 2. The folds are 9 apart at the
            // top but only 3 at the hem, so they gather at the notch between two waves.
            int k = n - 3;
            return Pencil.Line([(i * wave + k * 9, -10), (i * wave + k * 6, height * .5), (i * wave + k * 3, height - 16)], k % 2 == 0 ? LightFold : DarkFold, 2.4, .3, .2);
        }));
        string hem = Repeat(waves, i =>
        {
            // The hem follows the rim about 5 units higher: 20 against 15 at the corners, 5.4
            // against 0 at the lowest point.
            double right = width - i * wave;
            return Pencil.Line([(right - 2, height - 20), (right - wave / 2, height - 5.4), (right - wave + 2, height - 20)], Gold, 4, 1, .04);
        });
        return Paper.Cut(SmoothShape(rim), colour, 2.4, inside: folds + hem, shadow: (4, 4, .45), step: 6);
    }

    /// <summary>A side curtain, tied at the height `tie`, where only the part `neck` of its width is left.</summary>
    public static string Side(bool left, double width = 96, double height = 306, double tie = 168, double neck = .38)
    {
        // Turns a distance from the screen's edge into an x. This mirrors one set of points for
        // both sides, and negative distances lie off the screen on either.
        double X(double fromEdge) => left ? fromEdge : ScreenWidth - fromEdge;
        // At the default width of 96, `gathered` is 36.48 and k is 1; k scales the band and tassel
        // with the curtain.
        double gathered = width * neck, k = width / 96;
        var curtain = SmoothShape([(X(-12), 10, 1), (X(width), 10, 1), (X(width * .93), tie * .42), (X(width * .63), tie * .76),
            (X(gathered), tie, 1),
            (X(gathered * 1.2), tie + (height - tie) * .35), (X(gathered * 1.45), height, 1), (X(-12), height, 1)]);
        var band = SmoothShape([(X(-12), tie - 12 * k, 1), (X(gathered * .5), tie - 3 * k), (X(gathered * 1.14), tie - 8 * k, 1), (X(gathered * 1.2), tie + 5 * k, 1),
            (X(gathered * .5), tie + 11 * k), (X(-12), tie + 3 * k, 1)]);
        // The band has to follow the curtain, as it hides the gap at the tie between the upper and
        // lower strokes of the folds.
        return Paper.Cut(curtain, Curtain, 2.5, inside: SideFolds(X, width, height, tie, gathered), shadow: (4, 6, .44), crayon: .16, step: 6)
            + Paper.Cut(band, Gold, 1.6, shadow: (3, 2, .4), crayon: .2) + Group(Tassel(), X(gathered * 1.05), tie + 8 * k, k);
    }

    /// <summary>A closed curtain, as large as the screen.</summary>
    public static string Closed() => Hang(ScreenWidth + 14, ScreenHeight, 0);

    /// <summary>The left half of a curtain that parts; the right one is its mirror image.</summary>
    public static string Half() => Hang(ScreenWidth / 2 + 2, 1012, 2.5, (5, 5, .5));

    /// <summary>A curtain that hangs down in straight folds from the upper left corner.</summary>
    private static string Hang(double right, double height, double edge, Shadow? shadow = null)
    {
        const double Fold = 32;
        // The extra fold covers the rest at the right: 100 / 32 gives 3, so four folds start at 0,
        // 32, 64 and 96.
        string folds = Repeat((int)(right / Fold) + 1, i => Each([(0, DarkFold, 7), (13, LightFold, 6)], fold =>
        {
            var (shift, colour, width) = fold;
            double x = i * Fold + shift;
            return Pencil.Line([(x, -4), (x + 3, height * .4), (x - 2, height * .8), (x + 1, height)], colour, width, .38, .05);
        }));
        string hem = Each([34, 52], up => Pencil.Line([(-4, height - up), (right, height - up)], Gold, up == 34 ? 9 : 3, 1, .01));
        // The box starts 14 above the screen. With an edge of 0, the closed curtain, it also ends
        // 14 below `height`; otherwise it ends exactly there.
        return Paper.Cut(RoundBox(-14, -14, right + 14, height + (edge == 0 ? 28 : 14), 0), Curtain, edge, Paper.NoLine, inside: folds + hem, dim: .2, shadow: shadow);
    }

    /// <summary>
    /// Draws each fold as two strokes, above and below the tie, with the same x where they meet.
    /// `place` is the mirroring function of `Side`, so distances here count from the screen's edge.
    /// </summary>
    private static string SideFolds(Func<double, double> place, double width, double height, double tie, double gathered)
    {
        // One pair of folds for about 17 units of width: 96 / 17 is 5.6, which gives 6.
        int count = (int)Math.Round(width / 17);
        return Repeat(count, i => Each([(0, DarkFold), (6 * Math.Sqrt(width / 96), LightFold)], fold =>
        {
            var (shift, colour) = fold;
            // The folds spread over the full width at the top but only over `gathered` at the tie.
            // By default x runs from 8 to 88 and `end` from 2 to 32.4.
            double x = (i + .5) * width / count, end = 2 + i * gathered / count;
            // The gap between dark and light shrinks to .4 of `shift` at the tie and opens fully
            // again at the foot, like pinched cloth.
            return Pencil.Line([(place(x + shift), 8), (place(x * .88 + shift), tie * .48), (place(end + shift * .4), tie)], colour, 3.3, .46, .1)
                + Pencil.Line([(place(end + shift * .4), tie + 6), (place(end * 1.25 + shift * .6), tie + (height - tie) * .4), (place(end * 1.5 + shift), height)], colour, 2.8, .46, .1);
        }));
    }

    /// <summary>
    /// Drawn around 0, 0, the point from which `Side` hangs it. The knob comes last to cover the
    /// top of the fringe.
    /// </summary>
    private static string Tassel() => Paper.SmallPiece(SmoothShape([(-4, 0), (4, 0), (7, 20), (0, 22), (-7, 20)]), Gold, (2, 1.6, .35),
        inside: Each([-2.4, 0, 2.4], x => Pencil.Line([(x, 4), (x * 1.6, 20)], DarkGold, 1.1, .8, .4))) + Paper.SmallPiece(Ellipse(0, -2, 5), Gold);

    /// <summary>The cloth at the foot of a page, with a lace edge.</summary>
    public static string Below()
    {
        const int Waves = 16;
        const double Side = 14, Deep = 200, Wave = ScreenWidth / Waves;
        // Each wave adds a smooth tip 9 above `Foot` and a corner 4 below it, from left to right,
        // so the last corner falls on the screen's right edge.
        var lace = Enumerable.Range(0, Waves).SelectMany(i => new OutlinePoint[] { (i * Wave + Wave / 2, Foot - 9), ((i + 1) * Wave, Foot + 4, 1) });
        // The holes share their x with the tips and lie 13 below them.
        string holes = Repeat(Waves, i => CommonParts.Dot((i + .5) * Wave, Foot + 4, 3.2, Edge, .9));
        string seam = Xml($"""<path d="M0 {Foot + 17}H{ScreenWidth}" stroke="{Edge}" stroke-width="1.6" stroke-dasharray="9 7" opacity=".55"/>""");
        return Paper.Cut(SmoothShape([(-Side, Foot + Deep, 1), (-Side, Foot + 4, 1), .. lace, (ScreenWidth + Side, Foot + Deep, 1)]), Cloth, 3,
            Paper.NoLine,
            inside: CommonParts.Dots((0, Foot + 24, ScreenWidth, Foot + 170), Lighter(Cloth, .22), 2, 22, .5) + holes + seam, shadow: (-3, 4, .4),
            step: 5);
    }
}
