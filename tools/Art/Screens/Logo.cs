/*
 * Draws the four letters of the logo as paper hexagons that hang on threads. Draw spaces them
 * evenly around the middle and calls One for each, which centres the glyph on its panel and adds
 * the headgear that Hat chooses by the panel's name. Every part is drawn around 0, 0 and moved
 * only at the end, so One also works alone.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>Draws the game's name: four letters on hexagons, each dressed up as a character.</summary>
internal static class Logo
{
    /// <summary>
    /// Panel is the key for both the colours in Panels and the headgear in Hat. Down moves the
    /// letter below the middle line, or above it when negative.
    /// </summary>
    public sealed record Letter(char Sign, string Panel, double Turn, double Down, double Size = 97);

    /// <summary>Distance between the middles of two letters.</summary>
    private const double Step = 142;

    public static readonly IReadOnlyList<Letter> Letters = [new('ロ', "red", -8, 10, 90), new('ッ', "yellow", 4, -4, 112), new('カ', "green", -4, -4), new('ク', "blue", 8, 10)];

    /// <summary>The whole logo, about 560 x 190 around 0, 0. The letters hang on threads from above.</summary>
    public static string Draw() => Each(Letters, (letter, i) =>
    {
        // 1.5 is the middle of the indexes 0 to 3, which gives -213, -71, 71 and 213; another
        // number of letters needs another middle.
        double x = (i - 1.5) * Step;
        return Hanging.Thread(x, -330, letter.Down - 50) + Group(One(letter), x, letter.Down, turn: letter.Turn);
    });

    /// <summary>One letter of the logo around 0, 0, without its thread.</summary>
    public static string One(Letter letter)
    {
        var panel = Panels[letter.Panel];
        var (behind, hat) = Hat(letter.Panel);
        // The sign must have an outline, since the next line reads its box without a check.
        var shape = Craft.Letters.Glyph(letter.Sign, letter.Size).Shape!;
        var box = shape.Box;
        // Moves the middle of the glyph's box to x 0 and a little below y 0. A box from 20 to 80
        // in height moves by 6 - 50 = -44, so its middle lands at 6.
        var centred = shape.Move(-(box.Left + box.Right) / 2, (letter.Sign == 'ロ' ? 10 : 6) - (box.Top + box.Bottom) / 2);
        return behind + Light.DropShadow(Hexagon(1.56), 7, 6, .45, 3.4)
            + Paper.Cut(Hexagon(1.56), panel.Base, 3.6, crayon: .3, lineWidth: 1.8, inset: 3)
            + Pencil.Inside(Hexagon(1.36), Lighter(panel.Base, .5), 2, 0, .8, 4)
            + Craft.Letters.Cut(centred, "#FFFBEE", 0, panel.Dark, 6, .2, 1.4, (3, 2.6, .4)) + hat;
    }

    /// <summary>
    /// The first part goes behind the panel and the second over the letter. Any panel not named
    /// here gets the sprout, as "green" does.
    /// </summary>
    private static (string Behind, string Before) Hat(string panel) => panel switch
    {
        "red" => (Each([-43, 43], Bun), Group(Hats.Of("headband", "#FFF6E4", "#D8574A").Front, 0, -27, .84)),
        "yellow" => ("", Group(Hats.Of("bread", "#EDB648", "#FFFDF5").Front, 0, -32, .74)),
        "blue" => ("", Group(Hats.Of("captain", "#6F9FCD", "#F6F1E2").Front, 0, -34, .7)),
        _ => ("", Sprout()),
    };

    private static string Bun(int x) => Paper.Cut(Ellipse(x, -58, 21), "#8C3F39", 2.2, crayon: .3, shadow: (3, 2.4, .35),
        inside: Pencil.Firm([(x - 12, -56), (x - 2, -70), (x + 12, -62), (x + 4, -50), (x - 5, -56)], "#B5645A", 2.6, .8));

    private static string Sprout()
    {
        // Both leaves grow from 0, -64, a point on the stem, which is drawn first so that they
        // cover it.
        Outline[] leaves = [SmoothShape([(0, -64, 1), (-10, -88), (-34, -92), (-50, -80, 1), (-30, -66)]), SmoothShape([(0, -64, 1), (10, -94), (36, -102), (54, -92, 1), (32, -70)])];
        return Pencil.EdgedStrip([(0, -52), (-2, -62), (0, -70)], "#5D8A4A", 5) + Each(leaves, l => Paper.Cut(l, "#8FC268", 2.2, crayon: .3, shadow: (3, 2.4, .35)))
            + Pencil.Firm([(-4, -70), (-24, -80), (-42, -81)], Panels["green"].Dark, 1.8, .8) + Pencil.Firm([(4, -72), (26, -86), (46, -91)], Panels["green"].Dark, 1.8, .8);
    }
}
