namespace Rokkaku.Game.Framework.Audio;

/// <summary>A sound that goes on until this is disposed of, and no longer than its owner is there.</summary>
internal sealed class SoundLoop(Component owner, SourcePool sources, int index, SoundId sound) : IDisposable
{
    /// <summary>Asked in each frame: whoever is switched off can't end it any more.</summary>
    public bool IsOver()
    {
        if (!owner.IsActive) Dispose();
        return !sources.IsPlaying(index, sound);
    }

    public void Dispose() => sources.Stop(index, sound);
}
