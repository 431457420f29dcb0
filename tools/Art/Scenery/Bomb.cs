/*
 * Builds the bomb as SVG text, where whatever is joined later lies on top. `Draw` makes the
 * hexagonal box with its window and rays, then adds `Alone`, which also works without the box.
 */
using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Scenery;

/// <summary>Draws the bomb, a sulking piece of the board. It is as large as all other pieces, around 0, 0.</summary>
public static class Bomb
{
    private const string White = "#FFFDF4";

    public static string Draw()
    {
        // One outline serves the shadow, the fill and the clip, so the rays end exactly at the
        // window's edge.
        var window = Hexagon(.84);
        return Light.DropShadow(Hexagon(), 2.6, 2.2, .42, 2.6) + Paper.Cut(Hexagon(), "#E9D2A4", 2.6, lineWidth: 1.3, inset: 1.6, crayon: .3)
            + Light.DropShadow(window, 0, .9, .5, 0, colour: "#8A6446") + Paper.Flat(window, "#F8E6BE") + Clip(window, Light.Rays(0, 6, 70, 12, "#EE9A4E", .55)) + Alone();
    }

    /// <summary>The bomb without its box.</summary>
    public static string Alone()
    {
        var ball = Ellipse(-1, 8, 30, 29);
        // The fuse comes before the ball because it starts at 9, -18, inside the ball's outline,
        // which has to cover that end.
        return Light.DropShadow(ball, 3, 2.4, .45, 1.5) + Fuse()
            + Paper.Cut(RoundBox(1, -25, 16, 10, 3).Turn(16, 9, -20), "#6B5F6B", 1.4, lineWidth: .8) + Paper.Cut(ball, "#4A4049", 1.8, crayon: .4, lit: .28)
            + Group(CommonParts.Oval(0, 0, 9, 5, "#fff", .35), -13, -7, turn: -32) + Face();
    }

    /// <summary>
    /// The spark is centred at 29, -37, next to the strip's last point, so the two have to move
    /// together.
    /// </summary>
    private static string Fuse() => Pencil.EdgedStrip([(9, -18), (13, -29), (23, -31), (28, -37)], "#B98A56", 4) + Light.Glow(Ellipse(29, -37, 8), "#FFC24A", 4)
        + Paper.Cut(Star(29, -37, 11, .5, 1.5, 7), "#F59A3C", 1.3, lineWidth: .8) + Paper.Flat(Star(29, -37, 5.6, .5, 1, 7), "#FFF0A8");

    /// <summary>
    /// Eyes, brows and mouth are centred on x 1, slightly right of the ball's middle at -1. Both
    /// pupils sit 1.6 right of and above the middle of their whites, which keeps the gaze parallel.
    /// </summary>
    private static string Face() => Each([-9, 11], x => Paper.Flat(Ellipse(x, 6, 7.4, 8.4), White) + Eyes.Bead(x + 1.6, 4.4, 4.3, 5.2))
        + Pencil.Line([(-15, -6), (-10, -8), (-5, -5)], White, 2) + Pencil.Line([(7, -5), (12, -8), (17, -6)], White, 2)
        + Pencil.Line([(-6, 22), (-2.5, 19), (1, 22), (4.5, 19), (8, 22)], White, 2.4, 1, .15)
        + FaceMarks.Blush(-18, 17, 5, "#F08A7A", .7) + FaceMarks.Blush(19, 17, 4.4, "#F08A7A", .7);
}
