/*
 * Draws a group of stickers as SVG text, each by a method that takes nothing and returns a Motif
 * around 0, 0. The Motifs table holds these methods and runs one when its name is asked for, so
 * they must keep that signature. Cut makes the rim from the outlines in Shapes and paints Picture
 * over it. Strings joined later lie on top, so the order of the additions is the order of the
 * layers.
 */
using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>The treasures of friends, each of which is given away only once.</summary>
public static partial class Stickers
{
    private static Motif CandyFloss()
    {
        var sugar = SmoothShape([(-18, 14, 1), (-38, 8), (-34, -14), (-26, -16, 1), (-22, -38), (4, -40), (16, -28, 1), (38, -26), (38, 2), (26, 8, 1), (4, 20)]);
        var stick = RoundPolygon([(-3, 10), (4, 10), (2, 46), (-2, 46)], 2);
        // The stick begins at y 10, inside the sugar, and is painted first so that the sugar hides
        // its upper end.
        return new([sugar, stick], Paper.Cut(stick, "#F3DDB0", 0, "#C9A57A") + Paper.Cut(sugar, "#F9C3D0", 0, "#D9849C", crayon: .25, lit: .5,
            inside: Pencil.Line([(-24, 2), (-6, -10), (14, -6), (6, 6), (-6, 0)], "#FFFDF4", 4, .7, .2)));
    }

    /// <summary>A name tag that says "secret".</summary>
    private static Motif NameTag()
    {
        var tag = RoundBox(-44, -22, 88, 48, 8);
        return new([tag], Paper.Cut(tag, "#BFDA9F", 0, crayon: .2) + Paper.Cut(RoundBox(-36, -8, 72, 27, 4), "#FFFDF4", 0, "#9DB57E") + Text.Write("ひみつ", 0, 13, 20, "#4A783A")
            + CommonParts.Dot(0, -15, 3.4, "#7E9A62") + Group(Signs.Of("leaf", "#4A783A", 10), -32, -15));
    }

    private static Motif DreamTicket()
    {
        var ticket = SmoothShape([(-50, -24, 1), (50, -24, 1), (50, -8, 1), (42, 0), (50, 8, 1), (50, 24, 1), (-50, 24, 1), (-50, 8, 1), (-42, 0), (-50, -8, 1)]);
        string stars = Each<OutlinePoint>([(-22, -12), (-16, 12), (36, -14), (34, 13)], p => Flat(Star(p.X, p.Y, 5), "#F7D774"));
        return new([ticket], Paper.Cut(ticket, "#6E5AA6", 0, crayon: .25, inside: stars + Xml($"""<path d="M-30 -24V24" stroke="#FFFDF4" stroke-width="2" stroke-dasharray="4 4"/>"""))
            + Group(Signs.Of("moon", "#F7D774", 30), 6, 0));
    }

    private static Motif LaughingPhoto()
    {
        var photo = RoundBox(-33, -40, 66, 78, 4);
        // One box serves as the grey ground and as the clip for the figure, so both have to change
        // together. The card keeps 7 units free beside and above it, and 21 below.
        return new([photo], Paper.Cut(photo, "#FFFDF4", 0, "#B9A78C") + Flat(RoundBox(-26, -33, 52, 50, 2), "#94888F")
            + Clip(RoundBox(-26, -33, 52, 50, 2), Group(People.Shoulders("sumi", "joy"), 0, -8, .47)));
    }

    /// <summary>A ribbon, beige outside and pink inside.</summary>
    private static Motif Ribbon()
    {
        static Outline Loop(int side) => SmoothShape([(0, -4, 1), (side * 22, -28), (side * 48, -24, 1), (side * 44, 10), (side * 20, 12)]);
        static Outline End(int side) => Polygon([(side * 3, 2), (side * 14, 2), (side * 34, 38), (side * 20, 34), (side * 16, 44)]);
        // Painting follows this order: ends, loops, then the knot on top. The colours are matched
        // by index, so both arrays need the same length.
        Outline[] shapes = [End(-1), End(1), Loop(-1), Loop(1), Ellipse(0, -3, 11, 12)];
        string[] colours = ["#E0688A", "#E0688A", "#DCC3A0", "#DCC3A0", "#CDB08A"];
        return new(shapes, Each(shapes, (shape, i) => Paper.Cut(shape, colours[i], 0, crayon: .25)) + Each([-1, 1], side =>
            Flat(SmoothShape([(side * 12, -7), (side * 30, -19), (side * 41, -14), (side * 33, 1)]), "#E0688A")));
    }

    private static Motif Tooth()
    {
        var tooth = SmoothShape([(-26, -26), (0, -20), (26, -26), (33, -4), (23, 16), (17, 40), (7, 34), (0, 16), (-7, 34), (-17, 40), (-23, 16), (-33, -4)]);
        return new([tooth], Paper.Cut(tooth, "#FFFDF6", 0, "#B9B6C4", lineWidth: 1.6, lit: .1, dim: .2) + CommonParts.Face(0, -6, 1.7) + CommonParts.Sparkle(20, -18, 8, "#BFE0E6"));
    }

    private static Motif Stamp()
    {
        const int Teeth = 7;
        // Seven circles stand on each side: i / 7 picks the side and i % 7 the place, 11 apart
        // from -33 to 33. For i = 9 that is side 1 and -11, on the bottom edge. Another number of
        // teeth needs another step and start to stay centred.
        var rim = Enumerable.Range(0, Teeth * 4).Select(i => (Side: i / Teeth, At: i % Teeth * 11 - 33.0)).Select(t => t.Side switch
        {
            0 => Ellipse(t.At, -38, 4.4),
            1 => Ellipse(t.At, 38, 4.4),
            2 => Ellipse(-38, t.At, 4.4),
            _ => Ellipse(38, t.At, 4.4),
        }).ToArray();
        var paper = RoundBox(-38, -38, 76, 76, 1);
        return new([paper, .. rim], Flat(paper, "#FFFDF4") + Each(rim, tooth => Flat(tooth, "#FFFDF4")) + Paper.Cut(RoundBox(-30, -30, 60, 60, 2), "#7FB2D6", 0, crayon: .2,
            inside: Patterns.Of("sea", (-30, 0, 30, 32), "#FFFDF4", 10, .9, 2)) + Text.Write("1101", 0, -8, 20, "#FFFDF4", outline: "#37618F", outlineWidth: 3));
    }

    private static Motif Notebook()
    {
        var book = RoundBox(-28, -36, 58, 74, 5);
        // The spine takes 11 units on the left, so the label and the flame are centred on x 7,
        // about the middle of the rest.
        return new([book], Paper.Cut(book, "#D8574A", 0, crayon: .25, inside: Flat(RoundBox(-28, -36, 11, 74, 0), "#9F3733")) + Paper.Cut(RoundBox(-10, -24, 34, 17, 2), "#FFFDF4", 0, "#C9A57A")
            + Text.Write("ほめる", 7, -11, 10.4) + Group(Signs.Of("flame", "#FCE7A6", 30), 7, 14));
    }
}
