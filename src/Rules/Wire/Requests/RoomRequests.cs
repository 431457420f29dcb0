namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The rooms that a request has changed.</summary>
public sealed class ChangedRoomsResponse : ApiResponse
{
    public U_Room[]? u_room;
}

/// <summary>The halls and cottages that a request has changed.</summary>
public sealed class ChangedPremiumRoomsResponse : ApiResponse
{
    public U_PrmRoom[]? u_prm_room;
}

/// <summary>Opens a room. Its number is the floor times 100, plus its place on the floor, counted from 1.</summary>
[ApiPath("api/room/release.json")]
public sealed class ApiRoomRelease : ApiRequest<ChangedRoomsResponse>
{
    public int room_no;
}

/// <summary>Sets the owners of rooms, and removes the roommates there. The second path accepts units that live elsewhere, too.</summary>
[ApiPath("api/room/unit.json", "api/room/unitforce.json")]
public sealed class ApiRoomUnit : ApiRequest<ChangedRoomsResponse>
{
    public RoomUnitList[] room_unit_list = [];

    public sealed class RoomUnitList
    {
        public int room_no;
        public ulong unit_id;
    }
}

/// <summary>Sets the roommate of a room's owner; 0 removes the present one. The second path accepts a unit that lives elsewhere, too.</summary>
[ApiPath("api/room/roommate.json", "api/room/roommateforce.json")]
public sealed class ApiRoomRoommate : ApiRequest<ChangedRoomsResponse>
{
    public int room_no;
    public ulong roommate_unit_id;
}

/// <summary>Stores the furniture of a character's room. The client has already updated its own copy.</summary>
[ApiPath("api/room/item.json")]
public sealed class ApiRoomItem : ApiRequest<ApiRoomItem.Response>
{
    public uint chara_id;
    public int[] item_id_list = [];

    public sealed class Response : ApiResponse
    {
        public U_CharaItem[]? u_chara_item;
    }
}

/// <summary>Gives gifts to a character.</summary>
[ApiPath("api/room/approachitem.json")]
public sealed class ApiRoomApproachItem : ApiRequest<ApiRoomApproachItem.Response>
{
    public ulong unit_id;
    public int[] approach_item_ids = [];

    public sealed class Response : ResponseWithRewards
    {
        public U_ApproachCount[]? u_approach_count;
    }
}

[ApiPath("api/prmroom/release.json")]
public sealed class ApiPrmRoomRelease : ApiRequest<ChangedPremiumRoomsResponse>
{
    public int prm_room_no;
}

/// <summary>Stores the furniture of a hall or a cottage. The client has already updated its own copy.</summary>
[ApiPath("api/prmroom/item.json")]
public sealed class ApiPrmRoomItem : ApiRequest<ApiPrmRoomItem.Response>
{
    public int prm_room_no;
    public int[] prm_item_id_list = [];

    public sealed class Response : ApiResponse
    {
        [ApplyAs(ApplyMode.Ignore)]
        public U_PrmRoomItem[]? u_prm_room_item;
    }
}

/// <summary>Sets which units stay in halls and cottages, and at which places there.</summary>
[ApiPath("api/prmroom/unitreserve.json")]
public sealed class ApiPrmRoomUnitReserve : ApiRequest<ChangedPremiumRoomsResponse>
{
    public PrmRoomUnitList[] prm_room_unit_list = [];

    public static ApiPrmRoomUnitReserve CreateRequest(int prm_room_no, IEnumerable<ulong> units) =>
        new() { prm_room_unit_list = [.. units.Select((unit, place) => new PrmRoomUnitList(prm_room_no, place + 1, unit))] };
}
