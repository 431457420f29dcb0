/*
 * Runs AssetBundleManager against a temporary folder that it reaches by a file URL. Publish writes
 * a bundle, its manifest and the index Android.json; Connect initialises the manager and waits
 * until it is ready; Download waits for the last progress report; Read loads a text through
 * world.Assets. The tests change or damage files between these steps. Errors reach Answer, which
 * counts them and can run a repair before the next attempt, so the count tells whether a problem
 * was reported or handled silently.
 */
using System.IO.Compression;
using System.Text;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Tests.Framework;

/// <summary>Downloads bundles from a folder that takes the place of the server.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-bundles-").FullName;
    private readonly World world = Screens.Open();
    private readonly List<string> reports = [];
    /// <summary>
    /// Publish adds to this list and writes it out whole, so a test that wants a bundle to vanish
    /// from the server has to empty it first.
    /// </summary>
    private readonly AssetBundleManager.ExtraInfo index = new();
    private readonly List<string> told = [];
    /// <summary>
    /// Counts over the whole test, not for each connection or download.
    /// </summary>
    private int errors;
    private long lastError;

    public BundleTests()
    {
        world.Log = told.Add;
        // The client's copies lie inside the temporary folder, so each test starts without any and
        // Dispose removes them too.
        world.DataFolder = Path.Combine(folder, "client");
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "settings")));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void OnlyWhatHasChangedIsFetchedAndAClearedCacheCountsInFull()
    {
        Publish("one", Pack(("First.txt", "1")));
        Publish("two", Pack(("Second.txt", "2")));
        Connect();
        var all = AssetBundleManager.DownloadSize;
        Download("one", "two");
        Assert.Equal(("1", "2", 0), (Read("First"), Read("Second"), AssetBundleManager.DownloadSize));

        Publish("two", Pack(("Second.txt", "two")));
        // Without the file a request for it would report an error.
        File.Delete(Path.Combine(folder, "one"));
        Connect();
        // Only the changed bundle counts, because the copy of "one" is still valid.
        Assert.Equal(new FileInfo(Path.Combine(folder, "two")).Length, AssetBundleManager.DownloadSize);
        Download("one", "two");
        Assert.Equal(("1", "two", 0), (Read("First"), Read("Second"), errors));
        // The first report already has progress 1 for file 0, since "one" needs no transfer.
        Assert.Equal("1 0 False", reports[0]);

        world.Assets.Log = _ => { };
        AssetBundleManager.ClearCache();
        world.Step(2, Screens.Frame);
        // The text in "two" has grown since the first sum was taken, so the new sum may be larger.
        Assert.True(AssetBundleManager.DownloadSize >= all);
        Assert.Null(world.Assets.TryLoad<TextAsset>("First"));
    }

    [Fact]
    public void AMissingIndexIsFetchedAgain()
    {
        // There is no Android.json yet, so the first request fails. The handler then publishes
        // one, and the manager asks again.
        Connect(() => Publish("one", Pack(("First.txt", "1"))));
        Assert.Equal(["one"], AssetBundleManager.GetAllAssetBundleNames());
        Download("one");
        File.Delete(Path.Combine(folder, "Android.json"));
        // This time nothing mends the missing index, yet the count stays at 1: the manager gets by
        // with what it has from the first connection.
        Connect();
        Assert.Equal(("1", 1), (Read("First"), errors));
    }

    [Fact]
    public void ACopyThatHasGoneBadIsReplacedWithoutAWord()
    {
        Publish("one", Pack(("First.txt", "1")));
        Connect();
        Download("one");
        // Lets go of the loaded bundle, so that the next Download has to read the copy on disk.
        AssetBundleManager.Unload();
        var copy = Assert.Single(Directory.GetFiles(Path.Combine(folder, "client", "bundles")));
        var bytes = File.ReadAllBytes(copy);
        // Changes the time of a file in the archive, which only the checksum can detect.
        bytes[10] ^= 1;
        File.WriteAllBytes(copy, bytes);
        Connect();
        // The damaged copy still counts as present here, because its size is unchanged. Download
        // is what notices and replaces it.
        Assert.Equal(0, AssetBundleManager.DownloadSize);
        Download("one");
        Assert.Equal(("1", 0), (Read("First"), errors));
    }

    [Fact]
    public void ACopyFromAnotherReleaseGivesWay()
    {
        Publish("one", Pack(("First.txt", "old")));
        Connect();
        Download("one");
        var old = Assert.Single(Directory.GetFiles(Path.Combine(folder, "client", "bundles")));
        var bytes = File.ReadAllBytes(old);
        Publish("one", Pack(("First.txt", "new")));
        Connect();
        Download("one");
        AssetBundleManager.Unload();
        // A player may copy the data folder of another release.
        File.WriteAllBytes(old, bytes);
        // The old bundle is an intact archive, so only a comparison with what the index lists can
        // tell that it is the wrong one.
        Download("one");
        Assert.Equal(("new", 0), (Read("First"), errors));
    }

    [Fact]
    public void ABundleWhoseManifestGotLostIsNotFetchedTwice()
    {
        Publish("one", Pack(("First.txt", "1")));
        Connect();
        // Publish puts the checksum into the index as well, so the manifest isn't the only source
        // for it. Once the server's file is gone too, a second request would raise an error.
        File.Delete(Path.Combine(folder, "one.manifest"));
        Download("one");
        File.Delete(Path.Combine(folder, "one"));
        Download("one");
        Assert.Equal(("1", 0), (Read("First"), errors));
    }

    [Fact]
    public void ABundleThatCannotBeKeptIsNotBlamedOnTheLine()
    {
        Publish("one", Pack(("First.txt", "1")));
        var inTheWay = Path.Combine(folder, "client", "bundles");
        // The handler is set in Connect but first needed in Download, where it removes the
        // obstacle so that the next attempt can save.
        Connect(() => File.Delete(inTheWay));
        Directory.CreateDirectory(Path.GetDirectoryName(inTheWay)!);
        // A plain file with the name of the bundle directory keeps that directory from being
        // created. This needs a Connect that hasn't created it yet.
        File.WriteAllText(inTheWay, "");
        Download("one");
        Assert.Equal(("1", AssetBundleManager.NoSpaceStatus), (Read("First"), lastError));
    }

    [Fact]
    public void WhatTheServerNoLongerHasIsForgotten()
    {
        Publish("old", Pack(("First.txt", "1")));
        Connect();
        Download("old");
        index.bundles = [];
        // Both bundles contain First.txt, so Read would still return "1" if the old one kept its
        // place.
        Publish("new", Pack(("First.txt", "2")));
        File.Delete(Path.Combine(folder, "old"));
        Connect();
        Download(AssetBundleManager.GetAllAssetBundleNames());
        Assert.Equal(("2", 0), (Read("First"), errors));
    }

    [Fact]
    public void ABundleThatCannotBeDecipheredIsFetchedAgain()
    {
        var keys = ClientCiphers.CipherKeys;
        var wrapped = new AESCryption(keys.BundlePassword, keys.BundleSalt).Encryption(Pack(("Secret.txt", "ひみつ")));
        (string, byte[]) sign = (LoadedBundles.CRYPTO_SIGN + "safe.txt", []);
        // Publish takes the checksum of the shortened bundle, so the download itself passes and
        // only deciphering can fail. Cutting 32 bytes leaves whole AES blocks but loses the end of
        // the data.
        Publish("safe", Pack(sign, ("safe.bytes", wrapped[..^32])));
        Connect(() => Publish("safe", Pack(sign, ("safe.bytes", wrapped))));
        Download("safe");
        Assert.Equal((1, "ひみつ"), (errors, Read("Secret")));
    }

    [Fact]
    public void TheCipherIsTheOneOfTheBundleMakers()
    {
        var cipher = new AESCryption("password", "saltsalt");
        var text = Encoding.UTF8.GetBytes("paper theatre");
        // A round trip alone would also pass if both directions changed together. The fixed result
        // shows that the same password, salt and text still give the same bytes.
        Assert.Equal("u+Qhyqipz3Wg+nSnpjE5FUPXJukscH7TJAbkvBtqAZg=", Convert.ToBase64String(cipher.Encryption(text)));
        Assert.Equal(text, cipher.Decryption(cipher.Encryption(text)));
    }

    private static byte[] Pack(params (string Name, byte[] Bytes)[] files)
    {
        using var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach (var (name, bytes) in files)
            {
                // Closed at the end of each pass, because an archive that is being created allows
                // only one open entry at a time.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        // The archive has to be disposed before this, since ZipArchive writes its central
        // directory only then.
        return packed.ToArray();
    }

    private static byte[] Pack((string Name, string Text) file) => Pack([(file.Name, Encoding.UTF8.GetBytes(file.Text))]);

    /// <summary>
    /// Replaces the index entry of the same name, if any, and writes the same checksum to index and
    /// manifest. A second call therefore acts like a new release.
    /// </summary>
    private void Publish(string name, byte[] bundle)
    {
        var crc = BundleChecksum.Of(bundle);
        index.bundles = [.. index.bundles.Where(b => b.name != name), new() { name = name, size = bundle.Length, crc = crc }];
        File.WriteAllBytes(Path.Combine(folder, name), bundle);
        File.WriteAllText(Path.Combine(folder, name + ".manifest"), $"Version: 1\r\nCRC: {crc}\r\n");
        File.WriteAllText(Path.Combine(folder, "Android.json"), RecordSerializer.WriteText(index));
    }

    /// <summary>
    /// The action mend runs at each error, also during later downloads, until another Connect
    /// replaces the handler.
    /// </summary>
    private void Connect(Action? mend = null)
    {
        // Starting the game sets an error handler of its own, which this one replaces.
        world.Step(Screens.Frame);
        AssetBundleManager.Initialize(code => Answer(code, mend));
        AssetBundleManager.SetURL($"file://{folder}/", "", 1);
        Until(() => AssetBundleManager.Initialized);
    }

    private IEnumerator<Wait?> Answer(long code, Action? mend)
    {
        lastError = code;
        errors++;
        mend?.Invoke();
        yield return null;
    }

    /// <summary>
    /// Clears the earlier reports first, so reports[0] belongs to the latest call.
    /// </summary>
    private void Download(params string[] names)
    {
        var isDone = false;
        reports.Clear();
        AssetBundleManager.DownloadAssetBundle(names, (progress, file, isComplete, _) =>
        {
            reports.Add(FormattableString.Invariant($"{progress} {file} {isComplete}"));
            isDone = isComplete;
        });
        Until(() => isDone);
    }

    /// <summary>
    /// The limit is 60 s of real time rather than a number of frames, and the sleep gives work on
    /// other threads a chance to finish. A timeout fails with the log as its message.
    /// </summary>
    private void Until(Func<bool> condition)
    {
        var end = DateTime.Now.AddSeconds(60);
        while (!condition())
        {
            Assert.True(DateTime.Now < end, string.Join("; ", told));
            world.Step(Screens.Frame);
            Thread.Sleep(1);
        }
    }

    private string? Read(string name) => world.Assets.Load<TextAsset>(name)?.Text;
}
