using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Framework.Resources;

/// <summary>The downloaded content. For now everything is built in, so there is nothing to wait for.</summary>
public static class AssetBundleManager
{
    public static bool IsReady => false;

    public static bool Initialized => true;

    public static bool BaseLoadComplete => true;

    public static T? Find<T>(string name) where T : class, IAsset => null;
}
