namespace Rokkaku.Rules.MasterData;

/// <summary>The card groups that the game itself knows; events bring their own.</summary>
public enum StoryCardGroupId
{
    Tutorial = 1,
    Easy,
    Normal,
    Hard,
    ExpHunting = 30110,
}
