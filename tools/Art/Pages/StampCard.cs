using Rokkaku.Art.Puppets;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the stamp card, on which a cat walks from field to field and stamps.</summary>
internal static class StampCard
{
    private const string InkPad = "#D0433A";

    /// <summary>Number of facets that form the body of the sitting cat. The facets after them form its head.</summary>
    private const int Head = 10;

    /// <summary>The cat totem while it walks. One of its paws is red with ink.</summary>
    private static readonly Animal Walking = new([
        new(4, (40, 66), (52, 68), (38, 100), (29, 100)), new(4, (92, 66), (104, 66), (100, 100), (91, 100)), new(2, (38, 50), (14, 40), (18, 32), (42, 42)),
        new(1, (14, 40), (2, 10), (10, 6), (18, 32)), new("#FFF6E4", (2, 10), (5, -4), (12, -2), (10, 6)), new(1, (34, 42), (74, 38), (54, 74)),
        new(3, (34, 42), (54, 74), (34, 78)), new(2, (74, 38), (112, 40), (106, 74), (54, 74)), new(Facet.Patterned, (60, 50), (96, 48), (80, 72)),
        new(2, (36, 62), (56, 70), (56, 100), (46, 100)), new("#FFF6E4", (45, 93), (57, 93), (59, 102), (44, 102)), new(1, (92, 64), (108, 60), (124, 80), (114, 87)),
        new(InkPad, (115, 87), (124, 79), (134, 84), (124, 93)), .. Animals.Of("cat").Facets.Skip(Head).Select(Ahead)],
        () => Group(Animals.Of("cat").DrawDetails(), 62, 2));

    /// <summary>The walking cat, which looks to the right. Its red paw is at 169, 126.</summary>
    public static string Cat()
    {
        var cat = GrownTotem.Of(Walking, Panels[CharacterData.Characters["sumi"].Panel].Base, 1.36, 2.6, null, [], 9);
        return Light.FloorShade(70, 137, 62) + Light.DropShadow(cat.Shapes, 5, 4, .4, 3) + cat.Picture;
    }

    /// <summary>Sumi, who holds a framed paw print.</summary>
    public static string Keeper()
    {
        const double w = 112, h = 98;
        var thumb = SmoothShape([(-12, -8), (2, -11), (13, -5), (12, 6), (0, 10), (-12, 8)]);
        string frame = Paper.Cut(RoundBox(-w / 2, -h / 2, w, h, 4), Gold, 2.6, shadow: (7, 7, .45), crayon: .2, lineWidth: 1.4, inset: 3)
            + Paper.Cut(RoundBox(-w / 2 + 13, -h / 2 + 13, w - 26, h - 26, 2), "#FFFBF0", 1.6, DarkGold, crayon: 0) + Group(Pawprint(h * .27), 0, 2, turn: -8)
            + Group(Paper.Cut(thumb, CharacterData.Characters["sumi"].Skin, 1.8, shadow: (2, 1.6, .35)), -w / 2 + 3, h * .22);
        return Group(People.Actor("sumi", prop: false, angles: new() { ["armU_f"] = -84, ["armL_f"] = -50, ["armU_n"] = 30, ["armL_n"] = -40 }), scale: 1.4) + Group(frame, 146, -224, turn: 7);
    }

    public static string Number() => Paper.Cut(Ellipse(0, 0, 15), "#5E9C97", 2, shadow: (2, 1.6, .35), lineWidth: 1);

    private static Facet Ahead(Facet facet)
    {
        OutlinePoint[] corners = [.. facet.Corners.Select(corner => new OutlinePoint(corner.X + 62, corner.Y + 2))];
        return facet.Colour is { } colour ? new(colour, corners) : new(facet.Tone, corners);
    }

    /// <summary>The stamp of a field: a hexagon and a paw in red ink. Wet ink shines.</summary>
    public static string Stamped(bool isWet, double r = 50) => Pencil.Inside(Hexagon(r / 46), InkPad, 4, 4, .9, 5, 5, .8) + Pawprint(r * .66)
        + (isWet ? Each(((double X, double Y, double Size)[])[(1.2, .3, .1), (1.06, .62, .06), (-1.16, -.42, .07), (.76, -1.1, .08), (-.98, .76, .05)],
                at => CommonParts.Dot(at.X * r, at.Y * r, at.Size * r * .5, InkPad, .9)) + Pencil.Line([(-r * .2, r * .1), (-r * .08, r * .02)], "#FFFFFF", r * .07, .9) : "");

    /// <summary>A field of the stamp card. A field with a guaranteed character has the paper of the character's rank.</summary>
    public static string Field(int rank = 0, bool isLit = false)
    {
        string colour = rank == 0 ? "#FFFDF4" : rank == 5 ? "#F6D98C" : "#F3C3CE";
        var field = Hexagon(1.16);
        return (isLit ? Light.Glow(field, "#FFC845", 12, 1, 8) + Light.Glow(field, "#FFF0B0", 4, 1, 4) : "")
            + Paper.Cut(field, colour, 2.6, rank == 0 ? BrownPencil : DarkGold, 1.5, 5, lit: .5, shadow: (3, 3, .36),
                inside: rank == 0 ? "" : Widgets.Ranks.PaperPattern(rank, (-70, -70, 70, 70), colour, 24, .7));
    }

    /// <summary>The print of a cat's paw.</summary>
    public static string Pawprint(double r, string colour = InkPad)
    {
        var pad = SmoothShape([(0, -.12 * r), (.44 * r, .3 * r), (.3 * r, .64 * r), (0, .54 * r), (-.3 * r, .64 * r), (-.44 * r, .3 * r)]);
        return Paper.Flat(pad, colour) + Each(((double X, double Y, double Turn)[])[(-.62, -.2, -24), (-.24, -.62, -8), (.24, -.62, 8), (.62, -.2, 24)],
            at => Paper.Flat(Ellipse(at.X * r, at.Y * r, .2 * r, .27 * r, at.Turn), colour));
    }
}
