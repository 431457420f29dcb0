namespace Rokkaku.Rules.MasterData;

public static class StoryCardConst
{
    /// <summary>The highest mansion level at which the game recommends cards for training after a lost battle.</summary>
    public const int MaxLevelForExpHunting = 50;

    /// <summary>The mansion level from which on there are challenges for events. New players have enough to do without them.</summary>
    public const int MinLevelForEventChallenges = 4;

    /// <summary>The number of cleared cards with which an event counts as cleared. An event with fewer cards needs all of them.</summary>
    public const int EventClearCount = 9;
}
