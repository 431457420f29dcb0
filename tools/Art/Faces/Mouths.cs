/*
 * Draws a mouth around 0, 0 and then moves it to its place on the face. `Of` finds the drawing
 * function by kind, and an unknown kind throws KeyNotFoundException. Open mouths share `Open`,
 * which paints throat, tongue and teeth in layers, and closed ones are mainly pencil lines.
 */
namespace Rokkaku.Art.Faces;

/// <summary>Draws mouths, each around its own middle.</summary>
public static class Mouths
{
    /// <summary>
    /// The shift to the right is the same for all mouths; only the distance down differs from face
    /// to face.
    /// </summary>
    private const double Right = 9;
    private const string Lip = "#6A2E26";
    private const string Throat = "#7A2F2B";
    private const string Tongue = "#E8776A";
    private const string Tooth = "#FFFDF4";

    /// <summary>
    /// The entries are functions, so a mouth is drawn only when it is asked for. To add one, keep
    /// its middle near 0, 0, because `Of` does the moving.
    /// </summary>
    private static readonly Dictionary<string, Func<string>> Kinds = new()
    {
        ["gap"] = Gap,
        ["laugh"] = () => Open([(-12, -6, 1), (0, -5), (11, -6, 1), (9, 5), (0, 10), (-9, 5)], Ellipse(0, 9, 7.5, 5.5), Teeth(-8, 5.6)),
        ["shout"] = () => Open([(-9, -7, 1), (0, -9), (9, -8, 1), (12, 5), (1, 11), (-11, 6)], Ellipse(0, 10, 8, 5.6), Teeth(-10, 6)),
        ["oh"] = () => Open([(-1, -6), (6, -1), (6.6, 7), (-1, 9), (-8.6, 7), (-8, -1)], Ellipse(-1, 9, 5, 3.6)),
        ["yawn"] = () => Open([(-1, -2.4), (3.4, .4), (2.8, 4.6), (-3, 5), (-5, 1)], Ellipse(-1, 5, 3, 2)),
        ["smile"] = () => Pencil.Line([(-9, -2), (-3, 2.6), (4, 2.6), (9, -2)], Lip, 2.4, 1),
        ["wobble"] = () => Pencil.Line([(-8, 1), (-4.5, -2), (-1, 1), (2.5, -2), (6, 1), (8.5, -1.4)], Lip, 2.3, 1, .2),
        ["line"] = () => Pencil.Line([(-6, 0), (0, .8), (6, -.4)], Lip, 2.5, 1),
        ["pout"] = () => Pencil.Line([(-6.6, 2.4), (-3, -1), (3, -1.2), (6.6, 2)], Lip, 2.6, 1) + Pencil.Line([(-2.6, 5.4), (2.6, 5.2)], Lip, 1.6, .6),
        ["cat"] = () => Pencil.Line([(-9, -2.6), (-5.6, 2), (-1, -.8), (0, -3)], Lip, 2.5, 1, .2)
            + Pencil.Line([(0, -3), (1, -.8), (5.4, 1.8), (8.6, -3)], Lip, 2.5, 1, .2),
        ["smirk"] = Smirk,
        ["grin"] = Grin,
        ["tongue"] = TongueOut,
        ["leaf"] = Stalk,
        ["lips"] = Lips,
        ["dummy"] = Dummy,
    };

    /// <summary>Draws a mouth whose middle is `down` below that of the face. An empty kind draws none, for a beard that hides the mouth.</summary>
    public static string Of(string kind, double down) => kind == "" ? "" : Group(Kinds[kind](), Right, down);

    /// <summary>
    /// Tongue and teeth may be larger than the mouth, since they are clipped to the rim. The
    /// outline comes last so that it covers their cut edges. In the laugh, the tongue reaches down
    /// to 14.5 but the rim ends near 10, so only its upper part shows.
    /// </summary>
    private static string Open(IEnumerable<OutlinePoint> rim, Outline tongue, string teeth = "")
    {
        var mouth = SmoothShape(rim);
        return Paper.Flat(mouth, Throat) + Clip(mouth, Paper.Flat(tongue, Tongue) + teeth) + Pencil.Inside(mouth, "#4E1F1E", 1.5, .2, 1, 3);
    }

    /// <summary>
    /// The box runs from -14 to 14, wider than the laugh and the shout, so the mouth cuts off its
    /// sides and top. Only the lower edge is really chosen here: for the laugh it lies at -8 + 5.6
    /// = -2.4.
    /// </summary>
    private static string Teeth(double top, double height) => Paper.Flat(RoundBox(-14, top, 28, height, 2), Tooth);

    /// <summary>A wide grin with a gap between the teeth.</summary>
    private static string Gap()
    {
        // The row reaches past both corners of the mouth, so that clipping leaves no dark slit
        // beside the teeth.
        var row = SmoothShape([(-14, -7, 1), (0, -5), (13, -7, 1), (11, -.5), (0, 1.4), (-11, -.5)]);
        // The gap is a box in the throat colour painted over the teeth, so it must follow them. It
        // spans x 1 to 5.6 and ends at y 2, just below the row's lowest point at 1.4. The cheek
        // creases are added outside `Open`, because the clip would remove them.
        return Open([(-13, -6, 1), (0, -4.4), (12, -6, 1), (8, 5), (-1, 9), (-9, 5)], Ellipse(0, 9, 7, 5),
                Paper.Flat(row, Tooth) + Paper.Flat(RoundBox(1, -6, 4.6, 8, 1), Throat))
            + Pencil.Line([(-15.5, -7.6), (-13, -5.6), (-12.5, -3)], Lip, 1.5) + Pencil.Line([(14.5, -7.6), (12, -5.6), (11.5, -3)], Lip, 1.5);
    }

    /// <summary>
    /// The line is longer than the lips at both ends and climbs to -4.6 on the right, which makes
    /// the smile one-sided.
    /// </summary>
    private static string Smirk() =>
        Paper.Flat(SmoothShape([(-8, 0, 1), (-3, -3.4), (0, -2.2), (3, -3.6), (10, -3.4, 1), (4, 3.6), (-3, 3.4)]), "#C93F58")
        + Pencil.Line([(-8.5, .2), (-2, .6), (4, 0), (11.5, -4.6)], "#6A1F30", 1.7, 1) + CommonParts.Oval(2.4, 1.9, 2, .8, "#FFD9DC", .8);

    /// <summary>A one-sided grin that shows the teeth.</summary>
    private static string Grin()
    {
        // The whole mouth is filled with the tooth colour, and clipped upright lines divide it
        // into teeth, so no throat is seen.
        var mouth = SmoothShape([(-10, -2, 1), (1, -1.6), (14, -7.6, 1), (11, 3), (1, 6), (-7, 3)]);
        return Paper.Flat(mouth, Tooth) + Clip(mouth, """<path d="M-5 -8V9M0 -8V9M5 -8V9M10 -8V9" stroke="#D9C7B4" stroke-width="1"/>""")
            + Pencil.Inside(mouth, Lip, 2.1, .2, 1, 3) + Pencil.Line([(12, -9.6), (15.4, -8), (15, -4)], Lip, 1.6);
    }

    private static string TongueOut()
    {
        // The tongue comes first and the lip line last, so that the line hides the tongue's upper
        // edge and it seems to hang out of the mouth.
        var tongue = SmoothShape([(-1, -.4, 1), (8.4, -1, 1), (9.4, 7), (4.4, 10.4), (-.4, 7)]);
        return Paper.Flat(tongue, Tongue) + Pencil.Inside(tongue, "#A03A34", 1.4, .3, 1, 3) + Pencil.Line([(4, 1), (4.6, 6)], "#B54A42", 1.2, .8)
            + Pencil.Line([(-10, -4), (-4, .6), (5, 0), (12, -5)], Lip, 2.6, 1);
    }

    /// <summary>A closed mouth that chews on a stalk with a leaf.</summary>
    private static string Stalk() => Pencil.Line([(-9, -.6), (-1, 1.6), (9, -3)], Lip, 2.6, 1)
        + Pencil.Line([(4, 0), (11, 4), (18, 2)], "#6E9A48", 2.6, 1, .1)
        + Paper.Cut(SmoothShape([(17, 3, 1), (18, -5), (28, -8, 1), (27, 1)]), "#94C26B", 1.3, lineWidth: .9);

    private static string Lips() =>
        Paper.Flat(SmoothShape([(-7, .8, 1), (-2.6, -2.6), (0, -1.6), (2.6, -2.8), (7, 0, 1), (3, 3.2), (-2.6, 3.4)]), "#C2485A")
        + Pencil.Line([(-7.6, 1.4), (0, .6), (7.6, .8)], "#6A1F30", 1.6, 1);

    /// <summary>A baby's dummy.</summary>
    private static string Dummy() => Paper.Cut(Ellipse(0, .6, 9.4, 7.4), Cream, 1.4, lineWidth: 1, shadow: (1.6, 1.2, .3))
        + Paper.Cut(Ellipse(0, .6, 4.2, 3.8), "#6FB0C8", .8, lineWidth: .8) + Pencil.Inside(Ellipse(0, 8, 5.4, 5), "#4E8FA8", 2.2, .3, 1, 3);
}
