using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework;

/// <summary>The fade over the whole screen. A loading fade opens again over the loading window and stays so until the next scene fades in.</summary>
public sealed class FadeController : EngineBehaviour
{
    public const float DEFAULT_SPEED = 1;

    public Animator? FadeAnim;

    /// <summary>The animator's states for None, FadeOut, Black and FadeIn. The two fades must leave theirs when they end.</summary>
    public string[] AnimNames = ["None", "FadeOut", "Black", "FadeIn"];

    private LoadingWindow? loadingWindow;

    /// <summary>The last two are requests only.</summary>
    public enum EState { None, FadeOut, Black, FadeIn, FadeOutAndLoading, BlackAndLoading }

    public EState CurrentState { get; private set; }

    public void StartState(EState state, bool forceReset, float speed)
    {
        switch (state)
        {
            case EState.None or EState.Black when loadingWindow is not null:
                break;
            case EState.FadeIn when loadingWindow is not null:
                Play(EState.FadeOut, forceReset, speed);
                break;
            // Somebody leaves while the way in is still covered.
            case EState.FadeOutAndLoading when loadingWindow is { IsShown: true }:
                ShowLoading();
                break;
            case EState.FadeOutAndLoading:
                loadingWindow = UIManager.LoadingWindow;
                Play(EState.FadeOut, forceReset, speed);
                break;
            case EState.BlackAndLoading:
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
        if (CurrentState is not (EState.FadeIn or EState.FadeOut) || IsPlaying(CurrentState)) return;
        if (CurrentState == EState.FadeIn) CurrentState = loadingWindow is { IsShown: true } ? EState.Black : EState.None;
        else EndFadeOut();
    }

    private void EndFadeOut()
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

    private bool IsPlaying(EState state) => FadeAnim is not null && FadeAnim.IsState(AnimNames[(int)state]);

    private void Play(EState state, bool forceReset, float speed)
    {
        CurrentState = state;
        if (FadeAnim is null) return;
        FadeAnim.Play(AnimNames[(int)state], 0);
        if (forceReset) FadeAnim.Advance(0);
        FadeAnim.Speed = speed;
    }
}
