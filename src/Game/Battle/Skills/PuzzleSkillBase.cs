using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// Runs a skill: its cut-in, its intro, its work and its end. A <see cref="SkillUse"/> does the work, and a <see cref="SkillWithOwner"/> tells
/// whose skill it is.
/// </summary>
public sealed class PuzzleSkillBase : EngineBehaviour
{
    private const string DefaultTemplateName = "General_en0_skill";
    private const float MatchingPauseAfterSkill = 0.12f;

    /// <summary>The animations for the skill's beginning, its work and its end. Only some kinds of skills show the last one.</summary>
    public Template? IntroTemplate, DuringTemplate, EndingTemplate;

    /// <summary>The index of the skill's owner in the team: 0 for the leader, 1 for the partner. Also 0 for enemies and most stickers.</summary>
    public int CharaRank;
    public SkillGaugeLv? SkillLevel;

    private SkillIntro intro = null!;
    private SkillParameters parameters = null!;
    private SkillUse? use;
    private IDisposable? musicVolumeModification, otherSkillBan;
    private SoundId? introSound;
    private int shownGrowthLevel;

    /// <summary>The timer of the active skill, in seconds. The skill ends when it has run out.</summary>
    private float effectTimer;

    public enum ESkillState { None, Cutin, Intro, Active }

    public PuzzleStage Stage { get; private set; } = null!;

    public SkillWithOwner Info { get; private set; } = new();

    /// <summary>The condition that starts a passive skill. Null for all other skills.</summary>
    public AttackCondition? Condition { get; private set; }

    /// <summary>The amount at which the skill's gauge is full.</summary>
    public int SkillActivateCount => MiniGameSkills.FullChargeOf(this) ?? Info.SkillData?.ActivateCount ?? 0;

    public ESkillState State { get; private set; }

    /// <summary>Whether the skill is running: from its cut-in to its end.</summary>
    public bool IsRunning => State != ESkillState.None;

    /// <summary>Whether the last use of the skill, if there was any, has finished its work. Only then can the skill start again.</summary>
    public bool IsInactive { get; internal set; } = true;

    /// <summary>Whether the skill has started, and its end hasn't been handled yet.</summary>
    public bool WasActive { get; set; }

    public int SkillUseCount { get; private set; }

    /// <summary>Whether the skill's timer stands still because the skill is waiting for a tap.</summary>
    public bool IsSkillInputing { get; internal set; }

    /// <summary>Whether the skill lets the board react to new touches while it runs.</summary>
    public bool AllowNormalInput { get; internal set; }

    public bool DisableTapPiece { get; internal set; }

    /// <summary>Whether the skill has stopped battle time to let the player move or tap pieces.</summary>
    public bool HasStoppedTime { get; internal set; }

    /// <summary>Whether the skill itself decides which pieces are greyed out.</summary>
    public bool ControlDisableState { get; internal set; }

    public bool IsCancelSkill { get; private set; }

    /// <summary>Seconds that the gauge shows as left while the skill runs, out of <see cref="DisplayTimeMax"/>.</summary>
    public float DisplayTime { get; private set; }

    public float DisplayTimeMax { get; private set; }

    public bool IsIntroPlaying => State == ESkillState.Cutin || intro.IsShowing;

    /// <summary>Callbacks by which the skill reacts to what happens in the battle.</summary>
    public SkillHooks BattleHooks { get; } = new();

    internal SkillVisualEffects Effects { get; private set; } = null!;

    /// <summary>The spaces that the skill has picked so far. Stays empty unless the skill changes the pieces there again with each use.</summary>
    internal PickedSpaceHistory PickedSpaceHistory { get; private set; } = new();

    internal SkillIntro MainAnimation { get; private set; } = null!;

    internal SkillIntro EndingAnimation { get; private set; } = null!;

    /// <summary>The display of the skill's mini-game. Only for skills that play one.</summary>
    internal Node MiniGamePanel => field ??= MiniGameSkills.MakePanel(this);

    internal PuzzleSkillBase? OtherPairMemberSkill => Stage.Skills.GetPlayerSkill(Stage.IsMainChara(Info.CharaInfo) ? 1 : 0);

    /// <summary>Returns the first of these templates that exists. If there is none, returns the plain template that all skills can use.</summary>
    internal static Template? FindFirstExistingTemplate(params IEnumerable<string?> names) =>
        names.Append(DefaultTemplateName).Select(static name => ResourceManager.LoadAsset<Template>(name))
            .FirstOrDefault(static found => found is not null);

    /// <summary>Sets this up as a character's own skill, or as the given passive skill of the character.</summary>
    public void SetPuzzleStage(PuzzleStage stage, PuzzleChara chara, SkillSet? passive = null) => Bind(stage, SkillWithOwner.OfCharacter(chara, passive));

    public void SetPuzzleStage(PuzzleStage stage, EnemyData enemy, EnemySkillData info) => Bind(stage, SkillWithOwner.OfEnemy(enemy, info));

    /// <summary>Sets this up as the skill of a sticker. The skill of a special sticker belongs to the leader or the partner.</summary>
    public void SetPuzzleStage(PuzzleStage stage, StickerInfo sticker)
    {
        var rank = sticker.IsEXStikcer ? Array.FindIndex(stage.CharaList, 0, 2, c => c.Chara?.UnitId == (ulong)sticker.TargetUnitId) : -1;
        CharaRank = Math.Max(0, rank);
        Bind(stage, SkillWithOwner.OfSticker(sticker, stage.CharaList.ElementAtOrDefault(rank)));
        (Effects.ShapeOrderInterval, Effects.ClearLockInterval) = (0, 0.2f);
    }

    /// <summary>
    /// Replaces the character's skill by the one that the enemy's rules demand. The old visual effects stay if the new skill has no template.
    /// </summary>
    public void SetOverrideSkill(int skillId)
    {
        if (ResourceManager.CharacterDatabase.Skills.GetPassiveSkill(skillId) is not { } skill) return;
        var replaced = Info.SkillSet?.SkillType;
        if (skill.SkillTemplateName.Length > 0 && InstantiateTemplate(ResourceManager.LoadAsset<Template>(skill.SkillTemplateName), Node) is { } made)
            ReplaceEffects(made.GetInChildren<SkillVisualEffects>(true));
        Bind(Stage, Info.WithSkill(skill));
        // If a mini-game replaces an Erase_BasedOn_SkillGauge skill, the old skill's main animation becomes the game's intro.
        if (!MiniGameSkills.IsMiniGame(this) || replaced != ESkillType.Erase_BasedOn_SkillGauge) return;
        (intro, MainAnimation, EndingAnimation) = (MainAnimation, new SkillIntro(Node, null), new SkillIntro(Node, null));
        introSound = skill.SkillType == ESkillType.Override_Player_Batting ? SoundId.SE_Skill_during : null;
    }

    /// <summary>Resets the skill for a new round of a practice battle.</summary>
    public void ResetSkill()
    {
        EndUse();
        SkillUseCount = 0;
        PickedSpaceHistory = new PickedSpaceHistory();
        Condition?.Reset();
        Condition?.ResetFreeBattle();
        SkillLevel?.SetLevel(1);
        HideExProc();
        if (Condition is not null || Info.CharaInfo is null) return;
        Stage.Gauges.BanSkill(Info.CharaInfo, false, false);
        Stage.Gauges.CheckSkillUseRuleBan(this);
    }

    public void CancelSkill() => IsCancelSkill = true;

    public void StartCutIn()
    {
        IsCancelSkill = IsInactive = false;
        AllowNormalInput = Info.IsPassiveSkill;
        WasActive = true;
        DisplayTimeMax = DisplayTime = 1;
        SkillUseCount++;
        if (!Info.IsPassiveSkill) ShowCutIn();
        State = ESkillState.Cutin;
    }

    /// <summary>
    /// Sets how many more seconds the skill stays active. While the player can keep playing, <see cref="BattleClock.GameTick"/> counts them down.
    /// </summary>
    internal void SetActiveSeconds(float seconds) => effectTimer = seconds;

    /// <summary>Keeps the skill active for some seconds, and lets the board react to touches. Its gauge, if any, shows how many are left.</summary>
    internal void AllowMovesFor(float seconds)
    {
        AllowNormalInput = true;
        effectTimer = DisplayTime = DisplayTimeMax = seconds;
    }

    /// <summary>Sets the seconds left, also on the gauge, for skills whose time isn't battle time.</summary>
    internal void SetTimeLeft(float seconds) => effectTimer = DisplayTime = seconds;

    /// <summary>Shows the banner of the skill's sticker, if it has one.</summary>
    internal void ShowExProc(bool withTimer) => StickerBanner?.Activate(withTimer);

    internal void HideExProc()
    {
        if (StickerBanner is { IsHiding: false } banner) banner.Hide();
    }

    protected override void OnCreated()
    {
        Effects = GetInChildren<SkillVisualEffects>(true) ?? Node.Add<SkillVisualEffects>();
        (intro, MainAnimation, EndingAnimation) = (new SkillIntro(Node, IntroTemplate), new SkillIntro(Node, DuringTemplate),
            new SkillIntro(Node, EndingTemplate));
    }

    protected override void OnStarted() => StartRoutine(Prepare());

    protected override void Update()
    {
        switch (State)
        {
            case ESkillState.None: TickBoostLevel(); break;
            case ESkillState.Cutin: TickCutIn(); break;
            case ESkillState.Intro: TickIntro(); break;
            case ESkillState.Active: TickActive(); break;
        }
    }

    protected override void OnDestroyed()
    {
        EndUse();
        RestoreMusicAndUnban();
    }

    private StickerBuff? StickerBanner =>
        Info.Sticker is { IsEXStikcer: true } && Stage.View.SkillView.StickerBuff is { } banner && banner.Sticker == Info.Sticker
            ? banner
            : null;

    private void Bind(PuzzleStage stage, SkillWithOwner info)
    {
        (Stage, Info) = (stage, info);
        parameters = new SkillParameters(info);
        Effects.SkillLevel = info.CharaInfo?.Chara is { } unit ? Array.IndexOf(unit.SkillLvData, info.SkillData) + 1 : 1;
        if (info.IsPassiveSkill) SetupCondition(info.SkillSet!);
        SkillLevel?.SetVisible(Info.IsBoostSkill);
        SkillLevel?.SetLevel(1);
    }

    private void ReplaceEffects(SkillVisualEffects? others)
    {
        if (others is null) return;
        others.SpecialEffect2 = Effects.SpecialEffect2;
        Effects = others;
    }

    private void SetupCondition(SkillSet skill)
    {
        Condition = new AttackCondition();
        Condition.SetChara(Info.CharaInfo);
        Condition.SetCondition(
            new EnemyAttackCondition
            {
                ConditionType = skill.ConditionType,
                ConditionParamA = Info.SkillData?.ConditionParamA ?? 0,
                ConditionParamB = Info.SkillData?.ConditionParamB ?? 0,
                ActionLimit = Info.SkillData?.ActivateCount ?? 0,
            },
            Stage);
    }

    private IEnumerator<Wait?> Prepare()
    {
        foreach (var scene in (SkillIntro[])[intro, MainAnimation, EndingAnimation])
        {
            yield return null;
            scene.Prepare();
        }
        if (MiniGameSkills.IsMiniGame(this)) _ = MiniGamePanel;
    }

    private void ShowCutIn()
    {
        Stage.BoardInput.CancelDrag();
        PlaySound(SoundId.SE_0841_SkillStart);
        musicVolumeModification = Stage.Modifiers.MusicVolume.Modify(Stage.View.SkillBGMRate);
        if (Info.CharaInfo is { } chara)
        {
            Stage.View.SkillView.ShowPlayerCutin(chara);
            Info.PlayCharaVoice(SoundId.V_TalkSkill, true);
            BanOtherFeverSkill();
        }
        else if (Info.EnemyInfo is not null && Info.EnemySkillInfo is not null)
            Stage.View.SkillView.ShowEnemyCutin(Info.EnemyInfo, Info.EnemySkillInfo);
    }

    // If the leader's and the partner's skill are both fever skills, bans the other one while this one runs: both would change the same fever.
    private void BanOtherFeverSkill()
    {
        if (!Info.IsFeverSkill || OtherPairMemberSkill is not { Info: { IsFeverSkill: true, CharaInfo: { } partner } } other
            || Stage.Gauges.IsSkillBanned(other.CharaRank))
            return;
        Stage.Gauges.BanSkill(partner, true, true);
        otherSkillBan = new DisposableAction(() => Stage.Gauges.BanSkill(partner, false, true));
    }

    private void TickCutIn()
    {
        var isShowing = !Info.IsPassiveSkill
            && (Info.IsPlayerSkill ? Stage.View.SkillView.IsPlayerCutinActive : Stage.View.SkillView.IsEnemyCutinActive);
        if (isShowing) return;
        // The last blow can fall during the cut-in of a villain's skill. The skill then does nothing more.
        if (IsCancelSkill || (!Info.IsPlayerSkill && Stage.BossPortrait.Life == 0))
        {
            DisplayTimeMax = DisplayTime = 0;
            IsInactive = true;
            EndSkill();
        }
        else StartIntro();
    }

    private void StartIntro()
    {
        State = ESkillState.Intro;
        // A villain's skill makes the music quieter only during its cut-in.
        if (!Info.IsPlayerSkill) musicVolumeModification?.Dispose();
        if (intro.Show()) Stage.View.StopBGAnimations(true);
        Info.PlayCharaSoundEffect(SoundId.SE_Skill);
        Info.PlayCharaVoice(SoundId.V_Skill, false);
        if (introSound is { } sound) Info.PlayCharaSoundEffect(sound);
    }

    // Waits until the board has come to rest and the intro has ended, and then activates the skill.
    private void TickIntro()
    {
        if (Stage.Spawner.IsQueuedSpawnDelay || Stage.Spawner.IsSpawning || !Stage.Board.AllPiecesStable() || !intro.IsDone) return;
        if (intro.IsShowing) Stage.View.StopBGAnimations(false);
        intro.Hide();
        if (!Info.IsPassiveSkill) CancelNormalCombos();
        Activate();
    }

    private void CancelNormalCombos()
    {
        foreach (var combo in Stage.Combos.GetAllActiveCombos())
            if (combo is { IsDone: false, IsFollowUpCombo: false, IsSpecialUse: false }) combo.CancelCombo();
    }

    private void Activate()
    {
        State = ESkillState.Active;
        effectTimer = DisplayTimeMax = DisplayTime = 1;
        MainAnimation.Show();
        // The opening effect would lie where a mini-game has its panel.
        if (!MiniGameSkills.IsMiniGame(this)) Effects.Opening?.PlayEffect();
        use = SkillUse.Create(this);
        IsInactive = use is null;
        use?.Start();
    }

    private void TickActive()
    {
        if (effectTimer <= 0)
        {
            MainAnimation.Hide();
            EndSkill();
        }
        else if (!IsSkillInputing)
        {
            effectTimer -= AllowNormalInput ? Stage.Clock.GameTick : Engine.GameDeltaTime;
            DisplayTime = AllowNormalInput ? effectTimer : 0;
        }
    }

    private void EndSkill()
    {
        IsSkillInputing = AllowNormalInput = false;
        State = ESkillState.None;
        RestoreMusicAndUnban();
        if (!Info.IsPassiveSkill) Stage.Gauges.CheckSkillUseRuleBan(this);
        if (!Stage.Fever.IsFollowUpTime && !Stage.FeverEnd.IsWaitFollowUpEnd) StartRoutine(CoPauseMatchingBriefly());
    }

    private void RestoreMusicAndUnban()
    {
        musicVolumeModification?.Dispose();
        otherSkillBan?.Dispose();
    }

    // Stops whatever the skill's latest use still does: the routine of a use may go on after the skill has ended.
    private void EndUse()
    {
        StopAllRoutines();
        use?.CleanUp();
        use = null;
    }

    private IEnumerator<Wait?> CoPauseMatchingBriefly()
    {
        using var pause = Stage.Modifiers.MatchingBlocked.Modify(true);
        yield return Wait.Seconds(MatchingPauseAfterSkill);
    }

    private void TickBoostLevel()
    {
        if (!Info.IsBoostSkill || SkillLevel is not { } badge) return;
        var (level, highest) = InBattleSkillGrowth.GetGrowthLevel(this, parameters);
        if (level == shownGrowthLevel) return;
        shownGrowthLevel = level;
        if (level == highest) badge.SetMaxLevel();
        else badge.SetLevel(level);
    }
}
