namespace Rokkaku.Platform.Figures;

/// <summary>Moves one figure: from one movement softly into the next.</summary>
public sealed class FigurePlayer
{
    private const float BlendTime = 0.12f;

    private readonly FigureMovements movements;
    private readonly FigurePose own;
    private readonly FigurePose before = new();

    /// <summary>How far it is ahead in its breath, as a share: those who stand together don't breathe in step.</summary>
    private readonly float ahead;

    private FigureClip? clip;
    private double played;
    private float blended = BlendTime;

    public FigurePlayer(FigureMovements movements, FigureSheet sheet)
    {
        this.movements = movements;
        own = movements.Stand.With(sheet.Stance);
        ahead = sheet.Name.Aggregate(0, static (sum, letter) => ((sum * 31) + letter) % 101) / 101f;
        Pose.CopyFrom(own);
    }

    public FigurePose Pose { get; } = new();

    /// <summary>Passes of the movement, counting on past 1. What has none is done.</summary>
    public float NormalizedTime => Length > 0 ? (float)(played / Length) : 1;

    public float Length => clip?.Length ?? 0;

    /// <summary>The share of the movement at which it is at its best.</summary>
    public float PeakTime => Length > 0 ? clip!.Peak / Length : 0;

    /// <summary>Starts a movement at a share of its length; false when nobody knows it.</summary>
    public bool Play(string movement, float time)
    {
        blended = clip is null ? BlendTime : 0;
        before.CopyFrom(Pose);
        clip = movements.Clips.GetValueOrDefault(movement);
        played = time * Length;
        return clip is not null;
    }

    /// <summary>The next movement starts without a blend.</summary>
    public void Forget() => clip = null;

    public void Advance(float seconds)
    {
        played += seconds;
        blended += seconds;
        if (clip is null) return;
        clip.Pose(played + (clip.IsRest ? ahead * clip.Length : 0), movements.Stand, own, Pose);
        // Who is stopped right at the start shows the movement's first moment, not the last one's end.
        if (blended > 0 && blended < BlendTime) Pose.BlendFrom(before, blended / BlendTime);
    }
}
