using System.Globalization;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Audio;
using Rokkaku.Sound;

namespace Rokkaku.Content;

/// <summary>Records the sound while pictures are taken, and prints when each cue has begun. The word "heard" asks for it.</summary>
internal static class SoundTrack
{
    public const string Word = "heard";

    public static void Begin(World world) => world.GetMixer().Recording = new MixerRecording();

    public static void Write(World world, string picture)
    {
        if (world.GetMixer().Recording is not { } tape) return;
        new Recording([.. Enumerable.Range(0, 2).Select(
                ear => tape.Samples.Where((_, i) => i % 2 == ear).Select(static sample => (double)sample).ToArray())], Mixer.Rate)
            .Save(Path.ChangeExtension(picture, "wav"));
        foreach (var (seconds, cue) in tape.Cues) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{seconds:0.00} {cue}"));
    }
}
