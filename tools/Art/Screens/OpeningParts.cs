/*
 * Builds the pictures of the opening as SVG text. Layers is the way in: it pairs a layer's name
 * with the area it fills and a function, and a picture is made only when a caller runs that
 * function. Characters come from the table in CharacterData and are changed only in copies, before
 * CharacterFigure or People draws them. Inside a picture the order of the joined strings is the
 * order of painting, so backgrounds come first and a tint such as Night comes last.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>
/// The layers of the game's opening: a toy theatre in an attic, the characters who wait behind its doors, and the day on which the player
/// comes.
/// </summary>
internal static class OpeningParts
{
    /// <summary>
    /// Must stay above Layers: static fields get their values in the order in which they stand, and
    /// Layers copies this box into its entries.
    /// </summary>
    private static readonly Box Full = (0, 0, ScreenWidth, ScreenHeight);

    /// <summary>
    /// Painted in this order, so a later character covers an earlier one where they overlap. X, Y,
    /// Size and Turn go straight into Group in Behind.
    /// </summary>
    private static readonly (string Who, double X, double Y, double Size, double Turn)[] Crowd = [
        ("momo", 428, 268, 1.3, 3), ("tome", 176, 286, 1.3, -5), ("nami", 300, 254, 1.36, 0), ("sumi", 540, 330, 1.3, 8), ("doron", 92, 330, 1.2, -8), ("raita", 500, 462, 1.4, 5),
        ("rinko", 366, 440, 1.36, 2), ("komugi", 214, 454, 1.44, -3), ("sheet", 92, 560, 1.5, -8), ("moegi", 580, 610, 1.5, 9), ("nemuru", 80, 846, 1.4, -16)];

    /// <summary>
    /// A field is given in the layer's own coordinates. Those of "eye", "mote" and "rays" lie
    /// around 0, 0, the others at their place on the screen. Both "hinoko" layers share one field
    /// and one pose, so that one can replace the other without a jump. The offsets of "house" keep
    /// the point (320, 838) of the large drawing at (320, 612) when it shrinks to .4: 320 - 128 +
    /// 128 = 320.
    /// </summary>
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["attic"] = (Full, Attic.Draw),
        ["eye"] = ((-12, -12, 12, 12), Attic.Eye),
        ["crowd"] = (Full, Behind),
        ["hinoko"] = ((70, 500, ScreenWidth, ScreenHeight), () => Hinoko("round")),
        ["hinoko_blink"] = ((70, 500, ScreenWidth, ScreenHeight), () => Hinoko("shut")),
        ["lantern"] = ((366, 792, 628, 1108), Lantern),
        ["leaf"] = ((0, 0, 84, ScreenHeight), Leaf),
        ["mote"] = ((-4, -4, 4, 4), () => Flat(Hexagon(.05), "#F6FAFF")),
        ["sky"] = (Full, () => Light.Radial(320, 560, 760, [(0, "#FFFBE4"), (.25, "#FDE6A4"), (.6, "#F2B060"), (1, "#C9604E")])),
        ["rays"] = ((-900, -900, 900, 900), () => Light.Rays(0, 0, 900, 24, "#FFF9DC", .42)),
        ["sun"] = ((60, 260, 580, 790), () => Each([(250, "#FBDC94"), (196, "#FDEBB8")], ring => Cut(Star(320, 520, ring.Item1, .93, 12, 20), ring.Item2, 2.4, "#D9AE6A", shadow: (3, 5, .25), step: 8))),
        ["house"] = ((186, 300, 454, 650), () => Group(House(), 320 - 320 * .4, 612 - 838 * .4, .4)),
        ["joy"] = ((130, 560, 510, 1100), Joy),
        ["cry"] = ((10, 70, 630, 270), GuestCall),
    };

    /// <summary>
    /// Gives a surprised copy of a character. The with expressions replace only the kinds of eyes
    /// and brows and the mouth, so the other traits stay, and the recipe in the shared table isn't
    /// touched.
    /// </summary>
    private static Recipe Wondering(string who, string eyes = "round")
    {
        var recipe = CharacterData.Characters[who];
        return recipe with { Eyes = recipe.Eyes with { Kind = eyes }, Mouth = "yawn", Brows = recipe.Brows with { Kind = "high" } };
    }

    /// <summary>Darkens everything that is drawn already, least around (x, y).</summary>
    internal static string Night(double x, double y, double radius, params GradientStop[] stops)
    {
        // Multiplying leaves white as it is and darkens with every other colour, so the lightest
        // stop belongs at 0. The definition must go into the output with the rectangle, because
        // the fill refers to it.
        var (definition, fill) = Light.Gradient(x, y, radius, stops);
        return Xml($"""{definition}<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="{fill}" style="mix-blend-mode:multiply"/>""");
    }

    /// <summary>The characters behind the theatre's doors. All look surprised except Nemuru, who is half asleep.</summary>
    private static string Behind()
    {
        (double Aside, string Colour, double Width)[] folds = [(0, "#6E3438", 13), (18, "#B5645A", 7)];
        // Curtain first, then its folds: 18 pairs, 38 apart, each with a dark line and a lighter
        // one 18 further right. The scale (1, -1) hangs the doron picture upside down. Night has
        // to come last, since it tints only what lies under it.
        return Xml($"""<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="#8A4A44"/>""")
            + Repeat(18, i => Each(folds, f => Pencil.Line([(i * 38 + f.Aside, 0), (i * 38 + 8 + f.Aside, 600), (i * 38 - 4 + f.Aside, ScreenHeight)], f.Colour, f.Width, .5, .02)))
            + Group(TotemPictures.Of("doron", 104), 516, -6, (1, -1))
            + Each(Crowd, c => Group(People.Shoulders(c.Who == "nemuru" ? CharacterData.Characters[c.Who] : Wondering(c.Who)), c.X, c.Y, c.Size,
                c.Turn))
            + Night(350, 820, 780, (0, "#FFF4DC"), (.3, "#F8C690"), (.62, "#A8625C"), (1, "#402440"));
    }

    private static string Hinoko(string eyes)
    {
        // The new Stance replaces the recipe's whole table of angles, so a joint that isn't named
        // here keeps nothing from the recipe.
        var recipe = Wondering("hinoko", eyes) with { Prop = null, Stance = new() { ["armU_f"] = -92, ["armL_f"] = -46, ["armU_n"] = 30, ["armL_n"] = -120 } };
        return Group(CharacterFigure.Draw(recipe), 290, 1262, 3.4);
    }

    /// <summary>
    /// The patch of light lies under the string and the lantern. The flame sits inside the
    /// lantern's group and grows with it: 21 * 2.5 = 52.5.
    /// </summary>
    private static string Lantern() => Light.Patch(496, 950, 70, 96, "#FFC964", 20, .75) + Pencil.Line([(500, 862), (498, 896)], "#7A4A30", 3.4, 1, .02)
        + Group(Icon.Lantern("#F2A33E") + Group(Signs.Of("flame", "#D8574A", 21)), 498, 958, 2.5);

    /// <summary>The left door of the theatre, open towards the player. On this side it is still night.</summary>
    private static string Leaf()
    {
        // The free edge is upright at x = 64; the top and bottom edges slant outwards to x = -20,
        // beyond the screen, which makes the door seem to swing towards the viewer.
        var door = Polygon([(-20, -30), (64, 40), (64, 1090), (-20, 1180)]);
        // Ten wedges from the middle of the free edge. Each is .16 radians wide, with a gap of .16
        // before the next. They run from -1.5 to 1.54, just inside a half circle, so the cosine
        // stays positive and all of them point left, onto the door.
        string sun = Repeat(10, i =>
        {
            OutlinePoint Ray(double angle) => (64 - 400 * Math.Cos(angle), 560 + 900 * Math.Sin(angle));
            return Flat(Polygon([(64, 560), Ray(-1.5 + i * .32), Ray(-1.34 + i * .32)]), "#F2C96A", .8);
        });
        // One id serves both the gradient and the rectangle that refers to it. It is asked for
        // anew at each drawing, so that it doesn't clash with another gradient in the same
        // document.
        string id = DrawingState.NewId("g");
        return Cut(door, "#C9604E", 3, lineWidth: 1.8, inset: 6, inside: sun, shadow: (4, 8, .6), crayon: .25)
            + $"""<linearGradient id="{id}"><stop offset="0" stop-color="#3C4C8C"/><stop offset="1" stop-color="#E8D0C8"/></linearGradient>"""
            + Clip(door, Xml($"""<rect width="64" height="{ScreenHeight}" fill="url(#{id})" style="mix-blend-mode:multiply"/>"""));
    }

    /// <summary>The player's future house, with three characters on its roof.</summary>
    private static string House()
    {
        static Room Room(string wall, string pattern, string floor, double angle, double radius, string thing, double shade) =>
            new(new(wall, pattern), floor, Darker(wall, .15), new RoomThing(angle, radius, thing, shade));
        // Three floors with three designs each; the next statement spreads them over eight rooms a
        // floor.
        Room[][] seen = [
            [Room("#C9745F", "dots", "#C99A62", 0, 230, Furniture.Sofa(width: 96), 46), Room("#D8C6A6", "", "#C9A478", 4, 230, Furniture.Box(50, 40), 24),
                Room("#7FAFA4", "hex", "#B9A070", -4, 230, Furniture.Plant(height: 60), 14)],
            [Room("#EFCB77", "stripes", "#D9A46A", 0, 220, Furniture.Oven(150), 40), Room("#E5A06E", "hex", "#C98A5A", -4, 230, Furniture.Bicycle(), 40),
                Room("#8FBBD3", "tiles", "#B9CBD3", -6, 230, Furniture.Plant("#86B07C", 56, "#5C93C7"), 14)],
            [Room("#A9C98F", "leaves", "#C9B487", 0, 230, Furniture.Sunflower(96), 14), Room("#D9A3B5", "dots", "#B98A8E", 6, 230, Furniture.Mirror(), 26),
                Room("#6E5FA0", "stars", "#9A86B8", -6, 230, Furniture.Mirror(), 26)]];
        // Design 0 fills the first room, design 1 the next four and design 2 the last three. The
        // figures' height is taken from the number and height of the floors, so they stay on the
        // roof if the house grows. Their offsets are stretched by 2.4: -50 gives x = 320 - 120 =
        // 200.
        return DollHouse.Draw([.. seen.Select(Room[] (floor) => [floor[0], floor[1], floor[1], floor[1], floor[1], floor[2], floor[2], floor[2]])]) + Rooftop.Garland()
            + Each([("komugi", -50, .72, false), ("daidai", 6, .8, false), ("rinko", 56, .74, true)],
                d => People.Standing(d.Item1, 320 + d.Item2 * 2.4, HouseGeometry.At(0, 0, HouseGeometry.Floors * HouseGeometry.FloorHeight).Y + 20, d.Item3, d.Item4, "joy", "win", false));
    }

    /// <summary>Hinoko, jumping for joy about the player.</summary>
    private static string Joy()
    {
        // In("joy") sets the mood, and the new Stance then replaces the pose. The arms mirror each
        // other, while the legs differ, as in a leap.
        var recipe = CharacterData.Characters["hinoko"].In("joy") with
        {
            Prop = null,
            Stance = new() { ["armU_f"] = -116, ["armL_f"] = -16, ["armU_n"] = 116, ["armL_n"] = 16, ["legU_n"] = 8, ["legL_n"] = 34, ["legU_f"] = -30, ["legL_f"] = 34 },
        };
        return Group(CharacterFigure.Draw(recipe), 318, 1054, 2.3);
    }

    /// <summary>The words "A guest!" in large letters. Nemuru lies on the long stroke between them.</summary>
    private static string GuestCall()
    {
        const string Red = "#A63A2E", White = "#FFFDF4";
        static string Word(string word, double x, double y, double size) => Text.Write(word, x, y, size, White, Anchor.Start, outline: Red, outlineWidth: size * .125);
        // The long stroke is a shape and not a letter, so that it can be as long as a sleeper. It
        // runs from x = 148 to 434, just short of the next letter at 436.
        var bar = RoundBox(148, -45, 286, 19, 8);
        var sleeper = CharacterData.Characters["nemuru"] with { Prop = null, Stance = new() { ["armU_n"] = 10, ["armL_n"] = 0, ["armU_f"] = -10, ["armL_f"] = 0 } };
        // The red border goes down before the white bar, which covers its inner half. Nemuru is
        // turned by -90 degrees to lie along the bar, and the tilt of -3 is applied to the whole
        // group, so that they stay together.
        return Group(Word("お客さん", 2, -92, 50) + Word("だ", 54, 0, 86) + Bordered(bar, Red, 21) + Flat(bar, White) + Group(CharacterFigure.Draw(sleeper), 404, -70, .82, -90)
            + Word("っ", 436, 0, 86) + Word("！", 506, 0, 86), 34, 244, turn: -3);
    }
}
