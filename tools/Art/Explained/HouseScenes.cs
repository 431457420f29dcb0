/*
 * Composes one picture of 496 by 224 per method, by joining SVG strings from the drawing classes;
 * what is joined later lies on top. ExplanationCatalogue reads the table All, calls the chosen
 * method and passes the result to Diorama.Framed, which clips it, so a scene may run past the
 * edges. Scenes usually start with a background that fills the whole area, then add furniture,
 * characters and small marks. The three hall scenes share a fixed order: Stage first, then their
 * contents, then Front.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Pages;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Explained.Diorama;

namespace Rokkaku.Art.Explained;

/// <summary>Pictures that explain pages like those for rooms, furniture, gifts and friends.</summary>
internal static class HouseScenes
{
    /// <summary>
    /// The catalogue puts "explains_" before these keys, so "Shop" is found as "explains_Shop";
    /// renaming a key makes the old name unknown. The keys share that prefix with StoryScenes.All,
    /// so a key used in both tables would stop the catalogue from being built. The values are
    /// methods and not finished strings, so filling the table draws nothing.
    /// </summary>
    public static readonly Dictionary<string, Func<string>> All = new()
    {
        ["CharacterDetail"] = Practice,
        ["MansionRoom"] = Visit,
        ["RoomDeco"] = Redecorating,
        ["Shop"] = Shop,
        ["PremiumRoom"] = Hall,
        ["PremiumShop"] = HallShop,
        ["PremiumRoomDeco"] = HallPlaces,
        ["ExtraMansion"] = Cottage,
        ["APRItem"] = Gift,
        ["FollowList"] = Friends,
        ["LimitRelease"] = Gate,
        ["Parcel"] = Welcome,
        ["Presents"] = Presents,
        ["Challenges"] = Challenges,
    };

    /// <summary>Explains how characters grow: Nemuru beside the measuring rod, and a card with the spaces that a skill affects.</summary>
    private static string Practice() => Group(PracticeRoom.Hall(), 0, -146, .925) + Group(DressingRoom.Measure(), 70, 208, .58)
        + People.Standing("nemuru", 116, Floor, .66, mood: "joy", prop: false) + Repeat(4, i => Group(PracticeRoom.Book(i % 2 == 1), 112 + i % 3 * 3, 66 - i * 11, .72))
        + People.Standing("tsurumi", 232, Floor, .62, flip: true, mood: "joy")
        + Group(Cards.Card(150, 160, 12), 322, 30, turn: 2) + Group(Icon.Of("ticket_skill", 58), 366, 76, turn: -8)
        + Group(SkillArea.Draw([(1, 2), (2, 1), (2, 2), (2, 3), (3, 2)], Purple, 12), 396, 96) + CommonParts.Sparkle(440, 60, 10)
            + CommonParts.Sparkle(346, 120, 7);

    /// <summary>Explains visits: two characters talk in a room, which earns a coin and experience for the house.</summary>
    private static string Visit() => Indoors("#E9B98F", "flower") + Group(Furniture.Window(), 250, 104, 1.5)
        + Cut(RoundBox(398, 38, 82, 140, 6), "#FFF1C9", 3, "#8A6446", 1.4, inside: Light.Patch(440, 120, 40, 60, "#FFFFFF", 14, .8))
        + Group(Furniture.Table(), 250, Floor, 1.4) + People.Standing("komugi", 126, Floor, .74, mood: "joy", prop: false, angles: new() { ["armU_f"] = -120, ["armL_f"] = -10 })
        + People.Standing("sheet", 396, Floor, .74, flip: true, mood: "joy", prop: false)
        + Group(SpeechBalloons.Balloon(96, 40, ["やあ！"], (-10, 50), 18), 176, 16)
            + Group(SpeechBalloons.Balloon(96, 40, ["おじゃま〜"], (78, 52), 15), 268, 60)
        + Group(Icon.Of("coin", 36), 230, 138, turn: -12) + Group(Icon.Of("house", 38), 272, 130, turn: 8) + CommonParts.Sparkle(212, 116, 7);

    /// <summary>Explains redecorating: new wallpaper covers part of the old one, and a dashed line shows where furniture will stand.</summary>
    private static string Redecorating()
    {
        // Kept in a variable because both the new paper and the loose strip at its edge take their
        // colour from it.
        var fresh = new Wallpaper("#7C8FD0", "stars");
        // The order tells the story: the old room lies below, the new paper covers it up to x 214
        // and y 170, just above the floor at 172, and the strip between x 204 and 238 hides the
        // seam. Scaled by 1.6, the paper measures 224 by 176, a little more than the clip needs.
        // The sofa comes last and shares x 394 with don, whose arms are turned by 158 degrees
        // either way, so that he seems to carry it over his head.
        return Indoors("#E3C9A0", "check") + Clip(RoundBox(0, 0, 214, 170, 0), Group(fresh.Paper(140, 110), 0, 0, 1.6))
            + Cut(SmoothShape([(206, -4, 1), (226, -4, 1), (230, 80), (226, 150), (238, 168, 1), (204, 168, 1), (208, 90)]), Lighter(fresh.Colour, .25), 2, shadow: (5, 5, .4), crayon: .2)
            + Halls.Dashes(RoundBox(58, 150, 130, 52, 16), "#FFFDF2", 3.4, "9 9") + Group(Furniture.Plant(), 30, Floor, 1.5)
            + People.Standing("rinko", 250, Floor, .72, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -150, ["armL_f"] = -6 })
            + People.Standing("don", 394, Floor + 4, .6, flip: true, mood: "keen", prop: false, angles: new() { ["armU_f"] = -158, ["armL_f"] = -6, ["armU_n"] = 158, ["armL_n"] = 6 })
            + Group(Furniture.Sofa(Pink, 130), 394, 94, 1.1, -4);
    }

    /// <summary>Explains the furniture shop: furniture with its prices on a shelf, and Momo beside it.</summary>
    private static string Shop()
    {
        (string Piece, double X, string Price)[] wares = [("candyfloss", 218, "240"), ("owl_house", 326, "210"), ("snowman", 430, "220")];
        // The wares are placed at y 150, which is the top of the shelf board, so both numbers must
        // move together. The price chips at y 174 hang over the front of the counter, 32 to the
        // left of their ware. Board and counter run past the right edge, where the frame cuts them
        // off. The names must be keys of Furnishings.All, while the prices are plain text that is
        // not looked up anywhere.
        return Indoors("#9CC4B8", "check") + Cut(RoundBox(158, 150, 360, 18, 5), Wood, 2.4, crayon: .3, shadow: (3, 4, .4)) + Cut(RoundBox(166, 168, 344, 70, 3), "#B98A5A", 2, crayon: .25)
            + Each(wares, w => Group(Furnishings.OnShelf(Furnishings.All[w.Piece]), w.X, 150, .98) + Group(Cards.Chip(w.Price, size: 15, icon: "lantern"), w.X - 32, 174))
            + People.Standing("momo", 84, Floor + 8, .59, mood: "joy", prop: false, angles: new() { ["armU_f"] = -84, ["armL_f"] = -20 });
    }

    /// <summary>
    /// The back of a hall: wall, pattern down to y 160, light and floor. It has to be the first
    /// part of a scene, because its flat colour fills the whole picture and would hide anything
    /// joined before it.
    /// </summary>
    private static string Stage(string colour) => Flat(RoundBox(0, 0, Width, Height, 0), colour) + Patterns.Of("hemp", (0, 0, Width, 160), Lighter(colour, .4), 30, .35)
        + Light.Patch(Width / 2, 110, 190, 90, "#FFF6DC", 40, .55) + Group(Halls.StageFloor(), 0, 14, .827);

    /// <summary>
    /// The front of a hall, drawn by Halls.Stage and not by the Stage method above. It belongs at
    /// the end of a scene so that it lies over furniture and characters. Its scale of .827 is the
    /// same as that of the floor in Stage; change both together or the two no longer fit.
    /// </summary>
    private static string Front(string colour) => Group(Halls.Stage(colour), 0, -9, .827);

    /// <summary>
    /// Finds hall furniture by its name without the prefix: "sofa_king" looks for "hall_sofa_king".
    /// First throws when no piece has that name, so a spelling mistake shows up as an exception
    /// when the scene is drawn and not as a gap in the picture.
    /// </summary>
    private static string Piece(string name, double x, double y, double size) => Group(HallFurniture.All.First(piece => piece.Name == $"hall_{name}").Draw(), x, y, size);

    /// <summary>Explains halls: six characters in one hall.</summary>
    private static string Hall()
    {
        (string Who, double X, bool Flip)[] six = [("don", 80, false), ("tome", 148, false), ("nemuru", 212, false), ("moko", 286, true), ("sumi", 358, true), ("sheet", 420, true)];
        // The three characters left of the middle are not flipped and the three on the right are,
        // so the two halves mirror each other. Their feet are at y 194, below the sofa's 176, and
        // they are joined after it, so they stand in front of it. The character moko is drawn at
        // .5 where the others have .54.
        return Stage("#E9C7A0") + Group(Gauges.Garland(300, 12, 12, sag: 9), 98, 22) + Piece("sofa_first", 250, 176, .8) + Each(six, p => People.Standing(p.Who, p.X, Floor - 12, p.Who == "moko" ? .5 : .54, p.Flip, "joy")) + Front("#6FA59C");
    }

    /// <summary>Explains the hall shop: furniture with prices. A piece that needs a higher level of the house is under a sheet.</summary>
    private static string HallShop() => Stage("#B79BC4") + Piece("fireplace_king", 110, 182, .62) + Piece("sofa_garden", 258, 186, .62)
        + Cut(SmoothShape([(352, 190, 1), (360, 120), (378, 84), (404, 72), (430, 86), (446, 124), (454, 190, 1), (436, 184), (420, 191), (402, 184), (384, 191), (368, 184)]), "#F1ECE2", 2.4, "#A99B8A", shadow: (4, 4, .4), crayon: .2)
        + Group(Cards.Chip("レベル 23", Teal, 15), 364, 132, turn: -4) + Group(Cards.Chip("800", size: 15, icon: "lantern"), 74, 26) + Group(Cards.Chip("800", size: 15, icon: "lantern"), 224, 88)
        + Group(TotemPictures.Of("sheet", 40), 330, 200) + Front("#D9A24A");

    /// <summary>Explains the furnishing of a hall: some furniture, and dashed circles that mark places.</summary>
    private static string HallPlaces()
    {
        (double X, double Y)[] free = [(128, 64), (250, 50), (374, 64), (150, 172), (350, 172)];
        // The rug goes before the sofa, which has the same x and so stands on it. The marks for
        // free places follow, so neither of the two can cover them. A mark is a pale disc, a
        // dashed ring from the same ellipse and a plus sign, all on one centre. The places are set
        // by hand in the list above and are not read from the furnishing of a hall.
        return Stage("#8FB8C9") + Piece("rug_night", 250, 186, .42) + Piece("sofa_king", 250, 182, .6)
            + Each(free, at => Flat(Ellipse(at.X, at.Y, 20), "#FFFDF2", .4) + Halls.Dashes(Ellipse(at.X, at.Y, 20), "#FFFDF2", 3, "7 7") + Group(Icon.Of("plus", 26), at.X, at.Y))
            + Piece("plant_garden", 84, 154, .4) + Piece("lamp_night", 420, 168, .42) + People.Standing("momo", 306, Floor - 10, .44, flip: true, mood: "joy") + Front("#C9705C");
    }

    /// <summary>Explains cottages: an egg box with characters in it, beside the large house.</summary>
    private static string Cottage() => Outdoors(90) + Landscape.Tree(478, 166, 1.3)
        + Group(Cottages.Manor(), 82, 172, 1.24)
        + Group(Cottages.Behind(1) + Each<(string Who, int Cup)>([("moegi", 0), ("daidai", 1), ("komugi", 3), ("nemuru", 4)], at => Group(People.Shoulders(at.Who, "joy"), at.Cup * Cottages.Step, -96, .92)) + Cottages.Before(1), 204, 204, .58);

    /// <summary>Explains gifts: Buku gives something to Nemuru, who thinks of a pillow.</summary>
    private static string Gift() => Indoors("#F0B9C2", "flower", "#C98E82") + Light.Rays(330, 110, 560, 18, "#FFFDF2", .35)
        + People.Standing("buku", 130, Floor, .68, mood: "joy", prop: false, angles: new() { ["armU_f"] = -80, ["armL_f"] = -16 }) + Group(Icon.Belongings["gift_pillow"](), 206, 118, 1.7, -6)
        + People.Standing("nemuru", 318, Floor, .78, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -84, ["armL_f"] = -20 })
        + Group(Icon.Of("heart", 46), 222, 46, turn: -8) + Group(Icon.Of("heart", 28), 256, 66, turn: 12) + Group(Icon.Of("heart", 24), 196, 76, turn: -16)
        + Group(SpeechBalloons.Balloon(92, 76, [], (-16, 60), 18), 392, 24) + Group(Icon.Belongings["gift_pillow"](), 438, 62, 1.1);

    /// <summary>Explains friends: two houses, connected by a string telephone.</summary>
    private static string Friends() => Outdoors(250) + Landscape.House(66, 172, 3, "#F3E2C4", "#C9705C") + Landscape.House(424, 168, 3, "#F3E2C4", "#5B7FA6") + Landscape.Tree(140, 164, 1)
        + Pencil.Line([(98, 112), (240, 142), (394, 106)], "#FFF4DC", 3, 1, .02) + Group(StringPhone.Cup(Red), 98, 110, .5, -24) + Group(StringPhone.Cup(Blue), 394, 106, .5, 20)
        + Group(Market.Passer(), 226, Floor + 4, .86) + People.Standing("sheet", 356, Floor, .62, flip: true, mood: "joy", prop: false, angles: new() { ["armU_f"] = -140, ["armL_f"] = -8 })
        + Group(SpeechBalloons.Balloon(88, 38, ["おーい！"], (60, 54), 17), 272, 22);

    /// <summary>Explains how a character's level limit is raised: a staircase goes on behind a barrier, which a coin opens.</summary>
    private static string Gate()
    {
        (int Step, string Number)[] steps = [(0, "18"), (1, "19"), (2, "20"), (3, "21"), (4, "22"), (5, "23")];
        // A step is a large box whose left edge moves 80 to the right and whose top moves up 20 at
        // a time: step 0 starts at (18, 182), step 5 at (418, 82). The boxes are 500 wide and 200
        // high, so they run off the picture, and the next box covers everything but the first 80
        // units. They must therefore be drawn from the lowest up. The number stands 40 in, the
        // middle of what stays visible. Steps below 3 are brown and the others golden, which marks
        // where the barrier is.
        string Stair(int i, string number) => Cut(RoundBox(18 + i * 80, 182 - i * 20, 500, 200, 4), i < 3 ? "#D9A877" : "#F0CB80", 2.4, crayon: .2, shadow: (-3, 3, .3))
            + Text.Write(number, 58 + i * 80, 206 - i * 20, 18, i < 3 ? "#8A5A3A" : "#B5741F", outline: "#FFF3DC", outlineWidth: 2);
        // The post at x 256 meets the left edge of step 3, at 18 + 3 * 80 = 258, which is where
        // the colour of the stairs changes. The bar is drawn flat from its hinge at the origin and
        // then turned by -46, so it appears raised; its five red stripes start every 20 units and
        // the last ends at 96, the bar's tip. The character moegi at (202, 146) stands on step 2,
        // whose top is at 142, right before the opening. If the measures in Stair change, these
        // numbers must follow.
        return Light.Radial(450, 40, 420, [(0, "#FFF6D0"), (.5, "#F6D8A0"), (1, "#8FB3BE")], 0, 0, Width, Height) + Light.Rays(470, 50, 700, 18, "#FFFDF2", .3) + Each(steps, s => Stair(s.Step, s.Number))
            + Cut(RoundBox(256, 46, 15, 84, 4), "#8A6446", 2.2, crayon: .3, shadow: (3, 3, .4)) + Group(Icon.Of("coin", 42), 264, 50)
            + Group(Cut(RoundBox(0, -7, 96, 14, 5), "#FFFBF0", 2.2, "#C9705C", shadow: (3, 3, .4), inside: Repeat(5, i => Xml($"""<rect x="{6 + i * 20}" y="-9" width="10" height="18" fill="#D8574A"/>"""))), 266, 92, turn: -46)
            + People.Standing("moegi", 202, 146, .5, mood: "joy", prop: false, angles: new() { ["armU_f"] = -96, ["armL_f"] = -20 }) + CommonParts.Sparkle(430, 40, 12) + CommonParts.Sparkle(388, 70, 7);
    }

    /// <summary>Explains parcels: Nemuru, who has just been unwrapped, and Hinoko, who welcomes him.</summary>
    private static string Welcome() => Indoors("#9CC4B8", "star") + Light.Rays(318, 110, 560, 18, "#FFFDF2", .4)
        + People.Standing("nemuru", 318, Floor - 54, .62, flip: true, prop: false, angles: new() { ["armU_f"] = -150, ["armL_f"] = -10, ["armU_n"] = 150, ["armL_n"] = 10 })
        + Group(Parcels.Of(3, Blue), 318, 176, 1.06) + People.Standing("hinoko", 112, Floor, .72, mood: "joy", prop: false, angles: new() { ["armU_f"] = -120, ["armL_f"] = -10 })
        + Group(SpeechBalloons.Balloon(108, 42, ["ようこそ！"], (-12, 50), 19), 164, 18) + CommonParts.Sparkle(238, 100, 9)
            + CommonParts.Sparkle(404, 84, 11);

    /// <summary>Explains presents: a present, things that can be in it, and a sleepy Nemuru.</summary>
    private static string Presents()
    {
        (string Icon, double X, double Y, double Size, double Turn)[] inside = [("coin", 236, 70, 50, -12), ("stamina", 306, 42, 54, 6), ("diamond", 374, 66, 50, 12)];
        // The things are joined before the present, so the large icon covers whatever of them it
        // overlaps and they seem to rise out of it. The rays share its x of 306 for the same
        // effect.
        return Indoors("#C9B7DF", "star") + Light.Rays(306, 130, 500, 18, "#FFFDF2", .45) + Each(inside, thing => Group(Icon.Of(thing.Icon, thing.Size), thing.X, thing.Y, turn: thing.Turn))
            + Group(Icon.Of("present", 150), 306, 146) + People.Standing("nemuru", 112, Floor, .74, prop: false) + CommonParts.Sparkle(420, 110, 10) + CommonParts.Sparkle(198, 112, 8);
    }

    /// <summary>Explains challenges: a list of three, two of which are done, and Hinoko, who is happy about them.</summary>
    private static string Challenges() => Indoors("#F6D689", "check")
        + Each([(24.0, true), (80, true), (136, false)], row => Cut(RoundBox(206, row.Item1, 264, 46, 8), "#FFFBF0", 2.4, "#C9A57A", shadow: (3, 3, .4), crayon: .08)
            + Pencil.Line([(262, row.Item1 + 17), (390, row.Item1 + 17)], "#8A6446", 4, .9, .02) + Pencil.Line([(262, row.Item1 + 31), (340, row.Item1 + 31)], "#C9A57A", 4, .9, .02)
            + Flat(Ellipse(233, row.Item1 + 23, 15), "#F1E2C6") + (row.Item2 ? Group(LoginCalendar.FlowerMark(19), 233, row.Item1 + 23) : "") + Group(Icon.Of(row.Item2 ? "confirm" : "present", 34), 442, row.Item1 + 23))
        + Light.FloorShade(106, Floor, 40) + Group(People.Actor("hinoko", "joy", "happy"), 106, Floor - 6, .72);
}
