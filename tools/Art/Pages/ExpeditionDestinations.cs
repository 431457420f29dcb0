/*
 * Paints six landscapes as SVG strings and cuts them to the picture area of a postcard. Draw finds
 * a scene by name in All, clips it to Field and adds a pencil line; Postcard lays that on the
 * card. The scenes use the card's own coordinates, with y growing downwards, and join their layers
 * from far to near, so the order of the terms decides what covers what. They paint past the edges
 * of Field and rely on Draw to cut them. Sky, Ground, Water and Flowers are building blocks that
 * scenes share.
 */
using Rokkaku.Art.Bodies;
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Pages;

/// <summary>
/// Draws the destinations of expeditions for postcards. Lists only show the middle of a picture; on a card, characters stand at y = 194.
/// </summary>
internal static class ExpeditionDestinations
{
    /// <summary>
    /// Left, top, right and bottom edges, not a width and height. The picture is thus 198 - 12 =
    /// 186 high. Skies reach down to 210 and Ground to 220, so if the bottom edge is lowered past
    /// 210, the skies must grow with it.
    /// </summary>
    public static readonly Box Field = (12, 12, ExpeditionParts.Width - 12, 198);

    /// <summary>
    /// Keeps the order in which the entries are written, so whoever goes through it meets the
    /// destinations in this order. The values are methods, not finished pictures: nothing is drawn
    /// until one is called, and each call builds the string anew.
    /// </summary>
    public static readonly OrderedDictionary<string, Func<string>> All = new()
    {
        ["garden"] = Garden,
        ["pond"] = Pond,
        ["bakery"] = Bakery,
        ["night"] = Night,
        ["shore"] = Shore,
        ["mountain"] = Mountain,
    };

    /// <summary>
    /// Throws if All has no such name. The result isn't shifted to 0, 0 but keeps its place on the
    /// card, which is why Postcard can simply append it.
    /// </summary>
    public static string Draw(string name)
    {
        // RoundBox wants a width and a height, so they are worked out from the edges of Field.
        var view = RoundBox(Field.Left, Field.Top, Field.Right - Field.Left, Field.Bottom - Field.Top, 12);
        // The pencil line comes after the clipped scene and follows the same outline, so it lies
        // on top and runs along the cut edge.
        return Clip(view, All[name]()) + Pencil.Inside(view, "#8E7A5E", 1.4, 1, .5, 3, 7);
    }

    /// <summary>A whole postcard of a destination, to be shown small.</summary>
    public static string Postcard(string name) => ExpeditionParts.Postcard(false) + Draw(name);

    /// <summary>A garden with a fence, sunflowers, and a heap of earth where a treasure is dug up.</summary>
    private static string Garden() => Sky(300, 40, "#FFF6D8", "#F6E3B0", "#A9D0C4") + Hanging.Cloud(96, 46, .7) + Hanging.Cloud(470, 38, .8)
        + Each([20, 74, 236, 352, 520, 566], x => Landscape.Tree(x, 106, 1.1 + x % 3 * .12, "#6F9E72"))
        + Repeat(17, i => Cut(RoundPolygon([(4 + i * 36, 128), (4 + i * 36, 78), (17 + i * 36, 66), (30 + i * 36, 78), (30 + i * 36, 128)], 2), "#FBF3E2", 1.6, "#C9A57A", shadow: (2, 2, .25)))
        + Cut(RoundBox(-10, 92, 620, 9, 2), "#F3E2C4", 1.5, "#C9A57A", shadow: (1, 2, .3)) + Ground("#93BC7F", 120, 114, 122, 116)
        + Group(Furniture.Sunflower(84), 196, 142) + Group(Furniture.Sunflower(68), 166, 146) + Group(Furniture.Sunflower(74), 530, 144)
        + Cut(SmoothShape([(228, 162, 1), (252, 144), (296, 134), (344, 142), (376, 162, 1)]), "#A8754A", 2, crayon: .3, shadow: (2, 3, .3)) + Group(Icon.Of("treasure", 62), 300, 122, turn: -9)
        + Cut(SmoothShape([(216, 168, 1), (240, 154), (290, 158), (340, 152), (388, 168, 1)]), "#BE8B5C", 1.8, crayon: .3) + Shovel(404, 164) + Flowers((60, 160), (110, 178), (456, 172), (520, 184));

    /// <summary>
    /// The parts are laid out around 0, 0 and then turned and moved as one. The blade's tip is 12
    /// below y and the grip 78 above it. The shaft ends at -16, under the blade that starts at -20,
    /// so the joint is hidden. Garden draws it after the heap of earth, or the earth would cover
    /// the blade.
    /// </summary>
    private static string Shovel(double x, double y) => Group(Cut(RoundBox(-3, -72, 6, 56, 2), "#D9AE78", 1.5) + Cut(RoundBox(-12, -78, 24, 8, 3), "#C9705C", 1.5)
        + Cut(SmoothShape([(-11, -20, 1), (11, -20, 1), (11, -2), (0, 12, 1), (-11, -2)]), "#B9C9DA", 1.7, shadow: (2, 2, .3)), x, y, turn: 14);

    /// <summary>A pond with three rubber ducks beside it.</summary>
    private static string Pond() => Sky(420, 40, "#FFF3CF", "#F8D9A4", "#B9D3C6") + Hanging.Cloud(96, 50, .8) + Hanging.Cloud(300, 34, .6)
        + Cut(SmoothShape([(-10, 92, 1), (90, 76), (220, 86), (380, 72), (600, 90, 1), (600, 130, 1), (-10, 130, 1)]), "#9CBB8E", 1.8, crayon: .2)
        + Landscape.House(70, 92, .9, "#F3E2C4", "#C9705C") + Landscape.House(104, 94, .7, "#F3E2C4", "#6E93AE")
        + Landscape.Tree(140, 92, .7) + Landscape.Tree(30, 92, .8) + Landscape.Tree(330, 92, .6) + Landscape.Tree(520, 92, .8)
        + Water([(-10, 98, 1), (150, 94), (330, 98), (600, 94, 1), (600, 170, 1), (-10, 170, 1)], "#7FB6CE", "#DDF0F4")
        + Cut(SmoothShape([(-10, 160, 1), (130, 148), (320, 156), (470, 146), (600, 158, 1), (600, 220, 1), (-10, 220, 1)]), "#8DB585", 2.2, crayon: .2, shadow: (-3, 4, .3))
        + Repeat(3, i => Light.FloorShade(62 + i * 34, 191, 13) + Group(Props.Of("duck"), 62 + i * 34, 187, .6 - i * .04));

    /// <summary>The road to the bakery.</summary>
    private static string Bakery() => Sky(150, 50, "#FFF8DC", "#FBE0A6", "#E9B98F") + Hanging.Cloud(76, 44, .7) + Hanging.Cloud(500, 40, .7)
        + Cut(SmoothShape([(-10, 118, 1), (100, 96), (240, 104), (420, 94), (600, 112, 1), (600, 150, 1), (-10, 150, 1)]), "#C9C58A", 1.8, crayon: .2)
        + Landscape.House(60, 124, 1.5, "#F3E2C4", "#6E93AE") + Landscape.House(128, 128, 1.2, "#FBF3E2", "#8DB585") + Landscape.House(470, 126, 1.3, "#FBF3E2", "#C9705C")
        + Landscape.House(536, 124, 1.6, "#F3E2C4", "#B98A5A") + Landscape.Tree(166, 132, 1) + Landscape.Tree(424, 130, .9)
        + Ground("#A9C07F", 132, 126, 128, 134) + Cut(SmoothShape([(268, 128, 1), (330, 128, 1), (402, 214, 1), (186, 214, 1)]), "#EBCF97", 1.8, crayon: .2) + Shop() + Flowers((40, 176), (120, 164), (470, 170), (546, 184));

    /// <summary>
    /// Stands at a fixed place, over the far end of the road in Bakery: the wall reaches down to 62
    /// + 74 = 136, while the road starts at 128, so the shop must be drawn after the road. The
    /// awning has six strips of 24.4, from 226 to 372.4, and so juts out about 6 on both sides of
    /// the wall, which runs from 232 to 366. Even strips are red and odd ones cream. To move the
    /// shop, change all its parts and the road together.
    /// </summary>
    private static string Shop() => Cut(RoundBox(232, 62, 134, 74, 4), "#FBF0D8", 2.2, "#C9A57A", shadow: (4, 4, .35)) + Cut(RoundBox(318, 88, 32, 48, 3), "#A8703F", 1.6)
        + Cut(RoundBox(246, 92, 60, 32, 3), "#FFE08A", 2, "#A8703F")
        + Each([260, 276, 292], x => Cut(Ellipse(x, 117, 9, 6), "#DB9A4E", 1.1, "#8A4E22"))
        + Repeat(6, i => Cut(SmoothShape([(226 + i * 24.4, 58, 1), (250.4 + i * 24.4, 58, 1), (250.4 + i * 24.4, 78), (238.2 + i * 24.4, 88), (226 + i * 24.4, 78)]), i % 2 == 0 ? "#D8574A" : "#FFF6E2", 1.6, shadow: (2, 2, .25)))
        + Group(Props.Of("baguette"), 280, 46, .78, 76);

    /// <summary>A town at night, with a watchtower.</summary>
    private static string Night() => Light.Radial(300, 60, 400, [(0, "#7C86C4"), (.4, "#4A5694"), (1, "#2C3566")], 0, 0, ExpeditionParts.Width, 210)
        + Each<(double X, double Y, double R)>([(40, 40, 6), (104, 74, 4), (150, 30, 5), (212, 58, 4), (396, 30, 5), (440, 78, 4), (500, 36, 7), (552, 80, 4), (352, 70, 3.4)], s => Flat(Star(s.X, s.Y, s.R), "#F7D774", .95))
        + Light.Glow(Ellipse(252, 62, 26), "#FFE9A0", 9, .8) + Cut(SmoothShape([(268, 30, 1), (240, 36), (226, 62), (240, 88), (268, 94, 1), (252, 80), (247, 62), (252, 44)]), "#FBE3A0", 1.8, "#D9AE6A")
        + Cut(SmoothShape([(-10, 130, 1), (90, 104), (220, 122), (360, 108), (480, 124), (600, 106, 1), (600, 210, 1), (-10, 210, 1)]), "#46607E", 1.9, crayon: .2, shadow: (-2, 3, .3))
        + Landscape.House(70, 118, 1.1, "#7C86A8", "#4A4A78") + Landscape.House(112, 122, .9, "#7C86A8", "#5B4F78") + Landscape.House(510, 122, 1.1, "#7C86A8", "#4A4A78") + Landscape.Tree(160, 128, .9, "#2F5560")
        + Landscape.Tree(456, 128, 1, "#2F5560") + Landscape.Tree(556, 122, .9, "#2F5560") + Watchtower() + Ground("#3F6E68", 158, 150, 156, 148);

    /// <summary>
    /// Built around x = 342; `side` mirrors the legs, which spread from 18 to 26 away from the
    /// middle at their inner edges. The ends of the crossed braces fall on the legs, so both must
    /// change together. The light comes first to shine from behind the cabin, and the roof, down to
    /// 62, overlaps the cabin's top at 60. The legs end at 170, below the ground's edge at about
    /// 150 to 156, so Night must draw the ground afterwards to hide their feet.
    /// </summary>
    private static string Watchtower() => Light.Glow(RoundBox(320, 62, 44, 30, 4), "#FFD98A", 12, .9) + Each([-1, 1], side => Cut(Polygon([(342 + side * 18, 90), (342 + side * 22, 90), (342 + side * 32, 170), (342 + side * 26, 170)]), "#8A6446", 1.5))
        + PlainLines.Edged("M322 112L368 146M362 112L316 146", "#8A6446", 3, 5.4) + Cut(RoundBox(314, 60, 56, 34, 3), "#FFE08A", 2, "#8A5417") + Cut(RoundBox(308, 82, 68, 15, 3), "#A8703F", 1.7, shadow: (2, 3, .35))
        + Cut(RoundPolygon([(302, 62), (342, 34), (382, 62)], 4), "#C9705C", 2, crayon: .3, shadow: (2, 3, .35));

    /// <summary>A beach with a small boat on the sea.</summary>
    private static string Shore() => Sky(90, 60, "#FFF6D8", "#F9DDB0", "#A9CFCB") + Cut(Star(74, 56, 30, .9, 4, 14), "#FBE8BC", 1.8, "#D9AE6A", shadow: (2, 3, .2))
        + Water([(-10, 74, 1), (70, 72), (150, 76), (214, 98), (188, 126), (206, 160), (150, 210, 1), (-10, 210, 1)], "#5FA3C4", "#CFE8EF")
        + Cut(RoundPolygon([(22, 78), (58, 78), (50, 90), (30, 90)], 2), "#C9705C", 1.4) + Cut(Polygon([(38, 76), (38, 50), (58, 74)]), "#FFFDF4", 1.4)
        + Cut(SmoothShape([(210, 100, 1), (330, 84), (470, 92), (600, 80, 1), (600, 210, 1), (150, 210, 1), (206, 158), (190, 126)]), "#EBCF97", 2.2, crayon: .18, shadow: (-2, 3, .3))
        + Landscape.Tree(560, 96, .7) + Landscape.Tree(524, 94, .5) + Landscape.Tree(300, 96, .5) + Hanging.Cloud(420, 36, .8) + Hanging.Cloud(250, 28, .5) + Signpost("うみ", 244, 138);

    /// <summary>A wooden signpost that points to the left.</summary>
    private static string Signpost(string word, double x, double y) => Group(Cut(RoundBox(-3.5, -62, 7, 64, 2), "#A8703F", 1.6, crayon: .2)
        + Group(Cut(RoundPolygon([(34, -13), (-24, -13), (-36, 0), (-24, 13), (34, 13)], 3), "#E3BE8A", 1.9, shadow: (2, 2, .35), crayon: .3) + Text.Write(word, 3, 5.4, 15, "#6A3A1C"), 0, -48), x, y);

    /// <summary>A mountain of crumpled paper.</summary>
    private static string Mountain()
    {
        (double X, double Y, double RadiusX, double RadiusY, int Seed)[] rocks = [(130, 150, 110, 62, 8), (456, 146, 124, 74, 4), (300, 132, 118, 100, 3)];
        // The rocks are drawn in the order of their list, so the highest, in the middle, comes
        // last and covers the inner flanks of the other two. Its top is near 132 - 100 = 32. The
        // flagpole reaches down to 42 and is drawn after the rocks, so it seems to stand on the
        // summit. Moving that rock means moving the pole and the flag too.
        return Sky(300, 40, "#FFF8E4", "#CFE3DC", "#7FB0B4") + Hanging.Cloud(70, 52, .8) + Hanging.Cloud(530, 40, .8)
            + Each(rocks, r =>
            {
                var (rock, shape) = Crumpling.Crumple(r.X, r.Y, r.RadiusX, r.RadiusY, r.Seed, "#E6DFE6");
                // The shadow is made from the outline that Crumple returns beside the picture. It
                // has to precede its own rock, but falls on the rocks drawn before.
                return Light.DropShadow(shape, -2, 4, .3, 2) + rock;
            })
            + Cut(RoundBox(297, 2, 5, 40, 2), "#A8703F", 1.4) + Cut(Polygon([(302, 14), (338, 24), (302, 34)]), Red, 1.7, shadow: (2, 2, .3)) + Hanging.Cloud(196, 92, .6) + Hanging.Cloud(420, 76, .6)
            + Ground("#8DB585", 164, 152, 160, 150) + Landscape.Tree(50, 164, 1) + Landscape.Tree(96, 168, .8) + Landscape.Tree(528, 162, 1.1);
    }

    /// <summary>
    /// The colour runs from `sun` at x, y through `light`, reached at .4 * 430 = 172 from there, to
    /// `far` at 430. It fills the whole width, so it has to be the first layer of a scene. Night
    /// has a gradient of its own instead.
    /// </summary>
    private static string Sky(double x, double y, string sun, string light, string far) => Light.Radial(x, y, 430, [(0, sun), (.4, light), (1, far)], 0, 0, ExpeditionParts.Width, 210);

    /// <summary>
    /// The four numbers are the heights of the upper edge at x = -10, 150, 430 and 600; a smaller
    /// one means higher ground. The left side and the bottom at 220 lie outside Field, so their
    /// outlines are cut away and only the upper edge shows. Whatever should stand behind the hill
    /// must be drawn before it.
    /// </summary>
    private static string Ground(string colour, double left, double first, double second, double right) =>
        Cut(SmoothShape([(-10, left, 1), (150, first), (430, second), (600, right, 1), (600, 220, 1), (-10, 220, 1)]), colour, 2.2, crayon: .2, shadow: (-3, 4, .3));

    /// <summary>
    /// The waves fill a fixed band from y = 66 to 200, whatever the shape, and show only inside it.
    /// Water above 66 would stay plain; 200 is enough below, since the view ends at 198.
    /// </summary>
    private static string Water(OutlinePoint[] shape, string colour, string waves) => Cut(SmoothShape(shape), colour, 2, shadow: (-2, 3, .25), inside: Patterns.Of("sea", (0, 66, ExpeditionParts.Width, 200), waves, 13, .65));

    /// <summary>
    /// Each place is the middle of a flower, not its foot. Call it after the ground, which would
    /// otherwise cover the flowers.
    /// </summary>
    private static string Flowers(params OutlinePoint[] places) => Each(places, at => Cut(Star(at.X, at.Y, 6, .6, 2), "#FFF6E4", 1.2, lineWidth: .7));
}
