/*
 * Builds a ball of paper from triangles and shades them as if they were solid. Crumple gets rings
 * of corners from Rings, has Between join neighbouring rings into triangles, colours each by Lit,
 * and clips the result to the outline of the outer ring. One SeededRandom serves all steps except
 * the fine creases, which take the seed directly. The picture therefore depends on the order in
 * which numbers are drawn: an added or moved call changes what the same seed gives.
 */
using System.Text;

namespace Rokkaku.Art.Craft;

/// <summary>Draws crumpled paper: a ball of many small facets.</summary>
public static class Crumpling
{
    private const string White = "#FFFDF6";

    /// <summary>A corner of the facets: its angle around the middle of the ball, and its distance from there as a part of the radius.</summary>
    private readonly record struct Knot(double Angle, double Out);

    private readonly record struct Solid(double X, double Y, double Z)
    {
        public static Solid operator -(Solid a, Solid b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        public Solid Cross(Solid o) => new(Y * o.Z - Z * o.Y, Z * o.X - X * o.Z, X * o.Y - Y * o.X);
    }

    /// <summary>Draws a ball, and returns its outline, too. `ruled` paper has the lines of a school book.</summary>
    public static (string Picture, Outline Shape) Crumple(double x, double y, double radiusX, double radiusY, int seed, string paper, bool ruled = true)
    {
        var chance = new SeededRandom(seed);
        var rings = Rings(chance);
        OutlinePoint Place(Knot k) => new(x + radiusX * k.Out * Math.Cos(k.Angle), y + radiusY * k.Out * Math.Sin(k.Angle));

        // Neighbouring facets share corners, and the height has a random part. Storing it per Knot
        // gives them the same height there; otherwise the surface would break along the edges.
        var heights = new Dictionary<Knot, double>();
        double Height(Knot k)
        {
            // A dome with bumps: about .13 at the rim and .91 near the middle, each up to .16 more
            // or less. Min is needed because rim corners may lie as far out as 1.05.
            if (!heights.TryGetValue(k, out double height))
                heights[k] = height = Math.Sqrt(Math.Max(0, 1.02 - Math.Pow(Math.Min(1, k.Out), 2))) * .9 + chance.Between(-.16, .16);
            return height;
        }

        StringBuilder sides = new(), creases = new();
        // Four rings make three pairs, with 34, 21 and 8 triangles, 63 in all.
        foreach (var side in rings.Zip(rings.Skip(1)).SelectMany(r => Between(r.First, r.Second)))
        {
            OutlinePoint[] corners = [.. side.Select(Place)];
            // Dividing by the radii makes the shading independent of the ball's size. The offset
            // by x and y stays in, but cancels out when Lit subtracts corners.
            Solid[] solid = [.. side.Select((k, i) => new Solid(corners[i].X / radiusX, corners[i].Y / radiusY, Height(k)))];
            string colour = Mix(Darker(paper, .46), Mix(paper, White, .75), Lit(solid));
            var shape = Polygon(corners);
            // The stroke in the facet's own colour covers the hairline gaps that would show
            // between neighbours.
            sides.Append(Xml($"""<path d="{shape}" fill="{colour}" stroke="{colour}" stroke-width=".7"/>"""));
            // Rules draws random numbers, so switching `ruled` also changes later creases and
            // heights for the same seed.
            if (ruled) sides.Append(Clip(shape, Rules(corners, chance)));
            // An edge between two facets gets two tries, one from each side.
            for (int i = 0; i < 3; i++)
                if (chance.Next() < .3) creases.Append(Xml($"M{corners[i].X} {corners[i].Y}L{corners[(i + 1) % 3].X} {corners[(i + 1) % 3].Y}"));
        }
        var outline = RoundPolygon(rings[0].Select(Place), 2.5);
        string lines = Xml($"""<path d="{creases.ToString()}" stroke="{White}" stroke-width="{Math.Max(.5, radiusX / 80)}" opacity=".7" stroke-linecap="round"/>""");
        return (Paper.Bordered(outline, Edge, 6) + Clip(outline, sides + SmallCreases(x, y, radiusX, radiusY, seed) + lines)
            + Pencil.Inside(outline, Mix(Darker(paper, .5), "#5A4A7A", .3), 1.5, 1.6, .6, 5), outline);
    }

    /// <summary>Places the corners of the facets on rings from the rim to the middle.</summary>
    private static List<Knot[]> Rings(SeededRandom chance)
    {
        const double Round = 2 * Math.PI;
        var rings = new List<Knot[]>();
        // Count of corners, radius and unevenness of each ring. The list must run from the rim
        // inwards and end with a single corner, because Between closes the middle with a fan.
        foreach (var (count, radius, uneven) in ((int, double, double)[])[(21, 1, .05), (13, .77, .1), (8, .45, .12), (1, .03, 0)])
        {
            double start = chance.Next() * 6;
            // Corners move by up to .28 of a step, so neighbours stay at least .44 apart and can't
            // swap. Adding Round before the remainder keeps angles from being negative.
            double[] angles = [.. Enumerable.Range(0, count).Select(i => (start + (i + chance.Between(-.28, .28)) * Round / count + Round) % Round)];
            // The remainder may have put some angles back at the start of the circle. Between
            // relies on ascending order, hence the sorting.
            rings.Add([.. angles.Order().Select(a => new Knot(a, radius * chance.Between(1 - uneven, 1 + uneven)))]);
        }
        return rings;
    }

    /// <summary>The triangles between two rings of corners.</summary>
    private static IEnumerable<Knot[]> Between(Knot[] outer, Knot[] inner)
    {
        if (inner.Length == 1)
        {
            for (int n = 0; n < outer.Length; n++) yield return [outer[n], outer[(n + 1) % outer.Length], inner[0]];
            yield break;
        }
        // An index past the end starts the ring again one full turn later: in a ring of 8, corner
        // 8 is corner 0 plus 2π. Thus angles keep rising while Between closes the circle.
        static double Angle(Knot[] ring, int i) => ring[i % ring.Length].Angle + 2 * Math.PI * (i / ring.Length);
        int a = 0, b = 0;
        // Steps forward on the ring whose next corner comes first by angle, or on the other once
        // one is used up. Each step yields one triangle.
        while (a < outer.Length || b < inner.Length)
            if (b >= inner.Length || a < outer.Length && Angle(outer, a + 1) <= Angle(inner, b + 1))
                yield return [outer[a % outer.Length], outer[++a % outer.Length], inner[b % inner.Length]];
            else yield return [outer[a % outer.Length], inner[(b + 1) % inner.Length], inner[b++ % inner.Length]];
    }

    /// <summary>How much light a facet catches, from 0 to 1.</summary>
    private static double Lit(Solid[] side)
    {
        var across = (side[1] - side[0]).Cross(side[2] - side[0]);
        double length = Math.Sqrt(across.X * across.X + across.Y * across.Y + across.Z * across.Z);
        // Scales the normal to length 1 and turns it towards the viewer, so the order of the
        // corners doesn't matter. A facet without area has length 0; dividing by 1 instead gives
        // it a light of .45.
        double k = (across.Z > 0 ? 1 : -1) / (length == 0 ? 1 : length);
        // Y grows downwards, so facets that face up, and a little those that face left, are
        // lighter. One that faces the viewer squarely gets .52 + .07 = .59.
        return Math.Clamp(.52 - .74 * across.Y * k - .2 * across.X * k + .14 * (across.Z * k - .5), 0, 1);
    }

    /// <summary>
    /// Lays 17 parallel lines around the middle of a facet, with their own tilt and shift, so that
    /// the ruling breaks at the folds. They reach 70 to both sides whatever the facet's size;
    /// Crumple clips them.
    /// </summary>
    private static string Rules(OutlinePoint[] corners, SeededRandom chance)
    {
        const double Half = 70, Gap = 13;
        var middle = (corners[0] + corners[1] + corners[2]) * (1 / 3.0);
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(chance.Between(-13, 13)));
        double shift = chance.Between(-5, 5);
        string lines = Repeat(17, i =>
        {
            double y = (i - 8) * Gap + shift, left = middle.X - y * sin, top = middle.Y + y * cos;
            return Xml($"M{left - Half * cos} {top - Half * sin}L{left + Half * cos} {top + Half * sin}");
        });
        return $"""<path d="{lines}" stroke="#7FA3C4" stroke-width="1.3" opacity=".55"/>""";
    }

    /// <summary>Small creases over the whole ball.</summary>
    private static string SmallCreases(double x, double y, double radiusX, double radiusY, int seed)
    {
        // The rectangle finds its filter by this id, so two balls in one drawing need different
        // ones.
        string id = DrawingState.NewId("n");
        // The frequency falls as the radius grows, so the creases grow with the ball: a radius of
        // 100 gives .0125. The rectangle reaches 1.1 radii, beyond the rim's 1.05, and multiplying
        // lets it darken the facets without hiding them.
        return Xml($"""<filter id="{id}" x="0" y="0" width="1" height="1"><feTurbulence type="turbulence" baseFrequency="{1.25 / radiusX:0.####}" numOctaves="3" seed="{seed}" result="n"/>""")
            + Xml($"""<feDiffuseLighting in="n" lighting-color="#FFFFFF" surfaceScale="{radiusX * .052}" diffuseConstant="1.2"><feDistantLight azimuth="262" elevation="56"/></feDiffuseLighting></filter>""")
            + Xml($"""<g style="mix-blend-mode:multiply" opacity=".85"><rect x="{x - radiusX * 1.1}" y="{y - radiusY * 1.1}" width="{radiusX * 2.2}" height="{radiusY * 2.2}" fill="#fff" filter="url(#{id})"/></g>""");
    }
}
