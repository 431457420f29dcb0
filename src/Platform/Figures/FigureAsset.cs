using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Figures;

/// <summary>A jointed figure: the description of its parts, and the picture that holds them all.</summary>
public sealed record FigureAsset(string Name, FigureDescription Description, Sprite Picture) : IAsset
{
    public void Release() => Picture.Release();

    public void ReleaseIfUnused() => Picture.ReleaseIfUnused();
}
