using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework;

/// <summary>
/// Fades the game out and in. For <see cref="SceneBase.FadeToScene"/> it lets a curtain fall. Then the loading window, which looks like the closed
/// curtain, covers the game until the next scene fades in.
/// </summary>
public sealed class FadeController : EngineBehaviour
{
    public const float DEFAULT_SPEED = 1;

    public Animator? FadeAnim;

    /// <summary>The animator's states for None, FadeOut, Black and FadeIn. FadeOut and FadeIn must lead to another state when they end.</summary>
    public string[] AnimNames = ["None", "FadeOut", "Black", "FadeIn"];

    /// <summary>The animator's states in which the curtain falls, rises, and is exchanged with the loading window.</summary>
    private const string CurtainFallState = "CurtainFalls", CurtainRiseState = "CurtainRises", CurtainSwapState = "CurtainSwaps";

    private string playingAnimationName = "";
    private bool usesCurtain;
    private LoadingWindow? loadingWindow;

    /// <summary>What the fade is doing. The last two values can only be requested, and never are the current state.</summary>
    public enum EState { None, FadeOut, Black, FadeIn, FadeOutAndLoading, BlackAndLoading }

    public EState CurrentState { get; private set; }

    public void StartState(EState state, bool forceReset, float speed)
    {
        switch (state)
        {
            case EState.None or EState.Black when loadingWindow is not null:
                break;
            // The curtain is still falling. It closes at once, and rises again without the loading window.
            case EState.FadeIn when loadingWindow is { IsShown: false }:
                loadingWindow = null;
                Play(state, forceReset, speed);
                break;
            case EState.FadeIn when loadingWindow is not null:
                Play(EState.FadeOut, forceReset, speed);
                break;
            // The loading window still covers the scene that is being left, so the window just stays.
            case EState.FadeOutAndLoading when loadingWindow is { IsShown: true }:
                ShowLoading();
                break;
            case EState.FadeOutAndLoading:
                usesCurtain = true;
                loadingWindow = UIManager.LoadingWindow;
                Play(EState.FadeOut, forceReset, speed);
                break;
            // The loading window covers the scene already, as after the title.
            case EState.BlackAndLoading when loadingWindow is { IsShown: true }:
                break;
            case EState.BlackAndLoading:
                usesCurtain = CurrentState != EState.Black;
                loadingWindow = UIManager.LoadingWindow;
                ShowLoading();
                break;
            default:
                Play(state, forceReset, speed);
                break;
        }
    }

    protected override void Update()
    {
        if (CurrentState is not (EState.FadeIn or EState.FadeOut) || IsPlaying) return;
        if (CurrentState == EState.FadeOut) OnFadedToBlack();
        else if (loadingWindow is { IsShown: true }) (CurrentState, usesCurtain) = (EState.Black, true);
        else (CurrentState, usesCurtain) = (EState.None, false);
    }

    private void OnFadedToBlack()
    {
        CurrentState = EState.Black;
        if (loadingWindow is null) return;
        if (loadingWindow.IsShown)
        {
            loadingWindow.SetActive(false);
            loadingWindow = null;
            StartState(EState.FadeIn, false, DEFAULT_SPEED);
        }
        else ShowLoading();
    }

    private void ShowLoading()
    {
        loadingWindow?.SetActive(true);
        Play(EState.FadeIn, false, DEFAULT_SPEED);
    }

    private bool IsPlaying => FadeAnim is not null && FadeAnim.IsInState(playingAnimationName);

    private string GetAnimationName(EState state) => !usesCurtain ? AnimNames[(int)state]
        : loadingWindow is { IsShown: true } ? CurtainSwapState
        : state == EState.FadeOut ? CurtainFallState
        : state == EState.FadeIn ? CurtainRiseState : AnimNames[(int)state];

    private void Play(EState state, bool forceReset, float speed)
    {
        CurrentState = state;
        if (FadeAnim is null) return;
        FadeAnim.Play(playingAnimationName = GetAnimationName(state), 0);
        if (forceReset) FadeAnim.Advance(0);
        FadeAnim.Speed = speed;
    }
}
