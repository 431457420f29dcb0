using System.Runtime.InteropServices;
using Rokkaku.Platform.Figures;
using SkiaSharp;

namespace Rokkaku.Art.Puppets;

/// <summary>One drawing of a figure as pixels, cut down to its visible part. The joint lies at `PivotX`, `PivotY`.</summary>
internal sealed record LayerImage(string Joint, string? Mood, SKBitmap Picture, float PivotX, float PivotY)
{
    private const int UsualReach = 128;

    /// <summary>The greatest distance from its joint at which a layer may have something drawn.</summary>
    private const int FarthestReach = 1024;

    /// <summary>Draws a layer and cuts it out. Returns null if nothing is to be seen, or if the drawing reaches too far.</summary>
    public static LayerImage? Of(FigureLayer layer, string? mood, double scale)
    {
        if (layer.Drawing == "") return null;
        for (int reach = UsualReach; reach <= FarthestReach; reach *= 2)
        {
            using var picture = SvgRenderer.Bitmap(Document(layer.Drawing, 2 * reach, 2 * reach, (-reach, -reach, reach, reach)), scale);
            var seen = Seen(picture);
            bool goesOnOutside = seen.Left <= 0 || seen.Top <= 0 || seen.Right >= picture.Width || seen.Bottom >= picture.Height;
            if (seen.Width > 0 && !goesOnOutside)
                return new(layer.Joint, mood, Cut(picture, seen), (float)(reach * scale) - seen.Left, (float)(reach * scale) - seen.Top);
        }
        return null;
    }

    public FigurePart At(SKPointI place) => new(Joint, place.X, place.Y, Picture.Width, Picture.Height, PivotX, PivotY, Mood);

    /// <summary>Whether two scraps look alike. Slight differences don't count, as the same drawing is rounded differently in another place.</summary>
    public bool LooksLike(LayerImage other) => Picture.Width == other.Picture.Width && Picture.Height == other.Picture.Height
        && IsNear(Picture.GetPixelSpan(), other.Picture.GetPixelSpan());

    private static bool IsNear(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        const int Unseen = 4;
        for (int i = 0; i < one.Length; i++)
            if (Math.Abs(one[i] - other[i]) > Unseen) return false;
        return true;
    }

    private static SKBitmap Cut(SKBitmap picture, SKRectI seen)
    {
        var cut = new SKBitmap(seen.Width, seen.Height, picture.ColorType, picture.AlphaType);
        using var canvas = new SKCanvas(cut);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(picture, -seen.Left, -seen.Top, SKSamplingOptions.Default);
        return cut;
    }

    private static SKRectI Seen(SKBitmap picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var seen = new SKRectI(picture.Width, picture.Height, 0, 0);
        for (int y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            int left = row.IndexOfAnyExcept(0u);
            if (left < 0) continue;
            int right = row.LastIndexOfAnyExcept(0u) + 1;
            seen = new(Math.Min(seen.Left, left), Math.Min(seen.Top, y), Math.Max(seen.Right, right), y + 1);
        }
        return seen;
    }
}
