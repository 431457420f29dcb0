/*
 * Starts the two player skills and the passive ones, tidies up after those that end, and answers
 * what running skills allow. ActivateSkill serves the button, while TickPassiveSkills starts
 * passives whose condition is met. Both tell the other skills through CheckSkillPoolData.
 * TickSkillState later finds skills that stopped running while WasActive is still set, and clears
 * that flag. The questions go through AnySkill, which knows the player's and passive skills but
 * not the boss's.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Starts skills, and answers what those that run allow.</summary>
public sealed partial class PuzzleStage
{
    private const float SkillSpawnDelay = 0.5f;

    /// <summary>Raises the buffs that count as damage.</summary>
    public float StickerBuffMult => Loans.StickerBuffMult.Value;

    /// <summary>No skill may start.</summary>
    public bool BlockOtherSkills => Loans.SkillsBlocked.Value;

    public PuzzleChara MainCharaInfo => CharaList[0];

    public PuzzleChara SubCharaInfo => CharaList[1];

    /// <summary>Holds the board: a skill runs that doesn't let the player go on.</summary>
    public bool IsAnySkillActive => AnySkill(static s => s is { IsRunning: true, AllowNormalInput: false }) || BossPortrait.IsPlayingSkill;

    /// <summary>
    /// Also counts skills that leave normal input open, which IsAnySkillActive does not.
    /// </summary>
    public bool IsAnySkillRunning => AnySkill(static s => s.IsRunning) || BossPortrait.IsPlayingSkill;

    /// <summary>
    /// Asks only the player's and passive skills; a boss skill doesn't make this true.
    /// </summary>
    public bool IsAnySkillWaitingInput => AnySkill(static s => s is { IsRunning: true, IsSkillInputing: true });

    public bool IsAnySkillAllowingInput => AnySkill(static s => s is { IsRunning: true, AllowNormalInput: true });

    public bool IsAnySkillDisableTapPiece => AnySkill(static s => s is { IsRunning: true, DisableTapPiece: true }) || BossPortrait.IsPlayingSkill;

    public bool IsPlayingSkillIntro => AnySkill(static s => s is { IsRunning: true, IsIntroPlaying: true }) || BossPortrait.IsSkillIntroPLaying;

    /// <summary>
    /// The null test keeps a missing character from matching an empty slot.
    /// </summary>
    public bool IsMainChara(PuzzleChara? chara) => chara is not null && chara == CharaList[0];

    public bool IsSubChara(PuzzleChara? chara) => chara is not null && chara == CharaList[1];

    public bool IsMainOrSubChara(PuzzleChara? chara) => IsMainChara(chara) || IsSubChara(chara);

    public bool IsOtherChara(PuzzleChara? chara) => chara is not null && !IsMainOrSubChara(chara);

    /// <summary>
    /// Null stands both for a slot beyond the list and for a character without a skill. The index
    /// must not be negative.
    /// </summary>
    public PuzzleSkillBase? GetPlayerSkill(int index) => index < CharaList.Length ? CharaList[index].Skill : null;

    public bool IsSkillActive(int index) => GetPlayerSkill(index) is { IsRunning: true };

    public bool IsSkillWaitingInput(int index) => GetPlayerSkill(index) is { IsRunning: true, IsSkillInputing: true };

    public bool SkillAllowsNormalInput(int index) => GetPlayerSkill(index) is { IsRunning: true, AllowNormalInput: true };

    public bool SkillControlsDisable(int index) => GetPlayerSkill(index) is { ControlDisableState: true };

    /// <summary>The player presses a skill's button.</summary>
    public bool ActivateSkill(ECharaRank type)
    {
        var slot = (int)type;
        // All tests come before the first change, so a refused press leaves the board as it was.
        if (!CanUseSkills() || GetPlayerSkill(slot) is not { IsInactive: true } skill || skillBan[slot]) return false;
        // The board is settled before the skill starts: the touch is dropped, running combos are
        // finished and new pieces are held back.
        TouchPiece = null;
        FinishCurrentCombos();
        SetStopSpawnTimer(0);
        SetSpawnDelay(SkillSpawnDelay, true);
        skill.StartCutIn();
        var model = Models.ElementAtOrDefault(slot);
        // During follow-up time the totem keeps its size.
        if (!IsFollowUpTime) model?.SetTotemScale(1);
        model?.SetCurrentAction(ModelControl.EMotion.Charge, ModelControl.EMotion.None, false);
        SetSkillGauge(type, 0);
        CheckSkillPoolData(skill);
        CountSkill(slot);
        SetAllDisabled(true);
        return true;
    }

    public bool ActivatePassiveSkill(PuzzleSkillBase? skill)
    {
        // Unlike a player skill, a passive may start while another skill runs, unless that one
        // blocks others. WasActive must be false, so a skill that has just ended can't start again
        // before TickSkillState has tidied it up.
        if (Tutorial is { BlockSkills: true } || IsProcessingFollowUpEnd || IsRushTime || BlockOtherSkills || skill is not { IsInactive: true, WasActive: false }) return false;
        skill.StartCutIn();
        CheckSkillPoolData(skill);
        if (skill.Sticker is { IsEXStikcer: true }) ConditionCheckEXSkill();
        updateMission = true;
        return true;
    }

    public void CancelAllSkills()
    {
        // Covers the player's and passive skills only; the boss's are not cancelled here.
        for (var i = 0; i < Slots; i++) GetPlayerSkill(i)?.CancelSkill();
        foreach (var skill in PassiveSkillList) skill.CancelSkill();
    }

    private bool CanUseSkills() =>
        !BlocksControls && PauseWindow is not { RequestQuit: true } && !IsAnySkillActive && ClearState == EClearState.Playing && RemainingTime > 0
        && BossPortrait.Life > 0 && Tutorial is not { BlockSkills: true } && TouchState == ETouchState.Wait && !IsProcessingFollowUpEnd && !IsRushTime && !BlockOtherSkills;

    private void CountSkill(int slot)
    {
        BattleResult.SkillUseCount++;
        // Slot 0 counts for the leader and any other slot for the partner, so main and sub counts
        // add up to the total.
        if (slot == 0)
        {
            ConditionCheckLeaderSkill();
            BattleResult.MainSkillCount++;
        }
        else
        {
            ConditionCheckSubSkill();
            BattleResult.SubSkillCount++;
        }
        updateMission = true;
        HideHint(true);
    }

    /// <summary>Looks after the skills that have just ended.</summary>
    private void TickSkillState()
    {
        // Not running but still marked active means that the skill has ended since the last tick.
        // Clearing WasActive makes this happen once per run.
        for (var i = 0; i < Slots; i++)
            if (GetPlayerSkill(i) is { IsRunning: false, WasActive: true } skill) EndSkill(skill, i);
        for (var i = 0; i < PassiveSkillList.Count; i++)
        {
            if (PassiveSkillList[i] is not { IsRunning: false, WasActive: true } skill) continue;
            skill.WasActive = false;
            if (skill.Condition is not { } condition) continue;
            // The condition starts over and its count of actions goes up by one, ready for the
            // next start.
            condition.Reset();
            condition.ActionCount++;
        }
    }

    private void EndSkill(PuzzleSkillBase skill, int slot)
    {
        // The gauge takes the value in skillCounter, not 0, and does so even when the checks below
        // return early.
        SetSkillGauge((ECharaRank)slot, skillCounter[slot]);
        skill.WasActive = false;
        // In a rush, after the battle or while a follow-up ends, the model's motion and the
        // spawning are left alone.
        if (IsRushTime || ClearState != EClearState.Playing || IsProcessingFollowUpEnd) return;
        var charges = IsFollowUpTime && slot == 0;
        Models.ElementAtOrDefault(slot)?.SetCurrentAction(charges ? ModelControl.EMotion.Charge : ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        StartSpawnMode();
    }

    /// <param name="all">Starts every skill that is ready instead of one a frame.</param>
    private void TickPassiveSkills(bool all)
    {
        var hasStarted = false;
        for (var i = 0; i < PassiveSkillList.Count; i++)
        {
            var skill = PassiveSkillList[i];
            // In a rush, skills without KeepOnRush are not even ticked, so their conditions stand
            // still.
            if ((IsRushTime && !skill.KeepOnRush) || skill.Condition is not { } condition) continue;
            // Ticked even when another skill has started this frame, so waiting conditions don't
            // fall behind.
            condition.TickCondition();
            // Only a real start uses up the frame's turn. With three ready skills, if the first is
            // refused and the second starts, the third waits for a later frame; with all set it is
            // tried too.
            if ((all || !hasStarted) && condition.CanProcessCondition()) hasStarted |= ActivatePassiveSkill(skill);
        }
    }

    // Asked many times a frame.
    private bool AnySkill(Func<PuzzleSkillBase, bool> test)
    {
        // The test should capture nothing, like the static lambdas above, so that asking creates
        // no new delegate each time.
        for (var i = 0; i < Slots; i++)
            if (GetPlayerSkill(i) is { } skill && test(skill)) return true;
        for (var i = 0; i < PassiveSkillList.Count; i++)
            if (test(PassiveSkillList[i])) return true;
        return false;
    }
}
