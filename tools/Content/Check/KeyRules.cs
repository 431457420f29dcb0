namespace Rokkaku.Content.Check;

/// <summary>Of rows with the same key only the first would count.</summary>
internal static class KeyRules
{
    private const string Keys = """
        m_unit.UnitId m_chara.CharaId m_chara_attr.AttrId m_unit_level.UnitLevel m_enemy.EnemyId m_enemy_rule_set.RuleSetId
        m_skill_set.SkillSetId m_passive_skill_set.PassiveSkillSetId m_leader_skill_set.LeaderSkillSetId
        m_skill_level.SkillLevelId m_approach_type.ApproachId m_secondrank_type.AddParamId m_piece_type.PieceTypeId
        m_shape.ShapeId m_story_card.StoryCardId m_bingcard.BingCardId m_chain_card.ChainCardId m_tower_card.TowerCardId
        m_mission.MissionId m_score_attack.ScoreAttackId m_item.ItemId m_prm_item.PrmItemId m_reward.RewardId
        m_reward_management.RewardManagementId m_gasha_ticket.gasha_ticket_id m_treasure_box.treasure_box_id
        m_event_point.event_point_id m_approach_item.ApproachItemId m_badge.BadgeId m_sticker.StickerId
        m_explore.ExploreId m_explore_reward.ExploreRewardId m_party_deco_item.PartyDecoItemId
        m_mansion_level.MansionLevel m_enemy_level.EnemyLevel m_product.product_id m_event_shop.event_shop_id
        m_challenge.challenge_id m_gasha.gasha_id m_login_bonus.login_bonus_id m_unit_skill_ticket.UnitSkillTicketId
        CharaBondsTalk.UnitId PremiumBondsTalk.UnitId CharacterBattleTalk.UnitId EnemyBattleTalk.EnemyId
        CharaAnimationData.CharaID TheaterParam.CinemaId TheaterText.TalkId TextCommonJPN.key
        """;

    public static void Check(TableFiles files)
    {
        foreach (var path in Keys.Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(key => new FieldPath(key)))
        {
            var seen = new HashSet<object>();
            foreach (var (row, field, value) in path.Values(files))
            {
                files.Expect(seen.Add(value), row, field, $"a value of its own, but {value} came before");
            }
        }
    }
}
