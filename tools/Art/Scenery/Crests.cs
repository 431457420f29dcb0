namespace Rokkaku.Art.Scenery;

/// <summary>Strips of paper whose upper edge repeats the sign of a panel: waves for the drop, flames, leaves and so on.</summary>
public static class Crests
{
    private const double Start = -110;
    private const double Width = 860;

    /// <summary>How far the strips reach beyond their width on both sides, for wide screens.</summary>
    private const double Beyond = 100;

    /// <summary>
    /// One crest between 0 and 1 from left to right; its tip is about at height 1, the valley below 0. A strip has `Many` times as many crests as
    /// one of waves, and they are `High` times as high. `Pattern` is the pattern of the paper.
    /// </summary>
    private sealed record Crest(string Pattern, double Many, double High, OutlinePoint[] Points);

    private static readonly Dictionary<string, Crest> Signs = new()
    {
        ["drop"] = new("sea", 1, 1, [(0, -.5), (.82, 1, 1)]),
        ["flame"] = new("sea", 1.34, 1.5, [(0, -.5, 1), (-.02, .2), (.08, .7), (.32, 1.3, 1), (.27, .8), (.36, .3), (.5, 0, 1), (.52, .4), (.74, .9, 1), (.71, .5), (.84, 0)]),
        ["leaf"] = new("hemp", 2.17, 1.3, [(0, -.5, 1), (-.02, .1), (.14, .6), (.5, 1.2, 1), (.86, .6), (1.02, .1)]),
        ["sun"] = new("star", 2, 1.3, [(0, -.4, 1), (.5, 1, 1)]),
        ["moon"] = new("star", 1, 1.3, [(0, -.3, 1), (.06, .6), (.34, 1), (.62, .4, 1), (.76, .7), (.96, .2)]),
        ["bell"] = new("check", 1.67, 1.4, [(0, -.5, 1), (.12, -.3), (.2, .5), (.5, 1.1), (.8, .5), (.88, -.3)]),
        ["heart"] = new("flower", 1.34, 1.3, [(0, -.5, 1), (.03, .6), (.27, 1), (.5, .45, 1), (.73, 1), (.97, .6)]),
        ["diamond"] = new("check", 1.34, 1.4, [(0, -.5, 1), (.34, 1, 1), (.66, -.5, 1), (.83, .2, 1)]),
        ["snow"] = new("flower", .84, 1, [(0, -.4), (.5, .8)]),
    };

    public static string PatternOf(Panel panel) => Signs[panel.Sign].Pattern;

    /// <summary>
    /// A strip over the whole width. If its crests are waves, `count` is their number and `rise` their height above y; other crests can differ.
    /// `shift` moves the crests by a part of their width.
    /// </summary>
    public static string Strip(Panel panel, double y, double rise, int count, string colour, double shift = 0)
    {
        const double Deep = 260;
        var crest = Signs[panel.Sign];
        int many = (int)Math.Round(count * crest.Many);
        double step = Width / many;
        int more = (int)Math.Ceiling(Beyond / step);
        double left = Start - more * step, right = Start + Width + more * step + 10;
        rise *= crest.High;
        var edge = Enumerable.Range(0, many + 2 * more + 1).SelectMany(i => crest.Points.Select(p => new OutlinePoint(left + (i + shift + p.X) * step, y - rise * p.Y, p.Corner)));
        var strip = SmoothShape([(left, y + Deep, 1), (left, y, 1), .. edge, (right, y + Deep, 1)]);
        return Light.DropShadow(strip, -5, 6, .35, 4) + Paper.Bordered(strip, Edge, 8) + Paper.Cut(strip, colour, 0, lineWidth: 1.6, inset: 3, step: 8, crayon: .12,
            inside: Patterns.Of(crest.Pattern, (left, y - rise, right, y + Deep), Lighter(colour, .45), 19, .5, 1.6));
    }
}
