using Rokkaku.Art.Icons;

namespace Rokkaku.Art.Widgets;

public enum ButtonKind
{
    /// <summary>The choice of most players. A page usually has one such button.</summary>
    Main,
    /// <summary>The way back, or another harmless choice.</summary>
    Calm,
    /// <summary>A choice that destroys something.</summary>
    Danger,
}

public enum ButtonState
{
    Ready,
    Pressed,
    Off,
}

/// <summary>Draws buttons: thick pieces of paper that go down when they are pressed.</summary>
public static class Buttons
{
    private const string White = "#FFFDF4", OffPaper = "#DDD0BA";

    private static string PaperOf(ButtonKind kind, ButtonState state) => (kind, state) switch
    {
        (_, ButtonState.Off) => OffPaper,
        (ButtonKind.Main, _) => "#E8924A",
        (ButtonKind.Calm, _) => "#F4E3C3",
        _ => Danger,
    };

    /// <summary>A button without words, which the game writes on it.</summary>
    public static string Button(double width, double height, ButtonKind kind, ButtonState state)
    {
        double lip = height > 50 ? 7 : 5, radius = Math.Min(18, height * .3);
        double down = state switch { ButtonState.Pressed => lip - 2, ButtonState.Off => lip - 3, _ => 0 };
        string paper = state == ButtonState.Pressed ? Darker(PaperOf(kind, state), .1) : PaperOf(kind, state);
        var foot = RoundBox(0, lip, width, height, radius);

        string face = Paper.Cut(RoundBox(0, 0, width, height, radius), paper, 0, lineWidth: 1.4, inset: Math.Min(4, height * .06), crayon: .25, lit: down > 0 ? .1 : .3);
        if (down == 0)
            face += Xml($"""<path d="M{radius + 2} {height * .12}H{width - radius - 2}" stroke="#FFFDF0" stroke-width="{Math.Min(3.4, height * .05)}" stroke-linecap="round" opacity=".5"/>""");
        return Light.DropShadow(foot, down > 0 ? 3 : 5, down > 0 ? 2.4 : 4, .4, 3) + Paper.Cut(foot, Darker(paper, .34), 3, Paper.NoLine) + Group(face, 0, down);
    }

    /// <summary>An icon on a thick hexagonal button around 0, 0, with an optional label below.</summary>
    public static string HexagonButton(string icon, double radius = 36, string label = "", ButtonState state = ButtonState.Ready)
    {
        var piece = Hexagon(radius / 43);
        var foot = piece.Move(0, 5);
        bool off = state == ButtonState.Off;
        string face = Paper.Cut(piece, off ? OffPaper : PaperCream, 0, BrownPencil, 1.3, 2.6, lit: .3, dim: .05)
            + (icon == "" ? "" : Group(Icon.Of(icon, radius * 1.34), extra: off ? """ opacity=".45" """ : ""));
        return Light.DropShadow(foot, 4, 3.4, .42, 2.6) + Paper.Cut(foot, Darker(PaperCream), 2.6, Paper.NoLine) + Group(face, 0, state == ButtonState.Pressed ? 3 : 0)
            + (label == "" ? "" : Text.Write(label, 0, radius * 1.07 + 17, 13.5, White, outline: "#4A3B38", outlineWidth: 2.1));
    }

    /// <summary>The closing cross of windows, around 0, 0.</summary>
    public static string Close(bool pressed = false)
    {
        const double Radius = 23;
        OutlinePoint[] cross = [(-20, -13), (-13, -20), (0, -7), (13, -20), (20, -13), (7, 0), (20, 13), (13, 20), (0, 7), (-13, 20), (-20, 13),
            (-7, 0)];
        var sign = RoundPolygon(cross.Select(p => p * (Radius * .021)), 1.6);
        var disc = Ellipse(0, 0, Radius);
        string face = Paper.Cut(disc, pressed ? Darker(Cards.RibbonRed, .1) : Cards.RibbonRed, 0, lineWidth: 1.2, inset: 2.4, crayon: .25, lit: pressed ? .1 : .25)
            + Paper.Flat(sign.Move(0, 1.4), "#8A2F2C") + Paper.Flat(sign, White);
        return Light.DropShadow(disc.Move(0, 4), 3, 2.8, .42, 2.4) + Paper.Cut(disc.Move(0, 4), Darker(Cards.RibbonRed, .36), 2.4, Paper.NoLine)
            + Group(face, 0, pressed ? 3 : 0);
    }

    /// <summary>The button to get more of something, around 0, 0.</summary>
    public static string Plus() =>
        Paper.Cut(Ellipse(0, 0, 13), Green, 1.8, shadow: (1.8, 1.5, .36), crayon: .2, lineWidth: .9, lit: .25)
        + Paper.Flat(RoundPolygon(Icon.Cross.Select(p => p * .338), 1), White);

    /// <summary>An arrow around 0, 0. It points right, and is turned clockwise by `turn` degrees.</summary>
    public static string Arrow(double turn = 0, double radius = 22)
    {
        var arrow = RoundPolygon([(-.56 * radius, -radius), (.78 * radius, 0), (-.56 * radius, radius), (-.3 * radius, 0)], radius * .2);
        return Group(Paper.Cut(arrow, "#E8924A", 2.6, crayon: .3, lineWidth: 1.2), turn: turn);
    }
}
