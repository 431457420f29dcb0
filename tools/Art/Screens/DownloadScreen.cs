/*
 * Builds the download screen for a given part of the data, from 0 to 1. The villain stands in a
 * dark gap behind two curtain halves, his hands lie over their edges, and a spotlight is blended
 * over all of these. Below them Carpet turns the part into a length of carpet, a shrinking roll
 * and the places of those who walk along. The same part gives the percentage and the megabytes, so
 * carpet and words agree.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The curtain is still closed; a red carpet is rolled out as the data arrive.</summary>
internal static class DownloadScreen
{
    private const double CarpetLeft = 44;
    private const double CarpetRight = 566;
    private const double CarpetTop = 918;
    private const double CurtainHeight = 894;
    private const string CarpetRed = "#CF4A42";
    private const string DarkFold = "#7E2F30";

    /// <summary>
    /// Hands follow the curtains, or the cloth would hide them. The soft light acts on what is
    /// already drawn, so it comes after the hands and before the boards and the tip, which keep
    /// their own colours. With the default values the words read 62% and 128.6 / 207.4 MB.
    /// </summary>
    public static Scene Scene(double part = .62, double megabytes = 207.4) => new(
        new("gap", $"""<rect width="640" height="{CurtainHeight}" fill="#3A1E2E"/>""" + Group(Villain.Draw("crumple", Temper.Vain), 342, 432, .98)),
        new("curtain_left", CurtainHalf(true), (0, 0, 400, 930)),
        new("curtain_right", CurtainHalf(false), (240, 0, ScreenWidth, 930)),
        new("hands", Hand(262, 336, 5) + Hand(380, 330, 9)),
        new("spot", $"""<g style="mix-blend-mode:soft-light">{SpotLight()}</g>"""),
        new("boards", Landscape.Boards(896), (0, 880, ScreenWidth, ScreenHeight)),
        new("tip", Group(Tip(), 70, 532)),
        new("drape", Drapery.Above(64), (0, 0, ScreenWidth, 88)),
        new("ribbon", Group(Cards.Ribbon(360, 54, "舞台の じゅんびちゅう", Teal, 26), 140, 92) + Group(Speech.Balloon(92, 44, ["まだ？"], (-14, 62)), 404, 232)),
        new("tower", Group(SmallTower(), 592, CarpetTop + 16, 1.15), (540, 770, ScreenWidth, 960)),
        new("carpet", Carpet(part)),
        new("words", Group(Number.Of($"{Math.Round(part * 100)}%", 62), 320, 1026) + Text.Write($"{megabytes * part:F1} / {megabytes} MB", 320, 1062, 20)
            + Text.Write("Wi-Fi の あるところが おすすめです", 320, 1096, 15, "#6A4636", weight: 800)));

    /// <summary>The two halves meet in the middle; somebody cannot wait.</summary>
    private static string CurtainHalf(bool left)
    {
        double X(double x) => left ? x : ScreenWidth - x;
        // The edge and the pull of the folds describe the same opening and have to change
        // together: at height 318 the edge is at 258, and the last fold, 318 less a pull of 60,
        // meets it there. The hands in Scene are set by this edge too.
        Spot[] rim = [(322, 20, 1), (318, 190), (284, 262), (258, 318), (282, 372), (316, 430), (323, 520), (322, CurtainHeight, 1)];
        (double Y, double Pull)[] line = [(10, 0), (190, 4), (262, 36), (318, 60), (372, 38), (430, 6), (520, 0), (CurtainHeight, 0)];
        string folds = Repeat(15, i =>
        {
            double x = 10 + i * 22, near = Math.Pow(i / 14.0, 3);
            string Fold(double shift, string colour, double width) => Pencil.Line(line.Select(l => new Spot(X(x + shift - near * l.Pull), l.Y)), colour, width, .38, .05);
            return Fold(0, DarkFold, 5) + Fold(9, "#E58E7C", 4.4);
        });
        // Runs from -10 to 330, past both edges of the half, so the gold reaches the whole way
        // across.
        string Hem(double up, double width) => Pencil.Line([(X(-10), CurtainHeight - up), (X(330), CurtainHeight - up)], Gold, width, 1, .01);
        return Paper.Cut(Blob([(X(-14), 20, 1), .. rim.Select(p => p with { X = X(p.X) }), (X(-14), CurtainHeight, 1)]), Curtain, 2.6,
            inside: folds + Hem(20, 7) + Hem(32, 2.6), shadow: (4, 6, .5), step: 8);
    }

    /// <summary>
    /// The shadow is cast from the crumpled shape itself and put beneath it. Each hand gets its own
    /// seed, 5 or 9.
    /// </summary>
    internal static string Hand(double x, double y, int seed)
    {
        var (hand, shape) = Crumpling.Crumple(x, y, 20, 18, seed, "#E2DBE2", false);
        return Light.Cast(shape, 3, 2.4, .45) + hand;
    }

    /// <summary>
    /// Light turns to dark between .7 and .76 of the radius, from 210 to 228, which gives the spot
    /// a narrow, soft edge. Its centre lies at the height where the curtain is open widest.
    /// </summary>
    private static string SpotLight() => Light.Radial(320, 322, 300, [(0, "#FFF3D0", .5), (.7, "#FFF3D0", .4), (.76, "#2E1A22", .2), (1, "#2E1A22", .5)], height: CurtainHeight);

    /// <summary>Where the carpet leads.</summary>
    private static string SmallTower()
    {
        (string Wall, string Floor)[] floors = [("#C9745F", "#B5694E"), ("#EFCB77", Teal), ("#A9C98F", "#D9A24A")];
        static string Slab(double y, string colour) => Paper.Cut(RoundBox(-30, y - 4, 60, 8, 4), colour, 1.6, shadow: (1.6, 1.3, .35), lineWidth: .8);
        return Each(floors, (f, i) => Paper.Cut(RoundBox(-25, -i * 30 - 30, 50, 31, 2), f.Wall, 1.6, lineWidth: .9, crayon: .2)
                + Each([-14, 0, 14], x => Paper.Flat(RoundBox(x - 5, -i * 30 - 21, 10, 13, 3), "#FFE08A")) + Slab(-i * 30, f.Floor))
            + Slab(-90, "#C9607A") + Pencil.Rope([(0, -94), (0, -120)], "#B98050", 2.6)
            + Paper.Cut(RoundPolygon([(2, -121), (24, -114), (2, -106)], 1.6), Red, 1.4, lineWidth: .8) + Paper.Cut(RoundBox(-8, -20, 16, 24, 7), DarkFold, 1.6, lineWidth: .8);
    }

    /// <summary>The progress: unrolled carpet, the roll that gets smaller, and those who walk with it.</summary>
    private static string Carpet(double part)
    {
        // At .62 the carpet ends at 44 + 522 * .62 = 367.6 and the roll has a radius of 25.7; it
        // goes from 40 at the start to 17 at the end. Nothing limits part here, so above 1 the
        // carpet would pass its slit.
        double x = CarpetLeft + (CarpetRight - CarpetLeft) * part, roll = 17 + 23 * (1 - part), ground = CarpetTop + 4;
        // One mark every 22, and one at the very start: at .62 that is 14 + 1 = 15, the last at
        // 352, still on the carpet.
        string marks = Repeat((int)((x - CarpetLeft) / 22) + 1, i => Paper.Flat(Hexagon(.09).Move(CarpetLeft + i * 22, CarpetTop + 12), PaleGold))
            + Xml($"""<path d="M{CarpetLeft - 12} {CarpetTop + 5}H{x}M{CarpetLeft - 12} {CarpetTop + 19}H{x}" stroke="{Gold}" stroke-width="1.6"/>""");
        // Everybody is placed by the end of the carpet, so they advance with it; nemuru, 306
        // behind, comes in from the left only at about half. The roll is drawn last and hides the
        // carpet's end. Its centre rises with its radius, so its underside stays at CarpetTop + 3.
        return Group(Controls.Slit(CarpetRight - CarpetLeft + 28, 24), CarpetLeft - 14, CarpetTop)
            + Paper.Cut(RoundBox(CarpetLeft - 11, CarpetTop + 3, x - CarpetLeft + 14, 18, 5), CarpetRed, 0, lineWidth: 1, inset: 1, crayon: .3, lit: .2, inside: marks)
            + People.Standing("nemuru", x - 306, ground, .62, movement: "walk") + People.Standing("komugi", x - 226, ground, .6, movement: "walk")
            + People.Standing("momo", x - 140, ground, .6)
            + People.Standing("hinoko", x - 48 - roll * .6, ground, .72, mood: "joy", prop: false, angles: Pushing)
            + Group(Beasts.Of("moegi", 40), x - 184, ground) + Roll(x + 6, CarpetTop + 3 - roll, roll);
    }

    /// <summary>
    /// Only hinoko, who walks right behind the roll, gets these angles; the others keep the pose
    /// that People gives them.
    /// </summary>
    private static readonly Dictionary<string, float> Pushing = new()
    {
        ["armU_n"] = -66,
        ["armL_n"] = -18,
        ["armU_f"] = -74,
        ["armL_f"] = -12,
        ["legU_n"] = -30,
        ["legL_n"] = 14,
        ["legU_f"] = 26,
        ["legL_f"] = 16,
        ["chest"] = 12,
        ["head"] = -10,
    };

    /// <summary>
    /// The number of turns is the same at every radius, so a smaller roll has them closer together.
    /// The radius has to be more than 3, or the spiral turns inside out; Carpet passes 17 or more.
    /// </summary>
    internal static string Roll(double x, double y, double radius)
    {
        Spot[] curl = [.. Enumerable.Range(0, 44).Select(i =>
        {
            var (sin, cos) = Math.SinCos(i * .42);
            double r = (radius - 3) * (1 - i / 46.0);
            return new Spot(x + r * cos, y + r * sin);
        })];
        return Paper.Cut(Ellipse(x, y, radius), CarpetRed, 2.4, shadow: (3, 3, .4), crayon: .2) + Pencil.Firm(curl, DarkFold, 2.4, .8)
            + Pencil.Firm(curl.Take(30).Select(p => p - (0, 2)), "#F09A8A", 1.3, .7);
    }

    /// <summary>Something to learn while waiting.</summary>
    private static string Tip()
    {
        // Three faces above and two below, 59 apart, with the lower row moved by half a step: 70 +
        // 29.5 = 99.5. Their number is the five in the words beside them.
        Spot[] places = [(70, 50), (129, 50), (188, 50), (99.5, 99), (158.5, 99)];
        string[] words = ["おなじ 顔が 5つ", "そろうと、みんなで", "わらいます。"];
        return Cards.Sheet(500, 148, 20) + Group(Cards.Chip("まめちしき", Teal, 16), 26, -14) + Each(places, p => Group(BoardPiece.Draw(Troupe.Characters["hinoko"], "joy", 1), p.X, p.Y, .56))
            + Each(words, (line, i) => Text.Write(line, 238, 54 + i * 32, 22, Ink, Anchor.Start, 800));
    }
}
