/*
 * Builds the SVG for water scenes: a layered breaking wave with a sailor on it, and the parts of a
 * porthole. Wave clips Breaker to a box and then sets Sailor on top, outside that clip, so the
 * boat is not cut off. Breaker gets its foam from Fingers, which spreads claws along a list of
 * points. Porthole and Water are separate strings with matching radii, and the water must be drawn
 * first to lie behind the brass.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;
using static Rokkaku.Art.Effects.EffectParts;

namespace Rokkaku.Art.Effects;

/// <summary>Draws the effects of Nami's and Buku's skills: a great wave, and portholes that are laid over pieces.</summary>
internal static class Pond
{
    private const string Deep = "#3F6F9F", Middle = "#5C93C7", Pale = "#A9D2E8", Foam = "#F4FAFB", Brass = "#E3B04E";

    /// <summary>A folded paper boat, drawn like Nami's hat. It floats on 0, 0.</summary>
    public static string Boat(double size = .4) => Group(Hats.Of("captain", "#6F9FCD", "#F6F1E2").Front, 0, 16 * size, size);

    /// <summary>The foam of a wave: a row of small claws along an edge.</summary>
    public static string Fingers(IEnumerable<OutlinePoint> points, double size = 15, int count = 12, string colour = Foam)
    {
        var way = SmoothShape(points, false).Spots(2);
        return Repeat(count, i =>
        {
            // Takes the spot in the middle of each of `count` equal sections, so no claw sits
            // right on an end. With 121 spots and 12 claws the indices run 5, 15, up to 115.
            int k = (int)((i + .5) * (way.Count - 1) / count);
            // The direction of the edge is measured between the spots three before and three
            // after, cut short at both ends so that the indices stay within the list.
            var along = way[Math.Min(way.Count - 1, k + 3)] - way[Math.Max(0, k - 3)];
            // The switch binds before the multiplication, so a size of 15 gives 15, 11.1 and 13.5
            // in turn.
            double q = size * (i % 3) switch { 0 => 1, 1 => .74, _ => .9 };
            var claw = SmoothShape([(-q, -q * .2), (-q * .5, -q * .9), (q * .5, -q * .9), (q * 1.25, -q * .2), (q * 1.3, q * .95, 1), (q * .72, q * .3), (q * .2, q * .55),
                (q * .1, q * 1.2, 1), (-q * .5, q * .35)]);
            // Turning the claw along the edge makes the order of the points matter: given from
            // left to right, the claws hang below the edge, and in reverse they turn over.
            return Group(Paper.Cut(claw, colour, 1.6, line: "#8FB4CC", lineWidth: 1, shadow: (1.6, 1.6, .3), lit: .4, dim: .05), way[k].X, way[k].Y,
                turn: double.RadiansToDegrees(Math.Atan2(along.Y, along.X)));
        });
    }

    /// <summary>The breaking wave, which rolls over to the right.</summary>
    public static string Breaker()
    {
        var back = SmoothShape([(-170, 340, 1), (-170, 272, 1), (-40, 204), (60, 150), (150, 132), (270, 140), (380, 190), (450, 244), (540, 270), (670, 262), (748, 270), (786, 340, 1)]);
        OutlinePoint[] top = [(-170, 300, 1), (-60, 262), (36, 214), (104, 178), (176, 146), (250, 106), (326, 82), (398, 90), (452, 128),
            (478, 190, 1)];
        // Carries on from the tip of `top`, cuts back to the left under the lip and runs out to
        // the right. The two lists form one outline below, so their order must stay.
        OutlinePoint[] hollow = [(446, 164), (404, 154), (368, 172), (354, 208), (368, 248), (408, 282), (470, 306), (540, 322, 1)];
        var inner = SmoothShape([(478, 190, 1), (438, 154), (390, 150), (354, 178), (342, 224), (364, 268), (426, 300), (500, 312, 1), (456, 262), (440, 222)]);
        // The lines start 48 apart at the foot but end only 5 apart, which gathers them towards
        // the crest.
        var run = Repeat(12, k => Pencil.Line([(-174 + k * 48, 350), (-112 + k * 42, 274 - k * 4), (27 + k * 31, 181 - k * 3), (247 + k * 13, 100.8 + k * 2.4),
            (381 + k * 5, 100 + k * 6)], Pale, 5.4, .5, .3));
        var picture = Paper.Cut(back, Deep, 3, shadow: (0, -3, .3), crayon: .15, lineWidth: 1.6, step: 8,
            inside: Patterns.Of("sea", (-170, 110, 810, 340), Lighter(Deep, .3), 17, .5, 1.5))
            + Fingers([(-160, 266), (-40, 202), (60, 148), (150, 130), (268, 138)], 10, 20, "#DCECF3");
        // The dark inside of the curl goes on before the front wave, which then covers its outer
        // edge and leaves it showing only through the hollow.
        picture += Paper.Cut(inner, "#2F5A86", 2.4, lineWidth: 1.3,
            inside: Repeat(6, k => Pencil.Line([(486 - k * 17, 318), (396 - k * 5, 282 - k * 5), (358 - k, 212 - k * 3), (410 + k * 4, 150 + k * 4)], Pale, 3.4, .65,
            .3)));
        // The front wave covers everything so far, and its foam comes last. `top[4..]` starts at
        // 176, 146, so the long slope on the left gets no claws.
        return picture + Paper.Cut(SmoothShape([(-170, 350, 1), .. top, .. hollow, (540, 350, 1)]), Middle, 3.2, shadow: (3, 6, .42), crayon: .16, lineWidth: 1.7, inset: 4, step: 7,
            inside: Patterns.Of("sea", (-170, 70, 560, 350), Lighter(Middle, .4), 19, .42, 1.5) + run) + Fingers(top[4..], 18, 15)
            + Fingers([(480, 186), (456, 160), (420, 148)], 12, 4);
    }

    /// <summary>The crest of a single small wave.</summary>
    public static string Crest(string colour)
    {
        var p = SmoothShape([(-48, 24, 1), (-48, 4, 1), (-22, 6), (2, -16, 1), (20, 4), (48, 0, 1), (48, 24, 1)]);
        return Paper.Cut(p, colour, 2.4, shadow: (3, 2.8, .4), lineWidth: 1.3, inside: Patterns.Of("sea", (-50, -30, 50, 30), Lighter(colour, .45), 13, .55, 1.4));
    }

    public static string Splash(params (double X, double Y, double Size)[] drops) =>
        Each(drops, at => Xml($"""<path d="{Drop(at.X, at.Y, at.Size)}" fill="#BFE0EE" stroke="{Edge}" stroke-width="2.2"/>"""));

    /// <summary>A brass porthole with its screws, to lie around the face of a piece.</summary>
    public static string Porthole()
    {
        // The engraved circle and the screws share the radius 44.5, halfway between the hole at 38
        // and the rim at 51. Changing either radius means moving both.
        var picture = Holed(Ellipse(0, 0, 51), Ellipse(0, 0, 38), Brass,
            inside: Xml($"""<circle r="44.5" fill="none" stroke="{Darker(Brass, .35)}" stroke-width="1.4" opacity=".6"/>"""));
        for (int i = 0; i < 8; i++)
        {
            var a = double.DegreesToRadians(i * 45);
            // The places are worked out here instead of turning a whole screw, so the dark disc
            // stays .8 straight below each one. Only the slot is turned.
            var (x, y, dark) = (44.5 * Math.Cos(a), 44.5 * Math.Sin(a), Darker(Brass, .45));
            picture += Paper.Flat(Ellipse(x, y + .8, 4.2), dark) + Paper.Flat(Ellipse(x, y, 3.6), Lighter(Brass, .6))
                + Group(Xml($"""<path d="M-2.6 0H2.6" stroke="{dark}" stroke-width="1.3"/>"""), x, y, turn: i * 45);
        }
        return picture;
    }

    /// <summary>The water that rises behind a porthole. `low` is how far its surface lies below the middle.</summary>
    public static string Water(double low = 0)
    {
        // The sides and floor reach past the clip of radius 39, which rounds them off and hides
        // the line along the floor. That radius is 1 more than the porthole's hole, so no gap
        // shows at the brass.
        var top = SmoothShape([(-40, low, 1), (-26, low - 5), (-12, low + 1), (2, low - 5), (16, low + 1), (30, low - 5), (40, low, 1), (40, 42, 1), (-40, 42, 1)]);
        return Clip(Ellipse(0, 0, 39), Paper.Flat(top, "#5FA6D2", .62) + Xml($"""<path d="{top}" fill="none" stroke="{Edge}" stroke-width="2.6"/>""")
            + Xml($"""<path d="M-34 30L4 -36H16L-22 40Z" fill="#fff" opacity=".2"/>"""));
    }

    /// <summary>
    /// The rim is never thinner than 1.2, which takes effect below a radius of 7.5. The highlight
    /// turns about the middle of the bubble, not its own, and so ends up to the left, about .53 of
    /// the radius out and .15 up.
    /// </summary>
    public static string Bubble(double radius) =>
        Xml($"""<circle r="{radius}" fill="#CFEAF2" opacity=".6"/><circle r="{radius}" fill="none" stroke="#FFFFFF" stroke-width="{Math.Max(1.2, radius * .16)}"/><ellipse cx="{-radius * .36}" cy="{-radius * .42}" rx="{radius * .3}" ry="{radius * .18}" fill="#fff" transform="rotate(-34)"/>""");

    /// <summary>Nami on his paper boat, cheering.</summary>
    public static string Sailor()
    {
        var angles = new Dictionary<string, float> { ["armU_f"] = -96, ["armL_f"] = -6, ["armU_n"] = 58, ["armL_n"] = -96, ["head"] = -5, ["chest"] = 5 };
        string hull = Paper.Cut(RoundPolygon([(-74, -30), (-30, -12), (0, -8), (30, -12), (80, -34), (50, 34), (0, 28), (-46, 34)], 3), "#F6F1E2", 2.6, shadow: (4, 4, .42),
            lineWidth: 1.5, line: "#B59A72", inside: Paper.Flat(Polygon([(-74, -30), (-30, -12), (-46, 34)]), "#C9A57A", .35)
                + Paper.Flat(Polygon([(80, -34), (30, -12), (50, 34)]), "#C9A57A", .5) + """<path d="M-80 14H80" stroke="#DB5A4B" stroke-width="7"/>""");
        // The clip ends at y = 0 and the figure stands 52 lower, so its lower part is cut away.
        // The hull is drawn afterwards and its rim rises above 0, which hides the cut. The tilt is
        // applied last, to keep both together.
        return Group(Clip(RoundBox(-160, -330, 330, 330, 0), Group(People.Actor("nami", "joy", prop: false, angles: angles), 0, 52)) + hull, turn: -9);
    }

    /// <summary>The breaking wave with Nami on it.</summary>
    public static string Wave() => Clip(RoundBox(-160, -20, 960, 330, 0), Breaker()) + Group(Sailor(), 226, 126, .55);
}
