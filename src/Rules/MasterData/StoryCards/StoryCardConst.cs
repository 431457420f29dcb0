namespace Rokkaku.Rules.MasterData.StoryCards;

public static class StoryCardConst
{
    /// <summary>Up to this mansion level, the game recommends cards for gaining experience after a lost battle.</summary>
    public const int MaxLevelForExpHunting = 50;

    /// <summary>The mansion level from which on players see challenges for events even without any progress in them.</summary>
    public const int MinLevelForEventChallenges = 4;

    /// <summary>The number of cleared cards with which an event counts as cleared. An event with fewer cards needs all of them.</summary>
    public const int EventClearCount = 9;
}
