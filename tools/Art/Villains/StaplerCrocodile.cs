/*
 * Draws a villain as a stapler shaped like a crocodile, with staples for teeth and a report at the
 * end of the tail. Build puts the feet, tail and lower jaw down first, then the upper jaw and
 * eyes, and last the pin that covers the hinge. Everything is drawn for the usual gape; Opened
 * turns the parts of the upper jaw around Hinge by the difference that the temper makes. Up is
 * negative y, and the snout points left.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Villains;

/// <summary>A stapler in the form of a crocodile, with a report on its tail.</summary>
internal sealed class StaplerCrocodile(VillainRecipe recipe, VillainMood temper) : VillainFigure(recipe, temper)
{
    private const string Steel = "#C9D0D8";
    private const string DarkSteel = "#98A2B0";

    /// <summary>The angle in degrees at which the mouth usually stands open.</summary>
    private const double UsualGape = 14;
    /// <summary>
    /// Opened, the head joint and the drawn pin all use this point; it must stay common to them, or
    /// the jaw would come off its pin.
    /// </summary>
    private static readonly OutlinePoint Hinge = (92, -74);

    private static string Title => Text.Write("報告書", 0, 0, 13.5, weight: 800);

    /// <summary>
    /// Opened uses only the difference from UsualGape: +14 in an attack, -7 when hurt and 0
    /// otherwise. As the hinge is at the right, a positive turn lifts the snout, by about 61 at its
    /// tip for 14 degrees.
    /// </summary>
    private double Gape => Temper switch { VillainMood.Attack => 28, VillainMood.Hurt => 7, _ => UsualGape };

    /// <summary>
    /// The middle is the mean of the report's four corners. The title's turn of 12.5 matches the
    /// slope of the sheet's upper edge, which falls 12 over 54.
    /// </summary>
    public override (OutlinePoint Middle, string Drawing) PrizedThing => ((167, -128), Report() + Group(Title, 172, -146, turn: 12.5));

    protected override void Build()
    {
        // The darker pair is added first and so lies behind. The second pair has names of its own
        // but follows the joints of the first, so that four feet need just two leg poses.
        Foot("legU_f", "legU_f", -66, .12);
        Foot("legU_n", "legU_n", 70, .12);
        Foot("legU_f2", "legU_f", -96, 0);
        Foot("legU_n2", "legU_n", 40, 0);
        Joint("chest", null, 40, -30);
        // The tail's joint bears the name of an arm; Tail() starts at this very point, (104, -44).
        Joint("armL_n", "chest", 104, -44);
        Add("armL_n", Tail());
        AddMoody("armL_n", Temper == VillainMood.Dazed ? "" : Report());
        // Must disappear together with the report in the layer before it, or the title would be
        // left without its sheet.
        AddWords("armL_n", Temper == VillainMood.Dazed ? "" : Title, 172, -146, 12.5, moody: true);
        Add("chest", LowerJaw());
        Joint("head", "chest", Hinge.X, Hinge.Y, UsualGape);
        AddMoody("head", Opened(UpperJaw()));
        // The eyes get their own counter-turn on top of the jaw's. Between the usual temper and an
        // attack the jaw turns by 14 degrees, the eyes by 14 - 14 * .45 = 7.7.
        Eyes("head", Look, LookingAhead);
        AddMoody("head", Opened(FaceMarks.Blush(-56, -98, 10) + (Temper == VillainMood.Hurt ? VillainParts.Tears(58, -140) + BentStaple() : "")));
        // Added after the upper jaw to cover the place where the jaws meet, and on the chest, so
        // that it does not turn with the head.
        Add("chest", Paper.Cut(Ellipse(Hinge.X, Hinge.Y, 13), Steel, 1.9, shadow: (2, 1.6, .35)) + PlainLines.Plain("M86 -74H98", "#8A93A4", 3.4));
        AddMoody("chest", Temper == VillainMood.Attack
            ? Each(Shots, s => Group(VillainParts.Staple("M-7 5V-5H7V5", 3), s.X, s.Y, turn: s.Turn)) : "");
    }

    private static readonly (double X, double Y, double Turn)[] Shots = [(-186, -104, 60), (-196, -74, 100), (-182, -46, 130)];

    private void Foot(string name, string follows, double x, double shade)
    {
        Joint(name, null, x, -26, follows: follows);
        // The toes reach 24 to the left of x and the heel 15 to the right, so the foot points the
        // way the snout does. The three claws start at x - 21 and stand 7 apart.
        Add(name, Paper.Cut(SmoothShape([(x - 14, -34), (x + 14, -34), (x + 13, -8), (x + 15, 0, 1), (x - 24, 0, 1), (x - 24, -9), (x - 12, -13)]), Darker(Colour, shade), crayon: .3)
            + Repeat(3, i => PlainLines.Plain(Xml($"M{x - 21 + i * 7} -1v-5"), "#FFFDF4", 3.4)));
    }

    /// <summary>The tail, a strip of staples that ends at the report.</summary>
    private static string Tail()
    {
        var spots = SmoothShape([(104, -44), (142, -44), (168, -66), (172, -100)], false).Spots(11);
        // Each piece is turned towards the next point, so the last point gives a direction but no
        // piece of its own. Where the tail climbs, the y difference is negative and so is the
        // angle, which tips the piece upwards.
        return Each(spots.Zip(spots.Skip(1)), s => Group(Paper.Cut(RoundBox(-1, -9, 11.4, 18, 2), Steel, 1.3, lineWidth: .9), s.First.X, s.First.Y,
            turn: double.RadiansToDegrees(Math.Atan2(s.Second.Y - s.First.Y, s.Second.X - s.First.X))));
    }

    private static string Report()
    {
        string lines = Pencil.Strands([[(150, -136), (188, -128)], [(147, -126), (185, -118)], [(145, -116), (172, -110)]], "#9FB0C0", 2, .8);
        return Paper.Cut(RoundPolygon([(146, -164), (200, -152), (188, -92), (134, -104)], 2), "#FFFDF4", 2, "#C9A57A", inside: lines, shadow: (2.4, 2, .35))
            + Group(VillainParts.Staple("M-9 5V-3H9V5", 3), 166, -102, turn: 20);
    }

    private string LowerJaw()
    {
        var jaw = RoundPolygon([(-160, -56), (96, -66), (122, -50), (112, -26), (-146, -26), (-164, -38)], 10);
        string belly = $"""<path d="M-170 -38Q-20 -30 126 -40V-10H-170Z" fill="{Lighter(Colour, .55)}" opacity=".7"/>""";
        // The teeth go first so that the jaw hides their roots; they reach y = -67, while the
        // jaw's edge above them lies between about -57 and -63.
        return Repeat(6, i => Tooth(-118 + i * 25, -54, 1)) + Paper.Cut(jaw, Colour, 2.4, inside: belly, shadow: (3, 3, .35), crayon: .3)
            + Paper.Cut(RoundBox(-158, -64, 34, 9, 3), Steel, 1.4, lineWidth: .9);
    }

    /// <summary>
    /// A staple 13 wide and 13 long, open at the root. An `up` of 1 makes it point upwards from y,
    /// -1 downwards.
    /// </summary>
    private static string Tooth(double x, double y, int up) => VillainParts.Staple(Xml($"M{x} {y}V{y - 13 * up}H{x + 13}V{y}"));

    private string UpperJaw()
    {
        string dark = Darker(Colour, .35);
        var jaw = RoundPolygon([(-166, -82), (-156, -108), (-110, -116), (86, -124), (112, -104), (106, -74), (-160, -74)], 11);
        // 33 lines, 7 apart, run from x = -146 to 78 and stay within the rail, which spans -152 to
        // 84.
        string staples = Pencil.Strands(Enumerable.Range(0, 33).Select(i => -146 + i * 7).Select(x => new OutlinePoint[] { (x, -84), (x, -60) }), DarkSteel, 1.4, .7);
        // These teeth stand 12 to the left of the lower ones, about half their spacing of 25, so
        // that the rows interlock. The rail hides their roots, and the jaw in turn covers the rail
        // down to y = -74. The two bumps at the end lie behind the eyes.
        return Repeat(6, i => Tooth(-130 + i * 25, -66, -1)) + Paper.Cut(RoundBox(-152, -80, 236, 16, 4), Steel, 1.7, lineWidth: 1, inside: staples)
            + Paper.Cut(jaw, Colour, 2.4, shadow: (2.4, 2, .35), crayon: .3, inside: Pencil.Line([(-140, -99), (-80, -106), (0, -109)], Lighter(Colour, .6), 5, .6, .4))
            + Each<OutlinePoint>([(58, -119), (80, -115)],
                p => Paper.Cut(Polygon([p, (p.X + 12, p.Y - 18), (p.X + 24, p.Y - 1)]), Accent, 1.5, crayon: .3))
            + CommonParts.Oval(-142, -97, 5, 3.4, dark) + CommonParts.Oval(-126, -102, 5, 3.4, dark)
            + Each<OutlinePoint>([(-90, -96), (-64, -90), (60, -92), (84, -98)], p => CommonParts.Dot(p.X, p.Y, 3.6, dark, .35))
            + Paper.Cut(Ellipse(-22, -128, 22.4, 25), Colour) + Paper.Cut(Ellipse(26, -128, 26, 25), Colour);
    }

    private VillainEyes Look => new(-24, 24, -130, 20) { Lid = Lighter(Colour, .2), Brow = Darker(Colour, .55), BrowWidth = 9, Iris = "#E0A23A" };

    /// <summary>Turns the eyes with the upper jaw, but only about half as far, so that they look ahead.</summary>
    private string LookingAhead(string eyes) => Opened(Turned(eyes, -Gape * .45, Look.Middle.X, Look.Middle.Y));

    /// <summary>
    /// Build passes this through Opened, so it stays with the upper jaw as the mouth closes.
    /// </summary>
    private static string BentStaple() => Group(VillainParts.Staple("M-12 8L-8 -8L2 2L8 -12L14 6", 3.6), -128, -64);

    /// <summary>Turns a drawing with the upper jaw. The figure's joints are placed for the usual angle of the mouth.</summary>
    private string Opened(string drawing) => Turned(drawing, Gape - UsualGape, Hinge.X, Hinge.Y);
}
