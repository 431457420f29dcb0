/*
 * Checks the Mixer through its output samples and the status of its sources. Play starts a cue,
 * and time then passes either through Mix, which returns samples, or through AdvanceWithoutDevice,
 * which takes seconds. Most cues are a constant tone, so that one sample is enough to read the
 * volume.
 */
using Rokkaku.Platform.Audio;

namespace Rokkaku.Platform.Tests.Audio;

public class MixerTests
{
    private readonly Mixer mixer = new();

    [Fact]
    public void WithoutADeviceTimeStillPasses()
    {
        var source = Play(Tone(seconds: 1));
        Assert.Equal(AudioStatus.Preparing, source.Status);
        mixer.AdvanceWithoutDevice(0.9);
        Assert.Equal(AudioStatus.Playing, source.Status);
        mixer.AdvanceWithoutDevice(0.2);
        Assert.Equal(AudioStatus.Ended, source.Status);
    }

    /// <summary>
    /// 1200 cents are an octave, so the one-second tone runs twice as fast and ends after 0.5 s:
    /// still playing at 0.4, over at 0.51. Starting at 700 ms leaves 0.3 s.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.9)]
    [InlineData(1200, 0, 0.4)]
    [InlineData(0, 700, 0.2)]
    public void PitchAndStartTimeBringTheEndNearer(float pitch, int start, double stillPlaying)
    {
        var source = new AudioSource(mixer) { Cue = Tone(seconds: 1), PitchCents = pitch, StartMilliseconds = start };
        source.Play();
        mixer.AdvanceWithoutDevice(stillPlaying);
        Assert.True(source.IsPlaying);
        mixer.AdvanceWithoutDevice(0.11);
        Assert.Equal(AudioStatus.Ended, source.Status);
    }

    [Fact]
    public void ALoopGoesOnFromItsStart()
    {
        var steps = new short[400];
        for (var i = 0; i < steps.Length; i++) steps[i] = (short)(i * 10);
        var source = new AudioSource(mixer) { Cue = Cue(steps) with { LoopStart = 100, LoopEnd = 300 }, Loop = true };
        source.Play();
        var output = Mix(700);
        // The loop is 200 frames long, so frame 650 is two rounds after frame 250. The samples
        // rise steadily, so equal output means the same place in the cue.
        Assert.Equal(output[250 * 2], output[650 * 2]);
        Assert.NotEqual(0, output[650 * 2]);
        Assert.Equal(AudioStatus.Playing, source.Status);
    }

    [Fact]
    public void StoppingFadesOutAndLeavesTheSourceFreeAtOnce()
    {
        var source = Play(Tone(seconds: 1));
        Mix(100);
        source.Stop(0.1f);
        Assert.Equal(AudioStatus.Stop, source.Status);
        // The status is Stop at once, yet the sound goes on for the 0.1 s of the fade, which this
        // call covers in full. What is mixed after it must be silent.
        var tail = Mix(Mixer.Rate / 10);
        Assert.True(tail[0] > tail[2205 * 2] && tail[Mixer.Rate / 20 * 2] > 0);
        Assert.All(Mix(100), x => Assert.Equal(0, x));
    }

    [Fact]
    public void PannedSoundsMoveToOneEar()
    {
        Play(Tone(seconds: 1), pan: 1);
        var output = Mix(10);
        Assert.True(output[1] > 0.2f && Math.Abs(output[0]) < 1e-6f);
    }

    [Fact]
    public void TheSameSoundWithin40MsIsHeardOnceButBothPlay()
    {
        var cue = Tone(seconds: 1);
        Play(cue);
        var once = Mix(Mixer.Rate / 100)[0];
        var second = Play(cue);
        // The second sound begins 10 ms after the first and adds nothing to the level, though it
        // counts as playing. The third comes 2000 frames later and is heard, so the level doubles;
        // it would be threefold if the second had joined in.
        Assert.Equal(once, Mix(2000)[0]);
        Assert.Equal(AudioStatus.Playing, second.Status);
        Play(cue);
        Assert.Equal(once * 2, Mix(10)[0], 1e-4f);
    }

    [Fact]
    public void OfTooManyEffectsTheOldestQuietOneGoesButNoLoop()
    {
        var loop = new AudioSource(mixer) { Cue = Tone(seconds: 9), Volume = 0.01f, Loop = true };
        loop.Play();
        var loud = Play(Tone(seconds: 9));
        var quiet = Play(Tone(seconds: 9), volume: 0.1f);
        var music = Play(Tone(seconds: 9) with { Category = CueCategory.Music }, volume: 0.01f);
        // Counting starts at 3 because the loop, the loud and the quiet sound take places, while
        // music does not. The next effect is one too many. The loop is older and quieter still but
        // is spared, so the quiet one goes.
        for (var i = 3; i < Mixer.EffectLimit; i++) Play(Tone(seconds: 9), volume: 0.1f);
        mixer.AdvanceWithoutDevice(0.1);
        Assert.True(quiet.IsPlaying);

        Play(Tone(seconds: 9));
        Assert.Equal([true, true, false, true], [loop.IsPlaying, loud.IsPlaying, quiet.IsPlaying, music.IsPlaying]);
    }

    [Fact]
    public void MixingAllocatesNothingAndStaysInBounds()
    {
        for (var i = 0; i < 12; i++) Play(Tone(seconds: 2));
        var output = new float[2048];
        // Mixed once before measuring, so that anything set up on first use is not counted.
        mixer.Mix(output);
        Assert.Equal(0, Allocations.Measure(() =>
        {
            for (var i = 0; i < 50; i++) mixer.Mix(output);
        }));
        // Twelve tones of about 0.49 add up to almost 6, so the mixer has to limit them to 1.
        Assert.All(output, x => Assert.InRange(x, 0.9f, 1f));
    }

    [Theory]
    [InlineData("")]
    [InlineData("RIFF    ")]
    [InlineData("CUES    ")]
    [InlineData("CUES\u0008\0\0\0\u0001\0\0\0\u0001a\0\u0001\0\0\0\0\0\0\0\0\u0009\0\0\0\u0008\0\0\0\u007f\0\0\0")]
    public void BytesThatAreNoCueSheetAreRefused(string bytes) =>
        Assert.Throws<InvalidDataException>(() => CueSheet.Read("Bad", System.Text.Encoding.Latin1.GetBytes(bytes)));

    private static Cue Tone(double seconds) => Cue([.. Enumerable.Repeat((short)16000, (int)(seconds * Mixer.Rate))]);

    private static Cue Cue(short[] samples) =>
        new("Tone", CueCategory.Effect, 1, 0, samples.Length, new(1, samples));

    private AudioSource Play(Cue cue, float volume = 1, float pan = 0)
    {
        var source = new AudioSource(mixer) { Cue = cue, Volume = volume, Pan = pan };
        source.Play();
        return source;
    }

    /// <summary>
    /// Returns left and right samples in turn, so frame n is at n * 2 and n * 2 + 1. Each call goes
    /// on where the last one ended.
    /// </summary>
    private float[] Mix(int frames)
    {
        var output = new float[frames * 2];
        mixer.Mix(output);
        return output;
    }
}
