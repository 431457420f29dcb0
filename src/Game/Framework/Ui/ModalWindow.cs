using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// A window above the scene. <see cref="Windows"/> opens it, and it is destroyed after it has closed. Buttons named Ok, No and Close close it by
/// themselves; a derived class binds those that do something else.
/// </summary>
public abstract class ModalWindow : EngineBehaviour
{
    private const int OrderStep = 4;
    private const float MaxPictureWait = 0.2f;

    private readonly EarlyClickGuard earlyClickGuard = new();
    private Animator? anim;

    private enum ButtonId { Ok, No, Close }

    /// <summary>The player's answer: usually 1 for yes and 0 for no, and -1 until the window closes.</summary>
    public int Answer { get; private set; } = -1;

    /// <summary>Whether the window has finished its opening animation and isn't closing.</summary>
    public bool IsReady => !IsClosing && (anim is null || anim.GetNormalizedTime() >= 1);

    /// <summary>Whether the window is closing. A closing window ignores presses of its buttons.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>
    /// Whether the buttons ignore presses in the first half second, and later ones that continue a series of quick taps from before the window
    /// appeared. Set this for a window that opens by itself and asks for something: the player may be tapping quickly then.
    /// </summary>
    public bool IgnoresEarlyClicks { get; set; }

    protected override bool AcceptsButtons => base.AcceptsButtons && !IsClosing && (!IgnoresEarlyClicks || earlyClickGuard.IsPressIntentional);

    public void Close(int answer = 0)
    {
        if (IsClosing) return;
        (IsClosing, Answer) = (true, answer);
        InputManager.RestartEarlyClickGuard();
        OnClosing();
        BackKey.ForWorld(World).Unregister(this);
        PlaySound(SoundId.SE_0060_Close);
        StartRoutine(CoClose());
    }

    internal void PlaceAbove(List<ModalWindow> others)
    {
        if (Get<CanvasResizer>() is not { } own) return;
        var highest = others.Where(w => w != this).Select(static w => w.Get<CanvasResizer>()?.SortingOrder).Max() ?? 0;
        own.OrderInLayerOffset += Math.Max(0, highest + OrderStep - own.SortingOrder);
    }

    /// <summary>Starts to show the window. Called by <see cref="Windows"/>, and by a tool that shows a window without a running game.</summary>
    public void Open()
    {
        RestartClickGuards();
        PlaySound(SoundId.SE_0050_Open);
        anim?.Play("IN");
        OnOpening();
        PreloadPictures(Node);
        StartRoutine(CoWaitForPictures());
    }

    /// <summary>Fills the window. Called after the window's properties are set, and before it can be seen.</summary>
    protected virtual void OnOpening() { }

    /// <summary>Called when the window begins to close.</summary>
    protected virtual void OnClosing() { }

    /// <summary>Handles the back key by closing the window. A window with several pages can override this to go back by one page.</summary>
    protected virtual void OnBackKey()
    {
        PlaySound(SoundId.SE_0030_Cancel);
        Close();
    }

    protected override void OnCreated()
    {
        anim = Get<Animator>();
        // The template's animators also run while game time is stopped. Its clip players do so only if they set IgnoresTimeScale themselves.
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IgnoresTimeScale = true;
        BindButtons<ButtonId>(Node, button => Close(button == ButtonId.Ok ? 1 : 0), isShared: true);
    }

    protected override void OnEnabled() => BackKey.ForWorld(World).Register(this);

    protected override void Update()
    {
        if (InputManager.TryTakeBackKeyFor(this) && AcceptsButtons) OnBackKey();
    }

    /// <summary>Delays the opening animation briefly while the pictures are unpacked. Drawing them earlier would make the game stall.</summary>
    private IEnumerator<Wait?> CoWaitForPictures()
    {
        anim?.Speed = 0;
        try
        {
            for (var time = 0f; time < MaxPictureWait && !IsClosing && !ArePicturesPreloaded(Node); time += World.RawDeltaTime) yield return null;
        }
        finally
        {
            anim?.Speed = 1;
        }
        RestartClickGuards();
    }

    /// <summary>Starts to ignore presses for a moment: the player hasn't seen the window yet.</summary>
    private void RestartClickGuards()
    {
        InputManager.RestartEarlyClickGuard();
        earlyClickGuard.Restart();
    }

    private IEnumerator<Wait?> CoClose()
    {
        // A window that hasn't appeared yet needs no closing animation.
        if (anim is { Speed: 0 }) Node.SetActive(false);
        else yield return StartRoutine(CoPlayClosing(anim));
        Node.Destroy();
    }
}
