/*
 * Builds a cardboard box turned over: it stands on its hands, its head hangs below the body and
 * its legs stick up. Build adds joints and layers from back to front, parents first, so the legs
 * end behind the body and the head lies in front of it. Tube makes the pieces of legs and arms,
 * and Flutes rules the cardboard lines on tubes, head and body. The words and arrows are turned by
 * about half a circle to match the box.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>A cardboard box that stands upside down and walks on his hands.</summary>
internal sealed class UpturnedBox(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string Stamp = "#B5443C";

    private string Dark => Darker(Colour, .35);

    /// <summary>
    /// The shoe at -34 reaches from about x = -70 to -19 and from y = -300 to -268, which gives
    /// this middle.
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((-44, -284), Shoe(-34));

    protected override void Build()
    {
        Joint("chest", null, 0, -40);
        Leg("legU_n", 38, 14);
        Leg("legU_f", -34, -12);
        // Leg puts a shoe only on the leg with positive x. The shoe of this one is the prized
        // thing, so it is added apart and is gone when the villain is dazed.
        AddPride("legU_f");
        Add("chest", Body());
        // AddWords names the joint of the words by the number of layers so far, here chest words
        // 5, so a layer added earlier changes that name.
        AddWords("chest", Text.Write(Label, 0, 9, 25, Stamp) + Pencil.Inside(RoundBox(-56, -17, 112, 35, 5), Stamp, 3, 0, 1, 4), -2, -143, 182);
        Add("chest", Arrows() + Flaps());
        Arm("armU_n", 92, 1);
        Arm("armU_f", -90, -1);
        Joint("head", "chest", 0, -116);
        Add("head", Paper.Cut(RoundPolygon([(-58, -118), (58, -120), (60, -28), (-56, -26)], 7), Lighter(Colour, .16), 2.4, shadow: (3, 2.4, .38), crayon: .22,
            inside: Flutes((-58, -120, 60, -26), 10)) + FaceMarks.Blush(-48, -62, 7) + FaceMarks.Blush(42, -62, 9)
            + Paper.Cut(RoundPolygon([(58, -96), (72, -98), (72, -74), (60, -74)], 2), Dark, 1.5, lineWidth: 1));
        Eyes("head", new(-34, 14, -82, 18) { Lid = "#E3C9A2", Brow = "#5A3E2C", BrowWidth = 9, Iris = "#5C7A8A" });
        Mouth("head", -10, -46, 50, pointed: true);
        AddMoody("head", Temper == VillainMood.Hurt ? VillainParts.Tears(44, -92, .9) : "");
    }

    /// <summary>The flutes of corrugated cardboard.</summary>
    private string Flutes(Box box, int count = 9) => Pencil.Strands(Enumerable.Range(0, count).Select(i => box.Left + (i + .5) * box.Width / count)
        .Select(x => new OutlinePoint[] { (x, box.Top), (x, box.Bottom) }), Dark, 1.3, .25);

    /// <summary>
    /// The width is full at y and narrows to 92 percent at the other end, so a half of 13 becomes
    /// 11.96.
    /// </summary>
    private string Tube(double x, double y, double length, double half, double dark) =>
        Paper.Cut(RoundPolygon([(x - half, y), (x + half, y), (x + half * .92, y + length), (x - half * .92, y + length)], 5), Mix(Colour, Dark, dark),
            inside: Flutes((x - half, y, x + half, y + length), 4), shadow: (2, 1.6, .3), crayon: .2);

    /// <summary>Adds a leg, which sticks up from the top of the box.</summary>
    private void Leg(string name, double x, double lean)
    {
        Joint(name, "chest", x, -216, lean);
        Add(name, Tube(x, -272, 60, 13, .1));
        if (x > 0) Add(name, Shoe(x));
    }

    private string Shoe(double x) => Paper.Cut(SmoothShape([(x - 15, -268), (x + 14, -268), (x + 15, -282), (x + 6, -290), (x - 22, -296), (x - 34, -288), (x - 33, -278, 1)]), Accent, crayon: .3)
            + Paper.Cut(RoundBox(x - 36, -300, 44, 8, 3.4).Turn(9, x - 14, -296), "#FFFDF4", 1.4, "#C9B49A", 1)
            + Pencil.Strands([[(x - 8, -286), (x - 4, -276)], [(x - 16, -288), (x - 12, -279)]], "#FFFDF4", 2.4, 1);

    private string Body()
    {
        string tape = Paper.Flat(RoundPolygon([(-16, -230), (14, -231), (16, -100), (-14, -100)], 1), "#E3C089", .85)
            + Pencil.Strands([[(-16, -228), (-14, -104)], [(14, -230), (16, -104)]], "#A8743F", 1.4, .6);
        return Paper.Cut(RoundPolygon([(-82, -222), (80, -228), (84, -112), (-80, -108)], 6), Colour, 2.5, inside: Flutes((-84, -230, 86, -106), 14) + tape,
            shadow: (3, 3, .38), crayon: .25);
    }

    private static string Arrows()
    {
        // The arrows are drawn pointing up, with tips at y = -11 and a bar at 24; the turns below
        // make them point down.
        string up = Each([-13, 13], x => PlainLines.Plain(Xml($"M{x} 16V-8M{x - 10} 0L{x} -11L{x + 10} 0"), Stamp, 6))
            + PlainLines.Plain("M-28 24H28", Stamp, 5);
        return Group(up, 48, -194, turn: 181) + Group(up, -50, -191, turn: 183);
    }

    private string Flaps()
    {
        string Flap(OutlinePoint[] points, double light) => Paper.Cut(Polygon(points), Lighter(Colour, light), 1.8, shadow: (2, 1.6, .3),
            crayon: .15);
        return Flap([(80, -226), (110, -244), (116, -150), (84, -138)], .12) + Flap([(-82, -220), (-106, -232), (-112, -158), (-80, -146)], .04);
    }

    private void Arm(string name, double x, int side)
    {
        Joint(name, "chest", x - side * 10, -126);
        string hand = Paper.Cut(RoundPolygon([(x - 25, -13), (x + 22, -13), (x + 24, 0), (x - 28, 0)], 4), Lighter(Colour, .2), crayon: .2)
            + Repeat(4, i => PlainLines.Plain(Xml($"M{x - 18 + i * 11} 0v-7"), Dark, 2, .7));
        // The upper tube ends at y = -70 and the lower one starts at -74, a seam that the ellipse
        // and pin at -72 cover. Both hang on one joint, so the arm swings without bending, and the
        // hand's base at 0 meets the ground.
        Add(name, Tube(x - side * 4, -132, 62, 13, .05) + Tube(x, -74, 62, 12, 0) + hand
            + Paper.Cut(Ellipse(x - side * 2, -72, 14.4), Dark, 1.6, lineWidth: 1) + CommonParts.Pin(x - side * 2, -72, 3.4));
    }
}
