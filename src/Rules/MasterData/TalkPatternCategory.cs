namespace Rokkaku.Rules.MasterData;

/// <summary>What a line in a room is for. All other numbers only name what goes together in the patterns.</summary>
public static class TalkPatternCategory
{
    /// <summary>In a pattern: any line will do.</summary>
    public const int Random = 1;

    /// <summary>For somebody who is alone.</summary>
    public const int Monologue = 33;

    /// <summary>For the player who comes home.</summary>
    public const int Welcome = 50;
}
