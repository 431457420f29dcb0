namespace Rokkaku.Art.Craft;

/// <summary>One Bézier curve of an outline: its start, its two control points and its end.</summary>
public readonly record struct Curve(Spot Start, Spot Leave, Spot Arrive, Spot End)
{
    public static Curve Straight(Spot a, Spot b) => new(a, Spot.Between(a, b, 1 / 3.0), Spot.Between(b, a, 1 / 3.0), b);

    internal double RoughLength => Spot.Distance(Start, Leave) + Spot.Distance(Leave, Arrive) + Spot.Distance(Arrive, End);

    internal Spot At(double t)
    {
        double u = 1 - t, a = u * u * u, b = 3 * u * u * t, c = 3 * u * t * t, d = t * t * t;
        return new(a * Start.X + b * Leave.X + c * Arrive.X + d * End.X, a * Start.Y + b * Leave.Y + c * Arrive.Y + d * End.Y);
    }

    internal Curve Map(Func<Spot, Spot> to) => new(to(Start), to(Leave), to(Arrive), to(End));
}
