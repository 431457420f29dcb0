using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.ScoreAttack;

/// <summary>Shows the ranking of the score attack that runs, and of the last one.</summary>
internal static class RankingRequest
{
    public static RankingReply Answer(Call call, Nothing body) =>
        new() { ranking_info = ScoreRanking.Show(call, isPrevious: false), prev_ranking_info = ScoreRanking.Show(call, isPrevious: true) };
}
