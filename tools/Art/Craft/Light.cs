namespace Rokkaku.Art.Craft;

/// <summary>Draws shadows, glows and skies. A silhouette of one colour is blurred quickly; a whole picture takes many times longer.</summary>
public static class Light
{
    /// <summary>The soft shadow of a silhouette; light comes from above.</summary>
    public static string DropShadow(Outline shape, double down = 2.2, double blur = 1.7, double opacity = .34, double grow = 2, double right = 0, string colour = Shade) =>
        DropShadow([shape], down, blur, opacity, grow, right, colour);

    /// <summary>One common shadow for several silhouettes.</summary>
    public static string DropShadow(IReadOnlyCollection<Outline> shapes, double down = 2.2, double blur = 1.7, double opacity = .34, double grow = 2,
        double right = 0, string colour = Shade)
    {
        var box = shapes.Select(s => s.Box).Aggregate((a, b) => a.With(b)).Grown(grow).Moved(right, down);
        return Xml($"""<g opacity="{opacity}">{Blur(Silhouette(Each(shapes, s => s.Move(right, down).ToString()), colour, grow), box, blur)}</g>""");
    }

    /// <summary>A glow in the form of a shape.</summary>
    public static string Glow(Outline shape, string colour, double blur, double opacity = 1, double grow = 0) =>
        Xml($"""<g opacity="{opacity}">{Blur(Silhouette(shape.ToString(), colour, grow), shape.Box.Grown(grow), blur)}</g>""");

    /// <summary>A soft round patch of light or shade.</summary>
    public static string Patch(double x, double y, double radiusX, double radiusY, string colour, double blur, double opacity = 1)
    {
        string ellipse = CommonParts.Oval(x, y, radiusX, radiusY, colour);
        return Xml($"""<g opacity="{opacity}">{Blur(ellipse, (x - radiusX, y - radiusY, x + radiusX, y + radiusY), blur)}</g>""");
    }

    /// <summary>The faint shadow on the floor below a character or a thing.</summary>
    public static string FloorShade(double x, double y, double width = 54, double opacity = .32) => Patch(x, y, width, width * .14, Shade, 3.5, opacity);

    /// <summary>Blurs a simple picture; `box` is the rectangle that the picture covers.</summary>
    public static string Blur(string body, Box box, double blur)
    {
        string id = DrawingState.NewId("b");
        var b = box.Grown(blur * 3 + 1);
        return Xml($"""<filter id="{id}" filterUnits="userSpaceOnUse" x="{b.Left}" y="{b.Top}" width="{b.Width}" height="{b.Height}"><feGaussianBlur stdDeviation="{blur}"/></filter><g filter="url(#{id})">{body}</g>""");
    }

    /// <summary>Makes a round gradient. Returns its definition, and the fill that uses it.</summary>
    public static (string Definition, string Fill) Gradient(double x, double y, double radius, IEnumerable<GradientStop> stops)
    {
        string id = DrawingState.NewId("r");
        string all = Each(stops, s => Xml($"""<stop offset="{s.Offset}" stop-color="{s.Colour}" stop-opacity="{s.Opacity}"/>"""));
        return (Xml($"""<radialGradient id="{id}" gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="{radius}">{all}</radialGradient>"""), $"url(#{id})");
    }

    /// <summary>A rectangle, the whole screen by default, filled with a round gradient around (x, y).</summary>
    public static string Radial(double x, double y, double radius, IEnumerable<GradientStop> stops, double left = 0, double top = 0,
        double width = ScreenWidth, double height = ScreenHeight)
    {
        var (definition, fill) = Gradient(x, y, radius, stops);
        return Xml($"""{definition}<rect x="{left}" y="{top}" width="{width}" height="{height}" fill="{fill}"/>""");
    }

    /// <summary>A fan of flat rays, to stand behind the most important thing of a picture. `turn` is in radians.</summary>
    public static string Rays(double x, double y, double radius, int count, string colour, double opacity = .3, double turn = 0)
    {
        string path = Repeat(count, i =>
        {
            double step = 2 * Math.PI / count;
            var (a, b) = (Math.SinCos(i * step + turn), Math.SinCos((i + .5) * step + turn));
            return Xml($"M{x} {y}L{x + radius * a.Cos} {y + radius * a.Sin}L{x + radius * b.Cos} {y + radius * b.Sin}Z");
        });
        return Xml($"""<path d="{path}" fill="{colour}" opacity="{opacity}"/>""");
    }

    /// <summary>The dark layer between a screen and the window in front of it.</summary>
    public static string WindowBackdrop() => Radial(320, 560, 760, [(0, "#2E1A22", .58), (1, "#1E1018", .82)]);

    /// <summary>The texture of warm paper, laid over a whole picture once.</summary>
    public static string Grain(double x, double y, double width, double height, double opacity = .5)
    {
        string id = DrawingState.NewId("n");
        return Xml($"""<filter id="{id}" x="0" y="0" width="1" height="1"><feTurbulence type="fractalNoise" baseFrequency=".11" numOctaves="4" seed="4" result="n"/>""")
            + """<feDiffuseLighting in="n" lighting-color="#FFFDF6" surfaceScale="1.15" diffuseConstant="1.12"><feDistantLight azimuth="265" elevation="60"/></feDiffuseLighting></filter>"""
            + Xml($"""<g style="mix-blend-mode:multiply" opacity="{opacity}"><rect x="{x}" y="{y}" width="{width}" height="{height}" fill="#fff" filter="url(#{id})"/></g>""");
    }

    private static string Silhouette(string path, string colour, double grow) => grow == 0
        ? $"""<path d="{path}" fill="{colour}"/>"""
        : Xml($"""<path d="{path}" fill="{colour}" stroke="{colour}" stroke-width="{grow * 2}" stroke-linejoin="round"/>""");
}
