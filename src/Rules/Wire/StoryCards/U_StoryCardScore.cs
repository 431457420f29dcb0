namespace Rokkaku.Rules.Wire.StoryCards;

public class U_StoryCardScore
{
    public int story_card_id;
    public int mission_id;
    public ulong highest_score;

    /// <summary>
    /// The start of the score attack's period to which the score belongs, in seconds of Japanese time. Scores from earlier periods no longer count.
    /// </summary>
    public long start;
}
