using Rokkaku.Platform.Audio;

namespace Rokkaku.Game.Framework.Audio;

public static class WorldMixerExtensions
{
    /// <summary>Returns the mixer of a running game. It is heard through the <see cref="AudioDevice"/> that the program opens on it.</summary>
    public static Mixer GetMixer(this World world) => world.GetOrCreateService(static _ => new Mixer());
}
