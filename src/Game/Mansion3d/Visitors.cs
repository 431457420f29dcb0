namespace Rokkaku.Game.Mansion3d;

/// <summary>Friends look in on each other, those first who have no room of their own yet.</summary>
internal static class Visitors
{
    /// <summary>One room in so many.</summary>
    private const int Rarity = 3;

    /// <summary>Whoever lives so many rooms away can't be seen at home at the same time.</summary>
    private const int Far = 3;

    /// <param name="rooms">All of the house.</param>
    /// <param name="units">Everybody whom the player has.</param>
    /// <param name="isSame">Nobody visits themselves in other clothes.</param>
    /// <param name="random">Decides.</param>
    public static void Come(MansionRoom[] rooms, ulong[] units, Func<ulong, ulong, bool> isSame, Random random)
    {
        var homeless = units.Except(rooms.SelectMany(static room => new[] { room.OwnerId, room.GuestId })).ToList();
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (random.Next(Rarity) > 0) continue;
            var guests = homeless.FindAll(unit => !isSame(room.OwnerId, unit));
            if (guests.Count == 0) guests = [.. Neighbours(rooms, room).Where(unit => !isSame(room.OwnerId, unit))];
            if (guests.Count == 0) continue;
            var guest = guests[random.Next(guests.Count)];
            room.Invite(guest);
            homeless.Remove(guest);
        }
    }

    /// <summary>From the other side of the house, and nobody who is on a visit already.</summary>
    private static IEnumerable<ulong> Neighbours(MansionRoom[] rooms, MansionRoom host) =>
        rooms.Where(room => room.OwnerId != 0 && DistanceOf(room, host) >= Far).Select(static room => room.OwnerId).Except(rooms.Select(static room => room.GuestId));

    private static int DistanceOf(MansionRoom one, MansionRoom other)
    {
        var way = Math.Abs((one.Id % 100) - (other.Id % 100));
        return Math.Min(way, TowerShape.RoomsPerFloor - way);
    }
}
