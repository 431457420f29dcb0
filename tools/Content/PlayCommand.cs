using System.Globalization;
using System.Numerics;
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
        var enemy = rest.Select(r => r.Split('=')).FirstOrDefault(r => r[0] == "enemy")?[1] ?? "0";
        var moments = rest.Where(r => r != file && !r.StartsWith("enemy", StringComparison.Ordinal)).SelectMany(r => r.Split(',')).Select(r => float.Parse(r, CultureInfo.InvariantCulture)).Order().ToArray();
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
            if (name == GameSetup.FirstScene) new Node("Start").Add(new QuickPlayer { Scene = "PuzzleScene", Enemy = ulong.Parse(enemy, CultureInfo.InvariantCulture) });
            else build(name);
        };
        world.LoadScene(GameSetup.FirstScene);
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        if (file is null) loop.Run();
        else
        {
            // Moments count from the opening of the scene.
            while (world.SceneName != "PuzzleScene") loop.Step();
            ShowCommand.Save(loop, file, moments.Length == 0 ? [6] : moments, new Finger(world).Move);
        }
        return 0;
    }

    /// <summary>Does what the hint says, like a hand: down, across, up.</summary>
    private sealed class Finger(World world)
    {
        private const int Steps = 16, Pause = 26;

        private HexSpace? from, to;
        private int step, touch;

        public void Move()
        {
            if (world.Find<PuzzleStage>() is not { ClearState: PuzzleStage.EClearState.Playing } stage) return;
            if (step++ == 0) stage.GetAutoMatchSuggestion(out from, out to);
            if (step == 1 && (from is null || to is null || from == to)) (from, to) = (stage.HexList[world.Random.Next(36)], stage.HexList[world.Random.Next(36)]);
            if (step == 1) world.Input.Touch(++touch, TouchPhase.Began, At(from!, from!, 0));
            else if (step < Steps) world.Input.Touch(touch, TouchPhase.Moved, At(from!, to!, step / (Steps - 1f)));
            else if (step == Steps) world.Input.Touch(touch, TouchPhase.Ended, At(from!, to!, 1));
            else if (step > Steps + Pause) step = 0;
        }

        private Vector2 At(HexSpace a, HexSpace b, float share)
        {
            var place = Vector3.Lerp(a.Node.Position, b.Node.Position, share);
            return world.Screen.Size / 2 + new Vector2(place.X, place.Y) * world.Screen.Width / 640f;
        }
    }
}
