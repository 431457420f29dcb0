/*
 * Builds the battle as layers from back to front: ground and stage, villain, curtains, signs, then
 * the tray and its pieces. Scene joins them from written-in sample values, and Rows gives the
 * letter on each place of the board. LitGroup and HeldPiece draw over what Board makes of Rows.
 * CutInScreen and DialogScreen take these layers and add their own on top.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The board, the villain on his stage above it, the team below.</summary>
internal static class BattleScreen
{
    /// <summary>Small r: a group that lights up.</summary>
    private static readonly string[] Rows = ["BYGKPB", "PKBYGK", "GrrrBP", "YBrrKY", "KxPYBP", "GYKPgB"];

    public static Scene Scene(double leader = 1, double sub = .62)
    {
        // A layer's box is left, top, right, bottom, while RoundBox takes a width and a height;
        // the numbers agree here because both start at 0.
        Box stage = (0, 0, ScreenWidth, BattleParts.StageHeight);
        return new(
            new("ground", BattleParts.Ground() + BattleParts.ClothDots(), (0, 0, ScreenWidth, ScreenHeight)),
            new("stage", Clip(RoundBox(0, 0, ScreenWidth, BattleParts.StageHeight, 0), BattleParts.Stage()), stage),
            new("villain", Clip(RoundBox(0, 0, ScreenWidth, BattleParts.StageHeight, 0), Group(Villain.Draw("crumple"), 330, 252, .83))),
            new("curtain_left", Drapery.Side(true), (0, 0, 130, 340)),
            new("curtain_right", Drapery.Side(false), (ScreenWidth - 130, 0, ScreenWidth, 340)),
            new("drape", Drapery.Above(46), (0, 0, ScreenWidth, 70)),
            new("signs", BattleParts.Score("128,450") + BattleParts.HungClock("42", .7) + BattleParts.Life(.603) + Group(BattleParts.Pause(), 594, 966)
                + BattleParts.FeverBar("フィーバー", Gauges.Garland(395, 10, 7, hot: 2)) + BattleParts.TeamCards(leader, sub)),
            new("tray", Board.Tray(), Board.Field),
            new("pieces", Board.Pieces(Rows, BattleParts.Team) + Group(Bomb.Draw(), Board.Place(1, 4).X, Board.Place(1, 4).Y) + Board.SteppedBack() + LitGroup() + HeldPiece()));
    }

    /// <summary>
    /// Lit finds five places: columns 1 to 3 of row 2, columns 2 and 3 of row 3. The star with its
    /// 5 and the sparks have fixed places, so they do not follow a change in Rows.
    /// </summary>
    private static string LitGroup()
    {
        Spot[] lit = [.. Lit(Rows)];
        var hinoko = Troupe.Characters["hinoko"];
        return Board.Glow([.. lit.Select(p => (p, 1.0))]) + Each(lit, p => Group(BoardPiece.Draw(hinoko, "joy", 1, false), p.X, p.Y))
            + Board.Sparks((122, 516, 13), (322, 517, 10), (420, 526, 12), (420, 716, 13), (216, 716, 10), (120, 621, 11), (169, 628, 7), (268, 716, 7))
            + Group(Paper.Cut(Star(0, 0, 29, .8, 4, 10), "#E9873F", 2.4, shadow: (3, 3, .45), crayon: .3)
                + Text.Write("5", -1, 12, 34, "#FFFDF4", outline: "#8E3D1E", outlineWidth: 3.6), 421, 619);
    }

    /// <summary>The places of the small r.</summary>
    internal static IEnumerable<Spot> Lit(string[] rows) =>
        rows.SelectMany((row, j) => row.Select((letter, i) => (letter, Place: Board.Place(i, j)))).Where(p => p.letter == 'r').Select(p => p.Place);

    /// <summary>It comes nearer and is startled.</summary>
    private static string HeldPiece()
    {
        // Column 4 of row 5 holds the small g in Rows. The hole stays there, while the piece is
        // drawn 42 to the right, 52 higher and 1.24 times as large.
        var place = Board.Place(4, 5);
        return Board.Hole(place) + Group(Light.Cast(Hexagon(), 17, 7, .55, 2, -3) + BoardPiece.Draw(Troupe.Characters["moegi"], "startled", .3, false),
            place.X + 42, place.Y - 52, 1.24, 7);
    }
}
