/*
 * Composes a still picture of the parcel shop from named layers. Scene joins them from the wall at
 * the back to the footer in front, and the private methods each return the SVG text of one part.
 * The featured sheet is made of BlackAndWhite for the picture and SeasonWords for the text and
 * buttons; NextSheet draws the ordinary one below it. Both get their buttons from Price. Numbers
 * such as days left and prices are written into the code.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The parcel shop: one sheet on the counter for every kind of parcel.</summary>
internal static class ParcelShopScreen
{
    private const string White = "#FFFDF4";
    private const string DarkPaper = "#3D3742";

    /// <summary>
    /// The order matters: the footer comes after "next", whose card reaches down to y = 734 + 340 =
    /// 1074, and so covers its lower part.
    /// </summary>
    public static Scene Scene() => new(
        new("wall", Wall(), (0, 0, ScreenWidth, ScreenHeight)),
        new("parcels", SleepingParcels()),
        new("sign", ShopSign(), (150, 0, 490, 164)),
        new("season", Group(Cards.Card(612, 534, 20), 14, 178) + Group(BlackAndWhite(580, 356), 30, 194) + SeasonWords()),
        new("next", NextSheet()),
        new("header", Header.Slim()),
        new("footer", Footer.Page([("friends", "なかま"), ("furniture", "かぐ"), ("help", "でる わりあい")]) + Group(Cards.Card(190, 86, 14)
            + Group(Parcels.Of(4, Red), 46, 70, .56) + Text.Write("つつみけん", 126, 35, 15.5, SoftInk, weight: 800) + Text.Write("3まい", 126, 67, 28), 430, 1020)));

    private static string Wall() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#9C6B48")
        + Repeat(14, i => $"""<path d="M{20 + i * 48} 0V1010" stroke="#7C5238" stroke-width="2" opacity=".5"/>""") + Light.Radial(320, 260, 600, [(0, "#FFE0A0", .5), (1, "#FFE0A0", 0)]);

    /// <summary>
    /// The parcels stand at y = 165 and the shelf is painted after them from y = 164, so no gap
    /// shows under them. The shelf starts at x = -20 to keep its left end out of sight.
    /// </summary>
    private static string SleepingParcels() => Group(Parcels.Of(4, Red), 44, 165, .74) + Group(Parcels.Of(3, Blue, "#FFF3DC"), 124, 165, .6)
        + Group(Parcels.Of(2, Purple), 520, 165, .62) + Group(Parcels.Of(1, Green, "#FFF3DC"), 594, 165, .76)
        + Cut(RoundBox(-20, 164, 680, 18, 5), "#C08A58", 2.6, shadow: (7, 6, .45), crayon: .25);

    /// <summary>
    /// The threads end at y = 78, where the board begins. The board is 308 wide from x = 166, so
    /// its middle is at 320, halfway between the threads at 210 and 430.
    /// </summary>
    private static string ShopSign() => Hanging.Thread(210, 0, 78) + Hanging.Thread(430, 0, 78)
        + Group(Cut(RoundBox(0, 0, 308, 66, 14), "#E3BE8A", 3, lineWidth: 1.6, inset: 4, shadow: (5, 5, .45), crayon: .3)
            + Text.Write("つつみや", 154, 48, 40, White, outline: "#7A4A26", outlineWidth: 4.4), 166, 78);

    /// <summary>A white one on black, a black one on white; both from gold paper.</summary>
    private static string BlackAndWhite(double width, double height)
    {
        // This one shape serves as border, clip and pencil line, which keeps the three in
        // register.
        var frame = RoundBox(0, 0, width, height, 18);
        // The dark paper goes 10 beyond the frame on three sides, so that after clipping only its
        // slanting edge shows. For a width of 580 that edge runs from x = 330.6 at the top to
        // 249.4 at the bottom and crosses the middle, 290, at half height.
        var night = Polygon([(-10, -10), (width * .57, -10), (width * .43, height + 10), (-10, height + 10)]);
        // The snow also overhangs the frame at the sides and below; only its wavy upper edge is
        // seen.
        var snow = Blob([(-10, height - 74, 1), (width * .3, height - 86), (width * .7, height - 72), (width + 10, height - 84, 1), (width + 10, height + 20, 1),
            (-10, height + 20, 1)]);
        string day = Flat(frame, "#EAF1EE") + Light.Rays(width * .74, height * .55, 500, 24, "#FFFFFF", .9) + Patterns.Of("hemp", (0, 0, width, height), "#9DB4B8", 26, .2);
        string dark = Light.Cast(night, 0, 7, .45, 0, 5) + Cut(night, DarkPaper, 2.6, NoLine,
            inside: Light.Rays(width * .25, height * .55, 500, 24, "#5E5666", .6) + Patterns.Of("star", (0, 0, width * .6, height), "#FFF3DC", 30, .1));
        // The x values of the two characters are fixed and suit a width of 580: 178 lies on the
        // dark side and 402 on the light one. Their feet are below the snow's upper edge, so they
        // stand on it.
        string figures = Group(Parcels.Of(5, "#CFC8BC", "#9CC3DA"), 58, height - 40, .8, -4) + Group(Parcels.Of(5, "#5B5159"), width - 54, height - 38, .82, 5)
            + People.Standing("sheet", 178, height - 60, 1.2) + People.Standing("sumi", 402, height - 58, .98);
        // Clipping comes after the border, so the border stays whole. The snow covers the foot of
        // both papers, and the figures come last in front of it.
        return Bordered(frame, Edge, 7) + Clip(frame, day + dark + FallingSigns(width) + Cut(snow, "#FFFDF8", 2.4, "#BCCACB", shadow: (-3, 4, .3)) + figures)
            + Pencil.Inside(frame, "#7A6A5E", 1.5, 1, .5, 3, 7);
    }

    /// <summary>
    /// Each entry gives two signs: white snow on the dark side, and a grey diamond, nearly
    /// mirrored, on the light side. With a width of 580, (26, 78, 17) gives a diamond of size 18.7
    /// at (556.08, 108). Entries with X above 180 drop by 60 instead of 30.
    /// </summary>
    private static string FallingSigns(double width)
    {
        (double X, double Y, double Size)[] signs = [(26, 78, 17), (70, 112, 12), (40, 160, 11), (226, 34, 18), (270, 76, 12), (256, 128, 14), (196, 22, 10), (92, 66, 10), (282, 30, 11)];
        return Each(signs, s => Group(Signs.Of("snow", "#FFFFFF", s.Size), s.X, s.Y)
            + Group(Signs.Of("diamond", "#BCCBCB", s.Size * 1.1), width - s.X * .92, s.Y + (s.X > 180 ? 60 : 30)));
    }

    private static string SeasonWords()
    {
        (string Word, double X, string Colour, string Outline)[] title = [("しろ", 158, White, DarkPaper), ("くろ", 278, DarkPaper, White), ("つつみ", 438, White, "#B5442F")];
        // The names on the chips are read from the troupe's table and not written here. The two
        // buttons, 276 wide at x = 34 and 330, leave a gap of 20.
        return Group(Cards.Chip("あと 6日", "#D8574A", 17, 132, 30), 44, 208) + Group(Cards.Chip("あたらしい", Gold, 15.5, 92, 32), 508, 210, turn: 4)
            + Each(title, t => Text.Write(t.Word, t.X, 550, 60, t.Colour, outline: t.Outline, outlineWidth: 7))
            + Group(Cards.Chip(Troupe.Characters["sheet"].Name, "#8E8478", 17), 44, 398) + Group(Cards.Chip(Troupe.Characters["sumi"].Name, "#4F454F", 17), 530, 398)
            + Text.Write("ねている なかまが 1人。ひもを ひくと おきます。", 320, 584, 17, SoftInk, weight: 800) + Group(Price(276, "1つ ひらく", "5"), 34, 614)
            + Group(Price(276, "10こ ひらく", "50", main: true, note: "きんがみ 1人 かならず"), 330, 614);
    }

    /// <summary>A button that says what it costs.</summary>
    private static string Price(double width, string label, string price, string icon = "diamond", bool main = false, string note = "") =>
        Buttons.Button(width, 82, "", main ? ButtonKind.Main : ButtonKind.Calm)
        + Text.Fit(label, width / 2, 36, 27, width - 30, main ? White : Ink, outline: main ? "#8E3D1E" : null, outlineWidth: 3.4)
        + Flat(RoundBox(width / 2 - 58, 46, 116, 28, 14), main ? "#7A3216" : "#C9A57A", .55) + Group(Icon.Of(icon, 28), width / 2 - 38, 60)
        + Text.Write(price, width / 2 + 12, 68, 22, White, outline: main ? "#7A3216" : "#8A6446", outlineWidth: 2.4)
        + (note == "" ? "" : Group(Cards.Chip(note, "#D8574A", 14, 192, 26), width / 2 - 96, -22));

    /// <summary>It lies half below the cloth, so one sees that the page goes on.</summary>
    private static string NextSheet()
    {
        // The centre of this box, (155, 880), is also where the light and its rays start; move
        // them together.
        var picture = RoundBox(30, 750, 250, 260, 16);
        // The light's area is 10 larger than the picture on each side, and the clip trims it. The
        // second parcel leaves out the paper argument, so its word has to be passed by name.
        string sleepers = Light.Radial(155, 880, 180, [(0, "#FFF3CF"), (1, "#F0B27A")], 20, 740, 270, 280) + Light.Rays(155, 880, 260, 20, "#FFFDF2", .4)
            + Group(Parcels.Of(4, Red, "#FFF3DC", "？"), 100, 940, 1.06, -5) + Group(Parcels.Of(3, Blue, word: "？"), 212, 946, .88, 6);
        return Group(Cards.Card(612, 340, 20), 14, 734) + Bordered(picture, Edge, 6) + Clip(picture, sleepers) + Text.Write("いつもの つつみ", 300, 786, 27, anchor: Anchor.Start)
            + Text.Write("コインで ひらける。だれが 出るかな。", 300, 814, 15.5, SoftInk, Anchor.Start, 800) + Group(Price(306, "1つ ひらく", "3,000", "coin"), 300, 838)
            + Repeat(5, i => Group(Ranks.Counted(i + 1, 27), 318 + i * 32, 954)) + Text.Write("ぜんぶの 紙から", 604, 960, 14.5, SoftInk, Anchor.End, 800);
    }
}
