namespace Rokkaku.Rules.Wire.Requests;

/// <summary>A request about a player, who is named by the public id.</summary>
public abstract class OtherPlayerRequest<TResponse> : ApiRequest<TResponse>
    where TResponse : ApiResponse, new()
{
    public long public_id;
}

[ApiPath("api/friend/follow.json")]
public sealed class ApiFriendFollow : OtherPlayerRequest<ApiResponse>;

[ApiPath("api/friend/unfollow.json")]
public sealed class ApiFriendUnfollow : OtherPlayerRequest<ApiResponse>;

/// <summary>Removes another player from the player's followers.</summary>
[ApiPath("api/friend/unfollower.json")]
public sealed class ApiFriendUnfollower : OtherPlayerRequest<ApiResponse>;

/// <summary>Asks for the ids of the players whom this player follows.</summary>
[ApiPath("api/friend/followids.json")]
public sealed class ApiFriendFollowIds : ApiRequest<ApiFriendFollowIds.Response>
{
    public sealed class Response : ApiResponse
    {
        public int follow_count;
        public long[]? follow_ids;
    }
}

/// <summary>Asks for the ids of the player's followers.</summary>
[ApiPath("api/friend/followerids.json")]
public sealed class ApiFriendFollowerIds : ApiRequest<ApiFriendFollowerIds.Response>
{
    public sealed class Response : ApiResponse
    {
        public int follower_count;
        public long[]? follower_ids;
    }
}

/// <summary>Asks for the ids of the player's followers and of those whom this player follows.</summary>
[ApiPath("api/friend/ids.json")]
public sealed class ApiFriendIds : ApiRequest<ApiFriendIds.Response>
{
    public sealed class Response : ApiResponse
    {
        public int follow_count, follower_count;
        public long[]? follow_ids, follower_ids;
    }
}

[ApiPath("api/friend/followlist.json")]
public sealed class ApiFriendFollowList : ApiRequest<ApiFriendFollowList.Response>
{
    public long[] follow_ids = [];

    public sealed class Response : ApiResponse
    {
        public VisitPlayer[]? u_follow;
    }
}

[ApiPath("api/friend/followerlist.json")]
public sealed class ApiFriendFollowerList : ApiRequest<ApiFriendFollowerList.Response>
{
    public long[] follower_ids = [];

    public sealed class Response : ApiResponse
    {
        public VisitPlayer[]? u_follower;
    }
}

[ApiPath("api/friend/list.json")]
public sealed class ApiFriendList : ApiRequest<ApiFriendList.Response>
{
    public long[] follow_ids = [], follower_ids = [];

    public sealed class Response : ApiResponse
    {
        public VisitPlayer[]? u_follow, u_follower;
    }
}

[ApiPath("api/friend/search.json")]
public sealed class ApiFriendSearch : OtherPlayerRequest<ApiFriendSearch.Response>
{
    public sealed class Response : ApiResponse
    {
        public VisitPlayer? search_player;
    }
}

/// <summary>Asks for the room of a player's favourite unit, with its furniture.</summary>
[ApiPath("api/friend/room.json")]
public sealed class ApiFriendRoom : OtherPlayerRequest<ApiFriendRoom.Response>
{
    public sealed class Response : ApiResponse
    {
        public VisitPlayerRoom? player_room;
    }
}

[ApiPath("api/friend/like.json")]
public sealed class ApiFriendLike : OtherPlayerRequest<ResponseWithChallengeCounts>;
