using Rokkaku.Platform.Figures;
using SkiaSharp;

namespace Rokkaku.Art.Puppets;

/// <summary>A figure ready for the game: the description of its parts, and the picture on which they lie.</summary>
public sealed record CutFigure(FigureDescription Description, SKBitmap Picture) : IDisposable
{
    public void Dispose() => Picture.Dispose();
}
