using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.House;

/// <summary>
/// Draws one room as seen from near, a shallow box of paper. The middle of its front edge is 0, 0. The ceiling is a picture of its own, as
/// rooms differ in height.
/// </summary>
public static class NearRoom
{
    private const double Front = 300, Back = 220, Foot = -150, Top = -820, Panelling = 62, Printed = 2.6;

    public static readonly Box Field = (-Front, Top, Front, 0);

    public static readonly Box CeilingField = (-Front, -2, Front, 36);

    /// <summary>Returns the wallpaper that a character's room has as long as the player hasn't changed it.</summary>
    public static Wallpaper PaperOf(string who)
    {
        var panel = Panels[CharacterData.Characters[who].Panel];
        return HomeRooms.ByOwner.TryGetValue(who, out var room) ? room.Wall : new(Mix(panel.Base, panel.Light, .45), "dots");
    }

    public static string Shell(Wallpaper wall)
    {
        string colour = Lighter(wall.Colour, .12), board = Mix("#F2E4C4", colour, .12), floor = Mix("#CF9C66", colour, .1);
        var paper = wall with { Colour = colour };
        return Cut(Polygon([(-Back, Top), (Back, Top), (Back, Foot), (-Back, Foot)]), colour, 0, NoLine,
                inside: Group(paper.Paper(2 * Back / Printed, -Top / Printed), -Back, Top, Printed))
            + Side(colour, -1) + Side(colour, 1) + Boards(board) + Floor(floor)
            + $"""<path d="M{-Back} {Top}V{Foot}L{-Front} 0M{Back} {Top}V{Foot}L{Front} 0M{-Back} {Foot}H{Back}" stroke="{Edge}" stroke-width="3" fill="none" opacity=".9"/>""";
    }

    /// <summary>The ceiling, which closes the box at the height of 0.</summary>
    public static string Ceiling() => Cut(Polygon([(-Front, 0), (Front, 0), (Back, 34), (-Back, 34)]), "#D9B98C", 0, NoLine, crayon: .12,
            inside: Repeat(9, i => Xml($"""<path d="M{(i - 4) * 62} -2L{(i - 4) * 46} 36" stroke="#A87C50" stroke-width="1.6" opacity=".4"/>""")))
        + $"""<path d="M{-Front} 0L{-Back} 34H{Back}L{Front} 0" stroke="{Edge}" stroke-width="3" fill="none" opacity=".9"/>""";

    private static string Side(string colour, int side) => Cut(Polygon([(side * Front, Top), (side * Back, Top), (side * Back, Foot), (side * Front, 0)]), Mix(colour, "#8A6A50", side < 0 ? .3 : .16), 0,
        Darker(colour, .3), inside: Repeat(5, i => Pencil.Line([(side * (Front - i * 20), Top), (side * (Front - i * 20), 0)], Lighter(colour, .5), 7, .2, .02)));

    private static string Boards(string colour) => Cut(RoundBox(-Back, Foot - Panelling + 2, 2 * Back, Panelling, 0), colour, 0, "#C9A57A",
        inside: Repeat(19, i => Xml($"""<path d="M{i * 22 - 198} {Foot - Panelling}V{Foot}" stroke="{Darker(colour, .3)}" stroke-width="1.8" opacity=".6"/>""")));

    private static string Floor(string colour) => Cut(Polygon([(-Back, Foot), (Back, Foot), (Front, 0), (-Front, 0)]), colour, 0, NoLine, crayon: .12,
        inside: Repeat(15, i => Xml($"""<path d="M{(i - 7) * 37} {Foot - 4}L{(i - 7) * 52} 4" stroke="{Darker(colour, .4)}" stroke-width="1.8" opacity=".5"/>""")));
}
