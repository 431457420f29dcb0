namespace Rokkaku.Art.Screens;

/// <summary>A screen, from its backdrop to what lies in front.</summary>
public sealed record Scene(params Layer[] Layers)
{
    public double Width { get; init; } = ScreenWidth;
    public double Height { get; init; } = ScreenHeight;

    public Picture Whole => new(Each(Layers, l => l.Drawing), Width, Height) { Grain = Picture.ScreenGrain };

    /// <summary>One layer as it lies on the screen. The grain lies over the whole screen, so a layer has none.</summary>
    public Picture Part(string layer)
    {
        var part = Layers.Single(l => l.Name == layer);
        return Picture.Thing(part.Drawing, part.Field ?? throw new ArgumentException($"'{layer}' has no picture of its own"));
    }
}
