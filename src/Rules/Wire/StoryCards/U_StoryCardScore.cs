namespace Rokkaku.Rules.Wire.StoryCards;

public class U_StoryCardScore
{
    public int story_card_id;
    public int mission_id;
    public ulong highest_score;

    /// <summary>The start of the score attack that the score is from, in seconds. Scores from earlier score attacks no longer count.</summary>
    public long start;
}
