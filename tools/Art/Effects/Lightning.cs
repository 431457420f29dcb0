using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Raita's skills, such as lightning from the stage lights.</summary>
internal static class Lightning
{
    /// <summary>A flash of lightning, folded from gold foil. It hangs from 0, 0.</summary>
    public static string Foil(double height = 330, double width = 60)
    {
        (double X, double Y, double Half, double Rise)[] folds =
            [(0, 0, .12, 0), (.62, .25, .3, 16), (-.5, .36, .3, -16), (.46, .62, .24, 12), (-.34, .71, .2, -12), (.1, 1, 0, 0)];
        OutlinePoint[] left = [.. folds.Select(f => new OutlinePoint((f.X - f.Half) * width, f.Y * height))];
        OutlinePoint[] right = [.. folds.Select(f => new OutlinePoint((f.X + f.Half) * width, (f.Y - f.Rise / 330) * height))];
        var bolt = Polygon([.. left, .. right.Reverse()]);
        return Light.Glow(bolt, "#FFE27A", 11, .95, 6) + Paper.Cut(bolt, "#F7CB4E", 2.4, lineWidth: 1.2, shadow: (3, 3, .3),
            inside: Repeat(folds.Length - 1, i => Paper.Flat(Polygon([left[i], right[i], right[i + 1], left[i + 1]]), i % 2 == 0 ? "#EDB036" : "#FFF6CC", .75)));
    }

    /// <summary>Hair that stands on end after the lightning, in the colour of the panel.</summary>
    public static string Frizz(Panel panel)
    {
        var hair = Enumerable.Range(0, 9).SelectMany(i => (OutlinePoint[])[At((i % 3) switch { 0 => 62, 1 => 56, _ => 66 }, 196 + i * 18.5) + (0, -2), At(33, 205 + i * 18.5) + (0, -4)]);
        return Paper.Cut(RoundPolygon([(-40, 6), .. hair.SkipLast(1), (42, 2), (24, -8), (14, -2), (4, -10), (-8, -2), (-20, -8), (-30, 2)], 2), panel.Base, 2, crayon: .3,
            shadow: (2.4, 2, .4), lineWidth: 1.2);
    }

    public static string Spark() => Light.Glow(Ellipse(0, 0, 5), "#FFE27A", 5, .9) + Paper.Cut(Star(0, 0, 21, .42, 1.4, 4), "#F7CB4E", 1.8, lineWidth: .8);
}
