using System.Globalization;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Content;

/// <summary>Pictures of what a window shows, asked for as "FILE.png 0.5,2": the moments stand side by side in one file.</summary>
internal sealed class Shots(string[] words, float usualMoment)
{
    private const float Frame = 1 / 60f;

    /// <summary>Before a picture is taken, so many seconds are drawn: some things show what the window showed before.</summary>
    private const float Drawn = 0.15f;

    private readonly string? file = words.FirstOrDefault(IsFile);
    private readonly float[] moments = [.. words.Where(w => !IsFile(w)).SelectMany(w => w.Split(',')).Select(w => float.Parse(w, CultureInfo.InvariantCulture)).DefaultIfEmpty(usualMoment).Order()];

    public bool IsWanted => file is not null;

    /// <summary>Lets the time pass up to the last moment.</summary>
    public void Take(GameLoop loop)
    {
        var shots = new List<SKBitmap>();
        float time = 0;
        foreach (var moment in moments)
        {
            for (; time < moment; time += Frame)
            {
                loop.Renderer.IsOff = time < moment - Drawn;
                loop.Step(Frame);
            }
            loop.Renderer.IsOff = false;
            loop.World.Step(0);
            shots.Add(loop.Device.Read());
        }
        using var sheet = new SKBitmap(shots.Sum(s => s.Width), shots[0].Height);
        using (var canvas = new SKCanvas(sheet))
        {
            var x = 0;
            foreach (var shot in shots)
            {
                canvas.DrawBitmap(shot, x, 0, SKSamplingOptions.Default);
                x += shot.Width;
            }
        }
        using var stream = File.Create(file!);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
        shots.ForEach(s => s.Dispose());
    }

    private static bool IsFile(string word) => word.EndsWith(".png", StringComparison.Ordinal);
}
