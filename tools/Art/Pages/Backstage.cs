using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Pages;

/// <summary>Before the battle: the closed curtain, and who waits behind it.</summary>
internal static class Backstage
{
    private const double Top = 40, Hem = 640;
    private const int Waves = 6;

    /// <summary>One half, drawn a little aside in the middle, so that somebody can look through.</summary>
    public static string Curtain(int side)
    {
        (double In, double Y)[] edge = [(318, Top), (314, 150), (268, 250), (238, 330), (262, 420), (300, 510), (310, Hem)];
        double X(double x) => side < 0 ? x : ScreenWidth - x;
        double At(double y)
        {
            int i = Math.Clamp(Array.FindIndex(edge, e => e.Y >= y), 1, edge.Length - 1);
            return edge[i - 1].In + (edge[i].In - edge[i - 1].In) * (y - edge[i - 1].Y) / (edge[i].Y - edge[i - 1].Y);
        }
        double end = edge[^1].In;
        var hem = Enumerable.Range(0, Waves).SelectMany(i => (Spot[])[(X(end * (1 - (i + .5) / Waves)), Hem + 11), (X(end * (1 - (i + 1.0) / Waves)), Hem - 1, 1)]);
        var cloth = Blob([(X(-14), Top, 1), (X(edge[0].In), Top, 1), .. edge[1..^1].Select(e => new Spot(X(e.In), e.Y)), (X(end), Hem, 1), .. hem.SkipLast(1), (X(-14), Hem, 1)]);
        string Fold(int i, double right, string colour, double width, double opacity) => Pencil.Line(Enumerable.Range(0, 7).Select(k => Top + (Hem - Top) * k / 6)
            .Select(y => new Spot(X(Math.Max(At(y), 2) * (i + .5) / (Waves + .1) + right), y)), colour, width, opacity, .1);
        string folds = Repeat(Waves, i => Fold(i, 0, "#7E2F30", 5, .5) + Fold(i, 8, "#7E2F30", 3, .3) + Fold(i, -9, "#E58E7C", 4, .5));
        string trim = Pencil.Line([(X(end + 4), Hem - 20), .. Enumerable.Range(0, Waves).Select(i => new Spot(X(end * (1 - (i + .5) / Waves)), Hem - 9 + i % 2 * 2)), (X(-14), Hem - 18)], Gold, 7, 1, .01);
        return Paper.Cut(cloth, Palette.Curtain, 2.6, inside: folds + trim, shadow: (5, 7, .45), crayon: .14, step: 7);
    }

    /// <summary>Somebody stands behind the curtain: only the shoes can be seen. They stand on 0, 0.</summary>
    public static string Shoes(string name) => Clip(RoundBox(-60, -34, 120, 60, 0), People.Standing(name, 0, 0));
}
