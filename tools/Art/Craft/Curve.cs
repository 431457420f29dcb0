/*
 * Holds a cubic curve that `Outline` strings together, samples through `At` and reshapes through
 * `Map`, which moves only the four defining points.
 */
namespace Rokkaku.Art.Craft;

/// <summary>One Bézier curve of an outline: its start, its two control points and its end.</summary>
public readonly record struct Curve(OutlinePoint Start, OutlinePoint Leave, OutlinePoint Arrive, OutlinePoint End)
{
    /// <summary>
    /// Control points at the thirds make `At` advance evenly: from x = 0 to 3 they lie at 1 and 2,
    /// and `At(.5)` gives 1.5.
    /// </summary>
    public static Curve Straight(OutlinePoint a, OutlinePoint b) =>
        new(a, OutlinePoint.Between(a, b, 1 / 3.0), OutlinePoint.Between(b, a, 1 / 3.0), b);

    internal double RoughLength => OutlinePoint.Distance(Start, Leave) + OutlinePoint.Distance(Leave, Arrive) + OutlinePoint.Distance(Arrive, End);

    internal OutlinePoint At(double t)
    {
        double u = 1 - t, a = u * u * u, b = 3 * u * u * t, c = 3 * u * t * t, d = t * t * t;
        return new(a * Start.X + b * Leave.X + c * Arrive.X + d * End.X, a * Start.Y + b * Leave.Y + c * Arrive.Y + d * End.Y);
    }

    internal Curve Map(Func<OutlinePoint, OutlinePoint> to) => new(to(Start), to(Leave), to(Arrive), to(End));
}
