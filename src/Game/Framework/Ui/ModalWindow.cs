using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// A window above everything else. <see cref="Windows"/> opens it, and it is destroyed when it has left. Buttons named Ok, No and Close
/// close it by themselves; a window binds those that do something else.
/// </summary>
public abstract class ModalWindow : EngineBehaviour
{
    private const int OrderStep = 4;
    private const float Patience = 0.2f;

    private readonly FirstLook look = new();
    private Animator? anim;

    private enum Button { Ok, No, Close }

    /// <summary>1 for yes, 0 for no, -1 while there is none.</summary>
    public int Answer { get; private set; } = -1;

    /// <summary>It has come in.</summary>
    public bool IsReady => !IsClosing && (anim is null || anim.NormalizedTime() >= 1);

    /// <summary>On its way out; its buttons do nothing any more.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>
    /// It comes by itself and asks for something, among the taps of somebody who taps along:
    /// they must have stopped, or gone elsewhere.
    /// </summary>
    public bool IsOffer { get; set; }

    protected override bool HearsButtons => base.HearsButtons && !IsClosing && (!IsOffer || look.IsNoticed);

    public void Close(int answer = 0)
    {
        if (IsClosing) return;
        (IsClosing, Answer) = (true, answer);
        InputManager.Unsettle();
        Leave();
        BackKey.Of(World).SignOff(this);
        PlaySound(SoundId.SE_0060_Close);
        StartRoutine(CoLeave());
    }

    internal void LieAbove(List<ModalWindow> others)
    {
        if (Get<CanvasResizer>() is not { } own) return;
        var highest = others.Where(w => w != this).Select(static w => w.Get<CanvasResizer>()?.Order).Max() ?? 0;
        own.OrderInLayerOffset += Math.Max(0, highest + OrderStep - own.Order);
    }

    /// <summary>Windows does it; others only to show a window without its game.</summary>
    public void Open()
    {
        BeginLook();
        PlaySound(SoundId.SE_0050_Open);
        anim?.Play("IN");
        Enter();
        PreparePictures(Node);
        StartRoutine(CoAppear());
    }

    /// <summary>The window is told what it is about, and not yet seen: the place to fill it.</summary>
    protected virtual void Enter() { }

    /// <summary>It is about to go.</summary>
    protected virtual void Leave() { }

    /// <summary>The back key. A window with several leaves goes back one.</summary>
    protected virtual void Back()
    {
        PlaySound(SoundId.SE_0030_Cancel);
        Close();
    }

    protected override void Created()
    {
        anim = Get<Animator>();
        // Windows also move while the game's time stands.
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IsUnscaled = true;
        Bind<Button>(Node, button => Close(button == Button.Ok ? 1 : 0), isShared: true);
    }

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update()
    {
        if (InputManager.IsBackKeyFor(this) && HearsButtons) Back();
    }

    /// <summary>Nothing of it is seen until its pictures are unpacked, or all else would stand still meanwhile.</summary>
    private IEnumerator<Wait?> CoAppear()
    {
        anim?.Speed = 0;
        for (var time = 0f; time < Patience && !IsClosing && !IsPrepared(Node); time += World.RawDeltaTime) yield return null;
        anim?.Speed = 1;
        BeginLook();
    }

    /// <summary>Whoever presses now hasn't seen it yet.</summary>
    private void BeginLook()
    {
        InputManager.Unsettle();
        look.Begin();
    }

    private IEnumerator<Wait?> CoLeave()
    {
        // Nobody has seen it while it waits to come in.
        if (anim is { Speed: 0 }) Node.SetActive(false);
        else yield return StartRoutine(CoPlayOut(anim));
        Node.Destroy();
    }
}
