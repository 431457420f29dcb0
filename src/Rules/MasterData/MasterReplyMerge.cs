using static Rokkaku.Rules.Wire.MasterDelta;

namespace Rokkaku.Rules.MasterData;

/// <summary>Brings a complete reply up to date with one that holds only what has changed.</summary>
public static class MasterReplyMerge
{
    public static void Merge(this MasterReply held, MasterReply delta)
    {
        MergeValues(held, delta);
        MergeCharacters(held, delta);
        MergeBattles(held, delta);
        MergeCards(held, delta);
        MergeThings(held, delta);
    }

    private static void MergeValues(MasterReply held, MasterReply delta)
    {
        held.master_last_updated = delta.master_last_updated;
        held.master_op_date = delta.master_op_date;
        held.base_url_assetbundle = delta.base_url_assetbundle;
        held.asset_bundle_version = delta.asset_bundle_version;
        held.url_store = delta.url_store;
        held.url_review = delta.url_review;
        held.url_support = delta.url_support;
        held.is_shop_open = delta.is_shop_open;
        held.m_global_setting = updateResponse(held.m_global_setting, delta.m_global_setting);
    }

    private static void MergeCharacters(MasterReply held, MasterReply delta)
    {
        Rows(ref held.m_unit, delta.m_unit, row => row.UnitId);
        Rows(ref held.m_secondrank_opentable, delta.m_secondrank_opentable, row => row.OpenSecondRankId);
        Rows(ref held.m_secondrank_type, delta.m_secondrank_type, row => row.AddParamId);
        Rows(ref held.m_unit_skill_ticket, delta.m_unit_skill_ticket, row => row.UnitSkillTicketId);
        Rows(ref held.m_chara, delta.m_chara, row => row.CharaId);
        Rows(ref held.m_chara_attr, delta.m_chara_attr, row => row.AttrId);
        Rows(ref held.m_unit_level, delta.m_unit_level, row => row.UnitLevel);
        Rows(ref held.m_skill_set, delta.m_skill_set, row => row.SkillSetId);
        Rows(ref held.m_passive_skill_set, delta.m_passive_skill_set, row => row.PassiveSkillSetId);
        Rows(ref held.m_skill_level, delta.m_skill_level, row => row.SkillLevelId);
        Rows(ref held.m_leader_skill_set, delta.m_leader_skill_set, row => row.LeaderSkillSetId);
        Rows(ref held.m_approach_type, delta.m_approach_type, row => row.ApproachId);
        Rows(ref held.m_mansion_level, delta.m_mansion_level, row => row.MansionLevel);
    }

    private static void MergeBattles(MasterReply held, MasterReply delta)
    {
        Rows(ref held.m_enemy, delta.m_enemy, row => row.EnemyId);
        Rows(ref held.m_enemy_rule_set, delta.m_enemy_rule_set, row => row.RuleSetId);
        Rows(ref held.m_enemy_level, delta.m_enemy_level, row => row.EnemyLevel);
        Rows(ref held.m_piece_type, delta.m_piece_type, row => row.PieceTypeId);
        Rows(ref held.m_shape, delta.m_shape, row => row.ShapeId);
        held.m_score_config = updateResponse(held.m_score_config, delta.m_score_config);
        held.m_score_match_bonus = updateResponse(held.m_score_match_bonus, delta.m_score_match_bonus);
        held.m_score_size_bonus = updateResponse(held.m_score_size_bonus, delta.m_score_size_bonus);
        held.m_score_samesize_bonus = updateResponse(held.m_score_samesize_bonus, delta.m_score_samesize_bonus);
        held.m_combo_bonus = updateResponse(held.m_combo_bonus, delta.m_combo_bonus);
        held.m_over_kill_time = updateResponse(held.m_over_kill_time, delta.m_over_kill_time);
        held.m_coin_chain = updateResponse(held.m_coin_chain, delta.m_coin_chain);
        held.m_coin_shape_bonus = updateResponse(held.m_coin_shape_bonus, delta.m_coin_shape_bonus);
    }

    private static void MergeCards(MasterReply held, MasterReply delta)
    {
        Rows(ref held.m_mission, delta.m_mission, row => row.MissionId);
        Rows(ref held.m_story_card, delta.m_story_card, row => row.StoryCardId);
        Rows(ref held.m_bingcard, delta.m_bingcard, row => row.BingCardId);
        Rows(ref held.m_chain_card, delta.m_chain_card, row => row.ChainCardId);
        Rows(ref held.m_tower_card, delta.m_tower_card, row => row.TowerCardId);
        Rows(ref held.m_score_attack, delta.m_score_attack, row => row.ScoreAttackId);
        Rows(ref held.m_bonus_group, delta.m_bonus_group, row => row.BonusGroupId);
        Rows(ref held.m_explore, delta.m_explore, row => row.ExploreId);
        Rows(ref held.m_explore_reward, delta.m_explore_reward, row => row.ExploreRewardId);
    }

    private static void MergeThings(MasterReply held, MasterReply delta)
    {
        Rows(ref held.m_product_limit, delta.m_product_limit, row => row.id);
        Rows(ref held.m_product, delta.m_product, row => row.product_id);
        Rows(ref held.m_item, delta.m_item, row => row.ItemId);
        Rows(ref held.m_prm_item, delta.m_prm_item, row => row.PrmItemId);
        Rows(ref held.m_reward, delta.m_reward, row => row.RewardId);
        Rows(ref held.m_reward_management, delta.m_reward_management, row => row.RewardManagementId);
        Rows(ref held.m_gasha_ticket, delta.m_gasha_ticket, row => row.gasha_ticket_id);
        Rows(ref held.m_treasure_box, delta.m_treasure_box, row => row.treasure_box_id);
        Rows(ref held.m_event_point, delta.m_event_point, row => row.event_point_id);
        Rows(ref held.m_event_shop, delta.m_event_shop, row => row.event_shop_id);
        Rows(ref held.m_approach_item, delta.m_approach_item, row => row.ApproachItemId);
        Rows(ref held.m_badge, delta.m_badge, row => row.BadgeId);
        Rows(ref held.m_sticker, delta.m_sticker, row => row.StickerId);
        Rows(ref held.m_party_deco_item, delta.m_party_deco_item, row => row.PartyDecoItemId);
        Rows(ref held.m_item_drop, delta.m_item_drop, row => row.DropId);
    }

    private static void Rows<TRow, TKey>(ref TRow[]? held, TRow[]? changed, Func<TRow, TKey> key)
        where TKey : IEquatable<TKey> =>
        held = updateResponse(held, changed, (row, other) => key(row).Equals(key(other)));
}
