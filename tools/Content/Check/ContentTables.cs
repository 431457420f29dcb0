using Rokkaku.GameServer.Master;

namespace Rokkaku.Content.Check;

/// <summary>All tables that the content can have, each in a file of its name. Those of the master reply are inherited.</summary>
public class ContentTables : MasterReply
{
    // Tables that the server sends on request, or only uses itself.
    public M_Banner[]? m_banner;
    [RowKey(nameof(M_Challenge.challenge_id))] public M_Challenge[]? m_challenge;
    [RowKey(nameof(M_ChallengeEvent.challenge_event_id))] public M_ChallengeEvent[]? m_challenge_event;
    public DropReward[]? m_drop_reward;
    public PerBattleScoreReward[]? m_every_score_reward;
    [RowKey(nameof(M_Gasha.gasha_id))] public M_Gasha[]? m_gasha;
    public M_GashaBox[]? m_gasha_box;
    public M_GashaCategory[]? m_gasha_category;
    public M_GashaLottery[]? m_gasha_lottery;
    [RowKey(nameof(M_GashaStamp.gasha_stamp_id))] public M_GashaStamp[]? m_gasha_stamp;
    [RowKey(nameof(M_GashaStampFixedCategory.gasha_stamp_fixed_category_id))] public M_GashaStampFixedCategory[]? m_gasha_stamp_fixed_category;
    public M_GashaStampLottery[]? m_gasha_stamp_lottery;
    [RowKey(nameof(M_GashaStep.gasha_step_id))] public M_GashaStep[]? m_gasha_step;
    [RowKey(nameof(M_GashaStepCategory.gasha_step_category_id))] public M_GashaStepCategory[]? m_gasha_step_category;
    public M_GashaStepLottery[]? m_gasha_step_lottery;
    [RowKey(nameof(M_LoginBonus.login_bonus_id))] public M_LoginBonus[]? m_login_bonus;
    public M_Photo[]? m_photo;
    public M_ScoreAttackRanking[]? m_score_attack_ranking;
    public M_ScoreAttackFollowRanking[]? m_score_attack_follow_ranking;

    // Talks, motions, plays and texts, which the game loads as assets.
    public CharacterTalkPattern[]? CharaTalkPattern;
    [RowKey(nameof(CharacterBondsTalk.UnitId))] public CharacterBondsTalk[]? CharaBondsTalk;
    [RowKey(nameof(AnimationData.CharaID))] public AnimationData[]? CharaAnimationData;
    public ApproachTalk[]? APRVoiceText;
    public CharacterTalkPattern[]? PremiumTalkPattern;
    [RowKey(nameof(CharacterBondsTalk.UnitId))] public CharacterBondsTalk[]? PremiumBondsTalk;
    [RowKey(nameof(Rules.MasterData.Talks.CharacterBattleTalk.UnitId))] public CharacterBattleTalk[]? CharacterBattleTalk;
    [RowKey(nameof(Rules.MasterData.Talks.EnemyBattleTalk.EnemyId))] public EnemyBattleTalk[]? EnemyBattleTalk;
    [RowKey(nameof(CinemaData.CinemaId))] public CinemaData[]? TheaterParam;
    [RowKey(nameof(CinemaTalkData.TalkId))] public CinemaTalkData[]? TheaterText;
    [RowKey(nameof(TextInfo.key))] public TextInfo[]? TextCommonJPN;
}
