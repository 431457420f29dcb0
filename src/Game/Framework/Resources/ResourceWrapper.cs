using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>An asset on its way. Ask IsDone once a frame, then take it.</summary>
public sealed class ResourceWrapper
{
    private readonly Func<IAsset?>? load;
    private readonly long startFrame;
    private IAsset? asset;
    private bool isLoaded;

    public ResourceWrapper() { }

    internal ResourceWrapper(Func<IAsset?> load)
    {
        this.load = load;
        startFrame = World.Current.Frame;
    }

    public bool IsValid => load is not null;

    public bool IsDone
    {
        get
        {
            // Never in the frame that asks for it, so that several loads spread over frames.
            if (load is null || isLoaded || World.Current.Frame <= startFrame) return isLoaded;
            asset = load();
            return isLoaded = true;
        }
    }

    /// <summary>The asset once it is there, if it is of this kind.</summary>
    public T? GetAsset<T>() where T : class, IAsset => isLoaded ? asset as T : null;
}
