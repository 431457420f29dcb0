using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>A request for an asset. Check IsDone in each frame until it is true: the check also loads the asset. Then call GetAsset.</summary>
public sealed class ResourceWrapper
{
    private readonly Func<IAsset?>? loadAsset;
    private readonly long requestFrame;
    private IAsset? asset;
    private bool isLoaded;

    public ResourceWrapper() { }

    internal ResourceWrapper(Func<IAsset?> load)
    {
        this.loadAsset = load;
        requestFrame = World.Current.Frame;
    }

    public bool IsValid => loadAsset is not null;

    public bool IsDone
    {
        get
        {
            // Never loads in the frame of the request. So a caller who waits for each asset before requesting the next gets at most one per frame.
            if (loadAsset is null || isLoaded || World.Current.Frame <= requestFrame) return isLoaded;
            asset = loadAsset();
            return isLoaded = true;
        }
    }

    /// <summary>Returns the asset if it is loaded and of this type, otherwise null.</summary>
    public T? GetAsset<T>() where T : class, IAsset => isLoaded ? asset as T : null;
}
