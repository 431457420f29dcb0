using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>Draws a parcel that opens by itself, with light rising from its inside. The pattern of its paper stands for the rank.</summary>
internal sealed class OpenParcel(int rank, string colour)
{
    /// <summary>Where the unwrapped character stands.</summary>
    public const double X = 320;
    private const double Y = 838;

    /// <summary>The areas of the parcel's sides on the screen. The tips begin at 45 % of the far sides' height and end at 95 %.</summary>
    public static readonly Box FarField = (0, 380, ScreenWidth, 960), TipField = (0, 409, ScreenWidth, 699), NearField = (0, 700, ScreenWidth, 1020);

    private const string Lining = "#A8623E";

    private readonly (string Definition, string Fill) light = Light.Gradient(X, Y, 330, [(0, "#FFFEF4"), (.34, "#FFF0BC"), (.68, "#EDB873"), (1, "#A9655A")]);

    public static string Beams() => Repeat(13, i =>
    {
        OutlinePoint At(double angle)
        {
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
            return (X + 980 * cos, Y + 980 * sin);
        }
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(-164.8 + i * 12));
        // Each beam fades out before the edge of the picture.
        var (definition, fill) = Light.Gradient(X, Y, .95 * Math.Min(X / Math.Abs(cos), Y / -sin), [(0, "#FFF3C4"), (.55, "#FFF3C4"), (1, "#FFF3C4", 0)]);
        return definition + Flat(Polygon([(X, Y), At(-168 + i * 12), At(-161.6 + i * 12)]), fill, .13);
    });

    /// <summary>The inner faces of the far sides, lit from inside, and the cord that has come off. They are the same for all papers.</summary>
    public string Inside() => light.Definition + Each([-1, 1], side => Cord(CordWay(side))
        + Each(FarSides(side), far => Inner(far.Side, far.Rolled)));

    /// <summary>The tips of the far sides. They have rolled over, so that the outside of the paper is seen.</summary>
    public string Tips() => Each([-1, 1], side => Each(FarSides(side), far =>
    {
        var tip = far.Side.Rolled(far.Rolled);
        return Cut(tip, colour, 2.6, inside: OuterPattern(tip.Box), shadow: (3, 4, .45), crayon: .2);
    }));

    /// <summary>The near sides, which are lower than the far ones.</summary>
    public string NearSides() => Each([-1, 1], side => Outer(new(At(side, 0, 984), At(side, 66, 850), At(side, 286, 742), At(side, 232, 930), At(side, 70, 992)), .3)) + Outer(new((X - 104, 990), (X - 128, 900), (X, 770), (X + 128, 900), (X + 104, 990)), .34);

    private static OutlinePoint[] CordWay(int side) =>
        [.. (((double X, double Y)[])[(120, 930), (262, 880), (292, 790), (232, 706), (276, 610), (252, 520), (286, 452), (252, 410), (232, 440)]).Select(p => At(side, p.X, p.Y))];

    private static (Side Side, double Rolled)[] FarSides(int side) =>
    [
        (new(At(side, 10, 850), At(side, 30, 640), At(side, 150, 400), At(side, 216, 640), At(side, 150, 850)), .24),
        (new(At(side, 40, 870), At(side, 128, 700), At(side, 318, 560), At(side, 262, 800), At(side, 120, 900)), .26),
    ];

    private static OutlinePoint At(int side, double x, double y) => new(X + side * x, y);

    /// <summary>One side of the parcel, from its foot to its tip, which has rolled over.</summary>
    private readonly record struct Side(OutlinePoint LeftFoot, OutlinePoint Left, OutlinePoint Tip, OutlinePoint Right, OutlinePoint RightFoot)
    {
        public (OutlinePoint Left, OutlinePoint Right) Bend(double rolled) =>
            (OutlinePoint.Between(Tip, Left, rolled), OutlinePoint.Between(Tip, Right, rolled));

        public Outline Sheet(double rolled) => SmoothShape([LeftFoot with { Corner = true }, Left, Bend(rolled).Left with { Corner = true }, Bend(rolled).Right with { Corner = true },
            Right, RightFoot with { Corner = true }]);

        public Outline Rolled(double rolled)
        {
            var (left, right) = Bend(rolled);
            return RoundPolygon([left, right, OutlinePoint.Between(OutlinePoint.Between(left, right), Tip, -.92)], 5);
        }

        public string Folds(double rolled, string pencil)
        {
            var (left, right) = Bend(rolled);
            var middle = OutlinePoint.Between(left, right);
            return Pencil.Line([OutlinePoint.Between(LeftFoot, RightFoot), OutlinePoint.Between(OutlinePoint.Between(Left, Right), middle, .3),
                middle], pencil, 2, .5, .1)
                + Pencil.Line([OutlinePoint.Between(LeftFoot, RightFoot, .2), left], pencil, 1.5, .35, .1)
                + Pencil.Line([OutlinePoint.Between(LeftFoot, RightFoot, .8), right], pencil, 1.5, .35, .1);
        }
    }

    /// <summary>A side seen from inside: white paper, lit by the light in the parcel.</summary>
    private string Inner(Side side, double rolled)
    {
        var sheet = side.Sheet(rolled);
        return Lifted(sheet) + Flat(sheet, light.Fill) + Clip(sheet, side.Folds(rolled, Lining)) + Pencil.Inside(sheet, Lining, 1.6, 3, .5, 3, 7);
    }

    /// <summary>A side seen from outside.</summary>
    private string Outer(Side side, double rolled)
    {
        Outline sheet = side.Sheet(rolled), tip = side.Rolled(rolled);
        var (left, right) = side.Bend(rolled);
        string shade = Flat(Polygon([OutlinePoint.Between(side.LeftFoot, side.RightFoot), OutlinePoint.Between(left, right), right, side.Right, side.RightFoot]), "#1A0F1C", .26);
        return Lifted(sheet) + Cut(sheet, colour, 0, lineWidth: 1.6, inset: 3, inside: OuterPattern(sheet.Box) + shade + side.Folds(rolled, "#D9C7A6"), crayon: .25, lit: .26)
            + Light.DropShadow(tip, 4, 4, .5) + Xml($"""<path d="{tip}" fill="#FFF0BE" stroke="{Edge}" stroke-width="5" stroke-linejoin="round"/>""") + Flat(tip, "#FFF0BE")
            + Pencil.Inside(tip, "#C98A4E", 1.5, 2, .6);
    }

    private static string Lifted(Outline sheet) => Light.DropShadow(sheet, 6, 8, .45, 3) + Bordered(sheet, Edge, 6);

    private string OuterPattern(Box box) => Ranks.PaperPattern(rank, box, colour, 34, .62, 1.5);

    private static string Cord(OutlinePoint[] points) => Pencil.Line(points, "#8A5417", 13, .5, .05, ends: (.6, .4)) + Pencil.Line(points, "#F2C24E", 9, 1, .05, ends: (.6, .4))
        + Pencil.Line(points.Select(p => p - (1.5, 1.5)), "#FFF0B0", 2.7, .9, .05);
}
