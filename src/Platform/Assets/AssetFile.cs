namespace Rokkaku.Platform.Assets;

/// <summary>A file of an asset source. Its name up to the first dot is the asset's name; the rest is its extension, like ".png".</summary>
public sealed record AssetFile(string Path, Func<byte[]> Read)
{
    public string AssetName { get; } = GetAssetName(Path);

    public string Extension { get; } = System.IO.Path.GetFileName(Path)[GetAssetName(Path).Length..].ToLowerInvariant();

    private static string GetAssetName(string path) => System.IO.Path.GetFileName(path).Split('.', 2)[0];
}
