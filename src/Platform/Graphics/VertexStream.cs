using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>
/// Copies the corners of quads to graphics memory, and draws the quads. Each batch is written behind the last one, so that the processor needn't
/// wait for corners that are still being drawn. When the buffer is full, the stream starts again in fresh memory.
/// </summary>
internal sealed unsafe class VertexStream : IDisposable
{
    /// <summary>The most quads in one draw call. 16-bit indices can address all their corners.</summary>
    public const int MaxQuadsPerDraw = 8192;

    private const int CapacityBytes = 8 * MaxQuadsPerDraw * 4 * Vertex.Size;

    private readonly GL gl;
    private readonly uint layout, vertexBuffer, indexBuffer;
    private int end;

    public VertexStream(GL gl)
    {
        this.gl = gl;
        layout = gl.GenVertexArray();
        gl.BindVertexArray(layout);
        vertexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, CapacityBytes, null, BufferUsageARB.StreamDraw);
        indexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, MakeIndices(), BufferUsageARB.StaticDraw);
        SetAttribute(0, 3, VertexAttribPointerType.Float, 0);
        SetAttribute(1, 2, VertexAttribPointerType.Float, 12);
        SetAttribute(2, 4, VertexAttribPointerType.UnsignedByte, 20);
        SetAttribute(3, 4, VertexAttribPointerType.UnsignedByte, 24);
        SetAttribute(4, 4, VertexAttribPointerType.UnsignedByte, 28);
    }

    public void Draw(Vertex* vertices, int quads)
    {
        var size = quads * 4 * Vertex.Size;
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        if (end + size > CapacityBytes)
        {
            gl.BufferData(BufferTargetARB.ArrayBuffer, CapacityBytes, null, BufferUsageARB.StreamDraw);
            end = 0;
        }
        var access = MapBufferAccessMask.WriteBit | MapBufferAccessMask.InvalidateRangeBit | MapBufferAccessMask.UnsynchronizedBit;
        var memory = gl.MapBufferRange(BufferTargetARB.ArrayBuffer, end, (nuint)size, access);
        System.Buffer.MemoryCopy(vertices, memory, size, size);
        gl.UnmapBuffer(BufferTargetARB.ArrayBuffer);
        gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)quads * 6, DrawElementsType.UnsignedShort, null, end / Vertex.Size);
        end += size;
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(layout);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    private static ushort[] MakeIndices()
    {
        var indices = new ushort[MaxQuadsPerDraw * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 2, 3, 0];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        return indices;
    }

    private void SetAttribute(uint attribute, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(attribute);
        gl.VertexAttribPointer(attribute, count, type, type == VertexAttribPointerType.UnsignedByte, Vertex.Size, (void*)offset);
    }
}
