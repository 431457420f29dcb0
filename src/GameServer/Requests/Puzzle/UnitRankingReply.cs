using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Puzzle;

public class UnitRankingReply : Envelope
{
    public UnitRankingList[]? unit_ranking_list;
}
