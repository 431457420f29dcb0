namespace Rokkaku.Game.Mansion3d;

/// <summary>Friends look in on each other, those first who have no room of their own yet.</summary>
internal static class Visitors
{
    /// <summary>One room in so many.</summary>
    private const int Rarity = 3;

    /// <param name="rooms">All of the house.</param>
    /// <param name="units">Everybody whom the player has.</param>
    /// <param name="isSame">Nobody visits themselves in other clothes.</param>
    /// <param name="random">Decides.</param>
    public static void Come(MansionRoom[] rooms, ulong[] units, Func<ulong, ulong, bool> isSame, Random random)
    {
        var homeless = units.Except(rooms.SelectMany(static room => new[] { room.OwnerId, room.GuestId })).ToList();
        var others = units.Except(rooms.Select(static room => room.GuestId)).ToList();
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (random.Next(Rarity) > 0) continue;
            var guests = homeless.FindAll(unit => !isSame(room.OwnerId, unit));
            if (guests.Count == 0) guests = others.FindAll(unit => !isSame(room.OwnerId, unit));
            if (guests.Count == 0) continue;
            var guest = guests[random.Next(guests.Count)];
            room.Invite(guest);
            homeless.Remove(guest);
            others.Remove(guest);
        }
    }
}
