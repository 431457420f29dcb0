/*
 * Builds what one player sees of another from the account table, the other player's stored tables,
 * the likes and the follows. Creating a Profiles reads both follow lists of the calling player
 * once, and each profile is then marked from these sets without another query for follows.
 * ReadProfile checks that the account exists before it reads any tables;
 * ReadFavouriteCharacterRoom goes straight to the tables.
 */
namespace Rokkaku.GameServer.Friends;

/// <summary>Reads the profiles of players, as other players see them.</summary>
internal sealed class Profiles(Call call)
{
    /// <summary>
    /// Keeps the state from construction: a follow stored later doesn't show in this instance.
    /// </summary>
    private readonly HashSet<long> followedIds = [.. Follows.FollowedPlayersOf(call)];
    private readonly HashSet<long> followerIds = [.. Follows.FollowersOf(call)];

    public static bool Exists(Call call, long player) =>
        call.Server.SqlDatabase.Read(connection => connection.QueryValue<long>("SELECT 1 FROM account WHERE player = $1", player)) != 0;

    /// <summary>Returns the profiles of the first hundred players in the given order, without players that don't exist.</summary>
    public VisitPlayer[] ReadProfiles(IEnumerable<long> players) => [.. players.Take(100).Select(ReadProfile).OfType<VisitPlayer>()];

    /// <summary>
    /// Null means there is no such account. ReadProfiles drops nulls after its cut to 100, so 100
    /// ids with 3 unknown ones give 97 profiles.
    /// </summary>
    public VisitPlayer? ReadProfile(long player)
    {
        if (!Exists(call, player)) return null;
        var rows = RowsOf(player);
        return new()
        {
            public_id = player,
            player_name = rows.Player.player_name,
            mansion_level = rows.Player.mansion_level,
            equip_badge_id = rows.Player.equip_badge_id,
            greetings = rows.Player.greetings,
            like = Likes.TotalOf(call, player, rows),
            highest_score = rows.Player.highest_score,
            unit_id = rows.FavouriteUnit.unit_id,
            is_follow = followedIds.Contains(player),
            is_follower = followerIds.Contains(player),
        };
    }

    /// <summary>Returns the room of the player's favourite character.</summary>
    public VisitPlayerRoom ReadFavouriteCharacterRoom(long player)
    {
        var rows = RowsOf(player);
        var unit = rows.FavouriteUnit.unit_id;
        // Integer division drops the unit's remainder: unit 3 * CARRY + 2 belongs to character 3,
        // whose items are listed.
        return new()
        {
            unit_id = unit,
            item_id_list = [.. rows.CharaItems.All.Where(row => (ulong)row.chara_id == unit / CharacterId.CARRY).Select(row => row.item_id)],
        };
    }

    private PlayerRows RowsOf(long player) => new(call.Server.Players.ReadOther(player));
}
