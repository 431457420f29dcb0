using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Pages;

/// <summary>Draws a storeroom whose boxes lead to functions that players seldom need, in screen coordinates.</summary>
internal static class Storeroom
{
    private const double BoxWidth = 184, BoxHeight = 158, Shelf = 412, Step = 258;

    public static readonly Box Field = (-110, -140, ScreenWidth + 110, ScreenHeight + 140);

    /// <summary>An open box. The game writes its label; the middle of its foot is at 0, 0.</summary>
    public static string Carton()
    {
        const string Board = "#CFA06C";
        string flaps = Each([-1, 1], side => Paper.Cut(Polygon([(side * BoxWidth / 2, -BoxHeight), (side * (BoxWidth / 2 + 15), -BoxHeight - 20), (side * 26, -BoxHeight - 24), (side * 10, -BoxHeight)]),
            Darker(Board, .14), 2.2, shadow: (2, 2, .3), crayon: .2));
        return flaps + Paper.Cut(RoundBox(-BoxWidth / 2, -BoxHeight, BoxWidth, BoxHeight, 5), Board, 2.8, lineWidth: 1.5, inset: 3, shadow: (5, 5, .42), crayon: .2,
            inside: Xml($"""<rect x="-17" y="{-BoxHeight}" width="34" height="46" fill="#F1DDB4" opacity=".8"/>"""));
    }

    /// <summary>The room itself, with wooden walls and three shelves. Nemuru looks out from behind a box, which the game adds.</summary>
    public static string Room()
    {
        double width = Field.Right - Field.Left, height = Field.Bottom - Field.Top;
        string boards = Repeat((int)(width / 51) + 1, i => Xml($"""<path d="M{Field.Left + 22 + i * 51} {Field.Top}V{Field.Bottom}" stroke="#855C3C" stroke-width="2.4" opacity=".55"/>"""));
        return Xml($"""<rect x="{Field.Left}" y="{Field.Top}" width="{width}" height="{height}" fill="#A87C56"/>""") + boards
            + Light.Radial(320, 250, 620, [(0, "#FFE3A6", .6), (1, "#FFE3A6", 0)], Field.Left, Field.Top, width, height)
            + Hanging.Thread(265, -140, 118) + Clip(RoundBox(420, 60, 220, 174, 0), MenuDoors.Person("nemuru", 532, 204, -.86))
            + Repeat(3, i => Paper.Cut(RoundBox(Field.Left - 10, Shelf + i * Step, width + 20, 20, 5), "#C99A62", 2.8, shadow: (9, 8, .5), crayon: .28));
    }

    /// <summary>The icon for terms of use: a page with a seal.</summary>
    public static string Rules() => Paper.SmallPiece(RoundBox(-15, -20, 30, 40, 3), PaperCream, (1.8, 1.3, .4))
        + Each([-12, -5, 2, 9], y => Pencil.Firm([(-9, y), (y > 5 ? 0 : 9, y)], "#8A6A5A", 2)) + Paper.SmallPiece(Hexagon(.15).Move(10, 13), Red, (1, 1, .35));
}
