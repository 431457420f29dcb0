/*
 * Builds SVG text for a paper tutu, a feather and the totems of characters. The tutu repeats one
 * fold around a circle and leaves the middle open through `Holed`, so that a piece stays visible
 * there. Totems come finished from `Totem` and are only given a shadow and moved to 0, 0.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Totems;
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Tsurumi's skills, such as a paper tutu.</summary>
internal static class Ballet
{
    /// <summary>A tutu: a snowflake cut from folded paper, to lie around a piece.</summary>
    public static string Tutu(double radius = 62)
    {
        const int Folds = 12;
        OutlinePoint Place(double reach, double fold) => At(reach * radius, fold * 360 / Folds);
        // Each fold of 30 degrees starts with a sharp notch at .88 of the radius and swells to
        // 1.02 in its middle: 54.6 and 63.2 for radius 62.
        var rim = Enumerable.Range(0, Folds).SelectMany(i => (OutlinePoint[])[Place(.88, i) with { Corner = true }, Place(.98, i + .22), Place(1.02, i + .5), Place(.98, i + .78)]);
        // Returns bare path data instead of an element, because all holes are joined into the
        // single path below. They are painted patches; only the middle is really open.
        string Hole(double reach, double fold, double size) => Ellipse(Place(reach, fold).X, Place(reach, fold).Y, radius * size).ToString();
        string holes = Repeat(Folds, i => Hole(.9, i + .5, .042) + Hole(.8, i + .24, .028) + Hole(.8, i + .76, .028) + Hole(.66, i, .034)
            + Polygon([Place(.83, i + .5), Place(.73, i + .64), Place(.6, i + .5), Place(.73, i + .36)]));
        return Holed(SmoothShape(rim), Ellipse(0, 0, radius * .5), "#FBFCFC", $"""<path d="{holes}" fill="#7F9AB0"/>""");
    }

    public static string Feather()
    {
        var p = SmoothShape([(0, 22, 1), (-9, 8), (-8, -12), (3, -26, 1), (9, -10), (8, 9)]);
        return Paper.Cut(p, "#FFFFFF", 1.5, line: "#9FB0C0", lineWidth: .9, shadow: (2, 1.8, .35),
            inside: Pencil.Line([(0, 24), (1, 0), (2, -20)], "#9FB0C0", 1.4, .8));
    }

    /// <summary>A character's totem in the air.</summary>
    public static string Folded(string who)
    {
        var totem = Totem.Of(CharacterData.Characters[who].Totem, CharacterData.Characters[who].Panel);
        // Moves the point (50, 50) of the totem to 0, 0. The shadow is inside the same group, so
        // it moves along.
        return Group(Light.DropShadow(totem.Shapes, 8, 6, .35) + totem.Picture, -50, -50);
    }
}
