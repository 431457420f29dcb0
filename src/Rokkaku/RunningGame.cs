using Rokkaku.Game;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.GameServer;
using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Audio;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku;

/// <summary>The game in its window: packs what has changed in the content, then opens the first scene.</summary>
internal sealed class RunningGame : IDisposable
{
    private readonly Arguments arguments;
    private readonly LogFile log;
    private readonly World world = World.Current = new World();
    private readonly GameLoop loop;
    private readonly AudioDevice? sound;
    private readonly ServerAddress server;

    public RunningGame(Arguments arguments, LogFile log)
    {
        (this.arguments, this.log) = (arguments, log);
        server = new ServerAddress(log);
#if DEBUG
        world.IsDeveloperBuild = true;
#endif
        world.Log = world.Assets.Log = log.Write;
        world.Failed = (failure, place) => log.Write($"{place}: {failure}");
        loop = new GameLoop(world, new WindowOptions());
        sound = AudioDevice.Open(world.GetMixer());
    }

    public int Run()
    {
        if (!Prepare()) return 0;
        world.LoadScene(GameSetup.FirstScene);
        if (arguments.Screenshot is { } file) return Screenshot.Take(loop, arguments.After, file) ? 0 : 1;
        loop.Run();
        return 0;
    }

    public void Dispose()
    {
        sound?.Dispose();
        loop.Dispose();
        server.Dispose();
    }

    /// <summary>False when the player closed the window meanwhile.</summary>
    private bool Prepare()
    {
        var content = Folders.FindContent();
        var screen = new Node("Packing").Add<PackingScreen>();
        var packing = Task.Run(() => Load(Packer.Run(content, PackedContent.FolderFor(content), screen.Tell)));
        while (!packing.IsCompleted && !loop.Window.IsClosing) loop.Step();
        if (!packing.IsCompleted) return false;
        screen.Node.Destroy();
        GameSetup.Prepare(world);
        foreach (var source in packing.GetAwaiter().GetResult()) world.Assets.Add(source);
        return true;
    }

    private AssetSource[] Load(PackedContent packed)
    {
        foreach (var mistake in packed.Mistakes) log.Write(mistake.ToString());
        var builtIn = AssetSource.FromArchive(packed.BuiltIn);
        return [server.Find(builtIn, packed), builtIn];
    }
}
