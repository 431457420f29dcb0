namespace Rokkaku.Art.Craft;

/// <summary>One colour of a gradient, written (offset, colour) or (offset, colour, opacity).</summary>
public readonly record struct GradientStop(double Offset, string Colour, double Opacity = 1)
{
    public static implicit operator GradientStop((double Offset, string Colour) s) => new(s.Offset, s.Colour);
    public static implicit operator GradientStop((double Offset, string Colour, double Opacity) s) => new(s.Offset, s.Colour, s.Opacity);
}
