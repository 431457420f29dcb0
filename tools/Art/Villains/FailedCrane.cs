/*
 * Draws an origami crane as groups of flat paper sides on joints. `Build` goes from the far wing
 * and the tail over legs, neck and head to the trunk and the near wing, so that later groups can
 * cover where earlier ones begin. `Folded` turns a list of sides into a picture with its shadow,
 * and `FoldHere` makes the dashed lines on trunk, wing and instructions. The head is drawn at a
 * smaller measure and enlarged by `Larger`, and the place of its eyes has to follow the same sum.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>An origami crane that went wrong at step seven.</summary>
internal sealed class FailedCrane(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string White = "#F6F1E6";
    private const string Hint = "#7A6A8E";
    private const double HeadSize = 1.22;
    private static readonly OutlinePoint Nape = (-60, -180);

    /// <summary>The folding instructions, whose step seven is unclear.</summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((0, 0), Paper.Cut(RoundPolygon([(-34, -44), (34, -44), (34, 44), (-34, 44)], 3), White, 2, shadow: (2.4, 2, .35),
        inside: FoldHere("M-30 20L0 -24L30 20") + FoldHere("M0 -24V34")) + Text.Write("⑦？", 0, -26, 20, Hint, weight: 800));

    protected override void Build()
    {
        Joint("chest", null, 20, -50);
        Joint("armU_f", "chest", 0, -122);
        Add("armU_f", Folded([(White, [(-16, -118), (22, -124), (-12, -176)]), (3, [(-16, -118), (-12, -176), (-34, -148)])]));
        Add("chest", Folded([(3, [(74, -98), (140, -128), (92, -66)]), (White, [(140, -128), (148, -94), (112, -104)])]));
        Leg("legU_n", "legU_n", 62, -44, 8);
        // The three legs share two movements: this one has a joint of its own but follows
        // `legU_n`, while the other two follow their own names.
        Leg("legU_n2", "legU_n", 24, -50, -4);
        Leg("legU_f", "legU_f", -18, -40, 6);
        Joint("neck", "chest", -48, -86, follows: "head");
        Add("neck", Folded([(2, [(-58, -66), (-28, -98), (-64, -150), (-88, -134)]), (White, [(-88, -134), (-64, -150), (-28, -158), (-32, -140)]),
            (1, [(-32, -140), (-28, -158), (-62, -190), (-84, -176)])]));
        Head();
        Add("chest", Trunk());
        AddWords("chest", Text.Write("？", 0, 8, 22, Hint, weight: 800), 54, -48);
        Joint("armU_n", "chest", 50, -104);
        Add("armU_n", Wing());
        AddWords("armU_n", Text.Write("⑦？", 0, 7, 19, Hint, weight: 800), 96, -157);
    }

    private void Leg(string name, string follows, double x, double top, double bend)
    {
        Joint(name, null, x, top, follows: follows);
        // The knee lies at half the height and is moved sideways by `bend`: for x = 62, top = -44
        // and bend = 8 the leg runs (62, -44), (70, -22), (60, -6). The foot is cut after it and
        // covers its end.
        Add(name, VillainParts.Accordion([(x, top), (x + bend, top * .5), (x - 2, -6)], 6, White, "#DDD3C0", 5)
            + Paper.Cut(Polygon([(x - 26, 1), (x - 2, -13), (x + 9, 1)]), Accent, 1.8, crayon: .3));
    }

    /// <summary>Adds the head, whose parts are drawn small and then enlarged around the nape.</summary>
    private void Head()
    {
        Joint("head", "neck", Nape.X, Nape.Y);
        Add("head", Larger(Folded([(3, [(-60, -238), (-44, -268), (-30, -226)]), (1, [(-28, -232), (-96, -250), (-72, -178)]),
            (0, [(-96, -250), (-130, -206), (-72, -178)]), (2, [(-28, -232), (-72, -178), (-36, -186)]), (Gold, [(-118, -222), (-164, -206), (-122, -196)]),
            ("#C98A2C", [(-164, -206), (-156, -206), (-172, -176)])])));
        var glare = new VillainEyes(-106, -68, -216, 15) { Lid = "#A9C9C4", Brow = "#3E5F6A", BrowWidth = 8 };
        // `Larger` enlarges the drawing, but the place is passed beside it and needs the same sum
        // by hand. A middle at (-87, -216), for example, comes to (-60 - 27 * 1.22, -180 - 36 *
        // 1.22) = (-92.94, -223.92).
        Eyes("head", glare, Larger, Nape + (glare.Middle - Nape) * HeadSize);
        AddMoody("head", Larger(FaceMarks.Blush(-56, -194, 8) + (Temper == VillainMood.Hurt ? VillainParts.Tears(-48, -212, .9) : "") + Beak()));
    }

    /// <summary>
    /// The upper beak is the gold side in `Head`. A closed beak is only a line across it; an attack
    /// adds a lower half and three strokes for the cry. The result goes through `Larger`, so these
    /// points are in the small measure.
    /// </summary>
    private string Beak() => Temper != VillainMood.Attack
        ? Pencil.Line([(-128, -203), (-142, -204), (-156, -203)], "#8A5A1E", 2, .9)
        : Paper.Cut(Polygon([(-120, -194), (-158, -178), (-112, -184)]), "#D9982E", 1.5)
            + Each<OutlinePoint[]>([[(-170, -160), (-188, -150)], [(-180, -184), (-200, -184)], [(-168, -222), (-186, -234)]], cry => Pencil.Line(cry, Danger, 3.4, 1));

    /// <summary>
    /// All six sides meet at (28, -74), so that corner has to be moved in each of them or a gap
    /// opens.
    /// </summary>
    private string Trunk() => Folded([(1, [(-56, -74), (6, -136), (28, -74)]), (0, [(6, -136), (84, -106), (28, -74)]), (White, [(-56, -74), (28, -74), (-4, -34)]),
        (3, [(84, -106), (92, -62), (28, -74)]), (2, [(28, -74), (92, -62), (56, -28), (-4, -34)]), ("p", [(-20, -110), (6, -136), (40, -122), (28, -74)])],
        FoldHere("M-46 -70L10 -104L78 -96") + FoldHere("M14 -40L60 -62"));

    private string Wing() => Folded([("p", [(14, -118), (78, -92), (150, -232)]), (1, [(14, -118), (150, -232), (70, -214)]), (White, [(150, -232), (120, -222), (146, -196)]),
        (3, [(78, -92), (132, -206), (108, -110)])], FoldHere("M40 -110L120 -214"));

    /// <summary>A dashed line, like those in folding instructions.</summary>
    private static string FoldHere(string path) => $"""<path d="{path}" stroke="{Hint}" stroke-width="1.8" stroke-dasharray="6 4" fill="none" opacity=".75"/>""";

    private string Folded((Tone, OutlinePoint[])[] sides, string extra = "")
    {
        var (picture, shapes) = Folding.Fold(sides, Colour, extra, 2.4);
        // The sides share one shadow, placed before the picture, so that no side throws a shadow
        // on its neighbour.
        return Light.DropShadow(shapes, 3, 3, .35, 3) + picture;
    }

    /// <summary>
    /// The inner group moves the nape to (0, 0), and the outer one enlarges and moves it back. The
    /// nape therefore stays where it is, and the head doesn't slip off the neck.
    /// </summary>
    private static string Larger(string drawing) => Group(Group(drawing, -Nape.X, -Nape.Y), Nape.X, Nape.Y, HeadSize);
}
