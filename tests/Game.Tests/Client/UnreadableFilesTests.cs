using Rokkaku.Game.Client;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Game.Tests.Client;

/// <summary>While another program holds a file, or if one of the files is damaged, the player must not lose the account.</summary>
public sealed class UnreadableFilesTests : IDisposable
{
    private const string Options = "AppOptions.dat", Preferences = "preferences.json", Keys = "ciphers.json";

    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku-held-").FullName;
    private readonly string install;

    public UnreadableFilesTests()
    {
        var first = Start();
        install = first.Uuid;
        first.FrameRate = 30;
        first.Save();
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(Options, 60)]
    [InlineData(Preferences, 30)]
    public void AFileThatAnotherProgramHoldsStaysAndTheOtherOneTellsWhoPlays(string file, int frameRate)
    {
        var before = File.ReadAllBytes(PathOf(file));
        using (Hold(file))
        {
            var option = Start();
            option.ShowUnitAttr = true;
            option.Save();
            Assert.Equal((install, frameRate), (option.Uuid, option.FrameRate));
        }

        Assert.Equal(before, File.ReadAllBytes(PathOf(file)));
        Assert.Equal((install, 30), (Start().Uuid, Start().FrameRate));
    }

    [Fact]
    public void AFileThatIsHeldForAMomentIsWaitedFor()
    {
        var held = Hold(Options);
        // Has a thread of its own, because on a busy computer the thread pool could release the file too late.
        var release = new Thread(() =>
        {
            Thread.Sleep(200);
            held.Dispose();
        });
        release.Start();
        Assert.Equal((install, 30), (Start().Uuid, Start().FrameRate));
        release.Join();
    }

    [Fact]
    public void WithoutAnyWordOfWhoPlaysTheStartEndsAndWritesNothing()
    {
        var before = Snapshot();
        using (Hold(Options))
        using (Hold(Preferences)) Assert.Contains(Options, Assert.Throws<IOException>(() => Start()).Message, StringComparison.Ordinal);
        Assert.Throws<IOException>(() => Start(static () => throw new IOException("The disk says no.")));
        // The keys have changed since the last start, so the installation id in the files can't be decrypted.
        Assert.Throws<IOException>(() =>
            Start(static () => """{"TransportKey": "x", "TransportIv": "", "SavePassword": "", "SaveSalt": ""}"""u8.ToArray()));

        Assert.Equal(before, Snapshot());
        Assert.Equal((install, 30), (Start().Uuid, Start().FrameRate));
    }

    /// <summary>Otherwise the player could never start the game again without a file manager.</summary>
    [Theory]
    [InlineData("broken", "broken")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void IfNoFileCanEverTellWhoPlaysTheSecondStartBeginsAnew(string? options, string preferences)
    {
        File.Delete(PathOf(Options));
        if (options is not null) File.WriteAllText(PathOf(Options), options);
        File.WriteAllText(PathOf(Preferences), preferences);
        Assert.Throws<IOException>(() => Start());
        Assert.NotEqual(install, Start().Uuid);
        Assert.Equal(preferences, File.ReadAllText(PathOf(Preferences) + ".broken1"));
    }

    [Fact]
    public void ABrokenFileIsKeptBesideTheNewOne()
    {
        foreach (var (file, aside) in new[] { (Options, 1), (Options, 2), (Preferences, 1) })
        {
            File.WriteAllText(PathOf(file), $"broken {aside}");
            Assert.Equal(install, Start().Uuid);
            Assert.Equal($"broken {aside}", File.ReadAllText($"{PathOf(file)}.broken{aside}"));
        }
    }

    /// <summary>Loads the stored options as the game does when it starts, and returns them.</summary>
    private AppSettings.Option Start(Func<byte[]>? readKeys = null)
    {
        var world = World.Current = new World(1) { DataFolder = folder, Log = _ => { } };
        GameSetup.SetupWorld(world);
        world.Assets.Log = _ => { };
        readKeys ??= static () => File.ReadAllBytes(Path.Combine(GameFiles.Content, "settings", Keys));
        world.Assets.AddSource(new AssetSource("keys", [new AssetFile(Keys, readKeys)]));
        AppClient.LoadOptions(world);
        return world.FindService<AppSettings>()!.option;
    }

    private FileStream Hold(string file) => new(PathOf(file), FileMode.Open, FileAccess.Read, FileShare.None);

    private string PathOf(string file) => Path.Combine(folder, file);

    private string[] Snapshot() => [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal).Select(file => $"{file} {File.ReadAllText(file)}")];
}
