/*
 * Turns the name of an effect or voice into one channel of samples. Render sends names that start
 * with "talk_" to a voice and others to an effect's layers, and Finish trims and levels either
 * result. Volume looks the name up by the same rules, as that factor isn't part of the samples.
 */
namespace Rokkaku.Sound.Scores;

/// <summary>All sound effects and voices, by names like "ok", "fold_3" (the third pitch of "fold") and "talk_hinoko_win".</summary>
public sealed record EffectBook(Dictionary<string, EffectScore> Effects, Dictionary<string, VoiceScore> Voices)
{
    private const double EffectPeak = 0.5;
    private const string Talk = "talk_";

    public IEnumerable<string> Names =>
    [
        .. Effects.SelectMany(e => e.Value.Steps is { } steps ? steps.Select((_, i) => $"{e.Key}_{i + 1}") : [e.Key]),
        .. Voices.SelectMany(v => v.Value.Say.Keys.Select(take => $"{Talk}{v.Key}_{take}")),
    ];

    public double[] Render(string name) => Finish(name.StartsWith(Talk) ? Speak(name) : Play(name));

    /// <summary>Returns the factor for a sound's volume in the game.</summary>
    public double Volume(string name) => name.StartsWith(Talk) ? Voices[name.Split('_')[1]].Volume : Find(name).Score.Volume;

    /// <summary>
    /// Splits at each underscore, so neither voice nor take may contain one: "talk_hinoko_win"
    /// gives "hinoko" and "win".
    /// </summary>
    private double[] Speak(string name) => Voices[name.Split('_')[1]].Speak(name.Split('_')[2]);

    private double[] Play(string name)
    {
        var (score, up) = Find(name);
        double[] sound = [];
        foreach (var layer in score.Layers) sound = layer.AddTo(sound, up);
        if (score.Room > 0) sound = WithRoom(sound, score.Room);
        // Scaled to a peak of 1 first, so the saturation doesn't depend on how loud the layers add
        // up.
        return score.Warm > 0 ? Wave.Saturate(Wave.Scale(sound, 1 / Wave.Peak(sound)), score.Warm) : sound;
    }

    /// <summary>
    /// An exact key wins and isn't shifted. Otherwise the number after the last underscore counts
    /// from 1: "fold_3" takes Steps[2] of "fold".
    /// </summary>
    private (EffectScore Score, int Up) Find(string name)
    {
        if (Effects.TryGetValue(name, out var score)) return (score, 0);
        var end = name.LastIndexOf('_');
        score = Effects[name[..end]];
        return (score, score.Steps![int.Parse(name[(end + 1)..]) - 1]);
    }

    private static double[] WithRoom(double[] sound, double much)
    {
        // Lets the echo ring on after the sound.
        Array.Resize(ref sound, sound.Length + Wave.SampleCount(0.4));
        var ears = Room.Reverb(sound, 0.4);
        for (var i = 0; i < sound.Length; i++) sound[i] += much * (ears[0][i] + ears[1][i]);
        return sound;
    }

    /// <summary>Removes tones too low for small loudspeakers, cuts the silence at both ends and all after 2 s, and sets the peak.</summary>
    private static double[] Finish(double[] sound)
    {
        const int Longest = 2 * Wave.Rate;
        sound = Filter.HighPass(sound, 35);
        var peak = Wave.Peak(sound);
        // The start needs 4% of the peak, the end only 0.2%, which keeps quiet decays.
        var start = Array.FindIndex(sound, x => Math.Abs(x) > peak / 25);
        var end = Array.FindLastIndex(sound, x => Math.Abs(x) > peak / 500);
        var rest = sound[start..Math.Min(end, start + Longest - 1)];
        // A sound cut off at 2 s may still be ringing, so it fades for longer.
        Wave.Fade(rest, start > 40 ? 0.001 : 0, end > start + Longest ? 0.15 : 0.01);
        return Wave.Scale(rest, EffectPeak / peak);
    }
}
