using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.Collection;

/// <summary>
/// Plans what changes when a unit moves. Each unit has only one home, so it leaves its old one: that goes to the previous owner of the new
/// home or, if the unit was only a roommate there, stays with its owner. Nothing changes before <see cref="Apply"/>.
/// </summary>
public sealed class Moving
{
    private readonly PlayerState player;

    private Moving(PlayerState player, Wish kind, ulong comes) => (this.player, Kind, Comes) = (player, kind, comes);

    /// <summary>The kind of the new home: a room of its own, a place as the owner's roommate, or a place in a cottage.</summary>
    public enum Wish { Room, Mate, Cottage }

    public Wish Kind { get; }

    /// <summary>The rooms that change, as they will be. The first one is the room that the unit moves into, unless that is a cottage.</summary>
    public List<CharacterRoom> Rooms { get; } = [];

    /// <summary>The places in cottages that change, as they will be.</summary>
    public List<PrmRoomUnitList> Places { get; } = [];

    public ulong Comes { get; }

    /// <summary>The unit that changes homes with the one that moves in; 0 if there is none.</summary>
    public ulong Leaves { get; private set; }

    /// <summary>Whether a talk that waits in the old home is lost through the move.</summary>
    public bool EndsTalk { get; private set; }

    /// <summary>Plans that a unit becomes the owner of a room.</summary>
    /// <param name="owner">The unit that moves in; 0 leaves the room empty.</param>
    /// <param name="mate">The roommate of the new owner, or 0.</param>
    public static Moving ToRoom(PlayerState player, int room, ulong owner, ulong mate)
    {
        var before = player.charaRoomTable.FindData(room);
        var moving = new Moving(player, Wish.Room, owner);
        moving.Rooms.Add(new CharacterRoom(room, owner, mate) { IsFixed = mate != 0 });
        moving.TakeFromRooms(room, before?.Id ?? 0, before is { IsFixed: true } ? before.Guest : 0);
        moving.TakeFromCottage(before?.Id ?? 0);
        return moving;
    }

    /// <summary>
    /// Plans that a unit becomes the roommate of a room's owner; 0 only removes the present roommate.
    /// A room that the unit owned becomes empty.
    /// </summary>
    public static Moving ToOwner(PlayerState player, CharacterRoom room, ulong mate)
    {
        var moving = new Moving(player, Wish.Mate, mate);
        moving.Rooms.Add(new CharacterRoom(room.Room, room.Id, mate) { IsFixed = mate != 0 });
        foreach (var other in moving.HomesOf(mate, room.Room)) moving.Rooms.Add(new CharacterRoom(other.Room, other.Id == mate ? 0 : other.Id));
        moving.TakeFromCottage(0);
        return moving;
    }

    /// <summary>Plans that a unit gets a place in a cottage.</summary>
    /// <param name="place">The place in the cottage, from 1 to 6.</param>
    /// <param name="unit">The unit that moves in; 0 leaves the place empty.</param>
    public static Moving ToCottage(PlayerState player, int cottage, int place, ulong unit)
    {
        var before = player.prmRoomTable.FindData(cottage)?.reserved[place - 1] ?? 0;
        var moving = new Moving(player, Wish.Cottage, unit);
        moving.Places.Add(new PrmRoomUnitList(cottage, place, unit));
        moving.TakeFromCottage(before, cottage, place);
        moving.TakeFromRooms(0, before, 0);
        return moving;
    }

    /// <summary>Changes the player's rooms as planned, once the server has agreed: its replies don't mention rooms that became empty.</summary>
    /// <param name="withMates">Whether the server has moved the roommates, too.</param>
    public void Apply(bool withMates)
    {
        foreach (var room in Rooms.Where(room => room.Id != 0 || player.charaRoomTable.FindData(room.Room) is not null))
        {
            player.charaRoomTable.SetData(room.Room, room.Id, withMates ? room.Guest : 0);
            player.charaRoomTable.SetGuest(room.Room, withMates ? room.Guest : 0, room.IsFixed);
        }
    }

    private CharacterRoom[] HomesOf(ulong unit, int except)
    {
        var homes = Array.FindAll(
            player.charaRoomTable.GetAll(),
            room => unit != 0 && room.Room != except && (room.Id == unit || (room.IsFixed && room.Guest == unit)));
        EndsTalk = homes.FirstOrDefault(static room => room.Guest != 0) is { Event: > 0 };
        return homes;
    }

    private void TakeFromRooms(int room, ulong owner, ulong mate)
    {
        foreach (var home in HomesOf(Comes, room))
        {
            var isOwner = home.Id == Comes;
            Rooms.Add(isOwner
                ? new CharacterRoom(home.Room, owner, owner == 0 ? 0 : mate) { IsFixed = owner != 0 && mate != 0 }
                : new CharacterRoom(home.Room, home.Id));
            if (isOwner) Leaves = owner;
        }
    }

    /// <summary>Frees the place in a cottage that the moving unit has now, unless it is the very place that it moves to.</summary>
    /// <param name="successor">The unit that gets the place instead, or 0.</param>
    /// <param name="except">The cottage that the unit moves to, or 0.</param>
    private void TakeFromCottage(ulong successor, int except = 0, int exceptPlace = 0)
    {
        if (Comes == 0 || player.prmRoomTable.GetCottageRoom(Comes) is not { } cottage) return;
        var place = Array.IndexOf(cottage.reserved, Comes) + 1;
        if (cottage.prm_room_no == except && place == exceptPlace) return;
        Places.Add(new PrmRoomUnitList(cottage.prm_room_no, place, successor));
        Leaves = successor;
    }
}
