namespace Rokkaku.Art.Bodies;

/// <summary>The paper gloves of the stagehand. The wrist lies at 0, 0.</summary>
public static class Gloves
{
    private const string Glove = "#FFFAEE", Crease = "#B9805A", Warmth = "#E0A070";

    /// <summary>The glove with one finger up.</summary>
    public static string Pointing() => Finger(-17, -44, 62, 19, -2) + Cloth(Fist(-58), 1.9, (3, 2.6, .38))
        + Each([(25, -29), (9.4, -31), (-6, -31)], ((double X, double Y) p) => Finger(p.X, p.Y, 25, 17))
        + Finger(-27, -20, 38, 18, 80, (2.4, 2, .36)) + Cuff("#D8574A");

    /// <summary>A piece of the glove.</summary>
    public static string Cloth(Outline shape, double edge = 1.7, Shadow? shadow = null) =>
        Paper.Cut(shape, Glove, edge, Crease, 1.25, lit: .3, dim: .07, opacity: .7, shadow: shadow, warm: Warmth);

    /// <summary>A finger of the glove: one strip with a round end, leaning by some degrees.</summary>
    public static string Finger(double x, double y, double length, double width, double lean = 0, Shadow? shadow = null) =>
        Cloth(RoundBox(-width / 2, -length, width, length + width * .5, width / 2).Turn(lean, 0, 0).Move(x, y), shadow: shadow ?? (1.8, 1.5, .3));

    /// <summary>The back of the closed hand.</summary>
    public static Outline Fist(double top = -66) =>
        SmoothShape([(-26, -8), (-33, -32), (-27, (top - 12) * .72), (0, top), (27, (top - 12) * .72), (33, -34), (25, -8), (0, -2)]);

    /// <summary>The end of the striped sleeve.</summary>
    public static string Cuff(string colour)
    {
        string stripes = Repeat(5, i => Xml($"""<path d="M{-22 + (i * 11)} -12V24" stroke="#FFF3DC" stroke-width="5"/>"""));
        return Paper.SmallPiece(RoundBox(-24, -4, 48, 24, 5), colour, (3, 2.6, .38), 2, inside: stripes, lineWidth: 1.2)
            + Paper.SmallPiece(RoundBox(-28, -9, 56, 12, 6), Lighter(colour, .2), (2, 1.6, .3), 1.8, lineWidth: 1);
    }
}
