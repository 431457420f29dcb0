/*
 * Composes work clothes as drawing markup for the body that the constructor describes. A public
 * method gets one string for the hips and one for the chest, passes both to Wear, which fills in
 * default colours, and then replaces some properties of the Outfit in a `with` expression. Chest
 * heights are parts of `top`, which is negative, so `top * .64` lies lower than `top * .66`;
 * widths with `w` follow the body, while plain numbers keep their size. Strings joined later are
 * painted over earlier ones, so the order of the `+` terms decides what hides what.
 */
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Bodies;

/// <summary>Clothes for work.</summary>
internal sealed partial class Tailor
{
    public Outfit Overalls()
    {
        const string Patch = "#D98A5A";
        // The patch covers x -19 to -6 and y 7 to 18, so its middle is (-12.5, 12.5), where the
        // two cotton stitches cross. Move all three together.
        string hips = Cut(Shorts(22, 26, 28), cloth, 1.6, crayon: .25) + Cut(RoundBox(-19, 7, 13, 11, 3), Patch, .9, lineWidth: .9)
            + Pencil.Line([(-16, 10), (-9, 15)], Cotton, 1.4) + Pencil.Line([(-9, 10), (-16, 15)], Cotton, 1.4);
        // OverallsBib cuts the shirt from `trim`, so Sleeve has to replace Wear's default,
        // `cloth`, for the sleeves to match it.
        return Wear(hips, OverallsBib(Patch), cloth) with { Sleeve = trim, Cuff = Patch, Stripes = Patch, Shoes = ("boot", "#B5633E") };
    }

    private string OverallsBib(string stripes)
    {
        var bib = RoundPolygon([(-15, top * .64), (17, top * .64), (22 * w, 7), (-21 * w, 7)], 6);
        string pocket = Cut(RoundBox(-6, top * .4, 16, 14, 4), Lighter(cloth, .2), 1, lineWidth: 1)
            + Pencil.Line([(3, top * .4 + 2), (1, top * .4 - 6), (5, top * .4 - 11)], "#5E8F3F", 2, 1);
        // The straps end at top * .6, below the bib's upper edge at top * .64. With top = -50 that
        // is -30 against -32, so the bib, painted after them, hides their ends. The studs come
        // last to stay visible.
        return Cut(Torso(), trim, 1.8, inside: Pencil.Stripes((-28, top, 28, 6), stripes, 6, 2.4, .8))
            + Band([(-13, top * .6), (-15, top + 2)], cloth, 5) + Band([(15, top * .6), (15, top + 2)], cloth, 5)
            + Cut(bib, cloth, 1.4, shadow: (1.6, 1.2, .3), crayon: .25) + pocket + CommonParts.Stud(-11, top * .55, Gold)
                + CommonParts.Stud(13, top * .55, Gold);
    }

    /// <summary>
    /// Cotton as the third argument colours thighs and shins, while the sleeves keep `cloth`. Drop
    /// is leg * .8, slightly more than the leg * .75 that the middle of the hem has in ApronSkirt.
    /// </summary>
    public Outfit Apron() => Wear(ApronSkirt(), ApronBib(), Cotton) with
    {
        Sleeves = SleeveCut.Short,
        Forearm = skin,
        Shoes = ("shoe", "#A8573B"),
        Swing = .45,
        Drop = leg * .8,
    };

    private const string ApronPaper = "#FFF9EA";
    private const string ApronPencil = "#D9B27A";

    private string ApronSkirt()
    {
        const string Ear = "#D9A441";
        var skirt = SmoothShape([(-24 * w - 2, -5), (24 * w + 2, -5), (35 * w, 18), (43 * w, leg * .66, 1), (0, leg * .75), (-44 * w, leg * .66, 1), (-35 * w, 18)]);
        var apron = SmoothShape([(-13 * w, -5, 1), (20 * w, -5, 1), (29 * w, leg * .36), (22 * w, leg * .52), (3 * w, leg * .57), (-14 * w, leg * .52), (-21 * w, leg * .36)]);
        // An ear of wheat: a stem at x = 6 and three pairs of grains. For i = 0 they run from (6,
        // 11) to (-.5, 7) and (12.5, 7); each further pair starts 5 lower.
        string wheat = Pencil.Line([(6, leg * .5), (6, 10)], Ear, 1.8)
            + Repeat(3, i => Each([-6.5, 6.5], x => Pencil.Line([(6, 11 + i * 5), (6 + x, 7 + i * 5)], Ear, 3)));
        // The field of dots ends at 64 on both sides and does not grow with `w`. The skirt is
        // about 44 * w wide to each side, so the dots reach its edge up to a `w` of about 1.45.
        return Cut(skirt, cloth, 1.9, inside: CommonParts.Dots((-64, -4, 64, leg * .8), trim, 2.4, 14), crayon: .25)
            + Cut(apron, ApronPaper, 1, ApronPencil, inside: wheat, shadow: (2, 1.5, .3));
    }

    private string ApronBib()
    {
        // The lower edge at 4 reaches past the apron's upper edge at -5 in ApronSkirt, so the two
        // overlap at the waist and leave no gap.
        var bib = RoundPolygon([(-8 * w, top * .66), (14 * w, top * .66), (19 * w, 4), (-13 * w, 4)], 5);
        return Cut(Torso(2), cloth, 1.9, inside: CommonParts.Dots((-40, top, 40, 6), trim, 2.4, 14), crayon: .2)
            + Band([(-6 * w, top * .64), (-9 * w, top - 2)], ApronPaper, 5) + Band([(13 * w, top * .64), (14 * w, top - 2)], ApronPaper, 5)
            + Cut(bib, ApronPaper, 1, ApronPencil, shadow: (1.6, 1.2, .25));
    }

    /// <summary>A boiler suit with tools in its pocket and a cable slung around the chest.</summary>
    public Outfit BoilerSuit()
    {
        // The two tools run from y = -8 to 4 and the pocket starts at 2. They are painted after
        // the pocket, so their lowest 2 units lie on it and the rest stands out above.
        string hips = Cut(Shorts(22, 25, 31), cloth, 1.6, crayon: .25) + Cut(RoundBox(-23 * w, -5, 46 * w, 9, 3), trim, 1.1, lineWidth: .9)
            + Cut(RoundBox(8, 2, 13, 17, 3), Darker(trim, .1), 1.1, lineWidth: .9)
            + Cut(RoundBox(10, -8, 3.6, 12, 1.4), Danger, .8, NoLine) + Cut(RoundBox(15.4, -8, 3.6, 12, 1.4), Green, .8, NoLine);
        return Wear(hips, BoilerJacket(), cloth) with { Sleeves = SleeveCut.Short, Forearm = skin, Cuff = Cotton, Shoes = ("sneaker", "#D2583E") };
    }

    private string BoilerJacket()
    {
        OutlinePoint[] zip = [(4, top), (5, 8)];
        var collar = SmoothShape([(-11, top - 2), (3, top + 6), (15, top - 2), (19, top + 7), (7, top + 12), (3, top + 9), (-1, top + 12),
            (-15, top + 8)]);
        OutlinePoint[] cable = [(14, top + 8), (22 * w, top * .5), (10, -8), (-12, 2), (-23 * w, -10), (-20 * w, top * .45), (-6, top + 6)];
        // The zip is painted twice along the same points: a band of 3, then a dark one of 1.4,
        // which leaves .8 of cotton on either side. The cable is painted twice, too, first moved
        // by (4, 2.4) and then in its own place on top, which makes two loops.
        return Cut(Torso(1), cloth, 1.8, inside: Band(zip, Cotton, 3, .9) + Band(zip, Darker(cloth, .45), 1.4, .9), crayon: .22)
            + Cut(RoundBox(-19, top * .66, 16, 15, 3.4), Lighter(cloth, .25), 1, lineWidth: 1)
            + Pencil.Line([(-13, top * .66 + 2), (-13, top * .66 - 9)], Blue, 3, 1, .1)
            + Cut(collar, Lighter(cloth, .25), 1.1, lineWidth: .9)
            + Each([4.0, 0], by => Ribbon([.. cable.Select(p => p + (by, by * .6))], trim, 3.4, 6));
    }

    public Outfit DivingSuit()
    {
        // The points at x = 8, 2 and -4 form the notch between the legs. They have no `w`, so a
        // wider body gets wider legs, not a wider notch.
        var legs = SmoothShape([(-24 * w, -4), (24 * w, -4), (31 * w, 18), (26 * w, 34), (8, 34), (2, 24, 1), (-4, 34), (-25 * w, 34),
            (-31 * w, 18)]);
        return Wear(Cut(legs, cloth, 1.7, crayon: .25), DivingJacket(), cloth) with { Glove = "#E8843C", Shoes = ("fin", Yellow) };
    }

    private string DivingJacket()
    {
        var breastplate = SmoothShape([(-19 * w, top + 4), (0, top - 5), (20 * w, top + 4), (19 * w, top + 16), (1, top + 22), (-18 * w, top + 16)]);
        var belt = SmoothShape([(-25 * w, -7, 1), (0, -3), (25 * w, -7, 1), (26 * w, 3, 1), (0, 7), (-26 * w, 3, 1)]);
        // The seam starts at top + 16 under the breastplate, which is painted later and reaches
        // down to top + 22. The rivets rise towards the sides with the plate's curve: x = 5 gives
        // top + 13.8, x = 14 about top + 12.4.
        return Cut(Torso(4), cloth, 1.9, inside: Pencil.Line([(3, top + 16), (5, 10)], Darker(cloth, .4), 2.2, .8, .05), crayon: .22)
            + Cut(breastplate, trim, 1.5, shadow: (1.8, 1.4, .3), crayon: .3)
            + Each([-14, -5, 5, 14], x => CommonParts.Dot(x, top + 14 - x * x * .008, 2, "#FFF0C0"))
            + Cut(belt, "#8A5A3C", 1.2, shadow: (1.4, 1, .3)) + Each([-20, -6, 10], x => Cut(RoundBox(x, -5, 9, 12, 2.4), "#9AA3AE", 1.1, lineWidth: .9));
    }

    /// <summary>
    /// Some colours are repeated from the chest and hips and must change with them: the trousers
    /// "#7F9AB5" from SmockSkirt, and the sleeve and cuff from the shirt and its stripes in
    /// SmockBib.
    /// </summary>
    public Outfit Smock() => Wear(SmockSkirt(), SmockBib(), "#7F9AB5") with
    {
        Sleeves = SleeveCut.Short,
        Sleeve = "#FBF4E6",
        Forearm = skin,
        Cuff = "#8FB3C9",
        Shoes = ("slipper", "#FBF4E6"),
        Swing = .8,
        Drop = leg * .6,
    };

    private string SmockBib()
    {
        var bib = SmoothShape([(-11 * w, top * .76), (12 * w, top * .76), (15 * w, top * .4), (22 * w, top * .2), (23 * w, 9, 1), (-23 * w, 9, 1), (-21 * w, top * .2),
            (-14 * w, top * .4)]);
        return Cut(Torso(1), "#FBF4E6", 1.9, "#B9A48A", inside: Pencil.Stripes((-50, top, 50, 8), "#8FB3C9", 8, 3.4, .8))
            + Band([(-9 * w, top * .74), (-10 * w, top - 2)], trim, 7) + Band([(11 * w, top * .74), (10 * w, top - 2)], trim, 7)
            + Cut(bib, cloth, 1.6, shadow: (2, 1.5, .3), crayon: .22) + SewnSheep(top * .44);
    }

    /// <summary>
    /// Draws the sheep around (2, y). It takes no measure of the body, so it keeps its size on wide
    /// and narrow bodies.
    /// </summary>
    private static string SewnSheep(double y)
    {
        const string Wool = "#D9C7B4", Dark = "#6A4A4A";
        // The type argument of Each is needed: from these pairs the compiler would infer plain
        // tuples, which have no X and Y.
        return Cut(Ellipse(2, y, 17, 13), White, 1.2, "#C9B49A", 1, shadow: (1.4, 1, .25))
            + Each<OutlinePoint>([(-7, -3), (3, -6), (10, 1), (-1, 5)], p => Xml($"""<circle cx="{p.X}" cy="{y + p.Y}" r="5" fill="none" stroke="{Wool}" stroke-width="1.6"/>"""))
            + Cut(Ellipse(18, y + 2, 6.6, 7.6), Dark, 1.1, lineWidth: .8) + CommonParts.Dot(19, y, 1.3, "#fff")
            + Each([-6, 8], x => Pencil.Line([(x, y + 12), (x, y + 20)], Dark, 3, 1, .1));
    }

    private string SmockSkirt()
    {
        var trousers = RoundPolygon([(-22 * w, -3), (22 * w, -3), (25 * w, leg * .5), (6, leg * .52), (1, leg * .36), (-4, leg * .52), (-25 * w, leg * .5)], 5);
        var skirt = SmoothShape([(-23 * w, -5, 1), (23 * w, -5, 1), (27 * w, leg * .42), (17 * w, leg * .56), (-16 * w, leg * .56),
            (-27 * w, leg * .42)]);
        // `x` is the middle of a pocket that is 24 wide at the top and comes to a point at y = 27.
        // The heart at (20, 16) belongs to the right pocket, and the pencil's foot at (-10, 12)
        // stands in front of the left one, so both follow `pockets` below.
        string pockets = Each([-19, 20], x => Cut(SmoothShape([(x - 12, 8, 1), (x + 12, 8, 1), (x + 11, 22), (x, 27), (x - 11, 22)]), Lighter(cloth, .3), 1.1, lineWidth: 1));
        return Cut(trousers, "#7F9AB5", 1.6, crayon: .25) + Cut(skirt, cloth, 1.7, shadow: (2.2, 1.6, .3), crayon: .25) + pockets
            + Group(Signs.Of("heart", "#D9688A", 13), 20, 16) + Pencil.Line([(-10, 12), (-13, -4)], Yellow, 4, 1, .05);
    }
}
