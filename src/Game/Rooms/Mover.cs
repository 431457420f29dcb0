using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>Lets the player confirm what a move brings with it, and then asks the server for it. Nobody moves before the server agrees.</summary>
public sealed class Mover(Moving moving)
{
    /// <summary>Whether the player has confirmed everything.</summary>
    public bool IsWanted { get; private set; }

    /// <summary>Whether the server has agreed to the whole move.</summary>
    public bool HasMoved { get; private set; }

    public IEnumerator<Wait?> CoMove()
    {
        foreach (var question in Questions())
        {
            var sure = Windows.Ask(new DialogInfo(question));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        IsWanted = true;
        var isFirst = true;
        foreach (var step in Steps())
        {
            var call = step();
            yield return Wait.Until(() => call.IsDone);
            if (call.StatusCode != WebApiStatus.OK) yield break;
            if (isFirst) moving.Apply(moving.Kind == Moving.Wish.Mate);
            isFirst = false;
        }
        moving.Apply(true);
        HasMoved = true;
    }

    private IEnumerable<string> Questions()
    {
        if (moving.EndsTalk) yield return AppText.Common("WindowMessageCharacterKizunaWarning");
        if (moving.Leaves != 0 && moving.Comes != 0)
            yield return AppText.Common("WindowMessageCharacterChange", NameOf(moving.Leaves), NameOf(moving.Comes));
    }

    /// <summary>Returns the name of a unit. If a character only changes clothes, the name of the clothes is added.</summary>
    private string NameOf(ulong unit)
    {
        var name = ResourceManager.CharacterDatabase.GetCharacterName(unit);
        return CharacterId.Of(moving.Leaves) != CharacterId.Of(moving.Comes)
            ? name
            : AppText.Common("RarityBreakUnitName", name, ResourceManager.CharacterDatabase.GetUnitData(unit)?.Name ?? "");
    }

    private IEnumerable<Func<ApiCall>> Steps() => moving.Kind switch
    {
        Moving.Wish.Mate => [MoveIn(moving.Rooms[0].Room, moving.Comes), .. Reserve()],
        Moving.Wish.Cottage => [.. Reserve(), .. Settle()],
        _ => [.. Settle(), .. Reserve()],
    };

    /// <summary>Returns the requests that move all owners at once, and then each of their roommates.</summary>
    private IEnumerable<Func<ApiCall>> Settle()
    {
        if (moving.Rooms.Count == 0) return [];
        var owners = new ApiRoomUnit
        {
            Variant = 1,
            room_unit_list = [.. moving.Rooms.Select(static room => new ApiRoomUnit.RoomUnitList { room_no = room.Room, unit_id = room.Id })],
        };
        return
        [
            () => WebApiManager.Post(owners),
            .. moving.Rooms.Where(static room => room.IsFixed && room.Guest != 0).Select(static room => MoveIn(room.Room, room.Guest)),
        ];
    }

    private static Func<ApiCall> MoveIn(int room, ulong mate) =>
        () => WebApiManager.Post(new ApiRoomRoommate { Variant = 1, room_no = room, roommate_unit_id = mate });

    private IEnumerable<Func<ApiCall>> Reserve() =>
        moving.Places.Count == 0 ? [] : [() => WebApiManager.Post(new ApiPrmRoomUnitReserve { prm_room_unit_list = [.. moving.Places] })];
}
