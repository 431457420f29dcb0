/*
 * Holds the content's tables as one nullable array of rows per table, where null means that the
 * table is absent. The name of a field is also the name of its table, so renaming one changes
 * which table is meant. The prefix m_ matters as well, since DateRules picks the tables to check
 * by it.
 */
using Rokkaku.GameServer.Master;

namespace Rokkaku.Content.Check;

/// <summary>All tables that the content can have, each in a file of its name. Those of the master reply are inherited.</summary>
public class ContentTables : MasterReply
{
    // Tables that the server sends on request, or only uses itself.
    public M_Banner[]? m_banner;
    /// <summary>
    /// KeyedBy names the field that identifies a row. With nameof, renaming that field without
    /// changing this line fails to compile.
    /// </summary>
    [KeyedBy(nameof(M_Challenge.challenge_id))] public M_Challenge[]? m_challenge;
    [KeyedBy(nameof(M_ChallengeEvent.challenge_event_id))] public M_ChallengeEvent[]? m_challenge_event;
    public DropReward[]? m_drop_reward;
    public PerBattleScoreReward[]? m_every_score_reward;
    [KeyedBy(nameof(M_Gasha.gasha_id))] public M_Gasha[]? m_gasha;
    /// <summary>
    /// The unit_id values of this table and of the three lottery tables count as ways to get a unit
    /// in CharacterRules.
    /// </summary>
    public M_GashaBox[]? m_gasha_box;
    public M_GashaCategory[]? m_gasha_category;
    public M_GashaLottery[]? m_gasha_lottery;
    [KeyedBy(nameof(M_GashaStamp.gasha_stamp_id))] public M_GashaStamp[]? m_gasha_stamp;
    [KeyedBy(nameof(M_GashaStampFixedCategory.gasha_stamp_fixed_category_id))] public M_GashaStampFixedCategory[]? m_gasha_stamp_fixed_category;
    public M_GashaStampLottery[]? m_gasha_stamp_lottery;
    [KeyedBy(nameof(M_GashaStep.gasha_step_id))] public M_GashaStep[]? m_gasha_step;
    [KeyedBy(nameof(M_GashaStepCategory.gasha_step_category_id))] public M_GashaStepCategory[]? m_gasha_step_category;
    public M_GashaStepLottery[]? m_gasha_step_lottery;
    [KeyedBy(nameof(M_LoginBonus.login_bonus_id))] public M_LoginBonus[]? m_login_bonus;
    public M_Photo[]? m_photo;
    public M_ScoreAttackRanking[]? m_score_attack_ranking;
    public M_ScoreAttackFollowRanking[]? m_score_attack_follow_ranking;

    // Talks, motions, plays and texts, which the game loads as assets.
    public CharacterTalkPattern[]? CharaTalkPattern;
    [KeyedBy(nameof(CharacterBondsTalk.UnitId))] public CharacterBondsTalk[]? CharaBondsTalk;
    [KeyedBy(nameof(AnimationData.CharaID))] public AnimationData[]? CharaAnimationData;
    public ApproachTalk[]? APRVoiceText;
    public CharacterTalkPattern[]? PremiumTalkPattern;
    [KeyedBy(nameof(CharacterBondsTalk.UnitId))] public CharacterBondsTalk[]? PremiumBondsTalk;
    /// <summary>
    /// The name is written in full because inside this class the short one means the field, which
    /// is an array and has no UnitId.
    /// </summary>
    [KeyedBy(nameof(Rules.MasterData.Talks.CharacterBattleTalk.UnitId))] public CharacterBattleTalk[]? CharacterBattleTalk;
    [KeyedBy(nameof(Rules.MasterData.Talks.EnemyBattleTalk.EnemyId))] public EnemyBattleTalk[]? EnemyBattleTalk;
    [KeyedBy(nameof(CinemaData.CinemaId))] public CinemaData[]? TheaterParam;
    [KeyedBy(nameof(CinemaTalkData.TalkId))] public CinemaTalkData[]? TheaterText;
    /// <summary>
    /// CheckCommand also finds text files by the pattern Text*JPN.json, which this name fits.
    /// </summary>
    [KeyedBy(nameof(TextInfo.key))] public TextInfo[]? TextCommonJPN;
}
