/*
 * Gives replies that hand out rewards a common set of fields and two steps to take them over:
 * MergeCounters writes the counts to WebApiManager, and MergeRows passes each table to its
 * AppClient loader. Reading a reply calls neither of them; the code that handles the reply has to
 * do so.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

public sealed partial class WebApiManager
{
    /// <summary>A reply that gives rewards: counters, and every row that they changed.</summary>
    public class RewardResponse : ResponseBase
    {
        public string? box_hash;
        public int box_count;
        /// <summary>
        /// Starts at the client's present count, so MergeCounters writes the same number back when
        /// the reply leaves the field out.
        /// </summary>
        public int challenge_count = ChallengeClearCount;
        public int goods_promotion_reward_count = GoodsCampaignRewardCount;
        public U_Player? u_player;
        public ChallengeCountInfo? daily_challenge_info = DailyChallengeInfo;
        public ChallengeCountInfo? weekly_challenge_info = WeeklyChallengeInfo;
        public ChallengeCountInfo? event_challenge_info = EventChallengeInfo;
        public U_Unit[]? u_unit;
        public U_UnitOrb[]? u_unit_orb;
        public U_UnitSkillTicket[]? u_unit_skill_ticket;
        public U_Item[]? u_item;
        public U_PrmItem[]? u_prm_item;
        public U_GashaTicket[]? u_gasha_ticket;
        public U_TreasureBox[]? u_treasure_box;
        public U_EventPoint[]? u_event_point;
        public U_ApproachItem[]? u_approach_item;
        public U_Badge[]? u_badge;
        public U_Sticker[]? u_sticker;

        internal void MergeCounters()
        {
            // With a hash and a box_count of 5 the count becomes 5; without a hash box_count is
            // ignored and the old count stays.
            if (box_hash is { Length: > 0 }) PresentBoxCount = box_count;
            (ChallengeClearCount, GoodsCampaignRewardCount) = (challenge_count, goods_promotion_reward_count);
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (daily_challenge_info, weekly_challenge_info, event_challenge_info);
        }

        internal void MergeRows()
        {
            // Tables are handed on as they came, so a loader gets null for each one that the reply
            // did not bring.
            AppClient.LoadPlayer(u_player, true);
            AppClient.LoadPlayerUnits(u_unit, true);
            AppClient.LoadPlayerUnitOrbs(u_unit_orb, true);
            AppClient.LoadPlayerUnitSkillTickets(u_unit_skill_ticket, true);
            AppClient.LoadPlayerItems(u_item, true);
            AppClient.LoadPlayerPrmItems(u_prm_item, true);
            AppClient.LoadPlayerTickets(u_gasha_ticket, true);
            AppClient.LoadPlayerTreasureBox(u_treasure_box, true);
            AppClient.LoadPlayerEventPoint(u_event_point, true);
            AppClient.LoadPlayerApproachItem(u_approach_item, true);
            AppClient.LoadPlayerBadge(u_badge, true);
            AppClient.LoadPlayerSticker(u_sticker, true);
        }
    }
}
