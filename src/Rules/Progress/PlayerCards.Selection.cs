using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

public sealed partial class PlayerCards
{
    /// <summary>The cards to choose from.</summary>
    /// <param name="forGroupSelect">One card of each group, with recommendations.</param>
    /// <param name="now">The time of the server.</param>
    /// <param name="isLose">The last battle was lost.</param>
    public List<StoryCardInfo> GetCardForSelect(bool forGroupSelect, DateTime now, bool isLose) =>
        new CardSelection(Database, this).GetCards(
            forGroupSelect,
            UnixTime.SecondsOf(now),
            isLose && records.GetMansionLevel() <= StoryCardConst.MaxLevelForExpHunting);
}
