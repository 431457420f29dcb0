namespace Rokkaku;

/// <summary>What the program is asked for when it starts.</summary>
internal sealed record Arguments
{
    public const string Usage = "Usage: [--screenshot FILE.png] [--after SECONDS] [--scene NAME] [--tools NAME,NAME]";

    /// <summary>Writes a picture of the window there and ends.</summary>
    public string? Screenshot { get; init; }

    /// <summary>How long the first scene has stood when the picture is taken.</summary>
    public double After { get; init; } = 3;

    /// <summary>The scene to begin with; developers may start anywhere.</summary>
    public string Scene { get; init; } = Game.GameSetup.FirstScene;

    /// <summary>What developer builds lay over the game.</summary>
    public string[] Tools { get; init; } = [];

    /// <summary>Null when they can't be understood.</summary>
    public static Arguments? Read(string[] words)
    {
        var arguments = new Arguments();
        foreach (var pair in words.Chunk(2))
        {
            switch (pair)
            {
                case ["--screenshot", var file]: arguments = arguments with { Screenshot = file }; break;
                case ["--scene", var scene]: arguments = arguments with { Scene = scene }; break;
                case ["--tools", var names]: arguments = arguments with { Tools = names.Split(',') }; break;
                case ["--after", var text] when double.TryParse(text, CultureInfo.InvariantCulture, out var seconds):
                    arguments = arguments with { After = seconds };
                    break;
                default: return null;
            }
        }
        return arguments;
    }
}
