/*
 * Copies vertices and indices to graphics memory once, at construction, and records their format
 * in a vertex array, so that Draw needs to bind only that. Draw sets no shader, uniforms or
 * texture, so the caller must have them ready. After Dispose, the mesh can't be drawn any more.
 */
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>A three-dimensional shape in graphics memory, drawn as a whole with one picture.</summary>
public sealed unsafe class Mesh : IDisposable
{
    private readonly GL gl;
    private readonly uint vertexBuffer, indexBuffer, layout;

    internal Mesh(GL gl, ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<uint> indices)
    {
        this.gl = gl;
        IndexCount = indices.Length;
        layout = gl.GenVertexArray();
        // Comes before the index buffer and the attributes are set, because the vertex array
        // records both.
        gl.BindVertexArray(layout);
        vertexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StaticDraw);
        indexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        // The offsets follow the fields of MeshVertex: 12 bytes of position, 12 of normal and 8 of
        // uv make its 32. The attribute numbers are the locations in ShaderCode.MeshVertexShader.
        SetAttribute(0, 3, 0);
        SetAttribute(1, 3, 12);
        SetAttribute(2, 2, 24);
    }

    public int IndexCount { get; }

    public void Dispose()
    {
        gl.DeleteVertexArray(layout);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    internal void Draw()
    {
        gl.BindVertexArray(layout);
        gl.DrawElements(PrimitiveType.Triangles, (uint)IndexCount, DrawElementsType.UnsignedInt, null);
    }

    private void SetAttribute(uint attribute, int floats, int offset)
    {
        gl.EnableVertexAttribArray(attribute);
        gl.VertexAttribPointer(attribute, floats, VertexAttribPointerType.Float, false, MeshVertex.Size, (void*)offset);
    }
}
