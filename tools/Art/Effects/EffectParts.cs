namespace Rokkaku.Art.Effects;

/// <summary>Parts that several effects share: pleated paper, paper with a hole for a face, and spirals.</summary>
internal static class EffectParts
{
    public static OutlinePoint At(double radius, double degrees)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(degrees));
        return (radius * cos, radius * sin);
    }

    /// <summary>Points of a wavy circle: every second one lies further in, at the part `inner` of the radius.</summary>
    public static IEnumerable<OutlinePoint> Wavy(int count, double radius, double inner, double flat = 1) =>
        Enumerable.Range(0, count).Select(i => At(radius * (i % 2 == 0 ? 1 : inner), i * 360.0 / count))
            .Select(p => new OutlinePoint(p.X, p.Y * flat));

    /// <summary>A fan of pleated paper from one angle to another. A full circle makes a rosette.</summary>
    public static string Ring(double from, double to, int folds, IReadOnlyList<string> stripes, double start = 0, double end = 360)
    {
        double Angle(int i) => start + (end - start) * i / folds;
        OutlinePoint[] inner = [.. Enumerable.Range(0, folds + 1).Select(i => At(from, Angle(i)))];
        OutlinePoint[] outer = [.. Enumerable.Range(0, folds + 1).Select(i => At(i % 2 == 0 ? to * .9 : to, Angle(i)))];
        var whole = Polygon([.. outer, .. inner.Reverse()]);
        return Light.DropShadow(whole, 3, 2.6, .4, 1.8) + Paper.Bordered(whole, Edge, 3.6) + Repeat(folds, i =>
        {
            string colour = stripes[i / 2 % stripes.Count];
            return Paper.Flat(Polygon([inner[i], outer[i], outer[i + 1], inner[i + 1]]), i % 2 == 0 ? Darker(colour, .16) : Lighter(colour, .25));
        });
    }

    /// <summary>A piece of paper with a hole, which leaves a face free. `inside` is drawn on the paper.</summary>
    public static string Holed(Outline paper, Outline hole, string colour, string inside = "")
    {
        const double EdgeWidth = 4;
        var shape = paper.With([hole]);
        string id = DrawingState.NewId("c"), path = shape.ToString();
        string Around(string paint, string more = "") =>
            Xml($"""<path d="{path}" fill="{paint}" fill-rule="evenodd" stroke="{paint}" stroke-width="{EdgeWidth}" stroke-linejoin="round"{more}/>""");
        return $"""<g opacity=".42">{Light.Blur(Around(Shade, " transform=\"translate(0 3)\""), paper.Box.Grown(4), 2.6)}</g>""" + Around(Edge)
            + Paper.Lit(path, colour, .3, Darker(colour, .14), " fill-rule=\"evenodd\"")
            + $"""<clipPath id="{id}"><path d="{path}" clip-rule="evenodd"/></clipPath><g clip-path="url(#{id})">{inside}</g>"""
            + Pencil.Inside(paper, PencilOf(colour), 1.2, 1.8, .75, step: 3);
    }

    public static OutlinePoint[] Swirl(double x, double y, double to, double turns = 2.2, double start = 0, double from = 3)
    {
        const int Steps = 40;
        return [.. Enumerable.Range(0, Steps + 1).Select(i => new OutlinePoint(x, y)
            + At(from + (to - from) * i / Steps, double.RadiansToDegrees(start) + turns * 360 * i / Steps))];
    }
}
