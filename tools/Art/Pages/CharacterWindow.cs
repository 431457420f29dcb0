using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws a character in a list: at a window whose paper shows the rank, with a plate at its lower edge. 134 x 126 from 0, 0.</summary>
internal static class CharacterWindow
{
    public const double Width = 134, Height = 126;
    private const double Size = Width / 172, FaceX = Width * .49, FaceY = Height * .565;

    private static readonly Outline Frame = RoundBox(0, 0, Width, Height, 9);

    public static string Ground(Panel panel, int rank)
    {
        var (definition, fill) = Light.Gradient(Width / 2, Height * .5, Width * .64,
            [(0, Mix(panel.Light, "#FFFDF2", .55)), (.6, Mix(panel.Light, panel.Base, .2)), (1, Mix(panel.Light, panel.Base, .75))]);
        return Paper.Bordered(Frame, Edge, 4.6) + definition + Paper.Flat(Frame, fill)
            + Clip(Frame, Ranks.PaperPattern(rank, (0, 0, Width, Height), Mix(panel.Base, panel.Light, .3), 21, .5, 1.2)) + Recess();
    }

    /// <summary>The character who looks out of the window. Hats rise a little above the frame.</summary>
    public static string Person(string name, string mood = "") =>
        Clip(RoundPolygon([(1, -30), (Width - 1, -30), (Width - 1, Height), (1, Height)], 6),
            Group(People.Shoulders(name, mood, (FaceY + 12) / Size), FaceX, FaceY, Size));

    /// <summary>The silhouette of a character whom the player doesn't have yet.</summary>
    public static string Shadow(string name)
    {
        var recipe = CharacterData.Characters[name];
        var head = BoardPiece.LowHead(recipe, (FaceY - 8) / Size, false);
        Outline[] body = [.. head.Shapes, SmoothShape([(-62, 130, 1), (-50, 62), (0, 44), (50, 62), (62, 130, 1)])];
        return Lit(Panels[recipe.Panel]) + Silhouette(Each(body, shape => shape.Resize(Size).Move(FaceX, FaceY).ToString()), Panels[recipe.Panel]);
    }

    /// <summary>The plate at the window's lower edge. The game lays the rank, the words and the panel's sign on it.</summary>
    public static string Plate() => Paper.Cut(RoundBox(12, 0, Width - 22, 27, 8), PaperCream, 2, BrownPencil, 1.1, 2.6, lit: .3, dim: .04, shadow: (2.6, 2.2, .42));

    public static string Sign(Panel panel) => Paper.Cut(Ellipse(0, 0, 12), panel.Dark, 1.8, lineWidth: .9, shadow: (1.8, 1.5, .35)) + Signs.Of(panel.Sign, Edge, 15.5);

    /// <summary>A character's face in a round window. Hats and hair reach over its edge.</summary>
    public static string Medal(string name, double radius = 36)
    {
        var panel = Panels[CharacterData.Characters[name].Panel];
        var rim = Ellipse(0, 0, radius);
        var room = SmoothShape([(-radius * 1.6, -radius * 3, 1), (radius * 1.6, -radius * 3, 1), (radius * 1.6, radius * .3, 1), (radius * .92, radius * .38, 1), (radius * .7, radius * .7),
            (0, radius * .99), (-radius * .7, radius * .7), (-radius * .92, radius * .38, 1), (-radius * 1.6, radius * .3, 1)]);
        var (definition, fill) = Light.Gradient(0, -radius * .1, radius * 1.1, [(0, Mix(panel.Light, "#FFFDF2", .6)), (.6, panel.Light), (1, Mix(panel.Light, panel.Base, .6))]);
        return Light.DropShadow(rim, 3, 2.6, .4, radius * .05) + Paper.Bordered(rim, Edge, radius * .1) + definition + Paper.Flat(rim, fill)
            + Clip(room, Group(People.Shoulders(name, "", 66), -radius * .02, radius * .13, radius / 56)) + Pencil.Inside(rim, panel.Dark, 1.3, .6, .6, step: 3);
    }

    /// <summary>A marble with a character's face in it, which the player gets for meeting the character again.</summary>
    public static string Marble(string name, double r = 46)
    {
        var recipe = CharacterData.Characters[name];
        var panel = Panels[recipe.Panel];
        var head = BoardPiece.LowHead(recipe, 82, false);
        var ball = Ellipse(0, 0, r);
        double k = r / 46;
        string Swirl(double y, string colour, double width) => Pencil.Line([(-r, y * k), (-r * .4, (y + 9) * k), (r * .2, (y - 3) * k), (r, (y + 5) * k)], colour, width * k);
        return Light.Patch(4 * k, r + 2 * k, r * .7, r * .16, Shade, 3, .4) + Paper.Cut(ball, panel.Light, 2.2, panel.Dark, 1.3, shadow: (4, 4, .4), inside:
            Light.Radial(0, -r * .2, r * 1.25, [(0, Mix(panel.Light, "#FFFFFF", .7)), (.6, panel.Light), (1, panel.Base)], -r, -r, 2 * r, 2 * r)
            + Group(head.Back + head.Front, 0, 3 * k, .58 * k) + Swirl(31, Lighter(panel.Base, .3), 7) + Swirl(38, "#F7D774", 5) + Swirl(45, panel.Dark, 7)
            + CommonParts.Dot(0, 0, r, panel.Base, .16) + Group(CommonParts.Oval(0, 0, 13 * k, 7 * k, "#fff", .9), -18 * k, -27 * k, turn: -34) + CommonParts.Dot(27 * k, 23 * k, 3.6 * k, "#fff", .8));
    }

    private static string Lit(Panel panel)
    {
        var (definition, fill) = Light.Gradient(Width / 2, Height * .46, Width * .7,
            [(0, "#FFFFF2"), (.4, Mix("#FFEFC0", panel.Light, .2)), (1, Mix("#F0B868", panel.Light, .3))]);
        return Paper.Bordered(Frame, Edge, 4.6) + definition + Paper.Flat(Frame, fill);
    }

    private static string Silhouette(string path, Panel panel)
    {
        string ink = Mix(panel.Dark, "#5A3A38", .55), bars = Xml($"M{Width / 2} 0V{Height}M0 {Height * .46}H{Width}");
        string shape = $"""<path d="{path}" fill="{ink}" stroke="{ink}" stroke-width="5" stroke-linejoin="round"/>""";
        return Clip(Frame, $"""<g opacity=".18">{Light.Blur(shape, (-20, -20, Width + 20, Height + 20), 4.5)}</g><g opacity=".66">{Light.Blur(shape, (-20, -20, Width + 20, Height + 20), 1.1)}</g>"""
            + $"""<path d="{bars}" stroke="#A87448" stroke-width="3"/><path d="{bars}" stroke="#E3BC8A" transform="translate(-1 -1)"/>""");
    }

    /// <summary>The shadow that the frame throws into the window.</summary>
    private static string Recess() => Clip(Frame, Light.Blur(Xml($"""<path d="M-9 -14H{Width + 9}V7H-9Z" fill="#3A1E18"/>"""), (-9, -14, Width + 9, 7), 5));
}
