using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Walk.Tests;

/// <summary>
/// A battle must run to its end even if something that it shows is missing. Figures are missing here in any case, because they exist only after
/// packing.
/// </summary>
public sealed class MissingPartsTests : IDisposable
{
    private const float Step = 1 / 20f;

    /// <summary>The assets that every battle needs.</summary>
    private static readonly string[] Needed = ["PuzzleScene", "PuzzleSceneAssets", "PuzzleStage", "HexList", "BattlePiece"];

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = TestServer.SkipLessons };

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("battle")]
    [InlineData("cast")]
    public void ABattleEndsWhateverIsMissing(string bundle)
    {
        var game = new GameClient(server, hasScreens: true);
        game.Start();
        game.Register("ろく");
        var build = game.World.BuildScene!;
        // This test doesn't need the scenes after the battle.
        game.World.BuildScene = name => { if (name == nameof(PuzzleScene)) build(name); };
        var whole = game.World.Assets.Sources.First(source => source.Name == bundle);
        var failures = new List<string>();
        var source = whole;
        foreach (var missing in whole.Files.Where(IsOnStage).Select(NameOf).Where(name => !Needed.Contains(name)).Prepend(""))
        {
            game.World.Assets.RemoveSource(source);
            game.World.Assets.AddSource(source = new AssetSource(bundle, whole.Files.Where(file => NameOf(file) != missing)));
            if (!EndsBattle(game)) failures.Add(missing);
        }
        Assert.Empty(failures);
    }

    /// <summary>Whether a file belongs to the stage. The pages before and after a battle are in a folder of their own.</summary>
    private static bool IsOnStage(AssetFile file) => Path.GetFileName(Path.GetDirectoryName(file.Path)) != "pages";

    private static string NameOf(AssetFile file) => Path.GetFileName(file.AssetName).Split('.')[0];

    private static bool EndsBattle(GameClient game)
    {
        var world = game.World;
        var card = ResourceManager.StoryCardDatabase.GetCardById(1)!;
        world.LoadScene(nameof(PuzzleScene), BattlePlan.ForCard(card));
        world.Step(Step);
        // The loop also waits in real time, because the server has to answer at the end.
        var end = DateTime.Now.AddSeconds(60);
        for (var frame = 0; frame < 1200 || DateTime.Now < end; frame++)
        {
            world.Step(Step);
            if (world.SceneName != nameof(PuzzleScene)) return true;
            world.Input.NextFrame(world.RealTime);
            // The player taps now and then, and the villain is soon beaten.
            if (frame % 4 < 2) world.Input.ReportTouch(frame / 4, frame % 4 == 0 ? TouchPhase.Began : TouchPhase.Ended, world.Screen.Size / 2);
            if (world.Find<PuzzleStage>() is { End.ClearState: EClearState.Playing, Rush.IsRushTime: false } stage)
                stage.Damage.AddTotalDamageFixed(stage.BossPortrait.Life, false);
        }
        return false;
    }
}
