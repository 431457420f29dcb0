using Rokkaku.Game.Framework.Resources;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.MasterData;

/// <summary>Loads assets by name, from the downloaded bundles or the built-in content.</summary>
public sealed partial class ResourceManager : EngineSingleton<ResourceManager>
{
    private bool isBuiltInAssetReady;

    public static bool IsBuiltInAssetReady => Instance.isBuiltInAssetReady;

    public static T? LoadAsset<T>(string? name, bool builtinOnly = false) where T : class, IAsset
    {
        if (string.IsNullOrEmpty(name)) return null;
        return World.Current.Assets.TryLoad<T>(name, builtinOnly || !AssetBundleManager.IsReady);
    }

    public static ResourceWrapper? LoadAssetAsync<T>(string? name, bool builtinOnly = false) where T : class, IAsset =>
        string.IsNullOrEmpty(name) ? null : new ResourceWrapper(() => LoadAsset<T>(name, builtinOnly));

    public static T? LoadResource<T>(string name) where T : class, IAsset => World.Current.Assets.TryLoad<T>(name, builtInOnly: true);

    /// <summary>Marks the built-in assets as ready, since they need no loading.</summary>
    public IEnumerator<Wait?> CoSetupBuiltIn(bool force)
    {
        isBuiltInAssetReady = true;
        yield break;
    }
}
