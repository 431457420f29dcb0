/*
 * Builds SVG text for a sleeping star, a blanket and a sheep with a medal. Faces and trimmings are
 * added after the paper they lie on, since later text covers earlier text. The star can be scaled
 * by its radius, whereas the other drawings have fixed sizes that suit a piece around 0, 0.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Nemuru's skills, such as sheep and blankets.</summary>
internal static class Bedtime
{
    /// <summary>A sleeping star on a thread.</summary>
    public static string NightStar(double radius = 19, double thread = 60)
    {
        // `thread` is measured from the centre of the star, not from its tip: 19 and 60 give a
        // visible thread of 41.
        var picture = Xml($"""<path d="M0 {-radius}V{-thread}" stroke="#FFF4DC" stroke-width="1.8" opacity=".9"/>""")
            + Paper.Cut(Star(0, 0, radius, .55, radius * .4), "#F7D774", 2, shadow: (3, 2.6, .4), crayon: .3);
        // The face is laid out for radius 19, so k is 1 there and 2 at 38. The thread's thickness
        // doesn't grow with it.
        var k = radius / 19;
        return picture + Each([-5 * k, 5 * k], x => Pencil.Line([(x - 3 * k, 0), (x, 2.6 * k), (x + 3 * k, 0)], Ink, 1.8 * k)) + FaceMarks.Blush(-8 * k, 5 * k, 2.6 * k)
            + FaceMarks.Blush(8 * k, 5 * k, 2.6 * k);
    }

    /// <summary>A blanket that covers a piece up to the chin.</summary>
    public static string Blanket()
    {
        var p = SmoothShape([(-43, 27, 1), (0, 31), (43, 27, 1), (47, 48), (40, 57), (0, 61), (-40, 57), (-47, 48)]);
        // The pale hem is cut last and spans y 24 to 38, which hides the upper edge of the blanket
        // at 27 to 31.
        return Paper.Cut(p, "#6B59A8", 2, crayon: .3, shadow: (3, 2.6, .42),
            inside: Each(((double X, double Y, double R)[])[(-28, 48, 5), (-8, 52, 4), (12, 47, 5.4), (31, 52, 4)],
            at => Paper.Flat(Star(at.X, at.Y, at.R, .5), "#F7D774")))
            + Paper.Cut(SmoothShape([(-45, 24, 1), (0, 27), (45, 24, 1), (46, 34), (0, 38), (-46, 34)]), "#FBF3E2", 1.4, line: "#C9B49A", shadow: (1.4, 1.2, .3));
    }

    /// <summary>A sheep with a medal on it.</summary>
    public static string Lamb()
    {
        var sheep = Totem.Of("sheep", "white");
        // The inner group moves the sheep first, so that the outer one tilts it around its point
        // (50, 60). The medal is outside both and stays upright.
        return Group(Group(Light.DropShadow(sheep.Shapes, 9, 6, .3) + sheep.Picture, -50, -60), turn: -12)
            + Group(Paper.Cut(Ellipse(0, 0, 13), "#DB5A4B", 1.8, shadow: (2, 1.6, .35), crayon: .2) + Signs.Of("moon", Cream, 15), -6, 2);
    }
}
