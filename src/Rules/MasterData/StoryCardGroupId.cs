namespace Rokkaku.Rules.MasterData;

/// <summary>The card groups that the game itself knows; events bring their own.</summary>
public enum StoryCardGroupId
{
    Tutorial = 1,
    Easy = 2,
    Normal = 3,
    Hard = 4,
    ExpHunting = 30110,
}
