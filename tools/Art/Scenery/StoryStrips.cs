/*
 * Composes strip pictures from paper shapes, figures and light. All maps the key of a story to a
 * colour and two functions, Back for the scenery and Who for the figures, which draw only when
 * called. Both use the strip's own coordinates, and the figures are placed at x 404 to 506, so
 * scenery and figures have to be moved with an eye on each other. Spire and Dancer draw around 0,
 * 0 and are placed by All. Listener is a separate picture that All doesn't contain.
 */
using Rokkaku.Art.Pages;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Scenery;

/// <summary>
/// Draws the backgrounds of strips in the contents of the picture book, and who leans out of them. `Posters` draws those of other stories.
/// </summary>
internal static class StoryStrips
{
    private const double Width = Posters.StripWidth, Height = Posters.StripHeight;

    public static readonly Dictionary<string, (string Colour, Func<string> Back, Func<string> Who)> All = new()
    {
        ["mountain"] = ("#DE9A62", Party, () => Group(Villain.Draw("crumple", VillainMood.Vain), 452, 118, .46)),
        ["contest"] = ("#6A4358", Loud, () => Group(People.Actor("tome", "joy"), 450, 112, .58)),
        ["starlight"] = ("#5B4F93", Night, () => Group(People.Shoulders("nemuru", "joy"), 436, 58, .62)),
        ["tower"] = ("#4F8A86", Heights, () => Group(Villain.Draw("hashikko"), 410, 88, .27) + Group(Spire(), 500, 94, .86)),
        ["winning"] = ("#B9564A", Dolls, () => Group(Villain.Draw("tsumori", VillainMood.Vain), 500, 86, .32)),
        ["practice"] = ("#7C98B8", Mirrors, () => Group(Dancer(), 404, 82) + Group(People.Actor("tsurumi"), 496, 116, .56)),
        ["bingo"] = ("#D9A24A", Bakery, () => Group(People.Shoulders("komugi", "joy"), 506, 60, .6)),
    };

    /// <summary>The crumpled villain's mountain, decorated for a party without guests.</summary>
    private static string Party()
    {
        (double X, double Y, double RadiusX, double RadiusY, int Seed)[] rocks = [(352, 136, 70, 44, 8), (540, 138, 80, 50, 4), (452, 146, 100, 56, 3)];
        // The light, the star and the middle rock share x 452 with the villain placed by All, so
        // they move together. The rocks are painted in the order of the array, the middle one last
        // and thus in front of its neighbours.
        return Light.Radial(452, 40, 300, [(0, "#FFF3CF"), (.4, "#F6D295"), (1, "#D88F5E")], 0, 0, Width, 130)
            + Cut(Star(452, 52, 92, .9, 8, 16), "#FDEFCB", 2, "#D9AE6A", 1, shadow: (2, 3, .2), step: 6)
            + Each(rocks, r =>
            {
                var (rock, shape) = Crumpling.Crumple(r.X, r.Y, r.RadiusX, r.RadiusY, r.Seed, "#DDD6DF");
                return Light.DropShadow(shape, -2, 4, .3, 2) + rock;
            })
            + Group(Gauges.Garland(150, 7, 7, sag: 12, rise: -10), 262, 22);
    }

    /// <summary>Two loudspeakers in front of red rays.</summary>
    private static string Loud() => Light.Rays(448, 70, 520, 20, "#C9607A", .34) + Each([378, 520], x => Cut(RoundBox(x - 23, 20, 46, 80, 5), "#4A4049", 1.6, lineWidth: 1)
        + Each<(double Y, double R)>([(36, 9), (68, 16)], cone => Cut(Ellipse(x, cone.Y, cone.R), "#8E7A88", 1.4, lineWidth: .8) + Flat(Ellipse(x, cone.Y, cone.R * .4), "#3A2F38")));

    private static string Night()
    {
        (double X, double Y, double R)[] stars = [(352, 22, 6), (376, 52, 4), (330, 66, 3.4), (488, 18, 4), (508, 62, 5), (404, 14, 3.4)];
        // The stars come last because the first ellipse reaches up to about y 62.5 at x 508, where
        // it would otherwise hide the lower half of the star at (508, 62).
        return Flat(Ellipse(450, 118, 130, 62), "#7A6BB4") + Flat(Ellipse(310, 120, 100, 44), "#6A5CA6") + Each(stars, s => Flat(Star(s.X, s.Y, s.R), "#F7D774", .9));
    }

    /// <summary>Clouds above a meadow.</summary>
    private static string Heights() => Light.Radial(500, 10, 330, [(0, "#CDE6DF"), (.5, "#86B9B2"), (1, "#4F8A86")], 0, 0, Width, Height)
        + Hanging.Cloud(376, 34, .62) + Hanging.Cloud(560, 58, .7)
        + Cut(SmoothShape([(240, 96, 1), (330, 80), (430, 84), (520, 76), (570, 82, 1), (570, 96, 1)]), "#8DB585", 1.8, crayon: .2, shadow: (-2, 3, .28)) + Landscape.Tree(560, 86, .5);

    /// <summary>The paper tower, which is taller than its strip.</summary>
    private static string Spire()
    {
        // The widths of the floors from the bottom up. The roof and the flag have fixed heights
        // that fit five floors: the fifth has its foot at -84 and its top at -106, where the roof
        // begins.
        double[] widths = [40, 36, 32, 28, 24];
        return Each(widths.Index(), floor =>
        {
            var (i, w) = floor;
            // Floors are 21 apart but their boxes are 23 high, from foot + 1 up to foot - 22, so
            // they overlap and leave no gap.
            double foot = i * -21;
            // Widths 40, 36 and 32 get three windows, 28 and 24 get two. Painting upwards lets
            // each floor cover the upper edge of the eaves beneath it.
            return Cut(RoundBox(-w / 2, foot - 22, w, 23, 2), i % 2 == 0 ? "#F3E2C4" : "#E9CFA0", 1.5, "#B58A66", .9, crayon: .25)
                + Each<double>(w > 30 ? [-9, 0, 9] : [-6, 6], x => Flat(RoundBox(x - 3, foot - 16, 6, 9, 3), i > 0 ? "#5B4F93" : "#8F3F3A"))
                + Cut(RoundPolygon([(-w / 2 - 5, foot - 18), (w / 2 + 5, foot - 18), (w / 2, foot - 24), (-w / 2, foot - 24)], 1), "#C9705C", 1.2, lineWidth: .7);
        }) + Cut(RoundPolygon([(-17, -106), (0, -134), (17, -106)], 2), "#C9705C", 1.6, crayon: .3, shadow: (1.4, 1.2, .3)) + Pencil.EdgedStrip([(0, -132), (0, -148)], "#B98050", 1.8)
            + Cut(RoundPolygon([(1, -149), (17, -144), (1, -138)], 1), Gold, 1.2, lineWidth: .7);
    }

    /// <summary>A chain of paper dolls, hand in hand.</summary>
    private static string Dolls()
    {
        OutlinePoint[] arms = [(-5, 50, 1), (-17, 58, 1), (-17, 51, 1), (-6, 41), (0, 39), (6, 41), (17, 51, 1), (17, 58, 1)];
        OutlinePoint[] side = [(5, 50, 1), (12, 74, 1), (6, 75, 1), (5, 88, 1), (1, 88, 1), (0, 76, 1)];
        // Each colour makes one doll, so the length of this array sets the length of the chain.
        string[] papers = ["#F2C54E", "#7DB05C", "#8FBBD3", "#E6D6BA"];
        return Each(papers.Index(), doll =>
        {
            // Hands reach 17 to each side and the dolls stand 32 apart, so neighbours overlap by 2
            // and look joined: the first ends at 347, the second begins at 345.
            double x = 330 + (doll.Index * 32);
            // Mirrors the right side to complete the outline. The first point of side would repeat
            // the first of arms, and the last lies on the axis, so both are left out. The rest,
            // reversed, runs from (-1, 88) to (-12, 74), from where the shape closes at (-5, 50).
            // The points of side are corners, and true keeps them so.
            var other = side[1..^1].Reverse().Select(p => new OutlinePoint(-p.X, p.Y, true));
            var shape = SmoothShape([.. arms.Concat(side).Concat(other).Select(p => new OutlinePoint(p.X + x, p.Y, p.Corner))]);
            // The head is painted after the body, and its lower edge at y 41.4 covers the neck,
            // which starts at 39.
            return Cut(shape, doll.Item, 1.5, shadow: (2, 1.6, .35), crayon: .25) + Cut(Ellipse(x, 32, 9.4), doll.Item, 1.5, shadow: (1.4, 1.2, .3)) + CommonParts.Face(x, 31, .62);
        });
    }

    /// <summary>A wall of mirrors and a rail to hold on to.</summary>
    private static string Mirrors() => Each([330, 398, 466, 534], x => Cut(RoundBox(x, 8, 62, 74, 4), "#CFE3E6", 1.6, "#7FA0B4", 1,
            inside: Pencil.Line([(x + 8, 66), (x + 40, 10)], "#FFFFFF", 7, .6) + Pencil.Line([(x + 26, 74), (x + 56, 22)], "#FFFFFF", 3, .6)))
        + Pencil.EdgedStrip([(300, 58), (580, 58)], "#B98050", 4);

    /// <summary>The crumpled villain in a ballet skirt.</summary>
    private static string Dancer() => Group(Villain.Draw("crumple", VillainMood.Vain), 0, 0, .36)
        + Each<(double R, double Y, string Colour)>([(46, -7, "#F0A0B4"), (40, -9, "#FCD6DD")], frill => Cut(Star(0, 0, frill.R, .88, 1.4, 20).Resize((1, .17)).Move(0, frill.Y), frill.Colour, 1.2, lineWidth: .7, shadow: (1.6, 1.4, .35)));

    /// <summary>A bakery tray with numbered buns.</summary>
    private static string Bakery() => Repeat(19, i => Xml($"""<rect x="{6 + (i * 30)}" width="14" height="{Height}" fill="#F6D795" opacity=".6"/>"""))
        + Cut(RoundPolygon([(322, 72), (474, 72), (466, 84), (330, 84)], 3), "#7E726E", 1.8, shadow: (3, 3, .4), lineWidth: 1)
        + Each(((int[])[7, 19, 3, 24]).Index(), bun => Group(ExpeditionParts.Bun(bun.Index % 2 == 1), 346 + (bun.Index * 35), 62, .44)
            + Text.Write($"{bun.Item}", 346 + (bun.Index * 35), 67, 14, bun.Index % 2 == 1 ? "#FFFDF4" : Ink));

    /// <summary>Daidai with an open book and a speech balloon.</summary>
    public static string Listener()
    {
        // The factor side mirrors only x, so both pages share the spine from (0, -2) to (0, 32),
        // and their lines rise towards the outer edges.
        string pages = Each([-1, 1], side => Cut(SmoothShape([(0, -2, 1), (side * 22, -9), (side * 46, -4, 1), (side * 46, 28, 1), (side * 22, 24), (0, 32, 1)]), "#FFFBF0", 1.8, "#C9A57A", shadow: (2, 2, .35),
            inside: Each([6, 12, 18], y => Pencil.Line([(side * 8, y), (side * 38, y - 3)], "#B9A78C", 1.5, .8))));
        // The book is a separate group laid over the figure, so a change of the arm's angles
        // doesn't move it.
        return People.Standing("daidai", 96, 124, .62, flip: true, prop: false, angles: new() { ["armU_f"] = -130, ["armL_f"] = -10 }) + Group(TotemPictures.Of("daidai", 48), 2, 120)
            + Group(pages, 48, 104, .56, -3) + Group(SpeechBalloons.Balloon(70, 44, ["だ！"], (92, 50), 22), -26, 14);
    }
}
