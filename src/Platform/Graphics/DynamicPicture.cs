using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>A picture whose pixels can be replaced while it is shown.</summary>
public sealed class DynamicPicture : IDisposable
{
    private readonly Texture texture;

    internal DynamicPicture(GL gl, int width, int height)
    {
        texture = new Texture(gl, width, height, 1, 1);
        Write(new byte[width * height * 4]);
        Picture = new GpuPicture(texture, 0, width, height, Vector2.UnitY, Vector2.UnitX, null);
    }

    public GpuPicture Picture { get; }

    /// <summary>Replaces all pixels: four bytes each, red first, premultiplied, starting with the top row.</summary>
    public void Write(ReadOnlySpan<byte> pixels) =>
        texture.Write(0, 0, 0, 0, texture.Width, texture.Height, MemoryMarshal.Cast<byte, uint>(pixels)[..(texture.Width * texture.Height)]);

    public void Dispose() => texture.Dispose();
}
