namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Rinko's skills, such as envelopes and postmarks.</summary>
internal static class Post
{
    /// <summary>The track of a braking bicycle, which runs to the right from 0, 0.</summary>
    public static string Track(double length = 340, double width = 30)
    {
        var strip = SmoothShape([(0, -width * .5, 1), (length * .5, -width * .46), (length, -width * .5, 1), (length, width * .5, 1), (length * .5, width * .46), (0, width * .5, 1)]);
        string zigzag = Repeat((int)(length - 16) / 17, i => Xml($"M{6 + i * 17} {-width * .4}L{17 + i * 17} 0L{6 + i * 17} {width * .4}"));
        return Paper.Cut(strip, "#EC8B41", 2, line: Paper.NoLine, shadow: (2, 2, .35))
            + $"""<path d="{zigzag}" stroke="#7A3A16" stroke-width="6.4" fill="none" stroke-linejoin="round"/>""";
    }

    private static string Envelope(Outline shape, string folds) => Paper.Cut(shape, "#FFFAEE", 2.2, line: "#C9A57A", shadow: (3, 2.8, .42), lineWidth: 1.2,
        inside: $"""<path d="{folds}" stroke="#C9A57A" stroke-width="2" fill="none"/>""");

    /// <summary>A postmark that says "10 minutes".</summary>
    public static string Postmark() => Group($"""
        <g opacity=".86"><circle r="19" stroke="#B5442F" stroke-width="2.8"/><circle r="14.4" stroke="#B5442F" stroke-width="1.3"/><path d="M18 -9q6 -5 12 0t12 0M19 0q6 -5 12 0t12 0M18 9q6 -5 12 0t12 0" stroke="#B5442F" stroke-width="2.4"/></g>
        """ + Text.Write("10分", 0, 5, 13.5, "#B5442F"), turn: -14);

    /// <summary>The open flap of an envelope, behind the piece in it.</summary>
    public static string Flap() => Paper.Cut(RoundPolygon([(-47, -4), (47, -4), (6, -62), (-6, -62)], 5), "#FBEFD6", 2, line: "#C9A57A", shadow: (2, 2, .35))
        + Paper.Flat(RoundBox(-47, -6, 94, 50, 3), "#E2CFA8");

    /// <summary>The front of the envelope, behind which the piece sits.</summary>
    public static string Pocket() => Envelope(SmoothShape([(-48, 0, 1), (-6, 27), (0, 29), (6, 27), (48, 0, 1), (48, 47, 1), (-48, 47, 1)]), "M-48 47L-9 20M48 47L9 20");

    public static string Closed() => Envelope(RoundBox(-48, -31, 96, 62, 4), "M-48 -31L0 3L48 -31M-48 31L-14 -5M48 31L14 -5")
        + Paper.Cut(Ellipse(0, 2, 10), "#D8574A", 1.6, crayon: .3, shadow: (1.6, 1.4, .35)) + Group(Signs.Of("bell", "#FFF6E4", 12), 0, 1);
}
