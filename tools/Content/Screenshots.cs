using System.Globalization;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Content;

/// <summary>Takes pictures of a window. "FILE.png 0.5,2" puts those at 0.5 and 2 seconds side by side into one file.</summary>
internal sealed class Screenshots(string[] words, float usualMoment)
{
    private const float Frame = 1 / 60f;

    /// <summary>Seconds that are drawn before each picture, because some effects use what the window showed before.</summary>
    private const float DrawnBefore = 0.15f;

    private readonly string? file = words.FirstOrDefault(IsFile);
    private readonly float[] moments =
    [
        .. words.Where(w => !IsFile(w)).SelectMany(w => w.Split(','))
            .Select(w => float.Parse(w, CultureInfo.InvariantCulture)).DefaultIfEmpty(usualMoment).Order(),
    ];

    /// <summary>The path of the picture file.</summary>
    public string File => file!;

    public bool IsWanted => file is not null;

    private readonly List<SKBitmap> shots = [];

    /// <summary>Runs the game up to the last moment, and takes a picture at each. Another call adds another row to the file.</summary>
    public void Take(GameLoop loop)
    {
        float time = 0;
        foreach (var moment in moments)
        {
            for (; time < moment; time += Frame)
            {
                loop.Renderer.IsDisabled = time < moment - DrawnBefore;
                loop.Step(Frame);
            }
            loop.Renderer.IsDisabled = false;
            loop.World.Step(0);
            shots.Add(loop.Device.ReadPixels());
        }
        Write();
    }

    private void Write()
    {
        var (width, height) = (shots[0].Width, shots[0].Height);
        using var sheet = new SKBitmap(moments.Length * width, shots.Count / moments.Length * height);
        using (var canvas = new SKCanvas(sheet))
            foreach (var (i, shot) in shots.Index())
                canvas.DrawBitmap(shot, i % moments.Length * width, i / moments.Length * height, SKSamplingOptions.Default);
        using var stream = System.IO.File.Create(file!);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    private static bool IsFile(string word) => word.EndsWith(".png", StringComparison.Ordinal);
}
