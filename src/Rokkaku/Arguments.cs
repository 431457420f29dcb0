namespace Rokkaku;

/// <summary>The options of the command line.</summary>
internal sealed record Arguments
{
    public const string Usage = "Usage: [--screenshot FILE.png] [--after SECONDS] [--scene NAME] [--tools NAME,NAME]";

    /// <summary>The file for a picture of the window. After writing it the program ends.</summary>
    public string? Screenshot { get; init; }

    /// <summary>The seconds between the start of the first scene and the picture.</summary>
    public double ScreenshotDelay { get; init; } = 3;

    /// <summary>The scene to begin with: the title, unless the command line names another one.</summary>
    public string Scene { get; init; } = Game.GameSetup.FirstScene;

    /// <summary>The names of the developer tools that lie over the game in developer builds.</summary>
    public string[] RequestedDeveloperTools { get; init; } = [];

    /// <summary>Reads the command line. Returns null if it isn't valid.</summary>
    public static Arguments? Read(string[] words)
    {
        var arguments = new Arguments();
        foreach (var pair in words.Chunk(2))
        {
            switch (pair)
            {
                case ["--screenshot", var file]: arguments = arguments with { Screenshot = file }; break;
                case ["--scene", var scene]: arguments = arguments with { Scene = scene }; break;
                case ["--tools", var names]: arguments = arguments with { RequestedDeveloperTools = names.Split(',') }; break;
                case ["--after", var text] when double.TryParse(text, CultureInfo.InvariantCulture, out var seconds):
                    arguments = arguments with { ScreenshotDelay = seconds };
                    break;
                default: return null;
            }
        }
        return arguments;
    }
}
