using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Collection;

/// <summary>
/// Plans what changes when a unit moves. If the newcomer replaces a room's owner or a cottage's resident, the replaced unit gets the newcomer's old
/// home, unless the newcomer was only a roommate there. A roommate whom the newcomer replaces gets no other home. Making the plan changes nothing.
/// </summary>
public sealed class ResidentMovePlan
{
    private readonly PlayerState player;

    private ResidentMovePlan(PlayerState player, HomeKind kind, ulong comes) =>
        (this.player, NewHomeKind, NewcomerUnitId) = (player, kind, comes);

    /// <summary>How a unit lives: as the owner of a room, as a roommate, or in a cottage.</summary>
    public enum HomeKind { Room, Roommate, Cottage }

    public HomeKind NewHomeKind { get; }

    /// <summary>The rooms that the move changes, in their new state. The first is the room that the unit moves into, if it isn't a cottage.</summary>
    public List<CharacterRoom> ChangedRooms { get; } = [];

    /// <summary>The places in cottages that the move changes, each with its new resident (0 for none).</summary>
    public List<PrmRoomUnitList> ChangedCottagePlaces { get; } = [];

    public ulong NewcomerUnitId { get; }

    /// <summary>The unit that changes homes with the one that moves in; 0 if there is none.</summary>
    public ulong SwappedUnitId { get; private set; }

    /// <summary>Whether the newcomer moves out of a room where a talk of two characters is waiting, which is then lost.</summary>
    public bool LosesTalk { get; private set; }

    /// <summary>Plans that a unit becomes the owner of a room.</summary>
    /// <param name="owner">The unit that moves in; 0 leaves the room empty.</param>
    /// <param name="mate">The roommate of the new owner, or 0.</param>
    public static ResidentMovePlan ForNewOwner(PlayerState player, int room, ulong owner, ulong mate)
    {
        var before = player.charaRoomTable.FindData(room);
        var moving = new ResidentMovePlan(player, HomeKind.Room, owner);
        moving.ChangedRooms.Add(new CharacterRoom(room, owner, mate) { IsFixed = mate != 0 });
        moving.HandOverOldRooms(room, before?.Id ?? 0, before is { IsFixed: true } ? before.Guest : 0);
        moving.HandOverCottagePlace(before?.Id ?? 0);
        return moving;
    }

    /// <summary>
    /// Plans that a unit becomes the roommate of a room's owner; 0 only removes the present roommate.
    /// A room that the unit owned becomes empty.
    /// </summary>
    public static ResidentMovePlan ForNewRoommate(PlayerState player, CharacterRoom room, ulong mate)
    {
        var moving = new ResidentMovePlan(player, HomeKind.Roommate, mate);
        moving.ChangedRooms.Add(new CharacterRoom(room.Room, room.Id, mate) { IsFixed = mate != 0 });
        foreach (var other in moving.FindRoomsToLeave(mate, room.Room))
            moving.ChangedRooms.Add(new CharacterRoom(other.Room, other.Id == mate ? 0 : other.Id));
        moving.HandOverCottagePlace(0);
        return moving;
    }

    /// <summary>Plans that a unit gets a place in a cottage.</summary>
    /// <param name="place">The place in the cottage, from 1 to 6.</param>
    /// <param name="unit">The unit that moves in; 0 leaves the place empty.</param>
    public static ResidentMovePlan ForCottage(PlayerState player, int cottage, int place, ulong unit)
    {
        var before = player.prmRoomTable.FindData(cottage)?.reserved[place - 1] ?? 0;
        var moving = new ResidentMovePlan(player, HomeKind.Cottage, unit);
        moving.ChangedCottagePlaces.Add(new PrmRoomUnitList(cottage, place, unit));
        moving.HandOverCottagePlace(before, cottage, place);
        moving.HandOverOldRooms(0, before, 0);
        return moving;
    }

    /// <summary>
    /// Changes the rooms of the house on the client as planned. Call it once the server has accepted the move: its reply updates only rooms that have
    /// an owner, not those that become empty.
    /// </summary>
    public void Apply()
    {
        foreach (var room in ChangedRooms.Where(room => room.Id != 0 || player.charaRoomTable.FindData(room.Room) is not null))
        {
            player.charaRoomTable.SetData(room.Room, room.Id, room.Guest);
            player.charaRoomTable.SetGuest(room.Room, room.Guest, room.IsFixed);
        }
    }

    /// <summary>Returns the rooms that the unit moves out of, and sets <see cref="LosesTalk"/>.</summary>
    private CharacterRoom[] FindRoomsToLeave(ulong unit, int except)
    {
        var homes = Array.FindAll(
            player.charaRoomTable.GetAll(),
            room => unit != 0 && room.Room != except && (room.Id == unit || (room.IsFixed && room.Guest == unit)));
        LosesTalk = homes.FirstOrDefault(static room => room.Guest != 0) is { Event: > 0 };
        return homes;
    }

    private void HandOverOldRooms(int room, ulong owner, ulong mate)
    {
        foreach (var home in FindRoomsToLeave(NewcomerUnitId, room))
        {
            var isOwner = home.Id == NewcomerUnitId;
            ChangedRooms.Add(isOwner
                ? new CharacterRoom(home.Room, owner, owner == 0 ? 0 : mate) { IsFixed = owner != 0 && mate != 0 }
                : new CharacterRoom(home.Room, home.Id));
            if (isOwner) SwappedUnitId = owner;
        }
    }

    /// <summary>If the moving unit lives in a cottage, hands over the unit's place there, unless the unit moves to this very place.</summary>
    /// <param name="successor">The unit that gets the place; 0 leaves the place empty.</param>
    /// <param name="except">The cottage that the unit moves to, or 0.</param>
    private void HandOverCottagePlace(ulong successor, int except = 0, int exceptPlace = 0)
    {
        if (NewcomerUnitId == 0 || player.prmRoomTable.GetCottageRoom(NewcomerUnitId) is not { } cottage) return;
        var place = Array.IndexOf(cottage.reserved, NewcomerUnitId) + 1;
        if (cottage.prm_room_no == except && place == exceptPlace) return;
        ChangedCottagePlaces.Add(new PrmRoomUnitList(cottage.prm_room_no, place, successor));
        SwappedUnitId = successor;
    }
}
