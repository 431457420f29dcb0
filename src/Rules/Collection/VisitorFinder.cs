namespace Rokkaku.Rules.Collection;

/// <summary>Finds the units that can visit a room of the house.</summary>
public static class VisitorFinder
{
    private const int HouseColumnCount = 8;

    /// <summary>
    /// If two rooms are at least this many columns apart, the player can hardly see both at once: curtains hide the rooms at the left and right of
    /// the round house.
    /// </summary>
    private const int OutOfViewColumnDistance = 3;

    /// <summary>
    /// Returns the units that can visit a room. A unit can't if its character, in whatever clothes, is already in a room fewer than
    /// <see cref="OutOfViewColumnDistance"/> columns away, on any floor.
    /// </summary>
    /// <param name="characters">Tells which units are the same character.</param>
    /// <param name="room">The number of the room.</param>
    /// <param name="homes">All units that are in a room now, with the number of the room.</param>
    /// <param name="units">The units to choose from.</param>
    public static ulong[] FindPossibleVisitors(
        CharacterDatabase characters, int room, IEnumerable<(int Room, ulong Unit)> homes, IEnumerable<ulong> units)
    {
        ulong[] near = [.. homes.Where(home => home.Unit != 0 && CountColumnsBetween(room, home.Room) < OutOfViewColumnDistance)
            .Select(static home => home.Unit)];
        return ExcludeCharactersOf(characters, near, units);
    }

    /// <summary>Returns <paramref name="units"/> without the characters who are also among <paramref name="others"/>, in whatever clothes.</summary>
    public static ulong[] ExcludeCharactersOf(CharacterDatabase characters, ulong[] others, IEnumerable<ulong> units) =>
        [.. units.Where(unit => !Array.Exists(others, other => other != 0 && characters.IsSameChara(unit, characters.GetNameId(other))))];

    private static int CountColumnsBetween(int one, int other)
    {
        var way = Math.Abs((one % 100) - (other % 100));
        return Math.Min(way, HouseColumnCount - way);
    }
}
