/*
 * Holds what IntervalRequest reports to a player who stays; fields that it does not set keep these
 * defaults, such as a photo date long past.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

public class IntervalReply : ApiResponse
{
    public string box_hash = "";
    public int box_count;
    public int goods_promotion_reward_count;
    public int explore_count;
    public string photo_ed_date = "2000-01-01 00:00:00";
    public U_Room[]? u_room;
    public U_VisitPlayer? u_visit_player;
    public M_Banner[]? m_banner;
    public ScoreAttackRankingInfo[]? score_attack_ranking_info;
    public ForceNewsIds[]? force_news_ids;
}
