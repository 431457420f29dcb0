/*
 * Draws meshes at once, one draw call each, instead of collecting them like quads. DrawMesh sends
 * out waiting quads, sets the texture and blend fields that it shares with them, fills the mesh
 * shader's uniforms, then lets ApplyState set clip, depth and masks. The uniform locations are
 * looked up once, in the batcher's constructor.
 */
namespace Rokkaku.Platform.Graphics;

public sealed unsafe partial class Batcher
{
    private readonly MeshUniformLocations meshUniformLocations;

    /// <summary>The light that falls on meshes with normals.</summary>
    public SceneLighting Light { get; set; } = SceneLighting.AmbientOnly;

    /// <summary>Draws a mesh with a picture. Texture coordinates (0, 0) are the picture's lower left corner, (1, 1) its upper right one.</summary>
    public void DrawMesh(Mesh mesh, GpuPicture picture, in Matrix4x4 world, Colour tint, Material? material = null)
    {
        // Must precede the change of texture and blend, because Flush draws the waiting quads with
        // those fields.
        Flush();
        material ??= Material.Plain;
        (texture, blend) = (picture.Texture, material.Blend);
        meshShader.Use(viewProjection);
        meshShader.SetUniform(meshUniformLocations.World, world);
        meshShader.SetUniform(meshUniformLocations.Tint, (tint * material.Multiplier).ToVector());
        meshShader.SetUniform(meshUniformLocations.OverlayColour, material.OverlayColour.ToVector());
        meshShader.SetUniform(meshUniformLocations.LayerAndEffects,
            new Vector4(picture.TextureLayer / 255f, material.AlphaCutoff, material.AdditiveFraction, material.AddsOverlayColour ? 1 : 0));
        // Lower left corner, then signed size. A picture in its own texture gives (0, 1, 1, -1):
        // the negative height makes v = 1 reach the top row.
        meshShader.SetUniform(meshUniformLocations.Area, new Vector4(
            picture.LowerLeft, picture.UpperRight.X - picture.LowerLeft.X, picture.UpperRight.Y - picture.LowerLeft.Y));
        meshShader.SetUniform(meshUniformLocations.Ambient, Light.Ambient.ToVector());
        meshShader.SetUniform(meshUniformLocations.LightColour, Light.Colour.ToVector());
        // Negated to point towards the light. A zero direction would become NaN.
        meshShader.SetUniform(meshUniformLocations.LightFrom, new Vector4(-Vector3.Normalize(Light.Direction), 0));
        ApplyState();
        mesh.Draw();
        FrameDrawCallCount++;
    }

    private sealed class MeshUniformLocations(ShaderProgram program)
    {
        /// <summary>
        /// These strings must match the shader's uniform names, which can differ from the fields.
        /// </summary>
        public readonly int World = program.FindUniform("world"), Tint = program.FindUniform("white"),
            OverlayColour = program.FindUniform("mixed"), LayerAndEffects = program.FindUniform("effect"), Area = program.FindUniform("area"),
            Ambient = program.FindUniform("ambient"),
            LightColour = program.FindUniform("light"), LightFrom = program.FindUniform("lightFrom");
    }
}
