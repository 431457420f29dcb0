namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>Categories of lines in rooms. Only these have a special meaning; all others just tell which lines go together.</summary>
public static class TalkPatternCategory
{
    /// <summary>Stands for any line, whatever its category.</summary>
    public const int Random = 1;

    /// <summary>Lines for a character who is alone.</summary>
    public const int Monologue = 33;

    /// <summary>Lines that greet the player who comes home.</summary>
    public const int Welcome = 50;
}
