using Rokkaku.Game;
using Rokkaku.Game.Client;
using Rokkaku.Game.Developers;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Pack;
using Rokkaku.Platform;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Audio;

namespace Rokkaku;

/// <summary>Runs the game in its window. In a working copy, also packs its content.</summary>
internal sealed class GameRunner : IDisposable
{
    private readonly Arguments arguments;
    private readonly LogFile log;
    private readonly string contentFolder = Folders.FindContentFolder();
    private readonly PackedContent packedContent = new(Path.Combine(AppContext.BaseDirectory, "packed"));

    /// <summary>The number of bytes that the folders of a release hold at least; null in a working copy.</summary>
    private readonly string? minReleaseFolderBytes = AppContext.GetData("Rokkaku.Bytes") as string;

    private readonly World world = World.Current = new World { DataFolder = DataFolder.Root };
    private readonly StartupScreen startupScreen;
    private readonly Task<AssetSource[]> assetSourcesTask;
    private readonly GameLoop loop;
    private readonly AudioDevice? sound;
    private readonly EmbeddedServer embeddedServer;
    private BackgroundBundleBuilder? bundleBuilder;

    public GameRunner(Arguments arguments, LogFile log)
    {
        (this.arguments, this.log) = (arguments, log);
        // A release contains its packed content, which must be complete. A working copy packs its own.
        if (minReleaseFolderBytes is not null) CheckReleaseIsComplete(long.Parse(minReleaseFolderBytes, CultureInfo.InvariantCulture));
        else packedContent = new PackedContent(PackedContent.FolderFor(contentFolder));
        embeddedServer = new EmbeddedServer(contentFolder, packedContent, log);
#if DEBUG
        world.IsDeveloperBuild = true;
#endif
        world.Log = world.Assets.Log = log.WriteOnce;
        world.FailureHandler = (failure, place) => log.WriteOnce($"{place}: {failure}");
        startupScreen = new Node("Packing").Add<StartupScreen>();
        startupScreen.IsOn = minReleaseFolderBytes is null;
        // The server and the packing don't need a window, so they run while it opens.
        assetSourcesTask = Task.WhenAll(Task.Run(embeddedServer.StartServerIfLocal), Task.Run(() => PackForStart(startupScreen.SetProgress)));
        loop = new GameLoop(world, new WindowOptions());
        sound = AudioDevice.Open(world.GetMixer());
    }

    /// <summary>
    /// Whether the game begins at the title and downloads the bundles. Developers who begin in another scene or use SceneSelect get them directly.
    /// </summary>
    private bool StartsAtTitle => arguments.Scene == GameSetup.FirstScene && !arguments.RequestedDeveloperTools.Contains(nameof(SceneSelect));

    public int Run()
    {
        if (!TryPrepareWorld()) return 0;
        AppClient.LoadOptions(world);
        if (embeddedServer.IsServerInProcess) PackInBackground();
        world.LoadScene(arguments.Scene);
        if (world.IsDeveloperBuild && arguments.RequestedDeveloperTools.Length > 0)
            new Node("DeveloperTools").Add<DeveloperTools>().RequestedTools = arguments.RequestedDeveloperTools;
        var isSeen = true;
        if (arguments.Screenshot is { } file) isSeen = Screenshot.Take(loop, arguments.ScreenshotDelay, file);
        else loop.Run();
        if (bundleBuilder?.BuildTask is { IsFaulted: true } failed) failed.GetAwaiter().GetResult();
        return isSeen ? 0 : 1;
    }

    public void Dispose()
    {
        sound?.Dispose();
        loop.Dispose();
        embeddedServer.Dispose();
    }

    /// <summary>Checks that a release was unpacked completely. More bytes are fine, as it may have been unpacked over an older release.</summary>
    private static void CheckReleaseIsComplete(long bytes)
    {
        var folders = new DirectoryInfo(AppContext.BaseDirectory).GetDirectories().Where(folder => folder.Name is "content" or "fonts" or "packed");
        if (folders.SelectMany(folder => folder.GetFiles("*", SearchOption.AllDirectories)).Sum(file => file.Length) >= bytes) return;
        throw new IOException("ゲームの ファイルが たりません。\nZIPの 中みを、もういちど ぜんぶ とり出してください。\n"
            + "Files of the game are missing. Please unpack all of the ZIP once more.");
    }

    /// <summary>Waits for the packing and the server, then prepares the world. Returns false if the window is closed meanwhile.</summary>
    private bool TryPrepareWorld()
    {
        // A low frame rate leaves the cores to the packing.
        loop.Window.TargetFrameRate = 30;
        while (!assetSourcesTask.IsCompleted && !loop.Window.IsClosing) loop.Step();
        if (!assetSourcesTask.IsCompleted) return false;
        // Returns the packing's memory to the system.
        if (startupScreen.HasPackingStarted) UnusedMemory.ReturnAll();
        startupScreen.Node.Destroy();
        GameSetup.SetupWorld(world);
        foreach (var source in assetSourcesTask.GetAwaiter().GetResult()) world.Assets.AddSource(source);
        // If the game doesn't download the bundles, they are loaded directly.
        if (!StartsAtTitle) foreach (var bundle in packedContent.Bundles) world.Assets.AddSource(AssetSource.FromArchive(bundle));
        using var icon = world.Assets.Load<Sprite>("window_icon")?.ReadPixels();
        if (icon is not null) loop.Window.Icon = icon;
        return true;
    }

    private AssetSource PackForStart(Action<float> tell)
    {
        // If the game won't download the bundles later, it needs all of them now. Otherwise it is enough to pack what the title needs.
        Pack(StartsAtTitle ? PackStep.Title : PackStep.Everything, tell);
        return AssetSource.FromArchive(packedContent.BuiltIn);
    }

    /// <summary>
    /// Packs the bundles in the background; a release has them already. Players can't enter the house without them, so a failure ends the game.
    /// </summary>
    private void PackInBackground()
    {
        world.Services[typeof(BackgroundBundleBuilder)] = bundleBuilder = new BackgroundBundleBuilder(tell => Pack(PackStep.Background, tell));
        bundleBuilder.BuildTask.ContinueWith(_ => Window.Quit(), TaskContinuationOptions.OnlyOnFaulted);
    }

    private void Pack(PackStep step, Action<float> tell)
    {
        if (minReleaseFolderBytes is not null) return;
        try
        {
            foreach (var mistake in Packer.Run(contentFolder, packedContent.Folder, tell, step).Mistakes) log.WriteOnce(mistake.ToString());
        }
        catch (IOException failure)
        {
            throw new IOException($"絵と 音を しまえません。\nパソコンに あきが あるか、たしかめてください。\n{failure.Message}", failure);
        }
    }
}
