using Rokkaku.GameServer.Battles;

namespace Rokkaku.GameServer.Rankings;

/// <summary>The pairs of units that have won a mission's battle most often. In a score attack, every finished battle counts as won.</summary>
internal static class PairRanking
{
    private const int ShownCount = 10;

    public static void CountBattle(FinishedBattle battle)
    {
        var (card, mission, leader, sub) = (battle.Card.Id, battle.CardStep.MissionId, (long)battle.LeaderUnitId, (long)battle.SubUnitId);
        battle.Call.AddDatabaseChange(connection => connection.Execute(
            "INSERT INTO team VALUES($1, $2, $3, $4, 1) ON CONFLICT DO UPDATE SET wins = wins + 1", card, mission, leader, sub));
    }

    public static UnitRankingList[] ReadRanking(Call call, int card, int mission)
    {
        // Victories on a bingo card are counted for its first square.
        if (call.Server.Master.Data.StoryCardDatabase.GetCardById(card) is { IsBingoCard: true, MissionIds: [var first, ..] })
            mission = first.MissionId;
        var pairs = call.Server.SqlDatabase.Read(connection => connection.Query(
            "SELECT leader, sub FROM team WHERE card = $1 AND mission = $2 ORDER BY wins DESC, leader, sub LIMIT $3",
            row => ((ulong)row.GetInt64(0), (ulong)row.GetInt64(1)),
            card, mission, ShownCount));
        return [.. pairs.Select((pair, place) => new UnitRankingList { ranking = place + 1, unit_id1 = pair.Item1, unit_id2 = pair.Item2 })];
    }
}
