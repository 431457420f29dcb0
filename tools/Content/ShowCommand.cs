using Rokkaku.Game;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Content;

/// <summary>Shows a template, figure, clip or picture in a window, or writes pictures of it at chosen moments.</summary>
internal static class ShowCommand
{
    public static int Run(string name, string[] rest)
    {
        var shots = new Screenshots(rest, 0.5f);
        var world = World.Current = new World(1) { IsDeveloperBuild = true };
        var content = AssetReaderRegistration.RegisterAll(world.Assets, new ComponentTypes(typeof(GameAssembly).Assembly, typeof(ShowCommand).Assembly));
        ContentFolders.AddTo(world.Assets);
        using var loop = new GameLoop(world, new WindowOptions
        {
            Title = name,
            Width = shots.IsWanted ? 640 : 0,
            Height = shots.IsWanted ? 1138 : 0,
            IsSynchronised = !shots.IsWanted,
        });
        StartEngine(loop);
        if (!AssetViewer.Place(world, name)) return 1;
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        if (shots.IsWanted) shots.Take(loop);
        else loop.Run();
        return 0;
    }

    /// <summary>Starts the game's managers and cameras, without which things would look different from the game.</summary>
    private static void StartEngine(GameLoop loop)
    {
        // Nothing that is only shown needs the game server.
        AppClient.CreateInstance().Node.SetActive(false);
        Engine.Setup();
        loop.Step(0);
        UIManager.FadeController?.StartState(FadeController.EState.None, true, FadeController.DEFAULT_SPEED);
    }
}
