/*
 * Turns a character into an `Outline` and an advance width, both scaled to font size 1. `Of`
 * serves them from a cache shared by all threads; on a miss, `Read` asks `Fonts` for a typeface,
 * and `Outlines` converts the Skia path into closed runs of curves. Callers scale the shared
 * result into new outlines.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Rokkaku.Art.Craft;

/// <summary>Finds the outlines of single letters, to be cut from paper.</summary>
internal static class Glyphs
{
    private const float Em = 1000;

    private static readonly ConcurrentDictionary<char, (Outline? Shape, double Width)> Known = [];

    /// <summary>
    /// Returns the outline and the width of a letter at font size 1, its left end at 0 and its foot at y = 0. A space has no outline.
    /// </summary>
    public static (Outline? Shape, double Width) Of(char letter) => Known.GetOrAdd(letter, Read);

    private static (Outline?, double) Read(char letter)
    {
        using var font = new SKFont(Fonts.With(letter), Em);
        using var path = font.GetGlyphPath(font.GetGlyph(letter));
        double width = font.GetGlyphWidths(letter.ToString())[0] / Em;
        // The largest contour comes first because `Letters` compares the turning direction of the
        // others with it to tell holes from strokes. The sampling step is divided by `Em` to match
        // the reduced coordinates.
        var outlines = Outlines(path).OrderByDescending(o => Math.Abs(o.Area(8 / Em))).ToList();
        return (outlines.Count == 0 ? null : outlines[0].With(outlines.Skip(1)), width);
    }

    private static List<Outline> Outlines(SKPath path)
    {
        var outlines = new List<Outline>();
        var curves = new List<Curve>();
        var points = new SKPoint[4];
        using var steps = path.CreateRawIterator();
        for (var step = steps.Next(points); step != SKPathVerb.Done; step = steps.Next(points))
        {
            var p = points.Select(q => new OutlinePoint(q.X / Em, q.Y / Em)).ToArray();
            if (step == SKPathVerb.Line && p[0] != p[1]) curves.Add(Curve.Straight(p[0], p[1]));
            else if (step == SKPathVerb.Quad)
                curves.Add(new(p[0], OutlinePoint.Between(p[0], p[1], 2 / 3.0), OutlinePoint.Between(p[2], p[1], 2 / 3.0), p[2]));
            else if (step == SKPathVerb.Cubic) curves.Add(new(p[0], p[1], p[2], p[3]));
            else if (step == SKPathVerb.Close && curves.Count > 0)
            {
                // Adds the closing side only if the contour doesn't already end at its start.
                if (curves[^1].End != curves[0].Start) curves.Add(Curve.Straight(curves[^1].End, curves[0].Start));
                outlines.Add(new([.. curves]));
                curves.Clear();
            }
        }
        return outlines;
    }
}
