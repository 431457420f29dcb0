namespace Rokkaku.Art.Craft;

/// <summary>Draws pieces of paper: a soft shadow, a cream cut edge, a colour lit from above and a pencil line inside.</summary>
public static class Paper
{
    /// <summary>Passed as `line` for a piece without a pencil line.</summary>
    public const string NoLine = "";

    /// <summary>The shadow below a whole icon.</summary>
    public static readonly Shadow Low = (1.8, 1.3, .4);

    /// <summary>
    /// Draws one piece of cut paper. `line` is the colour of its pencil line, by default one that suits the paper. `inside` is drawn
    /// on the paper and clipped by its shape; `crayon` is the strength of the hatching on its lower side; `warm` is the colour
    /// that the paper takes towards its foot, by default a darker one.
    /// </summary>
    public static string Cut(Outline shape, string colour, double edge = 2, string? line = null, double lineWidth = 1.1, double? inset = null,
        string inside = "", double lit = .16, double dim = .10, int? seed = null, double opacity = .75, string edgeColour = Edge,
        double step = 3.5, Shadow? shadow = null, double crayon = 0, string? warm = null)
    {
        string path = shape.ToString();
        int chance = seed ?? SeedOf(shape);
        string picture = shadow is { } s ? Light.DropShadow(shape, s.Down, s.Blur, s.Opacity, edge) : "";
        if (edge != 0) picture += Bordered(path, edgeColour, edge * 2);
        picture += lit == 0 && dim == 0 ? $"""<path d="{path}" fill="{colour}"/>""" : Lit(path, colour, lit, warm == null ? Darker(colour, dim) : Mix(colour, warm, dim * 2.2));
        if (crayon != 0) inside = Pencil.Hatch(shape, colour, crayon, chance) + inside;
        if (inside != "") picture += Clip(shape, inside);
        if (line != NoLine)
            picture += Pencil.Inside(shape, line ?? PencilOf(colour), lineWidth, inset ?? lineWidth * 1.1 + .3, opacity, chance, step);
        return picture;
    }

    /// <summary>Draws a small piece of paper: by default, its edge and its pencil line are thinner than those of `Cut`.</summary>
    public static string SmallPiece(Outline shape, string colour, Shadow? shadow = null, double edge = 1.5, string? line = null,
        double lineWidth = .9,
        string inside = "", double lit = .28, double crayon = .28) =>
        Cut(shape, colour, edge, line, lineWidth, inside: inside, lit: lit, dim: .1, shadow: shadow, crayon: crayon);

    /// <summary>Draws a shape in one plain colour, grown on all sides by half the width of its border.</summary>
    public static string Bordered(Outline shape, string colour, double width) => Bordered(shape.ToString(), colour, width);

    /// <summary>Draws a shape in one plain colour, without edge, light and pencil line.</summary>
    public static string Flat(Outline shape, string colour, double opacity = 1) =>
        opacity < 1 ? Xml($"""<path d="{shape}" fill="{colour}" opacity="{opacity}"/>""") : Xml($"""<path d="{shape}" fill="{colour}"/>""");

    private static string Bordered(string path, string colour, double width) =>
        Xml($"""<path d="{path}" fill="{colour}" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"/>""");

    /// <summary>Fills a path with a colour that is lighter at its top and turns into `below` at its foot. `rule` says how holes are filled.</summary>
    internal static string Lit(string path, string colour, double lit, string below, string rule = "")
    {
        string id = DrawingState.NewId("g");
        return $"""
            <linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{Lighter(colour, lit)}"/><stop offset=".45" stop-color="{colour}"/><stop offset="1" stop-color="{below}"/></linearGradient><path d="{path}" fill="url(#{id})"{rule}/>
            """;
    }

    /// <summary>Derives a seed from the shape, so that its pencil line wobbles in its own way, and the same way each time.</summary>
    private static int SeedOf(Outline shape) => (int)Math.Abs(shape.Curves[0].Start.X * 7 + shape.Curves[0].Start.Y * 13) + shape.Curves.Count;
}
