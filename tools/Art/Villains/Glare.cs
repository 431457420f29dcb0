/*
 * Draws a pair of eyes with their eyebrows for a given mood. `Draw` goes over `Both` twice, first
 * for the eyes and then for the brows, so that a brow lies over either eye. `Eye` picks the inside
 * by mood, and `BrowHeights` gives the slope of the brow. The white takes its height from `Radius`
 * and its width from `half`, so the far eye is narrower than the near one but just as high.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>The eyes that all villains share: the places of the far and the near one, their height, and the radius of the near one.</summary>
internal sealed record Glare(double Far, double Near, double Y, double Radius)
{
    private const string Rim = "#5B4668";

    /// <summary>Heights of an eyebrow relative to the eye's radius: at the nose, in the middle and at the outer end.</summary>
    private static readonly Dictionary<Temper, (double Inner, double Middle, double Outer)> BrowHeights = new()
    {
        [Temper.Scared] = (1.9, 1.72, 1.2),
        [Temper.Dazed] = (1.62, 1.5, 1.1),
        [Temper.Grumpy] = (.84, 1.48, 1.6),
        [Temper.Vain] = (1.4, 1.72, 1.42),
        [Temper.Watching] = (1.4, 1.72, 1.42),
        [Temper.Worry] = (1.72, 1.55, 1.12),
        [Temper.Bold] = (1.1, 1.55, 1.62),
        [Temper.Attack] = (.7, 1.42, 1.95),
        [Temper.Hurt] = (1.78, 1.6, 1.08),
    };

    public string Lid { get; init; } = "#BDB0C8";

    public string Brow { get; init; } = "#57405E";

    public double BrowWidth { get; init; } = 11;

    public string Iris { get; init; } = "#C0693A";

    public bool Lashes { get; init; }

    public Spot Middle => new((Far + Near) / 2, Y);

    /// <summary>For both eyes: the place, the size relative to the near eye, and the side that is away from the nose.</summary>
    private (double X, double Size, int Outside)[] Both => [(Far, .86, -1), (Near, 1, 1)];

    /// <summary>
    /// A new mood needs its own entry in `BrowHeights`, or the lookup throws a
    /// `KeyNotFoundException`; `Eye` has a last case for moods it doesn't name.
    /// </summary>
    public string Draw(Temper temper) => Each(Both, eye => Eye(eye.X, Radius * eye.Size, eye.Outside, eye.Size, temper))
        + Each(Both, eye => Eyebrow(eye.X, Radius * eye.Size, eye.Outside, BrowHeights[temper]));

    private string Eye(double x, double half, int outside, double size, Temper temper)
    {
        var white = Ellipse(x, Y, half, Radius * 1.05);
        // The `switch` binds tighter than `+`, so it belongs to `temper` alone, and the shadow and
        // the white are drawn in each case. The last case needs `Clip`, because the lid is wider
        // than the eye.
        return Light.Cast(white, 2, 1.6, .28, 0) + Paper.Flat(white, "#FFFDF4") + temper switch
        {
            Temper.Hurt => Pencil.Inside(white, Rim, 1.6, .4, .9, 4) + Pencil.Line(
                [(x - half * .5 * outside, Y - Radius * .5), (x + half * .5 * outside, Y), (x - half * .5 * outside, Y + Radius * .5)],
                "#4A2C3A", Radius * .2, 1, .15, smooth: false, ends: (.6, .6)),
            Temper.Scared => Pencil.Inside(white, Rim, 1.8, .4, .9, 4) + Eyes.Bead(x - half * .22, Y - Radius * .28, half * .3, Radius * .34, Iris),
            Temper.Dazed => Pencil.Inside(white, Rim, 1.8, .4, .9, 4) + Spiral(x, half, size),
            _ => Clip(white, Look(x, half, temper)) + Pencil.Inside(white, Rim, 1.6, .4, .9, 4) + (Lashes ? FourLashes(x, half) : ""),
        };
    }

    /// <summary>
    /// `a` runs from .025 to .775 and sets both angle and distance, so the line turns by 14 * .75 =
    /// 10.5 radians, about 1.7 turns, and ends inside the white. `start` is the eye's size, so the
    /// two spirals begin at slightly different angles.
    /// </summary>
    private string Spiral(double x, double half, double start) => Pencil.Line(Enumerable.Range(1, 31).Select(i => i * .025).Select(a =>
    {
        var (sin, cos) = Math.SinCos(a * 14 + start);
        return new Spot(x + a * half * cos, Y + a * half * sin);
    }), "#57405E", Radius * .125, 1, .1);

    private string Look(double x, double half, Temper temper)
    {
        double iris = temper == Temper.Attack ? .3 : .42;
        var (lidHeight, opacity) = temper switch { Temper.Vain or Temper.Watching => (1.05, .95), Temper.Worry => (.3, .6), _ => (.72, .6) };
        // The lid's middle is 1.1 radii above the eye's, so its lower edge is 1.1 - `lidHeight`
        // above it: .05 radii for `Vain`, .38 by default and .8 for `Worry`. `Watching` gets the
        // lid without a bead.
        return Bits.Oval(x, Y - Radius * 1.1, half * 1.25, Radius * lidHeight, Lid, opacity)
            + (temper == Temper.Watching ? "" : Eyes.Bead(x - half * .3, Y + Radius * .22, half * iris, Radius * (iris + .1), Iris));
    }

    private string FourLashes(double x, double half) => Each<Spot>([(.45, .92), (.8, .66), (-.45, .92), (-.8, .66)], at =>
        Pencil.Line([(x + at.X * half, Y - at.Y * Radius), (x + at.X * half * 1.4, Y - at.Y * Radius * 1.34)], Brow, 3.4, 1));

    private string Eyebrow(double x, double half, int outside, (double Inner, double Middle, double Outer) height)
    {
        // The points run from the nose outwards. With a radius of 20, `Attack` puts them 14, 28.4
        // and 39 above the eye's middle, so the brow falls towards the nose.
        Spot[] brow = [(x - outside * half * 1.2, Y - Radius * height.Inner), (x, Y - Radius * height.Middle), (x + outside * half * 1.25, Y - Radius * height.Outer)];
        // The wider stroke comes first and leaves 2.5 units of edge on both sides of the brow.
        return Pencil.Line(brow, Edge, BrowWidth + 5, 1, .2, ends: (.7, .7)) + Pencil.Line(brow, Brow, BrowWidth, 1, .25, ends: (.6, .6));
    }
}
