using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>Draws furniture in any size, which changes edges and outlines less than the papers. Size 1 is that of a room seen from near.</summary>
public readonly record struct FurniturePen(double Size)
{
    public static readonly Shadow Near = (4, 4, .38);
    public static readonly Shadow Close = (2.4, 2.2, .32);

    private double Fine => Math.Pow(Size, .4);

    /// <summary>Whether the piece is large enough for words. Small pictures of it have none.</summary>
    public bool IsLarge => Size > .6;

    public string Part(Outline shape, string colour, double edge = 2.4, Shadow? shadow = null, string inside = "", string? line = null, double crayon = .25,
        double lit = .3, double dim = .1) => Cut(shape.Resize(Size), colour, edge * Fine, line, 1.3 * Fine, inside: inside == "" ? "" : Group(inside, scale: Size), lit: lit, dim: dim,
        shadow: shadow is { } s ? new(s.Down * Size, s.Blur * Size, s.Opacity) : null, crayon: crayon);

    public string Line(IEnumerable<OutlinePoint> points, string colour, double width, double opacity = 1)
    {
        var size = Size;
        return Pencil.Firm(points.Select(p => new OutlinePoint(p.X * size, p.Y * size, p.Corner)), colour, width * Math.Pow(size, .8), opacity);
    }

    /// <summary>A strip of paper with a cut edge, for legs, stalks and the like.</summary>
    public string Rod(IEnumerable<OutlinePoint> points, string colour, double width) => Line(points, Edge, width + 3.4) + Line(points, colour, width);

    /// <summary>Adds a drawing that is finished already, in the size of the piece.</summary>
    public string Put(string drawing, double x = 0, double y = 0, double scale = 1, double turn = 0) => Group(drawing, x * Size, y * Size, scale * Size, turn);

    public string Word(string words, double x, double y, double size, string colour) => IsLarge ? Put(Text.Write(words, 0, 0, size, colour), x, y) : "";

    /// <summary>A soft light around something that shines.</summary>
    public string Shine(double x, double y, double radius, string colour = "#FFE9A0", double opacity = .7) =>
        Light.Patch(x * Size, y * Size, radius * Size, radius * Size * .85, colour, radius * Size * .3, opacity);

    public string Cord(double x, double from, double to) => Line([(x, from), (x, to)], "#FFF4DC", 2.2, .9);
}
