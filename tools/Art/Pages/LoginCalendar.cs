using Rokkaku.Art.Games;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the calendar of daily login gifts.</summary>
internal static class LoginCalendar
{
    /// <summary>
    /// The field of one day, about 150 wide. The game lays the gift and its number on it. Today's field glows, and past ones are pale.
    /// </summary>
    public static string Day(string colour, bool isToday = false, bool isOver = false)
    {
        var field = Hexagon(1.6);
        return (isToday ? Light.Glow(field, "#FFC845", 14, 1, 9) : "") + Paper.Cut(field, Mix(colour, PaperCream, isOver ? .66 : .42), 3, lineWidth: 1.5, inset: 3.4, crayon: .14,
            shadow: (4, 4, .42), inside: Light.Rays(0, 0, 120, 14, "#FFFDF2", .4), edgeColour: isToday ? "#FFF3C4" : Edge);
    }

    public static string Number(string colour) => Paper.Cut(Ellipse(0, 0, 16), Darker(colour, .2), 2, shadow: (2, 2, .35), lineWidth: 1);

    /// <summary>The hexagonal sheet for up to twelve days, 592 wide.</summary>
    public static string Sheet()
    {
        var sheet = Hexagon(6.5, 7);
        return Light.DropShadow(sheet, 14, 14, .5, 3) + Paper.Cut(Hexagon(6.5, 7).Turn(2.4).Move(0, 8), Kraft, 2.6, crayon: .2, step: 8)
            + Paper.Cut(sheet, PaperCream, 3.4, Paper.NoLine, lit: .4, dim: .05, shadow: (5, 5, .4), step: 8) + Pencil.Inside(Hexagon(6.22, 7), "#C98E62", 2, 0, .75, 4, 6, .8);
    }

    /// <summary>A hand with a stamp. The middle of the stamp's face is at 0, 0.</summary>
    public static string Stamp() => Paper.Cut(RoundBox(-46, -4, 92, 10, 3), Danger, 2, shadow: (18, 8, .45)) + Paper.Cut(RoundBox(-50, -30, 100, 28, 7), "#C9824A", 2.8, crayon: .3, lineWidth: 1.4)
        + Paper.Cut(RoundBox(-14, -118, 28, 92, 12), "#A8673F", 2.6, crayon: .3, shadow: (8, 6, .4)) + Paper.Cut(Ellipse(0, -118, 20, 17), "#C9824A", 2.6, crayon: .3)
        + Group(PlayingHands.Closed(), 52, -66, 1.12, -84);

    /// <summary>The small arrow from one day to the next.</summary>
    public static string Step() => Paper.Cut(RoundPolygon([(-6, -9), (8, 0), (-6, 9), (-2, 0)], 2), "#E8924A", 1.6, lineWidth: .8, shadow: (1.6, 1.3, .3));

    /// <summary>The flower for very good work, drawn with the teacher's red pencil.</summary>
    public static string FlowerMark(double r = 42, string colour = Danger, string fill = "#F9C9BE")
    {
        double width = 2.2 * Math.Pow(r / 14, .8);
        var petals = SmoothShape(Enumerable.Range(0, 7).SelectMany(i => (OutlinePoint[])[Effects.EffectParts.At(r * .66, i * 51.4) with { Corner = true }, Effects.EffectParts.At(r, i * 51.4 + 14), Effects.EffectParts.At(r, i * 51.4 + 37)]));
        return Xml($"""<path d="{petals}" fill="{fill}" fill-opacity=".75" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"/>""")
            + Pencil.Line(Enumerable.Range(0, 20).Select(i => Effects.EffectParts.At(r * (.04 + i * 40 / 1430.0), i * 40)), colour, width * .9);
    }
}
