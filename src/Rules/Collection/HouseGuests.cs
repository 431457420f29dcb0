using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Collection;

/// <summary>Who can look in on somebody in the house.</summary>
public static class HouseGuests
{
    private const int Round = 8;

    /// <summary>Rooms so far from each other are never seen at the same time.</summary>
    private const int Far = 3;

    /// <summary>Nobody is seen twice at once, in whatever clothes.</summary>
    /// <param name="characters">Knows who is who.</param>
    /// <param name="room">The number of the room.</param>
    /// <param name="homes">Everybody who is in a room already.</param>
    /// <param name="units">All whom the player has.</param>
    public static ulong[] Of(CharacterDatabase characters, int room, IEnumerable<(int Room, ulong Unit)> homes, IEnumerable<ulong> units)
    {
        ulong[] near = [.. homes.Where(home => home.Unit != 0 && DistanceOf(room, home.Room) < Far).Select(static home => home.Unit)];
        return Without(characters, near, units);
    }

    /// <summary>Those of whom nobody else, in whatever clothes, is seen already.</summary>
    public static ulong[] Without(CharacterDatabase characters, ulong[] seen, IEnumerable<ulong> units) =>
        [.. units.Where(unit => !Array.Exists(seen, other => other != 0 && characters.IsSameChara(unit, characters.GetNameId(other))))];

    private static int DistanceOf(int one, int other)
    {
        var way = Math.Abs((one % 100) - (other % 100));
        return Math.Min(way, Round - way);
    }
}
