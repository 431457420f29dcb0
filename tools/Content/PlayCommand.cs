/*
 * Turns the words of a command line into one run of the game against a server that it starts
 * itself. Run sets up the world, swaps the first scene for a quick start, and hands the loop to
 * one mode: a person's play, memory, page walk, pictures, or the timing of the house, skills or a
 * battle. The battle is usually set up by PlayOptions.Apply, which hangs on the world's input
 * event and acts once a stage is playing, so the modes step frames until that has happened. With
 * several skills joined by +, OpenBattle opens the first battle and OpenNext the later ones.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Rokkaku.Game;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Home;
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
/// Opens a battle or the house at once, without the title, and starts a game server for it.
/// With a picture file the game plays by itself, and pictures are taken.
/// </summary>
internal static class PlayCommand
{
    public static int Run(string[] rest)
    {
        // All returns one situation even when no skill is named, so the first one exists. It alone
        // decides the mode and the window.
        var situations = PlayOptions.All(rest);
        var situation = situations[0];
        var (isMeasured, isWalked) = (rest.Contains("measure"), rest.Contains("reach"));
        // Whatever is neither a mode nor a word of PlayOptions goes to the screenshots, so a
        // misspelt option ends up there, too.
        var shots = new Screenshots([.. rest.Where(r => r is not ("measure" or "reach") && !PlayOptions.IsWord(r))], 6);
        situation.IsPlayed = !shots.IsWanted && !isMeasured && !isWalked && situation.Battles == 0;
        // SkillMeasure gets Set to call by itself. If the skill weren't held, Apply would set up
        // the battle in the first frame of play.
        situation.IsSkillHeld = isMeasured && situation.TriesSkill;
        var world = World.Current = new World(1) { IsDeveloperBuild = true };
        world.FailureHandler = (failure, place) => Console.Error.WriteLine($"{place}: {failure}");
        world.Log = Console.Error.WriteLine;
        var content = GameSetup.SetupWorld(world);
        using var server = StartServer(world, situation);
        ContentFolders.AddTo(world.Assets);
        // "size" has no effect when a person plays.
        var (width, height) = situation.IsPlayed ? default : situation.Size;
        using var loop = new GameLoop(world, new WindowOptions { Width = width, Height = height, IsSynchronised = situation.IsPlayed });
        OpenBattle(world, situation);
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        if (!situation.IsPlayed) AddPlayer(world, situation);

        // The order decides when words are combined: "battles=3 measure" measures memory, and
        // prints four lines, after 0, 1, 2 and 3 battles. MemoryMeasure gets the raw words because
        // it needs fresh options for each battle, as options set up a battle only once.
        if (situation.IsPlayed) loop.Run();
        else if (situation.Battles > 0) new MemoryMeasure(loop, situation.Battles, rest).Run();
        else if (isWalked) WalkPages(loop, situation.Pages);
        else if (!isMeasured) TakePictures(loop, situations, shots, rest.Contains(SoundTrack.Word));
        else if (situation.IsAtHome) HouseMeasure.Take(loop);
        else if (situation.TriesSkill) MeasureSkills(loop, situations);
        else MeasureBattle(loop);
        // Mistakes in the content are printed but don't change the exit code, unlike in
        // PackCommand.
        return 0;
    }

    /// <summary>
    /// Uses the folder that PackCommand fills by default, and doesn't pack anything itself. The
    /// caller owns the returned host and disposes of it.
    /// </summary>
    private static GameServerHost StartServer(World world, PlayOptions situation)
    {
        var packed = new PackedContent(PackedContent.FolderFor(ContentFolders.Root));
        // MemoryMeasure moves this clock ahead by 30 minutes per battle. Nine days are 432 such
        // jumps.
        var server = GameServerHost.Start(new GameServerOptions
        {
            DataFolder = world.DataFolder,
            ContentFolder = ContentFolders.Root,
            // The game doesn't get past its start without a list of bundles.
            BundleFolder = packed.BundleFolder,
            PagePicturesFile = packed.PagePictures,
            Log = Console.Error.WriteLine,
            PrepareNewPlayer = situation.PreparePlayer,
            Clock = new MemoryMeasure.Clock(),
            SessionLifetime = TimeSpan.FromDays(9),
        });
        // Tells the game where the server is. This has to follow the start, which yields the
        // address.
        world.Assets.AddSource(new AssetSource("server", [new AssetFile(
            "apiserver.json", () => JsonSerializer.SerializeToUtf8Bytes(new { url = server.Address }))]));
        return server;
    }

    /// <summary>Lets the game play by itself.</summary>
    private static void AddPlayer(World world, PlayOptions situation)
    {
        var finger = new AutoPlayer(world);
        // In the house the player only takes over battles, unless the tutorial is being played.
        // Then both players listen to the input.
        world.InputReadRequested += situation.IsAtHome && !situation.IsTaught ? finger.PlayBattle : finger.Play;
        if (situation.IsTaught) world.InputReadRequested += new TutorialPlayer(world).PressWhatLights;
    }

    /// <summary>Opens the pages of the house and reports buttons that can't be reached or do nothing.</summary>
    private static void WalkPages(GameLoop loop, string[] pages)
    {
        var world = loop.World;
        loop.Renderer.IsDisabled = true;
        // Saves photos in the data folder of this run, because the cameras of the house are pressed, too.
        world.GetOrCreateService(static world => new PictureFolder(world.DataFolder));
        var frame = 0;
        new PageWalk(world, () =>
        {
            // Every tenth frame takes its full time, so that the server can answer. The others don't wait, which makes the run much shorter.
            if (++frame % 10 == 0) loop.Step(1 / 60f);
            else
            {
                world.Input.NextFrame(loop.Window.Time);
                world.Step(1 / 60f);
            }
        }, Console.WriteLine, pages).Take();
    }

    /// <summary>Takes pictures of each situation. Their seconds count from when <see cref="PlayOptions.HasMomentCome"/> returns true.</summary>
    private static void TakePictures(GameLoop loop, PlayOptions[] situations, Screenshots shots, bool isHeard)
    {
        var (world, situation) = (loop.World, situations[0]);
        // The scene is checked as well, because without "from" or a skill HasMomentCome is true at
        // once, even in the first scene.
        loop.Renderer.IsDisabled = true;
        while (world.SceneName != SceneOf(situation) || !situation.HasMomentCome(world)) loop.Step(1 / 60f);
        if (situation.Taps.Any()) world.InputReadRequested += new Taps(world, situation.Taps).Press;
        if (isHeard) SoundTrack.Begin(world);
        shots.Take(loop);
        foreach (var next in situations.Skip(1)) TakeNext(loop, next, shots);
        SoundTrack.Write(world, shots.File);
    }

    /// <summary>
    /// QuickPlayer opens this scene and TakePictures waits for it, so both have to ask here. A run
    /// of several battles starts in the house.
    /// </summary>
    private static string SceneOf(PlayOptions situation) =>
        situation.Battles > 0 || situation.IsAtHome ? nameof(HomeScene) : nameof(PuzzleScene);

    private static void TakeNext(GameLoop loop, PlayOptions situation, Screenshots shots)
    {
        OpenNext(loop, situation);
        // Added only after OpenNext, because Apply takes any stage that is playing and would set
        // up the old battle. Handlers of earlier situations stay, but do nothing once their battle
        // is set, as IsPlayed is false.
        loop.World.InputReadRequested += () => situation.Apply(loop.World);
        while (!situation.HasMomentCome(loop.World)) loop.Step(1 / 60f);
        shots.Take(loop);
    }

    private static void MeasureSkills(GameLoop loop, PlayOptions[] situations)
    {
        foreach (var (i, situation) in situations.Index())
        {
            // OpenBattle has already opened the battle for the first skill.
            if (i > 0) OpenNext(loop, situation);
            SkillMeasure.Take(loop, situation.SkillName, situation.Set);
        }
    }

    /// <summary>Opens another battle in the running game.</summary>
    private static void OpenNext(GameLoop loop, PlayOptions situation)
    {
        // The old stage is remembered before loading, as the wait below ends when Find returns
        // anything else, even null.
        var (world, last) = (loop.World, loop.World.Find<PuzzleStage>());
        world.LoadScene(nameof(PuzzleScene),
            new QuickPlayer { Enemy = situation.Enemy, Card = situation.Card, Step = situation.Step, Invite = situation.ChangeTeam }.MakePlan());
        loop.Renderer.IsDisabled = true;
        while (world.Find<PuzzleStage>() == last) loop.Step(1 / 60f);
    }

    private static void OpenBattle(World world, PlayOptions situation)
    {
        // Keeps the builder that is already there, so it must be set before this call. Other
        // scenes still go to it.
        var build = world.BuildScene!;
        world.BuildScene = name =>
        {
            if (name == GameSetup.FirstScene)
            {
                new Node("Start").Add(new QuickPlayer
                {
                    Scene = SceneOf(situation),
                    Enemy = situation.Enemy,
                    Card = situation.Card,
                    Step = situation.Step,
                    Invite = situation.ChangeTeam,
                });
            }
            else build(name);
        };
        // Also added for the house, where Apply returns early until a battle is playing. With
        // "battles", MemoryMeasure applies its own options instead.
        if (situation.Battles == 0) world.InputReadRequested += () => situation.Apply(world);
        world.LoadScene(GameSetup.FirstScene);
    }

    /// <summary>Measures the frame times of a battle: its first 300 frames with drawing, the others without.</summary>
    private static void MeasureBattle(GameLoop loop)
    {
        const int drawn = 300;
        PuzzleStage? stage;
        while ((stage = loop.World.Find<PuzzleStage>()) is not { End.ClearState: EClearState.Playing, IsSettingUpGame: false }) loop.Step();
        var work = Environment.CpuUsage.TotalTime;
        // Stops after exactly 300 frames. The times come back sorted, so index 150 is the median
        // and 270 the 90th percentile.
        var (times, _) = Run(loop, seconds =>
        {
            loop.Step(seconds);
            // Reading a pixel waits until the whole frame is drawn.
            loop.Device.ReadPixels(new Rect(0, 0, 1, 1)).Dispose();
        }, frames => frames < drawn);
        // Processor time counts all threads of the process: 6 s over 300 frames would print as 20
        // ms, even if each frame took less.
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"with drawing, a frame takes {times[drawn / 2]:0.0} ms at the median, "
            + $"{times[drawn * 9 / 10]:0.0} ms at the 90th percentile; all processors together work for "
            + $"{(Environment.CpuUsage.TotalTime - work).TotalMilliseconds / drawn:0.0} ms"));
        Console.WriteLine("pictures: " + string.Join(", ",
            loop.World.FindAll<Camera>().Select(static camera => $"{camera.Node.Name} {camera.DrawnQuadCount}")));
        loop.Renderer.IsDisabled = true;
        // Of a practice, only the first round is measured. Each round has its own result, and after the last one the game waits for a tap.
        (times, var memory) = Run(loop, loop.World.Step,
            _ => stage is { Practice.FreeBattleUI: not { RecordCount: > 0 }, End.ClearState: not (EClearState.Clear or EClearState.LostShow) });
        var result = stage.BattleResult;
        // The frame count leaves out the 300 drawn frames, but nothing here resets the battle's
        // result between the two runs. Of 2000 frames, the 99th percentile is at index 1980.
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{times.Count} frames, {result.TotalPopCount} pieces, {result.FeverCount} fevers; without drawing, a frame takes "
            + $"{times[times.Count / 2]:0.00} ms at the median, "
            + $"{times[times.Count * 99 / 100]:0.00} ms at the 99th percentile, {memory:0} bytes"));
    }

    /// <summary>
    /// Runs frames while goesOn, given the number of frames done, returns true. It must hold at
    /// least once, because callers index into the times. Returns milliseconds in ascending order
    /// and the average bytes per frame, counting only what this thread allocates.
    /// </summary>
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
            // Moves the input on outside the measured span, so that its cost is in neither figure.
            loop.World.Input.NextFrame(loop.World.RealTime);
        }
        times.Sort();
        return (times, (double)memory / times.Count);
    }
}
