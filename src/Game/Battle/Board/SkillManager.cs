using Rokkaku.Game.Battle.Skills;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Creates the skills of the battle, starts those of characters and stickers, and tells what the running ones allow.</summary>
public sealed class SkillManager(PuzzleStage stage)
{
    private const int PassiveCharaCount = 3;
    public const int SlotCount = (int)ECharaRank.Num;
    private const float SkillStartSpawnDelay = 0.5f;
    /// <summary>After popping pieces, most skills let at least these seconds pass before new ones fall.</summary>
    public float PostSkillSpawnPause { get; } = 0.1f;

    /// <summary>For skills of the type <c>Erase_With_Drop</c>: seconds from computing a combo's damage until new pieces fall.</summary>
    public float MidSkillDropDelay { get; } = 0.3f;

    /// <summary>Whether a skill has stopped battle time, so that no other skill can start.</summary>
    public bool BlockOtherSkills => stage.Modifiers.SkillsBlocked.Value;

    /// <summary>Whether a skill is running that interrupts play on the board.</summary>
    public bool IsAnySkillActive =>
        AnySkill(static s => s is { IsRunning: true, AllowNormalInput: false }) || stage.BossPortrait.Attacks.IsPlayingSkill;

    public bool IsAnySkillRunning => AnySkill(static s => s.IsRunning) || stage.BossPortrait.Attacks.IsPlayingSkill;

    public bool IsAnySkillWaitingInput => AnySkill(static s => s is { IsRunning: true, IsSkillInputing: true });

    public bool IsAnySkillAllowingInput => AnySkill(static s => s is { IsRunning: true, AllowNormalInput: true });

    public bool IsAnySkillDisableTapPiece =>
        AnySkill(static s => s is { IsRunning: true, DisableTapPiece: true }) || stage.BossPortrait.Attacks.IsPlayingSkill;

    public bool IsPlayingSkillIntro =>
        AnySkill(static s => s is { IsRunning: true, IsIntroPlaying: true }) || stage.BossPortrait.Attacks.IsSkillIntroPLaying;

    public bool DoSkillsDisableControls => SkillControlsDisable(0) || SkillControlsDisable(1);

    public PuzzleSkillBase? GetPlayerSkill(int index) => index < stage.CharaList.Length ? stage.CharaList[index].Skill : null;

    public bool IsSkillActive(int index) => GetPlayerSkill(index) is { IsRunning: true };

    public bool SkillControlsDisable(int index) => GetPlayerSkill(index) is { ControlDisableState: true };

    /// <summary>
    /// Uses the skill of the leader or the partner. Returns whether it could start. The gauge isn't checked, as the skill's button can only be
    /// pressed when the gauge is full.
    /// </summary>
    public bool ActivateSkill(ECharaRank type)
    {
        var slot = (int)type;
        if (!CanUseSkills() || GetPlayerSkill(slot) is not { IsInactive: true, IsRunning: false } skill
            || stage.Gauges.IsSkillBanned(slot))
            return false;
        stage.BoardInput.ClearTouchPiece();
        stage.Combos.FinishCurrentCombos();
        stage.Spawner.SetStopSpawnTimer(0);
        stage.Spawner.SetSpawnDelay(SkillStartSpawnDelay, true);
        skill.StartCutIn();
        stage.View.PlaySkillStartMotion(slot);
        stage.Gauges.SetSkillGauge(type, 0);
        stage.Events.CheckSkillPoolData(skill);
        CountSkillUse(slot);
        stage.Board.SetAllDisabled(true);
        return true;
    }

    public bool ActivatePassiveSkill(PuzzleSkillBase? skill)
    {
        if (stage.Tutorial is { BlockSkills: true } || stage.FeverEnd.IsProcessingFollowUpEnd || stage.Rush.IsRushTime
            || BlockOtherSkills || skill is not { IsInactive: true, WasActive: false })
            return false;
        skill.StartCutIn();
        stage.Events.CheckSkillPoolData(skill);
        if (skill.Info.Sticker is { IsEXStikcer: true }) stage.Events.ConditionCheckEXSkill();
        return true;
    }

    /// <summary>Creates the skill of a character, a sticker or a villain from its template.</summary>
    internal PuzzleSkillBase? InstantiateSkill(Template? template) =>
        template?.Instantiate(stage.SkillRoot ?? stage.Node).GetInChildren<PuzzleSkillBase>(true);

    public void CancelAllSkills()
    {
        for (var i = 0; i < SlotCount; i++) GetPlayerSkill(i)?.CancelSkill();
        foreach (var skill in stage.PassiveSkillList) skill.CancelSkill();
    }

    /// <summary>Creates the skills of leader and partner, and one for each <c>PassiveSkillTemplate</c> of the first three characters.</summary>
    public void CreateCharacterSkills(PuzzleChara[] charas)
    {
        for (var i = 0; i < Math.Min(SlotCount, charas.Length); i++) CreateSkill(i, charas[i]);
        for (var i = 0; i < Math.Min(PassiveCharaCount, charas.Length); i++) CreatePassiveSkills(i, charas[i]);
    }

    /// <summary>Applies the enemy's rules for skills, and charges the leader's skill if the player has paid for that.</summary>
    public void ApplyRules()
    {
        if (stage.Rules.SkillOverwriteMain > 0) GetPlayerSkill(0)?.SetOverrideSkill(stage.Rules.SkillOverwriteMain);
        if (stage.Rules.SkillOverwriteSub > 0) GetPlayerSkill(1)?.SetOverrideSkill(stage.Rules.SkillOverwriteSub);
        if (stage.StageInfo.BattlePlan.BoostPaymentMethods[3] > 0 && GetPlayerSkill(0) is { } leader)
            stage.Gauges.SetSkillGauge(ECharaRank.Main, leader.SkillActivateCount);
        for (var i = 0; i < SlotCount; i++)
            if (GetPlayerSkill(i) is { } skill) stage.Gauges.CheckSkillUseRuleBan(skill);
    }

    public void CreateStickerSkills()
    {
        foreach (var sticker in stage.StageInfo.BattlePlan.Stickers)
            if (sticker.PassiveSkillSetId != 0
                && ResourceManager.ItemDatabase.CanStickerActivate(sticker, stage.MainCharaInfo.Chara, stage.SubCharaInfo.Chara))
                CreateStickerSkill(sticker);
    }

    internal void CreateStickerSkill(StickerInfo sticker)
    {
        var template = ResourceManager.CharacterDatabase.Skills.GetPassiveSkill(sticker.PassiveSkillSetId)?.SkillTemplateName;
        if (InstantiateSkill(PuzzleSkillBase.FindFirstExistingTemplate(template)) is not { } skill) return;
        skill.SetPuzzleStage(stage, sticker);
        stage.PassiveSkillList.Add(skill);
        if (sticker.IsEXStikcer) stage.View.SkillView.MakeStickerBanner(sticker);
    }

    /// <summary>Resets the skills of characters and stickers for another round of a practice battle.</summary>
    public void ResetAll()
    {
        for (var i = 0; i < SlotCount; i++) GetPlayerSkill(i)?.ResetSkill();
        foreach (var skill in stage.PassiveSkillList) skill.ResetSkill();
    }

    /// <summary>Cleans up after skills of characters and stickers that have just ended.</summary>
    public void TickSkillState()
    {
        for (var i = 0; i < SlotCount; i++)
            if (GetPlayerSkill(i) is { IsRunning: false, WasActive: true } skill) CleanUpAfterSkill(skill, i);
        for (var i = 0; i < stage.PassiveSkillList.Count; i++)
        {
            if (stage.PassiveSkillList[i] is not { IsRunning: false, WasActive: true } skill) continue;
            skill.WasActive = false;
            if (skill.Condition is not { } condition) continue;
            condition.Reset();
            condition.ActionCount++;
        }
    }

    /// <param name="all">If set, starts every skill that is ready, instead of only one.</param>
    public void TickPassiveSkills(bool all)
    {
        var hasStarted = false;
        for (var i = 0; i < stage.PassiveSkillList.Count; i++)
        {
            var skill = stage.PassiveSkillList[i];
            if ((stage.Rush.IsRushTime && !skill.Info.KeepOnRush) || skill.Condition is not { } condition) continue;
            condition.TickCondition();
            if ((all || !hasStarted) && condition.CanProcessCondition()) hasStarted |= ActivatePassiveSkill(skill);
        }
    }

    private void CreateSkill(int index, PuzzleChara chara)
    {
        if (InstantiateSkill(chara.SkillTemplate) is { } skill)
        {
            chara.Skill = skill;
            skill.SkillLevel = stage.View.SkillView.SkillLevelList.ElementAtOrDefault(index);
            skill.SetPuzzleStage(stage, chara);
            skill.CharaRank = index;
            stage.Gauges.SetSkillGauge((ECharaRank)index, 0);
        }
        if (chara.Chara is { } unit) stage.View.Models.ElementAtOrDefault(index)?.SetChara(unit.UnitId, chara);
    }

    private void CreatePassiveSkills(int index, PuzzleChara chara)
    {
        foreach (var template in chara.PassiveSkillTemplate)
        {
            if (InstantiateSkill(template) is not { } skill) continue;
            skill.SetPuzzleStage(stage, chara, chara.Chara?.PassiveSkillSet);
            skill.CharaRank = index;
            chara.PassiveSkills.Add(skill);
            stage.PassiveSkillList.Add(skill);
        }
    }

    private bool CanUseSkills() =>
        stage is
        {
            BlocksControls: false, End.ClearState: EClearState.Playing, Clock.RemainingTime: > 0,
            BossPortrait.Life: > 0, Tutorial: not { BlockSkills: true },
        }
        && stage.BoardInput.TouchState == ETouchState.Wait && !IsAnySkillActive && !BlockOtherSkills
        && !stage.FeverEnd.IsProcessingFollowUpEnd && !stage.Rush.IsRushTime;

    private void CountSkillUse(int slot)
    {
        stage.BattleResult.SkillUseCount++;
        if (slot == 0)
        {
            stage.Events.ConditionCheckLeaderSkill();
            stage.BattleResult.MainSkillCount++;
        }
        else
        {
            stage.Events.ConditionCheckSubSkill();
            stage.BattleResult.SubSkillCount++;
        }
        stage.Hint.HideHint(true);
    }

    private void CleanUpAfterSkill(PuzzleSkillBase skill, int slot)
    {
        stage.Gauges.SetSkillGauge((ECharaRank)slot, stage.Gauges.SkillCount[slot]);
        skill.WasActive = false;
        if (stage.Rush.IsRushTime || stage.End.ClearState != EClearState.Playing) return;
        // Doesn't disturb the leader's last blow at the end of a fever. After this blow, the leader goes back to waiting anyway.
        if (slot != 0 || !stage.FeverEnd.IsProcessingFollowUpEnd) stage.View.SetIdleCharaAction(stage.CharaList[slot]);
        stage.Spawner.StartSpawnMode();
    }

    // Uses plain loops, as it is called many times a frame.
    private bool AnySkill(Func<PuzzleSkillBase, bool> test)
    {
        for (var i = 0; i < SlotCount; i++)
            if (GetPlayerSkill(i) is { } skill && test(skill)) return true;
        for (var i = 0; i < stage.PassiveSkillList.Count; i++)
            if (test(stage.PassiveSkillList[i])) return true;
        return false;
    }
}
