using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Rokkaku.Game;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Photo;
using Rokkaku.GameServer;
using Rokkaku.Pack;
using Rokkaku.Platform;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>
/// Opens the battle at once, without title and home, against a server of its own.
/// With a file it plays by itself and takes pictures.
/// </summary>
internal static class PlayCommand
{
    public static int Run(string[] rest)
    {
        var situations = Situation.All(rest);
        var situation = situations[0];
        var (isMeasured, isWalked) = (rest.Contains("measure"), rest.Contains("reach"));
        var shots = new Shots([.. rest.Where(r => r is not ("measure" or "reach") && !Situation.IsWord(r))], 6);
        var world = World.Current = new World(1) { IsDeveloperBuild = true };
        world.Failed = (failure, place) => Console.Error.WriteLine($"{place}: {failure}");
        world.Log = Console.Error.WriteLine;
        var content = GameSetup.Prepare(world);
        var packed = new PackedContent(PackedContent.FolderFor(ContentFolders.Root));
        using var server = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = world.DataFolder,
            ContentFolder = ContentFolders.Root,
            // Nobody gets past the start without a list of bundles.
            BundleFolder = packed.BundleFolder,
            PagePictures = packed.PagePictures,
            Log = Console.Error.WriteLine,
            Outfit = situation.Outfit,
            Clock = new Session.Clock(),
            SessionLifetime = TimeSpan.FromDays(9),
        });
        world.Assets.Add(new AssetSource("server", [new AssetFile(
            "apiserver.json", () => JsonSerializer.SerializeToUtf8Bytes(new { url = server.Address }))]));
        ContentFolders.AddTo(world.Assets);
        var isPlayed = !shots.IsWanted && !isMeasured && !isWalked && situation.Battles == 0;
        situation.IsPlayed = isPlayed;
        var (width, height) = isPlayed ? default : situation.Size;
        using var loop = new GameLoop(world, new WindowOptions { Width = width, Height = height, IsSynchronised = isPlayed });
        situation.Waits = isMeasured && situation.TriesSkill;
        OpenBattle(world, situation);
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        if (!isPlayed && (!situation.IsAtHome || situation.IsTaught)) world.ReadingInput += new Finger(world).Move;
        else if (!isPlayed) world.ReadingInput += new Finger(world).Fight;
        if (!isPlayed && situation.IsTaught) world.ReadingInput += new Newcomer(world).Obey;
        var scene = situation.IsAtHome ? "HomeScene" : "PuzzleScene";
        if (situation.Battles > 0) new Session(loop, situation.Battles, rest).Run();
        else if (isWalked)
        {
            loop.Renderer.IsOff = true;
            // It presses every camera, too.
            world.Service(static world => new Gallery(world.DataFolder));
            var frame = 0;
            new ReachWalk(world, () =>
            {
                // The window keeps the pace of players, and so would the whole walk. The server needs a moment now and then.
                if (++frame % 10 == 0) loop.Step(1 / 60f);
                else
                {
                    world.Input.NextFrame(loop.Window.Time);
                    world.Step(1 / 60f);
                }
            }, Console.WriteLine, situation.Pages).Take();
        }
        else if (isMeasured && situation.IsAtHome) HouseMeasure.Take(loop);
        else if (isMeasured && situation.TriesSkill) MeasureSkills(loop, situations);
        else if (isMeasured) Measure(loop);
        else if (isPlayed) loop.Run();
        else
        {
            // Moments count from the opening of the scene, or from what is looked at.
            loop.Renderer.IsOff = true;
            while (world.SceneName != scene || !situation.HasCome(world)) loop.Step(1 / 60f);
            if (situation.Taps.Any()) world.ReadingInput += new Taps(world, situation.Taps).Press;
            if (rest.Contains(SoundTrack.Word)) SoundTrack.Begin(world);
            shots.Take(loop);
            foreach (var next in situations.Skip(1)) TakeNext(loop, next, shots);
            SoundTrack.Write(world, shots.File);
        }
        return 0;
    }

    private static void TakeNext(GameLoop loop, Situation situation, Shots shots)
    {
        OpenNext(loop, situation);
        loop.World.ReadingInput += () => situation.Apply(loop.World);
        while (!situation.HasCome(loop.World)) loop.Step(1 / 60f);
        shots.Take(loop);
    }

    private static void MeasureSkills(GameLoop loop, Situation[] situations)
    {
        foreach (var (i, situation) in situations.Index())
        {
            if (i > 0) OpenNext(loop, situation);
            SkillMeasure.Take(loop, situation.SkillName, situation.Set);
        }
    }

    /// <summary>Another battle in the same game.</summary>
    private static void OpenNext(GameLoop loop, Situation situation)
    {
        var (world, last) = (loop.World, loop.World.Find<PuzzleStage>());
        world.LoadScene("PuzzleScene",
            new QuickPlayer { Enemy = situation.Enemy, Card = situation.Card, Step = situation.Step, Invite = situation.Invite }.MakePlan());
        loop.Renderer.IsOff = true;
        while (world.Find<PuzzleStage>() == last) loop.Step(1 / 60f);
    }

    private static void OpenBattle(World world, Situation situation)
    {
        var build = world.BuildScene!;
        world.BuildScene = name =>
        {
            if (name == GameSetup.FirstScene)
            {
                var scene = situation.Battles > 0 || situation.IsAtHome ? "HomeScene" : "PuzzleScene";
                new Node("Start").Add(new QuickPlayer
                {
                    Scene = scene,
                    Enemy = situation.Enemy,
                    Card = situation.Card,
                    Step = situation.Step,
                    Invite = situation.Invite,
                });
            }
            else build(name);
        };
        if (situation.Battles == 0) world.ReadingInput += () => situation.Apply(world);
        world.LoadScene(GameSetup.FirstScene);
    }

    /// <summary>Some seconds of a battle, then the rest of it without the drawing: what a frame costs.</summary>
    private static void Measure(GameLoop loop)
    {
        const int drawn = 300;
        PuzzleStage? stage;
        while ((stage = loop.World.Find<PuzzleStage>()) is not { End.ClearState: EClearState.Playing, IsSettingUpGame: false }) loop.Step();
        var work = Environment.CpuUsage.TotalTime;
        var (times, _) = Run(loop, seconds =>
        {
            loop.Step(seconds);
            // Waits until all of it is there.
            loop.Device.Read(new Rect(0, 0, 1, 1)).Dispose();
        }, frames => frames < drawn);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"drawn, {times[drawn / 2]:0.0} ms at the median, "
            + $"{times[drawn * 9 / 10]:0.0} ms at the 90th percentile; all processors together work "
            + $"{(Environment.CpuUsage.TotalTime - work).TotalMilliseconds / drawn:0.0} ms"));
        Console.WriteLine("pictures: " + string.Join(", ",
            loop.World.FindAll<Camera>().Select(static camera => $"{camera.Node.Name} {camera.PictureCount}")));
        loop.Renderer.IsOff = true;
        // Practice ends with its scene, without a victory or defeat.
        (times, var memory) = Run(loop, loop.World.Step,
            _ => stage is { IsGone: false, End.ClearState: not (EClearState.Clear or EClearState.LostShow) });
        var result = stage.BattleResult;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{times.Count} frames, {result.TotalPopCount} pieces, {result.FeverCount} fevers; a frame takes "
            + $"{times[times.Count / 2]:0.00} ms at the median, "
            + $"{times[times.Count * 99 / 100]:0.00} ms at the 99th percentile, {memory:0} bytes"));
    }

    private static (List<double> Times, double Memory) Run(GameLoop loop, Action<float> step, Func<int, bool> goesOn)
    {
        var times = new List<double>();
        long memory = 0;
        while (goesOn(times.Count))
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            step(1 / 60f);
            memory += GC.GetAllocatedBytesForCurrentThread() - before;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            loop.World.Input.NextFrame(loop.World.RealTime);
        }
        times.Sort();
        return (times, (double)memory / times.Count);
    }
}
