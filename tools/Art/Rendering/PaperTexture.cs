/*
 * Builds an image filter from a filter element with two children, a noise and a light. `Hills`
 * makes the noise shader, `Of` uses it as the ground for a distant light, and the lit result is
 * then converted to sRGB.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Draws the texture of paper: noise, lit from the side like hills by a low sun.</summary>
internal static class PaperTexture
{
    public static SKImageFilter Of(XElement filter, SKRect box)
    {
        // A filter must have exactly two children, and the light needs a child of its own;
        // otherwise this throws. The light's child goes through `Checked` too, as the check never
        // looks deeper by itself.
        if (filter.Elements().Select(SvgElements.Checked).ToArray() is not [var noise, var light] || light.Elements().FirstOrDefault()?.Checked() is not { } sun)
            throw new FormatException("a drawing knows only noise with a light on it");
        using var hills = Hills(noise);
        using var ground = SKImageFilter.CreateShader(hills, false, box);
        using var lit = SKImageFilter.CreateDistantLitDiffuse(Direction(sun.Number("azimuth"), sun.Number("elevation")), (SKColor)PaintSource.ReadColour(light.Word("lighting-color")!),
            light.Number("surfaceScale"), light.Number("diffuseConstant"), ground, box);
        using var toScreen = SKColorFilter.CreateLinearToSrgbGamma();
        return SKImageFilter.CreateColorFilter(toScreen, lit, box);
    }

    private static SKShader Hills(XElement noise)
    {
        float often = noise.Number("baseFrequency"), seed = noise.Number("seed");
        int octaves = (int)noise.Number("numOctaves");
        return noise.Word("type") == "turbulence"
            ? SKShader.CreatePerlinNoiseTurbulence(often, often, octaves, seed)
            : SKShader.CreatePerlinNoiseFractalNoise(often, often, octaves, seed);
    }

    private static SKPoint3 Direction(float azimuth, float elevation)
    {
        // SinCos returns the sine first, hence y before x. An elevation of 90 gives about (0, 0,
        // 1), straight out of the page, and 0 puts the light flat in its plane.
        var (y, x) = MathF.SinCos(float.DegreesToRadians(azimuth));
        var (up, along) = MathF.SinCos(float.DegreesToRadians(elevation));
        return new(x * along, y * along, up);
    }
}
