using Silk.NET.OpenGL;
using SkiaSharp;

namespace Rokkaku.Platform.Graphics;

/// <summary>The graphics card: it stores pictures and meshes, and has the batcher that draws them.</summary>
public sealed unsafe class Device : IDisposable
{
    private readonly GL gl;
    private readonly Atlas atlas;
    private readonly GpuPicture whiteInOwnTexture;
    private int width, height;
    private RenderTarget? target;

    public Device(GL gl)
    {
        this.gl = gl;
        atlas = new Atlas(gl);
        using var white = new SKBitmap(4, 4);
        white.Erase(SKColors.White);
        White = UploadPicture(white);
        whiteInOwnTexture = UploadPicture(white, true);
        Batcher = new Batcher(gl, White, whiteInOwnTexture);
    }

    public Batcher Batcher { get; }

    /// <summary>The graphics memory that all textures take, in bytes.</summary>
    public long TextureBytes => Texture.TotalBytes;

    /// <summary>A white picture for plain areas.</summary>
    public GpuPicture White { get; }

    /// <summary>The target that is drawn into, or null for the window. Setting this makes the viewport as large as the target or window.</summary>
    public RenderTarget? Target
    {
        get => target;
        set
        {
            Batcher.Flush();
            target = value;
            BindTarget();
            Batcher.Viewport = new Rect(0, 0, TargetWidth, TargetHeight);
            // Makes ClearDepth clear the new target's depth buffer, which may still hold old values.
            Batcher.NeedsDepthTest = true;
        }
    }

    private int TargetWidth => target?.Width ?? width;

    private int TargetHeight => target?.Height ?? height;

    /// <summary>Starts a frame for a window of this size, in pixels.</summary>
    public void BeginFrame(int width, int height)
    {
        (this.width, this.height) = (width, height);
        Batcher.BeginFrame();
        Target = null;
    }

    /// <summary>Clears the colour, depth and stencil buffers in the whole viewport.</summary>
    public void Clear(Colour colour)
    {
        gl.ClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
        Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }

    /// <summary>Clears the depth buffer, as between two canvases: then what was drawn before can't hide what comes next.</summary>
    public void ClearDepth()
    {
        Batcher.Flush();
        if (Batcher.NeedsDepthTest) Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>
    /// Uploads a picture to graphics memory. Small pictures share textures, so that they can be drawn together. One that is repeated over a surface
    /// needs a texture of its own.
    /// </summary>
    public GpuPicture UploadPicture(SKBitmap bitmap, bool isRepeated = false)
    {
        using var pixels = new PixelBuffer(PixelBuffer.MakeShallowCopy(bitmap), isRepeated);
        return UploadPicture(pixels, isRepeated);
    }

    internal GpuPicture UploadPicture(PixelBuffer pixels, bool isRepeated = false) =>
        pixels.Mipmaps.Length > 1 ? atlas.Add(pixels) : UploadToOwnTexture(pixels, isRepeated);

    /// <summary>Creates a picture whose pixels change often, such as the image of a webcam. It starts transparent.</summary>
    public DynamicPicture CreateDynamicPicture(int width, int height) => new(gl, width, height);

    public Mesh CreateMesh(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<uint> indices) => new(gl, vertices, indices);

    public RenderTarget CreateTarget(int width, int height)
    {
        var made = new RenderTarget(gl, width, height);
        BindTarget();
        return made;
    }

    /// <summary>Reads back what was drawn into the window or target. The area is in pixels, counted from the lower left corner.</summary>
    public SKBitmap ReadPixels(Rect area)
    {
        Batcher.Flush();
        int columns = (int)area.Width, rows = (int)area.Height;
        var bitmap = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        gl.ReadPixels((int)area.X, (int)area.Y, (uint)columns, (uint)rows, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)bitmap.GetPixels());
        FlipVertically(bitmap.GetPixelSpan(), bitmap.RowBytes);
        return bitmap;
    }

    public SKBitmap ReadPixels() => ReadPixels(new Rect(0, 0, TargetWidth, TargetHeight));

    public void Dispose()
    {
        Batcher.Dispose();
        whiteInOwnTexture.Dispose();
        atlas.Dispose();
    }

    private GpuPicture UploadToOwnTexture(PixelBuffer pixels, bool isRepeated)
    {
        var levels = BitOperations.Log2((uint)Math.Max(pixels.Width, pixels.Height)) + 1;
        var texture = new Texture(gl, pixels.Width, pixels.Height, 1, levels, isRepeated);
        texture.Write(0, 0, 0, 0, pixels.Width, pixels.Height, PixelBuffer.GetSpan(pixels.Mipmaps[0]));
        gl.GenerateMipmap(TextureTarget.Texture2DArray);
        return new GpuPicture(texture, 0, pixels.Width, pixels.Height, Vector2.UnitY, Vector2.UnitX, texture.Dispose);
    }

    // The graphics card returns the lowest row first.
    private static void FlipVertically(Span<byte> pixels, int rowSize)
    {
        var kept = new byte[rowSize];
        for (int upper = 0, lower = pixels.Length - rowSize; upper < lower; upper += rowSize, lower -= rowSize)
        {
            pixels.Slice(upper, rowSize).CopyTo(kept);
            pixels.Slice(lower, rowSize).CopyTo(pixels[upper..]);
            kept.CopyTo(pixels[lower..]);
        }
    }

    private void BindTarget() => gl.BindFramebuffer(FramebufferTarget.Framebuffer, target?.Handle ?? 0);

    private void Clear(ClearBufferMask what)
    {
        Batcher.Flush();
        var area = Batcher.Viewport;
        gl.Scissor((int)area.X, (int)area.Y, (uint)area.Width, (uint)area.Height);
        gl.ColorMask(true, true, true, true);
        gl.DepthMask(true);
        gl.Clear((uint)what);
        Batcher.NeedsDepthTest = false;
    }
}
