/*
 * Keeps the directed follow links between players and answers the friend lists, searches, room
 * visits and likes built on them. Each Answer overload serves one kind of request and leaves
 * storage to Follows, Likes and Profiles. Following, searching, visiting and liking first pass
 * through RefuseUnknownPlayer, so nothing is written or read for an id without a player. A follow
 * in one direction doesn't need one in the other.
 */
using Rokkaku.GameServer.Friends;

namespace Rokkaku.GameServer.Requests;

internal static class FriendEndpoints
{
    private const int UnknownPlayerCode = 1;
    private const int TooManyFriendsCode = 2;

    [Answer]
    internal static ApiResponse Answer(Call call, ApiFriendFollow request)
    {
        var settings = call.Server.Master.Data.GlobalSettings;
        // Must come first, because the checks below count the followers of this id and assume that
        // the player exists.
        RefuseUnknownPlayer(call, request.public_id);
        // The pattern always matches and only names the array, which the follower check below
        // reuses. A player who is already followed passes even at the limit: with a limit of 100
        // and 100 follows, a new id is refused, but one of those 100 goes on.
        if (Follows.FollowedPlayersOf(call) is var follows && follows.Length >= settings.FollowCountMax && !follows.Contains(request.public_id))
            throw new RefusalException(WebApiStatus.FriendException, TooManyFriendsCode,
                $"フォローは {settings.FollowCountMax}人までです。\nだれかの フォローを やめると、できます。");
        // Strangers can fill a player's list of followers. So players with a full list still accept those whom they follow. Bots accept everybody.
        if (Follows.CountFollowers(call, request.public_id) >= settings.FollowerCountMax && !follows.Contains(request.public_id)
            && !Follows.FollowersOf(call).Contains(request.public_id) && !BotPlayer.IsBot(call, request.public_id))
            throw new RefusalException(WebApiStatus.FriendException, TooManyFriendsCode, "この人は、もう たくさんの人に フォローされています。");
        Follows.Add(call, request.public_id);
        BotPlayer.FollowBack(call, request.public_id);
        return new();
    }

    [Answer]
    internal static ApiResponse Answer(Call call, ApiFriendUnfollow request)
    {
        // The follower comes first and the followed player second.
        Follows.Remove(call, call.PlayerId, request.public_id);
        return new();
    }

    [Answer]
    internal static ApiResponse Answer(Call call, ApiFriendUnfollower request)
    {
        // The ids are swapped here, so this ends the other player's follow and leaves the caller's
        // own follow as it is.
        Follows.Remove(call, request.public_id, call.PlayerId);
        return new();
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendFollowIds.Response Answer(Call call, ApiFriendFollowIds request)
    {
        // The count comes from the same array as the ids, so the two can't disagree.
        var ids = Follows.FollowedPlayersOf(call);
        return new() { follow_count = ids.Length, follow_ids = ids };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendFollowerIds.Response Answer(Call call, ApiFriendFollowerIds request)
    {
        var ids = Follows.FollowersOf(call);
        return new() { follower_count = ids.Length, follower_ids = ids };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendIds.Response Answer(Call call, ApiFriendIds request)
    {
        var (follows, followers) = (Follows.FollowedPlayersOf(call), Follows.FollowersOf(call));
        return new() { follow_count = follows.Length, follow_ids = follows, follower_count = followers.Length, follower_ids = followers };
    }

    /// <summary>
    /// Builds profiles for the ids in the request instead of reading the follow list again, so the
    /// caller chooses which of them to load.
    /// </summary>
    [Answer(RequiredAccess.Read)]
    internal static ApiFriendFollowList.Response Answer(Call call, ApiFriendFollowList request) =>
        new() { u_follow = new Profiles(call).ReadProfiles(request.follow_ids) };

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendFollowerList.Response Answer(Call call, ApiFriendFollowerList request) =>
        new() { u_follower = new Profiles(call).ReadProfiles(request.follower_ids) };

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendList.Response Answer(Call call, ApiFriendList request)
    {
        var profiles = new Profiles(call);
        return new() { u_follow = profiles.ReadProfiles(request.follow_ids), u_follower = profiles.ReadProfiles(request.follower_ids) };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendSearch.Response Answer(Call call, ApiFriendSearch request)
    {
        // RefuseUnknownPlayer would refuse the player's own id too, but with the message that
        // nobody was found.
        if (request.public_id == call.PlayerId) throw new RefusalException(WebApiStatus.FriendException, UnknownPlayerCode, "それは じぶんの ばんごうです。");
        RefuseUnknownPlayer(call, request.public_id);
        return new() { search_player = new Profiles(call).ReadProfile(request.public_id) };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiFriendRoom.Response Answer(Call call, ApiFriendRoom request)
    {
        // Players may visit their own room, so only a missing player is refused.
        RefuseUnknownPlayer(call, request.public_id, maySelf: true);
        return new() { player_room = new Profiles(call).ReadFavouriteCharacterRoom(request.public_id) };
    }

    [Answer]
    internal static ResponseWithChallengeCounts Answer(Call call, ApiFriendLike request)
    {
        RefuseUnknownPlayer(call, request.public_id);
        // A second like for the same player on one day still gets a normal answer, but it is
        // neither stored nor counted for the challenge.
        if (Likes.HasGivenToday(call, request.public_id)) return new();
        Likes.Give(call, call.PlayerId, request.public_id);
        new Challenges(call).AddProgress(ChallengeTypeId.LikeCount, 1);
        return new();
    }

    /// <summary>
    /// Treats the caller's own id as unknown unless maySelf is true. Both cases throw the same code
    /// and message.
    /// </summary>
    private static void RefuseUnknownPlayer(Call call, long friend, bool maySelf = false)
    {
        if ((friend == call.PlayerId && !maySelf) || !Profiles.Exists(call, friend))
            throw new RefusalException(WebApiStatus.FriendException, UnknownPlayerCode, "その ばんごうの人は 見つかりません。");
    }
}
