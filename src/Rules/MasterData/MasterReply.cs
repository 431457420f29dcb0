/*
 * Carries the master tables from the server to the setup methods, which MasterTableList pairs with
 * them. MasterReplyMerge walks the fields of MasterReply by reflection: arrays are merged row by
 * row through the field that KeyedBy names, other fields as single objects. An array added without
 * that attribute makes the merge throw as soon as a delta brings rows for it. The fields of
 * MasterReplyBase are outside that walk and are copied by name.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

/// <summary>The addresses, versions and settings that come with the master tables.</summary>
public class MasterReplyBase : ApiResponse
{
    /// <summary>
    /// MasterReplyMerge.CopySingleValues lists the fields that it takes over from a delta, so a new
    /// field in this class is carried over only if it is added there as well.
    /// </summary>
    public string master_last_updated = "";
    public string master_op_date = "";
    public string base_url_assetbundle = "";
    public string asset_bundle_version = "";
    public bool is_reboot;
    public string title_template_dn = "";
    public string bg_template_dn = "";
    public string url_review = "";
    public string url_support = "";
    public bool is_shop_open;
}

/// <summary>The master tables as the server sends them. The fields have the names that the reply uses.</summary>
public class MasterReply : MasterReplyBase
{
    /// <summary>
    /// A table may be null when a reply doesn't bring it. Merging then keeps the rows already held.
    /// The key must be a public field, because FindKeyField looks it up with GetField, which
    /// doesn't find properties.
    /// </summary>
    [KeyedBy(nameof(M_ProductLimit.id))] public M_ProductLimit[]? m_product_limit;
    [KeyedBy(nameof(M_Product.product_id))] public M_Product[]? m_product;
    /// <summary>
    /// A single object, not an array, so it has no key and is merged as a whole.
    /// </summary>
    public GlobalSettings? m_global_setting;
    [KeyedBy(nameof(UnitInfo.UnitId))] public UnitInfo[]? m_unit;
    [KeyedBy(nameof(M_SecondrankOpentable.OpenSecondRankId))] public M_SecondrankOpentable[]? m_secondrank_opentable;
    [KeyedBy(nameof(M_SecondrankType.AddParamId))] public M_SecondrankType[]? m_secondrank_type;
    [KeyedBy(nameof(M_UnitSkillTicket.UnitSkillTicketId))] public M_UnitSkillTicket[]? m_unit_skill_ticket;
    [KeyedBy(nameof(CharacterName.CharaId))] public CharacterName[]? m_chara;
    [KeyedBy(nameof(CharacterAttr.AttrId))] public CharacterAttr[]? m_chara_attr;
    [KeyedBy(nameof(EnemyData.EnemyId))] public EnemyData[]? m_enemy;
    [KeyedBy(nameof(EnemyRuleSet.RuleSetId))] public EnemyRuleSet[]? m_enemy_rule_set;
    [KeyedBy(nameof(SkillSet.SkillSetId))] public SkillSet[]? m_skill_set;
    /// <summary>
    /// Passive skills use the same row type as m_skill_set but another id field. Keying both by
    /// SkillSetId would compare the wrong field here.
    /// </summary>
    [KeyedBy(nameof(SkillSet.PassiveSkillSetId))] public SkillSet[]? m_passive_skill_set;
    [KeyedBy(nameof(SkillExpTable.SkillLevelId))] public SkillExpTable[]? m_skill_level;
    [KeyedBy(nameof(LeaderSkillSet.LeaderSkillSetId))] public LeaderSkillSet[]? m_leader_skill_set;
    [KeyedBy(nameof(PieceTypeData.PieceTypeId))] public PieceTypeData[]? m_piece_type;
    /// <summary>
    /// This and the next seven tables are single objects without keys. MasterTableList hands the
    /// reply to the same SetupScore method for all of them.
    /// </summary>
    public ScoreConfig? m_score_config;
    public ScoreConfig? m_score_match_bonus;
    public ScoreConfig? m_score_size_bonus;
    public ScoreConfig? m_score_samesize_bonus;
    public ScoreConfig? m_combo_bonus;
    public ScoreConfig? m_over_kill_time;
    public ScoreConfig? m_coin_chain;
    public ScoreConfig? m_coin_shape_bonus;
    [KeyedBy(nameof(Shape.ShapeId))] public Shape[]? m_shape;
    /// <summary>
    /// Keyed by MansionLevel and not by Level, which is a property. The order of the rows matters
    /// as well: MansionDatabase takes the first row whose Next is above the player's experience.
    /// </summary>
    [KeyedBy(nameof(MansionExp.MansionLevel))] public MansionExp[]? m_mansion_level;
    [KeyedBy(nameof(CharacterExp.UnitLevel))] public CharacterExp[]? m_unit_level;
    [KeyedBy(nameof(EnemyLevelToHP.EnemyLevel))] public EnemyLevelToHP[]? m_enemy_level;
    /// <summary>
    /// Four tables share the row type StoryCardInfo, and each has its own key field. When a kind of
    /// card is added, its key must be the id that tells its rows apart, not StoryCardId by habit.
    /// </summary>
    [KeyedBy(nameof(StoryCardInfo.StoryCardId))] public StoryCardInfo[]? m_story_card;
    [KeyedBy(nameof(StoryCardInfo.BingCardId))] public StoryCardInfo[]? m_bingcard;
    [KeyedBy(nameof(StoryCardInfo.ChainCardId))] public StoryCardInfo[]? m_chain_card;
    [KeyedBy(nameof(StoryCardInfo.TowerCardId))] public StoryCardInfo[]? m_tower_card;
    [KeyedBy(nameof(MissionInfo.MissionId))] public MissionInfo[]? m_mission;
    [KeyedBy(nameof(ScoreAttackInfo.ScoreAttackId))] public ScoreAttackInfo[]? m_score_attack;
    [KeyedBy(nameof(BonusUnitInfo.BonusGroupId))] public BonusUnitInfo[]? m_bonus_group;
    [KeyedBy(nameof(ItemInfo.ItemId))] public ItemInfo[]? m_item;
    /// <summary>
    /// Shares its row type with m_item but is told apart by PrmItemId.
    /// </summary>
    [KeyedBy(nameof(ItemInfo.PrmItemId))] public ItemInfo[]? m_prm_item;
    [KeyedBy(nameof(RewardInfo.RewardId))] public RewardInfo[]? m_reward;
    /// <summary>
    /// Keyed by RewardManagementId, while m_reward, with the same row type, uses RewardId.
    /// </summary>
    [KeyedBy(nameof(RewardInfo.RewardManagementId))] public RewardInfo[]? m_reward_management;
    [KeyedBy(nameof(M_GashaTicket.gasha_ticket_id))] public M_GashaTicket[]? m_gasha_ticket;
    /// <summary>
    /// The key is inherited from M_TreasureBox; GetField also finds public fields of base classes.
    /// </summary>
    [KeyedBy(nameof(TreasureBoxInfo.treasure_box_id))] public TreasureBoxInfo[]? m_treasure_box;
    [KeyedBy(nameof(EventPointInfo.event_point_id))] public EventPointInfo[]? m_event_point;
    [KeyedBy(nameof(M_ApproachType.ApproachId))] public M_ApproachType[]? m_approach_type;
    [KeyedBy(nameof(M_ApproachItem.ApproachItemId))] public M_ApproachItem[]? m_approach_item;
    [KeyedBy(nameof(BadgeInfo.BadgeId))] public BadgeInfo[]? m_badge;
    [KeyedBy(nameof(StickerInfo.StickerId))] public StickerInfo[]? m_sticker;
    [KeyedBy(nameof(ExploreData.ExploreId))] public ExploreData[]? m_explore;
    [KeyedBy(nameof(ExploreRewardData.ExploreRewardId))] public ExploreRewardData[]? m_explore_reward;
    [KeyedBy(nameof(PartyDecoItemInfo.PartyDecoItemId))] public PartyDecoItemInfo[]? m_party_deco_item;
    [KeyedBy(nameof(M_ItemDrop.DropId))] public M_ItemDrop[]? m_item_drop;
    [KeyedBy(nameof(M_EventShop.event_shop_id))] public M_EventShop[]? m_event_shop;
}
