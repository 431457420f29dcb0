namespace Rokkaku.Platform.Figures;

/// <summary>Plays the movements of one figure, and blends between them.</summary>
public sealed class FigurePlayer
{
    private const float BlendSeconds = 0.12f;

    private readonly FigureMovements movements;
    private readonly FigurePose ownStandingPose;
    private readonly FigurePose previousPose = new();

    /// <summary>The head start of the figure's breathing, as a fraction of a breath. It differs between most figures.</summary>
    private readonly float breathingOffset;

    private FigureClip? clip;
    private double playedSeconds;
    private float elapsedBlendSeconds = BlendSeconds;

    public FigurePlayer(FigureMovements movements, FigureDescription description)
    {
        this.movements = movements;
        ownStandingPose = movements.StandingPose.With(description.Stance);
        breathingOffset = description.Name.Aggregate(0, static (sum, letter) => ((sum * 31) + letter) % 101) / 101f;
        Pose.CopyValuesFrom(ownStandingPose);
    }

    public FigurePose Pose { get; } = new();

    /// <summary>The played share of the movement; 1 or more once it has ended or repeats. Without a movement it is 1.</summary>
    public float NormalizedTime => Length > 0 ? (float)(playedSeconds / Length) : 1;

    public float Length => clip?.Length ?? 0;

    /// <summary>The peak of the movement (see <see cref="FigureClip.PeakSeconds"/>) as a fraction of its length.</summary>
    public float NormalizedPeakTime => Length > 0 ? clip!.PeakSeconds / Length : 0;

    /// <summary>Starts a movement at a fraction of its length. If there is none of that name, stops the current one and returns false.</summary>
    public bool Play(string movement, float time)
    {
        elapsedBlendSeconds = clip is null ? BlendSeconds : 0;
        previousPose.CopyValuesFrom(Pose);
        clip = movements.Clips.GetValueOrDefault(movement);
        playedSeconds = time * Length;
        return clip is not null;
    }

    /// <summary>Stops the movement, but keeps the figure's pose. The next movement starts without a blend.</summary>
    public void Stop() => clip = null;

    public void Advance(float seconds)
    {
        playedSeconds += seconds;
        elapsedBlendSeconds += seconds;
        if (clip is null) return;
        clip.Pose(playedSeconds + (clip.IsAdditive ? breathingOffset * clip.Length : 0), movements.StandingPose, ownStandingPose, Pose);
        // Doesn't blend before any time has passed: a figure that is paused as soon as it starts a movement must already show that movement.
        if (elapsedBlendSeconds > 0 && elapsedBlendSeconds < BlendSeconds) Pose.BlendFrom(previousPose, elapsedBlendSeconds / BlendSeconds);
    }
}
