namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The destinations that are open, and the expeditions that are under way or back.</summary>
public class ExploreListResponse : ApiResponse
{
    public ExploreInfo[]? explore_info;
    public U_ExploreSpotShort[]? u_explore_spot_short;
    public U_ExploreSpotLong[]? u_explore_spot_long;
    public M_Explore[]? m_explore;
}

[ApiPath("api/explore/list.json")]
public sealed class ApiExploreList : ApiRequest<ExploreListResponse>;

/// <summary>Sends units on an expedition.</summary>
[ApiPath("api/explore/start.json")]
public sealed class ApiExploreStart : ApiRequest<ExploreListResponse>
{
    public int explore_id;

    /// <summary>The slot for the expedition, counted from 1. Several can be under way at once.</summary>
    public int explore_num;
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5;
}

/// <summary>Takes the rewards of a finished expedition.</summary>
[ApiPath("api/explore/result.json")]
public sealed class ApiExploreResult : ApiRequest<ApiExploreResult.Response>
{
    public int explore_num;

    public sealed class Response : ResponseWithMinorRewards
    {
        public int explore_count;
        public TreasureBoxGetInfo[]? explore_get_info;
    }
}

/// <summary>Ends an expedition early, without rewards.</summary>
[ApiPath("api/explore/retire.json")]
public sealed class ApiExploreRetire : ApiRequest<ApiResponse>
{
    public int explore_num;
}
