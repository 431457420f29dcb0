/*
 * Compiles and links two shaders at construction, and throws with the driver's log if either step
 * fails. Use makes the program current and sets its camera. SetUniform writes to whichever program
 * is current, so call Use first, with locations that FindUniform got from the same program.
 */
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>A shader program: a vertex and a fragment shader, linked.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly GL gl;
    private readonly uint handle;
    private readonly int cameraLocation;

    public ShaderProgram(GL gl, string vertexCode, string fragmentCode)
    {
        this.gl = gl;
        handle = gl.CreateProgram();
        var parts = new[] { Compile(ShaderType.VertexShader, vertexCode), Compile(ShaderType.FragmentShader, fragmentCode) };
        foreach (var part in parts) gl.AttachShader(handle, part);
        gl.LinkProgram(handle);
        if (gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(handle));
        // The linked program no longer needs the separate shaders. OpenGL frees them once the
        // program is deleted too.
        foreach (var part in parts) gl.DeleteShader(part);
        cameraLocation = FindUniform("camera");
    }

    public void Use(in Matrix4x4 camera)
    {
        gl.UseProgram(handle);
        SetUniform(cameraLocation, camera);
    }

    /// <summary>
    /// Gives -1 for a uniform that is missing or that the shader doesn't use. OpenGL ignores values
    /// set at -1.
    /// </summary>
    public int FindUniform(string uniform) => gl.GetUniformLocation(handle, uniform);

    public void SetUniform(int uniform, in Matrix4x4 value)
    {
        // Not transposed: Matrix4x4 stores its translation in the last four floats, where GLSL
        // expects its fourth column.
        fixed (Matrix4x4* first = &value) gl.UniformMatrix4(uniform, 1, false, (float*)first);
    }

    public void SetUniform(int uniform, Vector4 value) => gl.Uniform4(uniform, value.X, value.Y, value.Z, value.W);

    public void Dispose() => gl.DeleteProgram(handle);

    private uint Compile(ShaderType type, string code)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, code);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        return shader;
    }
}
