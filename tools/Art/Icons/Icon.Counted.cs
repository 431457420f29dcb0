/*
 * Draws what is counted, such as coins, tickets, books and rice balls, as strings of SVG. Several
 * methods only make a sign and pass it to a shared base: `Ticket` for the tickets, `Textbook` for
 * the skill book and `Gem` for the diamond. Signs often get a raised look from two copies of one
 * shape, a dark one moved slightly and a light one on top, so the dark copy must come first.
 */
using static Rokkaku.Art.Craft.CommonParts;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Craft.Pencil;

namespace Rokkaku.Art.Icons;

/// <summary>Icons for what the player owns and counts.</summary>
public static partial class Icon
{
    /// <summary>A hexagonal coin; `turn` is the part of its width that is seen while it spins.</summary>
    public static string Coin(double r = 20.5, double turn = 1)
    {
        // The hexagons are scaled from `r`: the usual 20.5 gives about .446, and the 10 used on a
        // coupon gives about .217.
        double k = r / 46;
        var face = Hexagon(k * .7, 8).Resize((turn, 1));
        // The lower limits keep small coins readable: at 20.5 the two widths are 1.64 and about
        // 1.03, while at 10 they would be .8 and .5 and are held at 1.2 and .8. `turn` narrows the
        // shapes before they are drawn.
        return SmallPiece(Hexagon(k).Resize((turn, 1)), Gold, Low, Math.Max(1.2, r * .08), lit: .45, lineWidth: Math.Max(.8, r * .05))
            + Flat(face.Move(0, r * .05), DarkGold, .7) + Flat(face, PaleGold) + Flat(Star(0, 0, r * .42, .52).Resize((turn, 1)), DarkGold, .85);
    }

    private static string PaidDiamond() => Gem("#C9689A") + SmallPiece(Star(14, 13, 9.4, .52), Gold, (1.2, .9, .4), 1.6, lineWidth: .8);

    /// <summary>A rice ball, which stands for stamina.</summary>
    private static string RiceBall()
    {
        var rice = SmoothShape([(0, -20), (9.6, -13), (20, 7), (15.6, 17), (0, 18.4), (-15.6, 17), (-20, 7), (-9.6, -13)]);
        var seaweed = RoundBox(-8.6, 6.4, 17.2, 16, 2.4);
        // The brown copy lies 1 higher than the seaweed, so a thin line of it shows along the top
        // edge.
        string inside = Flat(seaweed.Move(0, -1), "#B9A78C", .6) + Flat(seaweed, "#3F4A48") + Firm([(-5, 10), (5, 11)], "#6C7A76", 1.2, .8);
        return SmallPiece(rice, "#FFFDF6", Low, 1.8, "#B9A78C", crayon: .2, inside: inside) + Face(0, -3.6, 1.16);
    }

    private static string PartyPoint()
    {
        var hat = RoundPolygon([(0, -13), (9.4, 9), (-9.4, 9)], 1.6);
        // The stripes run from -12 to 12, wider than the hat at 9.4, so they reach both of its
        // sides.
        string stripes = Each([-4, 4], y => Firm([(-12, y), (0, y + 2), (12, y - 3)], Pink, 3));
        return SmallPiece(Star(0, 0, 21.5, .9, 3, 12), Purple, Low)
            + Group(SmallPiece(hat, Cream, Thin, 1.2, "#B98A76", inside: stripes) + SmallPiece(Ellipse(0, -13, 3.4), Gold, null, 1.1), 0, 1,
                turn: 10);
    }

    private static string SilverTicket() => Ticket("#B9C0CB", Flat(Star(0, .8, 9.4), "#717C8E") + Flat(Star(0, 0, 9.4), "#FFFFFF"));

    private static string GoldTicket()
    {
        // The crown is kept as a shape because it is used twice: in dark gold 1 lower, then in
        // light over it.
        var crown = RoundPolygon([(-9.4, 7), (-11, -5), (-5, 0), (0, -9), (5, 0), (11, -5), (9.4, 7)], 1.4);
        return Ticket(Gold, Flat(crown.Move(0, 1), DarkGold) + Flat(crown, "#FFFBE6"));
    }

    private static string SkillBook()
    {
        var bolt = RoundPolygon([(2.3, -10.3), (-7, 1.9), (-.9, 1.9), (-2.8, 10.3), (7, -2.8), (.9, -2.8)], 1);
        return Textbook(Purple, Flat(bolt.Move(0, 1.1), "#4E3670") + Flat(bolt, "#FFE48A"));
    }

    /// <summary>A textbook in the given colour, with a sign on it.</summary>
    private static string Textbook(string colour, string sign) => Group(SmallPiece(RoundBox(-15, -18, 33, 38, 3), Darker(colour), Low)
        + SmallPiece(RoundBox(-14, -19, 30, 35, 2), "#FFF6E2", null, .8, "#C9A57A", inside: Each([12, 14], y => Xml($"""<path d="M-14 {y}H18" stroke="#D9C09A" stroke-width=".9"/>""")))
        + SmallPiece(RoundBox(-17, -20, 32, 33, 3), colour, (1, 1.2, .35), inside: Xml($"""<rect x="-17" y="-20" width="6.4" height="40" fill="{Darker(colour, .24)}"/>""")) + Group(sign, 2.4, -3.4)
        + SmallPiece(RoundPolygon([(7, 10), (12, 10), (12, 23), (9.5, 20), (7, 23)], .6), Red, null, 1, lineWidth: .6), turn: -7);

    /// <summary>
    /// The packet comes from the drawing for the battle preparation page, closed and without its
    /// word, so a change there also changes this icon.
    /// </summary>
    private static string Sachet(int kind) => Group(Pages.BattlePreparationParts.Packet(kind, Pages.PacketState.Closed, hasWord: false), scale: .43);

    private static string Orb()
    {
        // The bands go from wide to narrow, 6.5, 4 and 3.4, and end near the rim of the orb, whose
        // radius is 19.
        string swirls = Firm([(-18, 5), (-7, 9), (2, 2), (9, -7), (19, -6)], "#F7D774", 6.5)
            + Firm([(-16, 12), (-4, 15), (7, 8), (13, -1), (20, 0)], "#F09A8A", 4)
            + Firm([(-19, -2), (-9, 2), (-1, -4), (6, -13), (15, -15)], "#D9F0EC", 3.4);
        return SmallPiece(Ellipse(0, 0, 19), "#4FA3A6", Low, inside: swirls)
            + Group(Oval(0, 0, 6.4, 3.6, "#fff", .85), -7, -10, turn: -34) + Dot(9.6, 10.6, 2, "#fff", .7);
    }
}
