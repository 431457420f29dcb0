namespace Rokkaku.Art.Pages;

/// <summary>The cat walks from field to field and stamps.</summary>
internal static class StampCard
{
    private const string InkPad = "#D0433A";

    /// <summary>Ring and paw in red ink; a wet one shines.</summary>
    public static string Stamped(bool isWet, double r = 50) => Pencil.Inside(Hexagon(r / 46), InkPad, 4, 4, .9, 5, 5, .8) + Pawprint(r * .66)
        + (isWet ? Each(((double X, double Y, double Size)[])[(1.2, .3, .1), (1.06, .62, .06), (-1.16, -.42, .07), (.76, -1.1, .08), (-.98, .76, .05)],
                at => Bits.Dot(at.X * r, at.Y * r, at.Size * r * .5, InkPad, .9)) + Pencil.Line([(-r * .2, r * .1), (-r * .08, r * .02)], "#FFFFFF", r * .07, .9) : "");

    /// <summary>One step; whoever is sure to come has paper of their own.</summary>
    public static string Field(int rank = 0, bool isLit = false)
    {
        string colour = rank == 0 ? "#FFFDF4" : rank >= 5 ? "#F6D98C" : "#F3C3CE";
        var field = Hexagon(1.16);
        return (isLit ? Light.Glow(field, "#FFC845", 12, 1, 8) + Light.Glow(field, "#FFF0B0", 4, 1, 4) : "")
            + Paper.Cut(field, colour, 2.6, rank == 0 ? BrownPencil : DarkGold, 1.5, 5, lit: .5, shadow: (3, 3, .36),
                inside: rank == 0 ? "" : Widgets.Ranks.Washi(rank, (-70, -70, 70, 70), colour, 24, .7));
    }

    /// <summary>What a cat leaves behind.</summary>
    public static string Pawprint(double r, string colour = InkPad)
    {
        var pad = Blob([(0, -.12 * r), (.44 * r, .3 * r), (.3 * r, .64 * r), (0, .54 * r), (-.3 * r, .64 * r), (-.44 * r, .3 * r)]);
        return Paper.Flat(pad, colour) + Each(((double X, double Y, double Turn)[])[(-.62, -.2, -24), (-.24, -.62, -8), (.24, -.62, 8), (.62, -.2, 24)],
            at => Paper.Flat(Ellipse(at.X * r, at.Y * r, .2 * r, .27 * r, at.Turn), colour));
    }
}
