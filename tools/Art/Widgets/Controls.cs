namespace Rokkaku.Art.Widgets;

/// <summary>Draws switches, sliders and text fields.</summary>
public static class Controls
{
    internal const string SliderStrip = "#E79A45";
    internal const string ScrollSlit = "#C3A27A";

    /// <summary>A slot cut into the paper, in which the parts of sliders and gauges move.</summary>
    public static string Slit(double width, double height, string colour = "#6A4A3A")
    {
        var slit = RoundBox(0, 0, width, height, height / 2);
        double deep = Math.Min(width, height) * .3;
        string shade = Xml($"""<path d="M-5 -9h{width + 10}v{deep + 8}h-{width + 10}z" fill="#2E1A16"/>""");
        return Paper.Bordered(slit, Edge, 3.6) + Paper.Flat(slit, colour) + Clip(slit, Light.Blur(shade, (-5, -9, width + 5, deep), 2));
    }

    /// <summary>A switch: its knob has a face, awake for on and asleep for off.</summary>
    public static string Toggle(bool on) => Slit(76, 36, on ? "#6E9E4E" : "#A4917E") + Group(Knob(on), on ? 59 : 17, 18);

    private static string Knob(bool awake)
    {
        const double R = 20;
        string face = awake ? CommonParts.Face(0, -1, R / 13)
            : Pencil.Firm([(-R * .46, -2), (-R * .3, 0), (-R * .14, -2)], Ink, 1.7) + Pencil.Firm([(R * .14, -2), (R * .3, 0), (R * .46, -2)], Ink, 1.7)
                + Pencil.Firm([(-2, 6), (2, 6)], Ink, 1.6);
        return Paper.Cut(Ellipse(0, 0, R), awake ? "#F8D878" : "#EADFCB", 2, shadow: (2.6, 2, .42), crayon: .2, lineWidth: 1.1) + face;
    }

    /// <summary>A white text field.</summary>
    public static string TextField(double width, double height, double radius, string line = "#B98A5A")
    {
        var well = RoundBox(0, 0, width, height, radius);
        return Xml($"""<path d="{well}" fill="#FFFCF3" stroke="{Edge}" stroke-width="4.6"/>""") + Clip(well, Cards.UpperShade(width))
            + Pencil.Inside(well, line, 1.9, .4, .9, 3, 5);
    }

    /// <summary>A text field while the player writes in it.</summary>
    public static string FocusedTextField(double width, double height) => Light.Glow(RoundBox(0, 0, width, height, 14), "#FFD56A", 6, .9, 3) + TextField(width, height, 14, "#D08A3C");

    internal static string SliderKnob() => Paper.Cut(Hexagon(.4), "#F8D878", 2, shadow: (3, 2.4, .42), crayon: .3, lineWidth: 1.2)
        + Paper.Flat(Hexagon(.15).Move(0, .8), DarkGold, .7) + Paper.Flat(Hexagon(.15), "#FFF8DC");

    internal static string ScrollStrip(double width, double length) =>
        Paper.Cut(RoundBox(0, 0, width, length, Math.Min(width, length) / 2), "#8A6446", 1.4, shadow: (1.6, 1.4, .35), lineWidth: .9, crayon: .2);

    /// <summary>The strip of paper that fills a slit from the left.</summary>
    internal static string Strip(double length, double height, string colour, double lineWidth = 1, double crayon = .35, string inside = "") => Paper.Cut(
        RoundBox(2.5, 2.5, length, height - 5, height / 2 - 2.5), colour, 0, lineWidth: lineWidth, inset: .8, crayon: crayon, lit: .25, inside: inside);
}
