/*
 * Describes one badge, whose id is a ulong as in equip_badge_id of Rankings.RankingList.
 */
namespace Rokkaku.Rules.Wire;

public class M_Badge
{
    public ulong BadgeId;
    public string? Name;
    public ulong IconId;
    public int RankId;
    public ulong StartTime;
}
