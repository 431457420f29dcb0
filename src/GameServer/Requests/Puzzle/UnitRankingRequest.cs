using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Puzzle;

/// <summary>Shows with which pairs others have cleared a mission.</summary>
public class UnitRankingRequest
{
    public int story_card_id;
    public int mission_id;

    internal static UnitRankingReply Answer(Call call, UnitRankingRequest body) =>
        new() { unit_ranking_list = TeamRanking.Show(call, body.story_card_id, body.mission_id) };
}
