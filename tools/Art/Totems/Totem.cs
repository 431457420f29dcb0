namespace Rokkaku.Art.Totems;

/// <summary>A folded animal as a picture, with the outlines that cast its shadow.</summary>
public sealed record Totem(string Picture, Outline[] Shapes)
{
    private const double EdgeWidth = 2.2;

    /// <summary>A totem, 100 x 100 units large, in the colour of a panel.</summary>
    public static Totem Of(string kind, string panel)
    {
        var animal = Animals.Of(kind);
        string paper = Panels[panel].Base;
        Outline[] shapes = [.. animal.Facets.Select(facet => Polygon(facet.Corners))];
        return new(Each(shapes, shape => Paper.Bordered(shape, Edge, 2 * EdgeWidth)) + Each(animal.Facets, (facet, i) => Face(facet, shapes[i], paper, seed: i + 3))
            + animal.DrawDetails(), shapes);
    }

    private static string Face(Facet facet, Outline shape, string paper, int seed)
    {
        string pattern = facet.HasPattern ? CommonParts.Dots(shape.Box, paper, 1.7, 8, .75) : "";
        return Paper.Cut(shape, facet.On(paper), 0, lineWidth: .8, inset: .9, lit: .22, dim: .14, inside: pattern, opacity: .5, seed: seed)
            + Xml($"""<path d="{shape}" fill="none" stroke="{Edge}" stroke-width=".9" stroke-linejoin="round" opacity=".85"/>""");
    }
}
