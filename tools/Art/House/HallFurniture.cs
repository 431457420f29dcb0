/*
 * Combines each style with each piece, so that one drawing method per piece serves all series and
 * only colours, pattern and mark differ. All is a lazy query: it yields names and functions, and a
 * piece is drawn when its function is called, anew each time. The methods take everything that
 * varies from HallStyle, and a style without a mark gets other details in some pieces. Layers that
 * come later in a sum lie in front. For the shop, OnShelf fits a piece by its field, so the field
 * has to enclose the drawing in all styles.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws the ten pieces of furniture of a hall, in the scale of the hall. Most of them stand on 0, 0. A piece has the same field in all series,
/// so one can take the place of another.
/// </summary>
public static class HallFurniture
{
    /// <summary>
    /// The repeat counts in Wall are chosen for this size; a larger wall needs more repeats to be
    /// filled.
    /// </summary>
    public const double WallWidth = 480, WallHeight = 420;

    private static readonly Shadow Near = (4, 4, .38);

    /// <summary>
    /// The key becomes the end of each piece's name. Marks are functions, so they are drawn only
    /// when a piece asks for one.
    /// </summary>
    private static readonly OrderedDictionary<string, HallStyle> Styles = new()
    {
        ["first"] = new("#EFE8D8", "tiles", "#E8924A", "#C08A58", "#CB8A6E", Brown, "#6E9FC6", "#6F9E5C"),
        ["king"] = new("#8F74B4", "hex", "#D9627F", "#8A5F9E", "#F1ECE2", Gold, "#B4423F", "#4F8A58", () => CrumpledTest.Crown()),
        ["night"] = new("#4B5896", "stars", "#7C8FD0", "#6E6A9E", "#8A93B8", "#F7D774", "#39467E", "#7FA9A0", () => SmallPiece(Shapes.Star(0, -12, 17), "#F7D774")),
        ["garden"] = new("#C5DDB4", "leaves", "#E79BAA", "#A9845A", "#C9BFA6", "#6F9E5C", "#7DB05C", "#86B84E", () => Group(Signs.Of("leaf", "#5D8A4A", 30), 0, -12)),
    };

    /// <summary>
    /// Fields are left, top, right and bottom. The wall starts at its upper left corner, unlike the
    /// others, which lie around or above 0, 0.
    /// </summary>
    private static readonly (string Name, Func<HallStyle, string> Draw, Box Field)[] Pieces =
    [
        ("wall", Wall, (0, 0, WallWidth, WallHeight)),
        ("garland", Garland, (-196, -22, 196, 96)),
        ("window", Window, (-92, -94, 92, 98)),
        ("fireplace", Fireplace, (-110, -226, 110, 40)),
        ("sofa", Sofa, (-134, -138, 134, 24)),
        ("table", Table, (-94, -128, 94, 17)),
        ("shelf", Shelf, (-54, -214, 54, 12)),
        ("rug", Rug, (-236, -78, 236, 80)),
        ("plant", Plant, (-96, -120, 96, 18)),
        ("lamp", Lamp, (-86, -268, 86, 12)),
    ];

    /// <summary>
    /// All pieces of all series by name, like "hall_sofa_king". `DrawOnShelf` draws a piece for the shop, which shows wallpaper as a roll.
    /// </summary>
    public static IEnumerable<(string Name, Func<string> Draw, Box Field, Func<string> DrawOnShelf)> All =>
        Styles.SelectMany(style => Pieces.Select(piece => (
            $"hall_{piece.Name}_{style.Key}", (Func<string>)(() => piece.Draw(style.Value)), piece.Field,
            (Func<string>)(() => piece.Name == "wall"
                ? Group(Furnishings.Roll(style.Value.Wall, Group(Wall(style.Value), -40, -38, .42)), 0, -4, .8)
                : OnShelf(piece.Draw(style.Value), piece.Field)))));

    private static string OnShelf(string piece, Box field)
    {
        // The smaller ratio wins, so the piece fits into 100 by 112 without distortion. The lamp's
        // field is 172 by 280: .58 by width, .4 by height, so .4 is used.
        double size = Math.Min(100 / field.Width, 112 / field.Height);
        // Moves the middle of the field to 0, -58. A piece of the full height of 112 then ends at
        // -2, just above the shelf's zero.
        return Group(piece, -(field.Left + field.Right) / 2 * size, -(field.Top + field.Bottom) / 2 * size - 58, size);
    }

    /// <summary>
    /// Gives an empty string for a style without a mark, so callers can add the result without a
    /// test.
    /// </summary>
    private static string MarkOf(HallStyle style, double x, double y, double size) => style.Mark is null ? "" : Group(style.Mark(), x, y, size);

    private static string Wall(HallStyle style)
    {
        string line = Mix(style.Wall, style.Pattern == "tiles" ? "#A99A80" : "#FFF6E0", .38);
        // Odd rows of hexagons and leaves are shifted by half a column, 16 of 32 and 20 of 40. A
        // pattern name that isn't listed falls through to the tiles.
        string pattern = style.Pattern switch
        {
            "hex" => Repeat(17, y => Repeat(16, x => Xml($"""<path d="{Hexagon(.34, 5).Move(x * 32 + y % 2 * 16, y * 26)}" fill="none" stroke="{line}" stroke-width="2"/>"""))),
            "stars" => Patterns.Of("star", (0, 0, WallWidth, WallHeight), "#F7E3A0", 26, .55),
            "leaves" => Repeat(11, y => Repeat(13, x => Group(Signs.Of("leaf", Darker(style.Wall, .14), 13), x * 40 + y % 2 * 20, y * 40 + 10, turn: y * 7 - x * 5))),
            _ => Repeat(14, i => Xml($"""<path d="M{i * 36 + 6} 0V{WallHeight}M0 {i * 36 + 12}H{WallWidth}" stroke="#D2C8B4" stroke-width="1.8"/>""")),
        };
        // The clip is needed because shifted rows run past the wall: the last hexagon of an odd
        // row is centred on x 496, beyond 480.
        return Flat(RoundBox(0, 0, WallWidth, WallHeight, 0), style.Wall) + Clip(RoundBox(0, 0, WallWidth, WallHeight, 0), pattern);
    }

    private static string Garland(HallStyle style)
    {
        // The plain garland is 336 wide and starts at its left end, so it is moved by half of that
        // to be centred.
        if (style.Mark is null) return Group(Gauges.Garland(336, 10, 10, sag: 14), -168, 0);
        // `sag` is doubled because a quadratic curve goes only halfway to its control point. From
        // ends at -4, a sag of 14 puts the middle of the fold at 12.
        string Swag(double x) => SmallPiece(SmoothShape([(x - 58, -8, 1), (x + 58, -8, 1), (x + 38, 42), (x, 56), (x - 38, 42)]), style.Cloth, Near,
            2.4,
            inside: Each([14, 28, 42], sag => Xml($"""<path d="M{x - 56} -4Q{x} {sag * 2} {x + 56} -4" stroke="{Lighter(style.Cloth, .4)}" stroke-width="2.4" fill="none" opacity=".7"/>""")));
        // The middle swag comes last to lie over its neighbours, which it overlaps by 2. The studs
        // at -57 and 57 then cover these joins.
        return Each<double>([-114, 114, 0], Swag) + Each([-172, -57, 57, 172], x => SmallPiece(Ellipse(x, 4, 9), style.Trim, Near)) + MarkOf(style, 0, 74, .72);
    }

    private static string Window(HallStyle style)
    {
        var pane = Ellipse(0, 0, 58);
        // Night is taken from the wallpaper's pattern, so another style with "stars" would get the
        // night view too.
        bool isNight = style.Pattern == "stars";
        string view = isNight ? Flat(pane, "#2E3A6E") + SmallPiece(Ellipse(20, -16, 17), "#FBE9B0") + Each<OutlinePoint>([(-26, -22), (-8, 14), (-34, 10), (34, 22)], star => Flat(Star(star.X, star.Y, 5), "#F7E3A0"))
            : Light.Radial(14, -22, 70, [(0, "#FFF3CF"), (.5, "#F3DDB4"), (1, "#8FBFC0")], -66, -72, 130, 140) + Hanging.Cloud(-16, -12, .7) + Flat(Ellipse(4, 74, 90, 44), "#B5CBBF") + Landscape.Tree(24, 44, .7);
        // The ring is made of two strokes on the pane's outline: 25 wide in the edge colour, then
        // 19 in wood, which leaves a rim of 3. Their inner halves lie within the pane, so the view
        // must come after them, and the bars after the view.
        return Light.DropShadow(pane, 3, 4, .4, 12) + Xml($"""<path d="{pane}" fill="{Edge}" stroke="{Edge}" stroke-width="25"/><path d="{pane}" fill="{Edge}" stroke="{style.Wood}" stroke-width="19"/>""")
            + Bordered(pane, Edge, 4) + Clip(pane, view) + Xml($"""<path d="M0 -58V58M-58 0H58" stroke="{style.Wood}" stroke-width="5"/>""") + MarkOf(style, 0, -56, .52);
    }

    private static string Fireplace(HallStyle style)
    {
        string fire = Flat(SmoothShape([(-44, 2), (-36, -44, 1), (-20, -26), (2, -76, 1), (18, -28), (34, -48, 1), (44, 2)]), "#F59A3C") + Flat(SmoothShape([(-22, 2), (2, -44, 1), (22, 2)]), "#FFE48A");
        // The rows are 18 apart, and each joint goes up 18 to the row above. Odd rows move their
        // joints, the first from -60 to -36, so that they don't line up.
        string bricks = Each([-144, -126, -108, -90, -72, -54, -36, -18], (y, i) => Xml(
            $"""<path d="M-80 {y}H80M{-60 + i % 2 * 24} {y}v-18M{i % 2 * 20} {y}v-18M{52 - i % 2 * 18} {y}v-18" stroke="{Mix(style.Stone, "#FFF0DC", .6)}" stroke-width="2" opacity=".7"/>"""));
        // The glow is first and so stays behind the stones. The icons stand on the mantelpiece at
        // -164 because their y allows for half their size: 186 - 22 for the clock.
        return Light.Patch(0, -20, 92, 40, "#FFC66A", 12, .6) + Cut(RoundBox(-76, -150, 152, 150, 4), style.Stone, 2.4, shadow: Near, crayon: .2, inside: bricks)
            + Cut(SmoothShape([(-46, 0, 1), (-46, -66), (0, -92), (46, -66), (46, 0, 1)]), "#5A2E26", 2.2, inside: fire)
            + Cut(RoundBox(-88, -164, 176, 18, 5), style.Trim, 2.4, shadow: (3, 3, .38), crayon: .2) + Group(Icon.Of("clock", 44), 0, -186) + Group(Icon.Of("heart", 30), -52, -180)
            + MarkOf(style, 50, -168, .5);
    }

    private static string Sofa(HallStyle style)
    {
        string colour = style.Cloth;
        // The mark precedes the backrest, which hides its foot and makes it rise from behind. The
        // armrests come last and overlap the ends of the seat.
        return Light.FloorShade(0, 2, 112) + MarkOf(style, 0, -96, .66) + Each([-98, 86], x => Cut(RoundBox(x, -12, 12, 14, 3), style.Trim, 1.8))
            + Cut(RoundBox(-104, -98, 208, 84, 30), colour, 2.6, shadow: Near, crayon: .2, lineWidth: 1.4, inset: 3)
            + Each([-84, 0], x => Cut(RoundBox(x, -52, 84, 28, 12), Lighter(colour, .24), 2.2, shadow: (2, 2, .3), crayon: .15)) + Cut(RoundBox(-92, -30, 184, 20, 6), Darker(colour, .12), 2)
            + Each([-118, 86], x => Cut(RoundBox(x, -66, 32, 56, 15), Darker(colour, .05), 2.4, shadow: (3, 3, .35), crayon: .2));
    }

    private static string Table(HallStyle style)
    {
        string check = Mix(style.Cloth, "#FFF6E4", .25), colour = style.Mark is null ? "#E59A8C" : check;
        // The hem runs from right to left in six waves of 26.6: the first dips at 66.7 and ends at
        // 53.4, the last ends at -79.6, close to the left edge.
        OutlinePoint[] hem = [(-76, -58, 1), (76, -58, 1), (80, -34, 1), .. Enumerable.Range(0, 6).SelectMany(i => (OutlinePoint[])[(80 - (i + .5) * 26.6, -24), (80 - (i + 1) * 26.6, -34, 1)])];
        (double X, double Y)[] pile = [(-24, -64), (-6, -66), (12, -64), (-14, -78), (3, -78)];
        string treats = Each(pile, at => Cut(Ellipse(at.X, at.Y, 10), Orange, 1.4, crayon: .2, shadow: (1, 1, .3)) + Flat(Ellipse(at.X, at.Y - 8, 3, 1.6), "#5D8A4A"));
        // The round top is a circle of radius 78, flattened to .17 around its own middle, so it is
        // about 13 high on each side of -59. The boxes of the check patterns have to cover the
        // shapes that they fill.
        return Light.FloorShade(0, 0, 74) + Cut(RoundPolygon([(-10, -50), (10, -50), (16, 0), (-16, 0)], 4), style.Trim, 2, crayon: .3)
            + Cut(SmoothShape(hem), "#FFFBF0", 2.4, "#C9A57A", shadow: Near, inside: Patterns.Of("check", (-80, -60, 80, -20), colour, 15, .6))
            + Cut(Ellipse(0, -59, 78).Resize((1, .17), 0, -59), "#FFF6E4", 2.2, "#C9A57A", inside: Patterns.Of("check", (-80, -74, 80, -44), colour, 15, .4))
            + (style.Mark is null ? treats : Group(Food.Cake(), -10, -58, 1.1)) + Group(Icon.Of("stamina", 30), 50, -72);
    }

    private static string Shelf(HallStyle style)
    {
        string Row(double foot, int row)
        {
            // The seed depends on the row alone, so the rows differ, but a row has the same books
            // at each drawing and in all series. Another order of the calls to `chance` would
            // change them.
            var chance = new SeededRandom(row + 2);
            string books = "";
            // A book starts before 22 and is at most 12 wide, so it ends within the compartment's
            // edge at 34. Keep this limit in step with the greatest width.
            for (double x = -32; x < 22;)
            {
                double width = chance.Between(8, 12), height = chance.Between(28, 38);
                books += Cut(RoundBox(x, foot - height, width, height, 1.4), Gauges.Flags[(int)chance.Between(0, Gauges.Flags.Count)], 1.2, lineWidth: .8);
                x += width + 1.4;
            }
            return Cut(RoundBox(-34, foot - 44, 68, 44, 2), Darker(style.Wood, .3), 0, lit: 0) + books;
        }
        return Cut(RoundBox(-42, -170, 84, 170, 5), style.Wood, 2.4, shadow: Near, crayon: .2) + Each<double>([-116, -64, -12], Row) + MarkOf(style, 0, -166, .56);
    }

    /// <summary>A hexagonal rug.</summary>
    private static string Rug(HallStyle style)
    {
        // The outline itself is flattened, not the finished drawing, so the dashed line keeps an
        // even width all around.
        Outline Lying(double part) => Hexagon(part * 4.9, 8).Resize((1, .3), 0, 0);
        return Cut(Lying(1), style.Rug, 3, shadow: (2, 2, .3), crayon: .15) + Xml($"""<path d="{Lying(.84)}" fill="none" stroke="{Edge}" stroke-width="4.6" stroke-dasharray="13 9"/>""")
            + Flat(Lying(.66), Lighter(style.Rug, .3));
    }

    private static string Plant(HallStyle style)
    {
        double[] angles = [-74, -48, -22, 6, 32, 58, 78];
        // Each leaf is drawn upright with its foot on 0, 0, so it turns around its foot. The more
        // it leans, the more of the fixed green it gets: .075 at 6 degrees, .975 at 78. Angles
        // beyond 80 would push this share above 1.
        string leaves = Each(angles, angle => Group(Cut(SmoothShape([(0, 0, 1), (-10, -46), (0, -84, 1), (10, -46)]), Mix(style.Leaves, "#4F8A58", Math.Abs(angle) / 80), 2, crayon: .25,
            inside: Pencil.Line([(0, 0), (0, -74)], "#3F6A38", 1.5, .7)), 0, -26, turn: angle));
        // The pot follows the leaves to hide their feet at -26, and the rim covers the pot's upper
        // edge.
        return Light.FloorShade(0, 2, 34) + leaves + Cut(RoundPolygon([(-21, -34), (21, -34), (15, 2), (-15, 2)], 4), style.Mark is null ? "#C9705C" : style.Trim, 2.4, crayon: .3, shadow: (3, 3, .35))
            + Cut(RoundBox(-24, -40, 48, 11, 4), Lighter(style.Mark is null ? "#C9705C" : style.Trim, .2), 2);
    }

    private static string Lamp(HallStyle style)
    {
        var shade = RoundPolygon([(-22, -218), (22, -218), (38, -166), (-38, -166)], 5);
        // The pole reaches 2 into the shade, which is drawn over it, so the two leave no gap.
        return Light.Patch(0, -190, 50, 46, "#FFE9A0", 11, .8) + Cut(Ellipse(0, -3, 24, 6), Gold, 2) + Cut(RoundBox(-3, -168, 6, 166, 2), Gold, 1.6)
            + Cut(shade, style.Mark is null ? "#FFE6A8" : Mix(style.Cloth, "#FFE6A8", .5), 2.4, shadow: (3, 3, .35), lit: .5) + MarkOf(style, 0, -214, .5);
    }
}
