/*
 * Builds a jointed figure and its walk clip in memory, without any image file. Make hangs parts on
 * a tree of joints and cuts them from a sheet that Paint draws, while Assets returns a store
 * holding the clip. Clip and figure are tied together only by the joint names, so a renamed joint
 * must change in both.
 */
using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using SkiaSharp;
using JointedFigure = Rokkaku.Platform.Figures.FigureAsset;

namespace Rokkaku.Bench;

/// <summary>A figure with many joints and parts, each part a plain disc.</summary>
internal static class TestFigure
{
    private const int Parts = 24;

    /// <summary>
    /// The first and last keys hold the same pose, so the loop closes without a jump.
    /// </summary>
    private const string Walk = """
        { "stand": {"s": 1}, "clips": { "walk": {"name": "", "loop": true, "peak": 0, "keys": [
          {"t": 0, "armU_n": 40, "legU_n": -30, "chest": 4}, {"t": 0.4, "armU_n": -40, "legU_n": 30, "head": 8}, {"t": 0.8, "armU_n": 40, "legU_n": -30, "chest": 4}]} } }
        """;

    /// <summary>
    /// The order shapes the tree: Make takes index (i - 1) / 2 as the parent, so joint 4 hangs on
    /// joint 1.
    /// </summary>
    private static readonly string[] Joints =
        ["hips", "chest", "head", "armU_n", "armL_n", "armU_f", "armL_f", "legU_n", "legL_n", "legU_f", "legL_f", "prop"];

    public static AssetStore Assets()
    {
        var assets = new AssetStore();
        FigureFile.RegisterReaders(assets);
        assets.AddSource(new AssetSource("bench", [new AssetFile(FigureMovements.AssetName + ".poses", () => Encoding.UTF8.GetBytes(Walk))]));
        return assets;
    }

    public static JointedFigure Make()
    {
        // Parts use the same 64-pixel grid as Paint: part 7 is cut at x 128, y 64.
        var sheet = new FigureDescription
        {
            Name = "doll",
            Scale = 2,
            Joints = [.. Joints.Select((name, i) => new FigureJoint(name, i == 0 ? null : Joints[(i - 1) / 2], i % 2 * 20 - 10, -14))],
            Parts = [.. Enumerable.Range(0, Parts).Select(i => new FigurePart(Joints[i % Joints.Length], i % 5 * 64, i / 5 * 64, 60, 60, 30, 30))],
        };
        return new JointedFigure("doll", sheet, new Sprite("doll", 320, 320, Paint, 2));
    }

    private static SKBitmap Paint()
    {
        var bitmap = new SKBitmap(320, 320);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.Tomato, IsAntialias = true };
        for (var i = 0; i < 25; i++) canvas.DrawCircle(i % 5 * 64 + 30, i / 5 * 64 + 30, 28, paint);
        return bitmap;
    }
}
