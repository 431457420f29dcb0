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

    /// <summary>How long to wait after a device was connected or removed: the system may need this time to choose its new default output.</summary>
    private static readonly TimeSpan ConnectionDelay = TimeSpan.FromSeconds(1);

    private readonly Mixer mixer;
    private readonly Lock streamLock = new();
    private readonly float[] buffer = new float[2048];
    private readonly GCHandle self;
    private SDL_AudioStream* stream;
    private SDL_AudioDeviceID output;
    private bool isDisposed;

    private AudioDevice(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        UnusedMemory.CollectionStartedOrEnded += OnGarbageCollection;
        SDL_AddEventWatch(&OnEvent, GCHandle.ToIntPtr(self));
    }

    /// <summary>
    /// Opens the audio output. If there is none, the sounds run on in silence until headphones or loudspeakers are connected. Returns null if the
    /// system has no support for sound.
    /// </summary>
    public static AudioDevice? Open(Mixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        // The usual buffer of about 20 ms may run out while the cores are busy.
        if (SDL_GetCurrentAudioDriver() == "pulseaudio") SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        var device = new AudioDevice(mixer);
        device.OpenOutput();
        return device;
    }

    public void Dispose()
    {
        UnusedMemory.CollectionStartedOrEnded -= OnGarbageCollection;
        SDL_RemoveEventWatch(&OnEvent, GCHandle.ToIntPtr(self));
        // OnGarbageCollection or OpenOutput may be running on another thread.
        lock (streamLock)
        {
            mixer.HasDevice = false;
            isDisposed = true;
            if (stream is not null) SDL_DestroyAudioStream(stream);
            stream = null;
        }
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>
    /// Opens the system's default output. If the default changes later, the stream follows by itself. While SDL knows no default, uses any output
    /// until it is removed: SDL may not notice a new default if there was none when the program started.
    /// </summary>
    private void OpenOutput()
    {
        lock (streamLock)
        {
            if (isDisposed || output == SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK || TryOpen(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK)) return;
            using var connected = SDL_GetAudioPlaybackDevices();
            SDL_AudioDeviceID[] outputs = [.. Enumerable.Range(0, connected?.Count ?? 0).Select(i => connected![i])];
            if (outputs.Contains(output)) return;
            foreach (var other in outputs)
                if (TryOpen(other)) return;
        }
    }

    private bool TryOpen(SDL_AudioDeviceID wanted)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var opened = SDL_OpenAudioDeviceStream(wanted, &format, &Fill, GCHandle.ToIntPtr(self));
        if (opened is null) return false;
        if (stream is not null) SDL_DestroyAudioStream(stream);
        output = wanted;
        stream = opened;
        return mixer.HasDevice = SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint self, SDL_Event* happened)
    {
        if (happened->Type is not (SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED)) return true;
        var device = (AudioDevice)GCHandle.FromIntPtr(self).Target!;
        Task.Delay(ConnectionDelay).ContinueWith(_ => device.OpenOutput(), TaskScheduler.Default);
        return true;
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
