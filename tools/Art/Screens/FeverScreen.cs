/*
 * Composes the picture of a battle in fever from back to front: Scene lists the layers, with
 * drawings from the helpers here and from the shared battle parts. Glow and Wing come before the
 * curtain and the totem, LitTray and Pieces make up the board, and Claw follows both so that its
 * toes cover the rim. Rows, Grown and the single piece in Pieces describe the same board and have
 * to agree.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>Groups no longer leave: they grow together, and the leader's totem outgrows the theatre.</summary>
internal static class FeverScreen
{
    /// <summary>
    /// Six rows of six columns. The lower-case letters are the cells of the pieces that Pieces
    /// draws one by one: the r in column 1 of row 0 is the single one, and the others lie under
    /// Grown.
    /// </summary>
    private static readonly string[] Rows = ["GrPKbb", "rrrGbb", "rrrPYK", "rrryyG", "PKGyyP", "BGKPBK"];

    /// <summary>
    /// Column and Row count from 0 and give the middle of a piece, so an even Side needs halves:
    /// nami, 2 wide at 4.5 and .5, covers columns 4 and 5 of rows 0 and 1, the four b in Rows.
    /// </summary>
    private static readonly (string Who, int Side, double Column, double Row)[] Grown = [("hinoko", 3, 1, 2), ("nami", 2, 4.5, .5), ("komugi", 2, 3.5, 3.5)];

    public static Scene Scene() => new(
        new("ground", BattleParts.Ground()),
        new("light", Glow(), (0, 0, ScreenWidth, BattleParts.StageHeight)),
        new("wings", Clip(RoundBox(0, -20, ScreenWidth, 328, 0), Wing(-1) + Wing(1)), (0, 0, ScreenWidth, 308)),
        new("drape", Drapery.Above(46)),
        new("totem", Clip(RoundBox(0, -60, ScreenWidth, 372, 0), RisingTotem.Draw("hinoko"))),
        new("cry", RisingTotem.Cry("hinoko")),
        new("cloth", BattleParts.ClothDots() + Group(BattleParts.Pause(), 594, 966)),
        new("tray", LitTray(), Board.Field),
        new("pieces", Pieces()),
        new("claws", Group(Claw(), 48, 322) + Group(Claw(), 592, 322)),
        new("signs", Signs()));

    private static string Glow() => Light.Radial(320, 180, 420, [(0, "#FFF8D8"), (.3, "#FFE39A"), (.62, "#F2B04E"), (1, "#B9583A")], height: BattleParts.StageHeight);

    /// <summary>A fan of long feathers, -1 to the left, 1 to the right.</summary>
    private static string Wing(int side) => Repeat(7, i =>
    {
        // The seven feathers fan out from -96 degrees, just past upright, to 6, just below level,
        // and shorten from 360 to 306.
        double angle = double.DegreesToRadians(-96 + i * 17), length = 360 - i * 9;
        string colour = (i % 3) switch { 0 => "#E9705C", 1 => "#F7D9B4", _ => "#C9473F" };
        Spot Tip(double part, double aside = 0)
        {
            var (sin, cos) = Math.SinCos(angle + aside);
            // Side mirrors only x. A feather starts 70 beside the middle at y 330, below the lower
            // edge of the clip at 308, so its foot stays hidden.
            return new(320 + side * (70 + length * part * cos), 330 + length * part * sin);
        }
        // A kite that is widest at .8 of its length, where its corners stand .1 radians, about 6
        // degrees, off the middle line.
        return Paper.Cut(Polygon([Tip(0), Tip(.8, -.1), Tip(1), Tip(.8, .1)]), colour, 2.6, shadow: (3, 4, .35), crayon: .2,
            inside: Pencil.Line([Tip(0), Tip(1)], Darker(colour, .25), 2, .6, .1), lit: .3, step: 7);
    });

    /// <summary>The lamp below the board is on.</summary>
    private static string LitTray() => Board.Tray("#C98A45", true,
        Light.Radial(200, 560, 520, [(0, "#FFE9A8"), (.45, "#EDB45E"), (1, "#A8602F")], 0, 300, ScreenWidth, 640) + Light.Rays(170, 569, 700, 18, "#FFF3C4", .22));

    private static string Pieces()
    {
        Spot single = Board.Place(1, 0);
        return Board.Pieces(Rows, BattleParts.Team) + Board.SteppedBack(.15)
            + Board.Glow([.. Grown.Select(g => (Board.Place(g.Column, g.Row), g.Side * 1.045)), (single, 1)], .8)
            + Group(BoardPiece.Draw(Troupe.Characters["hinoko"], "joy", 1), single.X, single.Y)
            + Each(Grown, g => Group(GrownPiece.Draw(g.Who, g.Side), Board.Place(g.Column, g.Row).X, Board.Place(g.Column, g.Row).Y))
            + Board.Sparks((22, 430, 12), (318, 470, 13), (322, 690, 10), (26, 700, 9), (430, 378, 9), (618, 520, 10), (524, 806, 11), (330, 800, 8))
            + Group(Paper.Cut(Star(0, 0, 36, .8, 4, 11), "#E9873F", 2.6, shadow: (3, 3, .45), crayon: .3)
                + Text.Write("3×3", 0, 9, 24, "#FFFDF4", outline: "#8E3D1E", outlineWidth: 3), 312, 418);
    }

    /// <summary>Three golden toes over the rim: he holds the board like a garden wall.</summary>
    internal static string Claw()
    {
        // The middle toe comes last and so lies over the outer two, which turn by 9.5 and -9.5
        // while it stays straight.
        Spot[] toes = [(-19, 3), (19, 3), (0, 0)];
        return Each(toes, toe => Group(Paper.Cut(Blob([(-9, -24), (0, -30), (9, -24), (10, -4), (7, 14), (0, 26, 1), (-7, 14), (-10, -4)]), "#F2B83E", 2.4,
            shadow: (3, 3, .45), crayon: .3, lit: .3, inside: """<path d="M-12 8L0 14L12 8V30H-12Z" fill="#B9772A"/>""" + Pencil.Line([(-9, -8), (0, -5), (9, -8)], DarkGold, 1.6, .8)),
            toe.X, toe.Y, turn: -toe.X * .5));
    }

    /// <summary>What was saved up shows on the life bar and falls in one blow.</summary>
    private static string Signs() => BattleParts.Score("186,200") + BattleParts.HungClock("", 0) + Group(Villain.Draw("crumple", Temper.Scared), 506, 266, .54)
        + BattleParts.Life(.603, .4, "ためた ちから 4,820", "#B5442F")
        + Group(Cards.Chip("あと 6びょう", "#D8574A", 17, 122, 32), 14, 944) + Group(Gauges.Garland(395, 10, 8, "フィーバータイム！☆", 2), 148, 950)
        + BattleParts.TeamCards(note: "そだてて いっきに！", mood: "joy");
}
