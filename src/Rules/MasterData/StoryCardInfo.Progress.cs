namespace Rokkaku.Rules.MasterData;

public partial class StoryCardInfo
{
    /// <summary>How far a player has come on a card.</summary>
    public class Progress
    {
        /// <summary>The present step.</summary>
        public int mission_idx;

        /// <summary>The steps that are open.</summary>
        public int mission_unlock_count = 1;
        public int mission_clear_count;
        public bool card_clear;
        public bool mission_clear;

        /// <summary>The finished lines of a bingo card: rows, columns, diagonals.</summary>
        public bool[] BingoCleared = [];

        /// <summary>The last list of cards recommended it.</summary>
        public bool IsRecommend;

        public int id => mission_idx;

        public int BingoProgress => BingoCleared.Count(line => line);
    }
}
