using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Rokkaku.Game;
using Rokkaku.Game.Battle.Board;
using Rokkaku.GameServer;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>Opens the battle at once, without title and home, against a server of its own. With a file it plays by itself and takes pictures.</summary>
internal static class PlayCommand
{
    public static int Run(string[] rest)
    {
        var file = rest.FirstOrDefault(r => r.EndsWith(".png", StringComparison.Ordinal));
        var situation = new Situation(rest);
        var moments = rest.Where(r => r != file && r != "measure" && !Situation.IsWord(r)).SelectMany(r => r.Split(',')).Select(r => float.Parse(r, CultureInfo.InvariantCulture)).Order().ToArray();
        var world = World.Current = new World(1) { IsDeveloperBuild = true };
        world.Failed = (failure, place) => Console.Error.WriteLine($"{place}: {failure}");
        world.Log = Console.Error.WriteLine;
        var content = GameSetup.Prepare(world);
        using var server = GameServerHost.Start(new GameServerOptions { DataFolder = world.DataFolder, ContentFolder = ContentFolders.Root, Log = Console.Error.WriteLine });
        world.Assets.Add(new AssetSource("server", [new AssetFile("apiserver.json", () => JsonSerializer.SerializeToUtf8Bytes(new { url = server.Address }))]));
        foreach (var folder in ContentFolders.All()) world.Assets.Add(AssetSource.FromFolder(folder));
        foreach (var archive in PackCommand.Run(Console.Error.WriteLine).Archives) world.Assets.Add(AssetSource.FromArchive(archive));
        using var loop = new GameLoop(world, new WindowOptions { Width = file is null ? 0 : 640, Height = file is null ? 0 : 1138, IsSynchronised = file is null });
        var build = world.BuildScene!;
        world.BuildScene = name =>
        {
            if (name == GameSetup.FirstScene) new Node("Start").Add(new QuickPlayer { Scene = "PuzzleScene", Enemy = situation.Enemy });
            else build(name);
        };
        world.LoadScene(GameSetup.FirstScene);
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        var finger = new Finger(world);
        if (file is not null || rest.Contains("measure")) world.ReadingInput += finger.Move;
        world.ReadingInput += () => situation.Apply(world);
        if (rest.Contains("measure")) Measure(loop);
        else if (file is null) loop.Run();
        else
        {
            // Moments count from the opening of the scene.
            while (world.SceneName != "PuzzleScene") loop.Step();
            ShowCommand.Save(loop, file, moments.Length == 0 ? [6] : moments);
        }
        return 0;
    }

    /// <summary>A minute of battle without the drawing: processor time and memory of a frame.</summary>
    private static void Measure(GameLoop loop)
    {
        const int opening = 600, minute = 3600;
        while (loop.World.SceneName != "PuzzleScene") loop.Step();
        loop.Renderer.IsOff = true;
        var (times, memory) = (new double[minute], new long[minute]);
        for (var i = -opening; i < minute; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            loop.World.Step(1 / 60f);
            if (i >= 0) (times[i], memory[i]) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
            loop.World.Input.NextFrame(loop.World.RealTime);
        }
        Array.Sort(times);
        var result = loop.World.Find<PuzzleStage>()!.BattleResult;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{result.TotalPopCount} pieces, {result.FeverCount} fevers; a frame takes {times[minute / 2]:0.00} ms at the median, {times[minute * 99 / 100]:0.00} ms at the 99th percentile, {memory.Average():0} bytes"));
    }
}
