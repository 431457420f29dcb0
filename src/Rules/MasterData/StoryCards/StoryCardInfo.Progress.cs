namespace Rokkaku.Rules.MasterData.StoryCards;

public partial class StoryCardInfo
{
    /// <summary>A player's progress on a story card.</summary>
    public class Progress
    {
        /// <summary>The index of the present step.</summary>
        public int mission_idx;

        /// <summary>The number of steps that are open, if the card's steps open one after the other.</summary>
        public int mission_unlock_count = 1;
        public int mission_clear_count;
        public bool card_clear;
        public bool mission_clear;

        /// <summary>For each line of a bingo card, whether it is complete: first the rows, then the columns, then the diagonals.</summary>
        public bool[] BingoCleared = [];

        /// <summary>
        /// Whether the game recommends the card to the player. Each search for cards on offer updates this for the cards that it returns.
        /// </summary>
        public bool IsRecommend;

        public int id => mission_idx;

        public int BingoProgress => BingoCleared.Count(line => line);
    }
}
