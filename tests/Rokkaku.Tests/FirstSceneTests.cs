using System.Diagnostics;
using Rokkaku.Platform.Tests.Windowing;
using SkiaSharp;

namespace Rokkaku.Tests;

public sealed class FirstSceneTests : IDisposable
{
    private const int Colours = 200;

    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory();

    public void Dispose() => data.Delete(true);

    [WindowFact]
    public void ANewPlayerSeesTheFirstScene()
    {
        var picture = Path.Combine(data.FullName, "first.png");
        var said = Run("--screenshot", picture, "--after", "3");

        Assert.StartsWith("TitleScene after ", said);
        using var seen = SKBitmap.Decode(picture);
        // Black, a plain ground or an empty stage have far fewer.
        Assert.True(seen.Pixels.Distinct().Count() > Colours, "There is nothing to be seen. " + said);
    }

    /// <summary>Runs the built game with a data folder of its own. Tells what it said, and its log.</summary>
    private string Run(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Rokkaku.Rokkaku.dll"), .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true };
        (start.Environment["XDG_DATA_HOME"], start.Environment["SDL_AUDIO_DRIVER"]) = (data.FullName, "dummy");
        using var game = Process.Start(start)!;
        var errors = game.StandardError.ReadToEndAsync();
        var said = game.StandardOutput.ReadToEnd() + errors.Result;
        var log = Path.Combine(data.FullName, "rokkaku", "log.txt");
        return File.Exists(log) ? said + File.ReadAllText(log) : said;
    }
}
