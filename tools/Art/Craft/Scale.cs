namespace Rokkaku.Art.Craft;

/// <summary>How much larger something is drawn: one factor, or one for each direction.</summary>
public readonly record struct Scale(double X, double Y)
{
    public static implicit operator Scale(double both) => new(both, both);
    public static implicit operator Scale((double X, double Y) s) => new(s.X, s.Y);
}
