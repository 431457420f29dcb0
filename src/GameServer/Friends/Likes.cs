namespace Rokkaku.GameServer.Friends;

/// <summary>
/// Likes that players give to others, one a day to each. At the login and on each new day, the new likes that a player has received are added to
/// the player's total.
/// </summary>
internal static class Likes
{
    public static void Give(Call call, long from, long to) => call.AddDatabaseChange(connection => connection.Execute(
        "INSERT OR IGNORE INTO liked(player, friend, day) VALUES($1, $2, $3)", from, to, LoginDays.ToDayText(call.JapanNow)));

    public static bool HasGivenToday(Call call, long to) => call.Server.SqlDatabase.Read(connection => connection.QueryValue<long>(
        "SELECT 1 FROM liked WHERE player = $1 AND friend = $2 AND day = $3", call.PlayerId, to, LoginDays.ToDayText(call.JapanNow))) != 0;

    /// <summary>Adds the likes since the last call to the player's total, and returns how many there were.</summary>
    public static int AddNewLikes(Call call)
    {
        var seen = GetLastCountedRow(call.Player);
        var (count, last) = CountNewLikes(call, call.PlayerId, seen.number);
        seen.number = Math.Max(seen.number, last);
        call.Player.Player.like += count;
        return count;
    }

    public static int TotalOf(Call call, long player, PlayerRows rows) =>
        rows.Player.like + CountNewLikes(call, player, GetLastCountedRow(rows).number).Count;

    private static LastCountedLike GetLastCountedRow(PlayerRows rows) => rows.GetSingleRow<LastCountedLike>("likes_seen");

    private static (int Count, long Last) CountNewLikes(Call call, long player, long number) =>
        call.Server.SqlDatabase.Read(connection => connection.Query(
            "SELECT COUNT(*), COALESCE(MAX(number), 0) FROM liked WHERE friend = $1 AND number > $2",
            row => (row.GetInt32(0), row.GetInt64(1)),
            player, number))[0];

    internal sealed class LastCountedLike
    {
        public long number;
    }
}
