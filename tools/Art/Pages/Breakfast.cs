/*
 * Composes a still life from blurred shapes and shapes filled with gradients, without paper edges.
 * `Draw` joins the parts from back to front: window, desk, mug, jam and biscuit. `Soft` gives
 * blur, and `Shaded` gives roundness through a gradient with an id of its own. `Steam` is not part
 * of `Draw`; it is returned separately around its own origin, so the caller places it.
 */
namespace Rokkaku.Art.Pages;

/// <summary>
/// Draws a breakfast table as a camera sees it: nothing has a cut edge, and distant things are out of focus. Its middle square is 0 to 552.
/// </summary>
internal static class Breakfast
{
    /// <summary>
    /// `Reach` is how far a 16:9 picture extends beyond the square on either side: (981.33 - 552) /
    /// 2 = 214.67. Backgrounds must therefore run from about -215 to 767.
    /// </summary>
    public const double Side = 552, Reach = (Side * 16 / 9 - Side) / 2;
    private const string Wood = "#8A5E3E";

    public static string Draw() => Window() + Desk() + Mug(174, 262) + Jam(374, 372) + Biscuit();

    /// <summary>The steam above the mug.</summary>
    public static string Steam() => Soft(SmoothShape([(-10, 60), (-24, 24), (-4, -6), (-16, -48), (2, -62), (20, -30), (4, 4), (14, 34)]), "#F1EAD9", 6, .95);

    private static string Window()
    {
        // The fixed seed gives the same lights on every run. The values are drawn in the order
        // size, x, y, opacity, so an extra draw shifts all lights after it.
        var chance = new SeededRandom(6);
        return Fill("#F6EFD8", "#D8DCC4", "#A9B5A0", Side)
            + Soft(RoundBox(40, -60, 220, 300, 6), "#FFFDF2", 12, .95) + Soft(RoundBox(142, -60, 14, 300, 1), "#C9C3A8", 7, .8) + Soft(RoundBox(40, 92, 220, 12, 1), "#C9C3A8", 7, .8)
            + Soft(RoundBox(-190, -60, 170, 300, 6), "#FFFDF2", 12, .8) + Soft(Ellipse(470, 130, 74, 96), "#7F9E72", 16, .9) + Soft(Ellipse(424, 178, 52, 64), "#93AE80", 14, .9)
            + Soft(RoundBox(426, 206, 92, 110, 14), "#C08468", 12, .95) + Soft(Ellipse(680, 150, 60, 120), "#B9A58C", 18, .7)
            // Lights out of focus, in the form of hexagons.
            + Repeat(15, _ => Soft(Hexagon(chance.Between(.28, .6)).Move(chance.Between(250, 540), chance.Between(10, 200)), "#FFFBE8", 1.6, chance.Between(.12, .34)));
    }

    /// <summary>
    /// The grain lines move apart towards the viewer through i * i: they lie at 330, 335.4, 351.6
    /// and so on to 524.4, and grow thicker, which makes the desk look flat and receding. Shapes
    /// run 10 beyond the picture so that no end shows.
    /// </summary>
    private static string Desk() => Shaded(Polygon([(-Reach - 10, 326), (Side + Reach + 10, 300), (Side + Reach + 10, Side + 10), (-Reach - 10, Side + 10)]), "#C9A27C", "#B98E66", "#A87A54", true)
        + Repeat(7, i => Soft(RoundBox(-Reach - 10, 330 + i * i * 5.4, Side + 2 * Reach + 20, 1.6 + i * .5, 1), Wood, 1.2, .28)) + Soft(Ellipse(140, 360, 220, 26), "#F3DFBE", 20, .6);

    /// <summary>
    /// `x` and `y` are the centre of the rim. Saucer and shadows have fixed heights near 460, where
    /// the foot stands for y = 262, so another `y` would lift the mug off its saucer.
    /// </summary>
    private static string Mug(double x, double y)
    {
        // An open line, whose ends lie slightly inside the mug's side so that the body, drawn
        // later, hides them.
        var handle = SmoothShape([(x - 84, y + 40), (x - 138, y + 50), (x - 142, y + 116), (x - 80, y + 136)], false);
        var mug = SmoothShape([(x - 92, y, 1), (x - 88, y + 128), (x - 64, y + 188), (x, y + 198), (x + 64, y + 188), (x + 88, y + 128),
            (x + 92, y, 1)]);
        var thread = SmoothShape([(x - 40, y + 10), (x - 72, y + 14), (x - 80, y + 30), (x - 74, y + 62)], false);
        // Drawn around the middle of its upper edge, so it can be hung on the lower end of the
        // thread and tilted there.
        string label = Shaded(RoundBox(-17, 0, 34, 40, 3), "#FFFDF4", "#F4ECD8", "#D9CDB2", true) + Group(Signs.Of("leaf", "#7F9E72", 20), 0, 20);
        // The body is painted over the handle, then the rim closes its open top with the same half
        // width of 92. The drink is 11 narrower, which leaves the rim visible, and the thread
        // comes after both because it hangs over the edge.
        return Soft(Ellipse(x + 70, 470, 170, 26), "#5A3A28", 14, .5) + Shaded(Ellipse(x, 462, 140, 26), "#F6F3EA", "#E3DFD2", "#C3BCA8") + Soft(Ellipse(x, 457, 100, 16), "#B9B3A2", 4, .9)
            + PlainLines.Plain(handle.ToString(), "#4E7C94", 21) + Group(PlainLines.Plain(handle.ToString(), "#8DB6C6", 8, .6), -2, -4)
            + Shaded(mug, "#A9CDD8", "#6FA0B4", "#3F6A80") + Clip(mug, Soft(RoundBox(x - 70, y + 10, 16, 170, 8), "#EAF6F8", 6, .7) + Soft(RoundBox(x - 100, y + 142, 200, 12, 1), "#F4F2EA", 1, .75))
            + Shaded(Ellipse(x, y, 92, 25), "#DDEDF0", "#9CC0CC", "#5F8CA0") + Shaded(Ellipse(x, y + 3, 81, 19), "#7A3E20", "#B5662E", "#D98A44") + Soft(Ellipse(x - 20, y + 8, 40, 6), "#F2B878", 3, .6)
            + PlainLines.Plain(thread.ToString(), "#F4F0E4", 2.4) + Group(label, x - 74, y + 60, turn: -4);
    }

    /// <summary>A jar of strawberry jam.</summary>
    private static string Jam(double x, double y)
    {
        // The shoulders start at y + 14, beneath the lid, which reaches down to y + 27 and hides
        // the jar's flat top.
        var jar = SmoothShape([(x - 58, y + 14, 1), (x - 66, y + 34), (x - 66, y + 96), (x - 54, y + 114), (x, y + 120), (x + 54, y + 114), (x + 66, y + 96), (x + 66, y + 34), (x + 58, y + 14, 1)]);
        var lid = SmoothShape([(x - 64, y, 1), (x - 64, y + 18), (x, y + 27), (x + 64, y + 18), (x + 64, y, 1)]);
        // The shadow's height is fixed here too, for y = 372. Eight stripes at steps of 16 fill
        // the lid's width of 128, and the clip cuts them along its curved edge.
        return Soft(Ellipse(x + 30, 488, 96, 20), "#5A3A28", 10, .55) + Shaded(jar, "#E58A7C", "#B93C3A", "#7E2428") + Clip(jar, Soft(RoundBox(x - 52, y + 20, 11, 84, 5), "#FFF1EC", 4, .75)
                + Group(Shaded(RoundBox(-40, 0, 80, 52, 3), "#FFFDF4", "#F7EEDA", "#DCCFB2"), x + 2, y + 42) + Text.Write("いちご", x + 2, y + 75, 21, "#A63A3A"))
            + Shaded(lid, "#F4F0E4", "#DCD3C0", "#A99F8C") + Clip(lid, Repeat(8, i => Paper.Flat(RoundBox(x - 64 + i * 16, y - 4, 8, 40, 0), "#C9605A", .8)))
            + Shaded(Ellipse(x, y, 64, 15), "#FBF8EE", "#E6DECC", "#BFB49E");
    }

    /// <summary>
    /// Two equal ellipses 8 apart: the lower, darker one shows as the biscuit's thickness.
    /// </summary>
    private static string Biscuit() => Soft(Ellipse(500, 528, 52, 13), "#5A3A28", 6, .5) + Shaded(Ellipse(494, 522, 46, 14), "#B07A42", "#A66E38", "#7F5026")
        + Shaded(Ellipse(494, 514, 46, 14), "#EBC58A", "#D9A862", "#C08A48");

    /// <summary>
    /// Uses a glow without a sharp shape on top, so only the blurred form remains.
    /// </summary>
    private static string Soft(Outline shape, string colour, double blur, double opacity = 1) => Light.Glow(shape, colour, blur, opacity);

    /// <summary>A thing that looks round: its colour turns from `light` to `shade`, from left to right, or downwards if `isLevel`.</summary>
    private static string Shaded(Outline shape, string light, string colour, string shade, bool isLevel = false)
    {
        // Ids hold for the whole SVG document. With a repeated id, shapes would take the colours
        // of another gradient.
        string id = DrawingState.NewId("g");
        // Gradient positions are fractions of the shape's own bounding box, so one definition
        // suits shapes of different sizes. The middle colour sits at .4, which leaves more room
        // for the shade than for the light.
        return Xml($"""<linearGradient id="{id}" x1="0" y1="0" x2="{(isLevel ? 0 : 1)}" y2="{(isLevel ? 1 : 0)}"><stop offset="0" stop-color="{light}"/><stop offset=".4" stop-color="{colour}"/><stop offset="1" stop-color="{shade}"/></linearGradient><path d="{shape}" fill="url(#{id})"/>""");
    }

    /// <summary>
    /// Covers the full 16:9 width, from -Reach to Side + Reach, downwards from y = 0.
    /// </summary>
    private static string Fill(string light, string colour, string shade, double height) => Shaded(RoundBox(-Reach, 0, Side + 2 * Reach, height, 0), light, colour, shade);
}
