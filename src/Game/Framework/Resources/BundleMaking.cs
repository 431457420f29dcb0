namespace Rokkaku.Game.Framework.Resources;

/// <summary>
/// This machine makes the bundles itself, while somebody looks at the title, reads the terms and thinks of a name. A service of the
/// world; where another server hands the bundles out there is none.
/// </summary>
public sealed class BundleMaking
{
    private volatile float progress;

    /// <param name="make">Makes what has changed, and tells how much is done, from 0 to 1; nothing when there is nothing to do.</param>
    public BundleMaking(Action<Action<float>> make) => Work = Task.Run(() => make(share => progress = share));

    /// <summary>Fails with the reason why they can't be made.</summary>
    public Task Work { get; }

    public float Progress => progress;

    public bool IsDone => Work.IsCompletedSuccessfully;

    /// <summary>There is something to make, and it isn't done.</summary>
    public bool TakesLong => progress > 0 && !IsDone;
}
