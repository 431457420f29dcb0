namespace Rokkaku.Game.Framework.Audio;

/// <summary>A looped sound. It stops when this object is disposed of, or its owner is gone or switched off.</summary>
internal sealed class LoopingSound(Component owner, SourcePool sources, int index, SoundId sound) : IDisposable
{
    /// <summary>Stops the sound if its owner is gone or switched off. Returns whether the sound has ended. Called in each frame.</summary>
    public bool UpdateAndCheckEnd()
    {
        if (!owner.IsActive) Dispose();
        return !sources.IsPlaying(index, sound);
    }

    public void Dispose() => sources.StopSource(index, sound);
}
