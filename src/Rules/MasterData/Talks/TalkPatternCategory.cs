namespace Rokkaku.Rules.MasterData.Talks;

/// <summary>The categories with a special meaning, for lines that characters say in rooms. Others only tell which lines go together.</summary>
public static class TalkPatternCategory
{
    /// <summary>Stands for any line, whatever its category.</summary>
    public const int Random = 1;

    /// <summary>Lines for a character who is alone.</summary>
    public const int Monologue = 33;

    /// <summary>Lines that greet the player who comes home.</summary>
    public const int Welcome = 50;
}
