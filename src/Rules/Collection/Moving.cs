using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.Collection;

/// <summary>
/// What has to change when somebody moves: nobody has two homes, so whoever lived where they come from changes places with them or stays
/// behind alone. Nothing has happened yet.
/// </summary>
public sealed class Moving
{
    private readonly PlayerState player;

    private Moving(PlayerState player, Wish kind, ulong comes) => (this.player, Kind, Comes) = (player, kind, comes);

    /// <summary>A room of one's own, a place beside its owner, or one in a cottage.</summary>
    public enum Wish { Room, Mate, Cottage }

    public Wish Kind { get; }

    /// <summary>Rooms as they will be, that of the wish first. Their guests are those who live there, too.</summary>
    public List<CharacterRoom> Rooms { get; } = [];

    /// <summary>Places in cottages as they will be.</summary>
    public List<PrmRoomUnitList> Places { get; } = [];

    public ulong Comes { get; }

    /// <summary>Whoever has to leave a home for that; 0 for nobody.</summary>
    public ulong Leaves { get; private set; }

    /// <summary>Somebody there had something to say, and won't.</summary>
    public bool EndsTalk { get; private set; }

    /// <param name="mate">Who lives with the new owner; 0 for nobody.</param>
    public static Moving ToRoom(PlayerState player, int room, ulong owner, ulong mate)
    {
        var before = player.charaRoomTable.FindData(room);
        var moving = new Moving(player, Wish.Room, owner);
        moving.Rooms.Add(new CharacterRoom(room, owner, mate) { IsFixed = mate != 0 });
        moving.TakeFromRooms(room, before?.Id ?? 0, before is { IsFixed: true } ? before.Guest : 0);
        moving.TakeFromCottage(before?.Id ?? 0);
        return moving;
    }

    /// <summary>To live with the owner of a room; 0 moves out. Whoever owned a room leaves it empty.</summary>
    public static Moving ToOwner(PlayerState player, CharacterRoom room, ulong mate)
    {
        var moving = new Moving(player, Wish.Mate, mate);
        moving.Rooms.Add(new CharacterRoom(room.Room, room.Id, mate) { IsFixed = mate != 0 });
        foreach (var other in moving.HomesOf(mate, room.Room)) moving.Rooms.Add(new CharacterRoom(other.Room, other.Id == mate ? 0 : other.Id));
        moving.TakeFromCottage(0);
        return moving;
    }

    /// <param name="place">From 1 to 6.</param>
    public static Moving ToCottage(PlayerState player, int cottage, int place, ulong unit)
    {
        var before = player.prmRoomTable.FindData(cottage)?.reserved[place - 1] ?? 0;
        var moving = new Moving(player, Wish.Cottage, unit);
        moving.Places.Add(new PrmRoomUnitList(cottage, place, unit));
        moving.TakeFromCottage(before, cottage, place);
        moving.TakeFromRooms(0, before, 0);
        return moving;
    }

    /// <summary>It has happened: the player's rooms say so, too. The server never tells of a room that nobody lives in any more.</summary>
    /// <param name="withMates">Those who live with somebody have moved, too.</param>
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

    /// <param name="successor">Who lives there instead.</param>
    private void TakeFromCottage(ulong successor, int except = 0, int exceptPlace = 0)
    {
        if (Comes == 0 || player.prmRoomTable.GetCottageRoom(Comes) is not { } cottage) return;
        var place = Array.IndexOf(cottage.reserved, Comes) + 1;
        if (cottage.prm_room_no == except && place == exceptPlace) return;
        Places.Add(new PrmRoomUnitList(cottage.prm_room_no, place, successor));
        Leaves = successor;
    }
}
