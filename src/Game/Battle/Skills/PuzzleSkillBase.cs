using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// A skill of a character, a sticker or the enemy: what it is, and what the board may ask while it runs. Its kind decides what it does;
/// each family of kinds has a file of its own.
/// </summary>
public sealed partial class PuzzleSkillBase : EngineBehaviour
{
    /// <summary>The owner's place in the team: 0 the leader, 1 the partner.</summary>
    public int CharaRank;
    public SkillGaugeLv? SkillLevel;

    public enum ESkillState { None, Cutin, Intro, Active }

    public PuzzleStage Stage { get; private set; } = null!;

    /// <summary>Whose skill it is. Enemies and most stickers have nobody.</summary>
    public PuzzleChara? CharaInfo { get; private set; }

    public EnemyData? EnemyInfo { get; private set; }

    public EnemySkillData? EnemySkillInfo { get; private set; }

    public StickerInfo? Sticker { get; private set; }

    public SkillSet? SkillSet { get; private set; }

    /// <summary>The row of its level. Enemies have none.</summary>
    public SkillData? SkillData { get; private set; }

    /// <summary>When a passive skill sets in.</summary>
    public AttackCondition? Condition { get; private set; }

    /// <summary>It has taken the place of the character's own.</summary>
    public bool IsOverrideSkill { get; private set; }

    public bool IsPassiveSkill => SkillSet is { IsPassiveSkill: true } && !IsOverrideSkill;

    public bool IsPlayerSkill => SkillData is not null;

    public bool IsSingleUse => SkillSet is { SkillStyleId: ESkillStyleType.SingleUse };

    public bool IsBoostSkill => SkillSet is { SkillStyleId: ESkillStyleType.Boost };

    public bool IsFeverSkill => SkillSet is { SkillStyleId: ESkillStyleType.Fever };

    public bool KeepOnRush => SkillSet is { KeepOnRush: true };

    /// <summary>The gauge is full at this amount.</summary>
    public int SkillActivateCount => SkillData?.ActivateCount ?? 0;

    public ESkillState State { get; private set; }

    /// <summary>Not idle: from the cut-in to the end.</summary>
    public bool IsRunning => State != ESkillState.None;

    /// <summary>What it does is done; only then it may start again.</summary>
    public bool IsInactive { get; private set; } = true;

    /// <summary>It has run, and the stage hasn't looked after it yet.</summary>
    public bool WasActive { get; set; }

    public int SkillUseCount { get; private set; }

    /// <summary>It waits for a tap.</summary>
    public bool IsSkillInputing { get; private set; }

    /// <summary>The player goes on while it runs.</summary>
    public bool AllowNormalInput { get; private set; }

    public bool DisableTapPiece { get; private set; }

    /// <summary>Pieces stay greyed out until it says otherwise.</summary>
    public bool ControlDisableState { get; private set; }

    public bool IsCancelSkill { get; private set; }

    /// <summary>What the gauge shows while the skill runs: the time left, of how much.</summary>
    public float DisplayTime { get; private set; }

    public float DisplayTimeMax { get; private set; }

    /// <summary>What it wants to hear of: matches, combos that pop, touches, new pieces, other skills, the rush.</summary>
    public bool PoolMatchData { get; private set; }

    public bool PoolComboData { get; private set; }

    public bool PoolTouchPieceData { get; private set; }

    public bool PoolNewPieceData { get; private set; }

    public bool PoolSkillActivation { get; private set; }

    public bool ProcOnEnterRush { get; private set; }

    public void CancelSkill() => IsCancelSkill = true;
}
