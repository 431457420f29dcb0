/*
 * Makes outfits for the open air and for the night in the same way as the other clothes of the
 * Tailor: one method draws the lower part, one the upper, and Wear joins them before single
 * properties are replaced. Pieces that need a layer of their own, such as the poncho's cloth or
 * the mail bag, are handed over as Over or Back and not joined to the upper part. Patterns are
 * often drawn wider than the cloth and passed as its inside, so their ends lie beyond its edges. A
 * colour that several pieces share is a local constant or an argument, which keeps the pieces
 * alike.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Clothes for wind and weather, and for bed.</summary>
internal sealed partial class Tailor
{
    public Outfit Coat() => Wear(CoatSkirt(), CoatJacket(), Darker(cloth)) with { Shoes = ("boot", "#E3AE4A"), Swing = .45, Drop = leg * .8 };

    private string CoatSkirt()
    {
        var skirt = SmoothShape([(-24 * w - 3, -6), (24 * w + 3, -6), (32 * w, 22), (38 * w, leg * .68, 1), (0, leg * .75), (-39 * w, leg * .68, 1), (-32 * w, 22)]);
        // Both bands sink by leg * .07 towards the middle, just as the hem does from .68 to .75,
        // so they run parallel to it. Their ends at 60 lie beyond the skirt, which is 39 * w wide
        // at most on a side.
        string hem = Band([(-60, leg * .55), (0, leg * .62), (60, leg * .55)], trim, 3) + Band([(-60, leg * .43), (0, leg * .5), (60, leg * .43)], trim, 1.8);
        // The middles of the pockets move with w, but their size stays 18 by 14.
        string pockets = Each([-26 * w, 24 * w], x => Cut(RoundBox(x - 9, 6, 18, 14, 4), Lighter(cloth, .14), 0, lineWidth: 1.3));
        // This line starts at y = -8 and the one on the jacket ends at 10, so they overlap at the
        // waist and look like one.
        return Cut(skirt, cloth, 1.9, inside: Opening([(6, -8), (7, 20), (6, leg * .8)]) + hem + pockets, crayon: .25);
    }

    /// <summary>
    /// The two bars run from x = -2 to 15, and their studs at x = 7 sit on the line of the opening.
    /// </summary>
    private string CoatJacket() => Cut(Torso(4), cloth, 1.9, inside: Opening([(6, top), (7, 10)]), crayon: .2)
        + Each([top * .42, top * .1], y => PlainLines.Plain(Xml($"M-2 {y}L15 {y}"), "#E9D3A6", 2.6) + CommonParts.Stud(7, y, Gold, 3.4));

    /// <summary>The line along which the coat is buttoned.</summary>
    private string Opening(OutlinePoint[] points) => Pencil.Line(points, Darker(cloth, .45), 1.8, .8, .05);

    public Outfit Poncho()
    {
        const string Trousers = "#7E6A58", Rust = "#C9784A", Shirt = "#F3E6CC";
        // The buckle comes after the belt and is taller, from y = -6.6 to 5.4 against -5 to 4, so
        // it stands out above and below.
        string hips = Cut(Shorts(21, 23, 28, 18), Trousers, 1.6, crayon: .25) + Cut(RoundBox(-22 * w, -5, 44 * w, 9, 3), "#5E4638", 1.1, lineWidth: .9)
            + Cut(RoundBox(-3, -6.6, 13, 12, 3), Gold, 1.1, lineWidth: .9);
        // The sleeves take the colour of the shirt that is drawn on the torso, and the cuffs that
        // of the poncho's collar. The poncho itself goes into Over, apart from the shirt.
        return Wear(hips, Cut(Torso(), Shirt, 1.8, CottonPencil), Trousers) with { Over = PonchoCloth(Rust), Sleeve = Shirt, Cuff = Rust, Shoes = ("spur", "#9A5C38") };
    }

    private string PonchoCloth(string rust)
    {
        var poncho = SmoothShape([(-8, top - 6), (11, top - 6), (28 * w, top + 8), (40 * w, top * .34), (46 * w, -2, 1), (26 * w, 2), (2, 17, 1), (-24 * w, 2), (-46 * w, -2, 1),
            (-40 * w, top * .34), (-27 * w, top + 8)]);
        // The zigzag is passed with smooth: false, because rounding would take away its sharp
        // teeth.
        string inside = Band([(-60, top * .62), (0, top * .5), (60, top * .62)], trim, 4) + Band(ZigZag(top * .3), trim, 3.4, smooth: false)
            + Band([(-60, top * .12 + 4), (0, 4), (60, top * .12 + 4)], rust, 5);
        var collar = SmoothShape([(-11, top - 8), (13, top - 8), (18, top + 1), (3, top + 8), (-15, top + 1)]);
        // The threads are drawn twice, first thicker and 1 longer in the edge colour, which leaves
        // a rim around them. Both sets come before the poncho so that it hides their upper ends.
        return Pencil.Strands(Fringe(11), Edge, 5, 1) + Pencil.Strands(Fringe(10), "#F3DDB0", 2.8, 1)
            + Cut(poncho, cloth, 1.9, inside: inside, shadow: (2.6, 1.8, .35), crayon: .22) + Cut(collar, rust, 1.3, shadow: (1.4, 1, .3));
    }

    private static IEnumerable<OutlinePoint> ZigZag(double y)
    {
        const int Teeth = 9;
        // The 19 points run from x = -48 to 48, up at even numbers and down at odd ones. The last
        // term lowers the middle by 9 and the ends by nothing: point 0 is at y - 5, and point 9 at
        // y + 14. The cast to double is needed, as whole-number division would turn the slope into
        // a step.
        return Enumerable.Range(0, 2 * Teeth + 1).Select(i => new OutlinePoint(-48 + i * 48.0 / Teeth, y + (i % 2 == 0 ? -5 : 5) + 9 * (1 - Math.Abs((double)i / Teeth - 1))));
    }

    /// <summary>Threads along the lower edge of the poncho, which is lowest in the middle.</summary>
    private static IEnumerable<OutlinePoint[]> Fringe(double length) => Enumerable.Range(0, 14).Select(i => -40 + i * 6).Select(x =>
    {
        // The lower edge sinks by up to 13 in the middle. The thread at x = 2 starts about 12.4
        // lower than y = 1, and the one at -40 about 1.2. Dividing by 44 keeps the result above
        // zero for x from -40 to 38.
        double y = 13 * (1 - Math.Abs(x) / 44.0);
        return new OutlinePoint[] { (x, 1 + y), (x * 1.02, length + y) };
    });

    public Outfit Jersey()
    {
        const string Bag = "#5AA0A8";
        var shorts = RoundPolygon([(-22 * w, -3), (22 * w, -3), (26 * w, 30), (4, 32), (2, 20), (-1, 32), (-26 * w, 30)], 5);
        string hips = Cut(shorts, "#5A4A52", 1.6, inside: Band([(-60, 26), (0, 30), (60, 26)], cloth, 3.6), crayon: .25);
        // Bag colours the bag, its strap, the gloves and the shoes alike. The number takes the
        // colour of the shirt, as it is meant to show on the trim-coloured field.
        return Wear(hips, JerseyShirt(Bag)) with
        {
            Words = new((12, top * .36 - 5.8), Text.Write("7", 0, 5.8, 16, cloth)),
            Back = MailBag(Bag),
            Sleeves = SleeveCut.Short,
            Forearm = skin,
            Glove = Bag,
            Shin = trim,
            Shoes = ("sneaker", Bag),
        };
    }

    private string MailBag(string colour)
    {
        var bag = RoundPolygon([(-54, top * .36), (-10, top * .44), (-6, 14), (-52, 18)], 6);
        return Cut(bag, colour, 1.8, inside: Pencil.Line([(-54, -6), (0, -10)], "#2F6670", 2.4, .7, .05), shadow: (2, 1.6, .3), crayon: .3)
            + Cut(RoundBox(-44, -11, 10, 8, 2), Gold, 1, lineWidth: .8);
    }

    private string JerseyShirt(string strap)
    {
        // The field is equally deep at both ends, .34 of top, but its right end lies higher by .08
        // of top, so it slants upwards.
        string field = Flat(RoundPolygon([(-60, top * .62), (60, top * .7), (60, top * .36), (-60, top * .28)], 1), trim);
        // The strap comes last and runs from the right shoulder to the left hip, the side on which
        // MailBag hangs the bag.
        return Cut(Torso(), cloth, 1.8, inside: field + Pencil.Line([(4, top), (5, 8)], Darker(cloth, .4), 1.6, .8, .05), crayon: .22)
            + Ribbon([(14, top + 2), (0, top * .55), (-22 * w, -6)], strap, 5.6, 8.6);
    }

    public Outfit Nightgown() => Wear(NightgownSkirt(), NightgownTop(), "#EADCF2") with
    {
        Sleeves = SleeveCut.Wide,
        Cuff = Cream,
        Shoes = ("slipper", "#F3C6CF"),
        Swing = .45,
        Drop = leg * .8,
    };

    private string NightgownSkirt()
    {
        // The hem waves: it hangs to .76 and .78 of leg and rises to .72 and .73 in between.
        var skirt = SmoothShape([(-24 * w - 2, -5), (24 * w + 2, -5), (30 * w, 22), (37 * w, leg * .76, 1), (20 * w, leg * .72), (6, leg * .78, 1), (-14 * w, leg * .73),
            (-38 * w, leg * .76, 1), (-31 * w, 22)]);
        OutlinePoint[] stars = [(-20, 8), (6, 4), (22, 20), (-4, 26), (-26, 34), (12, 40), (-10, 46)];
        string folds = Pencil.Strands([[(-12, 6), (-16, 30), (-18, leg)], [(10, 6), (13, 30), (14, leg)]], Darker(cloth, .35), 1.5, .5);
        // Stars near or below the hem are left out when the legs are short. With leg = 60 the
        // limit is 40.8, so the star at y = 46 goes and the one at 40 stays.
        return Cut(skirt, cloth, 1.9, inside: Each(stars.Where(p => p.Y < leg * .68), p => Flat(Star(p.X, p.Y, 5), trim)) + folds, crayon: .25);
    }

    private string NightgownTop()
    {
        var collar = SmoothShape([(-17, top - 3), (3, top + 3), (20, top - 3), (17, top + 9), (4, top + 6), (-12, top + 10)]);
        return Cut(Torso(3), cloth, 1.9, inside: Flat(Star(-11, top * .35, 5), trim), crayon: .2)
            + Cut(collar, Cream, 1.2, "#C9B49A", shadow: (1.3, 1, .25)) + CommonParts.Stud(4, top * .55, trim) + CommonParts.Stud(5, top * .2, trim);
    }

    /// <summary>The costume of a ghost: a sheet over the whole body.</summary>
    public Outfit Sheet()
    {
        const string Socks = "#8FB3C9";
        var sheet = SmoothShape([(-16, top - 2), (18, top - 2), (30 * w, -16), (44 * w, 12), (56 * w, leg * .82, 1), (40 * w, leg * .7), (20 * w, leg * .86, 1), (-2, leg * .73),
            (-24 * w, leg * .86, 1), (-40 * w, leg * .7), (-57 * w, leg * .8, 1), (-44 * w, 12), (-30 * w, -16)]);
        string folds = Folds([-40, -24, -8, 10, 28, 42], -8, leg * .8, "#A9B3C0", 2, .6);
        // The sheet is one drawing from the neck to the ankles, so it goes in as the upper part,
        // and the lower part and Over stay empty. Cuffs and gloves take its cloth, so the arms
        // seem to be under it as well.
        return Wear("", Cut(sheet, cloth, 1.9, "#B0A595", inside: folds, crayon: .2), Socks) with
        {
            Over = "",
            Sleeves = SleeveCut.Wide,
            Cuff = cloth,
            Glove = cloth,
            ArmLength = 1.35,
            Shoes = ("bare", skin),
            Swing = .1,
        };
    }
}
