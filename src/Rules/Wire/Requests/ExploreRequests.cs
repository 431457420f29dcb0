namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The expeditions on offer, and those under way.</summary>
public class ExploreResponse : ApiResponse
{
    public ExploreInfo[]? explore_info;
    public U_ExploreSpotShort[]? u_explore_spot_short;
    public U_ExploreSpotLong[]? u_explore_spot_long;
    public M_Explore[]? m_explore;
}

[ApiPath("api/explore/list.json")]
public sealed class ApiExploreList : ApiRequest<ExploreResponse>;

/// <summary>Sends characters on an expedition.</summary>
[ApiPath("api/explore/start.json")]
public sealed class ApiExploreStart : ApiRequest<ExploreResponse>
{
    public int explore_id;

    /// <summary>The place for it, from 1 on.</summary>
    public int explore_num;
    public ulong unit_id1, unit_id2, unit_id3, unit_id4, unit_id5;
}

/// <summary>Takes what a finished expedition has found.</summary>
[ApiPath("api/explore/result.json")]
public sealed class ApiExploreResult : ApiRequest<ApiExploreResult.Response>
{
    public int explore_num;

    public sealed class Response : ThingsResponse
    {
        public int explore_count;
        public TreasureBoxGetInfo[]? explore_get_info;
    }
}

/// <summary>Calls an expedition back.</summary>
[ApiPath("api/explore/retire.json")]
public sealed class ApiExploreRetire : ApiRequest<ApiResponse>
{
    public int explore_num;
}
