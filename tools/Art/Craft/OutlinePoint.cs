namespace Rokkaku.Art.Craft;

/// <summary>A point of an outline. Written (x, y), or (x, y, 1) where the outline has a corner.</summary>
public readonly record struct OutlinePoint(double X, double Y, bool Corner = false)
{
    public static implicit operator OutlinePoint((double X, double Y) p) => new(p.X, p.Y);
    public static implicit operator OutlinePoint((double X, double Y, int Corner) p) => new(p.X, p.Y, p.Corner != 0);

    public static OutlinePoint operator +(OutlinePoint a, OutlinePoint b) => new(a.X + b.X, a.Y + b.Y);
    public static OutlinePoint operator -(OutlinePoint a, OutlinePoint b) => new(a.X - b.X, a.Y - b.Y);
    public static OutlinePoint operator *(OutlinePoint a, double k) => new(a.X * k, a.Y * k);

    public double Length => Math.Sqrt(X * X + Y * Y);

    public static double Distance(OutlinePoint a, OutlinePoint b) => (b - a).Length;

    /// <summary>The point that lies a part of the way from a to b.</summary>
    public static OutlinePoint Between(OutlinePoint a, OutlinePoint b, double part = .5) => a + (b - a) * part;

    /// <summary>The direction from a to b, as a vector of length 1.</summary>
    internal static OutlinePoint Direction(OutlinePoint a, OutlinePoint b)
    {
        double length = Distance(a, b);
        return (b - a) * (1 / (length == 0 ? 1e-6 : length));
    }
}
