namespace Rokkaku.Art.Craft;

/// <summary>Makes the outlines of common shapes.</summary>
public static class Shapes
{
    /// <summary>A smooth curve through points; a point written (x, y, 1) is a corner.</summary>
    public static Outline SmoothShape(IEnumerable<OutlinePoint> points, bool closed = true)
    {
        var spots = points.Select(Bend).ToArray();
        var directions = new OutlinePoint?[spots.Length];
        for (int i = 0; i < spots.Length; i++)
            if (!spots[i].Corner && (closed || i > 0 && i < spots.Length - 1))
                directions[i] = Tangent(spots[(i + spots.Length - 1) % spots.Length], spots[i], spots[(i + 1) % spots.Length]);
        var curves = new Curve[closed ? spots.Length : spots.Length - 1];
        for (int i = 0; i < curves.Length; i++)
        {
            int next = (i + 1) % spots.Length;
            curves[i] = Bow(spots[i], spots[next], directions[i], directions[next]);
        }
        return new(curves, closed);
    }

    public static Outline Polygon(IEnumerable<OutlinePoint> points) => SmoothShape(points.Select(p => p with { Corner = true }));

    public static Outline Ellipse(double x, double y, double radiusX, double? radiusY = null, double turn = 0)
    {
        var ellipse = SmoothShape(Enumerable.Range(0, 8).Select(i => Math.SinCos(i * Math.PI / 4))
            .Select(a => new OutlinePoint(x + radiusX * a.Cos, y + (radiusY ?? radiusX) * a.Sin)));
        return turn == 0 ? ellipse : ellipse.Turn(turn, x, y);
    }

    /// <summary>A circle that lies flat. `tilt` is its visible height as a part of its width.</summary>
    public static Outline FlatCircle(double x, double y, double radius, double tilt) => Ellipse(x, y, radius).Resize((1, tilt), x, y);

    /// <summary>A box with round corners; (x, y) is its upper left corner.</summary>
    public static Outline RoundBox(double x, double y, double width, double height, double radius)
    {
        double r = Math.Min(radius, Math.Min(width / 2, height / 2)), k = r * .4477, right = x + width, low = y + height;
        return new([
            Curve.Straight((x + r, y), (right - r, y)), new((right - r, y), (right - k, y), (right, y + k), (right, y + r)),
            Curve.Straight((right, y + r), (right, low - r)), new((right, low - r), (right, low - k), (right - k, low), (right - r, low)),
            Curve.Straight((right - r, low), (x + r, low)), new((x + r, low), (x + k, low), (x, low - k), (x, low - r)),
            Curve.Straight((x, low - r), (x, y + r)), new((x, y + r), (x, y + k), (x + k, y), (x + r, y))]);
    }

    public static Outline RoundPolygon(IEnumerable<OutlinePoint> points, double radius)
    {
        const double Pull = .6;
        var spots = points.Select(Bend).ToArray();
        var corners = spots.Select((p, i) => Corner(spots[(i + spots.Length - 1) % spots.Length], p, spots[(i + 1) % spots.Length], radius)).ToArray();
        var curves = new List<Curve>();
        for (int i = 0; i < spots.Length; i++)
        {
            var (start, end) = corners[i];
            curves.Add(new(start, OutlinePoint.Between(start, spots[i], Pull), OutlinePoint.Between(end, spots[i], Pull), end));
            curves.Add(Curve.Straight(end, corners[(i + 1) % spots.Length].Start));
        }
        return new(curves);
    }

    /// <summary>
    /// A star. `inner` is the distance of its inner corners as a part of the radius. `DrawingState.Warp` moves it, but doesn't bend it.
    /// </summary>
    public static Outline Star(double x, double y, double radius, double inner = .5, double soft = 0, int points = 5, double turn = -90)
    {
        var middle = Bend((x, y));
        var spots = Enumerable.Range(0, 2 * points).Select(i =>
        {
            var (sin, cos) = Math.SinCos(double.DegreesToRadians(turn + i * 180.0 / points));
            double r = i % 2 == 0 ? radius : radius * inner;
            return new OutlinePoint(middle.X + r * cos, middle.Y + r * sin);
        });
        return DrawingState.Unwarped(() => RoundPolygon(spots, soft == 0 ? radius * .28 : soft));
    }

    /// <summary>The corners of a board piece, which is 98 x 98 around 0, 0.</summary>
    public static readonly IReadOnlyList<OutlinePoint> HexagonCorners =
        [(0, -46), (45.5, -23.5), (45.5, 23.5), (0, 46), (-45.5, 23.5), (-45.5, -23.5)];

    /// <summary>The outline of a board piece, or a smaller or larger one like it.</summary>
    public static Outline Hexagon(double scale = 1, double radius = 9) => RoundPolygon(HexagonCorners.Select(p => p * scale), radius * scale);

    public static Outline Drop(double x, double y, double r) => SmoothShape([
        (x, y - r * 1.75, 1), (x + r * .62, y - r * .55), (x + r, y + r * .25), (x, y + r * 1.15), (x - r, y + r * .25), (x - r * .62, y - r * .55)]);

    /// <summary>A soft strip of paper from (0, 0) down. Its ends are twice as wide as `above` and `below`.</summary>
    public static Outline SoftStrip(double length, double above, double below)
    {
        double middle = (above + below) / 2 + .4;
        return SmoothShape([(-above, 0), (0, -above * .9), (above, 0), (middle, length * .5), (below, length), (0, length + below * .9),
            (-below, length), (-middle, length * .5)]);
    }

    /// <summary>Returns where `DrawingState.Warp` moves a point, or the point itself if that isn't set.</summary>
    public static OutlinePoint Bend(OutlinePoint p) => DrawingState.Warp is { } warp ? warp(p) with { Corner = p.Corner } : p;

    /// <summary>The direction of a curve at a point. The nearer neighbour counts more, as on a circle through the three points.</summary>
    private static OutlinePoint Tangent(OutlinePoint before, OutlinePoint at, OutlinePoint after)
    {
        double a = OutlinePoint.Distance(before, at), c = OutlinePoint.Distance(at, after);
        var sum = OutlinePoint.Direction(before, at) * (c == 0 ? 1 : c) + OutlinePoint.Direction(at, after) * (a == 0 ? 1 : a);
        return sum * (1 / (sum.Length == 0 ? 1e-6 : sum.Length));
    }

    private static Curve Bow(OutlinePoint a, OutlinePoint b, OutlinePoint? leave, OutlinePoint? arrive)
    {
        var chord = OutlinePoint.Direction(a, b);
        var from = leave ?? (arrive is { } end ? Mirrored(end, chord) : chord);
        var to = arrive ?? (leave is { } start ? Mirrored(start, chord) : chord);
        double length = OutlinePoint.Distance(a, b);
        return new(a, a + from * Handle(length, from, chord), b - to * Handle(length, to, chord), b);
    }

    private static OutlinePoint Mirrored(OutlinePoint t, OutlinePoint chord) => chord * (2 * (t.X * chord.X + t.Y * chord.Y)) - t;

    private static double Handle(double length, OutlinePoint t, OutlinePoint chord) =>
        length * 2 / (3 * (1 + Math.Max(-.2, t.X * chord.X + t.Y * chord.Y)));

    private static (OutlinePoint Start, OutlinePoint End) Corner(OutlinePoint before, OutlinePoint at, OutlinePoint after, double radius)
    {
        double a = OutlinePoint.Distance(at, before), c = OutlinePoint.Distance(at, after), r = Math.Min(radius, Math.Min(a / 2, c / 2));
        return (OutlinePoint.Between(at, before, r / a), OutlinePoint.Between(at, after, r / c));
    }
}
