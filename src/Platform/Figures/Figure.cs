using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Figures;

/// <summary>A jointed figure as content names it: the description of its parts, and the picture on which they lie.</summary>
public sealed record Figure(string Name, FigureSheet Sheet, Sprite Picture) : IAsset
{
    public void Release() => Picture.Release();

    public void ReleaseUnused() => Picture.ReleaseUnused();
}
