using System.IO.Compression;

namespace Rokkaku.GameServer.Files;

/// <summary>Serves the HTML pages, and the pictures for pages and banners. The address of a page is its path in the folder.</summary>
public sealed class PageFiles(string folder, string? pictures)
{
    private const string NotFoundPagePath = "webview/missing.html";
    private const string PicturePathPrefix = "webview/pictures/";

    private static readonly Dictionary<string, string> ContentTypes = new()
    {
        [".html"] = "text/html; charset=utf-8",
        [".png"] = "image/png",
    };

    public static string? ContentTypeOf(string path) => ContentTypes.GetValueOrDefault(Path.GetExtension(path));

    public byte[]? ReadIfExists(string path)
    {
        if (ContentTypeOf(path) is null || !path.Split('/').All(IsSafePathPart)) return null;
        if (path.StartsWith(PicturePathPrefix, StringComparison.Ordinal)) return ReadPictureIfExists(path[PicturePathPrefix.Length..]);
        var file = Path.Combine(folder, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    /// <summary>Returns a page. If it doesn't exist, returns the page that says so.</summary>
    public byte[] ReadPage(string path) => ReadIfExists(path) ?? ReadIfExists(NotFoundPagePath) ?? [];

    private byte[]? ReadPictureIfExists(string name)
    {
        if (pictures is null) return null;
        using var archive = ZipFile.OpenRead(pictures);
        if (archive.GetEntry(name) is not { } entry) return null;
        using var stream = entry.Open();
        var bytes = new byte[entry.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    private static bool IsSafePathPart(string part) =>
        part.Length > 0 && part[0] != '.' && part.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
}
