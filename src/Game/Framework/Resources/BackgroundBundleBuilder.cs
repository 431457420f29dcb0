namespace Rokkaku.Game.Framework.Resources;

/// <summary>
/// Makes the bundles on this machine in the background, while the game already runs. It is a service of the world, but only if the game server
/// runs inside this program.
/// </summary>
public sealed class BackgroundBundleBuilder
{
    private volatile float buildProgress;

    /// <param name="make">Makes the bundles that have changed, and reports the progress from 0 to 1. If there are none it reports nothing.</param>
    public BackgroundBundleBuilder(Action<Action<float>> make) => BuildTask = Task.Run(() => make(share => buildProgress = share));

    /// <summary>The background task. If the bundles can't be made, it fails with the reason.</summary>
    public Task BuildTask { get; }

    public float BuildProgress => buildProgress;

    public bool IsDone => BuildTask.IsCompletedSuccessfully;

    /// <summary>Whether bundles are being made. False until the first progress is reported, as there may be none to make.</summary>
    public bool IsBuilding => buildProgress > 0 && !IsDone;
}
