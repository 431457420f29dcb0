using Rokkaku.GameServer.Store;

namespace Rokkaku.GameServer.Friends;

/// <summary>
/// Stores which player follows which. This is separate from the players' own tables, so a request needn't wait for another player's requests, and
/// saving a player's tables can't undo what others have changed here.
/// </summary>
internal static class Follows
{
    public static long[] FollowedPlayersOf(Call call) => QueryPlayers(call, "SELECT friend FROM follow WHERE player = $1 ORDER BY since, friend");

    public static long[] FollowersOf(Call call) => QueryPlayers(call, "SELECT player FROM follow WHERE friend = $1 ORDER BY since, player");

    public static void Add(Call call, long friend) =>
        call.AddDatabaseChange(connection => Add(connection, call.PlayerId, friend, call.Server.UtcNow));

    public static void Add(DatabaseConnection connection, long player, long friend, DateTimeOffset now) =>
        connection.Execute("INSERT OR IGNORE INTO follow VALUES($1, $2, $3)", player, friend, now.ToUnixTimeSeconds());

    public static void Remove(Call call, long player, long friend) =>
        call.AddDatabaseChange(connection => connection.Execute("DELETE FROM follow WHERE player = $1 AND friend = $2", player, friend));

    public static int CountFollowers(Call call, long player) =>
        (int)call.Server.SqlDatabase.Read(connection => connection.QueryValue<long>("SELECT COUNT(*) FROM follow WHERE friend = $1", player));

    private static long[] QueryPlayers(Call call, string sql) =>
        [.. call.Server.SqlDatabase.Read(connection => connection.Query(sql, row => row.GetInt64(0), call.PlayerId))];
}
