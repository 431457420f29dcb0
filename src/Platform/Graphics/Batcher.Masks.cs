using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>Masks have any shape, and nest.</summary>
public sealed unsafe partial class Batcher
{
    private readonly Stack<int> maskStarts = new();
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
        Flush();
        isMasking = false;
    }

    /// <summary>Lifts the last mask by drawing its shape again; so the camera must be the one that drew it.</summary>
    public void PopMask()
    {
        Flush();
        isMasking = isUnmasking = true;
        var start = maskStarts.Peek();
        for (var i = start; i < maskParts.Count; i++) Draw(maskParts[i]);
        isMasking = isUnmasking = false;
        maskStarts.Pop();
        if (start < maskParts.Count) maskVertexCount = maskParts[start].Start;
        maskParts.RemoveRange(start, maskParts.Count - start);
    }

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
