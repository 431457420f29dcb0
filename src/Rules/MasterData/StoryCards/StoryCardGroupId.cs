namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>Some groups of story cards. Events and other special cards have groups of their own.</summary>
public enum StoryCardGroupId
{
    Tutorial = 1,
    Easy = 2,
    Normal = 3,
    Hard = 4,
    ExpHunting = 30110,
}
