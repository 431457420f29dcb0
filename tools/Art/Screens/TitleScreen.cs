/*
 * Draws the title screen as layers that can be taken one by one from Layers or joined into one
 * picture by Whole. Pictures are strings of drawing code, so joining order is painting order: what
 * comes later covers what came before. Whole puts the characters between the stage and the apron,
 * and the logo between the curtains and the drape. Characters and logo are not entries in Layers,
 * so code that builds the screen from the layers has to add them itself.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>Draws the title screen: the layers of its stage, and the whole screen in one picture.</summary>
internal static class TitleScreen
{
    /// <summary>
    /// Sets both the height of the crate and the lift of the villain, so that his feet stay on its
    /// top: 880 - 54 = 826.
    /// </summary>
    private const double CrateHeight = 54;
    /// <summary>
    /// Must stay above Layers, because static fields are set in the order of the text and Layers
    /// reads this one while it is being built.
    /// </summary>
    private static readonly Box Full = (0, 0, ScreenWidth, ScreenHeight);

    /// <summary>
    /// Each field is left, top, right, bottom on the screen, as curtain_right shows. Draw is a
    /// function, so a layer is only drawn when asked for. Whole looks the layers up by these names,
    /// and a name missing here makes it throw.
    /// </summary>
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["backdrop"] = (Full, Backdrop),
        ["stage"] = ((0, 40, ScreenWidth, 1080), () => Landscape.Boards(842, 1060, inside: CommonParts.Oval(326, 940, 300, 84, "#FFF0C4", .5)) + Landscape.Beam(320, 40, 90, 1000, 320)),
        ["apron"] = ((0, 990, ScreenWidth, ScreenHeight), Apron),
        ["curtain_left"] = ((0, 0, 190, 1050), () => Drapery.Side(true, 150, 1010, 520, .2)),
        ["curtain_right"] = ((ScreenWidth - 190, 0, ScreenWidth, 1050), () => Drapery.Side(false, 150, 1010, 520, .2)),
        ["drape"] = ((0, 0, ScreenWidth, 88), () => Drapery.Above(64)),
        ["subtitle"] = ((120, 340, 520, 430), () => Group(Cards.Ribbon(286, 44, "えほんの かみしばい", Teal, 23), 177, 354)),
    };

    /// <summary>The whole title screen in one picture, with characters and logo.</summary>
    public static Picture Whole() => new(Drawn("backdrop", "stage") + Company() + Drawn("apron", "curtain_left", "curtain_right")
        + Group(Logo.Draw(), 320, 250, 1.02) + Drawn("drape", "subtitle"))
    {
        Grain = Picture.ScreenGrain,
    };

    /// <summary>
    /// Paints the layers in the order of the arguments, not in the order in which Layers holds
    /// them.
    /// </summary>
    private static string Drawn(params string[] layers) => Each(layers, layer => Layers[layer].Draw());

    private static string Backdrop()
    {
        (double X, double Y, double Size)[] clouds = [(128, 500, 1), (520, 486, 1.1), (330, 452, .6)];
        (double X, double Y, double Size)[] stars = [(222, 468, 13), (432, 456, 15), (572, 556, 11), (76, 570, 11), (470, 560, 9), (176, 562, 9)];
        (double X, double Size)[] trees = [(206, 1), (440, 1.1), (136, .9), (508, 1)];
        // Goes from back to front: sky, clouds, stars, far hills, houses, trees, near hills.
        // Moving a term changes what hides what.
        return Landscape.Sky(326, 640, 640, 400, 320, 244) + Each(clouds, c => Hanging.Cloud(c.X, c.Y, c.Size, from: 0)) + Each(stars, s => Hanging.Star(s.X, s.Y, s.Size))
            + Landscape.Hills(770, 18, 4, "#9CBBA2") + Landscape.House(170, 792, 1.2, "#F3E2C4", "#C9705C") + Landscape.House(474, 790, 1.1, "#F3E2C4", "#6E93AE")
            + Each(trees, t => Landscape.Tree(t.X, 800, t.Size, "#6F9E72")) + Landscape.Hills(812, 10, 6, "#7BA182");
    }

    /// <summary>The characters on the stage, and the crumpled villain in their middle.</summary>
    private static string Company() => People.Standing("nami", 98, 880, .96) + People.Standing("momo", 548, 884, .95)
        + Light.FloorShade(326, 880, 130) + Group(Crate(), 330, 880) + Group(Villain.Draw("crumple", VillainMood.Vain), 330, 880 - CrateHeight, 1.42)
        + People.Standing("nemuru", 112, 990, .9) + People.Standing("komugi", 236, 996, .88) + People.Standing("moegi", 506, 992, .9)
        + People.Standing("hinoko", 372, 1004, 1.04, mood: "joy", movement: "win")
        + Group(TotemPictures.Of("moegi", 60, true), 584, 1012) + Group(TotemPictures.Of("hinoko", 62), 444, 1016)
            + Group(TotemPictures.Of("komugi", 58), 302, 1018);

    /// <summary>The crate on which the villain stands, so that he can be seen.</summary>
    internal static string Crate()
    {
        // Taking the height from 18 and 36 puts the lines at -36 and -18, which parts the 54 of
        // the crate into three boards of 18. They run to 130, past the sides at 116, so that they
        // reach both edges.
        string boards = Each([18, 36], y => Pencil.Line([(-130, y - CrateHeight), (0, y + 1 - CrateHeight), (130, y - CrateHeight)], "#8A6446", 2, .7, .02));
        // The box goes from -CrateHeight up to 0, so the point at which the crate is placed is the
        // ground under it. The pins sit 10 from the top and the bottom, at -44 and -10.
        return Paper.Cut(RoundBox(-116, -CrateHeight, 232, CrateHeight, 5), "#C08A58", 2.6, crayon: .3, inside: boards, shadow: (3, 4, .4))
            + Each([-102, 102], x => CommonParts.Pin(x, 10 - CrateHeight, 3) + CommonParts.Pin(x, -10, 3));
    }

    /// <summary>The bell that rings before the curtain opens. It hangs by the loop of its ribbon, which is at 0, 0.</summary>
    internal static string Bell() => Pencil.EdgedStrip([(0, 0), (-11, 14), (0, 28), (11, 14), (0, 0)], "#C9543F", 4.4)
        + Paper.Cut(Ellipse(0, 98, 10), "#B9802C", 2, shadow: (3, 3, .4), crayon: .3)
        + Paper.Cut(SmoothShape([(-41, 94, 1), (-36, 84), (-30, 50), (-16, 30), (0, 25), (16, 30), (30, 50), (36, 84), (41, 94, 1)]), Gold, 2.6, lit: .5, dim: .16, crayon: .35, shadow: (4, 4, .42),
            inside: Pencil.Line([(-44, 80), (0, 85), (44, 80)], "#AD7420", 3, .8, .04))
        + Pencil.Firm([(-19, 46), (-25, 72)], "#FFFDF4", 5, .85)
        + Group(Paper.Cut(SmoothShape([(0, 0), (-20, -12), (-22, 10)]), "#DB5A4B", 1.6, crayon: .3) + Paper.Cut(SmoothShape([(0, 0), (20, -12), (22, 10)]), "#DB5A4B", 1.6, crayon: .3)
            + Paper.Cut(Ellipse(0, 0, 6.4), "#B8453A", 1.4), 0, 27);

    /// <summary>The front of the stage with its footlights.</summary>
    private static string Apron() => Repeat(9, i => Group(Footlight(), 32 + i * 72, 1026))
        + Paper.Cut(RoundBox(-14, 1036, 668, 130, 6), Brown, 3, shadow: (-3, 5, .4), crayon: .25, lineWidth: 1.6, inset: 4, step: 8)
        + Repeat(17, i => Paper.Flat(Hexagon(.15).Move(32 + i * 36, 1050), PaleGold, .8));

    /// <summary>
    /// Drawn around its own 0, 0 and placed by Apron at a height of 1026. Its lowest points come to
    /// 1026 + 14 = 1040, and the board painted afterwards begins at 1036, so the foot of the lamp
    /// is hidden behind it.
    /// </summary>
    private static string Footlight() => Light.Glow(Ellipse(0, 0, 15, 9), "#FFE48A", 6, .8)
        + Paper.Cut(SmoothShape([(-17, 14, 1), (-14, -2), (0, -8), (14, -2), (17, 14, 1)]), "#F0BE50", 1.8, shadow: (2, 1.6, .3), crayon: .2);
}
