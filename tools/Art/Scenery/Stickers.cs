/*
 * Builds stickers as SVG text from a table of motif functions. Of, Shiny and OnPaper look a name
 * up in Motifs, whose function draws the motif afresh, and Cut stacks shadow, rim and picture.
 * Shiny replaces the rim's white with a gradient, and OnPaper lays the result of Of, made smaller,
 * on a doily. Outlines travel apart from the picture because the rim and its shadow are made from
 * them alone. Tape uses no motif.
 */
using Rokkaku.Art.Faces;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>Draws stickers for deck cards, around 0, 0. Their thick white rim distinguishes them from figures.</summary>
public static partial class Stickers
{
    private const double UsualRim = 5.4;
    private const string White = "#FFFEFA";

    /// <summary>A picture and the outlines that the rim follows.</summary>
    private sealed record Motif(IReadOnlyCollection<Outline> Shapes, string Picture);

    /// <summary>
    /// The order counts: Names lists the keys in it, and OnPaper derives the doily's colour from
    /// the index. A new entry at the end leaves the colours of the others as they are.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<Motif>> Motifs = new()
    {
        ["rainbow"] = Rainbow,
        ["sunny"] = Sunny,
        ["plane"] = PaperPlane,
        ["berry"] = Strawberry,
        ["cat"] = Cat,
        ["lolly"] = Lollipop,
        ["candyfloss"] = CandyFloss,
        ["name_tag"] = NameTag,
        ["dream_ticket"] = DreamTicket,
        ["photo"] = LaughingPhoto,
        ["ribbon"] = Ribbon,
        ["tooth"] = Tooth,
        ["stamp"] = Stamp,
        ["notebook"] = Notebook,
    };

    public static IReadOnlyList<string> Names => Motifs.Keys;

    public static string Of(string name, double rim = UsualRim) => Cut(Motifs[name](), rim);

    /// <summary>A sticker with a rim of foil in the colours of the rainbow.</summary>
    public static string Shiny(string name)
    {
        // A new id for each call keeps the gradients of several stickers on one page apart. Cut
        // receives it as a url and uses it for both fill and stroke.
        string id = DrawingState.NewId("g");
        OutlinePoint[] sparkles = [(-46, -34), (48, -22), (40, 40), (-44, 36)];
        return $"""
            <linearGradient id="{id}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#F9B8C8"/><stop offset=".3" stop-color="#FCE7A6"/><stop offset=".55" stop-color="#B5E0C0"/><stop offset=".78" stop-color="#A9CDEE"/><stop offset="1" stop-color="#D0B5E6"/></linearGradient>
            """ + Cut(Motifs[name](), UsualRim + 1.6, $"url(#{id})")
            + Each(sparkles, (s, i) => CommonParts.Sparkle(s.X, s.Y, 10 - i % 2 * 3, "#FFFFFF"));
    }

    /// <summary>A sticker on a small doily, for decorative stickers.</summary>
    public static string OnPaper(string name)
    {
        string colour = Lighter(Panels.GetAt(Motifs.IndexOf(name) % Panels.Count).Value.Light, .3);
        var doily = Star(0, 0, 53, .92, 5, 18);
        // The 18 dots lie 20 degrees apart (π / 9) at radius 46.4, outside the disc's 42. The rim
        // of 4 shrinks with the sticker to about 3.
        return Paper.Cut(doily, "#FFFDF4", 2.4, "#C9B79A", shadow: (2.4, 2.2, .36)) + Paper.Cut(Ellipse(0, 0, 42), colour, 0, NoLine, crayon: .2)
            + Repeat(18, i => CommonParts.Dot(46.4 * Math.Cos(i * Math.PI / 9), 46.4 * Math.Sin(i * Math.PI / 9), 1.7, "#E0CDB0")) + Group(Of(name, 4), scale: .74);
    }

    /// <summary>Washi tape, torn at both ends; without a pattern it has slanting stripes.</summary>
    public static string Tape(double width, string colour, string pattern = "")
    {
        double half = width / 2;
        // Each end zigzags by 3 units in five steps of 5.2, which add up to the height of 26. The
        // right end counts from 1, as its top corner is already listed; the left counts from 0 and
        // stops at 4, as the polygon closes at its first point. A width of 100 gives (53, -7.8),
        // then (47, -2.6) on the right. Below a width of 6 the ends would cross.
        var tape = Polygon([(-half, -13), (half, -13),
            .. Enumerable.Range(1, 5).Select(i => new OutlinePoint(half + (i % 2 == 1 ? 3 : -3), -13 + i * 5.2)),
            .. Enumerable.Range(0, 5).Select(i => new OutlinePoint(-half + (i % 2 == 1 ? 3 : -3), 13 - i * 5.2))]);
        string print = pattern != "" ? Patterns.Of(pattern, (-half, -13, half, 13), "#FFFDF4", 10, .75)
            : Repeat(15, i => $"""<path d="M{i * 17 - 120} -16L{i * 17 - 134} 16" stroke="#FFFDF4" stroke-width="6" opacity=".55"/>""");
        return Light.DropShadow(tape, 1.6, 1.6, .28, 0) + $"""<g opacity=".9">{Flat(tape, colour)}{Clip(tape, print)}</g>""";
    }

    /// <summary>
    /// Within this class the name hides the imported Paper.Cut, which is why the motifs write that
    /// one out in full.
    /// </summary>
    private static string Cut(Motif motif, double rim, string colour = White)
    {
        string path = Each(motif.Shapes, s => s.ToString());
        // The stroke straddles the outline, so a width of 10.8 leaves a rim of 5.4 outside; the
        // picture, painted last, covers the inner part. Gaps in a motif narrower than twice the
        // rim fill up.
        return Light.DropShadow(motif.Shapes, 2.4, 2.2, .36, rim)
            + Xml($"""<path d="{path}" fill="{colour}" stroke="{colour}" stroke-width="{rim * 2}" stroke-linejoin="round"/>""") + motif.Picture;
    }

    private static Motif Rainbow()
    {
        // The arch only shapes the rim and is not part of the picture, so it has to be kept in
        // step with the bands.
        var arch = SmoothShape([(-52, 20, 1), (-46, -10), (0, -40), (46, -10), (52, 20, 1), (20, 20, 1), (0, 0), (-20, 20, 1)]);
        Outline[] clouds = [Ellipse(-39, 22, 16, 11), Ellipse(39, 22, 16, 11)];
        // Band 0 spans x -48 to 48 and band 3 -27 to 27. Their feet are 7 apart and the stroke is
        // 7.6 wide, so no gap shows between them.
        string bands = Each([Red, Orange, Yellow, Green], (colour, i) =>
            Xml($"""<path d="M{i * 7 - 48} 20A{48 - i * 7} {54 - i * 7.6} 0 0 1 {48 - i * 7} 20" stroke="{colour}" stroke-width="7.6" fill="none"/>"""));
        return new([arch, .. clouds], bands + Each(clouds, c => Paper.Cut(c, "#FFFDF6", 0, "#A9C2D0")) + CommonParts.DotEye(-44, 20, 2) + CommonParts.DotEye(-34, 20, 2)
            + FaceMarks.Blush(-39, 25, 2.6));
    }

    private static Motif Sunny()
    {
        var sun = Star(0, 0, 38, .76, 3, 12);
        return new([sun], Paper.Cut(sun, Yellow, 0, crayon: .25, lit: .4) + Paper.Cut(Ellipse(0, 0, 23), "#FCE7A6", 0, lineWidth: 1) + CommonParts.Face(0, -2, 1.8));
    }

    private static Motif PaperPlane()
    {
        var (plane, shapes) = Folding.Fold([(1, [(-40, 6), (44, -26), (-14, 14)]), (3, [(-14, 14), (44, -26), (-8, 30)]), (0, [(-8, 30), (44, -26), (14, 24)])], Blue, edge: 1);
        return new(shapes, plane);
    }

    private static Motif Strawberry()
    {
        Outline berry = SmoothShape([(0, 36), (-24, 8), (-24, -12), (0, -17), (24, -12), (24, 8)]), leaves = Star(0, -17, 19, .42, 3, 6);
        string seeds = Each<OutlinePoint>([(-13, -2), (1, -5), (14, -1), (-7, 10), (8, 11), (0, 23)], p => Flat(Drop(p.X, p.Y, 2), "#FFE9A8"));
        return new([berry, leaves], Paper.Cut(berry, "#E25B50", 0, lineWidth: 1.4, inside: seeds, crayon: .3, lit: .35) + Paper.Cut(leaves, Green, 0, lineWidth: 1));
    }

    private static Motif Cat()
    {
        var head = SmoothShape([(-33, -36, 1), (-15, -25, 1), (0, -27), (15, -25, 1), (33, -36, 1), (38, 2), (20, 25), (-20, 25), (-38, 2)]);
        string eyes = Each([-14, 14], x => CommonParts.Dot(x, -3, 7.6, "#F7D774") + CommonParts.Oval(x + 1.4, -3, 2.8, 6, "#2F282F") + CommonParts.Dot(x - 1, -6, 1.8, "#fff"));
        return new([head], Paper.Cut(head, "#5B5159", 0, crayon: .25, lit: .25) + Flat(SmoothShape([(-16, 8), (0, 2), (16, 8), (10, 21), (-10, 21)]), "#F3E6D6") + eyes
            + Flat(RoundPolygon([(-4, 7), (4, 7), (0, 11)], 1), "#D9748A") + Pencil.Line([(-7, 13), (-3, 15.5), (0, 12), (3, 15.5), (7, 13)], "#5B3F3A", 1.7));
    }

    private static Motif Lollipop()
    {
        Outline sweet = Ellipse(0, -10, 25), stick = RoundBox(-3, 12, 6, 36, 3);
        // Each step adds .82 to the radius and .34 radians to the angle. After 31 steps that makes
        // about 1.7 turns and a radius of 25.4, just past the sweet's 25. The -10 is the sweet's
        // centre.
        var spiral = Enumerable.Range(1, 31).Select(k => new OutlinePoint(k * .82 * Math.Cos(k * .34), -10 + k * .82 * Math.Sin(k * .34)));
        return new([sweet, stick], Paper.Cut(stick, "#FFF3DC", 0, "#C9A57A") + Paper.Cut(sweet, "#F7B7C4", 0, lit: .4, inside: Pencil.Line(spiral, "#D9536E", 5, .9, .05)));
    }
}
