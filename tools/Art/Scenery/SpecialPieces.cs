/*
 * Maps names to drawing functions for pieces, loose things and covers, all centred near 0, 0.
 * `Kinds` starts with the fixed entries, and the static constructor adds a crystal for each panel
 * and a boxed face for each villain. `Of` looks up a name and draws it anew on each call. Entries
 * that need a box pass their thing through `Boxed`, while things and covers are returned without
 * one, to be laid over something else.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Villains;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws pieces without a character's face. Whole pieces have a box of their own, things lie in the box of any panel, and covers lie
/// over the face of any character.
/// </summary>
public static class SpecialPieces
{
    /// <summary>Size of the window in a box, as a part of the box.</summary>
    private const double Inside = .83;

    /// <summary>
    /// These two panels belong to this class and are not in `Panels`, so the loop over `Panels`
    /// makes no crystals of them.
    /// </summary>
    private static readonly Panel Cardboard = new("#C9A06C", "#F3E0BC", "#8A6446", "");
    private static readonly Panel Slate = new("#8A8496", "#D9D3E2", "#57505F", "");

    private static readonly OrderedDictionary<string, Func<string>> Kinds = new()
    {
        ["bomb"] = Bomb.Draw,
        ["bomb_thing"] = Bomb.Alone,
        ["rocket_thing"] = Rocket,
        ["parcel"] = () => Boxed(Cardboard, Parcel()),
        ["parcel_thing"] = Parcel,
        ["scrap"] = () => Boxed(Slate, Scrap()),
        ["stone"] = () => Boxed(Cardboard, Nailed()),
        ["charge_thing"] = () => Group(Icons.Icon.Of("orb", 62)),
        ["bubble_cover"] = Bubble,
        ["power_cover"] = () => Medal("#F2B83E", RoundPolygon([(2.4, -11), (-7.4, 2), (-1, 2), (-3, 11), (7.4, -3), (1, -3)], 1)),
        ["weak_cover"] = () => Medal("#7A6B8E", RoundPolygon([(0, 10), (9, -2), (4, -2), (4, -10), (-4, -10), (-4, -2), (-9, -2)], 1)),
        ["ink_cover"] = Ink,
        ["tape_cover"] = Tape,
    };

    /// <summary>
    /// Runs after the field initialisers, so `Kinds` already holds its fixed entries and the added
    /// names follow them in `Names`. The loop variables are new in each round, so every function
    /// keeps its own panel or name. Setting by key replaces an entry of the same name without an
    /// error.
    /// </summary>
    static SpecialPieces()
    {
        foreach (var (name, panel) in Panels) Kinds[$"crystal_{name}"] = () => Crystal(panel);
        foreach (string name in Villain.All.Keys) Kinds[$"villain_{name}"] = () => Boxed(Panels["black"], VillainFace(name));
    }

    public static IReadOnlyList<string> Names => Kinds.Keys;

    /// <summary>
    /// Throws a KeyNotFoundException for a name that isn't in `Names`.
    /// </summary>
    public static string Of(string name) => Kinds[name]();

    /// <summary>
    /// The thing is clipped to the window, .83 of the box, so that a large drawing can't cover the
    /// rim.
    /// </summary>
    private static string Boxed(Panel panel, string thing) => BoardPiece.Box(panel) + Clip(Hexagon(Inside), thing);

    /// <summary>
    /// At .62 the parcel, about 100 wide, becomes 62 wide. Its foot is moved down to 29, because a
    /// parcel is drawn upwards from its foot and not around its middle.
    /// </summary>
    private static string Parcel() => Group(Parcels.Of(3, "#E8853E"), 0, 29, .62);

    /// <summary>A rocket, which flies along its row.</summary>
    private static string Rocket()
    {
        // The rocket is drawn upright and the whole group is turned by 28 at the end, so change
        // its shapes as if it pointed straight up. The flame begins at y = 10, above the body's
        // end at 12, and is drawn first so that the body covers the joint.
        var body = SmoothShape([(0, -34, 1), (11, -18), (11, 12, 1), (-11, 12, 1), (-11, -18)]);
        string stripes = Each([-8, 4], y => Pencil.Firm([(-14, y), (0, y + 3), (14, y)], Cream, 5));
        return Group(Light.DropShadow(body, 3, 2.4, .4) + Paper.SmallPiece(SmoothShape([(-9, 10, 1), (-20, 22, 1), (-8, 20), (0, 34, 1), (8, 20), (20, 22, 1), (9, 10, 1)]), "#F7B33C", lineWidth: .8)
            + Paper.SmallPiece(body, Red, null, 2, inside: stripes) + Paper.SmallPiece(Ellipse(0, -14, 5.4), "#BFE0E6", null, 1.4), turn: 28);
    }

    /// <summary>A crumpled page of homework.</summary>
    internal static string Scrap()
    {
        var (ball, shape) = Crumpling.Crumple(0, 3, 27, 25, 7, "#E2DBE2");
        return Light.DropShadow(shape, 3, 2.4, .45) + ball;
    }

    /// <summary>A nailed piece of cardboard, which can't be moved.</summary>
    private static string Nailed()
    {
        var plate = RoundBox(-27, -27, 54, 54, 6).Turn(4);
        return Paper.Cut(plate, "#B98A56", 2, crayon: .4, shadow: (3, 2.4, .4), inside: Each([-14, 0, 14], y => Pencil.Line([(-40, y - 2), (0, y + 1), (40, y - 1)], "#8A5F36", 1.6, .5)))
            + Each([-18, 18], x => CommonParts.Pin(x, -18, 3.4) + CommonParts.Pin(x, 18, 3.4));
    }

    private static string Crystal(Panel panel)
    {
        // Three facets lie above y = -8 and three below it, running down to the tip at (0, 34).
        // Neighbours repeat the same corner points; if one is moved, its copies must move too, or
        // a gap opens.
        var (gem, shapes) = Folding.Fold([
            (0, [(-15, -30), (15, -30), (10, -8), (-10, -8)]), (1, [(-15, -30), (-10, -8), (-28, -8)]), (2, [(15, -30), (28, -8), (10, -8)]),
            (2, [(-28, -8), (-10, -8), (0, 34)]), (1, [(-10, -8), (10, -8), (0, 34)]), (4, [(10, -8), (28, -8), (0, 34)])], panel.Base, edge: 2);
        return Light.DropShadow(shapes, 3, 2.4, .4) + gem + CommonParts.Sparkle(-13, -19, 7, "#FFFFFF");
    }

    private static string Bubble()
    {
        // The fill has an opacity of only .3, so that the face under the bubble stays visible.
        var bubble = Ellipse(0, 0, 45);
        return Paper.Flat(bubble, "#CFEAF2", .3) + Clip(bubble, Light.Patch(0, 34, 40, 20, "#F4B3C0", 8, .35) + Light.Patch(-30, -10, 14, 34, "#FFFFFF", 6, .5))
            + Xml($"""<path d="{bubble}" fill="none" stroke="#FFFFFF" stroke-width="2.6" opacity=".85"/>""") + Pencil.Inside(bubble, "#6F9DB4", 1.3, 2.2, .6, 3)
            + Group(CommonParts.Oval(0, 0, 13, 6, "#FFFFFF", .9), -21, -25, turn: -42) + CommonParts.Dot(25, 24, 4, "#FFFFFF", .8);
    }

    /// <summary>A small medal on the upper right corner of a piece.</summary>
    private static string Medal(string colour, Outline sign) => Group(Paper.Cut(Star(0, 0, 16, .86, 2, 10), colour, 2, shadow: (2, 1.6, .4), crayon: .25, lineWidth: .9)
        + Paper.Flat(sign.Resize(.9).Move(0, 1), Darker(colour, .5)) + Paper.Flat(sign.Resize(.9), "#FFFDF4"), 31, -30);

    /// <summary>
    /// Blot and drops are clipped to the full hexagon of a piece, not to the smaller window, since
    /// a cover lies over the whole piece.
    /// </summary>
    private static string Ink()
    {
        var blot = SmoothShape([(-22, -8), (-30, -26), (-12, -24), (-4, -38), (8, -24), (26, -30), (24, -12), (38, -2), (22, 8), (26, 26), (8, 20), (-4, 34), (-12, 18), (-32, 20), (-24, 4)]);
        return Clip(Hexagon(), Paper.Cut(blot, "#3E3448", 0, lineWidth: 0, lit: .2) + CommonParts.Dot(34, 20, 4, "#3E3448") + CommonParts.Dot(-36, -6, 3, "#3E3448") + CommonParts.Oval(-8, -14, 7, 4, "#FFFFFF", .35));
    }

    private static string Tape()
    {
        // Each strip is centred on 0, 0 before it is turned, so the two cross in the middle of the
        // piece. The clip trims the ends that stick out.
        string Strip(double turn) => Group(Paper.Cut(RoundBox(-46, -8, 92, 16, 1.5), "#E3C089", .8, lineWidth: .7, shadow: (1.6, 1.4, .3), opacity: .6), turn: turn);
        return Clip(Hexagon(), Strip(32) + Strip(-32));
    }

    private static string VillainFace(string name)
    {
        // Chosen by the kind of body, not by name, so villains with the same body share a framing.
        // The figure is scaled first and then moved, which brings the wanted part to the middle:
        // for "crane", the point (-88, -216) lands on (44 - 44, 108 - 108) = (0, 0). A body
        // without a case of its own takes the last values, so a new one draws without an error but
        // may need its own. `Boxed` cuts away the rest of the figure.
        var (x, y, size) = Villain.All[name].Body switch
        {
            "shredder" => (0, 68, .41),
            "crane" => (44, 108, .5),
            "stapler" => (4, 50, .37),
            "roll" => (0, 104, .56),
            "pile" => (0, 55, .4),
            "bottle" => (0, 98, .52),
            "box" => (0, 42, .46),
            _ => (6, 44, .37),
        };
        return Group(Villain.Draw(name), x, y, size);
    }
}
