using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Text;

/// <summary>The glyphs of a text as quads, ready to be drawn anywhere.</summary>
internal sealed class GlyphMesh
{
    // While a text grows or shrinks, its glyphs are kept until its size stays the same or has grown by half: drawing new ones in every
    // frame would be slow.
    private const int StableScaleFrames = 3;
    private const float MaxEnlargement = 1.5f;

    private Vertex[] vertices = [];
    private float previousFrameScale;
    private int framesAtSameScale;

    public float RasterScale { get; private set; }

    public int Generation { get; set; }

    public List<(Texture Texture, int End)> TextureRuns { get; } = [];

    public int VertexCount { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    /// <summary>
    /// Chooses <see cref="RasterScale"/>, the scale for which the glyphs are drawn. Returns true if they have to be drawn again. If that happens
    /// before the text's scale has stayed the same for a few frames, the natural scale is the minimum: a text that pops up usually ends there.
    /// </summary>
    /// <param name="scale">The text's scale in this frame.</param>
    /// <param name="natural">The scale that the text would have without any enlarging or shrinking node.</param>
    public bool TryChangeRasterScale(float scale, float natural)
    {
        framesAtSameScale = IsSameScale(scale, previousFrameScale) ? framesAtSameScale + 1 : 0;
        previousFrameScale = scale;
        var isStable = framesAtSameScale >= StableScaleFrames;
        if (IsSameScale(scale, RasterScale) || (!isStable && scale < RasterScale * MaxEnlargement)) return false;
        RasterScale = isStable ? scale : Math.Max(scale, natural);
        return true;
    }

    public void Clear()
    {
        VertexCount = 0;
        TextureRuns.Clear();
    }

    public Span<Vertex> AddQuad(Texture texture)
    {
        if (VertexCount + 4 > vertices.Length) Array.Resize(ref vertices, Math.Max(64, vertices.Length * 2));
        VertexCount += 4;
        if (TextureRuns.Count > 0 && TextureRuns[^1].Texture == texture) TextureRuns[^1] = (texture, VertexCount);
        else TextureRuns.Add((texture, VertexCount));
        return vertices.AsSpan(VertexCount - 4, 4);
    }

    private static bool IsSameScale(float a, float b) => MathF.Abs(a - b) <= 0.002f * b;
}
