/*
 * Turns a bundle's platform into text through two independent lookups, which both answer "none"
 * for Unknown, None and undefined values.
 */
namespace Rokkaku.Game.Framework.Resources;

/// <summary>The platform for which bundles were made.</summary>
public enum AssetBundleType { Unknown = -1, None, Windows, OSX, iOS, AndroidAtc, AndroidDxt, AndroidPvr }

public static class AssetBundleTypeExtension
{
    /// <summary>
    /// Unlike GetManifestName, this keeps the three Android kinds apart.
    /// </summary>
    public static string GetUrlContext(this AssetBundleType type) => type switch
    {
        AssetBundleType.Windows => "win",
        AssetBundleType.OSX => "osx",
        AssetBundleType.iOS => "ios",
        AssetBundleType.AndroidAtc => "aatc",
        AssetBundleType.AndroidDxt => "adxt",
        AssetBundleType.AndroidPvr => "apvr",
        _ => "none",
    };

    /// <summary>
    /// Windows, OSX and iOS return the enum member's own name, so renaming a member changes the
    /// result.
    /// </summary>
    public static string GetManifestName(this AssetBundleType type) => type switch
    {
        AssetBundleType.Windows or AssetBundleType.OSX or AssetBundleType.iOS => type.ToString(),
        AssetBundleType.AndroidAtc or AssetBundleType.AndroidDxt or AssetBundleType.AndroidPvr => "Android",
        _ => "none",
    };
}
