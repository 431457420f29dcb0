using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Audio;

/// <summary>The machine's loudspeaker, which fetches its sound from a mixer.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private readonly Mixer mixer;
    private readonly float[] buffer = new float[2048];
    private readonly GCHandle self;
    private SDL_AudioStream* stream;

    private AudioDevice(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
    }

    /// <summary>Null on a machine without sound; the mixer stays silent then.</summary>
    public static AudioDevice? Open(Mixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var device = new AudioDevice(mixer);
        if (device.Start()) return device;
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        mixer.HasDevice = false;
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated) self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool Start()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        return mixer.HasDevice = stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint device, SDL_AudioStream* stream, int missing, int total) =>
        ((AudioDevice)GCHandle.FromIntPtr(device).Target!).Fill(stream, missing);

    private void Fill(SDL_AudioStream* into, int bytes)
    {
        for (var samples = bytes / sizeof(float); samples > 0; samples -= buffer.Length)
        {
            var part = buffer.AsSpan(0, Math.Min(samples, buffer.Length));
            mixer.Mix(part);
            fixed (float* data = part) SDL_PutAudioStreamData(into, (nint)data, part.Length * sizeof(float));
        }
    }
}
