/*
 * Runs a skill through its states: StartCutIn resets it, then Update takes it from Cutin to Intro
 * to Active and back to None. Activate starts the routine of the kind, which from then on runs
 * beside Update. The two meet in effectTimer: the routine sets it high with Hold and low with
 * Finish, while TickActive counts it down and calls EndSkill at zero.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The course of a skill: cut-in, intro, then it works on the board until its time has run down.</summary>
public sealed partial class PuzzleSkillBase
{
    private const float MusicOut = 0.5f, MusicIn = 0.2f, MatchPause = 0.12f;

    /// <summary>Longer than any skill works.</summary>
    private const float HoldTime = 100;

    /// <summary>Seconds for which the skill stays active.</summary>
    private float effectTimer;

    /// <summary>Counts things during one use.</summary>
    private int skillCounter;
    /// <summary>
    /// True only if this skill set the ban, so that EndSkill does not lift one that came from
    /// elsewhere.
    /// </summary>
    private bool hasBannedPartner;

    public bool IsIntroPlaying => State == ESkillState.Cutin || introObj is { IsActive: true };

    /// <summary>
    /// Slot 1 for the main character, slot 0 for anyone else.
    /// </summary>
    private PuzzleSkillBase? PartnerSkill => Stage.GetPlayerSkill(Stage.IsMainChara(CharaInfo) ? 1 : 0);

    public void StartCutIn()
    {
        IsCancelSkill = IsSkillInputing = IsInactive = false;
        // Passive skills leave the player's input on throughout.
        AllowNormalInput = IsPassiveSkill;
        subRoutineCounter = skillCounter = 0;
        WasActive = true;
        DisplayTimeMax = DisplayTime = 1;
        // Counted before the effect, so GetGrowth, which subtracts one, gives 0 on the first use.
        // A use cancelled during the cut-in counts too.
        SkillUseCount++;
        if (!IsPassiveSkill) ShowCutIn();
        State = ESkillState.Cutin;
    }

    protected override void Update()
    {
        switch (State)
        {
            // The badge is brought up to date only while the skill is idle.
            case ESkillState.None: TickBoostLevel(); break;
            case ESkillState.Cutin: TickCutIn(); break;
            case ESkillState.Intro: TickIntro(); break;
            case ESkillState.Active: TickActive(); break;
        }
    }

    private void ShowCutIn()
    {
        Stage.CancelDrag();
        PlaySound(SoundId.SE_0841_SkillStart);
        if (CharaInfo is { } chara)
        {
            Stage.ShowPlayerCutin(chara);
            AudioManager.Instance.SetBGMVolumeRate(Stage.SkillBGMRate, MusicOut);
            PlayCharaVoice(SoundId.V_TalkSkill, true);
            BanPartner();
        }
        else if (EnemyInfo is not null && EnemySkillInfo is not null) Stage.ShowEnemyCutin(EnemyInfo, EnemySkillInfo);
    }

    // Two fever skills at once would undo each other.
    private void BanPartner()
    {
        hasBannedPartner = IsFeverSkill && PartnerSkill is { IsFeverSkill: true, CharaInfo: not null } partner && !Stage.IsSkillBanned(partner.CharaRank);
        if (hasBannedPartner) Stage.BanSkill(PartnerSkill!.CharaInfo!, true, true);
    }

    private void TickCutIn()
    {
        // A passive skill has no cut-in and moves on at the first tick.
        var isShowing = !IsPassiveSkill && (IsPlayerSkill ? Stage.IsPlayerCutinActive : Stage.IsEnemyCutinActive);
        if (isShowing) return;
        if (IsCancelSkill)
        {
            // Cancelled before the intro: the skill ends without ever starting its routine.
            DisplayTimeMax = DisplayTime = 0;
            IsInactive = true;
            EndSkill();
        }
        else StartIntro();
    }

    private void StartIntro()
    {
        State = ESkillState.Intro;
        introObj = Show(introObj, IntroTemplate);
        if (introObj is not null) Stage.StopBGAnimations(true);
        if (IsPassiveSkill || CharaInfo is null) return;
        PlayCharaSound(SoundId.SE_Skill);
        PlayCharaVoice(SoundId.V_Skill, false);
    }

    // The board comes to rest first.
    private void TickIntro()
    {
        if (Stage.IsQueuedSpawnDelay || Stage.IsSpawning || !Stage.AllPiecesStable() || !HasPlayed(introObj)) return;
        if (introObj is not null) Stage.StopBGAnimations(false);
        introObj?.SetActive(false);
        if (!IsPassiveSkill) CancelNormalCombos();
        Activate();
    }

    private void CancelNormalCombos()
    {
        // Combos of the fever and those in special use go on; other unfinished ones would get in
        // the way of the skill's own picks.
        foreach (var combo in Stage.GetAllActiveCombos())
            if (combo is { IsDone: false, IsFollowUpCombo: false, IsSpecialUse: false }) combo.CancelCombo();
    }

    private void Activate()
    {
        State = ESkillState.Active;
        // Set before the routine starts, which may put its own time here. The targets must be
        // ready by then as well.
        effectTimer = DisplayTimeMax = DisplayTime = 1;
        RefreshTargets();
        // While this is on, TickActive does not count down, so a skill that waits for a tap cannot
        // run out.
        IsSkillInputing = SkillSet is { SkillRangeType: ESkillRangeType.Range_Tap };
        duringObj = Show(duringObj, DuringTemplate);
        if (ProcessEffect() is { } routine) StartRoutine(routine);
        else (IsInactive, IsSkillInputing) = (true, false);
    }

    private void TickActive()
    {
        // Tested before the countdown, so Finish(0) ends the skill at the next tick.
        if (effectTimer <= 0)
        {
            duringObj?.SetActive(false);
            EndSkill();
        }
        else if (!IsSkillInputing)
        {
            // With input allowed the skill runs on the stage's clock and shows its time; otherwise
            // it runs on the engine's and shows 0.
            effectTimer -= AllowNormalInput ? Stage.GameTick : Engine.GameDeltaTime;
            DisplayTime = AllowNormalInput ? effectTimer : 0;
        }
    }

    private void EndSkill()
    {
        if (!IsPassiveSkill) AudioManager.Instance.SetBGMVolumeRate(1, MusicIn);
        IsSkillInputing = AllowNormalInput = false;
        State = ESkillState.None;
        if (hasBannedPartner) Stage.BanSkill(PartnerSkill!.CharaInfo!, false, true);
        hasBannedPartner = false;
        if (!IsPassiveSkill) Stage.CheckSkillUseRuleBan(this);
        // Outside a fever, matching is blocked for 0.12 seconds after the skill.
        if (!Stage.IsFollowUpTime && !Stage.IsWaitFollowUpEnd) StartRoutine(CoBlockMatching());
    }

    // The last words of what a kind does. The skill ends when the seconds have passed.
    private void Finish(float seconds)
    {
        // Replaces the long time from Hold, so call it only when all side routines are through.
        effectTimer = seconds;
        IsSkillInputing = AllowNormalInput = false;
        IsInactive = true;
    }

    /// <param name="seconds">Until the board may fill up again, but for the pause after every skill.</param>
    private void FinishAndSpawn(float seconds)
    {
        Finish(seconds);
        // This also replaces the long stop set by Hold(true). A routine that held the spawn must
        // end here, not with Finish alone.
        Stage.SetStopSpawnTimer(Stage.PostSkillSpawnPause + seconds);
    }

    /// <summary>
    /// Keeps TickActive from ending the skill while its routine works; Finish sets the real
    /// remainder.
    /// </summary>
    private void Hold(bool stopsSpawn)
    {
        effectTimer = HoldTime;
        if (stopsSpawn) Stage.SetStopSpawnTimer(HoldTime);
    }

    private IEnumerator<Wait?> CoBlockMatching()
    {
        Stage.SetBlockMatching(true);
        yield return Wait.Seconds(MatchPause);
        Stage.SetBlockMatching(false);
    }
}
