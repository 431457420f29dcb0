using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Title;

/// <summary>
/// The characters who roll out a carpet during the download. They walk while the progress bar moves, and stand still when it doesn't.
/// A character that is tapped jumps for joy.
/// </summary>
public sealed class DownloadParade : Component
{
    private const float SecondsUntilStandstill = 0.6f, Speed = 4, JumpTime = 0.5f, JumpHeight = 46;

    public DownloadWindow? ProgressSource;

    /// <summary>The parent of the characters, which moves along the carpet, and the roll of carpet, which turns meanwhile.</summary>
    public Node? Troupe, CarpetRoll;

    /// <summary>The distance that the characters cover during the whole download.</summary>
    public float WalkDistance = 520;

    private FigureView[] people = [];
    private float shownProgress, secondsWithoutProgress = SecondsUntilStandstill, startX;
    private bool isWalking;

    protected override void OnStarted()
    {
        people = [.. Troupe?.GetAllInChildren<FigureView>() ?? []];
        startX = Troupe?.LocalPosition.X ?? 0;
        foreach (var person in people) person.Node.GetOrAdd<EventTrigger>().Clicked += _ => StartRoutine(CoJump(person));
    }

    protected override void Update()
    {
        if (ProgressSource is null || Troupe is null) return;
        var step = (ProgressSource.Progress - shownProgress) * Math.Min(1, World.DeltaTime * Speed);
        shownProgress += step;
        Troupe.LocalPosition = Troupe.LocalPosition with { X = startX + WalkDistance * shownProgress };
        CarpetRoll?.LocalAngles = CarpetRoll.LocalAngles with { Z = -shownProgress * 1800 };
        secondsWithoutProgress = MathF.Abs(step) > 0.00002f ? 0 : secondsWithoutProgress + World.DeltaTime;
        if (isWalking == secondsWithoutProgress < SecondsUntilStandstill) return;
        isWalking = !isWalking;
        foreach (var person in people) person.Play(MotionName);
    }

    private string MotionName => isWalking ? "walk" : "wait";

    private IEnumerator<Wait?> CoJump(FigureView person)
    {
        AudioManager.Instance.PlaySound(SoundId.SE_0195_TitleChara, false, 0, 0);
        person.Play("happy", 0);
        for (var time = 0f; time < JumpTime; time += World.DeltaTime)
        {
            person.Node.LocalPosition = person.Node.LocalPosition with { Y = JumpHeight * MathF.Sin(time / JumpTime * MathF.PI) };
            yield return null;
        }
        person.Node.LocalPosition = person.Node.LocalPosition with { Y = 0 };
        yield return Wait.Until(() => person.NormalizedTime >= 1);
        person.Play(MotionName);
    }
}
