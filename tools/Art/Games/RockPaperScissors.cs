using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Games;

/// <summary>Draws the small game of rock, paper, scissors against an opponent behind a curtain.</summary>
internal static class RockPaperScissors
{
    public const double CurtainWidth = 146, CurtainHeight = 166;

    private static readonly string[] Shouts = ["#E0574A", "#E8924A", "#4F86BF"];

    /// <summary>The mat that lies on the board; 612 x 608 around 0, 0.</summary>
    public static string Mat() => Paper.Cut(RoundBox(-306, -304, 612, 608, 26), "#FBE3A6", 3.4, line: Paper.NoLine, shadow: (4, 5, .55),
            inside: Light.Rays(0, -18, 620, 22, Cream, .75) + Light.Rays(0, -18, 620, 22, "#F2BE62", .16, turn: .15))
        + Pencil.Inside(RoundBox(-295, -293, 590, 586, 18), "#C98E62", 2, 0, .75, 4, 6, .8)
        + Each([-278, 278], x => CommonParts.Pin(x, -276, 4) + CommonParts.Pin(x, 276, 4));

    /// <summary>A thick hexagonal button for one of the hands, about 190 wide around 0, 0.</summary>
    public static string Pad(Panel panel)
    {
        Outline rim = Hexagon(2), well = Hexagon(1.68, 9);
        return Light.DropShadow(rim.Move(0, 18), 8, 6, .45, 3) + Paper.Cut(rim.Move(0, 16), Darker(panel.Base, .36), 3.4, line: Paper.NoLine)
            + Paper.Cut(rim, panel.Base, 3.2, crayon: .25, lineWidth: 1.8, inset: 3.4, lit: .3)
                + Light.DropShadow(well, 0, 1.6, .55, 0, colour: panel.Dark)
            + Clip(well, Light.Radial(0, -10, 92, [(0, Mix(panel.Light, "#FFFDF2", .8)), (.6, panel.Light), (1, Mix(panel.Light, panel.Base, .6))], -92, -92, 184, 184)
                + Light.Rays(0, 30, 150, 16, "#FFFDF2", .45));
    }

    public static string Name(string word, Panel panel) => Group(Cards.Chip(word, panel.Dark, 25, width: 108, height: 44), -54, -22);

    /// <summary>The room behind the curtain, and the plank below it. The curtain hangs from 0, 0.</summary>
    public static string Booth() => Paper.Cut(RoundBox(-224, CurtainHeight, 448, 15, 7), "#C99A62", 2.4, shadow: (5, 5, .42), crayon: .3)
        + Paper.Cut(RoundBox(-CurtainWidth + 4, 0, CurtainWidth * 2 - 8, CurtainHeight, 10), "#3A1E2E", 3, line: Paper.NoLine, shadow: (6, 7, .45),
            inside: Light.Radial(0, 80, 130, [(0, "#FFE9A8"), (.6, "#E39A56"), (1, "#7A3F48")], -CurtainWidth, 0, CurtainWidth * 2, CurtainHeight) + Light.Rays(0, 90, 200, 16, Cream, .3));

    public static string Rod() => Paper.Cut(RoundBox(-CurtainWidth - 16, -13, CurtainWidth * 2 + 32, 18, 8), "#B98A56", 2.6, shadow: (4, 4, .4), crayon: .3)
        + Each([-1, 1], side => Paper.Cut(Ellipse(side * (CurtainWidth + 18), -4, 11), Gold, 2.2, crayon: .2, shadow: (2, 2, .35)))
        + Group(Cards.Chip("あいての 手", "#F5E6CB", 17, width: 126, height: 32), -63, -20);

    /// <summary>One half of the curtain, -1 for the left. Its inner edge is curved, so that the opponent can peep through the gap.</summary>
    public static string Curtain(int side)
    {
        const double Gap = 18;
        string folds = Repeat(10, i => Fold(i, 0, "#7E2F30", 3.8) + Fold(i, 6, "#E58E7C", 3.2));
        string Fold(int i, double right, string colour, double width) => Pencil.Line([(side * (14 + i * 15 + right), -2), (side * (18 + i * 14.6 + right), CurtainHeight * .5),
            (side * (14 + i * 15 + right), CurtainHeight + 2)], colour, width, .42, .05);
        return Paper.Cut(SmoothShape([(side * CurtainWidth, -2, 1), (side * Gap * .1, 0, 1), (side * Gap * .6, CurtainHeight * .26), (side * Gap * 1.25, CurtainHeight * .55),
            (side * Gap * .5, CurtainHeight * .85), (side * Gap * .2, CurtainHeight + 2, 1), (side * CurtainWidth, CurtainHeight + 2, 1)]), Palette.Curtain, 2.4, shadow: (3, 4, .4),
            inside: folds + Xml($"""<path d="M-200 {CurtainHeight - 14}H200" stroke="{Gold}" stroke-width="6"/>"""));
    }

    /// <summary>A shouted word in large letters of different colours.</summary>
    public static string Shout(string word, double size) => Each(word, (letter, i) => Group(
        Text.Write(letter.ToString(), 0, 0, size, Shouts[i / 2 % 3], outline: "#FFFDF4", outlineWidth: size * .12),
        (i - (word.Length - 1) / 2.0) * size * .92, ((double[])[0, -10, 3, -13, 0, -6])[i % 6] + size * .36, turn: ((double[])[-7, 5, -3, 6, -5, 4])[i % 6]));

    /// <summary>The paper sun that appears behind the player's hand after a victory.</summary>
    public static string Sun() => Paper.Cut(Star(0, 0, 150, .78, 9, 14), "#F7B33C", 3, shadow: (4, 5, .38), crayon: .2)
        + Paper.Cut(Star(0, 0, 120, .82, 8, 14, -77), "#FFF0B4", 2.6, line: Gold);

    /// <summary>The puff of smoke in which a hand turns into another.</summary>
    public static string Smoke() => Paper.Cut(SmoothShape(Enumerable.Range(0, 14).Select(i => Effects.EffectParts.At(i % 2 == 0 ? 74 : 52, i * 360 / 14.0))), "#FFFDF6", 2.4, line: "#C9B49A",
        lineWidth: 1.6, shadow: (4, 4, .35)) + Pencil.Line(Effects.EffectParts.Swirl(-6, 2, 30, 1.4), "#D9C8B0", 4, .8, .1);
}
