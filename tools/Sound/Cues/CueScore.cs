using System.Globalization;

namespace Rokkaku.Sound.Cues;

/// <summary>
/// What a cue plays, one sound or several: "skill cutin@0.1" starts "cutin" 0.1 s after "skill"; "again@0.42" at the end makes a loop of 0.42 s.
/// </summary>
public sealed record CueScore(IReadOnlyList<(string Sound, double At)> Parts, double? Loop)
{
    private const string Again = "again";
    private const double Peak = 0.5;

    public static CueScore Parse(string text)
    {
        var parts = text.Split(' ').Select(word => word.Split('@'))
            .Select(w => (Sound: w[0], At: w.Length > 1 ? double.Parse(w[1], CultureInfo.InvariantCulture) : 0)).ToList();
        if (parts[^1].Sound != Again) return new(parts, null);
        return new(parts[..^1], parts[^1].At);
    }

    /// <summary>Returns the mixed sound, and the factor for its volume in the game.</summary>
    public (Recording Sound, double Volume) Render(SoundKit kit)
    {
        if (kit.IsMusic(Parts[0].Sound)) return (kit.Render(Parts[0].Sound), kit.Volume(Parts[0].Sound));
        double[] mix = [];
        foreach (var (sound, at) in Parts) mix = Wave.Add(mix, kit.Render(sound).ChannelData[0], kit.Volume(sound), Wave.SampleCount(at));
        if (Loop is { } seconds) mix = Close(mix, Wave.SampleCount(seconds));
        var peak = Wave.Peak(mix);
        return (new([Wave.Scale(mix, Peak / peak)]), peak / Peak);
    }

    // Cuts a loop to its length. What still rings after its end is added to its start.
    private static double[] Close(double[] mix, int length)
    {
        var loop = new double[length];
        for (var i = 0; i < mix.Length; i++) loop[i % length] += mix[i];
        return loop;
    }
}
