/*
 * Draws a villain's eyes and eyebrows for one temper. VillainFigure.Eyes puts a joint at Middle,
 * unless told another place, and calls Draw, which makes both eyes first and then both brows over
 * them. Eye picks what goes on the white: a chevron, a small bead, a spiral, or the lid and pupil
 * from Look, clipped to the white. The far eye's white is narrower but as tall as the near one's,
 * since only its width is scaled.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>The eyes that all villains share: the places of the far and the near one, their height, and the radius of the near one.</summary>
internal sealed record VillainEyes(double Far, double Near, double Y, double Radius)
{
    private const string Rim = "#5B4668";

    /// <summary>Heights of an eyebrow relative to the eye's radius: at the nose, in the middle and at the outer end.</summary>
    private static readonly Dictionary<VillainMood, (double Inner, double Middle, double Outer)> BrowHeights = new()
    {
        [VillainMood.Scared] = (1.9, 1.72, 1.2),
        [VillainMood.Dazed] = (1.62, 1.5, 1.1),
        [VillainMood.Grumpy] = (.84, 1.48, 1.6),
        [VillainMood.Vain] = (1.4, 1.72, 1.42),
        [VillainMood.Watching] = (1.4, 1.72, 1.42),
        [VillainMood.Worry] = (1.72, 1.55, 1.12),
        [VillainMood.Bold] = (1.1, 1.55, 1.62),
        [VillainMood.Attack] = (.7, 1.42, 1.95),
        [VillainMood.Hurt] = (1.78, 1.6, 1.08),
    };

    public string Lid { get; init; } = "#BDB0C8";

    public string Brow { get; init; } = "#57405E";

    public double BrowWidth { get; init; } = 11;

    public string Iris { get; init; } = "#C0693A";

    /// <summary>
    /// Takes effect only in the last case of Eye, so not when the villain is hurt, scared or dazed.
    /// </summary>
    public bool Lashes { get; init; }

    public OutlinePoint Middle => new((Far + Near) / 2, Y);

    /// <summary>For both eyes: the place, the size relative to the near eye, and the side that is away from the nose.</summary>
    private (double X, double Size, int Outside)[] Both => [(Far, .86, -1), (Near, 1, 1)];

    /// <summary>
    /// BrowHeights has no fallback: a temper without an entry there throws, while Eye would still
    /// draw it by its last case.
    /// </summary>
    public string Draw(VillainMood temper) => Each(Both, eye => Eye(eye.X, Radius * eye.Size, eye.Outside, eye.Size, temper))
        + Each(Both, eye => Eyebrow(eye.X, Radius * eye.Size, eye.Outside, BrowHeights[temper]));

    /// <summary>
    /// As outside is -1 for the far eye and 1 for the near one, the hurt chevrons mirror each
    /// other, with their tips away from the nose.
    /// </summary>
    private string Eye(double x, double half, int outside, double size, VillainMood temper)
    {
        var white = Ellipse(x, Y, half, Radius * 1.05);
        return Light.DropShadow(white, 2, 1.6, .28, 0) + Paper.Flat(white, "#FFFDF4") + temper switch
        {
            VillainMood.Hurt => Pencil.Inside(white, Rim, 1.6, .4, .9, 4) + Pencil.Line(
                [(x - half * .5 * outside, Y - Radius * .5), (x + half * .5 * outside, Y), (x - half * .5 * outside, Y + Radius * .5)],
                "#4A2C3A", Radius * .2, 1, .15, smooth: false, ends: (.6, .6)),
            VillainMood.Scared => Pencil.Inside(white, Rim, 1.8, .4, .9, 4)
                + Eyes.Bead(x - half * .22, Y - Radius * .28, half * .3, Radius * .34, Iris),
            VillainMood.Dazed => Pencil.Inside(white, Rim, 1.8, .4, .9, 4) + Spiral(x, half, size),
            _ => Clip(white, Look(x, half, temper)) + Pencil.Inside(white, Rim, 1.6, .4, .9, 4) + (Lashes ? FourLashes(x, half) : ""),
        };
    }

    /// <summary>
    /// The distance from the middle grows from .025 to .775 of half, over about 1.7 turns. Start is
    /// the eye's size, .86 or 1, so the two spirals begin at different angles.
    /// </summary>
    private string Spiral(double x, double half, double start) => Pencil.Line(Enumerable.Range(1, 31).Select(i => i * .025).Select(a =>
    {
        var (sin, cos) = Math.SinCos(a * 14 + start);
        return new OutlinePoint(x + a * half * cos, Y + a * half * sin);
    }), "#57405E", Radius * .125, 1, .1);

    private string Look(double x, double half, VillainMood temper)
    {
        double iris = temper == VillainMood.Attack ? .3 : .42;
        // The lid's centre lies 1.1 radii above the eye's, so a height of 1.05 brings its lower
        // edge to .05 radii above the middle, .72 to .38 and .3 to .8.
        var (lidHeight, opacity) = temper switch
        {
            VillainMood.Vain or VillainMood.Watching => (1.05, .95),
            VillainMood.Worry => (.3, .6),
            _ => (.72, .6),
        };
        return CommonParts.Oval(x, Y - Radius * 1.1, half * 1.25, Radius * lidHeight, Lid, opacity)
            + (temper == VillainMood.Watching ? "" : Eyes.Bead(x - half * .3, Y + Radius * .22, half * iris, Radius * (iris + .1), Iris));
    }

    private string FourLashes(double x, double half) => Each<OutlinePoint>([(.45, .92), (.8, .66), (-.45, .92), (-.8, .66)], at =>
        Pencil.Line([(x + at.X * half, Y - at.Y * Radius), (x + at.X * half * 1.4, Y - at.Y * Radius * 1.34)], Brow, 3.4, 1));

    private string Eyebrow(double x, double half, int outside, (double Inner, double Middle, double Outer) height)
    {
        // Heights count upwards from the eye's middle. With a radius of 18, the attack brow climbs
        // from 12.6 at the nose to 35.1 at the outer end, which makes a frown.
        OutlinePoint[] brow = [(x - outside * half * 1.2, Y - Radius * height.Inner), (x, Y - Radius * height.Middle), (x + outside * half * 1.25, Y - Radius * height.Outer)];
        return Pencil.Line(brow, Edge, BrowWidth + 5, 1, .2, ends: (.7, .7)) + Pencil.Line(brow, Brow, BrowWidth, 1, .25, ends: (.6, .6));
    }
}
