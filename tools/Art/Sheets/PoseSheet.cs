/*
 * Draws each movement in its own column, done by the three characters in Rows, one above the
 * other. The movements are cut into bands of eleven columns, and the bands are stacked, so the
 * sheet grows downwards as movements are added. Band paints stripes and shelves first, then the
 * movements over them.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of all movements, each done by a small, a tall and a wide character.</summary>
internal static class PoseSheet
{
    private const int Columns = 11;
    private const double ColumnWidth = 248;
    private const double Top = 92;
    private const double Width = 60 + Columns * ColumnWidth;

    private static readonly (string Name, double Floor)[] Rows = [("hinoko", Top + 246), ("raita", Top + 582), ("moko", Top + 934)];

    /// <summary>
    /// Follows the lowest shelf: 92 + 934 + 36 = 1062. A new row must therefore be put in order of
    /// height, with the lowest last.
    /// </summary>
    private static double BandHeight => Rows[^1].Floor + 36;

    public static Picture Draw()
    {
        // The last band may hold fewer than eleven movements; its stripes and shelves are still
        // drawn over the full width.
        var bands = CharacterData.Movements.Clips.Chunk(Columns).ToArray();
        double height = bands.Length * BandHeight;
        return Picture.Sheet(SheetParts.Wall(Width, height) + Each(bands, (band, i) => Group(Band(band), 0, i * BandHeight)), Width, height, .8);
    }

    /// <summary>
    /// Stripes lie behind every other column, so eleven columns need six of them.
    /// </summary>
    private static string Band(KeyValuePair<string, FigureClip>[] movements) =>
        Repeat((Columns + 1) / 2, i => Paper.Flat(RoundBox(30 + 2 * i * ColumnWidth, 0, ColumnWidth, BandHeight, 0), "#EBD6AE", .55))
        + Each(Rows, row => Paper.Cut(RoundBox(14, row.Floor - 8, Width - 28, 16, 6), Wood, 2.4, shadow: (5, 5, .35), crayon: .2, step: 12))
        + Each(movements, (clip, i) => Movement(clip.Key, clip.Value, i));

    private static string Movement(string name, FigureClip clip, int i)
    {
        double x = 30 + (i + .5) * ColumnWidth;
        return Group(Cards.Chip(clip.Title, i % 2 == 0 ? Cloth : Curtain, 23, 148, 42), x - 74, 26) + Each(Rows, row => Member(row.Name, name, x, row.Floor));
    }

    private static string Member(string name, string movement, double x, double floor)
    {
        // The character's own stance goes into the pose, so the same movement can look different
        // in each row.
        var pose = CharacterData.Movements.GetPose(movement, null, CharacterData.Characters[name].Stance);
        pose["x"] = movement switch { "attack" => -16, "hit" => 14, _ => 0 };       // On the sheet, every character stays in one column.
        // The figure gets its sideways shift through the pose, but the shade has to have it added
        // to stay under the feet.
        return Light.FloorShade(x + pose["x"], floor - 6, 48) + Group(People.Actor(name, pose.Mood, pose), x - 6, floor - 8, .88);
    }
}
