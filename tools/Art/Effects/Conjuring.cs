using Rokkaku.Art.Heads;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Doron's skills, such as a top hat and a mirror.</summary>
internal static class Conjuring
{
    /// <summary>A top hat that is too large for a piece and hides its eyes. Its brim is at 0, 0.</summary>
    public static string Hat(double size = .62)
    {
        DrawingState.IsBoardPiece = true;
        try
        {
            return Group(Hats.Of("tophat", "#6F4FA0", "#F2C54E").Front, -3 * size, 20 * size, size);
        }
        finally
        {
            DrawingState.IsBoardPiece = false;
        }
    }

    public static string Card(string sign, string colour, double turn = 0) =>
        Group(Paper.Cut(RoundBox(-11, -16, 22, 32, 3.6), "#FFFDF4", 1.6, line: "#C9A57A", lineWidth: .9, shadow: (2.4, 2, .4))
            + Group(Signs.Of(sign, colour, 15)), turn: turn);

    /// <summary>A bowl of soup with a spoon, in which vanished things turn up.</summary>
    public static string Soup()
    {
        var b = SmoothShape([(-30, 0, 1), (30, 0, 1), (22, 20), (8, 27), (-8, 27), (-22, 20)]);
        return Paper.Cut(Ellipse(0, 0, 31, 9), "#F6E6C6", 1.8, lineWidth: 1) + Paper.Flat(Ellipse(0, 1, 25, 6.4), "#D8893E")
            + Paper.Cut(b, "#8FB9D6", 2, crayon: .25, shadow: (3, 2.6, .42), inside: """<path d="M-34 9H34" stroke="#FFF6E4" stroke-width="4"/>""")
            + Pencil.EdgedStrip([(12, -2), (20, -18), (25, -32)], "#A9B6C2", 3.6);
    }

    public static string Leek()
    {
        var st = SoftStrip(54, 6, 7.4).Move(0, -26);
        var tops = Each(((double A, string C)[])[(-12, "#6E9A48"), (13, "#7DB05C"), (1, "#8DBE64")],
            at => Paper.Cut(SmoothShape([(0, -22, 1), (at.A, -44), (at.A * 1.8, -62, 1), (at.A * .5, -42)]), at.C, 1.6, lineWidth: .9));
        return tops + Paper.Cut(st, "#FFFDF0", 1.8, shadow: (2.4, 2, .4), line: "#A9B98A", inside: """<path d="M-12 -40H12V-4H-12Z" fill="#B8D690" opacity=".8"/>""")
            + Pencil.Strands([[(-3, 30), (-6, 38)], [(0, 31), (0, 40)], [(3, 30), (7, 37)]], "#EADFB8", 2, 1);
    }

    /// <summary>The mirror that covers the right half of the board.</summary>
    public static string Mirror()
    {
        const string Gold = "#E9B949";
        Outline outside = RoundBox(-154, -302, 308, 604, 46), glass = RoundBox(-132, -280, 264, 560, 30);
        string shine = Each([-90, -40, 60], x => Xml($"""<path d="M{x} 300L{x + 190} -300H{x + (x == -40 ? 206 : 240)}L{x + (x == -40 ? 16 : 50)} 300Z" fill="#FFFFFF" opacity=".55"/>"""));
        return Xml($"""<path d="{glass}" fill="#BFE3F2" opacity=".42"/>""") + Clip(glass, shine)
            + Xml($"""<path d="{outside}{glass}" fill="{Edge}" fill-rule="evenodd"/><path d="{RoundBox(-149, -297, 298, 594, 42)}{RoundBox(-136, -284, 272, 568, 33)}" fill="{Gold}" fill-rule="evenodd" stroke="#A9773C" stroke-width="1.6"/>""")
            + Each([-1, 1], side => Group(Card(side < 0 ? "heart" : "diamond", side < 0 ? "#D2453E" : Ink, side * 14), side * 118, -282)) + Group(Hat(), 0, -262);
    }
}
