/*
 * Holds a rectangle by its four edges, with y growing downwards, and derives new boxes from it
 * without changing it.
 */
namespace Rokkaku.Art.Craft;

/// <summary>The rectangle that a drawing covers.</summary>
public readonly record struct Box(double Left, double Top, double Right, double Bottom)
{
    public double Width => Right - Left;
    public double Height => Bottom - Top;

    public static implicit operator Box((double Left, double Top, double Right, double Bottom) b) => new(b.Left, b.Top, b.Right, b.Bottom);

    public Box Grown(double by) => new(Left - by, Top - by, Right + by, Bottom + by);

    public Box Moved(double x, double y) => new(Left + x, Top + y, Right + x, Bottom + y);

    public Box With(Box other) => new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    /// <summary>
    /// Starts from reversed extremes so that the first spot replaces them. Without spots they
    /// remain, and the box is inside out, so pass at least one. The third value of a spot is
    /// ignored.
    /// </summary>
    public static Box Around(IEnumerable<OutlinePoint> spots)
    {
        double left = double.MaxValue, top = double.MaxValue, right = double.MinValue, bottom = double.MinValue;
        foreach (var (x, y, _) in spots) (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        return new(left, top, right, bottom);
    }
}
