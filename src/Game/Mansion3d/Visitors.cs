namespace Rokkaku.Game.Mansion3d;

/// <summary>Friends look in on each other.</summary>
internal static class Visitors
{
    /// <summary>One room in so many.</summary>
    private const int Rarity = 3;

    /// <summary>Rooms so far from each other are never seen at the same time.</summary>
    private const int Far = 3;

    /// <param name="rooms">All of the house.</param>
    /// <param name="units">Everybody whom the player has.</param>
    /// <param name="isSame">Nobody is seen twice at once, in whatever clothes.</param>
    /// <param name="random">Decides.</param>
    public static void Come(MansionRoom[] rooms, ulong[] units, Func<ulong, ulong, bool> isSame, Random random)
    {
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (random.Next(Rarity) > 0) continue;
            ulong[] near = [.. rooms.Where(other => DistanceOf(room, other) < Far).SelectMany(static other => new[] { other.OwnerId, other.GuestId }).Where(static unit => unit != 0)];
            var guests = Array.FindAll(units, unit => !Array.Exists(near, other => isSame(unit, other)));
            if (guests.Length > 0) room.Invite(guests[random.Next(guests.Length)]);
        }
    }

    private static int DistanceOf(MansionRoom one, MansionRoom other)
    {
        var way = Math.Abs((one.Id % 100) - (other.Id % 100));
        return Math.Min(way, TowerShape.RoomsPerFloor - way);
    }
}
