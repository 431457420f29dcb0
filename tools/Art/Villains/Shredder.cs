/*
 * Draws a villain as an office shredder: a bin with a window for a body, and a lid with a slot for
 * a head and mouth. Build hangs the parts on their joints from back to front, and the helpers
 * return the drawings in shared coordinates, with the ground at y = 0 and up being negative. Slot
 * and Lamps both follow Excited, so the mouth opens at the moment the light changes from green to
 * red. The tie, glasses and face are placed by numbers that must fit the lid and slot.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>A paper shredder as the head of a department, whose tie has been caught in his slot.</summary>
internal sealed class Shredder(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string Black = "#2E2430";
    private const string Skin = "#F3D6BE";
    private const string Shirt = "#FFFDF6";
    private const string Paper1 = "#F6F1E4";

    /// <summary>
    /// The glasses span x = -71.5 to 92 and y = -193 to -147, which puts their middle at about (10,
    /// -170).
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((10, -170), Spectacles());

    protected override void Build()
    {
        Boots(-34, 36, "#3E3448", "#5C6478", -34);
        Joint("chest", null, 0, -30);
        Arm("n", (84, -136), (-34, 66), (44, 40), 10, "#4E5670", Skin, cuff: Shirt);
        Add("chest", Bin());
        Joint("head", "chest", 0, -104);
        Add("head", Lid());
        // Slot, lamps and tie form one layer, painted in this order: the tie must come after the
        // slot to be seen running into it.
        AddMoody("head", Slot() + Lamps() + Tie());
        Eyes("head", new(-50, 12, -170, 19) { Lid = "#9FAAB9", Brow = "#3E3448", BrowWidth = 8, Iris = "#5C7A8A" });
        // The glasses follow the eyes so that the frames lie over them. The lenses are centred on
        // x = -50 and 12 at y = -170, the same numbers that the eyes are given above.
        AddPride("head");
        Add("head", FaceMarks.Blush(58, -150, 10) + FaceMarks.Blush(-80, -150, 7));
        // Tempers without extras still add an empty layer, which keeps the layers alike in all of
        // them.
        AddMoody("head", Temper switch
        {
            VillainMood.Hurt => VillainParts.Tears(60, -176) + Group(Crumpling.Crumple(0, 0, 22, 14, 4, "#F3EEE2", false).Picture, -50, -134),
            VillainMood.Attack => Each(Flying,
                s => Group(Paper.Cut(RoundBox(-3, -13, 6, 26, 1), s.Colour, 1.2, lineWidth: .8), s.X, s.Y, turn: s.Turn)),
            _ => "",
        });
        Arm("f", (-86, -134), (62, 74), (44, 40), 10, "#5C6478", Skin, item: Stamp(), cuff: Shirt);
    }

    /// <summary>
    /// Places are on the figure, beyond the left edge of the lid at x = -94, so that the strips fly
    /// clear of him.
    /// </summary>
    private static readonly (double X, double Y, double Turn, string Colour)[] Flying = [
        (-122, -150, 70, "#F6F1E4"), (-136, -118, 100, "#EFA9B0"), (-116, -96, 130, "#9CC3DA"), (-146, -140, 40, "#F2D06A")];

    /// <summary>The bin, with coloured strips behind its window.</summary>
    private static string Bin()
    {
        // Paper1 fills three of the seven places, so that plain strips outnumber those of any one
        // colour.
        string[] papers = [Paper1, Paper1, "#EFA9B0", "#9CC3DA", "#F2D06A", "#A9CC8C", Paper1];
        // A fixed seed, so the strips do not change from one drawing to the next. Each strip draws
        // three offsets and then a colour; one more call in between would alter the strips that
        // follow.
        var chance = new SeededRandom(8);
        string strips = Repeat(24, i =>
        {
            // The 24 strips start from x = -66 to 72, past both sides of the window at -58 and 60.
            // At 6.4 wide and 6 apart they overlap slightly before the offsets shift them.
            double x = -66 + i * 6;
            // The sideways spread grows from 6 to 12 towards the bottom, so the strips look looser
            // there. Their ends at y = -108 and -6 lie outside the window and are clipped away.
            OutlinePoint[] strip = [(x + chance.Between(-6, 6), -108), (x + chance.Between(-9, 9), -66), (x + chance.Between(-12, 12), -6)];
            return Pencil.Line(strip, chance.Pick(papers), 6.4, 1, .02);
        });
        var window = RoundBox(-58, -92, 118, 58, 12);
        return Paper.Cut(RoundPolygon([(-80, -112), (82, -112), (74, -24), (-72, -24)], 14), "#B9C6D2", 2.4, shadow: (3, 3, .35), crayon: .25)
            + Light.DropShadow(window, 0, 1.4, .4, 0) + Paper.Flat(window, "#59647A")
            + Clip(window, strips + """<path d="M-60 -20L10 -100H34L-30 -14Z" fill="#fff" opacity=".22"/>""") + Pencil.Inside(window, Edge, 2.4, .2, 1, 3);
    }

    /// <summary>The head, with a few hairs combed over it.</summary>
    private string Lid() => Repeat(8, i =>
        {
            // Each hair is shorter and flatter than the one before, and the ends drop below y =
            // -208, where the lid painted afterwards hides them.
            OutlinePoint[] strip = [(76 - i * 4, -205 + i), (30 - i * 6, -226 + i * 2.6), (-30 - i * 3, -224 + i * 3), (-74 + i * 4, -203 + i * .6)];
            return Pencil.Line(strip, Edge, 6, 1, .1) + Pencil.Line(strip, "#4A4450", 3, 1, .1);
        }) + Paper.Cut(RoundBox(-94, -208, 190, 106, 20), Colour, 2.4, shadow: (3, 2.4, .4), crayon: .28,
            inside: Pencil.Line([(-84, -190), (-60, -199), (-10, -200)], Lighter(Colour, .6), 5, .6, .4));

    /// <summary>The slot, which is his mouth. It opens when he attacks, or is hurt, scared or dazed.</summary>
    private string Slot()
    {
        double open = Excited ? 10 : 0;
        // Opening moves the upper edge up by 10 and the lower one down by 6: the slot runs from y
        // = -136 to -120 when closed and from -146 to -114 when open.
        var slot = RoundBox(-76, -136 - open, 148, 16 + open * 1.6, 8);
        // The blades grow with the slot, so the two rows stay close: their tips stand at -129 and
        // -126 when closed, at -131 and -126 when open. Eleven teeth of 14 run past the slot's
        // right end, where Clip cuts them off.
        string blades = Repeat(11, i => Xml($"M{-76 + i * 14} {-138 - open}l7 {9 + open * .8}l7 {-9 - open * .8}ZM{-76 + i * 14} {-119 + open * .6}l7 {-7 - open * .6}l7 {7 + open * .6}Z"));
        return Paper.Flat(slot, Black) + Clip(slot, $"""<path d="{blades}" fill="#D5DCE4"/>""") + Pencil.Inside(slot, Edge, 2.2, -.6, 1, 3);
    }

    private string Lamps()
    {
        const string Off = "#8A7A72";
        // Exactly one lamp is lit: the left one while he is calm, the right one while he is
        // excited.
        return Paper.Cut(Ellipse(70, -112, 4.4), Excited ? Off : Green, 1.2, lineWidth: .8) + Paper.Cut(Ellipse(82, -112, 4.4), Excited ? Danger : Off, 1.2, lineWidth: .8);
    }

    /// <summary>The tie, which runs up into the slot.</summary>
    private string Tie()
    {
        // The upper end must stay inside the slot, whose lower edge is at -120 or, when open, at
        // -114. The dark line drawn 1 above it serves as the edge where the tie goes in.
        double top = Temper == VillainMood.Hurt ? -128 : -131;
        string stripes = Each([-94, -106, -118, -130], y => Xml($"""<path d="M-40 {y}L40 {y - 16}" stroke="#F7D774" stroke-width="4"/>"""));
        string collar = Each<OutlinePoint[]>([[(-14, -102), (-38, -104), (-26, -84)], [(6, -102), (30, -104), (18, -84)]], side => Paper.Cut(Polygon(side), Shirt, 1.4, "#A9B3C0", 1));
        // The knot covers the tie's narrow end at y = -100, and the collar comes last to cover the
        // sides of the knot.
        return Paper.Cut(Polygon([(-12, -100), (4, -100), (16, top), (-24, top)]), Accent, 1.7, inside: stripes, shadow: (2, 1.6, .35))
            + Xml($"""<path d="M-30 {top - 1}H22" stroke="{Black}" stroke-width="4"/>""")
            + Paper.Cut(RoundPolygon([(-16, -104), (8, -104), (5, -90), (-13, -90)], 3), Darker(Accent, .1), 1.5, lineWidth: 1) + collar;
    }

    private static string Spectacles() => Pencil.Inside(RoundBox(-71.5, -193, 43, 46, 10), Black, 4, 0, 1, 3) + Pencil.Inside(RoundBox(-13, -193, 50, 46, 10), Black, 4, 0, 1, 3)
        + Pencil.Line([(-28, -172), (-20, -176), (-13, -172)], Black, 4, 1, .1) + Pencil.Line([(37, -174), (92, -168)], Black, 3.4, 1, .1);

    /// <summary>
    /// Drawn upright with the red face at the bottom, then turned and set at 56, beyond the
    /// forearm's length of 40.
    /// </summary>
    private static string Stamp() => Group(Paper.Cut(RoundBox(-7, -16, 14, 26, 5), "#8A5A3C", 1.5) + Paper.Cut(RoundBox(-17, 8, 34, 14, 3), "#A8713F", 1.5)
        + Paper.Cut(RoundBox(-15, 21, 30, 5, 1), Danger, 1.1, lineWidth: .8), 0, 56, turn: -100);
}
