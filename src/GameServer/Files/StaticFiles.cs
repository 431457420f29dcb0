/*
 * Sends a path to the bundle folder or to the pages, then writes what comes back: bytes from
 * memory, a file from disk, or status 404 if there is neither.
 */
namespace Rokkaku.GameServer.Files;

/// <summary>Serves the files that clients fetch without a login: bundles, pages and pictures.</summary>
public sealed class StaticFiles(GameServerOptions options)
{
    private const string BundlePathPrefix = "AssetBundles/";

    private readonly BundleFiles bundles = new(options.BundleFolder ?? Path.Combine(options.ContentFolder, "bundles"));

    public PageFiles Pages { get; } = new(Path.Combine(options.ContentFolder, "pages"), options.PagePicturesFile);

    public async Task AnswerAsync(HttpContext http, string path)
    {
        // Only the part after the last slash names the bundle, so "AssetBundles/x/y" looks up "y".
        var (text, file) = path.StartsWith(BundlePathPrefix, StringComparison.Ordinal)
            ? bundles.Find(path[(path.LastIndexOf('/') + 1)..])
            : (Pages.ReadIfExists(path), null);
        // Set before the body, since headers can't change once it is being sent.
        http.Response.ContentType = PageFiles.ContentTypeOf(path) ?? "application/octet-stream";
        if (text is not null) await http.Response.Body.WriteAsync(text);
        else if (file is not null) await SendAsync(http, file);
        else http.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    private static async Task SendAsync(HttpContext http, string file)
    {
        http.Response.ContentLength = new FileInfo(file).Length;
        await http.Response.SendFileAsync(file);
    }
}
