/*
 * Draws a nose around 0, 0 in colours mixed from the skin, then moves it to one fixed place on the
 * face. The two smallest line noses are a single stroke, and the others are filled shapes with a
 * white shine on top.
 */
namespace Rokkaku.Art.Faces;

/// <summary>Draws noses, each around its own middle.</summary>
public static class Noses
{
    /// <summary>
    /// The skin colour is passed at drawing time, so one entry serves all characters.
    /// </summary>
    private static readonly Dictionary<string, Func<string, string>> Kinds = new()
    {
        ["dot"] = skin => Pencil.Line([(-1.4, -2), (1.8, 0), (-.8, 1.6)], Line(skin), 1.7, .95),
        ["sharp"] = skin => Pencil.Line([(-1, -8), (4.5, .5), (0, 2)], Line(skin), 1.8, .95),
        ["button"] = skin => CommonParts.Oval(0, 0, 4, 3.2, Red(skin, .45)) + Shine(-1.2, -1.2, 1.3, .8, .7),
        ["big"] = skin =>
        {
            var nose = Ellipse(1, 0, 8.6, 7.4);
            return Light.DropShadow(nose, 1.4, 1, .25, 0) + Paper.Cut(nose, Red(skin, .42), 0, lineWidth: 1.2, inset: .6)
                + Shine(-2, -3, 2.6, 1.5, .6);
        },
        ["wide"] = skin =>
            Bulb(SmoothShape([(-8, 2), (-4, -4), (2, -6), (8, -3), (10, 2), (3, 5), (-3, 5)]), skin, .24) + Shine(0, -2.6, 2.6, 1.3, .5),
        ["beak"] = Beak,
    };

    /// <summary>
    /// An empty kind draws no nose and is checked before the lookup, which throws for an unknown
    /// kind. The place 15, 17 is shared, so a new nose needs its middle near 0, 0.
    /// </summary>
    public static string Of(string kind, string skin) => kind == "" ? "" : Group(Kinds[kind](skin), 15, 17);

    /// <summary>A large hooked nose.</summary>
    private static string Beak(string skin)
    {
        // The shadow needs the same outline as the nose and must be painted before it.
        var nose = SmoothShape([(-7, -10, 1), (-3, -11), (3, -4), (9, 2), (6, 7), (-4, 6), (-8, 1)]);
        return Light.DropShadow(nose, 1.4, 1, .2, 0) + Bulb(nose, skin, .2) + Shine(2, 0, 2.4, 1.5, .5);
    }

    /// <summary>
    /// `red` sets how far the skin is pulled towards red: .24 for the wide nose, .2 for the beak.
    /// </summary>
    private static string Bulb(Outline nose, string skin, double red) =>
        Paper.Cut(nose, Mix(skin, "#D9604E", red), 0, lineWidth: 1.2, inset: .5, dim: .2);

    private static string Shine(double x, double y, double radiusX, double radiusY, double opacity) =>
        CommonParts.Oval(x, y, radiusX, radiusY, "#fff", opacity);

    /// <summary>
    /// Stroke noses have no fill to set them off, so they use this darker mix instead of `Red`.
    /// </summary>
    private static string Line(string skin) => Mix(skin, "#B0483A", .55);

    private static string Red(string skin, double strength) => Mix(skin, "#E0604E", strength);
}
