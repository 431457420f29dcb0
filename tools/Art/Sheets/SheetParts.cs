using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Sheets;

/// <summary>Parts that the overview sheets share.</summary>
internal static class SheetParts
{
    /// <summary>The names of the characters, grouped by colour, two for each.</summary>
    public static readonly string[][] Pairs = [.. Panels.Keys.Select(panel =>
        CharacterData.Characters.Where(member => member.Value.Panel == panel).Select(member => member.Key).ToArray())];

    /// <summary>The background of a sheet.</summary>
    public static string Wall(double width, double height, string colour = "#F4E7CF") =>
        Xml($"""<rect width="{width}" height="{height}" fill="{colour}"/>""");

    /// <summary>A panel's colour and sign on a board piece.</summary>
    public static string PanelBadge(Panel panel) => Light.DropShadow(Hexagon(), 4, 3, .4, 3) + Paper.Cut(Hexagon(), panel.Base, 3, crayon: .3, lineWidth: 1.4)
        + Signs.Of(panel.Sign, panel == Panels["white"] ? panel.Dark : Edge, 48);

    /// <summary>A large title with a line below it.</summary>
    public static string Title(double x, double y, string title, string note) => Text.Write(title, x, y, 50, anchor: Anchor.Start)
        + Text.Write(note, x + 3, y + 38, 23, SoftInk, Anchor.Start, 700);

    /// <summary>A wooden board on which figures stand.</summary>
    public static string Shelf(double y, double width, double height) =>
        Paper.Cut(RoundBox(14, y - 14, width - 28, 30, 8), Lighter(Wood, .12), 3, shadow: (2, 3, .3), step: 14)
        + Paper.Cut(RoundBox(14, y + 12, width - 28, height, 10), Wood, 3, shadow: (7, 8, .42), crayon: .18, step: 14);
}
