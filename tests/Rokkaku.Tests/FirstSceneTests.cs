/*
 * Starts the built game as a process of its own and judges it from outside, by its output, its
 * screenshot and whether it ends on a signal. Run waits for the end and collects all text, while
 * Start hands the running process to the caller, who must dispose of it. Both tests use the one
 * data folder of PlayersFolder, which xUnit creates before them and disposes of after them.
 */
using System.Diagnostics;
using System.Globalization;
using Rokkaku.Platform.Tests.Windowing;
using SkiaSharp;

namespace Rokkaku.Tests;

public sealed class FirstSceneTests(PlayersFolder folder) : IClassFixture<PlayersFolder>
{
    private const int Colours = 200;

    private readonly DirectoryInfo data = folder.Data;

    [WindowFact]
    public void ANewPlayerSeesTheFirstScene()
    {
        var picture = Path.Combine(data.FullName, "first.png");
        var said = Run("--screenshot", picture, "--after", "3");

        Assert.StartsWith("TitleScene after ", said);
        using var seen = SKBitmap.Decode(picture);
        // An empty picture has far fewer colours.
        Assert.True(seen.Pixels.Distinct().Count() > Colours, "There is nothing to be seen. " + said);
    }

    [WindowFact]
    public void TheGameEndsWhenItIsToldTo()
    {
        using var game = Start("--screenshot", Path.Combine(data.FullName, "last.png"), "--after", "600");
        // Waits for the first line of output, so that the signal reaches a game that is already
        // running its title scene.
        Assert.StartsWith("TitleScene after ", game.StandardOutput.ReadLine());
        // A plain kill sends SIGTERM, which a program can answer by closing down. Process.Kill
        // would end it by force and prove nothing.
        using var told = Process.Start("sh", ["-c", string.Create(CultureInfo.InvariantCulture, $"kill {game.Id}")]);
        var hasEnded = game.WaitForExit(TimeSpan.FromMinutes(2));
        // Leaves no process behind if the signal had no effect. The result was taken before, so
        // this can't falsify it.
        game.Kill();
        Assert.True(hasEnded);
    }

    /// <summary>Runs the built game to its end, and returns its output and its log.</summary>
    private string Run(params string[] arguments)
    {
        using var game = Start(arguments);
        // Both streams must be drained at the same time: if the error pipe filled up, the game
        // would block and its standard output would never end.
        var errors = game.StandardError.ReadToEndAsync();
        var said = game.StandardOutput.ReadToEnd() + errors.Result;
        var log = Path.Combine(data.FullName, "rokkaku", "log.txt");
        return File.Exists(log) ? said + File.ReadAllText(log) : said;
    }

    /// <summary>
    /// The data home leads to the test folder, so the game doesn't touch the files of a real
    /// player, and the dummy audio driver needs no sound device.
    /// </summary>
    private Process Start(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Rokkaku.dll"), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        (start.Environment["XDG_DATA_HOME"], start.Environment["SDL_AUDIO_DRIVER"]) = (data.FullName, "dummy");
        return Process.Start(start)!;
    }
}

/// <summary>The data folder of one player. The tests share it, because packing the content takes a while.</summary>
public sealed class PlayersFolder : IDisposable
{
    public DirectoryInfo Data { get; } = Directory.CreateTempSubdirectory();

    public void Dispose() => Data.Delete(true);
}
