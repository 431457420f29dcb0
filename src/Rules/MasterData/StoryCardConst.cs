namespace Rokkaku.Rules.MasterData;

public static class StoryCardConst
{
    /// <summary>Up to this level of the mansion a lost battle brings up the cards that give experience.</summary>
    public const int MaxLevelForExpHunting = 50;

    /// <summary>Challenges of events come once the house has this level: newcomers have enough to do.</summary>
    public const int EventChallengeLevel = 4;

    /// <summary>An event counts as cleared with this many of its cards.</summary>
    public const int EventClearCount = 9;
}
