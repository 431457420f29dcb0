/*
 * Builds strings of vector drawing for the scenes about taking and printing photographs. The
 * methods join pieces with +, and a later piece is painted over the earlier ones, so the order
 * inside an expression is the depth of the picture. Camera and Darkroom begin with Wall, which
 * fills Room, while the smaller things are drawn around a zero point of their own for a caller to
 * place.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the camera of wood and brass, its film, and the darkroom where prints hang to dry. In screen coordinates.</summary>
internal static class Studio
{
    /// <summary>
    /// FilmStrip paints from 752 to 944, which leaves 12 units of Film free above and below for the
    /// strip's shadow.
    /// </summary>
    public static readonly Box Room = (-110, -130, ScreenWidth + 110, 1270), Film = (-110, 740, ScreenWidth + 110, 956);

    private const double Side = Breakfast.Side;

    /// <summary>The camera. The photograph is seen through the hole that begins at 44, 146.</summary>
    public static string Camera()
    {
        // The body runs from 14, 116 to 626, 728. The four places given to Corner below repeat
        // these numbers, so they must change together.
        var (body, hole) = (RoundBox(14, 116, 612, 612, 26), RoundBox(44, 146, Side, Side, 6));
        string grain = Repeat(37, i => Pencil.Line([(0, 122 + i * 17), (320, 127 + i * 17), (640, 120 + i * 17)], "#7C4F30", 1.8, .35, .02));
        return Cloth() + Paper.Cut(RoundBox(220, 78, 200, 60, 14), "#8A5A3A", 2.8, shadow: (4, 4, .4), crayon: .3) + Paper.Cut(RoundBox(272, 88, 96, 34, 8), "#3E2A2C", 2, lit: 0)
            + Light.DropShadow(body, 10, 10, .5, 3) + Paper.Cut(body, "#A8714A", 3.2, lineWidth: 1.8, inset: 5, step: 7, inside: grain, crayon: .3)
            + Each(((double X, double Y, double Turn)[])[(14, 116, 0), (626, 116, 90), (626, 728, 180), (14, 728, 270)], at => Group(Corner(), at.X, at.Y, turn: at.Turn))
            + Paper.Bordered(hole, "#5B3F34", 15) + Paper.Bordered(hole, Edge, 6) + Paper.Flat(hole, "#7F7F7F");
    }

    /// <summary>The toy bird on a spring that pops out of the camera. Its foot is at 0, 0.</summary>
    public static string Birdie()
    {
        // Seven points swing between -9 and 9 while rising 5 at a time. The spring is drawn twice,
        // with a thin light line one unit above a thick dark one.
        string Spring(string colour, double width, double up) => Pencil.Line(Enumerable.Range(0, 7).Select(i => new OutlinePoint(i % 2 == 1 ? 9 : -9, -up - i * 5)), colour, width, 1, .02);
        // Enlarging by 1.36 would put the point 114 above the bird's own zero at about -155.
        // Adding 114 * 1.36 brings it to -26, just below the spring's top at -30.
        return Spring("#5F6B7A", 4.4, 0) + Spring("#B9C3CF", 2.2, 1) + Group(Each(Hats.Of("bird", "#5FA3BC", "#5FA3BC").Loose, part => part.Drawing), 0, -26 + 114 * 1.36, 1.36);
    }

    /// <summary>The strip of film, with space for seven poses.</summary>
    public static string FilmStrip()
    {
        // The count of 32 holes is fixed and doesn't follow Film: the last starts at -110 + 7 + 31
        // * 27 = 734. A wider Film needs more of them.
        var strip = RoundBox(Film.Left, 752, Film.Right - Film.Left, 192, 0);
        return Light.DropShadow(strip, 5, 5, .45) + Paper.Flat(strip, "#4A3A44")
            + Repeat(32, i => Each([7.0, 176], y => Paper.Flat(RoundBox(Film.Left + 7 + i * 27, 752 + y, 13, 9, 2.4), "#8E7A86")));
    }

    /// <summary>The card of a pose, 84 x 122 from 0, 0.</summary>
    public static string Pose(bool isChosen)
    {
        var card = RoundBox(0, 0, 84, 122, 7);
        return (isChosen ? Light.Glow(card, "#FFC94A", 7, 1, 5) : "") + Paper.Bordered(card, isChosen ? "#FFD45E" : Edge, isChosen ? 7 : 3.4) + Paper.Flat(card, isChosen ? "#FBE7B0" : "#E9DCC4")
            + (isChosen ? Clip(card, Light.Rays(42, 70, 120, 14, "#FFF9E4", .8)) : "");
    }

    /// <summary>The mark of poses in which the totem joins in.</summary>
    public static string Paw()
    {
        const double R = 7.2;
        // R scales the toes and the ball, but not the disc of radius 10 behind them. The toes
        // become path text because they share one path with the ball.
        string toes = Each(((double X, double Y, double Turn)[])[(-.62, -.2, -24), (-.24, -.62, -8), (.24, -.62, 8), (.62, -.2, 24)], toe => Ellipse(toe.X * R, toe.Y * R, .2 * R, .27 * R, toe.Turn).ToString());
        var ball = SmoothShape([(0, -.12 * R), (.44 * R, .3 * R), (.3 * R, .64 * R), (0, .54 * R), (-.3 * R, .64 * R), (-.44 * R, .3 * R)]);
        return Paper.Cut(Ellipse(0, 0, 10), Cream, 1.4, lineWidth: .7, shadow: (1.2, 1, .35)) + $"""<path d="{ball}{toes}" fill="#7A5A6A"/>""";
    }

    /// <summary>The darkroom, in which Sumi hangs up prints.</summary>
    public static string Darkroom()
    {
        var (definition, fill) = Light.Gradient(330, 640, 760, [(0, "#F88E6E"), (.45, "#D2524A"), (.78, "#7E2632"), (1, "#34101E")]);
        var angles = new Dictionary<string, float> { ["armU_f"] = -122, ["armL_f"] = -6, ["armU_n"] = 30, ["armL_n"] = -40 };
        // The red light is multiplied over what is painted before it, so the last string, added
        // afterwards, keeps its own colour. The heights 812 and 818 are set by hand to suit the
        // first string, and don't follow a change to its ends or sag.
        return Wall("#EDDDCC") + Repeat(16, i => Xml($"""<path d="M{Room.Left + 10 + i * 60} {Room.Top}V{Room.Bottom}" stroke="#C9B09A" stroke-width="3" opacity=".6"/>"""))
            + Line(800, 786, 16) + Group(SmallPrint(154, 180, TooTall()), 100, 812, turn: -3) + Group(SmallPrint(164, 190, Laughing()), 300, 818, turn: 2)
            + Paper.Flat(Ellipse(516, 1180, 78, 13), "#A98D78") + Group(People.Actor("sumi", prop: false, angles: angles), 520, 1178, (-1.62, 1.62))
            + Xml($"""{definition}<rect x="{Room.Left}" y="{Room.Top}" width="{Room.Right - Room.Left}" height="{Room.Bottom - Room.Top}" fill="{fill}" style="mix-blend-mode:multiply"/>""") + Line(96, 96, 20);
    }

    /// <summary>The strip of paper with the word "secret" that hides a part of a print.</summary>
    public static string Secret() => Paper.Cut(RoundBox(-74, -17, 148, 34, 2), "#E86E5C", 2, "#A5403A", shadow: (3, 3, .4)) + Text.Write("ひみつ", -6, 9, 24, "#34101E");

    /// <summary>A large print from 0, 0, with space for a picture of 458 x 458 at 25, 25.</summary>
    public static string Print()
    {
        // The width is the picture's 458 plus a margin of 25 on both sides.
        var paper = RoundBox(0, 0, 508, 598, 6);
        return Light.Glow(paper, "#FFC08A", 26, .7, 8) + Paper.Cut(paper, "#FFFDF4", 3, "#C9A57A", lit: .3, shadow: (12, 12, .6)) + Group(Signs.Of("heart", "#DB5A4B", 42), 254, 526)
            + Each([70, 438], x => Group(Peg(), x, -6, 1.3));
    }

    private static string Cloth() => Wall("#6E4048") + Each(((double Shift, string Colour, double Width)[])[(0, "#4E2A36", 12), (22, "#8E5A60", 7)], fold => Repeat(24, i =>
    {
        double x = -170 + i * 44;
        // Folds gather towards x = 320 at the top and fan out below: the one at -170 starts near
        // 237 and ends near -351. Shift moves just the middle point, so a light fold leaves its
        // dark one there and meets it again at both ends.
        return Pencil.Line([(320 + (x - 320) * .17, -140), (x + fold.Shift, 560), (320 + (x - 320) * 1.37, 1280)], fold.Colour, fold.Width, .4, .02);
    }));

    private static string Wall(string colour) => Xml($"""<rect x="{Room.Left}" y="{Room.Top}" width="{Room.Right - Room.Left}" height="{Room.Bottom - Room.Top}" fill="{colour}"/>""");

    /// <summary>
    /// Drawn for the upper left corner and symmetrical about its diagonal, so that Camera can fit
    /// it to the others by quarter turns.
    /// </summary>
    private static string Corner() => Paper.Cut(RoundPolygon([(3, 3), (62, 3), (50, 16), (16, 50), (3, 62)], 6), Gold, 2, shadow: (2, 2, .35), crayon: .2) + CommonParts.Pin(20, 20, 4.4);

    /// <summary>
    /// The term 4 * t * (1 - t) is 0 at both ends and 1 in the middle, where the string hangs lower
    /// by the whole sag: from 800 to 786 with sag 16, the middle is at 793 + 16 = 809. The 12.0
    /// matters, as i / 12 alone would be a division of integers.
    /// </summary>
    private static string Line(double from, double to, double sag) =>
        Pencil.Line(Enumerable.Range(0, 13).Select(i => new OutlinePoint(Room.Left + (Room.Right - Room.Left) * i / 12, from + (to - from) * i / 12 + sag * 4 * i / 12 * (1 - i / 12.0))), "#F4E0CC", 3, 1, .01);

    private static string Peg() => Paper.Cut(RoundBox(-6, -13, 12, 34, 3), "#E3B57C", 1.8, lineWidth: .9, shadow: (2, 2, .35), crayon: .2) + $"""<path d="M-6 2H6" stroke="{Darker("#E3B57C", .35)}" stroke-width="2.2"/>""";

    /// <summary>
    /// Zero is the middle of the upper edge, where the peg sits, so a print turns about its peg.
    /// The view is a square of width - 16. The pictures' backgrounds cover 180 x 180, enough for a
    /// width of up to 188.
    /// </summary>
    private static string SmallPrint(double width, double height, string picture)
    {
        var (paper, view) = (RoundBox(-width / 2, 0, width, height, 3), RoundBox(-width / 2 + 8, 8, width - 16, width - 16, 2));
        return Paper.Cut(paper, "#FFFDF6", 2, "#C9B79A", shadow: (5, 5, .5)) + Clip(view, picture) + Pencil.Inside(view, "#7A6A5A", 1, .3, .6, 3) + Peg();
    }

    /// <summary>A small print of Moko, who is too tall for it.</summary>
    private static string TooTall() => """<rect x="-90" width="180" height="180" fill="#F3E3C4"/>""" + Paper.Flat(RoundBox(-90, 116, 180, 60, 0), "#C9A57A")
        + Group(People.Actor("moko", angles: new() { ["armU_f"] = -20, ["armL_f"] = -100 }), -20, 140, .86);

    /// <summary>A small print of Sumi laughing.</summary>
    private static string Laughing() => """<rect x="-90" width="180" height="180" fill="#F4B6A4"/>""" + Light.Rays(0, 80, 160, 14, "#FFF3DC", .45) + Group(People.Shoulders("sumi", "joy", 60), -2, 84, .98);
}
