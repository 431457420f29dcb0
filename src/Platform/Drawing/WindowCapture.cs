using Rokkaku.Platform.Graphics;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>Copies what the window shows. Wait for <see cref="Objects.Wait.EndOfFrame"/> first: before that, the new frame isn't drawn yet.</summary>
public static class WindowCapture
{
    /// <summary>Copies an area, given in pixels from the lower left corner, or the whole window. Without a window the picture is empty.</summary>
    public static SKBitmap Read(World world, Rect? area = null)
    {
        var whole = new Rect(0, 0, world.Screen.Width, world.Screen.Height);
        var wanted = area is { } part ? whole.Overlap(part) : whole;
        return DeviceOf(world)?.ReadPixels(wanted) ?? new SKBitmap(Math.Max(1, (int)wanted.Width), Math.Max(1, (int)wanted.Height));
    }

    /// <summary>Does the same as <see cref="Read"/>, but returns a sprite. Release the sprite when it is no longer needed.</summary>
    public static Sprite ReadSprite(World world, Rect? area = null) => new("screen", Read(world, area));

    public static byte[] ToPng(this SKBitmap picture)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    private static Device? DeviceOf(World world) => world.FindService<WorldRenderer>()?.Context.Device;
}
