using Silk.NET.OpenGL;
using SkiaSharp;

namespace Rokkaku.Platform.Graphics;

/// <summary>Packs small pictures into the layers of a few textures, so that a screen full of them takes few draw calls.</summary>
internal sealed class Atlas(GL gl) : IDisposable
{
    public const int PageSize = 2048;

    // Each smaller mipmap level halves the margin: 4 pixels keep neighbours apart down to a quarter of the size.
    private const int Margin = 4, LevelCount = 3;

    private readonly List<Page> pages = [];
    private readonly List<Texture> textures = [];

    public static bool Fits(int width, int height) => Math.Max(width, height) <= PageSize / 4;

    /// <summary>Makes a picture's mipmap levels, with margins, for the atlas, and disposes of the picture. Any thread can call it.</summary>
    public static SKBitmap[] MakePictureMipmaps(SKBitmap picture)
    {
        var levels = new SKBitmap[LevelCount];
        using (picture) levels[0] = PixelBuffer.CopyWithMargin(picture, Margin, RoundUp(picture.Width + 2 * Margin),
            RoundUp(picture.Height + 2 * Margin));
        for (var i = 1; i < LevelCount; i++) levels[i] = PixelBuffer.Halve(levels[i - 1]);
        return levels;
    }

    public GpuPicture Add(PixelBuffer pixels)
    {
        var width = pixels.Mipmaps[0].Width;
        var (page, x, y) = FindSpace(width, pixels.Mipmaps[0].Height);
        // The texture may have been marked for release (see PhaseOutLastTexture), but is needed after all.
        page.Texture.IsBeingPhasedOut = false;
        foreach (var (i, level) in pixels.Mipmaps.Index())
            page.Texture.Write(i, page.Layer, x >> i, y >> i, level.Width, level.Height, PixelBuffer.GetSpan(level));
        var upperLeft = new Vector2(x + Margin, y + Margin) / PageSize;
        var lowerRight = upperLeft + new Vector2(pixels.Width, pixels.Height) / PageSize;
        return new GpuPicture(page.Texture, page.Layer, pixels.Width, pixels.Height, new Vector2(upperLeft.X, lowerRight.Y),
            new Vector2(lowerRight.X, upperLeft.Y), MakeReleaseAction(page, x, y, width));
    }

    public void Dispose() => textures.ForEach(texture => texture.Dispose());

    private static int RoundUp(int length) => (length + 3) & ~3;

    private Action MakeReleaseAction(Page page, int x, int y, int width)
    {
        var isFree = false;
        return () =>
        {
            if (isFree) return;
            isFree = true;
            page.Shelves.Release(x, y, width);
            PhaseOutLastTexture();
        };
    }

    /// <summary>
    /// Marks the last of several textures for release if the others have ample space for its pictures. The pictures usually move there when they are
    /// loaded again. If the texture is empty, deletes it.
    /// </summary>
    private void PhaseOutLastTexture()
    {
        if (textures is [_, .., var last])
        {
            int left = pages.Where(page => page.Texture == last).Sum(page => page.Shelves.UsedArea);
            last.IsBeingPhasedOut = left < pages.Where(page => page.Texture != last).Sum(page => PageSize * PageSize - page.Shelves.UsedArea) / 2;
            if (left > 0 || !last.IsBeingPhasedOut) return;
            pages.RemoveAll(page => page.Texture == last);
            textures.Remove(last);
            last.Dispose();
        }
    }

    private (Page Page, int X, int Y) FindSpace(int width, int height)
    {
        foreach (var page in pages)
        {
            if (page.Shelves.TryPlace(width, height, out var x, out var y)) return (page, x, y);
        }
        AddPages();
        return FindSpace(width, height);
    }

    private void AddPages()
    {
        // The first texture has one layer, as more would delay the first frame. The second has four, which can share a draw call; each further one
        // has a single layer, to take no more than is needed.
        var count = textures.Count == 1 ? 4 : 1;
        var texture = new Texture(gl, PageSize, PageSize, count, LevelCount);
        textures.Add(texture);
        for (var layer = 0; layer < count; layer++) pages.Add(new Page(texture, layer, new ShelfPacker(PageSize)));
    }

    private sealed record Page(Texture Texture, int Layer, ShelfPacker Shelves);
}
