namespace Rokkaku.Art.Faces;

/// <summary>
/// Where one of the two eyes sits, how large it is beside the near one, and on which side of it the nose is.
/// Its lines are written as offsets for the near eye; everybody looks right.
/// </summary>
internal readonly record struct EyePlace(double X, double Size, int Side)
{
    public const double NearX = -10;
    public const double FarX = 27;
    public const double Height = 10;

    /// <summary>Draws both eyes, the far one a little smaller.</summary>
    public static string Both(double far, Func<EyePlace, string> draw) => draw(new(NearX, 1, 1)) + draw(new(FarX, far, -1));

    public string Bead(double radiusX, double radiusY, string iris, double right = 0, double down = 0) =>
        Eyes.Bead(X + right, Height + down, radiusX * Size, radiusY, iris);

    public string Dot(double right, double down, double radius, string colour = "#fff") => Bits.Dot(X + right * Size, Height + down, radius * Size, colour);

    public string Line(IEnumerable<Spot> spots, string colour, double width, double opacity = 1, double taper = .25, (double Start, double End) ends = default) =>
        Pencil.Line(At(spots), colour, width, opacity, taper, ends: ends);

    /// <summary>A line that runs the other way round at the far eye, so that both belong to the nose.</summary>
    public string FacingLine(IEnumerable<Spot> spots, string colour, double width, double opacity = 1, double taper = .25, (double Start, double End) ends = default) =>
        Pencil.Line(Facing(spots), colour, width, opacity, taper, ends: ends);

    public Outline Shape(IEnumerable<Spot> spots) => Blob(At(spots));

    public Outline FacingShape(IEnumerable<Spot> spots) => Blob(Facing(spots));

    public Outline Oval(double radiusX, double radiusY, double down = 0) => Ellipse(X, Height + down, radiusX * Size, radiusY);

    private IEnumerable<Spot> At(IEnumerable<Spot> spots) => Placed(spots, X, Size);

    private IEnumerable<Spot> Facing(IEnumerable<Spot> spots) => Placed(spots, X, Size * Side);

    private static IEnumerable<Spot> Placed(IEnumerable<Spot> spots, double x, double size) =>
        spots.Select(spot => spot with { X = x + spot.X * size, Y = Height + spot.Y });
}
