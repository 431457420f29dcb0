using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

public static class WorldAudio
{
    /// <summary>The one mixer of a running game. Whoever opens the window opens an <see cref="AudioDevice"/> on it.</summary>
    public static Mixer GetMixer(this World world) => world.Service(static _ => new Mixer());
}
