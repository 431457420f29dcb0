using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>While it shows, time stands.</summary>
public class PauseWindow : EngineBehaviour
{
    /// <summary>What is shown; the component itself stays awake.</summary>
    public Node? Window;

    public bool IsShowing { get; protected set; }

    public bool BlocksControls => IsShowing;

    /// <summary>The player gives the battle up.</summary>
    public bool RequestQuit { get; protected set; }

    public virtual void ShowMenu(bool immediate, bool isScoreAttack)
    {
        IsShowing = true;
        World.TimeScale = 0;
        Window?.SetActive(true);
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
        if (!IsShowing) return false;
        Leave(button.ButtonID == EButtonID.Stage_Pause_Retire);
        return true;
    }

    protected override void Update()
    {
        if (IsShowing && InputManager.IsBackKeyFor(this)) Leave(false);
    }

    private void Leave(bool quits)
    {
        RequestQuit = quits;
        PlaySound(quits ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK);
        StartRoutine(CoHide());
    }

    // The finger that presses a button still lies over the board in this frame, and would tap the piece behind it.
    private IEnumerator<Wait?> CoHide()
    {
        yield return null;
        Hide();
    }
}
