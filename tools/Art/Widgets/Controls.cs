using Rokkaku.Art.Icons;

namespace Rokkaku.Art.Widgets;

/// <summary>What is set and written.</summary>
public static class Controls
{
    internal const string SliderStrip = "#E79A45";
    internal const string ScrollSlit = "#C3A27A";

    /// <summary>A slot cut into the paper; things slide in it.</summary>
    public static string Slit(double width, double height, string colour = "#6A4A3A")
    {
        var slit = RoundBox(0, 0, width, height, height / 2);
        double deep = Math.Min(width, height) * .3;
        string shade = Xml($"""<path d="M-5 -9h{width + 10}v{deep + 8}h-{width + 10}z" fill="#2E1A16"/>""");
        return Paper.Bordered(slit, Edge, 3.6) + Paper.Flat(slit, colour) + Clip(slit, Light.Blur(shade, (-5, -9, width + 5, deep), 2));
    }

    /// <summary>Awake or asleep.</summary>
    public static string Toggle(bool on, double width = 76, double height = 36) =>
        Slit(width, height, on ? "#6E9E4E" : "#A4917E") + Group(Knob(on, height / 2 + 2), on ? width - height / 2 + 1 : height / 2 - 1, height / 2);

    private static string Knob(bool awake, double r)
    {
        string face = awake ? Bits.Face(0, -1, r / 13)
            : Pencil.Firm([(-r * .46, -2), (-r * .3, 0), (-r * .14, -2)], Ink, 1.7) + Pencil.Firm([(r * .14, -2), (r * .3, 0), (r * .46, -2)], Ink, 1.7)
                + Pencil.Firm([(-2, 6), (2, 6)], Ink, 1.6);
        return Paper.Cut(Ellipse(0, 0, r), awake ? "#F8D878" : "#EADFCB", 2, shadow: (2.6, 2, .42), crayon: .2, lineWidth: 1.1) + face;
    }

    /// <summary>A white hollow to write in.</summary>
    public static string Well(double width, double height, double radius, string line = "#B98A5A")
    {
        var well = RoundBox(0, 0, width, height, radius);
        return Xml($"""<path d="{well}" fill="#FFFCF3" stroke="{Edge}" stroke-width="4.6"/>""") + Clip(well, Cards.UpperShade(width))
            + Pencil.Inside(well, line, 1.9, .4, .9, 3, 5);
    }

    public static string CheckBox(bool on, double size = 34, string label = "") => Well(size, size, 8)
        + (on ? Group(Icon.Of("confirm", size * 1.18), size * .56, size * .4) : "")
        + (label == "" ? "" : Text.Write(label, size + 12, size * .5 + 7, 19, Ink, Anchor.Start, 800));

    public static string TextField(double width, string text = "", string hint = "", bool focus = false, double height = 56, bool caret = true)
    {
        string glow = focus ? Light.Glow(RoundBox(0, 0, width, height, 14), "#FFD56A", 6, .9, 3) : "";
        string words = text != "" ? Text.Write(text, 20, height / 2 + 9, 25, Ink, Anchor.Start) : Text.Write(hint, 20, height / 2 + 9, 20, "#B39C86", Anchor.Start, 700);
        string line = Xml($"""<path d="M{24 + Text.Width(text, 25)} {height * .24}V{height * .76}" stroke="{Danger}" stroke-width="3" stroke-linecap="round"/>""");
        return glow + Well(width, height, 14, focus ? "#D08A3C" : "#B98A5A") + words + (focus && caret ? line : "");
    }

    /// <summary>Its knob is the game's hexagon.</summary>
    public static string Slider(double width, double part, double height = 14)
    {
        double x = 15 + (width - 30) * part;
        return Slit(width, height) + Strip(x, height, SliderStrip, .9, .3) + Group(SliderKnob(), x, height / 2);
    }

    internal static string SliderKnob() => Paper.Cut(Hexagon(.4), "#F8D878", 2, shadow: (3, 2.4, .42), crayon: .3, lineWidth: 1.2)
        + Paper.Flat(Hexagon(.15).Move(0, .8), DarkGold, .7) + Paper.Flat(Hexagon(.15), "#FFF8DC");

    /// <summary>`at` is how far it stands, `part` how much of the list is seen.</summary>
    public static string ScrollBar(double height, double at = 0, double part = .4)
    {
        double length = (height - 6) * part;
        string grip = Each([-5, 0, 5], y => Pencil.Firm([(3, length / 2 + y), (7, length / 2 + y)], "#E8CFA2", 1.5));
        return Slit(14, height, ScrollSlit) + Group(ScrollStrip(10, length) + grip, 2, 3 + (height - 6 - length) * at);
    }

    internal static string ScrollStrip(double width, double length) =>
        Paper.Cut(RoundBox(0, 0, width, length, Math.Min(width, length) / 2), "#8A6446", 1.4, shadow: (1.6, 1.4, .35), lineWidth: .9, crayon: .2);

    /// <summary>The strip of paper that fills a slit from the left.</summary>
    internal static string Strip(double length, double height, string colour, double lineWidth = 1, double crayon = .35, string inside = "") => Paper.Cut(
        RoundBox(2.5, 2.5, length, height - 5, height / 2 - 2.5), colour, 0, lineWidth: lineWidth, inset: .8, crayon: crayon, lit: .25, inside: inside);
}
