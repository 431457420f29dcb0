namespace Rokkaku.Platform.Assets;

/// <summary>A file of a source. Its asset has the file's name up to the first dot; the rest says what it is.</summary>
public sealed record AssetFile(string Path, Func<byte[]> Read)
{
    public string Name { get; } = NameOf(Path);

    public string Kind { get; } = KindOf(Path);

    private static string NameOf(string path)
    {
        var file = System.IO.Path.GetFileName(path);
        var dot = file.IndexOf('.');
        return dot < 0 ? file : file[..dot];
    }

    private static string KindOf(string path)
    {
        var file = System.IO.Path.GetFileName(path);
        var dot = file.IndexOf('.');
        return dot < 0 ? "" : file[dot..].ToLowerInvariant();
    }
}
