namespace Rokkaku.Art.Craft;

/// <summary>Draws folded paper: flat sides that catch the light differently.</summary>
public static class Folding
{
    /// <summary>Returns the picture of the folded thing, and the outlines of its sides.</summary>
    public static (string Picture, IReadOnlyList<Outline> Shapes) Fold(IReadOnlyList<(Tone Tone, OutlinePoint[] Points)> sides, string paper, string extra = "", double edge = 2.2)
    {
        Outline[] shapes = [.. sides.Select(s => Polygon(s.Points))];
        string picture = Each(shapes, s => Paper.Bordered(s, Edge, edge * 2)) + Each(shapes, (s, i) => Side(s, sides[i].Tone, paper, i));
        return (picture + extra, shapes);
    }

    private static string Side(Outline shape, Tone tone, string paper, int i)
    {
        string pattern = tone.Patterned ? CommonParts.Dots(shape.Box, paper, 1.7, 8, .75) : "";
        return Paper.Cut(shape, tone.On(paper), 0, lineWidth: .8, inset: .9, lit: .22, dim: .14, inside: pattern, opacity: .5, seed: i + 3)
            + Xml($"""<path d="{shape}" fill="none" stroke="{Edge}" stroke-width=".9" stroke-linejoin="round" opacity=".85"/>""");
    }
}
