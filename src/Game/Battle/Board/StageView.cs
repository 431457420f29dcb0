using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// Shows what is around the board, such as the figures and the scenery. These parts can be missing, as in tests: their animations then
/// count as finished.
/// </summary>
public sealed class StageView : StageComponent
{
    private const float FrontDepth = -300;

    private static readonly Vector3 TotemOffsetFromLeader = new(0, 70, 0);

    /// <summary>The volume of the music while a skill lowers it, as a share of the usual volume.</summary>
    public float SkillBGMRate = 0.4f;

    /// <summary>The cards of the leader and the partner.</summary>
    public ModelControl?[] Models = [];
    public Animator? IntroAnim, RootAnimator;

    /// <summary>Parts of the intro for one villain, and for two.</summary>
    public Node? IntroRoot1, IntroRoot2;
    public Node?[] ScoreAttackDisableRoots = [], ScoreAttackEnableRoots = [];
    public Template? AttackProjectileTemplate, EnemyProjectileTemplate, RushProjectileTemplate, DefeatBGTemplate, DefeatHPBreakTemplate;
    public Node? BossHPRoot, BottomAreaRoot, BGTemplateRoot, DefeatBGRoot, DefeatHPBreakRoot, FreeBattleRoot;
    public Image? BGImage;
    public RushTime? RushTime;

    public BattleHud? Hud;

    /// <summary>The jump of a character's card when its full skill gauge pops pieces at the end of the battle.</summary>
    public Clip? FinalSkillJumpClip;

    /// <summary>The display of extra pieces that can fall because of skills.</summary>
    public PieceUIList? PieceUIList;

    private readonly List<AttackProjectile> projectiles = [];
    private readonly List<EnemyAttackProjectile> enemyShots = [], rushShots = [];
    private Animator[] sceneryAnimators = [];
    private Node? background, defeat, lifeBreak;
    private float usualTeamModelDepth;

    public ScoreAndLifeView ScoreAndLifeDisplay { get; private set; } = null!;

    public ClockView ClockView { get; private set; } = null!;

    public FeverVisualEffects FeverVisualEffects { get; private set; } = null!;

    public SkillView SkillView { get; private set; } = null!;

    public MissionPanel Mission { get; private set; } = null!;

    public void MakeDisplays()
    {
        (ScoreAndLifeDisplay, ClockView) = (FindOrAdd<ScoreAndLifeView>(stage), FindOrAdd<ClockView>(stage));
        FeverVisualEffects = FindOrAdd<FeverVisualEffects>(stage);
        (SkillView, Mission) = (FindOrAdd<SkillView>(stage), FindOrAdd<MissionPanel>(stage));
        ClockView.MakeAlertAndTimeUp();
        FeverVisualEffects.CreateEffects();
        ScoreAndLifeDisplay.MakePopups();
        SkillView.CreateCutIns();
    }

    /// <summary>Shows the enemy's background, and shows or hides what depends on the kind of battle.</summary>
    public void Setup(StageInfo info)
    {
        foreach (var root in ScoreAttackDisableRoots) if (info.IsEnemyUnbeatable) root?.SetActive(false);
        foreach (var root in ScoreAttackEnableRoots) if (info.IsEnemyUnbeatable) root?.SetActive(true);
        if (info.IsEnemyUnbeatable) HideLife();
        IntroRoot1?.SetActive(stage.BossPortrait.EnemyCount == 1);
        IntroRoot2?.SetActive(stage.BossPortrait.EnemyCount == 2);
        SetupBackground(info.EnemyData);
    }

    public void Tick()
    {
        ScoreAndLifeDisplay.Tick();
        ClockView.Tick();
        SkillView.Tick();
        Mission.Tick();
    }

    public bool IsLoadComplete() => Array.TrueForAll(Models, static m => m is null or { IsLoadComplete: true });

    public void ShowModels(bool set)
    {
        foreach (var model in Models) model?.SetVisible(set);
        stage.BossPortrait.SetVisible(set);
    }

    public void PlayCharaFlyin()
    {
        IntroAnim?.Play("Start");
        ShowModels(false);
        foreach (var animator in sceneryAnimators) animator.Play("IN");
        PlaySound(SoundId.SE_0510_CharaLanding);
    }

    public bool IsFlyinDone() => IntroAnim is null || IntroAnim.GetNormalizedTime() >= 1;

    /// <summary>Lets all figures stand and wait, before the first piece falls.</summary>
    public void ShowFiguresWaiting()
    {
        foreach (var model in Models) model?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, true);
        stage.BossPortrait.ChangeModelAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, true);
        stage.BossPortrait.ShowBossAura();
    }

    public void HideLife() => BossHPRoot?.SetActive(false);

    public void ShowBackground(bool set)
    {
        if (background is not null) BGTemplateRoot?.SetActive(set);
        else BGImage?.Node.SetActive(set);
        foreach (var animator in sceneryAnimators)
            if (set) animator.Play("Loop");
    }

    /// <summary>Shows that the player has won. If the villain had to be beaten for that, the life gauge breaks.</summary>
    public void ShowVictory()
    {
        defeat ??= InstantiateTemplate(DefeatBGTemplate, DefeatBGRoot);
        if (stage.StageInfo.IsEnemyUnbeatable || lifeBreak is not null) return;
        lifeBreak = InstantiateTemplate(DefeatHPBreakTemplate, DefeatHPBreakRoot);
        foreach (var part in (string[])["Name", "Note"]) lifeBreak?.SetText(part, BossHPRoot?.FindByPath(part)?.Get<Label>()?.Text);
        PlaySound(SoundId.SE_Eff_Cut_2003);
    }

    public void StartRush(float seconds)
    {
        HideLife();
        if (SkillView.StickerBuff is { IsHiding: false } banner) banner.Hide();
        RushTime?.StartRushTimeIntro(Models.ElementAtOrDefault(0), Models.ElementAtOrDefault(1), stage.BossPortrait, seconds);
    }

    public void PlaySkillStartMotion(int slot)
    {
        if (Models.ElementAtOrDefault(slot) is not { } model) return;
        if (!stage.Fever.IsFollowUpTime) model.SetTotemScale(1);
        model.SetCurrentAction(ModelControl.EMotion.Charge, ModelControl.EMotion.None, false);
    }

    /// <summary>Announces the last bonus: pieces of a character whose gauge is full pop at the end of the battle.</summary>
    public void AnnounceFinalSkillCombo(int slot)
    {
        Hud?.Announce("さいごの ひとはな！");
        if (FinalSkillJumpClip is { } jump) Models.ElementAtOrDefault(slot)?.Get<ClipPlayer>()?.Play(jump);
    }

    public void SetIdleCharaAction(PuzzleChara? chara)
    {
        if (!stage.IsMainOrSubChara(chara) || stage.Rush.IsRushTime || stage.End.ClearState != EClearState.Playing) return;
        var slot = stage.IsMainChara(chara) ? 0 : 1;
        var action = slot == 0 && stage.Fever.IsFollowUpTime ? ModelControl.EMotion.Charge : ModelControl.EMotion.Base;
        Models.ElementAtOrDefault(slot)?.SetCurrentAction(action, ModelControl.EMotion.None, false);
    }

    public void PlayShake() => RootAnimator?.Play("Shake");

    public void PlayShakeWeak() => RootAnimator?.Play("ShakeWeak");

    public void PlayShakeStrong() => RootAnimator?.Play("ShakeStrong");

    public bool IsShakeComplete() => RootAnimator is null || RootAnimator.GetNormalizedTime() >= 1;

    public void StopBGAnimations(bool set)
    {
        var speed = set ? 0 : 1;
        if (stage.Fever.IsFollowUpTime && FeverVisualEffects.BGFeverTime is { } fever)
            foreach (var animator in fever.GetAllInChildren<Animator>(true)) animator.Speed = speed;
        foreach (var animator in sceneryAnimators) animator.Speed = speed;
    }

    /// <summary>
    /// Moves the card of <c>moveChara</c> forward. Freezes the background, the villains and the animator of the other card. If <c>set</c> is false,
    /// undoes all this.
    /// </summary>
    public void StopTimeEffect(bool set, PuzzleChara? moveChara)
    {
        StopBGAnimations(set);
        var speed = set ? 0 : 1;
        var mover = stage.IsMainChara(moveChara) ? 0 : 1;
        Models.ElementAtOrDefault(1 - mover)?.SetCharaAnimSpeed(speed);
        if (Models.ElementAtOrDefault(mover) is { } model)
        {
            var at = model.Node.LocalPosition;
            if (set) usualTeamModelDepth = at.Z;
            model.Node.LocalPosition = at with { Z = set ? FrontDepth : usualTeamModelDepth };
        }
        stage.BossPortrait.Model1?.SetCharaAnimSpeed(speed);
        stage.BossPortrait.Model2?.SetCharaAnimSpeed(speed);
    }

    public EnemyAttackProjectile GetRushAttackProjectile() => TakeProjectile(rushShots, RushProjectileTemplate);

    public EnemyAttackProjectile GetEnemyAttackProjectile() => TakeProjectile(enemyShots, EnemyProjectileTemplate);

    /// <summary>Sends a shot from a popped piece to the leader's totem.</summary>
    public void PlayTotemAttackProjectile(PuzzleChara chara, Vector3 position, float size, bool playSound)
    {
        if (AttackProjectileTemplate is null || Models.ElementAtOrDefault(0) is not { } leader) return;
        var shot = projectiles.Find(static p => !p.IsVisible);
        if (shot is null) projectiles.Add(shot = MakeComponent<AttackProjectile>(AttackProjectileTemplate, stage.Board.SpawnArea ?? Node));
        shot.SetChara(chara, stage.Board.PieceList[0], leader);
        shot.SetSize(size);
        shot.StartEffect(position, leader.Node.WorldPosition + TotemOffsetFromLeader, stage.BossPortrait, playSound);
    }

    private void SetupBackground(EnemyData enemy)
    {
        if (BGTemplateRoot is not null && enemy.IsBGTemplate)
        {
            background = InstantiateTemplate(ResourceManager.LoadAsset<Template>(enemy.BGTextureName), BGTemplateRoot);
            sceneryAnimators = [.. background?.GetAllInChildren<Animator>(true) ?? []];
            BGImage?.Node.SetActive(false);
        }
        // The usual pictures are too tall for the area above the board, so battles have wide ones.
        else if (BGImage is not null && (ResourceManager.LoadAsset<Sprite>(enemy.BGTextureName + "_wide")
            ?? ResourceManager.LoadAsset<Sprite>(enemy.BGTextureName)) is { } picture)
            BGImage.Sprite = picture;
    }

    private EnemyAttackProjectile TakeProjectile(List<EnemyAttackProjectile> pool, Template? template)
    {
        foreach (var free in pool)
            if (free.IsDone) return free;
        var made = MakeComponent<EnemyAttackProjectile>(template, stage.Board.Root);
        made.stage = stage;
        pool.Add(made);
        return made;
    }
}
