/*
 * Draws a made-up character for each colour on one shelf, with its board piece and its totem.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Sheets;

/// <summary>Nine who are nobody yet.</summary>
internal static class MixSheet
{
    private const double Column = 270;
    private const double Floor = 470;
    private const double Width = 60 + 9 * Column;
    private const double Height = 560;

    /// <summary>
    /// One number for each panel, in the order of Panels.Keys; there must be at least as many as
    /// there are panels.
    /// </summary>
    private static readonly int[] Numbers = [110, 111, 112, 104, 5, 115, 16, 108, 109];

    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height)
        + SheetParts.Title(48, 66, "まだ だれでもない 九人", "新しい絵は 一まいも ありません。anybody(番号, 色) が まぜました。")
        + SheetParts.Shelf(Floor, Width, 56) + Each(Panels.Keys, Member), Width, Height, .8);

    private static string Member(string panel, int i)
    {
        double x = 30 + (i + .5) * Column;
        // Puppet, board piece and totem all come from this one recipe, so they show the same
        // character.
        var recipe = Stranger.Make(Numbers[i], panel);
        var totem = Totem.Of(recipe.Totem, panel);
        return Light.FloorShade(x - 8, Floor - 1, 62) + Group(Puppet.Draw(recipe), x - 14, Floor - 1, 1.04) + Group(BoardPiece.Draw(recipe), x - 44, Floor + 32)
            + Group(Light.Cast(totem.Shapes, 4, 3, .45) + totem.Picture, x + 22, Floor - 2, .78);
    }
}
