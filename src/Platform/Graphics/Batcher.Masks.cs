using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>The batcher's masks. They can have any shape and be nested. Rectangles parallel to the screen's edges can become simple clips.</summary>
public sealed unsafe partial class Batcher
{
    // Most graphics cards round the positions of corners to 256ths of a pixel.
    private const float StepsPerPixel = 256;

    private readonly Stack<int> maskStarts = new();
    private readonly Stack<Rect?> outerClips = new();
    private readonly List<MaskTextureRun> maskTextureRuns = [];
    private Vertex[] maskVertices = new Vertex[64];
    private int maskVertexCount;
    private bool isMasking, isUnmasking;

    /// <summary>
    /// Begins the shape of a mask. What is drawn until EndMaskShape stays invisible; from then until the matching PopMask, nothing is drawn
    /// outside of that shape. Draw pictures with a material that has an AlphaCutoff: otherwise their whole rectangles count.
    /// </summary>
    public void BeginMaskShape()
    {
        if (isMasking) throw new InvalidOperationException("A mask can't be drawn inside another's shape.");
        Flush();
        maskStarts.Push(maskTextureRuns.Count);
        isMasking = true;
    }

    public void EndMaskShape()
    {
        if (FindClipForMask() is { } found)
        {
            quads = 0;
            maskStarts.Pop();
            outerClips.Push(clip);
            clip = clip.Overlap(found);
        }
        else
        {
            Flush();
            outerClips.Push(null);
        }
        isMasking = false;
    }

    /// <summary>Removes the last mask. This may draw its shape again, so the camera must still be the one that drew the mask.</summary>
    public void PopMask()
    {
        Flush();
        if (outerClips.Pop() is { } outer)
        {
            clip = outer;
            return;
        }
        isMasking = isUnmasking = true;
        var start = maskStarts.Peek();
        for (var i = start; i < maskTextureRuns.Count; i++) DrawMaskTextureRun(maskTextureRuns[i]);
        isMasking = isUnmasking = false;
        maskStarts.Pop();
        if (start < maskTextureRuns.Count) maskVertexCount = maskTextureRuns[start].Start;
        maskTextureRuns.RemoveRange(start, maskTextureRuns.Count - start);
    }

    private void ForgetMasks()
    {
        maskStarts.Clear();
        outerClips.Clear();
        maskTextureRuns.Clear();
        maskVertexCount = 0;
        isMasking = isUnmasking = false;
    }

    /// <summary>Returns the clip that can replace the mask, or null if its shape isn't one filled rectangle parallel to the screen's edges.</summary>
    private Rect? FindClipForMask()
    {
        if (quads != 1 || texture != whiteInOwnTexture.Texture || maskTextureRuns.Count > maskStarts.Peek()) return null;
        if (ToPixel(vertices[0]) is not { } a || ToPixel(vertices[1]) is not { } b
            || ToPixel(vertices[2]) is not { } c || ToPixel(vertices[3]) is not { } d)
            return null;
        Vector2 e = new(a.X, c.Y), f = new(c.X, a.Y);
        if ((b != e || d != f) && (b != f || d != e)) return null;
        return Rect.Between(FirstCoveredPixel(Vector2.Min(a, c)), FirstCoveredPixel(Vector2.Max(a, c)));
    }

    /// <summary>Returns the pixel position at which graphics cards put a corner, or null if it is too near or too far for the camera.</summary>
    private Vector2? ToPixel(in Vertex corner)
    {
        var seen = Vector4.Transform(corner.Position, viewProjection);
        if (!(seen.Z >= 0 && seen.Z <= seen.W)) return null;
        var place = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * pixels.Size + pixels.Min;
        return new Vector2(MathF.Round(place.X * StepsPerPixel), MathF.Round(place.Y * StepsPerPixel)) / StepsPerPixel;
    }

    // A pixel belongs to a shape that covers its centre.
    private static Vector2 FirstCoveredPixel(Vector2 edge) => new(MathF.Ceiling(edge.X - 0.5f), MathF.Ceiling(edge.Y - 0.5f));

    private void DrawMaskTextureRun(MaskTextureRun part)
    {
        maskVertices.AsSpan(part.Start, part.Count).CopyTo(Reserve(part.Texture, Blend.Over, part.Count / 4));
        Flush();
    }

    private void StoreMaskShape()
    {
        if (isUnmasking) return;
        var count = quads * 4;
        if (maskVertexCount + count > maskVertices.Length) Array.Resize(ref maskVertices, Math.Max(2 * maskVertices.Length, maskVertexCount + count));
        new Span<Vertex>(vertices, count).CopyTo(maskVertices.AsSpan(maskVertexCount));
        maskTextureRuns.Add(new MaskTextureRun(texture, maskVertexCount, count));
        maskVertexCount += count;
    }

    // The stencil buffer holds a count for each pixel. A mask adds 1 where its shape lies inside all outer masks. Pictures are drawn only where the
    // count equals the number of masks. Masks that were replaced by a clip rectangle don't count.
    private void ApplyMaskState()
    {
        SetGlCapability(EnableCap.StencilTest, maskStarts.Count > 0);
        gl.ColorMask(!isMasking, !isMasking, !isMasking, !isMasking);
        if (maskStarts.Count == 0) return;
        var height = isMasking && !isUnmasking ? maskStarts.Count - 1 : maskStarts.Count;
        gl.StencilFunc(StencilFunction.Equal, height, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, !isMasking ? StencilOp.Keep : isUnmasking ? StencilOp.Decr : StencilOp.Incr);
    }

    private readonly record struct MaskTextureRun(Texture Texture, int Start, int Count);
}
