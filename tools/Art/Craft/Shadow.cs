namespace Rokkaku.Art.Craft;

/// <summary>The shadow of a piece of paper, written (down, blur, opacity): the higher the paper, the further and softer.</summary>
public readonly record struct Shadow(double Down, double Blur, double Opacity)
{
    public static implicit operator Shadow((double Down, double Blur, double Opacity) s) => new(s.Down, s.Blur, s.Opacity);
}
