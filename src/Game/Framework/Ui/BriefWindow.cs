namespace Rokkaku.Game.Framework.Ui;

/// <summary>A window that closes by a tap anywhere or after some seconds, but not while one of its blocking routines runs.</summary>
public abstract class BriefWindow : ModalWindow
{
    private const float MaxDisplaySeconds = 5;

    private float remainingSeconds = MaxDisplaySeconds;

    protected override void Update()
    {
        base.Update();
        if (!IsReady || HasBlockingRoutine) return;
        remainingSeconds -= World.DeltaTime;
        if (InputManager.IsInputEnded(0, true) && InputManager.AcceptsClicks) PlaySound(SoundId.SE_0010_OK);
        else if (remainingSeconds > 0) return;
        Close(1);
    }
}
