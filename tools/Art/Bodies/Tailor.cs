namespace Rokkaku.Art.Bodies;

/// <summary>
/// Cuts clothes for one body, whose waist is at 0, 0. `w` is the body's width as a part of the usual one, `top` the height of the
/// shoulders (above the waist, so below 0), `leg` the length of the legs.
/// </summary>
internal sealed partial class Tailor(double w, double top, double leg, string cloth, string trim, string skin)
{
    private const string Cotton = "#FFF3DC";
    private const string CottonPencil = "#C9A57A";
    private const string White = "#FFFDF6";

    /// <summary>Clothes with sleeves in the main colour and bare legs.</summary>
    private Outfit Wear(string hips, string chest) => new() { Hips = hips, Chest = chest, Sleeve = cloth, Cuff = trim, Thigh = skin, Shin = skin };

    private Outfit Wear(string hips, string chest, string trousers) => Wear(hips, chest) with { Thigh = trousers, Shin = trousers };

    /// <summary>The outline of clothes for the upper body; `flare` widens it at the waist.</summary>
    private Outline Torso(double flare = 0) => SmoothShape([
        (-8, top - 3), (9, top - 3), (21 * w, top + 7), (24 * w, top * .45), (24 * w + flare, 5), (0, 9), (-24 * w - flare, 5), (-25 * w, top * .45), (-22 * w, top + 7)]);

    /// <summary>Short trousers around the hips, down to `low`.</summary>
    private Outline Shorts(double waist, double hem, double low, double middle = 20) => RoundPolygon([
        (-waist * w, -3), (waist * w, -3), (hem * w, low - 4), (13, low), (2, middle), (-12, low), (-hem * w, low - 4)], 4);

    /// <summary>A strip of one colour and even width.</summary>
    private static string Band(IEnumerable<OutlinePoint> points, string colour, double width, double opacity = 1, bool smooth = true) =>
        Pencil.Line(points, colour, width, opacity, .02, smooth: smooth);

    /// <summary>A strip with a cut edge; `edge` is the width of strip and edge together.</summary>
    private static string Ribbon(OutlinePoint[] points, string colour, double width, double edge) =>
        Band(points, Edge, edge) + Band(points, colour, width);

    /// <summary>The folds of a skirt between the heights `from` and `to`. At the top they are half as far apart as at the bottom.</summary>
    private static string Folds(double[] places, double from, double to, string colour, double width, double opacity) =>
        Pencil.Strands(places.Select(x => new OutlinePoint[] { (x * .5, from), (x, to) }), colour, width, opacity);

    private static string Inside(IEnumerable<OutlinePoint> points, string colour) => Paper.Flat(SmoothShape(points), colour);
}
