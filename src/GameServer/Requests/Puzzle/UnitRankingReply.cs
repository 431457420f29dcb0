/*
 * Carries the ranking that UnitRankingRequest.Answer gets from TeamRanking.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Puzzle;

public class UnitRankingReply : ApiResponse
{
    public UnitRankingList[]? unit_ranking_list;
}
