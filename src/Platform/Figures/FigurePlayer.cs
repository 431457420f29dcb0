namespace Rokkaku.Platform.Figures;

/// <summary>Moves one figure: from one movement softly into the next.</summary>
public sealed class FigurePlayer
{
    private const float BlendTime = 0.12f;

    private readonly FigureMovements _movements;
    private readonly FigurePose _own;
    private readonly FigurePose _before = new();
    private FigureClip? _clip;
    private float _seconds, _blended = BlendTime;

    public FigurePlayer(FigureMovements movements, FigureSheet sheet)
    {
        _movements = movements;
        _own = movements.Stand.With(sheet.Stance);
        Pose.CopyFrom(_own);
    }

    public FigurePose Pose { get; } = new();

    /// <summary>Passes of the movement, counting on past 1. What has none is done.</summary>
    public float NormalizedTime => _clip is { Length: > 0 } clip ? _seconds / clip.Length : 1;

    public float Length => _clip?.Length ?? 0;

    /// <summary>Starts a movement at a share of its length; false when nobody knows it.</summary>
    public bool Play(string movement, float time)
    {
        _blended = _clip is null ? BlendTime : 0;
        _before.CopyFrom(Pose);
        _clip = _movements.Clips.GetValueOrDefault(movement);
        _seconds = time * Length;
        return _clip is not null;
    }

    /// <summary>The next movement starts without a blend.</summary>
    public void Forget() => _clip = null;

    public void Advance(float seconds)
    {
        _seconds += seconds;
        _blended += seconds;
        if (_clip is null) return;
        _clip.Pose(_seconds, _movements.Stand, _own, Pose);
        // Who is stopped right at the start shows the movement's first moment, not the last one's end.
        if (_blended > 0 && _blended < BlendTime) Pose.BlendFrom(_before, _blended / BlendTime);
    }
}
