using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Figures;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>The black and magenta picture that developer builds show where a template or clip names a picture or figure that doesn't exist.</summary>
internal static class MissingPicture
{
    private const int Side = 64, Check = 16;

    private static readonly Sprite Checkerboard = new("missing", Side, Side, Paint);

    private static readonly FigureAsset MissingFigure = new("missing", new FigureDescription
    {
        Name = "missing",
        Joints = [new FigureJoint("hips", null, 0, 0)],
        Parts = [new FigurePart("hips", 0, 0, Side, Side, Side / 2, Side)],
    }, Checkerboard);

    /// <summary>Loads an asset, or returns null if it is missing. Developer builds return a substitute for a missing picture or figure.</summary>
    public static IAsset? LoadOrSubstitute(World world, AssetStore assets, Type type, string name) =>
        assets.Load(type, name) ?? (!world.IsDeveloperBuild ? null
            : type == typeof(Sprite) ? Checkerboard
            : type == typeof(FigureAsset) ? MissingFigure : null);

    private static SKBitmap Paint()
    {
        var picture = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { Color = SKColors.Magenta };
        canvas.Clear(SKColors.Black);
        for (var y = 0; y < Side; y += Check)
            for (var x = y % (2 * Check); x < Side; x += 2 * Check) canvas.DrawRect(x, y, Check, Check, paint);
        return picture;
    }
}
