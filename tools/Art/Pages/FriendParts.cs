/*
 * Builds SVG strings for pictures of other players. Each method joins its fragments with +, and
 * SVG paints in document order, so a later term covers an earlier one and the order of the terms
 * is the order of the layers. Badge looks up its colours in the Rosettes table, and Roofs composes
 * a whole scene, calling the private Roof for each large roof. The class keeps no changing state,
 * so its methods can be called in any order.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Pages;

/// <summary>Draws friends on the next roofs, and the badges around players' faces.</summary>
internal static class FriendParts
{
    /// <summary>
    /// Indexed by rank - 1, so the order of the entries is the order of the ranks. Dark colours the
    /// rays of the rosette and, from rank 2 up, the plate under the stars.
    /// </summary>
    private static readonly (string Colour, string Dark)[] Rosettes =
        [("#F6E8CE", "#C9A57A"), ("#8DBB6A", "#4A783A"), ("#66A0D2", "#37618F"), ("#9A78C0", "#5D4182"), ("#F0B93E", "#AD7420")];

    /// <summary>A badge of rank 1 to 5, which its stars show. The game lays a face of radius 36 on its middle.</summary>
    public static string Badge(int rank, bool isChosen)
    {
        // Rank 0 or 6 falls outside the table and throws an exception here, before anything is
        // drawn.
        var (colour, dark) = Rosettes[rank - 1];
        var rosette = Star(0, 0, 48, .9, 3, 16);
        // Stars stand 15 apart, and the plate keeps 12 beyond the centres of the outer ones. Rank
        // 5 has its stars from -30 to 30 on a plate 84 wide; rank 1 has one star at 0 on a plate
        // 24 wide.
        double width = 15 * rank + 9;
        // Layers run from the glow through the two ribbon tails, the rosette and the plate to the
        // stars, so the rosette hides the upper ends of the tails. The 32 rays go full circle,
        // since 32 x 11.25 is 360 degrees.
        return (isChosen ? Light.Glow(rosette, "#FFC845", 7, 1, 5) : "")
            + Each([-1, 1], side => Paper.Cut(RoundPolygon([(side * 4, 29), (side * 24, 25), (side * 29, 62), (side * 19, 56), (side * 11, 63)], 2), Darker(colour, .16), 1.7, lineWidth: 1,
                shadow: (2, 1.8, .35), crayon: .25))
            + Paper.Cut(rosette, colour, 2.1, lineWidth: 1.1, shadow: (3, 2.6, .4), crayon: .2, edgeColour: isChosen ? "#FFDF7A" : Edge,
                inside: Repeat(32, i => Xml($"""<path d="M0 0L{Effects.EffectParts.At(50, i * 11.25).X} {Effects.EffectParts.At(50, i * 11.25).Y}" stroke="{dark}" stroke-width="1.2" opacity=".4"/>""")))
            + Paper.Cut(RoundBox(-width / 2, 42, width, 17, 7), rank > 1 ? dark : "#A8835A", 1.7, lineWidth: .9, shadow: (1.8, 1.4, .35))
            + Repeat(rank, i => Paper.Flat(Star((i - (rank - 1) / 2.0) * 15, 50.8, 6.8), "#FFE9A8"));
    }

    /// <summary>The dashed place of a badge that the player doesn't have yet.</summary>
    public static string FreePlace() => Paper.Flat(Ellipse(0, 0, 24), "#E8D5B4") + Pencil.Inside(Ellipse(0, 0, 24), BrownPencil, 1.2, .8, .7, step: 5)
        + $"""<circle r="19" fill="none" stroke="{BrownPencil}" stroke-width="2" stroke-dasharray="6 5" stroke-linecap="round"/>""";

    /// <summary>Two crossed sticking plasters.</summary>
    public static string Plasters()
    {
        // The pad is 18 high on a strip of 16, so it reaches across both edges. The six dots are
        // added after the cut and thus lie on top of the pad.
        string One(string colour) => Paper.Cut(RoundBox(-25, -8, 50, 16, 8), colour, 1.8, lineWidth: 1, shadow: (2, 1.8, .38), crayon: .2, inside: Paper.Flat(RoundBox(-9, -9, 18, 18, 1), Lighter(colour, .4)))
            + Each([-4, 0, 4], x => Each([-3, 3], y => CommonParts.Dot(x, y, 1.1, Darker(colour, .35))));
        return Group(One("#E9B48C"), turn: 38) + Group(One("#F0C39E"), turn: -34);
    }

    /// <summary>A string telephone, 96 wide from 0, 0. With a tight string, it marks players who follow each other.</summary>
    public static string TinPhone(bool isTight)
    {
        // Drawn with its wide mouth at x = 1 and its narrow bottom at x = 23. A side of -1 mirrors
        // it, so the cup placed at 96 covers about 73 to 95 and both mouths face outwards.
        string Cup(double x, int side, string colour) => Group(Paper.Cut(RoundPolygon([(1, 3), (23, 7), (23, 27), (1, 31)], 2.6), colour, 1.7, lineWidth: 1, shadow: (2.2, 1.8, .36), crayon: .3,
            inside: $"""<path d="M7 0V40M18 0V40" stroke="{Cream}" stroke-width="2.4"/>""") + Paper.Cut(Ellipse(1.6, 17, 3.4, 13.4), Lighter(colour, .45), 1.2, lineWidth: .8), x, 0, (side, 1));
        // The string runs from 20 to 76 and is drawn first, so the bottoms of the cups hide its
        // ends. When it is loose, its middle hangs 13 lower, at y = 30.
        return Pencil.EdgedStrip([(20, 17), (48, isTight ? 17 : 30), (76, 17)], "#C98E62", 1.9) + Cup(0, 1, Red) + Cup(96, -1, Blue)
            + (isTight ? Group(Signs.Of("heart", "#E8718A", 20), 48, 17) : "");
    }

    /// <summary>
    /// Two characters who talk by string telephone from roof to roof, at dusk. In screen coordinates, from y = 60 to 330 and wider than the screen.
    /// </summary>
    public static string Roofs()
    {
        string Far(double x, double size, string roof) => Landscape.House(x, 306, size, "#E8CDBB", roof);
        // The characters come before their cups, so that the cups lie over them. Each end of the
        // string meets a cup: the red one spans x = 146 to 172 and the line starts at 172, while
        // the blue one starts at 470, where the line ends. Move a cup and its end of the line
        // together. The negative x scale turns the second character round to face the first.
        return Clip(RoundBox(-120, 60, ScreenWidth + 240, 270, 0), Light.Radial(320, 250, 420, [(0, "#FFE7BE"), (.4, "#F2B99A"), (.75, "#A988A8"), (1, "#6A6A9A")], -120, 60, ScreenWidth + 240, 280)
            + Roof(-132, 200, 46, "#8E6E92") + Roof(776, 190, 52, "#A8606A")
            + Paper.Cut(Ellipse(330, 284, 66), "#FFE9B4", 2, Gold, shadow: (3, 4, .2)) + Hanging.Cloud(300, 134, .8, "#FFEBDD") + Hanging.Cloud(206, 168, .5, "#FFEBDD")
            + Far(262, 1.1, "#8E6E92") + Far(300, .8, "#A8606A") + Far(372, 1, "#8E6E92") + Far(410, 1.3, "#A8606A") + Roof(94, 290, 72, "#C9605A") + Roof(556, 270, 78, "#5B7FA6")
            + Pencil.Line([(172, 212), (330, 232), (470, 190)], "#FFF4DC", 3, 1, .02) + Group(People.Actor("tome", "joy"), 92, 240, .56)
            + Group(Paper.Cut(RoundPolygon([(0, -12), (26, -17), (26, 17), (0, 12)], 3), Red, 1.9, shadow: (2, 2, .35), crayon: .3), 146, 212)
            + Group(People.Actor("don", "startled", prop: false, angles: new() { ["armU_f"] = -84, ["armL_f"] = -6, ["armU_n"] = 150, ["armL_n"] = 40, ["chest"] = -8 }), 556, 236, (-.58, .58))
            + Group(Paper.Cut(RoundPolygon([(0, -17), (26, -12), (26, 12), (0, 17)], 3), Blue, 1.9, shadow: (2, 2, .35), crayon: .3), 470, 188));
    }

    /// <summary>
    /// The upper corners are drawn in by 44 on each side, so the width must stay above 88 or they
    /// would cross.
    /// </summary>
    private static string Roof(double x, double width, double height, string colour)
    {
        const double Foot = 318;
        // Each row starts one tile left of the roof and has enough tiles to pass its right edge. A
        // width of 290 gives 15 tiles, from 22 before the left edge to 18 beyond the right one; a
        // height of 72 gives 4 rows, 21 apart, counted up from the foot.
        string tiles = Repeat((int)(height / 21) + 1, row => Repeat((int)(width / 22) + 2, i => Xml($"M{x - width / 2 + (i - 1) * 22} {Foot - row * 21}q11 13 22 0")));
        return Paper.Cut(RoundPolygon([(x - width / 2, Foot), (x - width / 2 + 44, Foot - height), (x + width / 2 - 44, Foot - height), (x + width / 2, Foot)], 6), colour, 2.6, lineWidth: 1.4,
                shadow: (4, 5, .4), crayon: .2, inside: $"""<path d="{tiles}" stroke="{Darker(colour, .35)}" stroke-width="2" fill="none" opacity=".6"/>""")
            + Paper.Cut(RoundBox(x - width / 2 + 34, Foot - height - 7, width - 68, 13, 6), Lighter(colour, .14), 2.2, shadow: (2, 2, .35), crayon: .2);
    }

    /// <summary>A frame for photographs, 560 x 560: a stage with its curtain open and its footlights on.</summary>
    public static string PhotoStage()
    {
        const double Side = 560;
        string Lamp(double x) => Light.Glow(Ellipse(x, Side - 46, 12, 8), "#FFE48A", 6, .9)
            + Paper.Cut(SmoothShape([(x - 15, Side - 32, 1), (x - 12, Side - 48), (x, Side - 54), (x + 12, Side - 48), (x + 15, Side - 32, 1)]), "#F0BE50", 1.8, shadow: (2, 1.6, .3), crayon: .2);
        // The curtains are laid out for the width of the screen and scaled down to 560 as one
        // group, while the boards and lamps are already in the frame's own units. The lamps stand
        // evenly from x = 36 to 524, equally far from both sides.
        return Clip(RoundBox(0, 0, Side, Side, 0), Group(Drapery.Side(true, 96, 640, 330, .4) + Group(Drapery.Side(false, 96, 640, 330, .4)) + Drapery.Above(62), scale: Side / ScreenWidth)
            + Paper.Cut(RoundBox(-14, Side - 42, Side + 28, 60, 4), Brown, 2.6, lineWidth: 1.4, inset: 4, shadow: (-3, 4, .4), crayon: .25)
            + Repeat(8, i => Lamp(36 + i * (Side - 72) / 7)));
    }
}
