/*
 * Checks which source an AssetStore loads from, when it releases assets and what it does with
 * files that cannot be read. Most tests use Thing, whose reader ignores the content and which
 * notes its name in the shared released list when the store lets go of it.
 */
using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Tests.Assets;

public class AssetStoreTests
{
    private readonly AssetStore store = new() { Log = _ => { } };
    private readonly List<string> released = [];

    public AssetStoreTests() => store.RegisterReader(".thing", file => new Thing(file.AssetName, file.Path, released));

    [Fact]
    public void ADownloadHidesWhatIsBuiltInUntilItIsRemoved()
    {
        var download = Source("bundle", "a");
        store.AddSource(Source("own", "a", "b"));
        store.AddSource(download, isFromDownload: true);
        // The folder in the requested name does not count, as the file is found by its last part.
        Assert.Equal("bundle/a.thing", store.Load<Thing>("folder/a")!.Path);
        Assert.Equal("own/a.thing", store.TryLoad<Thing>("a", builtInOnly: true)!.Path);
        store.RemoveSource(download);
        Assert.Equal("own/a.thing", store.Load<Thing>("a")!.Path);
        Assert.Null(store.Load<Thing>("c"));
    }

    [Fact]
    public void WhatIsForgottenLeavesTheGraphicsMemory()
    {
        var source = Source("own", "a", "b", "c");
        store.AddSource(source);
        var first = store.Load<Thing>("a");
        store.UnloadAll();
        Assert.NotSame(first, store.Load<Thing>("a"));
        store.Load<Thing>("b");
        store.RemoveSource(source);
        // UnloadAll releases the first a; removing the source releases the second a and b. Asset c
        // was never loaded, so there is nothing to release.
        Assert.Equal(["a", "a", "b"], released);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void WhatThrowsOnceIsReadAgainAndThenCountsAsMissing(int failures, bool isThere)
    {
        var left = failures;
        store.RegisterReader(".odd", file => left-- > 0 ? throw new InvalidOperationException("Our own fault") : new Thing(file.AssetName, file.Path, released));
        store.AddSource(new("own", [new AssetFile("own/a.odd", () => [])]));
        for (var i = 0; i < failures; i++) Assert.Throws<InvalidOperationException>(() => store.Load<Thing>("a"));
        // After two failures the reader would succeed, as left has reached 0, but the store no
        // longer asks it and returns null. After one failure it still does.
        Assert.Equal(isThere, store.Load<Thing>("a") is not null);
    }

    [Theory]
    [InlineData("a.figure", "FIGR\u0001\0\0\0{")]
    [InlineData("a.poses", "{")]
    [InlineData("a.sprite", "SPRT")]
    public void ADamagedFileIsLoggedAndCountsAsMissing(string name, string content)
    {
        var log = new List<string>();
        store.Log = log.Add;
        AssetReaderRegistration.RegisterAll(store, new ComponentTypes());
        store.AddSource(new("own", [new AssetFile(name, () => Encoding.UTF8.GetBytes(content))]));
        Assert.Null(store.TryLoad<IAsset>("a"));
        // Damaged content does not throw, unlike a fault in a reader. It leaves one log line that
        // begins with the file name.
        Assert.StartsWith(name, Assert.Single(log), StringComparison.Ordinal);
    }

    private static AssetSource Source(string name, params string[] files) =>
        new(name, [.. files.Select(file => new AssetFile($"{name}/{file}.thing", () => []))]);

    private sealed record Thing(string Name, string Path, List<string> Released) : IAsset
    {
        public void Release() => Released.Add(Name);
    }
}
