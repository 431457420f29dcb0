/*
 * Draws the rooftop party as a Scene that is wider than it is high, from the dusk sky at the back
 * to the buttons in front. The helpers return pieces of SVG text, and joining them sets the paint
 * order. Rim is the curve on which the parapet and both edges of the terrace rest, and the poles
 * and lantern strings meet through matching offsets from Middle. Stars and windows come from
 * seeded Scatter objects, so the order of the draws is part of the picture.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The rooftop party, the only picture that lies on its side: ten guests, lanterns, a drum.</summary>
internal static class RoofScreen
{
    /// <summary>
    /// Width and height are swapped against the other screens. Scene defaults to ScreenWidth by
    /// ScreenHeight, so the initializer in Scene() must pass these two on.
    /// </summary>
    private const double Width = ScreenHeight;
    private const double Height = ScreenWidth;
    private const double Middle = Width / 2;

    /// <summary>Colours of fireworks.</summary>
    public static readonly string[] Warm = ["#F7D774", "#F4A594", "#FFF3DC"], Cold = ["#9CCBE0", "#C8B0DF", "#FFF3DC"];

    private sealed record Guest(string Who, double X, double Y, double Size, bool Flip = false, string Mood = "", string Movement = "", bool Prop = true);

    /// <summary>
    /// This is also the paint order. The back row, with Y near 447, comes first, so the guests at
    /// 540 and below are painted over it.
    /// </summary>
    private static readonly Guest[] Guests = [
        new("rinko", 236, 446, .64, false, "joy", "win", false), new("momo", 398, 448, .62), new("nami", 726, 446, .64, true, "joy", "win", false),
        new("tome", 918, 448, .78, true), new("raita", 120, 540, .66, false, "joy", "happy", false), new("moegi", 306, 574, .78, false, "startled", "walk", false),
        new("nemuru", 482, 598, .8), new("komugi", 642, 602, .8, true, "joy", "win", false), new("sheet", 814, 584, .9, true, "joy")];

    /// <summary>
    /// The four letters hang 54 apart starting at Middle - 81, that is at -81, -27, 27 and 81,
    /// which centres them. Another number of letters needs another start.
    /// </summary>
    public static Scene Scene() => new(
        new("sky", Sky(), (0, 0, Width, Height)),
        new("fireworks", Group(Firework(96, Warm), 292, 196) + Group(Firework(78, Cold, 14), 842, 214)),
        new("town", Clouds() + Town(286, 16, "#6C6A92", 3) + Town(312, 12, "#55597F", 8), (0, 180, Width, 420)),
        new("terrace", Terrace(), (0, 270, Width, Height)),
        new("lanterns", Poles() + LanternString(-1) + LanternString(1)),
        new("stage", Group(StageTower.Draw(), Middle, 452)
            + Each("ロッカク", (letter, i) => Group(Icon.Lantern("#F3E2C4", 1, letter.ToString()), Middle - 81 + i * 54, 312, .98))),
        new("treats", Group(Treats(), 82, 612)),
        new("guests", Each(Guests, g => People.Standing(g.Who, g.X, g.Y, g.Size, g.Flip, g.Mood, g.Movement, g.Prop))),
        new("drape", Drapery.Above(26, 20, Width), (0, 0, Width, 40)),
        new("words", Words()))
    { Width = Width, Height = Height };

    private static string Sky()
    {
        // The gradient and the rect that is filled with it must carry the same id, so it is taken
        // once and kept.
        string id = Drawing.NewId("g");
        (double Offset, string Colour)[] dusk = [(0, "#27345E"), (.4, "#56508A"), (.75, "#C9788A"), (1, "#F4B27C")];
        // Each star takes X, Y, size and opacity from this sequence in that order. One more draw
        // in between would move all the stars after it.
        var chance = new Scatter(7);
        // The gradient covers just the top 380 units, over a flat fill of its first colour. Below
        // that the fill shows unless a later layer hides it.
        return $"""<linearGradient id="{id}" x1="0" y1="0" x2="0" y2="1">{Each(dusk, s => Xml($"""<stop offset="{s.Offset}" stop-color="{s.Colour}"/>"""))}</linearGradient>"""
            + Flat(RoundBox(0, 0, Width, Height, 0), dusk[0].Colour) + Xml($"""<rect width="{Width}" height="380" fill="url(#{id})"/>""")
            + Repeat(54, _ => Flat(Star(chance.Between(0, Width), chance.Between(40, 210), chance.Between(1.6, 4), .4, .4, 4), "#FFF3D2", chance.Between(.4, .9)));
    }

    /// <summary>Cut from thin strips.</summary>
    public static string Firework(double radius, string[] colours, int count = 16)
    {
        (double From, double To, double Width)[] rings = [(.3, .62, .05), (.66, 1, .035)];
        // The first colour also tints the glow, so the array must not be empty. The rays run
        // through the colours in a circle, and the outer ring starts one colour further on.
        return Light.Patch(0, 0, radius * .8, radius * .8, colours[0], radius * .3, .28) + Each(rings, (ring, k) => Repeat(count, i =>
        {
            Spot At(double part, double aside = 0)
            {
                // Ring k is turned by half a step times k. With 16 rays a step is 22.5 degrees, so
                // the outer ring sits 11.25 degrees off and its rays point between the inner ones.
                var (sin, cos) = Math.SinCos((i + k * .5) * 2 * Math.PI / count + aside);
                return new(radius * part * cos, radius * part * sin);
            }
            // A ray is a slim kite: its inner point, one shoulder at .9 of the ring's outer end,
            // the tip, and the other shoulder. The ring's Width is the angle in radians from the
            // ray's axis to a shoulder.
            return Cut(Polygon([At(ring.From), At(ring.To * .9, ring.Width), At(ring.To), At(ring.To * .9, -ring.Width)]), colours[(i + k) % colours.Length], 1.3, NoLine, lit: .3);
        }));
    }

    internal static string Clouds() => Hanging.Cloud(90, 262, 1.6, "#8C7BA8") + Hanging.Cloud(1050, 246, 1.9, "#8C7BA8") + Hanging.Cloud(380, 236, 1.1, "#A58BAE");

    /// <summary>Hills with lit windows.</summary>
    internal static string Town(double y, double rise, string colour, int seed)
    {
        // The seed also shapes the hills. A fresh Scatter for each call keeps the windows of one
        // town independent of the other's.
        var chance = new Scatter(seed);
        // The hills go first so that the windows lie on them. For y = 286 the windows start
        // between 304 and 320.
        return Landscape.Hills(y, rise, seed, colour, 400, 9, Width)
            + Repeat(16, _ => Flat(RoundBox(chance.Between(20, Width - 20), y + 18 + chance.Between(0, 16), 5, 6, 1), "#FFDF8A"));
    }

    /// <summary>The round top of the tower: a parapet of six-sided stones, boards that run to the middle.</summary>
    internal static string Terrace(double low = Height + 30)
    {
        const int Stones = 24;
        string stones = Repeat(Stones + 1, i =>
        {
            // The loop runs Stones + 1 times so that a stone sits at both ends, with parts 0 and
            // 1. The cast prevents whole-number division, which would put all but the last stone
            // at 0.
            var place = Rim((double)i / Stones);
            return Group(Cut(Hexagon(.58), i % 2 == 0 ? "#E6CFA4" : "#D9BC8C", 2.2, shadow: (2, 3, .35), crayon: .2), place.X, place.Y - 20);
        });
        // The 45 lines are 34 apart at Y 350 and 92 apart at Y 700. The bottom spacing grows with
        // low, so a deeper terrace lengthens the lines without changing their slant.
        string gaps = Repeat(45, i => Xml($"M{Middle + (i - 22) * 34} 350L{Middle + (i - 22) * (34 + 58 * (low - 350) / 350)} {low}"));
        // The floor is painted over the lighter ring but begins 34 units lower, which leaves a
        // band of that ring in view as the edge.
        return stones + Cut(Ring(0, 430), "#D2B283", 2.6, shadow: (-3, 4, .35), crayon: .2, step: 9)
            + Cut(Ring(34, low), "#BD8A5C", 2.8, shadow: (-3, 5, .4), crayon: .12, step: 10,
                inside: $"""<path d="{gaps}" stroke="#8A5A3C" stroke-width="2" opacity=".5"/>""" + Light.Patch(Middle, 500, 420, 110, "#FFD98A", 50, .55));
    }

    /// <summary>
    /// A part from 0 to 1 runs from 30 units left of the picture to 30 units right of it. Both ends
    /// lie at 372 + down, and the middle, at part .5, is 44 higher, at 328 + down.
    /// </summary>
    private static Spot Rim(double part, double down = 0) => new(-30 + (Width + 60) * part, 372 + down - 44 * Math.Sin(part * Math.PI));

    /// <summary>
    /// Eleven points between the two corner points follow the curve, then two points at low close
    /// the shape. Dividing by 12.0 keeps the fractions.
    /// </summary>
    private static Outline Ring(double down, double low) => Blob([Rim(0, down) with { Corner = true }, .. Enumerable.Range(1, 11).Select(i => Rim(i / 12.0, down)),
        Rim(1, down) with { Corner = true }, (Width + 30, low, 1), (-30, low, 1)]);

    /// <summary>
    /// The offset 522 equals the 24 + 498 at which LanternString ends, and the string's end at Y
    /// 150 falls just below the pole's top at 142. Move them together.
    /// </summary>
    private static string Poles() => Each([-1, 1], m => Cut(RoundBox(Middle + m * 522 - 6, 142, 12, 300, 5), "#B98A56", 2.2, shadow: (3, 4, .35), crayon: .2)
        + Cut(Ellipse(Middle + m * 522, 140, 9), Gold, 2));

    /// <summary>From a pole to the roof of the drum tower; side -1 is left.</summary>
    private static string LanternString(int side)
    {
        string[] colours = ["#E8604C", "#F2A33E", Pink];
        // The last term is the sag: nothing at both ends and 44 in the middle. Y is therefore 74
        // at the tower, 156 halfway and 150 at the pole.
        Spot At(double part) => new(Middle + side * (24 + 498 * part), 74 + 76 * part + 176 * part * (1 - part));
        return Pencil.Line(Enumerable.Range(0, 15).Select(i => At(i / 14.0)), "#FFF4DC", 2.6, 1, .01) + Repeat(6, i =>
        {
            // Dividing by 6.7 keeps the lanterns off both ends: the first hangs at about .15 of
            // the string, the last at about .9.
            var place = At((i + 1) / 6.7);
            return Group(Icon.Lantern(colours[i % colours.Length]), place.X, place.Y + 25, .92);
        });
    }

    /// <summary>Dumplings and a cake on a checked cloth.</summary>
    public static string Treats()
    {
        const string CottonPencil = "#C9A57A";
        string[] dumplings = ["#9CC27A", "#FFFBF0", "#F4B3C0"];
        var icing = Blob([(-48, -72, 1), (-48, -84), (-22, -89), (2, -84), (2, -72, 1), (-8, -66), (-18, -73, 1), (-28, -66), (-38, -73, 1)]);
        // The skewers are drawn before their dumplings, which cover them. Each dumpling sits 13
        // higher and 1.5 further right than the one before, close to the skewer's own lean of 5 in
        // 46.
        return Light.FloorShade(0, 0, 70) + Cut(RoundPolygon([(-62, -44), (62, -44), (54, 0), (-54, 0)], 5), "#FFFBF0", 2.4, CottonPencil, shadow: (3, 4, .4),
                inside: Patterns.Of("check", (-64, -46, 64, 0), "#E59A8C", 13, .55)) + Cut(Plate(0, -45, 68, .19), Cream, 2.4, CottonPencil)
            + Cut(RoundBox(-46, -82, 46, 34, 7), "#FFF1DC", 2, CottonPencil, shadow: (2, 2, .3)) + Cut(icing, Pink, 1.5, crayon: .2) + Cut(Ellipse(-23, -92, 6.4), Red, 1.4)
            + Each([20, 34, 48], x => Pencil.Line([(x, -46), (x + 5, -92)], "#C08A50", 3, 1, .02)
                + Each(dumplings, (colour, k) => Cut(Ellipse(x + 1.2 + k * 1.5, -56 - k * 13, 7.4), colour, 1.3)));
    }

    /// <summary>They stay at the rim; the party is the picture.</summary>
    private static string Words()
    {
        (string Icon, string Label)[] ways = [("lantern", "かざり"), ("sticker", "シール"), ("camera", "しゃしん")];
        // The round buttons on the right, the big button and its chip are placed from Width, so
        // they keep to the right edge. The big button and the chip, both 238 wide, end 24 units
        // short of it.
        return Group(Buttons.Six("back", 35), 50, 66) + Group(Cards.Card(320, 66, 14) + Text.Write("おくじょう パーティー", 20, 29, 19, anchor: Anchor.Start)
                + Text.Write("おわるまで 1:59:30", 20, 51, 14.5, SoftInk, Anchor.Start, 800) + Text.Write("10人", 302, 43, 25, "#B5442F", Anchor.End), 100, 34)
            + Each(ways, (way, i) => Group(Buttons.Six(way.Icon, 33, way.Label), Width - 230 + i * 90, 66))
            + Group(Buttons.Button(238, 70, "かんぱい！"), Width - 262, 542) + Group(Cards.Chip("けいけん +20%・コイン +10%", Cloth, 14, 238, 27), Width - 262, 506);
    }
}
