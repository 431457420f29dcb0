using System.Text.Json;

namespace Rokkaku.Platform.Figures;

/// <summary>One movement of a figure: poses at key times, eased in and out between them.</summary>
public sealed class FigureClip
{
    private readonly PoseKeyframe[] keys;

    internal FigureClip(JsonElement clip)
    {
        Title = clip.GetProperty("name").GetString()!;
        Loops = clip.GetProperty("loop").GetBoolean();
        PeakSeconds = clip.GetProperty("peak").GetSingle();
        IsAdditive = clip.TryGetProperty("add", out var add) && add.GetBoolean();
        keys = [.. clip.GetProperty("keys").EnumerateArray().Select(key => new PoseKeyframe(key))];
    }

    public string Title { get; }

    public bool Loops { get; }

    /// <summary>
    /// Whether the angles are added to the figure's own standing pose, as for breathing. If not, they replace those of the standing pose that all
    /// figures share.
    /// </summary>
    public bool IsAdditive { get; }

    /// <summary>The time, in seconds, at which the movement is at its peak, such as when a blow lands. Still pictures show this moment.</summary>
    public float PeakSeconds { get; }

    public float Length => keys[^1].Time;

    /// <summary>
    /// Writes the pose at a time into <paramref name="result"/>. <paramref name="standingPose"/> is the common stance,
    /// <paramref name="ownStandingPose"/> that of this figure.
    /// </summary>
    public void Pose(double seconds, FigurePose standingPose, FigurePose ownStandingPose, FigurePose result)
    {
        var time = (float)(Loops ? seconds % Length : seconds);
        var at = LastKeyAt(time);
        var (from, to) = (keys[at], keys[Math.Min(at + 1, keys.Length - 1)]);
        var blend = Ease(from == to ? 0 : (time - from.Time) / (to.Time - from.Time));
        var rest = IsAdditive ? ownStandingPose : standingPose;
        for (var i = 0; i < result.Values.Length; i++) result.Values[i] = float.Lerp(GetValueAtKey(from, i, rest), GetValueAtKey(to, i, rest), blend);
        result.Mood = GetMoodAtKey(at);
    }

    private int LastKeyAt(float time)
    {
        var at = 0;
        while (at + 1 < keys.Length && keys[at + 1].Time <= time + 1e-6f) at++;
        return at;
    }

    private float GetValueAtKey(PoseKeyframe key, int index, FigurePose rest)
    {
        if (key.Values[index] is not { } value) return rest.Values[index];
        return IsAdditive && index != FigurePose.SquashValueIndex ? rest.Values[index] + value : value;
    }

    private string GetMoodAtKey(int at)
    {
        while (at > 0 && keys[at].Mood is null) at--;
        return keys[at].Mood ?? "";
    }

    private static float Ease(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    private sealed class PoseKeyframe
    {
        public PoseKeyframe(JsonElement key)
        {
            Time = key.GetProperty("t").GetSingle();
            Mood = key.TryGetProperty("face", out var face) ? face.GetString() : null;
            Values = [.. FigurePose.ValueNames.Select(name => key.TryGetProperty(name, out var value) ? value.GetSingle() : (float?)null)];
        }

        public float Time { get; }

        public string? Mood { get; }

        public float?[] Values { get; }
    }
}
