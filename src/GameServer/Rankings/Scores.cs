using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Rankings;

/// <summary>The scores of a contest in the database. However many there are, only the rows that are needed are loaded.</summary>
internal sealed class Scores(DatabaseConnection connection, Contest contest)
{
    /// <summary>The last place that the ranking shows as a number. Players farther down are shown as outside the ranking.</summary>
    public const int LastExactRank = 9999;

    private int CardId => contest.Card.Id;

    public static void Enter(DatabaseConnection connection, Contest contest, RankingList row) => connection.Execute(
        "INSERT INTO contest_score VALUES($1, $2, $3, $4, $5)"
        + " ON CONFLICT DO UPDATE SET score = excluded.score, profile = excluded.profile WHERE excluded.score > score",
        contest.Card.Id, contest.Start, row.public_id, ScoreOf(row), RecordSerializer.Write(row));

    public TRow? Find<TRow>(long player)
        where TRow : RankingList =>
        connection.QueryValue<byte[]>(
            "SELECT profile FROM contest_score WHERE card = $1 AND start = $2 AND player = $3", CardId, contest.Start, player) is { } text
            ? RecordSerializer.Read<TRow>(text)
            : null;

    /// <summary>Returns the place of a row, or <c>last</c> + 1 if the row is farther down. Players with the same score share a place.</summary>
    public int RankOf(RankingList row, int last = int.MaxValue) => 1 + (int)connection.QueryValue<long>(
        "SELECT COUNT(*) FROM (SELECT 1 FROM contest_score WHERE card = $1 AND start = $2 AND score > $3 LIMIT $4)",
        CardId, contest.Start, ScoreOf(row), last);

    public RankingList[] ReadTop(int count) => NumberPlaces(Read<RankingList>("ORDER BY score DESC, player DESC LIMIT $3", count), 1, 0);

    /// <summary>Returns a player's row and its neighbours in the ranking, up to <c>count</c> on each side.</summary>
    public AroundRankingList[] ReadAround(RankingList own, int count)
    {
        var ahead = Read<AroundRankingList>("AND (score, player) > ($3, $4) ORDER BY score, player LIMIT $5", ScoreOf(own), own.public_id, count);
        var behind = Read<AroundRankingList>(
            "AND (score, player) <= ($3, $4) ORDER BY score DESC, player DESC LIMIT $5", ScoreOf(own), own.public_id, count + 1);
        AroundRankingList[] rows = [.. ahead.AsEnumerable().Reverse(), .. behind];
        var equals = connection.QueryValue<long>(
            "SELECT COUNT(*) FROM contest_score WHERE card = $1 AND start = $2 AND score = $3 AND player > $4",
            CardId, contest.Start, ScoreOf(rows[0]), rows[0].public_id);
        return NumberPlaces(rows, RankOf(rows[0], LastExactRank), (int)equals);
    }

    private static long ScoreOf(RankingList row) => (long)Math.Min(row.highest_score, long.MaxValue);

    /// <param name="rows">Consecutive rows of the ranking, the best first.</param>
    /// <param name="place">The place of the first row.</param>
    /// <param name="equals">The number of rows that have the same score as the first row, but stand before it in the ranking.</param>
    private static TRow[] NumberPlaces<TRow>(IReadOnlyList<TRow> rows, int place, int equals)
        where TRow : RankingList
    {
        for (var i = 0; i < rows.Count; i++)
            rows[i].ranking = i == 0 ? place : rows[i].highest_score == rows[i - 1].highest_score ? rows[i - 1].ranking : place + equals + i;
        return [.. rows];
    }

    private List<TRow> Read<TRow>(string which, params ReadOnlySpan<object> values)
        where TRow : RankingList =>
        connection.Query(
            $"SELECT profile FROM contest_score WHERE card = $1 AND start = $2 {which}",
            static row => RecordSerializer.Read<TRow>(row.GetFieldValue<byte[]>(0))!, [CardId, contest.Start, .. values]);
}
