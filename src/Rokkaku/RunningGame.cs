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

/// <summary>The game in its window: packs what the title needs, opens it, and packs the rest behind it.</summary>
internal sealed class RunningGame : IDisposable
{
    private readonly Arguments arguments;
    private readonly LogFile log;
    private readonly string content = Folders.FindContent();
    private readonly PackedContent packed = new(Path.Combine(AppContext.BaseDirectory, "packed"));

    /// <summary>How many bytes a release has in its folders; null in a working copy.</summary>
    private readonly string? released = AppContext.GetData("Rokkaku.Bytes") as string;

    private readonly World world = World.Current = new World { DataFolder = DataFolder.Root };
    private readonly PackingScreen packing;
    private readonly Task<AssetSource[]> sources;
    private readonly GameLoop loop;
    private readonly AudioDevice? sound;
    private readonly ServerAddress server;
    private BundleMaking? making;

    public RunningGame(Arguments arguments, LogFile log)
    {
        (this.arguments, this.log) = (arguments, log);
        // A release brings it along; a working copy makes its own.
        if (released is not null) CheckFolder(long.Parse(released, CultureInfo.InvariantCulture));
        else packed = new PackedContent(PackedContent.FolderFor(content));
        server = new ServerAddress(content, packed, log);
#if DEBUG
        world.IsDeveloperBuild = true;
#endif
        world.Log = world.Assets.Log = log.Write;
        world.Failed = (failure, place) => log.Write($"{place}: {failure}");
        packing = new Node("Packing").Add<PackingScreen>();
        packing.IsOn = released is null;
        // Both need no window, and opening one takes as long.
        sources = Task.WhenAll(Task.Run(server.Start), Task.Run(() => PackFirst(packing.SetProgress)));
        loop = new GameLoop(world, new WindowOptions());
        sound = AudioDevice.Open(world.GetMixer());
    }

    /// <summary>Developers who go elsewhere at once pass no download.</summary>
    private bool IsAtTitle => arguments.Scene == GameSetup.FirstScene && !arguments.Tools.Contains(nameof(SceneSelect));

    public int Run()
    {
        if (!Prepare()) return 0;
        AppClient.ReadInstall(world);
        if (server.IsLocal) MakeBundles();
        world.LoadScene(arguments.Scene);
        if (world.IsDeveloperBuild && arguments.Tools.Length > 0) new Node("DeveloperTools").Add<DeveloperTools>().Names = arguments.Tools;
        var isSeen = true;
        if (arguments.Screenshot is { } file) isSeen = Screenshot.Take(loop, arguments.After, file);
        else loop.Run();
        if (making?.Work is { IsFaulted: true } failed) failed.GetAwaiter().GetResult();
        return isSeen ? 0 : 1;
    }

    public void Dispose()
    {
        sound?.Dispose();
        loop.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// A release that was unpacked by half would wait for ever for what is missing. More is right: somebody may have unpacked it over an
    /// older one.
    /// </summary>
    private static void CheckFolder(long bytes)
    {
        var folders = new DirectoryInfo(AppContext.BaseDirectory).GetDirectories().Where(folder => folder.Name is "content" or "fonts" or "packed");
        if (folders.SelectMany(folder => folder.GetFiles("*", SearchOption.AllDirectories)).Sum(file => file.Length) >= bytes) return;
        throw new IOException("ゲームの ファイルが たりません。\nZIPの 中みを、もういちど ぜんぶ とり出してください。\n"
            + "Files of the game are missing. Please unpack all of the ZIP once more.");
    }

    /// <summary>Waits for pack and server under a picture that moves. False when the player closed the window meanwhile.</summary>
    private bool Prepare()
    {
        // The cores are for the packing.
        loop.Window.TargetFrameRate = 30;
        while (!sources.IsCompleted && !loop.Window.IsClosing) loop.Step();
        if (!sources.IsCompleted) return false;
        // The system gets back what the packing took: the game needs far less.
        if (packing.HasPacked) UnusedMemory.ReturnAll();
        packing.Node.Destroy();
        GameSetup.Prepare(world);
        foreach (var source in sources.GetAwaiter().GetResult()) world.Assets.Add(source);
        // Behind the title the player has fetched them.
        if (!IsAtTitle) foreach (var bundle in packed.Bundles) world.Assets.Add(AssetSource.FromArchive(bundle));
        using var icon = world.Assets.Load<Sprite>("window_icon")?.ReadPixels();
        if (icon is not null) loop.Window.Icon = icon;
        return true;
    }

    private AssetSource PackFirst(Action<float> tell)
    {
        // Whoever begins elsewhere needs it all at once.
        Pack(IsAtTitle ? PackStep.Title : PackStep.Everything, tell);
        return AssetSource.FromArchive(packed.BuiltIn);
    }

    /// <summary>Without them nobody gets past the title, so a failure ends the game.</summary>
    private void MakeBundles()
    {
        world.Services[typeof(BundleMaking)] = making = new BundleMaking(tell => Pack(PackStep.Behind, tell));
        making.Work.ContinueWith(_ => Window.Close(), TaskContinuationOptions.OnlyOnFaulted);
    }

    private void Pack(PackStep step, Action<float> tell)
    {
        if (released is not null) return;
        try
        {
            foreach (var mistake in Packer.Run(content, packed.Folder, tell, step).Mistakes) log.Write(mistake.ToString());
        }
        catch (IOException failure)
        {
            throw new IOException($"絵と 音を しまえません。\nパソコンに あきが あるか、たしかめてください。\n{failure.Message}", failure);
        }
    }
}
