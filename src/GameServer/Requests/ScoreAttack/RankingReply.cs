using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.GameServer.Requests.ScoreAttack;

public class RankingReply : Envelope
{
    public RankingInfo? ranking_info;
    public RankingInfo? prev_ranking_info;
}
