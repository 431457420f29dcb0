using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// Collects pictures and draws as many as possible in one draw call, in the order in which they come. A new draw call is needed when,
/// for example, the texture, the camera or a mask changes, or when <see cref="VertexStream.MaxQuadsPerDraw"/> is reached.
/// </summary>
public sealed unsafe partial class Batcher : IDisposable
{
    // The area in square units above which a filled rectangle counts as large: about a fifth of the usual screen.
    private const float LargeRectangleArea = 150_000;

    private readonly GL gl;
    private readonly ShaderProgram pictureShader, cutoutShader, untexturedShader, meshShader;
    private readonly VertexStream stream;
    private readonly Vertex* vertices;
    private readonly GpuPicture white, whiteInOwnTexture;
    private Texture texture;
    private Blend blend;
    private int quads, drawnQuads;
    private Matrix4x4 viewProjection = Matrix4x4.Identity;
    private DepthUse depthBufferUse;
    private Rect viewport, pixels, clip;

    /// <param name="gl">The interface to the graphics card.</param>
    /// <param name="white">A white picture that shares its texture with other pictures.</param>
    /// <param name="whiteInOwnTexture">A white picture that has a texture of its own.</param>
    internal Batcher(GL gl, GpuPicture white, GpuPicture whiteInOwnTexture)
    {
        this.gl = gl;
        (this.white, this.whiteInOwnTexture) = (white, whiteInOwnTexture);
        texture = white.Texture;
        pictureShader = new ShaderProgram(gl, ShaderCode.PictureVertexShader, ShaderCode.FragmentShader);
        cutoutShader = new ShaderProgram(gl, ShaderCode.PictureVertexShader, ShaderCode.CutoutFragmentShader);
        untexturedShader = new ShaderProgram(gl, ShaderCode.PictureVertexShader, ShaderCode.UntexturedFragmentShader);
        meshShader = new ShaderProgram(gl, ShaderCode.MeshVertexShader, ShaderCode.CutoutFragmentShader);
        meshUniformLocations = new MeshUniformLocations(meshShader);
        stream = new VertexStream(gl);
        vertices = (Vertex*)NativeMemory.AlignedAlloc(VertexStream.MaxQuadsPerDraw * 4 * Vertex.Size, 64);
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.ScissorTest);
        gl.DepthFunc(DepthFunction.Lequal);
    }

    /// <summary>The number of draw calls since the frame began, for developers.</summary>
    public int FrameDrawCallCount { get; private set; }

    /// <summary>The number of quads since the frame began. A simple picture is one quad.</summary>
    public int FrameQuadCount => drawnQuads + quads;

    /// <summary>The transform from world to screen: view times projection, left-handed, with depths from 0 to 1 as in System.Numerics.</summary>
    public Matrix4x4 ViewProjection
    {
        get => viewProjection;
        set
        {
            if (viewProjection == value) return;
            Flush();
            viewProjection = value;
        }
    }

    public DepthUse DepthBufferUse
    {
        get => depthBufferUse;
        set
        {
            if (depthBufferUse == value) return;
            Flush();
            depthBufferUse = value;
        }
    }

    /// <summary>The part of the window or output picture that the camera fills, in pixels.</summary>
    public Rect Viewport
    {
        get => viewport;
        set
        {
            if (viewport == value) return;
            Flush();
            viewport = value;
            clip = pixels = new Rect((int)value.X, (int)value.Y, (int)value.Width, (int)value.Height);
            NeedsDepthTest = true;
        }
    }

    /// <summary>Draws a picture on a rectangle in the xy plane of a world transform.</summary>
    public void DrawPicture(GpuPicture picture, in Matrix4x4 world, Rect area, Colour tint, Material? material = null) =>
        DrawPicture(picture, world, area, Rect.Unit, tint, material);

    /// <summary>Draws a part of a picture, given in fractions of it from its lower left corner.</summary>
    public void DrawPicture(GpuPicture picture, in Matrix4x4 world, Rect area, Rect part, Colour tint, Material? material = null)
    {
        var corners = ReserveQuads(picture, 1, tint, material);
        var across = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        var start = across * area.X + up * area.Y + world.Translation;
        across *= area.Width;
        up *= area.Height;
        var scale = picture.UpperRight - picture.LowerLeft;
        var from = picture.LowerLeft + scale * part.Min;
        var to = from + scale * part.Size;
        (corners[0].Position, corners[0].Uv) = (start, from);
        (corners[1].Position, corners[1].Uv) = (start + up, new Vector2(from.X, to.Y));
        (corners[2].Position, corners[2].Uv) = (start + up + across, to);
        (corners[3].Position, corners[3].Uv) = (start + across, new Vector2(to.X, from.Y));
    }

    /// <summary>
    /// Fills a rectangle with a colour. Large ones use a faster shader without a texture, which is worth a draw call of its own. Rectangles that
    /// shape a mask use it, too: only then can the mask become a simple clip.
    /// </summary>
    public void FillRectangle(in Matrix4x4 world, Rect area, Colour colour, Material? material = null) =>
        DrawPicture(isMasking || area.Width * area.Height > LargeRectangleArea ? whiteInOwnTexture : white, world, area, Rect.Unit, colour, material);

    /// <summary>
    /// Reserves the corners of quads of any shape: four each, in order around the quad (a triangle repeats one). The caller sets Position
    /// and Uv of every corner before it calls the batcher again; the rest is set already.
    /// </summary>
    public Span<Vertex> ReserveQuads(GpuPicture picture, int count, Colour tint, Material? material = null)
    {
        material ??= Material.Plain;
        var corners = Reserve(picture.Texture, material.Blend, count);
        var colour = material.MultiplierRgba == uint.MaxValue ? tint.ToRgba32() : (tint * material.Multiplier).ToRgba32();
        var effect = material.PackedEffects | picture.TextureLayer;
        var overlay = material.OverlayColourRgba;
        foreach (ref var corner in corners) (corner.Tint, corner.OverlayColour, corner.LayerAndEffects) = (colour, overlay, effect);
        return corners;
    }

    /// <summary>
    /// Draws what has been collected. Needed at the end of a frame, before the target is changed, cleared or read, and before pictures are freed.
    /// </summary>
    public void Flush()
    {
        if (quads == 0) return;
        if (isMasking) StoreMaskShape();
        var needsCutout = isMasking || depthBufferUse == DepthUse.TestAndWrite;
        (texture == whiteInOwnTexture.Texture ? untexturedShader : needsCutout ? cutoutShader : pictureShader).Use(viewProjection);
        ApplyState();
        stream.Draw(vertices, quads);
        drawnQuads += quads;
        quads = 0;
        FrameDrawCallCount++;
    }

    /// <summary>Whether anything in the viewport may hide what is drawn next. If not, the depth buffer needs no test and no clearing.</summary>
    internal bool NeedsDepthTest { get; set; }

    /// <summary>Starts a frame. The last one may have thrown halfway, with masks that were never popped.</summary>
    internal void BeginFrame()
    {
        FrameDrawCallCount = drawnQuads = quads = 0;
        clip = pixels;
        ForgetMasks();
    }

    public void Dispose()
    {
        NativeMemory.AlignedFree(vertices);
        stream.Dispose();
        pictureShader.Dispose();
        cutoutShader.Dispose();
        untexturedShader.Dispose();
        meshShader.Dispose();
    }

    internal Span<Vertex> Reserve(Texture texture, Blend blend, int count)
    {
        if (texture != this.texture || blend != this.blend || quads + count > VertexStream.MaxQuadsPerDraw)
        {
            Flush();
            (this.texture, this.blend) = (texture, blend);
        }
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, VertexStream.MaxQuadsPerDraw);
        var corners = new Span<Vertex>(vertices + quads * 4, count * 4);
        quads += count;
        return corners;
    }

    private void ApplyState()
    {
        texture.Bind();
        gl.BlendFunc(blend == Blend.Multiply ? BlendingFactor.DstColor : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Viewport((int)pixels.X, (int)pixels.Y, (uint)pixels.Width, (uint)pixels.Height);
        gl.Scissor((int)clip.X, (int)clip.Y, (uint)clip.Width, (uint)clip.Height);
        NeedsDepthTest |= depthBufferUse == DepthUse.TestAndWrite && !isMasking;
        SetGlCapability(EnableCap.DepthTest, NeedsDepthTest && depthBufferUse != DepthUse.None && !isMasking);
        gl.DepthMask(depthBufferUse == DepthUse.TestAndWrite);
        ApplyMaskState();
    }

    private void SetGlCapability(EnableCap feature, bool isOn)
    {
        if (isOn) gl.Enable(feature);
        else gl.Disable(feature);
    }
}
