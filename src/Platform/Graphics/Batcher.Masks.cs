using System.Numerics;
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>Masks have any shape, and nest. Those that are upright rectangles need no painting: they clip.</summary>
public sealed unsafe partial class Batcher
{
    // Corners lie on 256ths of a pixel.
    private const float Grid = 256;

    private readonly Stack<int> maskStarts = new();
    private readonly Stack<Rect?> outerClips = new();
    private readonly List<MaskPart> maskParts = [];
    private Vertex[] maskVertices = new Vertex[64];
    private int maskVertexCount;
    private bool isMasking, isUnmasking;

    /// <summary>
    /// What is drawn between BeginMask and EndMask isn't seen, but until the matching PopMask nothing is drawn outside it.
    /// Give its pictures a material with a Cut, or their whole rectangles count.
    /// </summary>
    public void BeginMask()
    {
        if (isMasking) throw new InvalidOperationException("A mask can't be drawn inside another's shape.");
        Flush();
        maskStarts.Push(maskParts.Count);
        isMasking = true;
    }

    public void EndMask()
    {
        if (FindClip() is { } found)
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

    /// <summary>Lifts the last mask by drawing its shape again; so the camera must be the one that drew it.</summary>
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
        for (var i = start; i < maskParts.Count; i++) Draw(maskParts[i]);
        isMasking = isUnmasking = false;
        maskStarts.Pop();
        if (start < maskParts.Count) maskVertexCount = maskParts[start].Start;
        maskParts.RemoveRange(start, maskParts.Count - start);
    }

    /// <summary>What a mask covers that is one plain rectangle and stands upright on the screen, or lies on its side; null for all others.</summary>
    private Rect? FindClip()
    {
        if (quads != 1 || texture != plain.Texture || maskParts.Count > maskStarts.Peek()) return null;
        if (Find(vertices[0]) is not { } a || Find(vertices[1]) is not { } b
            || Find(vertices[2]) is not { } c || Find(vertices[3]) is not { } d)
            return null;
        Vector2 e = new(a.X, c.Y), f = new(c.X, a.Y);
        if ((b != e || d != f) && (b != f || d != e)) return null;
        return Rect.Between(FirstPixel(Vector2.Min(a, c)), FirstPixel(Vector2.Max(a, c)));
    }

    /// <summary>Where graphics cards put a corner; null when the camera doesn't see so near or far.</summary>
    private Vector2? Find(in Vertex corner)
    {
        var seen = Vector4.Transform(corner.Position, camera);
        if (!(seen.Z >= 0 && seen.Z <= seen.W)) return null;
        var place = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * pixels.Size + pixels.Min;
        return new Vector2(MathF.Round(place.X * Grid), MathF.Round(place.Y * Grid)) / Grid;
    }

    // A pixel belongs to what covers its middle.
    private static Vector2 FirstPixel(Vector2 edge) => new(MathF.Ceiling(edge.X - 0.5f), MathF.Ceiling(edge.Y - 0.5f));

    private void Draw(MaskPart part)
    {
        maskVertices.AsSpan(part.Start, part.Count).CopyTo(Reserve(part.Texture, Blend.Over, part.Count / 4));
        Flush();
    }

    private void Remember()
    {
        if (isUnmasking) return;
        var count = quads * 4;
        if (maskVertexCount + count > maskVertices.Length) Array.Resize(ref maskVertices, Math.Max(2 * maskVertices.Length, maskVertexCount + count));
        new Span<Vertex>(vertices, count).CopyTo(maskVertices.AsSpan(maskVertexCount));
        maskParts.Add(new MaskPart(texture, maskVertexCount, count));
        maskVertexCount += count;
    }

    // Each mask raises the stencil by one where all outer ones let it; what is drawn needs the full height.
    private void ApplyMask()
    {
        Switch(EnableCap.StencilTest, maskStarts.Count > 0);
        gl.ColorMask(!isMasking, !isMasking, !isMasking, !isMasking);
        if (maskStarts.Count == 0) return;
        var height = isMasking && !isUnmasking ? maskStarts.Count - 1 : maskStarts.Count;
        gl.StencilFunc(StencilFunction.Equal, height, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, !isMasking ? StencilOp.Keep : isUnmasking ? StencilOp.Decr : StencilOp.Incr);
    }

    private readonly record struct MaskPart(Texture Texture, int Start, int Count);
}
