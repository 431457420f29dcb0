namespace Rokkaku.GameServer.Files;

/// <summary>Serves the pages for reading and their pictures, which lie in the content folder as they are addressed.</summary>
public sealed class PageShelf(string folder)
{
    private const string Missing = "webview/missing.html";

    private static readonly Dictionary<string, string> Types = new()
    {
        [".html"] = "text/html; charset=utf-8",
        [".png"] = "image/png",
        [".svg"] = "image/svg+xml",
    };

    public static string? TypeOf(string path) => Types.GetValueOrDefault(Path.GetExtension(path));

    public string? Find(string path)
    {
        if (TypeOf(path) is null || !path.Split('/').All(IsPlain))
            return null;
        var file = Path.Combine(folder, path);
        return File.Exists(file) ? file : null;
    }

    /// <summary>The page, or the one that says that there is none.</summary>
    public byte[] ReadPage(string path) => (Find(path) ?? Find(Missing)) is { } file ? File.ReadAllBytes(file) : [];

    private static bool IsPlain(string part) =>
        part.Length > 0 && part[0] != '.' && part.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
}
