/*
 * Builds the middle scene of the party's roof as SVG text and pairs it with the colours around it.
 * `All` ties a drawing method to its sky and cloth; it holds delegates, so a scene is built only
 * when its `Draw` is called. The methods join their parts from back to front, since later text is
 * painted over earlier text. They use y = 0 as the floor, with negative heights, and place animals
 * through `Beast`, which `Pastimes` calls as well.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Totems;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>
/// Draws the set pieces in the middle of the roof, one for each party decoration, in their order. They stand on 0, 0. All but the first
/// have an animal.
/// </summary>
internal static class SetPieces
{
    /// <summary>
    /// Despite its name, this is the colour of the ship's mast, its bowsprit and the post under the
    /// steering wheel.
    /// </summary>
    private const string RopeBrown = "#B98050";

    /// <param name="Sky">The colours of the sky: at the top, in the middle and at the horizon.</param>
    /// <param name="Cloth">The colour of the cloth that hangs along the top of the page.</param>
    internal sealed record Piece(Func<string> Draw, string[] Sky, string Cloth);

    public static readonly Piece[] All = [
        new(DrumTower.Draw, ["#6FA3A8", "#BFD0B4", "#F7DFAE"], Curtain), new(MoonSwing, ["#4A4682", "#8A78B4", "#E3B4C0"], "#6B5AA8"),
        new(BigCake, ["#E39AA6", "#F6C9B8", "#FDEBC8"], "#D07A92"), new(FireworkStand, ["#27345E", "#56508A", "#C9788A"], "#4A5C94"),
        new(ShipsBow, ["#4F8FB4", "#9CCBE0", "#EAF3E4"], "#4F86B0"), new(ClockTower, ["#5E8F8A", "#A9CBB4", "#F6E6B4"], "#4F8A80"),
        new(Pastimes.Bath, ["#5C7FA8", "#A8B8C8", "#F6D8B8"], "#4F7FA8"), new(Pastimes.Books, ["#8A5A4A", "#C99A72", "#F6DDAE"], "#A9644A"),
        new(Pastimes.Rocket, ["#1F2A52", "#3F5488", "#8FA8C8"], "#46588F"), new(Pastimes.MirrorBall, ["#3A2A58", "#74508A", "#D98AA0"], "#8A5A9C")];

    /// <summary>
    /// `x` and `y` place the totem's own origin, and a flip mirrors it around `x`, so the animal
    /// then lies to the left. A totem is about 100 wide: with size .6 the flipped rooster at -75
    /// covers about -135 to -75, the penguin at 71 covers 71 to 131. The shadow shares the group
    /// and is scaled and turned along.
    /// </summary>
    internal static string Beast(string kind, string panel, double x, double y, double size, double turn = 0, bool flip = false)
    {
        var totem = Totem.Of(kind, panel);
        return Group(Light.DropShadow(totem.Shapes, 3, 3, .3) + totem.Picture, x, y, (flip ? -size : size, size), turn);
    }

    /// <summary>A swing in the form of a moon, with an owl on it.</summary>
    private static string MoonSwing()
    {
        (double X, double Y, double R)[] stars = [(-66, -262, 12), (70, -282, 13), (-18, -288, 9), (16, -252, 12), (-98, -196, 8), (100, -208, 9)];
        (double X, double Y, double Size, string Colour)[] clouds = [(-124, -2, 1.5, "#DCD3EA"), (126, -2, 1.6, "#DCD3EA"), (-66, 6, 1.1, "#F3EEF8"), (72, 8, 1, "#F3EEF8")];
        var moon = SmoothShape([(-88, -172, 1), (-84, -112), (-44, -64), (0, -54), (44, -64), (84, -112), (88, -172, 1), (58, -124), (0, -104), (-58, -124)]);
        // The last value for a star is the height of the arch's outer edge at its x, lowered by 24
        // to lie within the band: for x = -18 about -373 + 24 = -349. A star's x has to stay
        // within -142 to 142, or the root gives NaN.
        return Light.FloorShade(0, 4, 170, .4)
            + Cut(Arch(142, 376, 26), "#5B4F93", 2.8, lineWidth: 1.5, inset: 4, inside: Patterns.Of("star", (-150, -390, 150, 4), "#F7D774", 24, .75), shadow: (5, 6, .4), crayon: .2)
            + Each(stars, s => Hanging.Star(s.X, s.Y, s.R, (-376 * Math.Sqrt(1 - Math.Pow(s.X / 142, 2))) + 24))
            + Each([-1, 1], m => Pencil.EdgedStrip([(m * 34, -340), (m * 85, -164)], "#E3C798", 3.6, false)) + Light.Patch(0, -110, 100, 60, "#FFE9A8", 22, .6)
            + Beast("owl", "purple", -44, -188, .88) + Cut(moon, "#FBE3A0", 3, DarkGold, 1.6, 4, lit: .4, shadow: (5, 6, .42), crayon: .15)
            + Each([-17, 17], x => Pencil.Line([(x - 8, -84), (x, -79), (x + 8, -84)], Ink, 3, 1, .2)) + Pencil.Line([(-5, -70), (0, -67), (5, -70)], Ink, 2.6)
            + FaceMarks.Blush(-34, -76, 6) + FaceMarks.Blush(34, -76, 6) + Each(clouds, c => Hanging.Cloud(c.X, c.Y, c.Size, c.Colour));
    }

    /// <summary>The outline of an arch over a set piece; `band` is the arch's thickness.</summary>
    private static Outline Arch(double wide, double high, double band)
    {
        const int Steps = 24;
        // The angle runs from pi down to 0, so a bow goes from the left foot (-w, 0) over the top
        // (0, -h), reached at step 12, to the right foot. Only the two feet are corners.
        OutlinePoint[] Bow(double w, double h) => [.. Enumerable.Range(0, Steps + 1).Select(i =>
        {
            var (sin, cos) = Math.SinCos(Math.PI - (Math.PI * i / Steps));
            return new OutlinePoint(w * cos, -h * sin, i is 0 or Steps);
        })];
        // The inner bow is reversed so that the outline returns to its start without crossing
        // itself. `band` has to be smaller than both radii.
        return SmoothShape([.. Bow(wide, high), .. Bow(wide - band, high - band).Reverse()]);
    }

    private static string BigCake()
    {
        (double X, double Y, double Size)[] berries = [(-92, -118, .58), (92, -118, .58), (-58, -212, .5), (58, -212, .5), (0, -292, .74)];
        (double X, double Y, string Colour)[] candles = [(-36, -286, "#5C93C7"), (-18, -290, "#FFF6E4"), (20, -290, "#7DB05C"), (38, -286, "#F2C54E")];
        var door = SmoothShape([(-26, -10, 1), (-26, -46), (0, -68), (26, -46), (26, -10, 1)]);
        // The tiers go from the lowest up, because the foot of each covers part of the top below
        // it: the first ends at -2 - 104 = -106, and the second stands at -112, on that flat
        // ellipse.
        return Light.FloorShade(0, 6, 170, .4) + Cut(FlatCircle(0, 0, 158, .14), "#FFFDF6", 2.8, "#B9C4C0", shadow: (4, 4, .4))
            + Tier(-2, 138, 104, "#F3D3A0", "#F7B7C4") + Tier(-112, 100, 92, "#F8E3BC", "#FFF6E4") + Tier(-208, 64, 74, "#F3D3A0", "#F7B7C4")
            + Cut(door, "#8A4A36", 2.4, inside: Light.Patch(0, -28, 30, 30, "#FFE08A", 6) + Beast("squirrel", "orange", -27, -62, .58))
            + Each(berries, b => Group(Stickers.Of("berry", 0), b.X, b.Y, b.Size))
            + Each(candles, c => Cut(RoundBox(c.X - 4, c.Y - 44, 8, 46, 2), c.Colour, 1.6, shadow: (2, 2, .3), crayon: .2)
                + Light.Glow(Ellipse(c.X, c.Y - 53, 5, 9), "#FFD24A", 5, .9) + Flat(Drop(c.X, c.Y - 51, 5), "#F59A3C"));
    }

    private static string Tier(double y, double r, double high, string colour, string icing)
    {
        // One drop for about 13 units of radius keeps the drips about 25 wide on all three tiers:
        // radii of 138, 100 and 64 give 11, 8 and 5 drops.
        int drops = (int)Math.Round(r / 13);
        var side = SmoothShape([(-r, y - high, 1), (-r, y - 8, 1), (-r * .5, y + (r * .06)), (0, y + (r * .09)), (r * .5, y + (r * .06)), (r, y - 8, 1), (r, y - high, 1)]);
        // A drop adds a low point at its first quarter and a higher one near its end. `i * 7 % 14`
        // alternates between 0 and 7, so the drips hang 20 and 27 below the top in turn, with 9
        // between them.
        var drip = Enumerable.Range(0, drops).SelectMany(i => (OutlinePoint[])[
            (-r + ((i + .25) * 2 * r / drops), y - high + 20 + (i * 7 % 14)), (-r + ((i + .8) * 2 * r / drops), y - high + 9)]);
        return Cut(side, colour, 2.8, lineWidth: 1.4, shadow: (5, 5, .4), crayon: .2) + Cut(SmoothShape([(-r, y - high, 1), .. drip, (r, y - high, 1)]), icing, 1.8, crayon: .1)
            + Cut(FlatCircle(0, y - high, r, .13), Lighter(icing, .3), 2.2, Darker(icing, .2));
    }

    /// <summary>A cart with tubes of fireworks, and a bull behind it.</summary>
    private static string FireworkStand()
    {
        (double X, double High, double Turn, string Colour)[] tubes = [(-96, 106, -13, "#5C93C7"), (-52, 134, -6, "#D8574A"), (-4, 150, 0, "#7DB05C"), (44, 130, 7, "#F2B83E")];
        // A tube is drawn with its foot at 0, 0, so it turns around its foot, which the cart,
        // painted later, hides. The bull comes first and stands behind both.
        return Light.FloorShade(0, 4, 150, .4) + Beast("bull", "red", 82, -92, .92) + Each(tubes, t => Group(Tube(t.High, t.Colour), t.X, -44, turn: t.Turn))
            + Cut(RoundBox(-128, -58, 204, 40, 7), "#C08A58", 2.8, lineWidth: 1.4, inset: 4, shadow: (5, 5, .42), crayon: .28)
            + Text.Write("火の用心", -26, -31, 22, "#FFFDF4", outline: "#7A4A26", outlineWidth: 3) + Each([-88, 36], Wheel);
    }

    private static string Tube(double high, string colour)
    {
        // Stripes begin every 40 units from the top and rise by 22 to the right, so one that
        // starts below the foot can still touch the tube; the added 20 allows for that. A height
        // of 106 gives 4 stripes, the last at 3 * 40 - 106 = 14, which just cuts the lower right
        // corner.
        string stripes = Repeat((int)Math.Ceiling((high + 20) / 40), i =>
        {
            double y = (i * 40) - high;
            return Xml($"""<path d="M-30 {y}L30 {y - 22}V{y - 10}L-30 {y + 12}Z" fill="#FFF3DC" opacity=".85"/>""");
        });
        return Cut(RoundBox(-18, -high, 36, high, 5), colour, 2.4, inside: stripes, shadow: (4, 4, .4), crayon: .25) + Cut(FlatCircle(0, -high, 18, .3), "#4A3A38", 2, lit: 0);
    }

    /// <summary>
    /// The three angles lie 1.05 apart, about a sixth of a turn, and each line passes through the
    /// middle, so three lines make six even spokes.
    /// </summary>
    private static string Wheel(int x) => Cut(Ellipse(x, -14, 21), "#8A5A3A", 2.6, shadow: (3, 3, .4), crayon: .25) + Each([.3, 1.35, 2.4], angle =>
    {
        var (sin, cos) = Math.SinCos(angle);
        return Xml($"""<path d="M{x - (17 * cos)} {-14 - (17 * sin)}L{x + (17 * cos)} {-14 + (17 * sin)}" stroke="#E3BE8A" stroke-width="3"/>""");
    }) + CommonParts.Pin(x, -14, 4);

    /// <summary>The bow of a ship among waves, with a whale on it.</summary>
    private static string ShipsBow()
    {
        var sail = SmoothShape([(-18, -360, 1), (58, -300), (92, -196, 1), (30, -186), (-18, -190, 1)]);
        var hull = SmoothShape([(-146, -168, 1), (-40, -146), (60, -154), (140, -196, 1), (128, -110), (92, -40), (60, 4, 1), (-128, 4, 1),
            (-142, -80)]);
        string planks = Pencil.Line([(-150, -138), (-40, -116), (60, -124), (146, -168)], "#F7E7C8", 11, 1, .01)
            + Pencil.Line([(-150, -70), (-30, -54), (70, -62), (140, -100)], "#37618F", 2.4, .6, .02);
        // The hull follows the mast and the wheel's post to hide their feet. The waves come last,
        // the row at 4 in front of the one at -14, and cover the bottom of the hull.
        return Light.FloorShade(0, 4, 170, .4) + Pencil.EdgedStrip([(-26, -120), (-26, -392)], RopeBrown, 9) + Cut(RoundPolygon([(-26, -390), (10, -378), (-26, -366)], 2), Red)
            + Cut(sail, "#FFFBF0", 2.8, "#A9B7C0", 1.4, inside: Patterns.Of("sea", sail.Box, "#9CBFD6", 17, .7), shadow: (5, 5, .4))
            + Cut(SmoothShape([(-34, -340, 1), (-96, -270), (-112, -192, 1), (-34, -190, 1)]), "#F3EFE2", 2.6, "#A9B7C0", 1.4, shadow: (4, 4, .35))
            + Pencil.EdgedStrip([(100, -176), (172, -232)], RopeBrown, 8) + Pencil.EdgedStrip([(-74, -150), (-74, -176)], RopeBrown, 8) + Group(SteeringWheel(), -74, -192)
            + Cut(hull, Blue, 3.2, lineWidth: 1.7, inset: 5, inside: planks, shadow: (6, 7, .45), crayon: .25) + Each([-96, -44, 8], Porthole)
            + Beast("whale", "blue", 92, -216, .8, -14) + Waves(-14, "#8FC0D4", 3) + Waves(4, "#6FA6C2", 5);
    }

    /// <summary>
    /// Drawn around 0, 0 for the caller to place. The spokes reach 27, past the rim's outer edge at
    /// 19 + 5 = 24, and so end in handles.
    /// </summary>
    private static string SteeringWheel() => Repeat(6, i =>
    {
        var (sin, cos) = Math.SinCos(i * Math.PI / 3);
        return Pencil.EdgedStrip([(0, 0), (27 * cos, 27 * sin)], "#C98E52", 4);
    }) + $"""<circle r="19" fill="none" stroke="{Edge}" stroke-width="10"/><circle r="19" fill="none" stroke="#A8703F" stroke-width="6"/>""" + CommonParts.Pin(0, 0, 5);

    private static string Porthole(int x)
    {
        double y = -88 + (Math.Abs(x) * .05);
        return Cut(Ellipse(x, y, 13), Gold, 2, shadow: (2, 2, .3)) + Flat(Ellipse(x, y, 8), "#2F4A6E");
    }

    private static string Waves(double y, string colour, int first)
    {
        // Eight waves of 44 fill the width from -176 to 176, with a round crest in the middle of
        // each and a corner at its end. Only the parity of `first` counts: if it is odd, the first
        // crest is 12 high, the next 15, and so on.
        var crests = Enumerable.Range(0, 8).SelectMany(i => (OutlinePoint[])[(-176 + ((i + .5) * 44), y - 15 + ((i + first) % 2 * 3)), (-176 + ((i + 1) * 44), y, 1)]);
        var water = SmoothShape([(-176, y + 22, 1), (-176, y, 1), .. crests, (176, y + 22, 1)]);
        return Cut(water, colour, 2.4, inside: Patterns.Of("sea", water.Box, "#EAF6F8", 14), shadow: (-2, 3, .3), crayon: .15);
    }

    /// <summary>A clock tower with a rooster and a penguin at its doors.</summary>
    private static string ClockTower()
    {
        var roof = SmoothShape([(-112, -288, 1), (-56, -316), (0, -392, 1), (56, -316), (112, -288, 1), (0, -298)]);
        return Light.FloorShade(0, 4, 130, .4) + Cut(RoundBox(-92, -44, 184, 46, 8), Brown, 2.8, lineWidth: 1.4, inset: 4, shadow: (5, 5, .4), crayon: .28)
            + Cut(RoundPolygon([(-76, -40), (-66, -300), (66, -300), (76, -40)], 5), "#7FAFA4", 3, lineWidth: 1.6, inset: 5,
                inside: Patterns.Of("check", (-80, -300, 80, -40), "#A9CDC2", 20, .45), shadow: (5, 6, .42), crayon: .22)
            + Cut(roof, "#C9604E", 2.8, inside: Patterns.Of("sea", roof.Box, "#E8A08E", 15, .8), shadow: (5, 5, .42), crayon: .25) + Cut(Star(0, -392, 13), Gold)
            + Group(Dial(), 0, -222) + Cut(RoundBox(-22, -152, 44, 96, 8), "#3E5A58", 2.2, lit: 0, inside: Pencil.EdgedStrip([(0, -160), (8, -88)], Gold, 3) + SmallPiece(Ellipse(9, -82, 11), Gold))
            + Door(-1) + Beast("rooster", "red", -75, -161, .6, flip: true) + Door(1) + Beast("penguin", "blue", 71, -161, .6);
    }

    private static string Dial() => Cut(Hexagon(1.16), Gold, 2.6, shadow: (4, 4, .4), crayon: .2) + Cut(Hexagon(.96), "#FFFBEC", 1.8, DarkGold) + Repeat(12, i =>
    {
        var (sin, cos) = Math.SinCos(i * Math.PI / 6);
        return Flat(Hexagon(.07).Move(33 * cos, 33 * sin), Ink);
    }) + Pencil.EdgedStrip([(0, 0), (-14, -18)], Ink, 4.4) + Pencil.EdgedStrip([(0, 0), (3, -26)], Ink, 3) + CommonParts.Pin(0, 0, 4)
        + FaceMarks.Blush(-19, 12, 5) + FaceMarks.Blush(19, 12, 5) + Pencil.Line([(-6, 16), (0, 20), (6, 16)], Ink, 2.4);

    /// <summary>
    /// `side` is -1 or 1. The ledge reaches from 58 to 150 on its side, so it begins on the tower
    /// and juts out past it. Its top at -104 is where the animals stand: `Beast` at -161 with size
    /// .6 puts their feet near it.
    /// </summary>
    private static string Door(int side) => Cut(RoundBox((side * 104) - 46, -104, 92, 11, 4), "#C08A58", 2, shadow: (3, 3, .4), crayon: .25)
        + Cut(SmoothShape([((side * 52) - 15, -104, 1), ((side * 52) - 15, -134), (side * 52, -146), ((side * 52) + 15, -134), ((side * 52) + 15, -104, 1)]), "#5A2E26", 2, lit: 0);
}
