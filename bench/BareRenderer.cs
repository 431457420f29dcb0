using Silk.NET.OpenGL;

namespace Rokkaku.Bench;

/// <summary>
/// Draws a scene with the least possible work: sends the vertices that the engine has written to the graphics card unchanged, and draws them in one
/// call.
/// </summary>
internal sealed unsafe class BareRenderer
{
    private const int VertexSize = 32;

    private const string VertexCode = """
        #version 330 core
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 effect;
        out vec3 place;
        out vec4 colour;
        void main()
        {
            gl_Position = vec4(position.xy / vec2(320.0, 569.0), 0.0, 1.0);
            place = vec3(uv, effect.x * 255.0);
            colour = vec4(tint.rgb * tint.a, tint.a);
        }
        """;

    private const string FragmentCode = """
        #version 330 core
        in vec3 place;
        in vec4 colour;
        out vec4 result;
        uniform sampler2DArray pictures;
        void main() { result = texture(pictures, place) * colour; }
        """;

    private readonly GL gl;
    private readonly byte[] corners;
    private readonly int quads;
    private readonly uint program, layout, buffer, texture;

    /// <summary>Copies the first quads of the vertex buffer that the engine used last.</summary>
    public BareRenderer(GL gl, int quads)
    {
        this.gl = gl;
        this.quads = quads;
        texture = (uint)gl.GetInteger(GetPName.TextureBinding2DArray);
        corners = new byte[quads * 4 * VertexSize];
        fixed (byte* first = corners) gl.GetBufferSubData(BufferTargetARB.ArrayBuffer, 0, (nuint)corners.Length, first);
        program = Link();
        layout = gl.GenVertexArray();
        gl.BindVertexArray(layout);
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Describe(0, 3, VertexAttribPointerType.Float, 0);
        Describe(1, 2, VertexAttribPointerType.Float, 12);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, 20);
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, 28);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, Indices(quads), BufferUsageARB.StaticDraw);
    }

    public void Draw()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.UseProgram(program);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<byte>(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)quads * 6, DrawElementsType.UnsignedInt, null);
    }

    private static uint[] Indices(int quads)
    {
        ReadOnlySpan<uint> round = [0, 1, 2, 2, 3, 0];
        var indices = new uint[quads * 6];
        for (var i = 0; i < indices.Length; i++) indices[i] = (uint)(i / 6 * 4) + round[i % 6];
        return indices;
    }

    private void Describe(uint attribute, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(attribute);
        gl.VertexAttribPointer(attribute, count, type, type == VertexAttribPointerType.UnsignedByte, VertexSize, (void*)offset);
    }

    private uint Link()
    {
        var made = gl.CreateProgram();
        foreach (var (type, code) in new[] { (ShaderType.VertexShader, VertexCode), (ShaderType.FragmentShader, FragmentCode) })
        {
            var shader = gl.CreateShader(type);
            gl.ShaderSource(shader, code);
            gl.CompileShader(shader);
            gl.AttachShader(made, shader);
        }
        gl.LinkProgram(made);
        return made;
    }
}
