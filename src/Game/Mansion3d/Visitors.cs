using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Friends look in on each other.</summary>
internal static class Visitors
{
    /// <summary>One room in so many.</summary>
    private const int Rarity = 3;

    /// <param name="characters">Knows who is who.</param>
    /// <param name="rooms">All of the house.</param>
    /// <param name="units">Everybody whom the player has.</param>
    /// <param name="random">Decides.</param>
    public static void Come(CharacterDatabase characters, MansionRoom[] rooms, ulong[] units, Random random)
    {
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (random.Next(Rarity) > 0) continue;
            var guests = HouseGuests.Of(
                characters, room.Id,
                rooms.SelectMany(static home => new[] { (home.Id, home.OwnerId), (home.Id, home.GuestId) }), units);
            if (guests.Length > 0) room.Invite(guests[random.Next(guests.Length)]);
        }
    }

    /// <summary>Whoever has gone elsewhere isn't here any more.</summary>
    /// <param name="gone">They have news for somebody there.</param>
    public static void Leave(CharacterDatabase characters, MansionRoom[] rooms, ulong[] gone)
    {
        foreach (var room in rooms.Where(static room => room is { HasGuest: true, IsFixedGuest: false, IsEvent: false }))
            if (HouseGuests.Without(characters, gone, [room.GuestId]).Length == 0) room.Invite(0);
    }
}
