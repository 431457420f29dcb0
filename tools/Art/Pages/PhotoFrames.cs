/*
 * Builds the SVG markup of photo frames as strings, in coordinates from 0 to Side. Of picks a
 * frame by number, and numbers other than 1 to 3 give the porthole. Stamp, King and Porthole each
 * pass the outline of an opening to Ring, which paints the sheet around it, and then lay their own
 * decoration on top. The opening gets no fill, so whatever is drawn beneath a frame shows through.
 * Sample relies on this when it puts a silhouette under a reduced frame.
 */
using Rokkaku.Art.Villains;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the frames for photographs, 552 x 552. The first frame is the stage of <see cref="FriendParts.PhotoStage"/>.</summary>
internal static class PhotoFrames
{
    /// <summary>
    /// Has to stay a compile-time constant, because Far and Middle are constants derived from it.
    /// </summary>
    private const double Side = Breakfast.Side;

    /// <param name="hasWords">Whether the words on the frame are drawn. On small samples they aren't.</param>
    public static string Of(int number, bool hasWords = true) => number switch
    {
        1 => Group(FriendParts.PhotoStage(), scale: Side / 560),
        2 => Stamp(hasWords),
        3 => King(hasWords),
        _ => Porthole(),
    };

    /// <summary>A small sample of a frame with a silhouette in it, 130 x 130 from 0, 0.</summary>
    public static string Sample(int number)
    {
        const double Size = 130;
        var card = RoundBox(0, 0, Size, Size, 8);
        // Drawn at full size and reduced together with the frame by 130 / 552. It comes before the
        // frame, which covers its edges.
        string somebody = Paper.Flat(Ellipse(Side / 2, 216, 92, 96), "#D6CBB2") + Paper.Flat(SmoothShape([(110, Side, 1), (140, 380), (Side / 2, 318), (Side - 140, 380), (Side - 110, Side, 1)]), "#D6CBB2");
        return Light.DropShadow(card, 4, 4, .4, 3) + Paper.Bordered(card, Edge, 6)
            + Clip(card, Xml($"""<rect width="{Size}" height="{Size}" fill="#EDF0E2"/>""") + Group(somebody + Of(number, false), scale: Size / Side));
    }

    /// <summary>A frame like a postage stamp.</summary>
    private static string Stamp(bool hasWords)
    {
        const double Near = 16, Far = Side - 16;
        OutlinePoint[] corners = [(Near, Near), (Far, Near), (Far, Far), (Near, Far)];
        // Each side gives its start but not its end, so the four sides close without duplicate
        // corners: 4 x 15 x 4 = 240 points.
        var teeth = SmoothShape(corners.SelectMany((from, i) => Teeth(from, corners[(i + 1) % 4], Far - Near)));
        string waves = Repeat(4, k => Pencil.Line(Enumerable.Range(0, 8).Select(i => new OutlinePoint(Side - 214 + i * 26, 62 + k * 13 + i % 2 * 7)), "#4E5A78", 3.2, .7, .03));
        // The opening ends 80 above the lower edge but 46 from the others, which leaves room for
        // the words. The cloth must follow Ring, because it hides the sheet outside the teeth and
        // so gives it a notched edge.
        return Ring(RoundBox(46, 46, Side - 92, Side - 126, 5), "#FFFDF4", "", "#5C93C7", 0) + ClipWithHole(RoundBox(-9, -9, Side + 18, Side + 18, 0), teeth, Xml($"""<rect x="-9" y="-9" width="{Side + 18}" height="{Side + 18}" fill="{Cloth}"/>"""))
            + PlainLines.Plain(teeth.ToString(), "#3E6463", 2, .5) + waves
            + (hasWords ? Text.Write("ロッカク ゆうびん", 50, Side - 42, 25, "#37618F", Anchor.Start) + Text.Write("60", Side - 50, Side - 40, 34, "#B5442F", Anchor.End) : "");
    }

    private static IEnumerable<OutlinePoint> Teeth(OutlinePoint from, OutlinePoint to, double length)
    {
        const int Count = 15;
        // A vector of length 9 at right angles to the side, provided that length is the distance
        // between the two points. Corners must run clockwise for it to point inwards: the upper
        // side, from 16, 16 to 536, 16, gives 0, 9.
        double downX = -(to.Y - from.Y) / length * 9, downY = (to.X - from.X) / length * 9;
        OutlinePoint At(double part) => OutlinePoint.Between(from, to, part / Count);
        for (int i = 0; i < Count; i++)
        {
            OutlinePoint middle = At(i + .5);
            yield return At(i) with { Corner = true };
            yield return At(i + .28) with { Corner = true };
            yield return (middle.X + downX, middle.Y + downY);
            yield return At(i + .72) with { Corner = true };
        }
    }

    /// <summary>A frame of crumpled paper, with the King in its corner.</summary>
    private static string King(bool hasWords)
    {
        // The fixed seed repeats the same crumples on each run. The hole and the folds draw from
        // one sequence, so an extra draw for the hole changes the folds too.
        var chance = new SeededRandom(5);
        OutlinePoint[] corners = [(40, 40), (Side - 40, 40), (Side - 40, Side - 40), (40, Side - 40)];
        var hole = RoundPolygon([.. corners.SelectMany((from, i) => Enumerable.Range(0, 7).Select(n =>
        {
            // n / 7 stays below 1, since the next side supplies the shared corner.
            var at = OutlinePoint.Between(from, corners[(i + 1) % 4], n / 7.0);
            return new OutlinePoint(at.X + chance.Between(-8, 8), at.Y + chance.Between(-8, 8));
        }))], 5);
        string folds = Repeat(54, i =>
        {
            double along = chance.Between(0, Side), across = chance.Between(0, 46) + (i % 2) * (Side - 46);
            // The remainder of i by 4 selects the edge: 0 is the upper, 1 the lower, 2 the left
            // and 3 the right one. Triangles may reach into the hole, but Ring clips them to the
            // paper.
            var (x, y) = i % 4 < 2 ? (along, across) : (across, along);
            return Paper.Flat(Polygon([.. Enumerable.Range(0, 3).Select(_ => new OutlinePoint(x + chance.Between(-54, 54), y + chance.Between(-54, 54)))]), ((string[])["#FFFDF6", "#A9A2BE", "#BDB6CF"])[i % 3], .5);
        });
        string lines = Repeat((int)(Side / 18), i => Xml($"""<path d="M0 {9 + i * 18}H{Side}" stroke="#7FA3C4" stroke-width="1.4" opacity=".5"/>"""));
        string mark = Text.Write("100点", 0, 0, 44, Red, outline: "#FFFBF0", outlineWidth: 4) + Pencil.Line([(-62, 12), (0, 17), (64, 9)], Red, 4.4, 1, .1) + Pencil.Line([(-56, 21), (4, 25), (58, 18)], Red, 3.4, 1, .1);
        return Ring(hole, "#D9D3E2", folds + lines, "#7A6E94") + Clip(RoundBox(0, 0, Side, Side, 0), Group(Villain.Draw("crumple", VillainMood.Vain), 108, Side + 66, 1.02))
            + (hasWords ? Group(mark, Side - 98, 70, turn: 6) : "");
    }

    /// <summary>A frame like the window of a diver's helmet.</summary>
    private static string Porthole()
    {
        const double Middle = Side / 2;
        (double X, double Y, double R)[] bubbles = [(38, 60, 15), (70, 28, 8), (24, 104, 8), (Side - 40, Side - 70, 17), (Side - 72, Side - 30, 10), (Side - 22, Side - 118, 8), (44, Side - 40, 11)];
        // Ring's opening has a radius of 258, between these two, so the rim hides the paper's
        // edge. The pins sit halfway across the rim, at 247.
        var (outer, inner) = (Ellipse(Middle, Middle, 262), Ellipse(Middle, Middle, 232));
        string rim = $"""<path d="{outer}{inner}" fill="{Edge}" fill-rule="evenodd" stroke="{Edge}" stroke-width="5"/><path d="{outer}{inner}" fill="{Gold}" fill-rule="evenodd"/>""";
        return Ring(Ellipse(Middle, Middle, 258), "#5C93C7", Patterns.Of("sea", (0, 0, Side, Side), "#ABCDE8", 20, .5) + Each(bubbles, b => CommonParts.Dot(b.X, b.Y, b.R, "#CFE6F2", .8) + CommonParts.Dot(b.X - b.R * .3, b.Y - b.R * .35, b.R * .26, "#fff")), "#37618F")
            + rim + Pencil.Inside(outer, "#AD7420", 1.8, 2, .8) + Pencil.Inside(inner, "#AD7420", 2, -4, .8)
            + Repeat(12, i => CommonParts.Pin(Middle + 247 * Math.Cos(i * Math.PI / 6 + .26), Middle + 247 * Math.Sin(i * Math.PI / 6 + .26), 6));
    }

    /// <summary>A sheet of paper with a hole, from which frames are made.</summary>
    private static string Ring(Outline hole, string colour, string inside, string line, double shadow = 5)
    {
        // Extends 8 beyond the picture, so that the stroke along its outer edge stays out of view.
        var sheet = RoundBox(-8, -8, Side + 16, Side + 16, 0);
        // Both outlines share one path, and the even-odd rule leaves the hole unfilled.
        string path = $"{sheet}{hole}";
        return (shadow > 0 ? Xml($"""<g opacity=".5">{Light.Blur(Xml($"""<path d="{path}" fill="{Shade}" fill-rule="evenodd" transform="translate(0 4)"/>"""), (-10, -10, Side + 10, Side + 10), shadow)}</g>""") : "")
            + $"""<path d="{path}" fill="{Edge}" fill-rule="evenodd" stroke="{Edge}" stroke-width="5.2" stroke-linejoin="round"/>"""
            + ClipWithHole(sheet, hole, Xml($"""<rect x="-8" y="-8" width="{Side + 16}" height="{Side + 16}" fill="{colour}"/>""") + inside) + Pencil.Inside(hole, line, 1.6, -4, .7, 4, 6);
    }
}
