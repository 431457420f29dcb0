namespace Rokkaku.Art.Craft;

/// <summary>The shadow of a piece of paper, written (down, blur, opacity). The higher the paper lies, the lower and softer its shadow.</summary>
public readonly record struct Shadow(double Down, double Blur, double Opacity)
{
    public static implicit operator Shadow((double Down, double Blur, double Opacity) s) => new(s.Down, s.Blur, s.Opacity);
}
