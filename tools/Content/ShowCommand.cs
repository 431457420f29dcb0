using System.Globalization;
using Rokkaku.Game;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;
using SkiaSharp;

namespace Rokkaku.Content;

/// <summary>Shows a template, figure, clip or picture in a window, or writes a picture of it at a chosen moment.</summary>
internal static class ShowCommand
{
    private const float Frame = 1 / 60f;

    /// <summary>Before a picture is taken, so many seconds are drawn: some things show what the window showed before.</summary>
    private const float Drawn = 0.15f;

    public static int Run(string name, string[] rest)
    {
        var file = rest.FirstOrDefault(r => r.EndsWith(".png", StringComparison.Ordinal));
        var moments = rest.Where(r => r != file).SelectMany(r => r.Split(',')).Select(r => float.Parse(r, CultureInfo.InvariantCulture)).Order().ToArray();
        var world = World.Current = new World(1) { IsDeveloperBuild = true };
        var content = AssetKinds.Register(world.Assets, new TypeNames(typeof(GameAssembly).Assembly, typeof(ShowCommand).Assembly));
        // Texts come from their own folders, so that mistakes name the file to mend.
        foreach (var folder in ContentFolders.All()) world.Assets.Add(AssetSource.FromFolder(folder));
        foreach (var archive in PackCommand.Run(Console.Error.WriteLine).Archives) world.Assets.Add(AssetSource.FromArchive(archive));
        using var loop = new GameLoop(world, new WindowOptions { Title = name, Width = file is null ? 0 : 640, Height = file is null ? 0 : 1138, IsSynchronised = file is null });
        StartEngine(loop);
        if (!Exhibit.Place(world, name)) return 1;
        foreach (var mistake in content.Mistakes) Console.Error.WriteLine(mistake);
        if (file is null) loop.Run();
        else Save(loop, file, moments.Length == 0 ? [0.5f] : moments);
        return 0;
    }

    /// <summary>Things look as they do in the game only among its managers and cameras.</summary>
    private static void StartEngine(GameLoop loop)
    {
        // Nobody asks a server on behalf of something that is only looked at.
        AppClient.CreateInstance().Node.SetActive(false);
        Engine.Setup();
        loop.Step(0);
        UIManager.FadeController?.StartState(FadeController.EState.None, true, FadeController.DEFAULT_SPEED);
    }

    // Several moments stand side by side in one picture.
    internal static void Save(GameLoop loop, string file, float[] moments)
    {
        var shots = new List<SKBitmap>();
        float time = 0;
        foreach (var moment in moments)
        {
            for (; time < moment; time += Frame)
            {
                loop.Renderer.IsOff = time < moment - Drawn;
                loop.Step(Frame);
            }
            loop.Renderer.IsOff = false;
            loop.World.Step(0);
            shots.Add(loop.Device.Read());
        }
        using var sheet = new SKBitmap(shots.Sum(s => s.Width), shots[0].Height);
        using (var canvas = new SKCanvas(sheet))
        {
            var x = 0;
            foreach (var shot in shots)
            {
                canvas.DrawBitmap(shot, x, 0, SKSamplingOptions.Default);
                x += shot.Width;
            }
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
        shots.ForEach(s => s.Dispose());
    }
}
