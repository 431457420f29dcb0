/*
 * Stacks the reveal picture as one Scene whose layers are painted in list order, later ones over
 * earlier. A single OpenParcel is drawn in slices, and the figure goes in between its far and near
 * sides, so it stands inside the paper. Who picks the figure, the totem and the name card, and
 * Rank feeds both the parcel and the card. Layers given a box can be drawn alone through
 * Scene.Part, which throws for those without one.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The cord is off, the paper opens by itself, and somebody blinks.</summary>
internal static class RevealScreen
{
    private const string Who = "sumi";
    /// <summary>
    /// Counted from 1: NameCard reads Ranks.Names[Rank - 1], so 5 takes index 4.
    /// </summary>
    private const int Rank = 5;

    public static Scene Scene()
    {
        // The sides, tips and scraps all come from this one object, so they share its rank and
        // colour.
        var parcel = new OpenParcel(Rank, "#3D3742");
        return new(
            new("dark", Dark(), (0, 0, ScreenWidth, ScreenHeight)),
            new("light", OpenParcel.Beams() + Light.Patch(OpenParcel.X, 690, 190, 220, "#FFF3B4", 46, .75), (0, 0, ScreenWidth, ScreenHeight)),
            new("far_sides", parcel.Inside() + parcel.Tips(), OpenParcel.FarField),
            new("figure", Light.Patch(OpenParcel.X, 620, 120, 220, "#FFF6CC", 34, .8) + Light.Patch(OpenParcel.X, 820, 170, 60, "#FFFFFF", 24, .95)
                + Group(People.Actor(Who), OpenParcel.X - 6, 930, 1.6)),
            new("near_sides", parcel.NearSides(), OpenParcel.NearField),
            new("scraps", parcel.Scraps() + Sparks()),
            new("totem", Totem()),
            new("words", Greeting() + NameCard()));
    }

    /// <summary>
    /// The last stop of the glow is the same colour as the flat fill, so the light ends without a
    /// visible edge.
    /// </summary>
    private static string Dark() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#20131F")
        + Light.Radial(OpenParcel.X, 700, 640, [(0, "#FFE9A0"), (.2, "#F2B45C"), (.46, "#9A5348"), (.74, "#4A2A3C"), (1, "#20131F")]);

    private static string Sparks()
    {
        (double X, double Y, double Size)[] sparks = [(176, 356, 15), (500, 330, 12), (150, 560, 10), (510, 560, 14), (246, 250, 10), (404, 226, 13), (104, 250, 8), (548, 214, 9)];
        return Each(sparks, s => Light.Glow(Ellipse(s.X, s.Y, s.Size * .6), "#FFE58A", 5) + Bits.Sparkle(s.X, s.Y, s.Size));
    }

    /// <summary>It was awake first.</summary>
    private static string Totem()
    {
        var totem = Beasts.Grown(Who, 1.42, 2.6, pattern: 5);
        // The shadow is cast from the totem's own shapes and sits in the same group, so both turn
        // by -9 together. The patch of light stays outside the group and keeps its screen
        // position.
        return Light.Patch(140, 318, 70, 70, "#FFE9A8", 22, .5) + Group(Light.Cast(totem.Shapes, 8, 9, .45, 3) + totem.Picture, 70, 262, turn: -9);
    }

    /// <summary>
    /// The shift of 186 is half the ribbon's 372, which centres it on OpenParcel.X; change both
    /// together.
    /// </summary>
    private static string Greeting() => Group(Cards.Ribbon(372, 62, "はじめまして！", size: 35), OpenParcel.X - 186, 128) + Group(Cards.Chip("3 / 10", "#4A2F40", 18, 84, 34), 24, 34)
        + Group(Cards.Chip("スキップ", PaperCream, 19, 120, 38), 496, 34) + Group(Speech.Balloon(150, 60, ["…朝。"], (62, 88), 23), 262, 398)
        + Text.Write("タップで つぎの つつみへ", OpenParcel.X, 1120, 15.5, "#E9CBA8", weight: 800);

    private static string NameCard()
    {
        var recipe = Troupe.Characters[Who];
        var panel = Panels[recipe.Panel];
        // The disc and the sign on it share the centre 132, 1030 and must move together.
        return Cut(RoundBox(84, 972, 472, 122, 18), PaperCream, 3.4, "#C98E62", 1.6, 8, lit: .4, dim: .05, shadow: (7, 8, .55))
            + Cut(Ellipse(132, 1030, 27), panel.Dark, 2.4, shadow: (2, 2, .35)) + Group(Signs.Of(panel.Sign, Edge, 36), 132, 1030)
            + Text.Write(recipe.Job, 176, 1010, 16, SoftInk, Anchor.Start, 800) + Text.Write(recipe.Name, 174, 1059, 46, anchor: Anchor.Start) + Group(Ranks.Counted(Rank, 40), 444, 1018)
            + Group(Ranks.Sample(Rank, 44), 482, 996, turn: 3) + Text.Write(Ranks.Names[Rank - 1], 478, 1066, 15.5, "#8A5417");
    }
}
