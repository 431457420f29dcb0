/*
 * Draws the parts of a dialogue's toy theatre. `Layers` gives each part a name, the area it covers
 * and a function that draws it on demand; most are in screen coordinates, so they fit together
 * without being moved. The town, boards and drape are clipped to the same opening that Frame
 * borders. Spectator stands apart from the table, because it depends on a character, and is drawn
 * around the middle of the head.
 */
using Rokkaku.Art.Heads;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of a dialogue: characters speak on a toy theatre of painted cardboard, and others watch from below.</summary>
internal static class TalkParts
{
    /// <summary>
    /// Fills the whole night layer and is also the last colour of the light above it, so the glow
    /// fades out without a visible rim.
    /// </summary>
    private const string Dark = "#2A1826";
    /// <summary>
    /// Read by Disc only. The boards and the footlights have their heights written out, so a new
    /// floor means changing those as well.
    /// </summary>
    private const double Floor = 800;

    private static readonly Outline Opening = RoundBox(52, 142, 536, 676, 12);
    /// <summary>
    /// The same rectangle as `Opening`, given by its corners: 52 + 536 = 588 and 142 + 676 = 818.
    /// Change both together, or the town is cut off or gets an empty margin.
    /// </summary>
    private static readonly Box OpeningField = (52, 142, 588, 818);

    /// <summary>The area of a spectator, around the middle of the head.</summary>
    public static readonly Box SpectatorField = (-112, -176, 112, 152);

    /// <summary>
    /// Each torn balloon has the field and position of its plain twin, so one can take the other's
    /// place. "more" is the exception to screen coordinates: it lies around 0, 0 and has to be put
    /// in place by its user.
    /// </summary>
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["night"] = ((0, 0, ScreenWidth, ScreenHeight), () => Xml($"""<rect width="{ScreenWidth}" height="{ScreenHeight}" fill="{Dark}"/>""")
            + Light.Radial(320, 500, 740, [(0, "#D98A5E"), (.45, "#84454A"), (.78, "#4A283A"), (1, Dark)])),
        ["frame"] = ((-40, 6, ScreenWidth + 40, 990), Frame),
        ["town"] = (OpeningField, () => Clip(Opening, Town())),
        ["boards"] = ((52, 706, 588, 818), () => Clip(Opening, Landscape.Boards(726, 840, "#C99A70"))),
        ["disc"] = ((8, 762, 306, 852), Disc),
        ["drape"] = ((52, 130, 588, 214), () => Clip(Opening, Group(Drapery.Above(62, 7, 560), 40, 136))),
        ["lights"] = ((0, 800, ScreenWidth, 946), Lights),
        ["more"] = ((-16, -14, 16, 16), () => Paper.Cut(RoundPolygon([(-10, -7), (10, -7), (0, 8)], 3), "#E8924A", 1.8, shadow: (2, 1.6, .35))),
        ["words"] = ((120, 40, 516, 184), () => Group(SpeechBalloons.Balloon(336, 62, [], (262, 94), root: 11), 150, 70)),
        ["words_torn"] = ((120, 40, 516, 184), () => Group(SpeechBalloons.Torn(336, 62, (196, 92)), 150, 70)),
        ["balloon_left"] = ((40, 214, 460, 460), () => Group(SpeechBalloons.Balloon(352, 122, [], (120, 190)), 72, 244)),
        ["balloon_right"] = ((230, 344, 606, 574), () => Group(SpeechBalloons.Balloon(316, 122, [], (190, 176)), 262, 374)),
        ["torn_left"] = ((40, 214, 460, 460), () => Group(SpeechBalloons.Torn(352, 122, (120, 190)), 72, 244)),
        ["torn_right"] = ((230, 344, 606, 574), () => Group(SpeechBalloons.Torn(316, 122, (190, 176)), 262, 374)),
    };

    /// <summary>A spectator, seen from behind, with the light of the stage on the hair.</summary>
    public static string Spectator(string who)
    {
        // The shoulders end at y = 150, just inside the bottom of `SpectatorField` at 152.
        var shoulders = SmoothShape([(-70, 150, 1), (-62, 70), (-30, 44), (30, 44), (62, 70), (70, 150, 1)]);
        // The shoulders come first, so the head is painted over them.
        Outline[] shapes = [shoulders, .. Head.Draw(CharacterData.Characters[who], 200).Shapes];
        // All outlines go into one path for the rim of light, which lies under the dark shapes.
        // Its stroke reaches 2.5 beyond them, and the shift of 1.6 upwards makes about 4.1 visible
        // at the top but only .9 at the bottom, as if lit from above.
        return Group(Xml($"""<path d="{string.Concat(shapes.Select(s => s.ToString()))}" fill="#E59A68" stroke="#E59A68" stroke-width="5" stroke-linejoin="round"/>"""), 0, -1.6)
            + Each(shapes, s => Paper.Cut(s, "#4A2A3E", 0, Paper.NoLine, crayon: .28, lit: .12, dim: .3));
    }

    /// <summary>A backdrop for dialogues: a quiet town in the evening.</summary>
    private static string Town()
    {
        const string Wall = "#EFE2D6";
        // Painted from back to front: sky, sun, clouds, far hills, houses, trees, near hills. The
        // larger sun disc must come first; the smaller one leaves a ring of it, 216 - 168 = 48
        // wide.
        return Light.Radial(320, 470, 430, [(0, "#FFF0D2"), (.4, "#EFCFB2"), (.75, "#BDA0B2"), (1, "#75648A")], 40, 130, 560, 700)
            + Each([(216, "#F6D9AE"), (168, "#FBE7C2")], sun => Paper.Cut(Star(320, 500, sun.Item1, .92, 9, 16), sun.Item2, 2, "#D9AE6A", 1.1, shadow: (3, 4, .2), step: 7))
            + Hanging.Cloud(96, 452, .8, from: 140) + Hanging.Cloud(536, 292, .9, from: 140) + Landscape.Hills(672, 10, 4, "#A394AE", 860)
            + Landscape.House(300, 690, 1.2, Wall, "#7A6A92") + Landscape.House(344, 694, .9, Wall, "#A8606A") + Landscape.House(566, 690, 1.2, Wall, "#7A6A92")
            + Landscape.Tree(262, 696, .9, "#7A8A92") + Landscape.Tree(76, 690, 1, "#7A8A92") + Landscape.Hills(698, 6, 9, "#8A7A96", 860);
    }

    /// <summary>The disc on which a paper actor stands, with the slat that pushes it in from the side.</summary>
    private static string Disc() => Paper.Cut(RoundBox(30, Floor - 2, 152, 11, 4), "#C08A58", 1.8, crayon: .25, shadow: (2, 2, .3))
        + Paper.Cut(FlatCircle(182, Floor + 6, 98, .2), "#A8713F", 2.2, Paper.NoLine, shadow: (4, 4, .4))
        + Paper.Cut(FlatCircle(182, Floor, 98, .2), "#E3AE62", 2.2, crayon: .2);

    private static string Frame()
    {
        // Mirrored around x = 320: the two x values of each pair add up to 640. The outline has no
        // hole, so the layers within the opening have to lie over this one to be seen.
        var house = SmoothShape([(16, 920, 1), (16, 152, 1), (44, 122), (136, 106), (204, 52, 1), (436, 52, 1), (504, 106), (596, 122), (624, 152, 1), (624, 920, 1)]);
        // The studs run down the middle of each side post: 34 is halfway between the wall at 16
        // and the opening at 52, and 606 mirrors it. The 20 rows go from y = 176 to 822.
        string studs = Each([34.0, 606], x => Repeat(20, i => Paper.Flat(Hexagon(.12).Move(x, 176 + (i * 34)), PaleGold, .9)));
        return Light.DropShadow(house, 12, 14, .6, 3) + Paper.Cut(house, Teal, 3.4, crayon: .2, lineWidth: 1.8, inset: 5, step: 7) + studs
            + Pencil.Inside(SmoothShape([(214, 66, 1), (426, 66, 1), (470, 112, 1), (170, 112, 1)]), PaleGold, 2.4, 0, .8, 4)
            + Group(Paper.Cut(Hexagon(.62), Gold, 2.6, shadow: (4, 4, .4), crayon: .25, lit: .35) + Paper.Cut(Star(0, 0, 17, .52), "#FFF8DC", 0, DarkGold), 320, 88)
            + Light.DropShadow(Opening, 0, 3, .5, 4) + Paper.Bordered(Opening, Edge, 8);
    }

    /// <summary>The footlights in front of the actors' feet.</summary>
    private static string Lights() => Repeat(9, i =>
        {
            // Nine lights from 88 to 552, with the fifth in the middle at 320. Their shells reach
            // down to 838, and the tray, painted afterwards, starts at 834 and hides the lower
            // edges.
            double x = 88 + (i * 58);
            return Light.Glow(Ellipse(x, 822, 13, 8), "#FFE48A", 6, .9)
                + Paper.Cut(SmoothShape([(x - 16, 838, 1), (x - 13, 822), (x, 816), (x + 13, 822), (x + 16, 838, 1)]), "#F0BE50", 1.8, shadow: (2, 1.6, .3), crayon: .2);
        })
        + Paper.Cut(RoundBox(16, 834, 608, 96, 5), Tray, 2.8, shadow: (-3, 4, .4), crayon: .25, lineWidth: 1.6, inset: 4, step: 8)
        + Repeat(16, i => Paper.Flat(Hexagon(.15).Move(50 + (i * 36), 852), PaleGold, .8));
}
