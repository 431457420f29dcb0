using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>While it shows, time stands.</summary>
public class PauseWindow : EngineBehaviour
{
    /// <summary>What is shown; the component itself stays awake.</summary>
    public Node? Window;

    private bool isAsking;
    private Routine? hiding;

    public bool IsShowing { get; protected set; }

    public bool BlocksControls => IsShowing;

    /// <summary>The player gives the battle up.</summary>
    public bool RequestQuit { get; protected set; }

    private bool IsBusy => isAsking || hiding is { IsGone: false };

    public virtual void ShowMenu(bool immediate, bool isScoreAttack)
    {
        if (isAsking) return;
        StopRoutine(hiding);
        IsShowing = true;
        World.TimeScale = 0;
        // It comes in anew also when it was on its way out.
        Window?.SetActive(false);
        Window?.SetActive(true);
        PlaySound(SoundId.SE_0050_Open);
        RegisterButtons(Window);
        BackKey.Of(World).SignOn(this);
    }

    public virtual void Hide()
    {
        IsShowing = false;
        World.TimeScale = 1;
        Window?.SetActive(false);
        BackKey.Of(World).SignOff(this);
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
        var question = new DialogInfo("まくを おろす？", AppText.Common("BattleRetireConfirm"));
        question.SetButtonText(0, "いいえ", true);
        question.SetButtonText(1, "はい");
        yield return StartRoutine(AppClient.CoAsk(question));
        isAsking = false;
        if (AppClient.Instance.DialogResult != 1) yield break;
        RequestQuit = true;
        hiding = StartRoutine(CoHide());
    }

    // Time stands until it has gone: the finger that pressed its button would tap the piece behind it.
    private IEnumerator<Wait?> CoHide()
    {
        PlaySound(SoundId.SE_0060_Close);
        var animator = Window?.Get<Animator>();
        animator?.Play("OUT");
        yield return null;
        if (animator is not null) yield return Wait.Until(() => animator.NormalizedTime() >= 1);
        Hide();
    }
}
