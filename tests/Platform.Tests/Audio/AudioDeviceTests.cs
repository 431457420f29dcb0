/*
 * Checks that a mixer started without any output gets one when a device appears, and loses it when
 * the AudioDevice is disposed.
 */
using Rokkaku.Platform.Audio;
using Rokkaku.Platform.Tests.Windowing;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Tests.Audio;

[Collection(VirtualScreen.OneByOne)]
public class AudioDeviceTests
{
    /// <summary>Lets the sound go to a file. As long as its folder is missing, no output can be opened.</summary>
    [Fact]
    public unsafe void HeadphonesConnectedLaterAreUsed()
    {
        var folder = Directory.CreateTempSubdirectory();
        folder.Delete();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Path.Combine(folder.FullName, "sound"));
        var mixer = new Mixer();
        using (AudioDevice.Open(mixer))
        {
            Assert.False(mixer.HasDevice);
            folder.Create();
            // No real device is plugged in, so the event is pushed by hand. The output need not be
            // open as soon as the event is pushed, hence the wait of up to 30 seconds.
            var connected = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED };
            SDL_PushEvent(&connected);
            Assert.True(SpinWait.SpinUntil(() => mixer.HasDevice, TimeSpan.FromSeconds(30)));
        }
        Assert.False(mixer.HasDevice);
        folder.Delete(true);
    }
}
