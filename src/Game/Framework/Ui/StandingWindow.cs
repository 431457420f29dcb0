using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>The former kind of window, hidden until it is shown. New ones derive from ModalWindow.</summary>
public abstract class StandingWindow : EngineBehaviour
{
    /// <summary>Has IN and OUT, as the template Modal does.</summary>
    public Animator? Anim;

    /// <summary>The button that the back key presses.</summary>
    public ButtonBase? BackButton;

    private Routine? hiding;
    private bool wasShown;

    /// <summary>Until the window has gone, its way out included.</summary>
    public bool IsShowing => Node.IsActiveSelf;

    /// <summary>On its way out; its buttons do nothing any more.</summary>
    public bool IsClosing { get; private set; }

    public virtual void ShowWindow()
    {
        hiding?.Stop();
        (wasShown, IsClosing) = (true, false);
        PlaySound(SoundId.SE_0050_Open);
        Node.SetActive(true);
        Anim?.Play("IN");
    }

    public virtual void HideWindow()
    {
        if (IsClosing || !Node.IsActive) return;
        hiding = StartRoutine(CoHide(destroys: false));
    }

    public sealed override bool ButtonClicked(ButtonBase button)
    {
        if (!IsClosing) Press(button);
        return false;
    }

    protected abstract void Press(ButtonBase button);

    protected override void Created() => RegisterButtons(Node);

    protected override void Started()
    {
        if (!wasShown) Node.SetActive(false);
    }

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update()
    {
        if (BackButton is { } button && InputManager.IsBackKeyFor(this)) button.onReleased?.Invoke();
    }

    protected IEnumerator<Wait?> CoHide(bool destroys)
    {
        IsClosing = true;
        PlaySound(SoundId.SE_0060_Close);
        Anim?.Play("OUT");
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        if (destroys) Node.Destroy();
        else Node.SetActive(false);
    }
}
