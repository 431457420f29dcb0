using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>What goes with the master tables.</summary>
public class MasterHead : ApiResponse
{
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

/// <summary>The master tables as the server sends them; the fields are the keys of its reply.</summary>
public class MasterReply : MasterHead
{
    public M_ProductLimit[]? m_product_limit;
    public M_Product[]? m_product;
    public GlobalSettings? m_global_setting;
    public UnitInfo[]? m_unit;
    public M_SecondrankOpentable[]? m_secondrank_opentable;
    public M_SecondrankType[]? m_secondrank_type;
    public M_UnitSkillTicket[]? m_unit_skill_ticket;
    public CharacterName[]? m_chara;
    public CharacterAttr[]? m_chara_attr;
    public EnemyData[]? m_enemy;
    public EnemyRuleSet[]? m_enemy_rule_set;
    public SkillSet[]? m_skill_set;
    public SkillSet[]? m_passive_skill_set;
    public SkillExpTable[]? m_skill_level;
    public LeaderSkillSet[]? m_leader_skill_set;
    public PieceTypeData[]? m_piece_type;
    public ScoreConfig? m_score_config;
    public ScoreConfig? m_score_match_bonus;
    public ScoreConfig? m_score_size_bonus;
    public ScoreConfig? m_score_samesize_bonus;
    public ScoreConfig? m_combo_bonus;
    public ScoreConfig? m_over_kill_time;
    public ScoreConfig? m_coin_chain;
    public ScoreConfig? m_coin_shape_bonus;
    public Shape[]? m_shape;
    public MansionExp[]? m_mansion_level;
    public CharacterExp[]? m_unit_level;
    public EnemyLevelToHP[]? m_enemy_level;
    public StoryCardInfo[]? m_story_card;
    public StoryCardInfo[]? m_bingcard;
    public StoryCardInfo[]? m_chain_card;
    public StoryCardInfo[]? m_tower_card;
    public MissionInfo[]? m_mission;
    public ScoreAttackInfo[]? m_score_attack;
    public BonusUnitInfo[]? m_bonus_group;
    public ItemInfo[]? m_item;
    public ItemInfo[]? m_prm_item;
    public RewardInfo[]? m_reward;
    public RewardInfo[]? m_reward_management;
    public M_GashaTicket[]? m_gasha_ticket;
    public TreasureBoxInfo[]? m_treasure_box;
    public EventPointInfo[]? m_event_point;
    public M_ApproachType[]? m_approach_type;
    public M_ApproachItem[]? m_approach_item;
    public BadgeInfo[]? m_badge;
    public StickerInfo[]? m_sticker;
    public ExploreData[]? m_explore;
    public ExploreRewardData[]? m_explore_reward;
    public PartyDecoItemInfo[]? m_party_deco_item;
    public M_ItemDrop[]? m_item_drop;
    public M_EventShop[]? m_event_shop;
}
