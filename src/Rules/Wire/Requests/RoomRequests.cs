namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Every room that a request has changed.</summary>
public sealed class RoomResponse : ApiResponse
{
    public U_Room[]? u_room;
}

/// <inheritdoc cref="RoomResponse"/>
public sealed class PrmRoomResponse : ApiResponse
{
    public U_PrmRoom[]? u_prm_room;
}

/// <summary>Opens a room. Its number is the floor times 100, and its place there from 1 on.</summary>
[ApiPath("api/room/release.json")]
public sealed class ApiRoomRelease : ApiRequest<RoomResponse>
{
    public int room_no;
}

/// <summary>Says who owns which room from now on, all at once. Variant 1 also where somebody lives already.</summary>
[ApiPath("api/room/unit.json", "api/room/unitforce.json")]
public sealed class ApiRoomUnit : ApiRequest<RoomResponse>
{
    public RoomUnitList[] room_unit_list = [];

    public sealed class RoomUnitList
    {
        public int room_no;
        public ulong unit_id;
    }
}

/// <summary>Says who lives with the owner of a room; 0 moves out. Variant 1 also where somebody lives already.</summary>
[ApiPath("api/room/roommate.json", "api/room/roommateforce.json")]
public sealed class ApiRoomRoommate : ApiRequest<RoomResponse>
{
    public int room_no;
    public ulong roommate_unit_id;
}

/// <summary>Furnishes the room of a character. The screen has done so already.</summary>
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

/// <summary>Gives presents to a character.</summary>
[ApiPath("api/room/approachitem.json")]
public sealed class ApiRoomApproachItem : ApiRequest<ApiRoomApproachItem.Response>
{
    public ulong unit_id;
    public int[] approach_item_ids = [];

    public sealed class Response : RewardResponse
    {
        public U_ApproachCount[]? u_approach_count;
    }
}

[ApiPath("api/prmroom/release.json")]
public sealed class ApiPrmRoomRelease : ApiRequest<PrmRoomResponse>
{
    public int prm_room_no;
}

/// <summary>Furnishes a premium room. The screen has done so already.</summary>
[ApiPath("api/prmroom/item.json")]
public sealed class ApiPrmRoomItem : ApiRequest<ApiPrmRoomItem.Response>
{
    public int prm_room_no;
    public int[] prm_item_id_list = [];

    public sealed class Response : ApiResponse
    {
        [Taken(Taking.Never)]
        public U_PrmRoomItem[]? u_prm_room_item;
    }
}

/// <summary>Says who may enter premium rooms and cottages, place by place.</summary>
[ApiPath("api/prmroom/unitreserve.json")]
public sealed class ApiPrmRoomUnitReserve : ApiRequest<PrmRoomResponse>
{
    public PrmRoomUnitList[] prm_room_unit_list = [];

    public static ApiPrmRoomUnitReserve Of(int prm_room_no, IEnumerable<ulong> units) =>
        new() { prm_room_unit_list = [.. units.Select((unit, place) => new PrmRoomUnitList(prm_room_no, place + 1, unit))] };
}
