namespace Rokkaku.Art.Faces;

/// <summary>
/// The place of one of the two eyes, its size relative to the near eye, and the side on which the nose is. The lines of an eye are given as
/// offsets for the near one. All faces look right.
/// </summary>
internal readonly record struct EyePlace(double X, double Size, int Side)
{
    public const double NearX = -10;
    public const double FarX = 27;
    public const double Height = 10;

    /// <summary>Draws both eyes. `far` is the size of the far one, which is a little smaller.</summary>
    public static string Both(double far, Func<EyePlace, string> draw) => draw(new(NearX, 1, 1)) + draw(new(FarX, far, -1));

    public string Bead(double radiusX, double radiusY, string iris, double right = 0, double down = 0) =>
        Eyes.Bead(X + right, Height + down, radiusX * Size, radiusY, iris);

    public string Dot(double right, double down, double radius, string colour = "#fff") => CommonParts.Dot(X + right * Size, Height + down, radius * Size, colour);

    public string Line(IEnumerable<OutlinePoint> spots, string colour, double width, double opacity = 1, double taper = .25, (double Start, double End) ends = default) =>
        Pencil.Line(At(spots), colour, width, opacity, taper, ends: ends);

    /// <summary>Draws a line that is mirrored at the far eye, for lines that slant towards the nose.</summary>
    public string FacingLine(IEnumerable<OutlinePoint> spots, string colour, double width, double opacity = 1, double taper = .25, (double Start, double End) ends = default) =>
        Pencil.Line(Facing(spots), colour, width, opacity, taper, ends: ends);

    public Outline Shape(IEnumerable<OutlinePoint> spots) => SmoothShape(At(spots));

    public Outline FacingShape(IEnumerable<OutlinePoint> spots) => SmoothShape(Facing(spots));

    public Outline Oval(double radiusX, double radiusY, double down = 0) => Ellipse(X, Height + down, radiusX * Size, radiusY);

    private IEnumerable<OutlinePoint> At(IEnumerable<OutlinePoint> spots) => Placed(spots, X, Size);

    private IEnumerable<OutlinePoint> Facing(IEnumerable<OutlinePoint> spots) => Placed(spots, X, Size * Side);

    private static IEnumerable<OutlinePoint> Placed(IEnumerable<OutlinePoint> spots, double x, double size) =>
        spots.Select(spot => spot with { X = x + spot.X * size, Y = Height + spot.Y });
}
