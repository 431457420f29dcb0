/*
 * Carries the two rankings that RankingRequest.Answer fills, current and previous.
 */
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.GameServer.Requests.ScoreAttack;

public class RankingReply : ApiResponse
{
    public RankingInfo? ranking_info;
    public RankingInfo? prev_ranking_info;
}
