using Rokkaku.Platform.Figures;
using SkiaSharp;

namespace Rokkaku.Art.Puppets;

/// <summary>Cuts a jointed figure along its joints and lays the parts out on one picture.</summary>
public static class FigureCutter
{
    /// <summary>Pixels between two parts on the picture. They keep neighbours apart when the picture is drawn smaller.</summary>
    private const int Gap = 4;

    /// <summary>Pixels per unit of the drawings.</summary>
    private const double Scale = 2;

    /// <summary>
    /// Cuts a figure that was drawn in several moods. The first mood gives the skeleton and the parts that are the same in all moods.
    /// </summary>
    public static CutFigure Cut((string Mood, PaperFigure Figure)[] figures)
    {
        var scraps = InOrder(figures).Select(layer => LayerImage.Of(layer.Layer, layer.Mood, Scale)).OfType<LayerImage>().ToArray();
        int[] first = [.. scraps.Select((scrap, i) => Array.FindIndex(scraps, 0, i + 1, scrap.LooksLike))];
        var (places, width, height) = LayOut(scraps, first.Distinct());
        FigurePart[] parts = [.. scraps.Select((scrap, i) => scrap.At(places[first[i]]!.Value))];
        var sheet = figures[0].Figure.Skeleton with { Scale = (float)Scale, Moods = [.. figures.Select(figure => figure.Mood)], Parts = parts };
        return new(sheet, Glue(scraps, places, width, height));
    }

    private static SKBitmap Glue(LayerImage[] scraps, SKPointI?[] places, int width, int height)
    {
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        for (int i = 0; i < scraps.Length; i++)
        {
            if (places[i] is { } place) canvas.DrawBitmap(scraps[i].Picture, place.X, place.Y, SKSamplingOptions.Default);
            scraps[i].Picture.Dispose();
        }
        return picture;
    }

    /// <summary>
    /// All layers from back to front. Layers of different moods are never seen together, so between two layers that all moods share
    /// the moods may follow one another.
    /// </summary>
    private static IEnumerable<(FigureLayer Layer, string? Mood)> InOrder((string Mood, PaperFigure Figure)[] figures)
    {
        var steady = figures[0].Figure.Layers.Where(layer => !layer.Moody).ToArray();
        for (int i = 0; i <= steady.Length; i++)
        {
            foreach (var (mood, figure) in figures)
                foreach (var layer in MoodyAfter(figure.Layers, i)) yield return (layer, mood);
            if (i < steady.Length) yield return (steady[i], null);
        }
    }

    private static IEnumerable<FigureLayer> MoodyAfter(FigureLayer[] layers, int steady)
    {
        foreach (var layer in layers)
        {
            if (!layer.Moody) steady--;
            else if (steady == 0) yield return layer;
        }
    }

    /// <summary>Places the parts in rows, the highest first, on a picture about as wide as high. Moods that look alike share one part.</summary>
    private static (SKPointI?[] Places, int Width, int Height) LayOut(LayerImage[] scraps, IEnumerable<int> different)
    {
        var pictures = different.Select(i => (Index: i, scraps[i].Picture.Width, scraps[i].Picture.Height)).OrderByDescending(picture => picture.Height).ToArray();
        int area = pictures.Sum(picture => (picture.Width + Gap) * (picture.Height + Gap));
        int width = Math.Max((int)Math.Sqrt(area) + Gap, pictures.Max(picture => picture.Width) + 2 * Gap);
        var places = new SKPointI?[scraps.Length];
        int x = Gap, y = Gap, row = 0;
        foreach (var picture in pictures)
        {
            if (x + picture.Width + Gap > width) (x, y, row) = (Gap, y + row + Gap, 0);
            places[picture.Index] = new(x, y);
            (x, row) = (x + picture.Width + Gap, Math.Max(row, picture.Height));
        }
        return (places, width, y + row + Gap);
    }
}
