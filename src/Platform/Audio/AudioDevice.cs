using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Audio;

/// <summary>The computer's audio output, which fetches its sound from a mixer.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    /// <summary>How much sound is mixed in advance before the game starts a garbage collection: half a second, in bytes.</summary>
    private const int GarbageCollectionBufferBytes = Mixer.Rate / 2 * 2 * sizeof(float);

    private readonly Mixer mixer;
    private readonly Lock streamLock = new();
    private readonly float[] buffer = new float[2048];
    private readonly GCHandle self;
    private SDL_AudioStream* stream;

    private AudioDevice(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
    }

    /// <summary>Opens the audio output. Returns null on a computer without sound: the mixer then stays silent.</summary>
    public static AudioDevice? Open(Mixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        // The usual buffer of about 20 ms may run out while the cores are busy.
        if (SDL_GetCurrentAudioDriver() == "pulseaudio") SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        var device = new AudioDevice(mixer);
        if (device.Start()) return device;
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        mixer.HasDevice = false;
        UnusedMemory.CollectionStartedOrEnded -= OnGarbageCollection;
        // OnGarbageCollection may be running on another thread.
        lock (streamLock)
        {
            if (stream is not null) SDL_DestroyAudioStream(stream);
            stream = null;
        }
        if (self.IsAllocated) self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool Start()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        UnusedMemory.CollectionStartedOrEnded += OnGarbageCollection;
        return mixer.HasDevice = stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>
    /// Mixes sound in advance before the game starts a garbage collection, and stops the device's callback until the collection has ended. A
    /// collection may stop all threads of the runtime: the callback would have to wait, and the sound would break off.
    /// </summary>
    private void OnGarbageCollection(bool begins)
    {
        lock (streamLock)
        {
            if (stream is null) return;
            SDL_LockAudioStream(stream);
            if (begins) Fill(stream, GarbageCollectionBufferBytes, mixer.Clone());
            else
            {
                // Advances the mixer by what was heard during the collection. What is still queued is mixed again, as other sounds may play by now.
                Fill(stream, GarbageCollectionBufferBytes - SDL_GetAudioStreamQueued(stream), mixer);
                SDL_ClearAudioStream(stream);
            }
            SDL_SetAudioStreamGetCallback(stream, begins ? null : &Fill, GCHandle.ToIntPtr(self));
            SDL_UnlockAudioStream(stream);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int missing, int total)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(self).Target!;
        device.Fill(stream, missing, device.mixer);
    }

    private void Fill(SDL_AudioStream* into, int bytes, Mixer from)
    {
        for (var samples = bytes / sizeof(float); samples > 0; samples -= buffer.Length)
        {
            var part = buffer.AsSpan(0, Math.Min(samples, buffer.Length));
            from.Mix(part);
            fixed (float* data = part) SDL_PutAudioStreamData(into, (nint)data, part.Length * sizeof(float));
        }
    }
}
