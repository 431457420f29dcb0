/*
 * Checks which files the server hands out over HTTP: bundles with their checksums, web pages and
 * the pictures in them. Tests write the files first and then request them: Get returns the text
 * and fails on an error status, Ask returns just the status, and Post sends the request through a
 * TestClient. Several tests ask for files that exist or are named outside the open folders, and
 * expect 404.
 */
using System.IO.Compression;
using System.Net;
using System.Text.Json.Nodes;
using Rokkaku.GameServer.Files;

namespace Rokkaku.GameServer.Tests;

public sealed class StaticFilesTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly HttpClient http = new();

    public void Dispose()
    {
        http.Dispose();
        server.Dispose();
    }

    [Fact]
    public void OneChangedBundleIsKnownByItsChecksum()
    {
        server.Write("bundles/fonts", "letters");
        server.Write("bundles/sounds_keep", "drums");
        server.Write("bundles/notes.txt", "no bundle");
        var before = Index();
        // The file notes.txt lies in the same folder but must not appear in the index.
        Assert.Equal(["fonts", "sounds_keep"], before.Keys);
        Assert.Equal($"CRC: {before["fonts"]}\n", Get("AssetBundles/20250218/Android/fonts.manifest?t=1"));
        Assert.Equal("letters", Get("AssetBundles/Android/fonts"));

        server.Write("bundles/fonts", "other letters");
        // The manifest must have the new checksum before the index is read again, because a client may be in the middle of a download.
        var told = Get("AssetBundles/20250218/Android/fonts.manifest");
        var after = Index();
        Assert.Equal($"CRC: {after["fonts"]}\n", told);
        Assert.NotEqual(before["fonts"], after["fonts"]);
        // A change to one bundle leaves the checksum of the other as it was.
        Assert.Equal(before["sounds_keep"], after["sounds_keep"]);
    }

    /// <summary>
    /// No missing.html is written in this test, so an unknown page gives a plain 404.
    /// </summary>
    [Theory]
    [InlineData("AssetBundles/Android/notes")]
    [InlineData("webview/%2e%2e/%2e%2e/settings/ciphers.json")]
    [InlineData("webview/..%2f..%2f..%2fdata%2fgame.db")]
    [InlineData("webview/help/detail/9.html")]
    public void NothingElseIsHandedOut(string path) => Assert.Equal(HttpStatusCode.NotFound, Ask(path));

    /// <summary>
    /// There is a file at the end of each of these paths. A backslash separates folders only on some systems; on others it is part of a name.
    /// </summary>
    [Theory]
    [InlineData("pages", "../secret.html")]
    [InlineData("pages", "webview/../../secret.html")]
    [InlineData("pages", "webview/news\\..\\..\\..\\secret.html")]
    [InlineData("bundles", "..\\secret.html")]
    public void NoAddressLeadsOutOfItsFolder(string folder, string way)
    {
        // This file and the webview folder below make sure that the folders which the path climbs
        // out of exist. Otherwise the secret could be out of reach merely because a folder is
        // missing.
        server.Write($"{folder}/a", "");
        server.Write($"{folder}/{way}", "secret");
        Directory.CreateDirectory(Path.Combine(server.Content, folder, "webview"));
        // PageFiles is also asked directly, because over HTTP the address might be refused before
        // it gets that far.
        Assert.Null(new PageFiles(Path.Combine(server.Content, folder), null).ReadIfExists(way));
        var address = folder == "pages" ? way : $"AssetBundles/Android/{way}";
        // Each address is tried in several spellings: "../secret.html" also as
        // "%2e%2e/secret.html" and "..%2fsecret.html", and a backslash also as "%5c".
        foreach (var written in (string[])[address, address.Replace("..", "%2e%2e"), address.Replace("../", "..%2f"), address.Replace("\\", "%5c")])
            Assert.Equal(HttpStatusCode.NotFound, Ask(written));
    }

    [Fact]
    public void PagesAnswerBothWaysAndAMissingOneSaysSo()
    {
        server.Write("pages/webview/news/list.html", "<h1>おしらせ</h1>");
        server.Write("pages/webview/missing.html", "<p>ありません</p>");
        using var client = server.Connect("install-a");
        Assert.Equal("<h1>おしらせ</h1>", Get("webview/news/list.html"));
        Assert.Equal("<h1>おしらせ</h1>", Post(client, "webview/news/list.html"));
        Assert.Equal("<p>ありません</p>", Post(client, "webview/news/detail/5.html"));
    }

    [Fact]
    public void PagesHaveTheirPictures()
    {
        // The writer is closed before the archive, and both before the first request, so the
        // server finds a complete zip file.
        using (var pictures = ZipFile.Open(server.PagePictures, ZipArchiveMode.Create))
        using (var writer = new StreamWriter(pictures.CreateEntry("stars.png").Open())) writer.Write("a picture");
        Assert.Equal("a picture", Get("webview/pictures/stars.png"));
        Assert.Equal(HttpStatusCode.NotFound, Ask("webview/pictures/moon.png"));
    }

    /// <summary>Requests a path exactly as it is written. By default, .NET would remove the parts that lead to a parent folder.</summary>
    private HttpStatusCode Ask(string path) => http.Send(new HttpRequestMessage(
        HttpMethod.Get, new Uri(server.Address + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true }))).StatusCode;

    /// <summary>
    /// Reads the index as checksums by bundle name. A name listed twice would make ToDictionary
    /// throw and the test fail.
    /// </summary>
    private Dictionary<string, uint> Index() =>
        JsonNode.Parse(Get("AssetBundles/20250218/Android/Android.json"))!["bundles"]!.AsArray()
            .ToDictionary(bundle => (string)bundle!["name"]!, bundle => (uint)bundle!["crc"]!);

    /// <summary>
    /// The status isn't checked here, because the text of the page for missing addresses is read
    /// this way too.
    /// </summary>
    private static string Post(TestClient client, string path) =>
        new StreamReader(client.Send(path, "x").Content.ReadAsStream()).ReadToEnd();

    private string Get(string path) => http.GetStringAsync(server.Address + path).Result;
}
