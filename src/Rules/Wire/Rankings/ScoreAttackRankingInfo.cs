namespace Rokkaku.Rules.Wire.Rankings;

/// <summary>The player's final place in the ranking of a score attack that has ended.</summary>
public class ScoreAttackRankingInfo
{
    public int ranking;
    public StoryCardInfo? story_card_info;

    public class StoryCardInfo
    {
        public int StoryCardId;
        public string? Text;
        public int BannerNameId;
        public int BackgroundNameId;
    }
}
