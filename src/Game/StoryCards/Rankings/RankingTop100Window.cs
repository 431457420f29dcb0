/*
 * Builds the list once as the window opens, from the array its opener has assigned, and shows the
 * "Empty" part if that has no players.
 */
namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>Lists the best players in a contest.</summary>
public sealed class RankingTop100Window : ModalWindow
{
    public RankingList[] Players { get; set; } = [];

    protected override void OnOpening()
    {
        new RowList<RankingList>(Node.FindDeep("List"), "RankingRow",
            static (row, player) => row.Get<RankingBanner>()?.ShowPlayer(player)).Show(Players);
        Node.ShowPart("Empty", Players.Length == 0);
    }
}
