/*
 * Passes ranking requests on to ScoreRanking and PairRanking and puts their results into the
 * replies, without changing any player data.
 */
using Rokkaku.GameServer.Rankings;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about rankings.</summary>
internal static class RankingEndpoints
{
    [Answer(RequiredAccess.Read)]
    internal static ApiScoreAttackRanking.Response Answer(Call call, ApiScoreAttackRanking request)
    {
        // The first value is the latest ranking, the second the one before it.
        var (latest, before) = ScoreRanking.ReadLatestRankings(call);
        return new() { ranking_info = latest, prev_ranking_info = before };
    }

    [Answer(RequiredAccess.Read)]
    internal static ApiPuzzleUnitRanking.Response Answer(Call call, ApiPuzzleUnitRanking request) =>
        new() { unit_ranking_list = PairRanking.ReadRanking(call, request.story_card_id, request.mission_id) };
}
