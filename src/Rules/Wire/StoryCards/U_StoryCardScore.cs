namespace Rokkaku.Rules.Wire.StoryCards;

public class U_StoryCardScore
{
    public int story_card_id;
    public int mission_id;
    public ulong highest_score;

    /// <summary>When the score attack of this score began, in seconds of Japanese time. Scores from earlier score attacks no longer count.</summary>
    public long start;
}
