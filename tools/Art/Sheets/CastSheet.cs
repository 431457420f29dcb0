/*
 * Draws the characters on two shelves, in one column for each colour. The coloured backdrops are
 * painted first, then each shelf with its figures, name tags and hanging decoration. Panels.Values
 * gives the backdrops and Panels.Keys the pairs, so both follow the same order and a figure stands
 * before its own colour.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of all characters: on two shelves, two of each colour.</summary>
internal static class CastSheet
{
    private const double Margin = 48;
    private const double Column = 300;
    private const double Row = 604;
    private const double Top = 160;
    private const double Size = 1.3;
    private const double Width = 2 * Margin + 9 * Column;
    private const double Height = Top + 2 * Row + 36;

    /// <summary>With more free height than this above a character, a star and a cloud hang there.</summary>
    private const double RoomToHang = 130;

    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height)
        + SheetParts.Title(Margin + 6, 66, "ロッカク座の なかまたち", "九つの色に ふたりずつ。となりどうしは、まるで 似ていません。")
        + Each(Panels.Values, Backdrop) + Repeat(2, Shelf), Width, Height, .8);

    private static string Backdrop(Panel panel, int i)
    {
        double x = Margin + i * Column;
        // One fan of rays for each shelf, cut to its own row so that the two don't run into each
        // other.
        string light = Repeat(2, row => Clip(RoundBox(x, Top - 20 + Row * row, Column, Row, 0),
            Light.Rays(x + Column / 2, Top + Row * row + 320, 800, 20, "#FFFDF2", .2)));
        string colour = panel == Panels["white"] ? "#D3DCE2" : Mix(panel.Light, panel.Base, .22);
        return Paper.Cut(RoundBox(x + 7, Top - 12, Column - 14, Row * 2 - 20, 22), colour, 3, lineWidth: 1.6, inset: 4, inside: light, step: 12, shadow: (5, 6, .32), crayon: .08)
            + Group(SheetParts.PanelBadge(panel), x + Column / 2, Top - 12, .82);
    }

    private static string Shelf(int row)
    {
        double floor = Top + Row * (row + 1) - 92, ceiling = Top + Row * row - 1;
        // Takes the first name of each pair for the upper shelf and the second for the lower, so
        // each colour needs at least two characters.
        return SheetParts.Shelf(floor, Width, 78)
            + Each(SheetParts.Pairs, (pair, i) => Ceiling(pair[row], i, ceiling) + Member(pair[row], Margin + (i + .5) * Column, floor));
    }

    private static string Ceiling(string name, int i, double y)
    {
        var recipe = CharacterData.Characters[name];
        // Upwards is negative, so the smallest top among the shapes of the head, with its sign
        // turned, is how far the head reaches up.
        double ground = CharacterFigure.Height(recipe), head = -Head.Draw(recipe, ground).Shapes.Min(shape => shape.Box.Top);
        // Free height is 508 less the enlarged figure. A figure of 280 leaves 508 - 364 = 144 and
        // gets its star and cloud; one of 300 leaves 118 and gets nothing. The side changes from
        // column to column, so neighbours are mirrored.
        double free = Row - 96 - Size * (head + ground), x = Margin + (i + .5) * Column, side = i % 2 == 0 ? -1 : 1;
        return free <= RoomToHang ? "" : Hanging.Star(x - side * 78, y + free * .54, 17, y) + Hanging.Cloud(x + side * 82, y + free * .4, .95, from: y);
    }

    private static string Member(string name, double x, double floor)
    {
        var recipe = CharacterData.Characters[name];
        // Only the part of the job before the wide bracket is written; without a bracket it is the
        // whole job.
        return Light.FloorShade(x - 8, floor - 1, 72) + Group(People.Actor(name), x - 12, floor - 1, Size) + Group(Cards.Tag(214, 62, 11), x - 138, floor + 20)
            + Text.Write(recipe.Name, x - 31, floor + 49, 25) + Text.Write(recipe.Job.Split('（')[0], x - 31, floor + 70, 15.5, SoftInk, weight: 800)
            + Group(TotemPictures.Of(name, 80), x + 106, floor + 86);
    }
}
