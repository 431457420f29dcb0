/*
 * Draws a villain made of a crumpled test paper, with a cape, boots, a crown and a pair of
 * scissors as sceptre. `Build` sets up the joints and hangs the drawings on them, from the cape at
 * the back to the fist in front; a joint is made before anything is added to it. The small methods
 * return only markup, in the figure's own coordinates or around (0, 0) when they are moved later.
 * Arms, crown and tears go through `AddMoody`, because they depend on the mood or vanish when the
 * figure is `Beaten`.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Villains;

/// <summary>The King: a crumpled test paper, thrown away with its bad mark on it.</summary>
internal sealed class CrumpledTest(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string ArmLight = "#E4DFEC";
    private const string ArmDark = "#C6BED6";

    /// <summary>
    /// The crown's points reach up to -46 and its band down to 15, so its middle is at -15.5;
    /// enlarged by 1.05 and moved to -192 that gives about -208.
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((6, -208), CrownInPlace());

    protected override void Build()
    {
        Joint("chest", null, 0, -60);
        Joint("cape", "chest", 0, -170, kind: JointKind.Loose);
        Add("cape", Cape());
        Boots(-32, 32, "#6B4A6E");
        Joint("armU_n", "chest", 84, -104);
        // Only the arm is added before the ball. Its fist goes to the same joint as the last step
        // of all, and is centred at (96, -64) because the arm ends at (98, -62).
        AddMoody("armU_n", Beaten ? "" : VillainParts.Accordion([(84, -104), (118, -100), (122, -74), (98, -62)], 9, "#D6D0E2", "#BDB5CE"));
        Add("chest", Ball());
        AddWords("chest", Mark(), 50, -62, -14);
        Eyes("chest", new(-52, 2, -118, 22));
        Add("chest", NoseAndTape());
        // In an attack the drawing sits 5 units lower, while the place given to `Mouth` stays at
        // -69.
        Mouth("chest", -26, -69, 78, drawing: VillainMouths.Draw(-26, Temper == VillainMood.Attack ? -64 : -69, 78, Temper));
        AddMoody("chest", Temper switch
        {
            VillainMood.Hurt => VillainParts.Tears(34, -116),
            VillainMood.Scared => VillainParts.Tears(70, -150) + VillainParts.Tears(-92, -146) + HandsBeforeMouth(),
            _ => "",
        });
        Joint("head", "chest", 6, -190);
        AddMoody("head", Beaten ? "" : CrownInPlace());
        Joint("armU_f", "chest", -82, -96);
        AddMoody("armU_f", Beaten ? "" : ArmWithSceptre());
        AddMoody("armU_n", Beaten ? "" : Fist(96, -64, 16, 15, 9));
    }

    private string Cape()
    {
        var cape = SmoothShape([(-58, -170), (60, -172), (108, -92), (128, -10, 1), (104, -16), (92, -4, 1), (72, -14), (54, -2, 1), (-50, -2, 1), (-70, -14), (-90, -4, 1),
            (-100, -16), (-122, -8, 1), (-104, -92)]);
        string folds = Pencil.Strands([[(-70, -150), (-92, -80), (-94, -10)], [(74, -150), (98, -80), (100, -10)],
            [(-60, -120), (-72, -60), (-70, -10)], [(64, -120), (76, -60), (74, -10)]], "#6E2428", 2.4, .6);
        return Paper.Cut(cape, Accent, 2.4, inside: folds, shadow: (3, 3, .35), crayon: .35);
    }

    private string Ball()
    {
        // `Crumple` returns the outline along with the picture, because the shadow is made from
        // it. The shadow must come first in the markup to lie under the ball.
        var (ball, shape) = Crumpling.Crumple(0, -112, 92, 84, 11, Colour);
        return Light.DropShadow(shape, 3, 4, .35, 3) + ball;
    }

    /// <summary>
    /// Drawn around (0, 0), since `AddWords` gets the place and the turn. The ring runs past its
    /// start at (-36, -8) and ends at (-20, -32), close to its second point, like a quick pencil
    /// stroke.
    /// </summary>
    private string Mark() => Text.Write(Label, 0, 0, 31, Danger, weight: 800)
        + Pencil.Line([(-36, -8), (-22, -30), (12, -34), (38, -18), (32, 6), (0, 14), (-30, 8), (-38, -12), (-20, -32)], Danger, 3, .9, .1);

    private static string NoseAndTape()
    {
        const string TapePencil = "#C99B4A";
        var tape = RoundPolygon([(54, -158), (84, -140), (77, -127), (47, -145)], 1);
        return Paper.Cut(Ellipse(-32, -97, 12, 9.6), "#C9A3B4", 1.5, lineWidth: 1.2, shadow: (1.8, 1.3, .3)) + CommonParts.Oval(-36, -101, 3.6, 2, "#fff", .7)
            + FaceMarks.Blush(-72, -92, 9) + FaceMarks.Blush(28, -92, 11) + Paper.Flat(tape, "#F7E3A8", .85) + Pencil.Inside(tape, TapePencil, 1, .6, .7, 3)
            + Pencil.Strands([[(58, -153), (52, -145)], [(68, -147), (62, -138)], [(78, -141), (72, -132)]], TapePencil, 1.2, .6);
    }

    private string Fist(double x, double y, double radiusX, double radiusY, int seed)
    {
        var (fist, shape) = Crumpling.Crumple(x, y, radiusX, radiusY, seed, Colour, false);
        return Light.DropShadow(shape, 2, 1.6, .35) + fist;
    }

    /// <summary>
    /// The fists are mirrored around x = -24: they are at -34 - 24 = -58 and 34 - 24 = 10, on both
    /// sides of the mouth at -26. The arms' offsets of -4, -6 and -22 lead over from the shoulders
    /// to that middle.
    /// </summary>
    private string HandsBeforeMouth() => Each([-1, 1], side =>
        VillainParts.Accordion([(side * 84 - 4, -96), (side * 92 - 6, -64), (side * 50 - 22, -44)], 9, ArmLight, ArmDark, 8) + Fist(side * 34 - 24, -46, 16, 15, 5));

    private string CrownInPlace()
    {
        bool slipped = Temper == VillainMood.Hurt;
        return Group(Crown(), slipped ? 20 : 6, -192, 1.05, slipped ? 23 : 7);
    }

    /// <summary>
    /// The sceptre comes between arm and fist, so that the fist seems to hold it. Its shadow is
    /// inside the same group and therefore moves and shrinks with it.
    /// </summary>
    private string ArmWithSceptre() => VillainParts.Accordion([(-82, -96), (-112, -84), (-128, -104), (-124, -128)], 9.5, ArmLight, ArmDark)
        + Group(Light.DropShadow(Ellipse(0, -20, 14, 50), 3, 3, .25) + Scissors(), -126, -150, .92, -12) + Fist(-125, -134, 17, 16, 5);

    /// <summary>The King's sceptre, a pair of scissors that points up.</summary>
    private static string Scissors()
    {
        const string Steel = "#C9CED6";
        // Each pass draws one half and mirrors it by multiplying x with `side`; the hole needs the
        // same for its centre and its angle. The pass for -1 comes first, in darker steel, so the
        // other blade lies over it, and the pin covers the crossing last.
        return Each([-1, 1], side =>
        {
            Outline Side(OutlinePoint[] points) => SmoothShape(points.Select(p => p with { X = p.X * side }));
            var hole = Ellipse(-13 * side, 39, 5.6, 8, 24 * side);
            return Paper.Cut(Side([(-2, 10, 1), (-6, -20), (13, -74, 1), (10, -30), (5, 8, 1)]), side > 0 ? Steel : Darker(Steel, .12), 1.8)
                + Paper.Cut(Side([(2, 4), (-6, 16), (-16, 24), (-24, 38), (-16, 52), (-2, 48), (-3, 30), (5, 12)]), "#B9504A", 1.8)
                + Xml($"""<path d="{hole}" fill="{Shade}" opacity=".55" stroke="{Edge}" stroke-width="1.6"/>""");
        }) + CommonParts.Pin(0, 6, 4);
    }

    internal static string Crown()
    {
        (double X, double Y, string Colour)[] pearls = [(-46, -36, "#D8574A"), (-12, -49, Blue), (22, -49, Green), (46, -33, "#D8574A")];
        // The pearls sit on the four outer tips, 2 or 3 units above them, such as (-12, -49) over
        // (-12, -46), and the shade repeats some of these corners. Moving a tip means changing the
        // others too.
        var crown = RoundPolygon([(-38, 0), (-46, -34), (-24, -18), (-12, -46), (4, -20), (22, -46), (28, -16), (46, -30), (38, 2)], 3);
        string shade = $"""<path d="M-12 -46L4 -20L-4 6L-38 0ZM22 -46L28 -16L22 6L4 -20Z" fill="{DarkGold}" opacity=".2"/>""";
        var band = SmoothShape([(-41, -5, 1), (0, 3), (41, -4, 1), (39, 8, 1), (0, 15), (-39, 7, 1)]);
        // The shadow comes from a low shape at the crown's foot, so the tips cast none. The band
        // is cut after the crown and hides its lower edge.
        return Light.DropShadow(RoundPolygon([(-40, 0), (40, 0), (40, 12), (-40, 10)], 3), 3, 2.4, .4)
            + Paper.Cut(crown, Gold, inside: shade, crayon: .35)
            + Each(pearls, pearl => Paper.Cut(Ellipse(pearl.X, pearl.Y, 5), pearl.Colour, 1.3, lineWidth: .8))
            + Paper.Cut(band, Lighter(Gold, .25), 1.4, shadow: (1.4, 1, .3))
            + Each<OutlinePoint>([(-26, 3), (-9, 6), (9, 7), (26, 4)], p => CommonParts.Dot(p.X, p.Y, 2.6, DarkGold, .7));
    }
}
