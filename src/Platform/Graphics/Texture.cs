using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// An array of equally large layers in graphics memory. Pictures in different layers can share one draw call. Even a texture for a single
/// picture is such an array, so that the same shaders can draw all pictures.
/// </summary>
public sealed unsafe class Texture : IDisposable
{
    private readonly GL gl;

    internal Texture(GL gl, int width, int height, int layers, int levels, bool isRepeated = false)
    {
        this.gl = gl;
        (Width, Height, LevelCount) = (width, height, levels);
        Handle = gl.GenTexture();
        for (var level = 0; level < levels; level++)
            Bytes += (long)Math.Max(width >> level, 1) * Math.Max(height >> level, 1) * layers * sizeof(uint);
        TotalBytes += Bytes;
        Bind();
        for (var level = 0; level < levels; level++)
        {
            gl.TexImage3D(TextureTarget.Texture2DArray, level, InternalFormat.Rgba8, (uint)Math.Max(width >> level, 1),
                (uint)Math.Max(height >> level, 1), (uint)layers, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        var wrap = (int)(isRepeated ? GLEnum.Repeat : GLEnum.ClampToEdge);
        SetParameter(TextureParameterName.TextureWrapS, wrap);
        SetParameter(TextureParameterName.TextureWrapT, wrap);
        SetParameter(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        SetParameter(TextureParameterName.TextureMinFilter, (int)(levels > 1 ? GLEnum.LinearMipmapNearest : GLEnum.Linear));
        SetParameter(TextureParameterName.TextureMaxLevel, levels - 1);
        // Prefers sharp pictures to blurred ones: as a picture shrinks, smaller mipmap levels are used later than usual.
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureLodBias, -0.4f);
    }

    public int Width { get; }

    public int Height { get; }

    internal int LevelCount { get; }

    /// <summary>Whether the texture is to be freed: sprites and glyphs release their pictures in it, and get new ones when next drawn.</summary>
    internal bool IsBeingPhasedOut { get; set; }

    internal uint Handle { get; }

    /// <summary>The graphics memory that all textures take together, in bytes.</summary>
    internal static long TotalBytes { get; private set; }

    private long Bytes { get; }

    public void Dispose()
    {
        TotalBytes -= Bytes;
        gl.DeleteTexture(Handle);
    }

    internal void Bind() => gl.BindTexture(TextureTarget.Texture2DArray, Handle);

    internal void Write(int level, int layer, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        Bind();
        fixed (uint* first = pixels)
        {
            gl.TexSubImage3D(TextureTarget.Texture2DArray, level, x, y, layer, (uint)width, (uint)height, 1,
                PixelFormat.Rgba, PixelType.UnsignedByte, first);
        }
    }

    private void SetParameter(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2DArray, name, value);
}
