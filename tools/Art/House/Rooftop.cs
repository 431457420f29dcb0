/*
 * Draws the top of the round house as strings of vector graphics that are joined in painting
 * order, so later pieces cover earlier ones. Terrace lays down the boards, then the fence, dance
 * floor, confetti and garland, which share the level in Height. Things are kept apart from it
 * because they are placed by name. RoomFront also uses Mast for its flags.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.House;

/// <summary>Draws the roof of the house, decorated for a party.</summary>
internal static class Rooftop
{
    private const double Height = HouseGeometry.Floors * HouseGeometry.FloorHeight;

    /// <summary>The roof without the things on it.</summary>
    public static string Terrace() =>
        Paper.Cut(HouseGeometry.Disc(HouseGeometry.Radius + 5, Height), DollHouse.Boards, 2, Paper.NoLine, lit: .2, dim: .05) + Fence() + DanceFloor() + Confetti() + Garland();

    /// <summary>The things on the roof, each with the name by which the game places it.</summary>
    public static readonly IReadOnlyList<(string Name, string Drawing)> Things =
    [
        ("treats", Furniture.Table(84, 30, "#F6C9D2", Food.Cake() + Group(Icon.Of("stamina", 19), -29, -8) + Group(Icon.Of("stamina", 19), 29, -8))),
        ("music", Furniture.Phonograph()),
        ("rabbit", TotemPictures.Of("momo", 50)),
        ("rooster", TotemPictures.Of("hinoko", 46)),
    ];

    /// <summary>
    /// Each post is centred on its point of the arc and stands on it, 20 high. The rail follows the
    /// same arc 12 higher and is painted last, over the posts.
    /// </summary>
    private static string Fence() =>
        Each(HouseGeometry.Arc(104, 256, HouseGeometry.Radius - 4, Height, 28), p => Paper.Cut(RoundBox(p.X - 3, p.Y - 20, 6, 20, 2), "#FFF3DC", 1.1, "#B98A5A", .7, shadow: (1.4, 1.2, .3)))
        + Pencil.Line(HouseGeometry.Arc(104, 256, HouseGeometry.Radius - 4, Height, 20).Select(p => p - (0, 12)), "#E3C798", 4, 1, .02);

    private static string DanceFloor()
    {
        double middle = HouseGeometry.At(0, 0, Height).Y;
        string tiles = Repeat(11, j => Repeat(9, i =>
        {
            // Puts the tile with x = 0 and y = 0 in the middle of the grid, so columns run from -4
            // to 4 and rows from -5 to 5.
            int x = i - 4, y = j - 5;
            // Odd rows move half a tile, 26.5, to interlock; Math.Abs is needed because -3 % 2 is
            // -1. The tilt comes after the move, so that the distances between rows shrink along
            // with the tiles.
            var tile = Hexagon(.56).Move(x * 53 + Math.Abs(y % 2) * 26.5, y * 42)
                .Map(p => new(HouseGeometry.MiddleX + p.X, middle + p.Y * HouseGeometry.Tilt));
            // The remainder of a negative number is negative in C#, hence the second step: x = -4,
            // y = -5 gives -37, then -2, then 5. The index lies between 0 and 6, so Flags needs at
            // least seven colours.
            return Paper.Flat(tile, Gauges.Flags[((x * 3 + y * 5) % 7 + 7) % 7], .5);
        }));
        return Paper.Cut(HouseGeometry.Disc(186, Height), "#F6E7C8", 2, "#C98E62", 1.2, inside: tiles, shadow: (2, 2, .3), step: 6);
    }

    private static string Confetti()
    {
        // The fixed seed gives the same confetti at every drawing. All strips draw on one
        // sequence, so one more call changes those that follow.
        var chance = new SeededRandom(5);
        return Repeat(46, _ =>
        {
            var (x, y, _) = HouseGeometry.At(chance.Between(0, 360), chance.Between(60, HouseGeometry.Radius - 20), Height);
            return Xml($"""<path d="M{x} {y}l{chance.Between(2, 5)} {chance.Between(-1.5, 1.5)}" stroke="{chance.Pick(Gauges.Flags)}" stroke-width="3" stroke-linecap="round"/>""");
        });
    }

    public static string Garland()
    {
        const double Pole = 96;
        OutlinePoint left = HouseGeometry.At(-82, HouseGeometry.Radius - 26, Height), right = HouseGeometry.At(82, HouseGeometry.Radius - 26, Height);
        // The string starts at the top of the left mast and takes only that height, so both feet
        // must be level. The mirrored angles at one radius see to this.
        return Mast(left, Pole) + Mast(right, Pole) + Group(Gauges.Garland(right.X - left.X, 17, 17, sag: 20), left.X, left.Y - Pole);
    }

    /// <summary>The mast for a string of flags.</summary>
    public static string Mast(OutlinePoint foot, double high) =>
        Pencil.EdgedStrip([foot, (foot.X, foot.Y - high)], "#B98050", 4.4)
            + Paper.SmallPiece(Ellipse(foot.X, foot.Y - high - 3, 5.6), Gold, null, 1.2);
}
