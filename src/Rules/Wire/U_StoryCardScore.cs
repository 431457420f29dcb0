namespace Rokkaku.Rules.Wire;

public class U_StoryCardScore
{
    public int story_card_id;
    public int mission_id;
    public ulong highest_score;

    /// <summary>When the turn of the contest began in which it was reached: each begins anew.</summary>
    public long start;
}
