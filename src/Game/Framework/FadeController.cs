using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework;

/// <summary>
/// The fade over the whole screen. Between scenes it is a curtain: it falls, the loading window looks the same and takes its place, and in
/// the next scene it rises.
/// </summary>
public sealed class FadeController : EngineBehaviour
{
    public const float DEFAULT_SPEED = 1;

    public Animator? FadeAnim;

    /// <summary>The animator's states for None, FadeOut, Black and FadeIn. The two fades must leave theirs when they end.</summary>
    public string[] AnimNames = ["None", "FadeOut", "Black", "FadeIn"];

    /// <summary>The same for the curtain, and how loading window and curtain change places.</summary>
    private const string Falls = "CurtainFalls", Rises = "CurtainRises", Swaps = "CurtainSwaps";

    private string playing = "";
    private bool isCurtain;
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
            // Another scene has come before the curtain was down.
            case EState.FadeIn when loadingWindow is { IsShown: false }:
                loadingWindow = null;
                Play(state, forceReset, speed);
                break;
            case EState.FadeIn when loadingWindow is not null:
                Play(EState.FadeOut, forceReset, speed);
                break;
            // Somebody leaves while the way in is still covered.
            case EState.FadeOutAndLoading when loadingWindow is { IsShown: true }:
                ShowLoading();
                break;
            case EState.FadeOutAndLoading:
                isCurtain = true;
                loadingWindow = UIManager.LoadingWindow;
                Play(EState.FadeOut, forceReset, speed);
                break;
            case EState.BlackAndLoading:
                isCurtain = CurrentState != EState.Black;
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
        if (CurrentState == EState.FadeOut) EndFadeOut();
        else if (loadingWindow is { IsShown: true }) (CurrentState, isCurtain) = (EState.Black, true);
        else (CurrentState, isCurtain) = (EState.None, false);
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

    private bool IsPlaying => FadeAnim is not null && FadeAnim.IsState(playing);

    private string NameOf(EState state) => !isCurtain ? AnimNames[(int)state]
        : loadingWindow is { IsShown: true } ? Swaps
        : state == EState.FadeOut ? Falls
        : state == EState.FadeIn ? Rises : AnimNames[(int)state];

    private void Play(EState state, bool forceReset, float speed)
    {
        CurrentState = state;
        if (FadeAnim is null) return;
        FadeAnim.Play(playing = NameOf(state), 0);
        if (forceReset) FadeAnim.Advance(0);
        FadeAnim.Speed = speed;
    }
}
