namespace Rokkaku.Rules.Wire;

public class U_StoryCardScore
{
    public int story_card_id;
    public int mission_id;
    public ulong highest_score;

    /// <summary>When the period of the score attack began in which the score was reached. Scores of earlier periods no longer count.</summary>
    public long start;
}
