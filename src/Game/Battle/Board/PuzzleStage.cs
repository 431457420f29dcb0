using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The battle: owns the board, its pieces, the characters and the clock, and moves all of them on once a frame.</summary>
public sealed partial class PuzzleStage : EngineBehaviour
{
    private readonly List<PieceBase> pieceList = [];
    private readonly List<ComboData> comboList = [];

    public PuzzleScene? PuzzleScene { get; private set; }

    public PuzzleBoss BossPortrait { get; private set; } = null!;

    /// <summary>Leader, partner, then the others.</summary>
    public PuzzleChara[] CharaList { get; private set; } = [];

    public List<PuzzleSkillBase> PassiveSkillList { get; } = [];

    public BattleResultData BattleResult { get; private set; } = new();

    public StageInfo StageInfo { get; private set; } = new(new BattlePlan());

    /// <summary>Present only in a lesson.</summary>
    public PuzzleTutorial? Tutorial { get; private set; }

    public bool IsTutorial => Tutorial is not null;

    public HexSpace[] HexList { get; private set; } = [];

    /// <summary>Every piece ever made; a battle destroys none.</summary>
    public IReadOnlyList<PieceBase> PieceList => pieceList;

    /// <summary>The combos of now and the free records.</summary>
    public IReadOnlyList<ComboData> ComboList => comboList;

    public bool IsSettingUpGame { get; private set; }

    public bool IsPaused => PauseWindow is { } window && (window.IsShowing || window.RequestQuit);

    public bool BlocksControls => PauseWindow is { } window && (window.BlocksControls || window.RequestQuit);

    /// <summary>Seconds until the next piece may be heard landing.</summary>
    public float SoundBuffer { get; set; }

    /// <summary>The board as large as it is now: it shrinks on short screens.</summary>
    public Rect TouchRect => TouchArea is { Rect.Size: var size } area
        ? new Rect(area.Position.X, area.Position.Y, size.X * area.WorldScale.X, size.Y * area.WorldScale.Y)
        : default;

    private PauseWindow? PauseWindow => PuzzleScene?.PauseWindow;

    public void SetAllDisabled(bool set)
    {
        foreach (var piece in pieceList) piece.SetDisabled(set);
    }

    public void PauseGame(bool immediate)
    {
        if (IsTutorial || BlockPause || PauseWindow is { RequestQuit: true }) return;
        if (ClearState != EClearState.Playing)
        {
            PlaySound(Framework.Audio.SoundId.SE_0040_Buzzer);
            return;
        }
        PlaySound(Framework.Audio.SoundId.SE_0010_OK);
        PauseWindow?.ShowMenu(immediate, StageInfo.StoryCard?.IsScoreAttack ?? false);
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        switch (button.ButtonID)
        {
            case EButtonID.Stage_Pause: PauseGame(false); break;
            case EButtonID.Stage_Special: ActivateSkill(ECharaRank.Main); break;
            case EButtonID.Stage_Special_Sub: ActivateSkill(ECharaRank.Sub); break;
            case EButtonID.Stage_Skip_Rush: SkipRush(); break;
        }
        return false;
    }

    protected override void Paused(bool away)
    {
        if (away) PauseGame(true);
    }

    protected override void Update()
    {
        if (!IsPaused && !BlocksControls && InputManager.IsBackKeyFor(this)) PauseGame(false);
        GameTick = 0;
        if (IsPaused || BlockPause)
        {
            // The finger has gone to the window's buttons; the piece must not follow it there.
            if (IsDraggingSpace) CancelDrag();
            return;
        }
        if (SoundBuffer > 0) SoundBuffer -= Engine.GameDeltaTime;
        UpdateFeverParticles();
        if (Tutorial is { PauseGame: true })
        {
            SetSpeed(CountDown, 0);
            EndDrag();
        }
        else TickBattle();
    }

    private void TickBattle()
    {
        UpdateStopSpawnTimer();
        UpdateTotalDamage();
        UpdateCoins();
        UpdateCombo();
        gameTimeUpdated = false;
        TickSpawnState();
        TickSkillState();
        TickTouchState();
        TickClearState();
        if (gameTimeUpdated) ConditionCheckGameTick(GameTick);
        SetSpeed(CountDown, gameTimeUpdated ? timerRate : 0);
        if (ClearState == EClearState.Playing && CanOthersAct) TickOthers();
        AllAPS.TickAPS(GameTick);
        (IsFollowUpTime ? TotemAPS : NormalAPS).TickAPS(GameTick);
        if (updateMission) UpdateMissionText();
        updateMission = false;
    }

    private bool CanOthersAct => !IsSettingUpGame && !IsGameTimeOver && !IsAnySkillActive && !PauseGameTime;

    private void TickOthers()
    {
        if (gameTimeUpdated && !IsRushTime) BossPortrait.TickBossAction(GameTick);
        // The boss may have begun a skill.
        if (CanOthersAct) TickPassiveSkills(false);
    }
}
