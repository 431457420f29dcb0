/*
 * Moves a fade through a small state machine. Out and In only record the wanted state and speed;
 * Update then changes the share of black frame by frame until the state is OutCompleted or
 * InCompleted, which callers can poll. That state stays until the next start or Reset. The picture
 * hangs below a root that all instances share.
 */
using Rokkaku.Platform;

namespace Rokkaku.Game.Framework;

/// <summary>Fades to black and back with a black picture, or with the FadeController if there is no picture.</summary>
public sealed class TransitionCtl
{
    public const float FadeSpeed = 2.5f;
    private const float QuickSpeed = 2, SlowSpeed = 1;

    private static Node? fadeRoot;
    private readonly Node? fade;
    private readonly Image? fadeImage;
    private Colour fadeColor = new(0, 0, 0, 0);
    private State state;
    private float intr, speed;

    public TransitionCtl(Node? fade)
    {
        this.fade = fade;
        fadeImage = fade?.Get<Image>();
        World.Current.Services[typeof(TransitionCtl)] = this;
    }

    private enum State { None, Out, OutCompleted, In, InCompleted }

    /// <summary>The transition that was created last.</summary>
    public static TransitionCtl? Instance => World.Current.FindService<TransitionCtl>();

    public bool IsNone => state == State.None;

    public bool IsOut => state == State.Out;

    public bool IsOutCompleted => state == State.OutCompleted;

    public bool IsIn => state == State.In;

    public bool IsInCompleted => state == State.InCompleted;

    public bool IsFadeActive => fade is { IsActive: true };

    /// <summary>
    /// Fading in needs a picture that already has a parent. Fading out needs only one that exists,
    /// as UpdateFadeOut places it.
    /// </summary>
    private bool IsFadePlaced => fade.Exists() && fade.Parent is not null;

    public static void SetFadeRoot(Node root)
    {
        fadeRoot = root;
        root.LocalPosition = default;
        if (Instance?.fade.Exists() == true) Instance.PlaceFade();
    }

    public void ChangeParent() => fade?.SetParent(fadeRoot);

    public void Out(bool enableFadeController) => Start(State.Out, QuickSpeed, enableFadeController);

    public void OutSlow(bool enableFadeController) => Start(State.Out, SlowSpeed, enableFadeController);

    public void In(bool enableFadeController) => Start(State.In, QuickSpeed, enableFadeController);

    /// <summary>
    /// Turns black at once. As the state is already OutCompleted, Update leaves the picture alone
    /// until In or Reset.
    /// </summary>
    public void OutDirect()
    {
        state = State.OutCompleted;
        fade?.SetActive(true);
        SetFadeProgress(1);
    }

    /// <summary>
    /// Without withColor the darkness stays as it is. With it, alpha becomes 0 and the next Update
    /// hides the picture.
    /// </summary>
    public void Reset(bool withColor)
    {
        state = State.None;
        if (withColor) SetFadeProgress(0);
    }

    /// <summary>Advances the fade. Call this once in each frame.</summary>
    public void Update()
    {
        if (state == State.Out) UpdateFadeOut();
        else if (state == State.In) UpdateFadeIn();
        else if (state == State.None && fadeColor.A == 0) fade?.SetActive(false);
    }

    private void Start(State wanted, float wantedSpeed, bool enableFadeController)
    {
        state = wanted;
        speed = wantedSpeed;
        var isOut = wanted == State.Out;
        if (isOut ? !fade.Exists() : !IsFadePlaced)
        {
            // The FadeController gets the plain speed, 2 or 1. The factor FadeSpeed applies only
            // to the picture.
            UIManager.FadeController?.StartState(isOut ? FadeController.EState.FadeOut : FadeController.EState.FadeIn, true, speed);
            return;
        }
        if (enableFadeController) UIManager.FadeController?.StartState(FadeController.EState.None, true, speed);
        // Starts from the far end even if another fade was half done. A quick fade then moves by 2
        // * 2.5 = 5 per second and takes 0.2 seconds, a slow one 0.4.
        intr = isOut ? 0 : 1;
        speed *= FadeSpeed;
    }

    private void UpdateFadeOut()
    {
        if (!fade.Exists())
        {
            // True if the controller is Black, but also if there is none, so that a missing
            // controller can't hold up the transition.
            if (UIManager.FadeController is not { CurrentState: not FadeController.EState.Black }) state = State.OutCompleted;
            return;
        }
        fade!.SetActive(true);
        if (!IsFadePlaced) PlaceFade();
        SetFadeProgress(intr = Math.Min(1, intr + speed * Engine.GameDeltaTime));
        if (intr >= 1) state = State.OutCompleted;
    }

    private void UpdateFadeIn()
    {
        if (!IsFadePlaced)
        {
            if (UIManager.FadeController is not { CurrentState: not FadeController.EState.None }) state = State.InCompleted;
            return;
        }
        SetFadeProgress(intr = Math.Max(0, intr - speed * Engine.GameDeltaTime));
        if (intr > 0) return;
        state = State.InCompleted;
        fade!.SetActive(false);
    }

    private void PlaceFade()
    {
        fade!.SetParent(fadeRoot);
        fade.LocalPosition = default;
        fade.LocalScale = System.Numerics.Vector3.One;
    }

    private void SetFadeProgress(float share)
    {
        // A quarter of a sine wave: darkness changes fastest near clear and gently near black. At
        // a share of 0.5, alpha is about 0.71.
        fadeColor = fadeColor with { A = MathF.Sin(share * MathF.PI / 2) };
        fadeImage?.Tint = fadeColor;
    }
}
