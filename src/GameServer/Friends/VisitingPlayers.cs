namespace Rokkaku.GameServer.Friends;

/// <summary>
/// Invitations from other players. Now and then another player waits at the door. If the player accepts the invitation, they see the other player's
/// room and get a reward.
/// </summary>
internal static class VisitingPlayers
{
    private const int HoursBetweenVisitors = 4;
    private const int VisitEventId = 1;

    /// <summary>Returns who stands at the door, after choosing a new visitor if it is time for one. If nobody is there, the public id is 0.</summary>
    public static U_VisitPlayer GetOrPickVisitor(Call call)
    {
        var door = GetVisitorRecord(call);
        if (door.visitor == 0
            && (DateText.ParseOrDefault(door.next) is var next && (next <= call.JapanNow || next > call.JapanNow.AddHours(HoursBetweenVisitors))))
            door.visitor = PickVisitor(call);
        return DescribeVisitor(call, door.visitor);
    }

    public static ApiVisitEvent.Response AcceptInvitation(Call call)
    {
        var door = GetVisitorRecord(call);
        if (door.visitor == 0 || new Profiles(call) is var profiles && profiles.ReadProfile(door.visitor) is not { } visitor)
            throw new RefusalException(WebApiStatus.VisitException, 1, "いまは だれも いません。");
        (door.visitor, door.next) = (0, DateText.FormatDate(call.JapanNow.AddHours(HoursBetweenVisitors)));
        var rewards = call.Server.Master.ServerSettings.visit_rewards;
        var reward = rewards.Length == 0 ? 0 : rewards[call.Random.Next(rewards.Length)];
        Rewards.GiveByManagementId(call, (ulong)reward);
        return new()
        {
            reward_management_id = reward,
            visit_player = visitor,
            visit_player_room = profiles.ReadFavouriteCharacterRoom(visitor.public_id),
            u_visit_player = DescribeVisitor(call, 0),
        };
    }

    private static U_VisitPlayer DescribeVisitor(Call call, long visitor) => visitor == 0
        ? new()
        : new()
        {
            visit_public_id = visitor,
            visit_event_id = VisitEventId,
            unit_id = new Profiles(call).ReadFavouriteCharacterRoom(visitor).unit_id,
        };

    /// <summary>Picks a visitor at random: a bot, a follower of the player, or somebody whom the player follows. 0 if there are none.</summary>
    private static long PickVisitor(Call call)
    {
        long[] known = [.. Follows.FollowedPlayersOf(call).Union(Follows.FollowersOf(call))
            .Union(call.Server.Master.Bots.Select(neighbour => neighbour.id))];
        return known.Length == 0 ? 0 : known[call.Random.Next(known.Length)];
    }

    private static VisitorAtDoor GetVisitorRecord(Call call) => call.Player.GetSingleRow<VisitorAtDoor>("visit");

    private sealed class VisitorAtDoor
    {
        public long visitor;
        public string? next;
    }
}
