/*
 * Builds the bonus round: the stage with the flattened villain above, the board with its lit
 * pieces below, and coins falling over both. Scene works out the lit places once and hands them to
 * the glow, the cheering pieces and the coins, so the three agree. Drawings on the stage are
 * clipped before the board is painted. The seeded Scatter objects make the strips, shreds and
 * coins come out the same on every call.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The villain is down, and there is time left: hit him flat, catch the coins.</summary>
internal static class RushScreen
{
    private const double StageHeight = 312;

    /// <summary>
    /// Both BattleScreen.Lit and Board.Pieces read these rows, so the highlights fit the pieces
    /// only while the two get the same array.
    /// </summary>
    private static readonly string[] Rows = ["BYGKPB", "PKBYGK", "GBKYBP", "YrrrKY", "KPrYBP", "GYKPGB"];

    /// <summary>Where the mallet lands.</summary>
    private static readonly Spot Hit = (424, 214);

    public static Scene Scene()
    {
        // Copied into an array because it is gone through several times below.
        Spot[] lit = [.. BattleScreen.Lit(Rows)];
        Box stage = (0, 0, ScreenWidth, StageHeight);
        // Keeps the stage drawings above Y 310, so that long strips, curtains and figures don't
        // run into the board.
        string Cropped(string drawing) => Clip(RoundBox(0, -20, ScreenWidth, 330, 0), drawing);
        return new(
            new("ground", BattleParts.Ground()),
            new("strips", Cropped(Strips()), stage),
            new("curtains", Cropped(Group(Drapery.Side(true), -44) + Group(Drapery.Side(false), 44) + Drapery.Above(46))),
            new("blow", Cropped(Burst(Hit)), stage),
            new("company", Cropped(Company())),
            new("cloth", BattleParts.ClothDots() + Group(BattleParts.Pause(), 594, 966)),
            new("tray", Board.Tray()),
            new("pieces", Board.Pieces(Rows, BattleParts.Team, "joy") + Board.SteppedBack(.2) + Board.Glow([.. lit.Select(p => (p, 1.0))], .9)
                + Each(lit, p => Group(BoardPiece.Draw(Troupe.Characters["hinoko"], "joy", 1), p.X, p.Y))),
            new("coins", Coins(lit)),
            new("signs", Signs()));
    }

    /// <summary>Flat strips of paper fly away from the blow.</summary>
    private static string Strips()
    {
        var chance = new Scatter(5);
        string sky = Light.Radial(Hit.X, Hit.Y, 430, [(0, "#E9F4D8"), (.3, "#A9D6C8"), (.7, "#5FA8AC"), (1, "#3B7F8C")], height: StageHeight);
        // Eighteen strips 20 degrees apart make the full circle, and the random 5 degrees either
        // way never change their order.
        return sky + Repeat(18, i =>
        {
            double angle = double.DegreesToRadians(i * 20 + chance.Between(-5, 5)), wide = chance.Between(.05, .09), start = chance.Between(150, 200);
            string colour = (i % 3) switch { 0 => "#FFF3D2", 1 => "#7CC0BC", _ => "#F4C76A" };
            // A wedge with its point 150 to 200 units from Hit that widens outwards. Its far
            // corners, at 640, lie well beyond the clipped stage.
            return Paper.Cut(Polygon([Around(Hit, start, angle), Around(Hit, 640, angle - wide), Around(Hit, 640, angle + wide)]), colour, 1.8, Paper.NoLine, shadow: (2, 3, .25), step: 12);
        });
    }

    /// <summary>
    /// A value of flat below 1 squeezes only the vertical distance and turns the circle into an
    /// ellipse. Shreds uses .8; the other callers keep the circle.
    /// </summary>
    private static Spot Around(Spot middle, double radius, double angle, double flat = 1)
    {
        var (sin, cos) = Math.SinCos(angle);
        return new(middle.X + radius * cos, middle.Y + radius * flat * sin);
    }

    internal static string Burst(Spot middle) => Paper.Cut(Star(middle.X, middle.Y, 176, .7, 7, 13, -84), "#F7B33C", 3, shadow: (3, 4, .35), crayon: .2)
        + Paper.Cut(Star(middle.X, middle.Y, 138, .7, 6, 13, -70), "#FFF0B4", 2.6, Gold);

    /// <summary>
    /// The order matters: the shreds and the crown lie over the villain, the trail over them, and
    /// the figure with the mallet in front of its own trail.
    /// </summary>
    private static string Company()
    {
        var flat = new Platform.Figures.FigurePose { ["s"] = .55f };
        return People.Standing("nami", 74, 306, .56, mood: "joy", prop: false,
                angles: new() { ["armU_n"] = 112, ["armL_n"] = 34, ["armU_f"] = -112, ["armL_f"] = -34, ["head"] = -4 })
            + Light.FloorShade(370, 306, 140) + Group(Villain.Draw("crumple", Temper.Dazed, flat), 366, 306, .98) + Shreds()
            + Group(CrumpledTest.Crown(), 560, 196, .8, 38) + Swing((290, 166), 128)
            + Group(People.WithMallet("hinoko"), 238, 250, 1.04);
    }

    /// <summary>Scraps of him.</summary>
    private static string Shreds()
    {
        // The 16 scraps run from -172 to -7 degrees, so they all lie above Hit, in an arch from
        // left to right.
        var chance = new Scatter(3);
        return Repeat(16, i =>
        {
            var (x, y, _) = Around(Hit, chance.Between(118, 190), double.DegreesToRadians(-172 + i * 11), .8);
            return Group(Paper.Cut(Polygon([(-7, -4), (5, -7), (8, 4), (-4, 6)]), "#E9E4EE", 1.4, shadow: (1.6, 1.4, .3), lineWidth: .8), x, y, chance.Between(.7, 1.5), chance.Between(0, 90));
        });
    }

    /// <summary>The way the mallet came: one crescent of thin paper in three tones.</summary>
    internal static string Swing(Spot middle, double radius)
    {
        const double End = -10;
        (double Start, double Width, string Colour, double Opacity)[] tones = [(-118, 62, "#FFF3D2", .55), (-88, 44, "#FFD873", .85), (-56, 24, "#FFFDF2", 1)];
        // The tones go from the widest and longest to the narrowest and shortest. All end at the
        // same angle, so the brightest lies on top near the end of the stroke.
        return Each(tones, tone =>
        {
            Spot At(int step, double inwards) => Around(middle, radius + tone.Width / 2 - inwards, double.DegreesToRadians(tone.Start + (End - tone.Start) * step / 10));
            // Only the two tips are corners; the points between them are left to form a smooth
            // curve.
            var outer = Enumerable.Range(0, 11).Select(i => At(i, 0) with { Corner = i is 0 or 10 });
            // The inner edge goes back from step 9 to step 1, so the outline closes without
            // crossing itself. The sine makes the crescent thin at its start and deep near the
            // mallet.
            var inner = Enumerable.Range(1, 9).Reverse().Select(i => At(i, tone.Width * Math.Pow(Math.Sin(i * Math.PI / 20), .8)));
            return Paper.Flat(Blob([.. outer, .. inner]), tone.Colour, tone.Opacity);
        });
    }

    /// <summary>They leap out of him in arcs and rain over the board; nearer ones are larger. They never cover what is lit.</summary>
    private static string Coins(Spot[] lit)
    {
        Spot start = (440, 250);
        // Besides the lit places, two spots on the villain at Y 262 are kept clear of coins.
        Spot[] speeds = [(-330, -150), (-235, -60), (-120, -20), (-20, 40), (78, -40), (150, -130)], free = [.. lit, (330, 262), (370, 262)];
        var chance = new Scatter(8);
        var coins = new List<(double Time, Spot Place, double Face, double Turn)>();
        // Six throws with six moments each make 36 coins before the filter.
        for (int k = 0; k < speeds.Length; k++)
            for (int i = 2; i < 8; i++)
            {
                // Odd throws run half a step late, so neighbouring arcs don't line up: .29 for k =
                // 0 and .3625 for k = 1, both at i = 2.
                double time = (i + k % 2 * .5) * .145;
                // Sideways speed is constant, and the squared term pulls the coin down. For k = 0
                // and i = 2 it lands near (339.5, 253.6), about 13 from (330, 262), so the filter
                // below drops it.
                coins.Add((time, (start.X + speeds[k].X * time * 1.05, start.Y + speeds[k].Y * time + 560 * time * time), chance.Pick([1, .86, .6, .34]), chance.Between(-40, 40)));
            }
        // Filtering comes after all the random draws. Other lit places therefore change which
        // coins are shown, but not the face or turn of those that stay.
        var seen = coins.Where(c => c.Place.X is > 20 and < 620 && c.Place.Y < 900 && free.All(f => Spot.Distance(c.Place, f) > 58));
        // Later coins are larger, from about 13.6 at time .29 to 26.4 at 1.09, and are painted
        // last so that they lie in front. Throws that share a time are ordered by X.
        return Each(seen.OrderBy(c => c.Time).ThenBy(c => c.Place.X), c => Group(Icon.Coin(9 + 16 * c.Time, c.Face), c.Place.X, c.Place.Y, turn: c.Turn));
    }

    /// <summary>The count is the loudest thing; the purse fills beside it.</summary>
    private static string Signs() => BattleParts.Score("214,960") + Group(Cards.Tag(124, 38), 30, 100) + Group(Icon.Of("coin", 42), 34, 119)
        + Text.Write("+342", 142, 127, 23, "#B5442F", Anchor.End)
        + Group(Text.Write("68", 0, 0, 92, "#FFFDF4", outline: "#B5352A", outlineWidth: 8)
            + Text.Write("ヒット！", 6, 34, 28, "#FFE28A", outline: "#8A2F2C", outlineWidth: 4.6), 552, 108, turn: -6)
        + Group(Cards.Chip("あと 3びょう", "#D8574A", 17, 122, 32), 14, 944) + Group(Gauges.Garland(395, 10, 5, "おまけのラッシュ！☆", 2), 148, 950)
        + BattleParts.TeamCards(note: "たたけ たたけ！", mood: "joy");
}
