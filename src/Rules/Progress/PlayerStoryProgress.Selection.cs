namespace Rokkaku.Rules.Progress;

public sealed partial class PlayerStoryProgress
{
    /// <summary>Returns the story cards that are on offer now, including those that are still locked.</summary>
    /// <param name="forGroupSelect">Whether to return only one card of each group, and to mark the recommended ones and put them last.</param>
    /// <param name="now">The present time in Japan.</param>
    /// <param name="isLose">Whether the player has lost the last battle.</param>
    public List<StoryCardInfo> GetCardForSelect(bool forGroupSelect, DateTime now, bool isLose) =>
        new StoryCardFinder(CardDatabase, this).GetOfferedCards(
            forGroupSelect,
            UnixTime.SecondsOf(now),
            isLose && stateAccess.GetMansionLevel() <= StoryCardConst.MaxLevelForExpHunting);
}
