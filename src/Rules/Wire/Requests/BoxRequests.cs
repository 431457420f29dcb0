namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Asks for the presents in the present box.</summary>
[ApiPath("api/box/list.json")]
public sealed class ApiBoxList : ApiRequest<ApiBoxList.Response>
{
    public sealed class Response : ApiResponse
    {
        public U_Box[]? u_box;
    }
}

/// <summary>Asks for the last presents that the player has taken.</summary>
[ApiPath("api/box/history.json")]
public sealed class ApiBoxHistory : ApiRequest<ApiBoxHistory.Response>
{
    public sealed class Response : ApiResponse
    {
        public U_Box[]? u_box_history;
    }
}

/// <summary>Takes presents out of the present box.</summary>
[ApiPath("api/box/get.json")]
public sealed class ApiBoxGet : ApiRequest<ApiBoxGet.Response>
{
    public ulong[] box_no_list = [];

    public sealed class Response : ResponseWithMansionGrowth
    {
        /// <summary>The <c>box_no</c> of each present that is gone from the box. What the player couldn't hold is still there.</summary>
        public ulong[]? get_box_no_list;
    }
}

/// <summary>Opens one or more treasure boxes of one kind.</summary>
[ApiPath("api/treasurebox/open.json", "api/treasurebox/openmulti.json")]
public sealed class ApiTreasureBoxOpen : ApiRequest<ApiTreasureBoxOpen.Response>
{
    public int treasure_box_id, lottery_num;

    public static ApiTreasureBoxOpen CreateRequest(int treasure_box_id, int count) =>
        new() { ChosenPathIndex = count > 1 ? 1 : 0, treasure_box_id = treasure_box_id, lottery_num = count };

    public sealed class Response : ResponseWithMinorRewards
    {
        public TreasureBoxGetInfo[]? treasure_box_get_info;
    }
}
