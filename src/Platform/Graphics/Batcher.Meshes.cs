namespace Rokkaku.Platform.Graphics;

public sealed unsafe partial class Batcher
{
    private readonly MeshUniforms uniforms;

    /// <summary>The light that falls on meshes with normals.</summary>
    public Light Light { get; set; } = Light.AmbientOnly;

    /// <summary>Draws a mesh with a picture. The mesh's texture coordinates go from (0, 0), the picture's lower left, to (1, 1).</summary>
    public void Draw(Mesh mesh, GpuPicture picture, in Matrix4x4 world, Colour tint, Material? material = null)
    {
        Flush();
        material ??= Material.Plain;
        (texture, blend) = (picture.Texture, material.Blend);
        meshShader.Use(camera);
        meshShader.SetUniform(uniforms.World, world);
        meshShader.SetUniform(uniforms.White, (tint * material.Multiplier).ToVector());
        meshShader.SetUniform(uniforms.OverlayColour, material.OverlayColour.ToVector());
        meshShader.SetUniform(uniforms.Effect,
            new Vector4(picture.TextureLayer / 255f, material.AlphaCutoff, material.Glow, material.IsOverlayAdditive ? 1 : 0));
        meshShader.SetUniform(uniforms.Area, new Vector4(
            picture.LowerLeft, picture.UpperRight.X - picture.LowerLeft.X, picture.UpperRight.Y - picture.LowerLeft.Y));
        meshShader.SetUniform(uniforms.Ambient, Light.Ambient.ToVector());
        meshShader.SetUniform(uniforms.LightColour, Light.Colour.ToVector());
        meshShader.SetUniform(uniforms.LightFrom, new Vector4(-Vector3.Normalize(Light.Direction), 0));
        ApplyState();
        mesh.Draw();
        DrawCalls++;
    }

    private sealed class MeshUniforms(ShaderProgram program)
    {
        public readonly int World = program.FindUniform("world"), White = program.FindUniform("white"),
            OverlayColour = program.FindUniform("mixed"), Effect = program.FindUniform("effect"), Area = program.FindUniform("area"),
            Ambient = program.FindUniform("ambient"),
            LightColour = program.FindUniform("light"), LightFrom = program.FindUniform("lightFrom");
    }
}
