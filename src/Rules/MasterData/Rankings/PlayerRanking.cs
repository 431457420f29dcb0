/*
 * Holds a player's own score, places and units, as RankingInfo.player_ranking carries them.
 */
namespace Rokkaku.Rules.MasterData.Rankings;

public class PlayerRanking
{
    public ulong highest_score;
    public int ranking;
    public int follow_ranking;
    public ulong leader_unit_id;
    public ulong sub_unit_id;
    public bool entry_flag;
}
