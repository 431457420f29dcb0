namespace Rokkaku.Rules.MasterData.StoryCards;

public static class StoryCardConst
{
    /// <summary>The highest mansion level at which a lost battle makes the game recommend cards for gaining experience.</summary>
    public const int MaxLevelForExpHunting = 50;

    /// <summary>Below this mansion level, players see a challenge of an event only if they have made progress in the challenge.</summary>
    public const int MinLevelForEventChallenges = 4;

    /// <summary>The number of cleared cards with which an event counts as cleared. An event with fewer cards needs all of them.</summary>
    public const int EventClearCount = 9;
}
