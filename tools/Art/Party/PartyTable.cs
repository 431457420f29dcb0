/*
 * Builds the strings for the party's table, its chairs, the guests' photographs and the things
 * used during and after the party. A photograph comes in layers: Photo gives the paper and
 * background, and Person or Hole gives what lies on it, clipped to the same View. Table uses the
 * coordinates of the roof's page, while the other drawings have a zero of their own. Later pieces
 * of a string are painted over earlier ones.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Party;

/// <summary>Draws the table of the party, at which guests sit down after they have climbed out of their photographs.</summary>
internal static class PartyTable
{
    public const double PhotoWidth = 84, PhotoHeight = 80;
    /// <summary>
    /// Size shrinks drawings made for a width of 176 to the photograph's 84, about .48. FaceX and
    /// FaceY are in units of the photograph, and Rim is a height on the page.
    /// </summary>
    private const double Size = PhotoWidth / 176, FaceX = PhotoWidth * .49, FaceY = PhotoHeight * .56, Rim = 506;

    private static readonly Outline View = RoundBox(0, 0, PhotoWidth, PhotoHeight, 5);

    public static string Photo(Panel panel, int rank)
    {
        var (definition, fill) = Light.Gradient(PhotoWidth / 2, PhotoHeight * .5, PhotoWidth * .7, [(0, Mix(panel.Light, "#FFFDF2", .5)), (1, Mix(panel.Light, panel.Base, .6))]);
        // The paper sticks out by 6 at the top and sides and by 20 at the bottom. The gradient's
        // definition has to go into the string along with the fill that refers to it.
        return Cut(RoundBox(-6, -6, PhotoWidth + 12, PhotoHeight + 26, 4), "#FFFBF0", 2, "#C9A57A", lit: .3, dim: .04, shadow: (4, 4, .4)) + definition + Flat(View, fill)
            + Clip(View, Ranks.PaperPattern(rank, (0, 0, PhotoWidth, PhotoHeight), Mix(panel.Base, panel.Light, .3), 16, .5, 1.1));
    }

    /// <summary>
    /// Dividing by Size turns a length on the photograph into the drawing's units, since Group
    /// shrinks the result again: (44.8 - 4) / .477 is about 85.5. Hole passes the same value, so
    /// both must change together.
    /// </summary>
    public static string Person(string name) => Clip(View, Group(People.Shoulders(name, "", (FaceY - 4) / Size), FaceX, FaceY, Size));

    /// <summary>The hole in a photograph that its character has left.</summary>
    public static string Hole(string name)
    {
        var head = BoardPiece.LowHead(CharacterData.Characters[name], (FaceY - 4) / Size, false);
        Outline[] body = [.. head.Shapes, SmoothShape([(-44, 130, 1), (-34, 56), (0, 40), (34, 56), (46, 130, 1)])];
        // Resized before being moved, because FaceX and FaceY are already in the photograph's
        // units and must not shrink.
        Outline[] cut = [.. body.Select(shape => shape.Resize(Size).Move(FaceX, FaceY))];
        // All borders are drawn before all fills. The fills then cover the borders where head and
        // body overlap, and one edge remains around the whole figure.
        return Clip(View, Each(cut, shape => Bordered(shape, Edge, 4)) + Each(cut, shape => Flat(shape, "#A9B9AC")));
    }

    public static string Peg(string colour) => Cut(RoundBox(-4, -9, 8, 22, 2), colour, 1.4, lineWidth: .8, shadow: (1.6, 1.4, .35), crayon: .2)
        + $"""<path d="M-4 0H4" stroke="{Darker(colour, .35)}" stroke-width="1.6"/>""";

    /// <summary>An empty chair; 0, 0 is where the face of a guest would be.</summary>
    public static string Chair(string colour) =>
        Each([-41, 30], x => Cut(RoundBox(x, -34, 11, 130, 5), Darker(colour, .12), 2.2, shadow: (3, 3, .35), crayon: .25))
        + Each([-40, -6, 28], y => Cut(RoundBox(-46, y, 92, 19, 8), Lighter(colour, .14), 2.2, shadow: (2.6, 2.4, .35), crayon: .25));

    /// <summary>The table, with a cloth like the one at the foot of pages.</summary>
    public static string Table()
    {
        const int Waves = 28;
        const double Wave = PartyRoof.Width / Waves;
        // Runs from left to right, since the cloth's outline has just come up the left side. A
        // wave is 1138 / 28, about 40.6 wide, with its middle at 508 and its ends at 520.
        var lace = Enumerable.Range(0, Waves).SelectMany(i => (OutlinePoint[])[((i * Wave) + (Wave / 2), Rim + 2), ((i + 1) * Wave, Rim + 14, 1)]);
        // The cloth comes last and hides the lower part of the board, which reaches from 474 to
        // 544. Ten dishes 113 apart stand from 60 to 1077, nearly centred on the page; their count
        // doesn't follow its width.
        return Cut(RoundBox(-20, Rim - 32, PartyRoof.Width + 40, 70, 4), "#FFF3DC", 2.6, "#C9B79A", shadow: (-4, 5, .4)) + Repeat(10, i => Group(Dish(i), 60 + (i * 113), Rim - 14))
            + Cut(SmoothShape([(-14, PartyRoof.Below, 1), (-14, Rim + 14, 1), .. lace, (PartyRoof.Width + 14, PartyRoof.Below, 1)]), Cloth, 3, NoLine,
                inside: CommonParts.Dots((0, Rim + 34, PartyRoof.Width, PartyRoof.Below), Lighter(Cloth, .22), 2, 22, .5), shadow: (-2, 3, .35),
                step: 5);
    }

    /// <summary>A plate of rice balls, cake or dumplings; 0, 0 is the middle of the plate.</summary>
    private static string Dish(int i) => Cut(Ellipse(0, 0, 34, 9), "#FFFDF6", 2, "#B9C4C0", shadow: (3, 3, .35)) + Pencil.Inside(Ellipse(0, -.5, 23, 5.4), "#7FB0B4", 1.4, .2) + (i % 3) switch
    {
        0 => Each([-11, 12], x => Group(Icon.Of("stamina", 30), x, -13)),
        1 => Group(Food.Cake(), 0, -1, .92),
        _ => Skewer(3, -16) + Skewer(-3, -7),
    };

    private static string Skewer(double x, double y)
    {
        string[] dumplings = ["#F4B3C0", "#FFFBF0", "#9CC27A"];
        // Dumplings are 12 apart but 13.6 wide, so each overlaps the one before. The rise of .8
        // follows the slope of the stick.
        return Pencil.Line([(x - 22, y + 2), (x + 32, y - 2)], "#B5804A", 3, 1, .02)
            + Each(dumplings, (colour, k) => Cut(Ellipse(x - 15 + (k * 12), y + 1 - (k * .8), 6.8), colour, 1.3, shadow: (1.2, 1, .3)));
    }

    /// <summary>The jar for fireflies, which keep the time that is left of a party. It stands on 0, 0.</summary>
    public static string Jar()
    {
        const double W = 112, H = 140;
        // The light is painted first, behind the jar. The lid reaches down to -132 and the glass
        // begins at -140, so the glass overlaps the lid by 8.
        return Light.Patch(0, -H * .4, W * .6, H * .5, "#FFE48A", 18, .9)
            + Cut(RoundBox(-W * .36, -H - 16, W * .72, 24, 6), "#D8574A", 2.4, inside: CommonParts.Dots((-W / 2, -H - 20, W / 2, -H + 10), "#FFF3DC", 2, 12), shadow: (3, 3, .35), crayon: .25)
            + Cut(RoundBox(-W / 2, -H, W, H, 26), "#5C6E9C", 2.6, "#DDE9F2", 1.6, lit: .3, shadow: (4, 4, .4),
                inside: Pencil.Line([(-W * .34, -H * .84), (-W * .4, -H * .5), (-W * .36, -H * .2)], "#FFFFFF", 5, .45));
    }

    /// <summary>A broom and a heap of confetti, beside the character who stands at 0, 0 and sweeps up after the party.</summary>
    public static string Sweeping()
    {
        // A fixed seed gives the same heap at every drawing.
        var chance = new SeededRandom(2);
        var bristles = SmoothShape([(-12, -36, 1), (12, -36, 1), (30, 6, 1), (10, 2), (-6, 6), (-30, 4, 1)]);
        string broom = Cut(RoundBox(-4, -190, 8, 160, 3), "#C98E52", 2, shadow: (2, 2, .35), crayon: .3)
            + Cut(bristles, "#E3B76A", 2.2, inside: Repeat(7, i => Pencil.Line([(((i * 8) - 26) * .4, -36), ((i * 8) - 26, 8)], "#A9793A", 1.6, .7)), shadow: (3, 3, .35), crayon: .3)
            + Cut(RoundBox(-14, -42, 28, 9, 3), Red, 1.6);
        // The broom is drawn upright around its own zero, and only here tilted by 18 and moved
        // beside the character.
        return Light.Patch(0, -110, 120, 150, "#FFD98A", 34, .5) + Light.FloorShade(0, 2, 52, .4) + Group(broom, 50, -6, turn: 18) + Repeat(60, i =>
        {
            // A bell curve shapes the heap: the first piece lies 30 high at x = 0 but under 3 at x
            // = 34. Later pieces lie lower and in front, so piece 30 reaches half that height. The
            // 60 here must match the count given to Repeat, or the last pieces would sink below
            // the ground line or stop above it.
            double x = chance.Between(-34, 34), high = 30 * Math.Exp(-x * x / 480) * (60 - i) / 60;
            return Group(Flat(RoundBox(-5, -2.2, 10, 4.4, 1), Gauges.Flags[i % Gauges.Flags.Count]), 74 + x, 4 - high, turn: i * 41);
        });
    }

    public static string Firefly() => Light.Patch(0, 0, 8, 8, "#FFD24A", 4) + CommonParts.Dot(0, 0, 3.4, "#FFFDE8");
}
