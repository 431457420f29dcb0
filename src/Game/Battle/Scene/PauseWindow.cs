using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// While it shows, time stands, and leader and villain have tea. Whoever pauses a score attack too often finds the clock running again a
/// moment before the board can be touched.
/// </summary>
public sealed class PauseWindow : EngineBehaviour
{
    /// <summary>What is shown; the component itself stays awake.</summary>
    public Node? Window;

    /// <summary>Hides the board of a score attack: nobody shall think while the clock stands.</summary>
    public Node? Curtain;

    /// <summary>Hangs where the villain stood.</summary>
    public Node? Sign;

    /// <summary>The leader, the cup in the leader's hands, and the villain.</summary>
    public Image? Guest, GuestsCup, Host;

    public float PauseDelaySeconds = 1.5f;

    /// <summary>From this pause of a score attack on; 0 never.</summary>
    public int PauseDelayStartCount = 3;

    private PuzzleStage? stage;
    private bool isAsking;
    private int delayCounter;
    private float timeScale = 1;
    private Routine? hiding;

    public bool IsShowing { get; private set; }

    public bool BlocksControls { get; private set; }

    /// <summary>The player gives the battle up.</summary>
    public bool RequestQuit { get; private set; }

    private bool IsBusy => isAsking || RequestQuit || hiding is { IsGone: false };

    public void Setup(PuzzleStage battle)
    {
        stage = battle;
        if (battle.MainCharaInfo.Chara is { } leader)
        {
            var who = ResourceManager.CharacterDatabase.GetUnitName(leader.UnitId);
            Guest.Show(who + "_tea");
            GuestsCup.Show(who + "_cup");
        }
        Host.Show($"villain_{ResourceManager.CharacterDatabase.GetUnitName(battle.StageInfo.EnemyData.VisualId1)}_tea");
    }

    public void ShowMenu(bool immediate, bool isScoreAttack)
    {
        if (isAsking) return;
        StopRoutine(hiding);
        if (isScoreAttack && !BlocksControls) delayCounter++;
        (IsShowing, BlocksControls) = (true, true);
        if (World.TimeScale != 0) timeScale = World.TimeScale;
        World.TimeScale = 0;
        Curtain?.SetActive(isScoreAttack);
        SeatVillain(true);
        // It comes in anew also when it was on its way out.
        Window?.SetActive(false);
        Window?.SetActive(true);
        if (immediate) Window?.Get<Animator>()?.Play("IN", 1);
        stage?.View.RushTime?.PauseLoops();
        PlaySound(SoundId.SE_0050_Open);
        RegisterButtons(Window);
        BackKey.Of(World).SignOn(this);
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        if (!IsShowing || IsBusy) return false;
        if (button.ButtonID == EButtonID.Stage_Pause_Retire) StartRoutine(CoAskToQuit());
        else Leave();
        return true;
    }

    protected override void Update()
    {
        if (IsShowing && !IsBusy && InputManager.IsBackKeyFor(this)) Leave();
    }

    private void Leave()
    {
        PlaySound(SoundId.SE_0010_OK);
        hiding = StartRoutine(CoHide());
    }

    /// <summary>A battle isn't lost by a slip of the finger.</summary>
    private IEnumerator<Wait?> CoAskToQuit()
    {
        isAsking = true;
        PlaySound(SoundId.SE_0010_OK);
        var question = new DialogInfo("まくを おろす？", AppText.Common("BattleRetireConfirm", stage?.StageInfo.EnemyData.Name ?? "")) { Mood = "plead", BackAnswer = 1 };
        question.SetButtonText(0, "はい");
        question.SetButtonText(1, "いいえ", true);
        var sure = Windows.Ask(question);
        yield return sure;
        isAsking = false;
        // Everything stands as it is while the curtain falls.
        RequestQuit = sure.Answer == 0;
    }

    // Time stands until it has gone: the finger that pressed its button would tap the piece behind it.
    private IEnumerator<Wait?> CoHide()
    {
        PlaySound(SoundId.SE_0060_Close);
        var animator = Window?.Get<Animator>();
        animator?.Play("OUT");
        yield return null;
        if (animator is not null) yield return Wait.Until(() => animator.NormalizedTime() >= 1);
        Window?.SetActive(false);
        SeatVillain(false);
        stage?.View.RushTime?.ResumeLoops();
        BackKey.Of(World).SignOff(this);
        World.TimeScale = timeScale;
        IsShowing = false;
        if (PauseDelayStartCount > 0 && delayCounter >= PauseDelayStartCount) yield return Wait.Seconds(PauseDelaySeconds);
        BlocksControls = false;
    }

    private void SeatVillain(bool hasTea)
    {
        Sign?.SetActive(hasTea);
        stage?.BossPortrait.Model1?.Body?.SetVisible(!hasTea);
        stage?.BossPortrait.Model2?.Body?.SetVisible(!hasTea);
    }
}
