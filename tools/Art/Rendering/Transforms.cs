/*
 * Reads a list of steps such as "translate(10,0) scale(2)" and multiplies them into one matrix.
 */
using SkiaSharp;

namespace Rokkaku.Art.Rendering;

/// <summary>Reads how a part of a drawing is moved, turned and scaled.</summary>
internal static class Transforms
{
    public static SKMatrix Read(string steps)
    {
        var whole = SKMatrix.Identity;
        foreach (string step in steps.Split(')', StringSplitOptions.RemoveEmptyEntries))
        {
            // The split at ")" leaves "translate(10,0", so the name stands before the bracket and
            // the numbers after it.
            string[] parts = step.Split('(');
            // The last step acts on a point first, as in SVG: "translate(10,0) scale(2)" takes x 3
            // to 16, not 26.
            whole = whole.PreConcat(Of(parts[0].Trim(), SvgElements.ReadNumbers(parts[^1])));
        }
        return whole;
    }

    /// <summary>
    /// SVG lists a matrix by columns but SKMatrix takes rows, hence a, c, e before b, d, f.
    /// </summary>
    private static SKMatrix Of(string step, float[] numbers) => (step, numbers) switch
    {
        ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
        ("rotate", [var angle]) => SKMatrix.CreateRotationDegrees(angle),
        ("rotate", [var angle, var x, var y]) => SKMatrix.CreateRotationDegrees(angle, x, y),
        ("scale", [var both]) => SKMatrix.CreateScale(both, both),
        ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
        ("matrix", [var a, var b, var c, var d, var e, var f]) => new(a, c, e, b, d, f, 0, 0, 1),
        _ => throw new FormatException($"a drawing knows no \"{step}\" with {numbers.Length} numbers"),
    };
}
