using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The battle. Holds the objects that each manage one part of it, and updates them in a fixed order.</summary>
public sealed class PuzzleStage : EngineBehaviour
{
    public Template? BossPortraitTemplate;
    public Node? BossPortraitRoot, SkillRoot;

    public PuzzleStage()
    {
        (SpawnChooser, Spawner, PieceGravity, ShapeFinder) = (new(this), new(this), new(this), new(this));
        (Combos, Matcher, FeverMatcher, ComboChain, Hint, BoardInput) = (new(this), new(this), new(this), new(this), new(this), new(this));
        (Clock, EndCheck, End, Practice, Rush) = (new(this), new(this), new(this), new(this), new(this));
        (Fever, FeverEnd, Gauges, Skills, SkillTargetFinder) = (new(this), new(this), new(this), new(this), new(this));
        (Damage, Events, SpecialPieceTutorial) = (new(this), new(this), new(this));
    }

    public BattleRuleSet Rules { get; internal set; } = new();

    public StageView View { get; private set; } = null!;

    // The board: its spaces and pieces, which pieces come next, how they appear and fall, and the search for shapes such as squares.
    public Board Board { get; private set; } = null!;

    public SpawnChooser SpawnChooser { get; }

    public Spawner Spawner { get; }

    public PieceGravity PieceGravity { get; }

    public ShapeFinder ShapeFinder { get; }

    // The player's moves, combos, damage, and the fever.
    public BoardInput BoardInput { get; }

    public Hint Hint { get; }

    public Matcher Matcher { get; }

    public FeverMatcher FeverMatcher { get; }

    public Combos Combos { get; }

    public ComboChain ComboChain { get; }

    public DamageDealer Damage { get; }

    public Fever Fever { get; }

    public FeverEnd FeverEnd { get; }

    private enum ButtonId { Pause, Leader, Sub, Skip }

    // Skills, the events that they react to, and the windows that explain special pieces.
    public SkillManager Skills { get; }

    public SkillGauges Gauges { get; }

    /// <summary>The values of the battle that skills can change temporarily.</summary>
    public TemporaryModifiers Modifiers { get; } = new();

    public SkillTargetFinder SkillTargetFinder { get; }

    public BattleEvents Events { get; }

    public SpecialPieceTutorial SpecialPieceTutorial { get; }

    // The battle's clock, and how the battle ends.
    public BattleClock Clock { get; }

    public BattleEndCheck EndCheck { get; }

    public BattleEnd End { get; }

    public Rush Rush { get; }

    public Practice Practice { get; }

    public PuzzleScene? PuzzleScene { get; private set; }

    public StageInfo StageInfo { get; private set; } = new(new BattlePlan());

    public PuzzleBoss BossPortrait { get; private set; } = null!;

    /// <summary>The leader, the partner, then the helpers.</summary>
    public PuzzleChara[] CharaList { get; private set; } = [];

    public PuzzleChara MainCharaInfo => CharaList[0];

    public PuzzleChara SubCharaInfo => CharaList[1];

    public List<PuzzleSkillBase> PassiveSkillList { get; } = [];

    public BattleResultData BattleResult { get; private set; } = new();

    /// <summary>The lesson that this battle teaches. Null if the battle isn't a lesson.</summary>
    public PuzzleTutorial? Tutorial { get; private set; }

    public bool IsTutorial => Tutorial is not null;

    public bool IsSettingUpGame { get; private set; }

    public bool IsPaused => Pause is { IsShowing: true };

    public bool BlocksControls => Pause is { BlocksControls: true };

    public BattlePause? Pause { get; private set; }

    private bool CanPassiveSkillsStart => !IsSettingUpGame && !Clock.IsGameTimeOver && !Skills.IsAnySkillActive && !Clock.PauseGameTime;

    public bool IsMainChara(PuzzleChara? chara) => chara is not null && chara == CharaList[0];

    public bool IsSubChara(PuzzleChara? chara) => chara is not null && chara == CharaList[1];

    public bool IsMainOrSubChara(PuzzleChara? chara) => IsMainChara(chara) || IsSubChara(chara);

    public bool IsOtherChara(PuzzleChara? chara) => chara is not null && !IsMainOrSubChara(chara);

    /// <summary>Sets the characters, creates their skills, and starts to queue the first pieces.</summary>
    public void Setup(PuzzleChara[] charaList)
    {
        CharaList = charaList;
        Skills.CreateCharacterSkills(charaList);
        ResetResult();
        View.RushTime?.SetMainChara(MainCharaInfo);
        StartEssentialRoutine(SpawnChooser.SetupSpawnList());
    }

    /// <summary>Starts a routine that the battle can't do without, see <see cref="SceneBase.StartEssentialRoutine"/>.</summary>
    public Routine StartEssentialRoutine(IEnumerator<Wait?> way) => PuzzleScene?.StartEssentialRoutine(way) ?? StartRoutine(way);

    /// <summary>Sets up the battle against an enemy: its rules, clock, skills and displays.</summary>
    public void SetBossInfo(StageInfo info)
    {
        StageInfo = info;
        View.Mission.StoreMissionCopy();
        IsSettingUpGame = true;
        Rules = BattleRuleSet.FromEnemyRuleSet(ResourceManager.CharacterDatabase.Enemies.GetEnemyRuleSet(info.EnemyData.RuleSetId));
        Skills.ApplyRules();
        if (info.IsTutorial) SetupTutorial();
        if (info.IsFreeBattle) Practice.CreateUI();
        Clock.Setup();
        BossPortrait.SetVisible(true);
        BossPortrait.SetupBoss(this, info);
        if (!Rules.RuleIgnoreSticker && !info.IsChainBattle) Skills.CreateStickerSkills();
        View.Setup(info);
    }

    public bool IsGameReady() => SpawnChooser.IsReady && View.IsLoadComplete()
        && BossPortrait is { Model1: null or { IsLoadComplete: true }, Model2: null or { IsLoadComplete: true } }
        && !AudioManager.Instance.IsLoadingCueSheets;

    /// <summary>Clears the board, and starts to fill it with new pieces.</summary>
    public void StartFirstSpawn()
    {
        Spawner.IsFirstSpawn = true;
        Fever.Reset();
        Board.Clear();
        Combos.Clear();
        BoardInput.ClearHeldPiece();
        View.ShowFiguresWaiting();
        Spawner.StartSpawnMode();
    }

    public void StartGame()
    {
        End.EnterPlayingState();
        IsSettingUpGame = false;
        Clock.SetBattleTime(Clock.MaxBattleTime);
    }

    public void ResetResult() =>
        BattleResult = new BattleResultData { CharaIds = [.. CharaList.Select(c => c.Chara?.UnitId ?? 0)] };

    public void PauseGame(bool immediate)
    {
        if (IsTutorial || SpecialPieceTutorial.BlockPause || Pause is { RequestQuit: true }) return;
        if (End.ClearState != EClearState.Playing)
        {
            PlaySound(SoundId.SE_0040_Buzzer);
            return;
        }
        PlaySound(SoundId.SE_0010_OK);
        Pause?.Show(this, immediate);
    }

    protected override void OnCreated()
    {
        PuzzleScene = Engine.IsInstanced ? Engine.SceneBase as PuzzleScene : null;
        (Board, View) = (StageComponent.FindOrAdd<Board>(this), StageComponent.FindOrAdd<StageView>(this));
        Board.MakeSpaces();
        BossPortrait = StageComponent.MakeComponent<PuzzleBoss>(BossPortraitTemplate, BossPortraitRoot ?? Node);
        BossPortrait.SetVisible(false);
        View.MakeDisplays();
        Pause = GetInChildren<BattlePause>(true);
        BindButtons<ButtonId>(Node, HandleButton);
    }

    protected override void Update()
    {
        if (!IsPaused && !BlocksControls && InputManager.TryTakeBackKeyFor(this)) PauseGame(false);
        // Checked in every frame, as the player may have minimised the game before the battle began.
        if (World.Screen.IsWindowPaused && !IsPaused && End.ClearState == EClearState.Playing) PauseGame(true);
        Clock.BeginFrame();
        if (IsPaused || SpecialPieceTutorial.BlockPause)
        {
            // The player's finger is now needed for the buttons of the open window, so the held piece must not follow it.
            if (BoardInput.IsDraggingSpace) BoardInput.CancelDrag();
        }
        else if (Tutorial is { PauseGame: true }) BoardInput.EndDrag();
        else
        {
            End.CutShortIfTooLong();
            TickBattle();
        }
    }

    private void HandleButton(ButtonId button)
    {
        // Turns off the usual sound of buttons, because each button of the battle plays its own sound or none.
        SetCurrentPressSound(SoundId.None);
        switch (button)
        {
            case ButtonId.Pause: PauseGame(false); break;
            case ButtonId.Leader: Skills.ActivateSkill(ECharaRank.Main); break;
            case ButtonId.Sub: Skills.ActivateSkill(ECharaRank.Sub); break;
            case ButtonId.Skip: Rush.SkipRush(); break;
        }
    }

    private void TickBattle()
    {
        Spawner.UpdateStopSpawnTimer();
        ComboChain.Tick();
        if (Spawner.TickSpawnState()) IsSettingUpGame = false;
        Skills.TickSkillState();
        if (End.ClearState == EClearState.Playing) TickPlaying();
        End.TickClearState();
        if (Clock.HasAdvanced) Events.ConditionCheckGameTick(Clock.GameTick);
        if (End.ClearState == EClearState.Playing && CanPassiveSkillsStart) TickBossAndPassiveSkills();
        BoardInput.TickAPS(Clock.GameTick);
        View.Tick();
    }

    private void TickPlaying()
    {
        for (var i = 0; i < Board.PieceList.Count; i++) Board.PieceList[i].TickConstantEff();
        if (Skills.IsAnySkillActive || (Clock.PauseGameTime && !Skills.IsAnySkillAllowingInput))
        {
            TickDuringSkill();
            return;
        }
        // If a skill stops the time but lets the player move pieces, the timers of combos stop, too. Only those of finished combos go on, so that
        // these can be reused.
        if (Clock.PauseGameTime) Combos.TickFinished();
        else TickTime();
        if (FeverEnd.IsProcessingFollowUpEnd || View.FeverVisualEffects.IsFeverStartShowing) TickBlockedBoard();
        else TickBoard();
    }

    private void TickDuringSkill()
    {
        BoardInput.HoldPieceWhileBlocked();
        Combos.Tick(false);
        if (!Skills.IsAnySkillWaitingInput) return;
        Clock.UpdateGameTime();
        if (Clock.RemainingTime <= 0) Skills.CancelAllSkills();
    }

    private void TickTime()
    {
        Combos.Tick(true);
        if (IsSettingUpGame) return;
        if (Fever.FollowUpTimer > 0)
        {
            Fever.TickFeverTime();
            return;
        }
        FeverEnd.CheckFollowUpEnd();
        if (FeverEnd.CurrentStep == EFollowUpEnd.None && !Clock.IsGameTimeOver) Clock.UpdateGameTime();
    }

    private void TickBlockedBoard()
    {
        Board.SetAllDisabled(true);
        BoardInput.HoldPieceWhileBlocked();
        if (FeverEnd.CurrentStep == EFollowUpEnd.WaitLastProcess && !View.FeverVisualEffects.IsFeverStartShowing) Matcher.ProcessAutoAttack();
    }

    private void TickBoard()
    {
        Matcher.ProcessAutoAttack();
        if (BoardInput.IsDraggingSpace)
        {
            if (!Skills.DoSkillsDisableControls) Board.SetAllDisabled(false);
            BoardInput.TickDrag();
        }
        else if (Spawner.SpawnState is ESpawnState.None or ESpawnState.Spawn)
        {
            // While the board fills up again, a piece can already be picked up. If a quick player had to wait, another piece might lie under the
            // finger by then.
            if (!Clock.IsGameTimeOver) BoardInput.CheckPieceTouch(0);
        }
        else if (!Clock.IsGameTimeOver) TickSettledBoard();
        else if (StageInfo.IsFreeBattle) Practice.ResetFreeBattle();
        else EndCheck.TickGameTimeOver();
    }

    private void TickSettledBoard()
    {
        EndCheck.Reset();
        if (!Skills.DoSkillsDisableControls) Board.SetAllDisabled(false);
        Hint.TickIdle();
        BoardInput.CheckPieceTouch(0);
    }

    private void TickBossAndPassiveSkills()
    {
        if (Clock.HasAdvanced && !Rush.IsRushTime) BossPortrait.Attacks.TickBossAction(Clock.GameTick);
        // Checked again, as the boss may have just begun a skill.
        if (CanPassiveSkillsStart) Skills.TickPassiveSkills(false);
    }

    private void SetupTutorial()
    {
        Tutorial = InstantiateTemplate(ResourceManager.LoadAsset<Template>("PuzzleTutorial"), Node, true)?.GetInChildren<PuzzleTutorial>(true);
        Tutorial?.Setup(this, StageInfo);
    }
}
