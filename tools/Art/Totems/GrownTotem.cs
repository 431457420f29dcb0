namespace Rokkaku.Art.Totems;

/// <summary>Draws a totem larger than usual. Its lines stay fine, and every side has small folds of its own.</summary>
public static class GrownTotem
{
    /// <summary>How far the middle of the small folds is moved towards one corner, as a part of the distance.</summary>
    private const double OffCentre = .22;

    internal static Totem Of(Animal animal, string paper, double size, double edge, string? face, IReadOnlyCollection<int> without, double pattern)
    {
        var facets = animal.Facets.Where((_, i) => !without.Contains(i)).ToArray();
        var corners = facets.Select(facet => facet.Corners.Select(corner => corner * size).ToArray()).ToArray();
        Outline[] shapes = [.. corners.Select(spots => Polygon(spots))];
        return new(Each(shapes, shape => Paper.Bordered(shape, Edge, 2 * edge))
            + Each(facets, (facet, i) => Face(facet, shapes[i], corners[i], i, paper, pattern)) + Group(face ?? animal.DrawDetails(), scale: size),
            shapes);
    }

    private static string Face(Facet facet, Outline shape, OutlinePoint[] corners, int i, string paper, double pattern)
    {
        string printed = facet.HasPattern ? Patterns.Of("star", shape.Box, paper, pattern * 1.9, .6) : "";
        var middle = OutlinePoint.Between(corners.Aggregate((a, b) => a + b) * (1.0 / corners.Length), corners[i % corners.Length], OffCentre);
        string folds = Each(corners, (corner, n) => SmallFold(corner, corners[(n + 1) % corners.Length], middle, Darker(paper, .34)));
        return Paper.Cut(shape, facet.On(paper), 0, lineWidth: 1.5, inset: 2.4, lit: .2, dim: .12, inside: printed + folds, opacity: .5, seed: i + 3,
                crayon: facet.HasPattern ? 0 : .16, step: 6)
            + Xml($"""<path d="{shape}" fill="none" stroke="{Edge}" stroke-width="2.2" stroke-linejoin="round" opacity=".95"/>""");
    }

    /// <summary>One small fold of a side. Its light comes from above, and a little from the left.</summary>
    private static string SmallFold(OutlinePoint a, OutlinePoint b, OutlinePoint middle, string shade)
    {
        var lean = OutlinePoint.Between(a, b) - middle;
        double light = (-lean.Y - lean.X * .4) / (lean.Length == 0 ? 1 : lean.Length);
        return Xml($"""<path d="M{a.X} {a.Y}L{b.X} {b.Y}L{middle.X} {middle.Y}Z" fill="{(light > 0 ? "#FFF6E0" : shade)}" opacity="{Math.Abs(light) * .2}"/>""")
            + Xml($"""<path d="M{a.X} {a.Y}L{middle.X} {middle.Y}" stroke="{Edge}" stroke-width="1.1" opacity=".5"/>""");
    }
}
