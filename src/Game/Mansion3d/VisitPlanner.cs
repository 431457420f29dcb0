using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Lets characters visit others in their rooms.</summary>
internal static class VisitPlanner
{
    /// <summary>The chance that an owner without a guest gets a visitor is one in this many, if a character is free to come.</summary>
    private const int GuestlessRoomsPerVisitor = 3;

    /// <param name="characters">Tells which units are the same character.</param>
    /// <param name="rooms">The rooms of the house.</param>
    /// <param name="units">All units that the player has.</param>
    /// <param name="random">Chooses the rooms and their visitors.</param>
    public static void InviteVisitors(CharacterDatabase characters, MansionRoom[] rooms, ulong[] units, Random random)
    {
        foreach (var room in rooms.Where(static room => room is { OwnerId: not 0, HasGuest: false }))
        {
            if (random.Next(GuestlessRoomsPerVisitor) > 0) continue;
            var guests = VisitorFinder.FindPossibleVisitors(
                characters, room.Id,
                rooms.SelectMany(static home => new[] { (home.Id, home.OwnerId), (home.Id, home.GuestId) }), units);
            if (guests.Length > 0) room.ShowVisitor(guests[random.Next(guests.Length)]);
        }
    }

    /// <summary>Ends the visits of characters who now wait in another room, where they have something to give to the player.</summary>
    /// <param name="gone">The units of these characters.</param>
    public static void RemoveGoneVisitors(CharacterDatabase characters, MansionRoom[] rooms, ulong[] gone)
    {
        foreach (var room in rooms.Where(static room => room is { HasGuest: true, IsFixedGuest: false, IsEvent: false }))
            if (VisitorFinder.ExcludeCharactersOf(characters, gone, [room.GuestId]).Length == 0) room.ShowVisitor(0);
    }
}
