namespace Rokkaku.Art;

/// <summary>A drawing with its size, ready to become an image. `Grain` is the strength of the paper texture over it.</summary>
public sealed record Picture(string Body, double Width = ScreenWidth, double Height = ScreenHeight)
{
    public const double ScreenGrain = .42;
    public const double SheetGrain = .2;

    /// <summary>The part of the drawing that the picture shows; by default it begins at 0, 0.</summary>
    public Box? Shown { get; init; }
    public double Grain { get; init; }
    public double Scale { get; init; } = 1;

    public string Svg
    {
        get
        {
            var shown = Shown ?? (0, 0, Width, Height);
            string grain = Grain == 0 ? "" : Light.Grain(shown.Left, shown.Top, shown.Width, shown.Height, Grain);
            return Document(Body + grain, Width, Height, shown);
        }
    }

    public byte[] Png() => SvgRenderer.Png(Svg, Scale);

    /// <summary>Makes an overview sheet. It has less grain than a screen, so that it is easy to read.</summary>
    public static Picture Sheet(string body, double width, double height, double scale = 1) =>
        new(body, width, height) { Grain = SheetGrain, Scale = scale };

    /// <summary>Makes a picture of the part `shown` of a drawing, without grain.</summary>
    public static Picture Thing(string body, Box shown) => new(body, shown.Width, shown.Height) { Shown = shown };
}
