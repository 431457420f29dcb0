/*
 * Draws a villain as a glue bottle in a gown that stands in her own puddle, with small finds stuck
 * to her. Build declares the joints and hangs drawings on them from back to front, and the helpers
 * below it return those drawings as strings. The large pieces share one set of coordinates, with
 * the ground at y = 0 and up being negative, so tip, bottle, collar and gown meet only while their
 * numbers agree. Within this class the temper decides only the mouth, the tears and the splashes.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>A lady made of a glue bottle, to whom things stick.</summary>
internal sealed class GlueBottle(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string Glue = "#F8F6F0";
    private const string GluePencil = "#B9B6C6";

    /// <summary>
    /// The tip with its drop reaches from y = -256 up to -331, so -290 is roughly its middle. Move
    /// this point along with the outlines in Tip().
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((0, -290), Tip());

    protected override void Build()
    {
        Joint("base", null, 0, 0);
        Add("base", Puddle());
        Joint("chest", null, 0, -40);
        // This arm comes before the gown, so that the gown covers the shoulder end at (50, -134).
        Arm("n", (50, -134), (-50, 118), (46, 42), 8, Colour, Glue, lowerColour: Glue, handSize: .95);
        Add("chest", Gown() + StuckStar() + StuckButton() + StuckLeaf() + Sock());
        Joint("head", "chest", 0, -126);
        // The tip has to go on before the bottle: its foot at y = -256 then disappears behind the
        // neck ring, which spans -264 to -250.
        AddPride("head");
        Add("head", Bottle());
        Eyes("head", new(-34, 16, -194, 19) { Lid = "#E3A2C0", Brow = Darker(Colour, .5), BrowWidth = 5, Iris = "#4E8A8A", Lashes = true });
        Add("head", Collar() + FaceMarks.Blush(-50, -172, 8) + FaceMarks.Blush(44, -170, 10) + CommonParts.Dot(30, -158, 2.6, "#5A2040"));
        // The lips are drawn at their place on the figure, x from -30 to 14 and y from -163 to
        // -146, which centres them close to the (-9, -154) given here. Move both together. When
        // she is excited, null is passed in their place.
        Mouth("head", -9, -154, 40, dark: "#7A2440", drawing: Excited ? null : Lips());
        AddMoody("head", Temper == VillainMood.Hurt ? VillainParts.Tears(46, -206) : "");
        Arm("f", (-50, -134), (66, 68), (46, 42), 8, Colour, Glue, item: StuckLetter(), lowerColour: Glue, handSize: .95);
        // An empty string is passed in the other tempers instead of skipping the call, so the
        // number and order of the layers do not depend on the temper.
        AddMoody("chest", Temper == VillainMood.Attack ? Splash(-132, -230, 12) + Splash(-152, -196, 8) + Splash(-128, -166, 7) : "");
    }

    private static string Puddle() => Paper.Cut(SmoothShape([(-112, -2), (-122, -14), (-96, -24), (-60, -26), (0, -30), (62, -26), (100, -24), (118, -12), (104, -1), (40, 4), (-50, 4)]),
        Glue, 2.2, GluePencil, shadow: (2, 2, .35), crayon: .25) + CommonParts.Oval(-84, -14, 18, 4, "#fff");

    private static string Gown()
    {
        // The hem swings between low lobes at about y = -8 and notches at about -22; the notches
        // and the two outer corners are the points with a third value of 1.
        var gown = SmoothShape([(-46, -132), (46, -132), (60, -96), (74, -50), (92, -14, 1), (60, -12), (48, -24, 1), (30, -8), (10, -20, 1), (-10, -8), (-28, -22, 1), (-50, -10),
            (-92, -14, 1), (-72, -52), (-58, -98)]);
        // The folds fan out with the gown: they start 22 to 24 apart at y = -120 and end 40 apart
        // near the hem.
        string folds = Pencil.Strands([[(-40, -120), (-52, -70), (-70, -22)], [(-18, -120), (-22, -70), (-30, -24)], [(6, -120), (8, -70), (10, -24)],
            [(30, -120), (36, -70), (50, -26)]], GluePencil, 2.4, .6);
        return Paper.Cut(gown, Glue, 2.3, GluePencil, inside: folds + Pencil.Line([(-50, -90), (-60, -56), (-74, -26)], "#FFFFFF", 7, .9, .4), shadow: (3, 2.6, .35), crayon: .2);
    }

    /// <summary>
    /// Shared by the star, button, leaf and sock. It is shorter than the gown's own shadow, which
    /// keeps them close to the cloth.
    /// </summary>
    private static readonly Shadow Stuck = (1.6, 1.2, .3);

    /// <summary>
    /// Drawn around 0, 0 and then placed by Group; to shift it, change the offset and not the
    /// outline. The button, leaf and sock work in the same way.
    /// </summary>
    private static string StuckStar() => Group(Paper.Cut(Star(0, 0, 13, .52), Yellow, 1.6, shadow: Stuck), -38, -52, turn: 12);

    private static string StuckButton() => Group(Paper.Cut(Ellipse(0, 0, 10), Blue, 1.5, lineWidth: 1, shadow: Stuck)
        + Each<OutlinePoint>([(-3.4, -3.4), (3.4, -3.4), (-3.4, 3.4), (3.4, 3.4)], p => CommonParts.Dot(p.X, p.Y, 1.8, "#2F5680")), 34, -42);

    /// <summary>
    /// The vein runs between the leaf's two pointed ends, (-11, 9) and (12, -10), so it must change
    /// with the outline.
    /// </summary>
    private static string StuckLeaf() => Group(Paper.Cut(SmoothShape([(12, -10, 1), (10, 4), (0, 10), (-11, 9, 1), (-9, -4), (0, -10)]), Green, 1.5,
        inside: """<path d="M-11 9L12 -10" stroke="#4A783A" stroke-width="1.8"/>""", shadow: Stuck), 4, -64, turn: -20);

    /// <summary>The sock of a guest, which is stuck to her gown.</summary>
    private static string Sock() => Group(Paper.Cut(SmoothShape([(-9, -20, 1), (9, -20, 1), (9, 0), (22, 6), (22, 16), (-4, 16), (-10, 6)]), "#D8574A", 1.6, shadow: Stuck,
        inside: $"""<path d="M-12 -14H12" stroke="{Cream}" stroke-width="4"/><path d="M14 2L24 12" stroke="{Cream}" stroke-width="5"/>"""), 60, -84, turn: 18);

    /// <summary>The tip of the bottle, with a drop of glue.</summary>
    private string Tip()
    {
        var drop = SmoothShape([(-9, -320), (0, -331), (10, -322), (12, -306), (8, -292), (4, -302), (-1, -306), (-5, -296), (-10, -304)]);
        return Paper.Cut(RoundPolygon([(-20, -256), (20, -256), (7, -322), (-6, -322)], 3), Accent, crayon: .3,
            inside: Pencil.Line([(-8, -262), (-3, -312)], Lighter(Accent, .6), 4, .6)) + Paper.Cut(drop, Glue, 1.6, GluePencil);
    }

    private string Bottle()
    {
        var bottle = SmoothShape([(-20, -256), (20, -256), (48, -240), (62, -212), (62, -148), (52, -126), (0, -118), (-52, -126), (-62, -148), (-62, -212), (-48, -240)]);
        // The bottle is painted after the neck ring and starts at y = -256, so just the upper 8 of
        // the ring's 14 units stay in view.
        return Paper.Cut(RoundBox(-27, -264, 54, 14, 5), Accent, 1.8, shadow: (2, 1.6, .3), crayon: .3)
            + Paper.Cut(bottle, Colour, 2.4, shadow: (3, 2.4, .38), crayon: .28, inside: Pencil.Line([(50, -220), (54, -190), (52, -150)], Lighter(Colour, .6), 6, .6, .4));
    }

    /// <summary>
    /// Spans y = -138 to -98 and so hides the seam where the bottle's bottom at -118 overlaps the
    /// gown's top at -132. It hangs on the head and moves with it.
    /// </summary>
    private static string Collar() => Paper.Cut(SmoothShape([(-58, -136), (-30, -128), (0, -126), (34, -129), (60, -138), (58, -118), (44, -104, 1), (30, -116), (14, -98, 1), (0, -114),
        (-16, -100, 1), (-30, -116), (-48, -104, 1)]), Glue, 1.9, GluePencil, shadow: (2, 1.6, .3));

    private static string Lips() => Paper.Flat(SmoothShape([(-30, -154, 1), (-18, -162), (-11, -158), (-4, -163), (14, -160, 1), (2, -148), (-14, -146)]), "#C93F58")
        + Pencil.Line([(-31, -154), (-14, -154), (2, -156), (16, -162)], "#6A1F30", 2.2, 1);

    /// <summary>A letter that sticks to her hand.</summary>
    private static string StuckLetter() => Group(Paper.Cut(RoundBox(-19, -13, 38, 26, 3), "#FFFDF4", 1.6, "#C9A57A", shadow: (1.8, 1.4, .3),
            inside: """<path d="M-19 -13L0 3L19 -13" stroke="#C9A57A" stroke-width="2" fill="none"/>""") + Group(Signs.Of("heart", "#D9688A", 11), 0, 3), -2, 62, turn: -150)
        + Paper.Cut(SmoothShape([(-6, 44), (6, 44), (3, 52), (8, 60), (-8, 60), (-3, 52)]), Glue, 1.2, GluePencil);

    /// <summary>
    /// The right end is drawn out to 1.6 sizes, so the tail points back at her. For x = -132 and
    /// size 12 the drop runs from -144 to -112.8 and is 9.6 high on either side of y.
    /// </summary>
    private static string Splash(double x, double y, double size) =>
        Paper.Cut(SmoothShape([(x - size, y), (x, y - size * .8), (x + size * 1.6, y), (x, y + size * .8)]), Glue, 1.6, GluePencil,
            shadow: (2, 1.6, .3));
}
