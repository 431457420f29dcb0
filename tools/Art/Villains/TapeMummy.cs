/*
 * Draws a mummy wound in tape, with a roll of tape for a hat. VillainFigure.Make calls Build,
 * which adds joints and layers from back to front; a joint must exist before a child joint or a
 * drawing names it, since both look up its place. Drawings use the coordinates of the standing
 * figure, and the base class shifts them to their joint, except for those on the arms, which hang
 * from 0, 0. Wound covers legs, trunk and head with lines from a seeded random row, so they come
 * out alike each time.
 */
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Villains;

/// <summary>A mummy of adhesive tape, who looks for the end of the tape.</summary>
internal sealed class TapeMummy(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string Shine = "#FFFBE6";

    private string Winding => Mix(Colour, "#B9812E", .35);

    /// <summary>
    /// The roll reaches from y = -290 to -230, hence the middle at -260, which Villain.DrawPride
    /// subtracts to centre it.
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((0, -260), Roll());

    protected override void Build()
    {
        Leg("legU_n", 26);
        Leg("legU_f", -24);
        Joint("chest", null, 0, -56);
        string rings = Pencil.Stripes((-14, 0, 14, 46), Winding, 6, 2.2, .7);
        // This arm goes in before the trunk, which covers its shoulder; the other arm comes last
        // and passes in front of body and head.
        Arm("n", (40, -128), (-46, 134), (46, 40), 11, Colour, Colour, inside: rings, handSize: 1.1);
        Add("chest", Trunk() + ButtonAndFeather());
        Joint("end", "chest", 42, -100, kind: JointKind.Loose);
        Add("end", LostEnd());
        Joint("head", "chest", 0, -134);
        Add("head", Head());
        Eyes("head", new(-42, 6, -192, 18) { Lid = "#8A7488", Brow = "#FFF3CF", BrowWidth = 7, Iris = "#E0A23A" });
        Mouth("head", -20, -150, 30);
        // The hat has no pose angle of its own: it turns with that of the lower arm armL_n and
        // takes an arm's sway.
        Joint("roll", "head", 0, -250, follows: "armL_n");
        AddPride("roll");
        AddMoody("head", Temper == VillainMood.Hurt ? VillainParts.Tears(60, -214) : "");
        Arm("f", (-40, -126), (40, 72), (46, 40), 11, Colour, Colour, item: MagnifyingGlass(), inside: rings, handSize: 1.1);
    }

    private void Leg(string name, double x)
    {
        Joint(name, null, x, -58);
        // The strip ends at y = -14 and the foot starts at -19, so they overlap. The strip's seed
        // depends on x (29 and -21), which winds the legs differently, while both feet use seed 5.
        Add(name, Wound(SoftStrip(44, 14, 12).Move(x, -58), 3 + (int)x)
            + Wound(SmoothShape([(x - 30, -1), (x - 30, -11), (x - 10, -19), (x + 13, -15), (x + 14, -1)]), 5, 3, 3));
    }

    /// <summary>A part of the body, wound with tape.</summary>
    private string Wound(Outline shape, int seed, int turns = 7, double slant = 7)
    {
        var box = shape.Box;
        var chance = new SeededRandom(seed);
        // Two lines more than the turns, from half a step above the box to half a step below, keep
        // the corners from staying bare under the slant. With 7 turns on a height of 70, y runs
        // from 5 above the top in steps of 10 to 75 below it.
        string windings = Repeat(turns + 2, i =>
        {
            double y = box.Top + (i - .5) * box.Height / turns, s = (chance.NextInt(2) == 0 ? -1 : 1) * chance.Between(.5, 1) * slant;
            return Xml($"""<path d="M{box.Left - 4} {y - s}L{box.Right + 4} {y + s}" stroke="{Winding}" stroke-width="2.4" opacity=".8"/>""")
                + Xml($"""<path d="M{box.Left - 4} {y - s + 4}L{box.Right + 4} {y + s + 4}" stroke="{Shine}" stroke-width="3.4" opacity=".6"/>""");
        });
        return Paper.Cut(shape, Colour, inside: windings, shadow: (2, 1.6, .32), crayon: .15);
    }

    private string Trunk() => Wound(SmoothShape([(-30, -142), (28, -142), (44, -120), (46, -78), (38, -50), (0, -42), (-38, -50), (-46, -80), (-42, -120)]), 2, 9, 12);

    /// <summary>The loose end of the tape, which sticks out behind him and sparkles.</summary>
    private string LostEnd() => Paper.Cut(SmoothShape([(40, -108), (66, -112), (84, -96), (104, -104, 1), (106, -90, 1), (86, -80), (64, -94), (44, -92)]), Colour, 1.8,
            inside: Pencil.Line([(46, -100), (66, -104), (86, -88), (104, -96)], Shine, 3, .7), shadow: (2.4, 2, .35))
        + Paper.Cut(Star(116, -116, 9, .3, .5, 4), Gold, 1.4, Paper.NoLine) + Paper.Cut(Star(122, -94, 6, .3, .5, 4), Gold, 1.4, Paper.NoLine);

    /// <summary>A button and a feather that stick to him.</summary>
    private static string ButtonAndFeather()
    {
        string button = Paper.Cut(Ellipse(0, 0, 9), "#D8574A", 1.4, lineWidth: 1)
            + Each<OutlinePoint>([(-3, -3), (3, -3), (-3, 3), (3, 3)], p => CommonParts.Dot(p.X, p.Y, 1.6, "#7E2A2A"));
        string feather = Paper.Cut(SmoothShape([(0, 14, 1), (-8, 0), (-5, -16), (2, -24, 1), (8, -12), (7, 4)]), "#FFFDF6", 1.3, lineWidth: .9,
            inside: Pencil.Line([(0, 12), (1, -18)], "#9FB0C0", 1.4));
        return Group(button, -20, -74) + Group(feather, 24, -64, turn: 38);
    }

    private string Head()
    {
        var head = SmoothShape([(-4, -250), (40, -238), (62, -204), (60, -166), (36, -138), (-8, -132), (-48, -140), (-68, -170), (-68, -206),
            (-46, -240)]);
        var slit = RoundPolygon([(-72, -214), (46, -224), (50, -172), (-68, -164)], 12);
        // The slit has to follow the wound head, which would hide it. Its stroke is 8 wide, but
        // the clip leaves just the inner 4 as a shade.
        return Light.DropShadow(head, 3, 3, .35, 3) + Wound(head, 4, 10, 16) + Light.DropShadow(slit, 0, 1.6, .5, 0) + Paper.Flat(slit, "#4A3648")
            + Clip(slit, Xml($"""<path d="{slit}" fill="none" stroke="#2A1A26" stroke-width="8" opacity=".5"/>""")) + Pencil.Inside(slit, Edge, 3, -1, 1, 3);
    }

    /// <summary>The roll of tape that he wears as a hat.</summary>
    private string Roll()
    {
        var side = SmoothShape([(-52, -274), (0, -290), (52, -274), (52, -246), (0, -230), (-52, -246)]);
        string shine = Pencil.Line([(-50, -252), (0, -238), (50, -252)], Shine, 3, .6) + Pencil.Line([(-50, -261), (0, -247), (50, -261)], Shine, 2, .5);
        // The rings have half widths of 47, 42, 37 and 32, between the rim of 50 and the core of
        // 28.
        string rings = Repeat(4, i => Pencil.Inside(Ellipse(0, -274, 47 - i * 5, 13.6 - i * 1.5), Winding, 1.6, 0, .7, 5));
        return Paper.Cut(side, Winding, 2.2, inside: shine, shadow: (3, 2.4, .4), crayon: .2) + Paper.Cut(Ellipse(0, -274, 50, 15), Colour, 1.2, lineWidth: 1, inside: rings)
            + Paper.Cut(Ellipse(0, -274, 28, 8.4), Accent, 1.4, lineWidth: 1) + Paper.Flat(Ellipse(0, -272.6, 22, 6), "#3E2E3C");
    }

    /// <summary>
    /// Drawn upright with the grip at 0, 0, then turned and moved 48 down the lower strip, where
    /// Arm draws the fist over the grip.
    /// </summary>
    private static string MagnifyingGlass() => Group(PlainLines.Plain("M0 2V-14", Edge, 10) + PlainLines.Plain("M0 4V-14", "#8A5A3C", 6.4) + CommonParts.Dot(0, -32, 19, "#DDF1F6", .75)
        + PlainLines.Plain("M-9 -34L-1 -43", "#fff", 4) + Pencil.Inside(Ellipse(0, -32, 20), Edge, 8, -1, 1, 3) + Pencil.Inside(Ellipse(0, -32, 20), Gold, 4.6, .6, 1, 3), 0, 48, turn: -134);
}
