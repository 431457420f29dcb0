using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Daidai's skills, such as rice cakes and oranges.</summary>
internal static class RiceCakes
{
    /// <summary>A baby's dummy for the mouth of a piece.</summary>
    public static string Dummy() =>
        Xml($"""<circle cy="12" r="9" fill="none" stroke="{Edge}" stroke-width="7.4"/><circle cy="12" r="9" fill="none" stroke="#F2A35C" stroke-width="4"/>""")
            + Paper.Cut(SmoothShape([(-15, -3), (-10, -10), (0, -7), (10, -10), (15, -3), (10, 6), (0, 8), (-10, 6)]), "#8FC7E0", 1.7, lineWidth: 1, shadow: (2, 1.6, .4),
            lit: .4) + Paper.Cut(Ellipse(0, 0, 5), "#FFFDF4", 1.2, lineWidth: .8);

    /// <summary>A small orange, standing on 0, 0.</summary>
    public static string Mikan(double size = .42) => Group(Hats.Of("mikan", "#EC8B41", "#94C26B").Front, -size, 13 * size, size);

    /// <summary>A soft rice cake below a piece; `pulled` is how far the piece is being pulled out of it.</summary>
    public static string Rice(double pulled = 0, double width = 50)
    {
        var p = SmoothShape([(-width, 44), (-width * .92, 26), (-width * .5, 20 - pulled * .2), (-20, 22 - pulled), (0, 24 - pulled * 1.05), (20, 22 - pulled),
            (width * .5, 20 - pulled * .2), (width * .92, 26), (width, 44), (width * .6, 56), (0, 59), (-width * .6, 56)]);
        return Paper.Cut(p, "#FFFDF8", 2, line: "#D3C3AC", lineWidth: 1.3, shadow: (3, 2.8, .4), warm: "#E0B48A",
            inside: """<ellipse cx="-22" cy="33" rx="13" ry="5" fill="#fff"/>""" + FaceMarks.Blush(26, 44, 8, opacity: .2));
    }
}
