using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Widgets;

/// <summary>Draws which spaces a skill affects, on a small board.</summary>
public static class SkillArea
{
    /// <summary>The board with the affected spaces, and a star on the space (2, 2).</summary>
    public static string Draw(IReadOnlyCollection<(int Column, int Row)> cells, string colour, double step) =>
        Empty(step) + Each(cells, place => Group(Cell(colour, step), (place.Column + .5) * step, (place.Row + .5) * step)) + Paper.Flat(Star(2.5 * step, 2.5 * step, step * .33), "#FFF3B8");

    /// <summary>The small board without affected spaces, from 0, 0.</summary>
    public static string Empty(double step = 24) => Paper.Cut(RoundBox(-7, -7, Board.Side * step + 14, Board.Side * step + 14, 10), Tray, 2.4, shadow: (3, 2.6, .36))
        + Each(Places(), place => Paper.Flat(Hexagon(step / 100 * .9).Move((place.Column + .5) * step, (place.Row + .5) * step), Darker(Tray, .35)));

    /// <summary>An affected space, around 0, 0.</summary>
    public static string Cell(string colour, double step = 24) => Paper.Cut(Hexagon(step / 100 * 1.02), Lighter(colour, .1), 1.3, lineWidth: .8, lit: .4);

    private static IEnumerable<(int Column, int Row)> Places() =>
        from row in Enumerable.Range(0, Board.Side) from column in Enumerable.Range(0, Board.Side) select (column, row);
}
