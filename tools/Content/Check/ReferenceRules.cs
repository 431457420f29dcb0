/*
 * Holds a list of references between tables and reports each row whose value isn't found where the
 * list says it must be. The public Check takes the list line by line, and the private one gathers
 * the known ids of the target and compares each value of the source field with them. FieldPath
 * does the search through rows and nested lists for both sides, and Name brings ids to a common
 * form. FieldsThatName reads the same list the other way round, from a target to the fields that
 * name it, so a line added to the list serves both uses.
 */
using System.Globalization;

namespace Rokkaku.Content.Check;

/// <summary>Checks that the rows named by other rows exist.</summary>
internal static class ReferenceRules
{
    /// <summary>In each line, a field and where its value must be found. A field without ! can also be 0 or empty, and then names nothing.</summary>
    private const string References = """
        m_unit.SkillSetId! m_skill_set.SkillSetId
        m_unit.SkillLevelId! m_skill_level.SkillLevelId
        m_unit.PassiveSkillSetId m_passive_skill_set.PassiveSkillSetId
        m_unit.LeaderSkillSetId m_leader_skill_set.LeaderSkillSetId
        m_unit.ApproachId! m_approach_type.ApproachId
        m_unit.AttrId m_chara_attr.AttrId
        m_unit.LeaderSkillShape m_shape.ShapeId
        m_unit.SkillLvData.ShapeId# m_shape.ShapeId
        m_chara.SameCharaId# m_chara.CharaId
        m_secondrank_opentable.UnitId! m_unit.UnitId
        m_unit_skill_ticket.UnitSkillTicketId m_unit.UnitId
        m_skill_set.PieceType m_piece_type.PieceTypeId
        m_skill_set.EffectPieceType m_piece_type.PieceTypeId
        m_skill_set.SkillTargetPieceType m_piece_type.PieceTypeId
        m_passive_skill_set.PieceType m_piece_type.PieceTypeId
        m_passive_skill_set.EffectPieceType m_piece_type.PieceTypeId
        m_passive_skill_set.SkillTargetPieceType m_piece_type.PieceTypeId
        m_passive_skill_set.SkillData.ShapeId# m_shape.ShapeId
        m_enemy.VisualId1! m_unit.UnitId
        m_enemy.VisualId2 m_unit.UnitId
        m_enemy.RuleSetId m_enemy_rule_set.RuleSetId
        m_enemy.AttackPieceType m_piece_type.PieceTypeId
        m_enemy.AttackPieceType2 m_piece_type.PieceTypeId
        m_enemy.SkillData.EnemySkillSetId m_skill_set.SkillSetId
        m_enemy.SkillData.ShapeId# m_shape.ShapeId
        m_enemy_rule_set.SkillOverwriteMain m_passive_skill_set.PassiveSkillSetId
        m_enemy_rule_set.SkillOverwriteSub m_passive_skill_set.PassiveSkillSetId
        m_coin_shape_bonus.ShapeCoinBonus.ShapeId! m_shape.ShapeId
        m_piece_type.MatchablePieceId m_piece_type.PieceTypeId
        m_piece_type.ConstantShapeId m_shape.ShapeId
        m_piece_type.MatchShapeId m_shape.ShapeId
        m_piece_type.TapShapeId m_shape.ShapeId
        m_piece_type.PreMatchShapeId m_shape.ShapeId
        m_piece_type.HelpTextKey TextCommonJPN.key
        m_global_setting.StandardBombPieceId! m_piece_type.PieceTypeId
        m_global_setting.TutorialEnemy1Id! m_enemy.EnemyId
        m_global_setting.TutorialEnemy2Id! m_enemy.EnemyId
        m_global_setting.TutorialEnemy3Id! m_enemy.EnemyId
        m_story_card.MissionIds.MissionId! m_mission.MissionId
        m_story_card.MissionIds.EnemyId m_enemy.EnemyId
        m_story_card.MissionIds.EnemyLevel m_enemy_level.EnemyLevel
        m_story_card.CardLevel m_enemy_level.EnemyLevel
        m_story_card.RewardId# m_reward.RewardId
        m_story_card.event_point_id m_event_point.event_point_id
        m_bingcard.BingMassIds.MissionId! m_mission.MissionId
        m_bingcard.BingIds.EnemyId! m_enemy.EnemyId
        m_bingcard.BingIds.EnemyLevel m_enemy_level.EnemyLevel
        m_bingcard.RewardId#! m_reward.RewardId
        m_chain_card.EnemyId! m_enemy.EnemyId
        m_chain_card.EnemyLevel m_enemy_level.EnemyLevel
        m_chain_card.reward.RewardId! m_reward.RewardId
        m_chain_card.event_point_id m_event_point.event_point_id
        m_tower_card.MissionIds.MissionId! m_mission.MissionId
        m_tower_card.MissionIds.EnemyId! m_enemy.EnemyId
        m_tower_card.MissionIds.EnemyLevel m_enemy_level.EnemyLevel
        m_tower_card.RewardId# m_reward.RewardId
        m_tower_card.event_point_id m_event_point.event_point_id
        m_mission.RewardId# m_reward.RewardId
        m_mission.TalkBefore TheaterParam.CinemaId
        m_mission.TalkAfter TheaterParam.CinemaId
        m_score_attack.MissionId! m_mission.MissionId
        m_score_attack.RewardId# m_reward.RewardId
        m_bonus_group.StoryCardId! m_story_card.StoryCardId|m_bingcard.BingCardId|m_chain_card.ChainCardId|m_tower_card.TowerCardId
        m_bonus_group.UnitId# m_unit.UnitId
        m_sticker.PassiveSkillSetId m_passive_skill_set.PassiveSkillSetId
        m_sticker.TargetUnitId m_unit.UnitId
        m_sticker.TargetId# m_chara_attr.AttrId
        m_badge.IconId! m_unit.UnitId
        m_approach_item.UnitId m_unit.UnitId
        m_approach_item.UnitId2 m_unit.UnitId
        m_approach_item.AttrId# m_chara_attr.AttrId
        m_treasure_box.reward.reward_management_id! m_reward_management.RewardManagementId
        m_event_shop.reward.reward_management_id! m_reward_management.RewardManagementId
        m_event_shop.event_point_id# m_event_point.event_point_id
        m_product.reward_management_id# m_reward_management.RewardManagementId
        m_product.login_bonus_id m_login_bonus.login_bonus_id
        m_explore.lot.ExploreRewardGroupId! m_explore_reward.ExploreRewardGroupId
        m_explore.AttrId m_chara_attr.AttrId
        m_explore_reward.RewardId! m_reward.RewardId
        m_challenge.reward_management_id1! m_reward_management.RewardManagementId
        m_challenge.reward_management_id2 m_reward_management.RewardManagementId
        m_challenge.reward_management_id3 m_reward_management.RewardManagementId
        m_challenge.prev_challenge_id m_challenge.challenge_id
        m_challenge_event.reward_management_id1! m_reward_management.RewardManagementId
        m_challenge_event.reward_management_id2 m_reward_management.RewardManagementId
        m_challenge_event.reward_management_id3 m_reward_management.RewardManagementId
        m_challenge_event.prev_challenge_event_id m_challenge_event.challenge_event_id
        m_mansion_level.Reward# m_reward.RewardId
        m_global_setting.GashaSkillMaxRewardId m_reward.RewardId
        m_global_setting.GashaSkillMaxRewardIdSilver m_reward.RewardId
        m_global_setting.GashaSkillMaxRewardIdGold m_reward.RewardId
        m_global_setting.GashaSkillMaxRewardIdPR m_reward.RewardId
        m_global_setting.SurplusJewelReward# m_reward.RewardId
        m_login_bonus.reward.reward_management_id1! m_reward_management.RewardManagementId
        m_login_bonus.reward.reward_management_id2 m_reward_management.RewardManagementId
        m_login_bonus.reward.reward_management_id3 m_reward_management.RewardManagementId
        m_item_drop.UnitId# m_unit.UnitId
        m_photo.unit.unit_id! m_unit.UnitId
        m_drop_reward.DropId! m_item_drop.DropId
        m_drop_reward.RewardId! m_reward.RewardId
        m_every_score_reward.MissionId! m_mission.MissionId
        m_every_score_reward.RewardManagementId! m_reward_management.RewardManagementId
        m_score_attack_follow_ranking.MissionId! m_mission.MissionId
        m_score_attack_follow_ranking.RewardId# m_reward.RewardId
        m_score_attack_ranking.MissionId! m_mission.MissionId
        m_score_attack_ranking.RewardId# m_reward.RewardId
        m_gasha.gasha_ticket_id m_gasha_ticket.gasha_ticket_id
        m_gasha.gasha_ticket_id_specific m_gasha_ticket.gasha_ticket_id
        m_gasha.reward_management_id_box m_reward_management.RewardManagementId
        m_gasha.reward_management_id_multi m_reward_management.RewardManagementId
        m_gasha_box.gasha_id! m_gasha.gasha_id
        m_gasha_box.unit_id! m_unit.UnitId
        m_gasha_category.gasha_id! m_gasha.gasha_id
        m_gasha_lottery.gasha_id! m_gasha.gasha_id
        m_gasha_lottery.gasha_category_id! m_gasha_category.gasha_category_id
        m_gasha_lottery.unit_id! m_unit.UnitId
        m_gasha_stamp.gasha_id! m_gasha.gasha_id
        m_gasha_stamp.reward_management_id_multi m_reward_management.RewardManagementId
        m_gasha_stamp_fixed_category.gasha_stamp_id! m_gasha_stamp.gasha_stamp_id
        m_gasha_stamp_lottery.gasha_stamp_fixed_category_id! m_gasha_stamp_fixed_category.gasha_stamp_fixed_category_id
        m_gasha_stamp_lottery.unit_id! m_unit.UnitId
        m_gasha_step.gasha_id! m_gasha.gasha_id
        m_gasha_step.gasha_ticket_id_specific m_gasha_ticket.gasha_ticket_id
        m_gasha_step.reward_management_id_multi m_reward_management.RewardManagementId
        m_gasha_step_category.gasha_step_id! m_gasha_step.gasha_step_id
        m_gasha_step_lottery.gasha_step_category_id! m_gasha_step_category.gasha_step_category_id
        m_gasha_step_lottery.unit_id! m_unit.UnitId
        CharaBondsTalk.UnitId! m_unit.UnitId
        PremiumBondsTalk.UnitId! m_unit.UnitId
        CharacterBattleTalk.UnitId! m_unit.UnitId
        CharaAnimationData.CharaID! m_unit.UnitId
        APRVoiceText.UnitId! m_unit.UnitId
        EnemyBattleTalk.EnemyId! m_enemy.EnemyId
        TheaterParam.CharaId m_unit.UnitId
        TheaterParam.TalkParam TheaterText.TalkId
        """;

    /// <summary>Returns the fields that name rows by the given key.</summary>
    public static IEnumerable<FieldPath> FieldsThatName(string target) =>
        from line in References.Split('\n')
        where line.EndsWith(' ' + target, StringComparison.Ordinal)
        select new FieldPath(line.Split(' ')[0].TrimEnd('!'));

    /// <summary>
    /// Each line is checked on its own, so the order of the list only affects the order in which
    /// mistakes are found. To cover a new field, add a line to the list; no other code is needed.
    /// </summary>
    public static void Check(TableFiles files)
    {
        // Splits at the line feed alone. The text takes its line ends from this source file, so
        // the file must keep plain line feeds, or a carriage return would become part of the
        // target's name.
        foreach (var line in References.Split('\n'))
        {
            // A single space must separate the two halves, because the parts are taken by
            // position. The line "m_enemy.VisualId2 m_unit.UnitId" gives the source
            // m_enemy.VisualId2 and the target m_unit.UnitId. Several targets are joined with |
            // and without spaces, so that they stay one part.
            var (from, to) = (line.Split(' ')[0], line.Split(' ')[1]);
            // The ! is a mark of this list and unknown to FieldPath, so it is cut off first. It
            // must come after a #: "m_bingcard.RewardId#!" becomes "m_bingcard.RewardId#", whose #
            // is again at the end, where FieldPath looks for it. FieldPath throws if the table or
            // its first field doesn't exist, so a misspelled name there stops the whole run
            // instead of being added as a mistake.
            Check(files, new FieldPath(from.TrimEnd('!')), to, from.EndsWith('!'));
        }
    }

    /// <summary>
    /// Compares one source field with its targets. With isNeeded, 0 gets no exception and must
    /// itself be a known id to pass.
    /// </summary>
    private static void Check(TableFiles files, FieldPath from, string to, bool isNeeded)
    {
        // Merges the ids of all targets into one set, so a value has to be found in only one of
        // them. For m_bonus_group.StoryCardId these are the ids of story, bing, chain and tower
        // cards. The set is built once per line of the list, before the loop, so that each row
        // costs one lookup rather than a search through the target table.
        var known = to.Split('|').SelectMany(path => new FieldPath(path).Values(files)).Select(found => Name(found.Value)).ToHashSet();
        // A row can give several values: one for each field that # matches and one for each item
        // of a list on the way. The field returned is the real name with its path, such as
        // reward.RewardId, so a mistake shows which of them is wrong. A null field or an empty
        // list gives no values, and so nothing to compare, with or without !.
        foreach (var (row, field, value) in from.Values(files))
        {
            // Both sides go through Name, because a boxed int 5 and a boxed ulong 5 aren't equal
            // as objects, while both become the text "5".
            var id = Name(value);
            // The exception for 0 applies only to fields without !. A 0 in m_enemy.VisualId2
            // passes, as that enemy then has no second unit to look up, but a 0 in
            // m_enemy.VisualId1 is reported unless m_unit has a row with that id. The message
            // lists several targets with "or" in place of the |.
            files.Expect((id is "0" or "" && !isNeeded) || known.Contains(id), row, field, $"a value of {to.Replace("|", " or ")}, found {id}");
        }
    }

    /// <summary>Returns an id as text, so that ids of different types can be compared.</summary>
    private static string Name(object value) =>
        value as string ?? Convert.ToDecimal(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);
}
