using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A skill of a character, a sticker or the enemy. It holds its cost and what it wants to hear of.</summary>
public class PuzzleSkillBase : EngineBehaviour
{
    public int CharaRank;
    public SkillGaugeLv? SkillLevel;

    public enum ESkillState { None, Cutin, Intro, Active }

    public PuzzleStage? Stage { get; private set; }

    public PuzzleChara? CharaInfo { get; private set; }

    public StickerInfo? Sticker { get; private set; }

    public SkillSet? SkillSet { get; private set; }

    /// <summary>The row of its level.</summary>
    public SkillData? SkillData { get; private set; }

    /// <summary>When a passive skill sets in.</summary>
    public AttackCondition? Condition { get; private set; }

    /// <summary>The gauge is full at this amount.</summary>
    public int SkillActivateCount => SkillData?.ActivateCount ?? 0;

    public ESkillState State { get; private set; }

    /// <summary>Not idle: from the cut-in to the end.</summary>
    public bool IsRunning => State != ESkillState.None;

    public bool IsIntroPlaying => State is ESkillState.Cutin or ESkillState.Intro;

    /// <summary>What it does is done; only then it may start again.</summary>
    public bool IsInactive { get; private set; } = true;

    /// <summary>It has run, and the stage hasn't looked after it yet.</summary>
    public bool WasActive { get; set; }

    public int SkillUseCount { get; private set; }

    public bool IsSingleUse => SkillSet is { SkillStyleId: ESkillStyleType.SingleUse };

    public bool KeepOnRush => SkillSet is { KeepOnRush: true };

    /// <summary>It waits for a tap or a flick.</summary>
    public bool IsSkillInputing { get; set; }

    public bool DisableTapPiece { get; set; }

    /// <summary>Pieces stay greyed out until it says otherwise.</summary>
    public bool ControlDisableState { get; set; }

    public bool AllowNormalInput { get; set; }

    public bool IsCancelSkill { get; private set; }

    public float DisplayTime { get; set; }

    public float DisplayTimeMax { get; set; }

    public bool PoolMatchData { get; set; }

    public bool PoolComboData { get; set; }

    public bool PoolTouchPieceData { get; set; }

    public bool PoolNewPieceData { get; set; }

    public bool PoolSkillActivation { get; set; }

    public bool ProcOnEnterRush { get; set; }

    public void SetPuzzleStage(PuzzleStage stage, PuzzleChara chara, SkillSet? passive = null)
    {
        (Stage, CharaInfo) = (stage, chara);
        SkillSet = passive ?? chara.Chara?.SkillSet;
        SkillData = passive is not null ? passive.SkillData.FirstOrDefault() : chara.Chara is { } unit ? ResourceManager.Progress.Units.GetSkillData(unit) : null;
        if (passive is not null) Wait(passive);
    }

    public void SetPuzzleStage(PuzzleStage stage, StickerInfo sticker)
    {
        (Stage, Sticker) = (stage, sticker);
        SkillSet = ResourceManager.CharacterDatabase.GetPassiveSkill(sticker.PassiveSkillSetId);
        SkillData = SkillSet?.SkillData.ElementAtOrDefault(sticker.PassiveLvParam - 1) ?? SkillSet?.SkillData.FirstOrDefault();
        if (sticker.IsEXStikcer) CharaInfo = Array.Find(stage.CharaList[..2], c => c.Chara?.UnitId == (ulong)sticker.TargetUnitId);
        if (SkillSet is not null) Wait(SkillSet);
    }

    public void SetOverrideSkill(int skillId) { }

    public void ResetSkill()
    {
        SkillUseCount = 0;
        Condition?.Reset();
        Condition?.ResetFreeBattle();
        if (Condition is null && CharaInfo is not null) Stage?.BanSkill(CharaInfo, false, false);
    }

    /// <summary>The skill begins. No kind does anything yet, so it is over at once.</summary>
    public void StartCutIn()
    {
        SkillUseCount++;
        WasActive = true;
        if (Condition is null) Stage?.CheckSkillUseRuleBan(this);
    }

    public void CancelSkill() => IsCancelSkill = true;

    public void ProcessMatchData(ComboData combo, PuzzleStage.EMatchState state) { }

    public void ProcessComboData(ComboData combo) { }

    public void ProcessTouchPieceData(PieceBase piece, bool isMovablePiece) { }

    public void ProcessNewPieceData(PieceBase piece) { }

    public void ProcessSkillData(PuzzleSkillBase skill) { }

    public void ProcessOnEnterRush() { }

    private void Wait(SkillSet skill)
    {
        Condition = new AttackCondition();
        Condition.SetChara(CharaInfo);
        Condition.SetCondition(
            new EnemyAttackCondition
            {
                ConditionType = skill.ConditionType,
                ConditionParamA = SkillData?.ConditionParamA ?? 0,
                ConditionParamB = SkillData?.ConditionParamB ?? 0,
                ActionLimit = SkillData?.ActivateCount ?? 0,
            },
            Stage!);
    }
}
