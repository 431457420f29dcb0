namespace Rokkaku.Game.Mansion3d;

/// <summary>Some of those who have no room of their own yet look in on the others.</summary>
internal static class Visitors
{
    /// <summary>One room in so many.</summary>
    private const int Rarity = 3;

    public static void Come(MansionRoom[] rooms, ulong[] units, Random random)
    {
        var homeless = units.Except(rooms.SelectMany(static room => new[] { room.OwnerId, room.GuestId })).ToList();
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (homeless.Count == 0) return;
            if (random.Next(Rarity) > 0) continue;
            var guest = random.Next(homeless.Count);
            room.Invite(homeless[guest]);
            homeless.RemoveAt(guest);
        }
    }
}
