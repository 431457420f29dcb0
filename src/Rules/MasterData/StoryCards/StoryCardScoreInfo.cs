/*
 * Adds a second score to a score row; ResetPrevScore brings it level with highest_score.
 */
namespace Rokkaku.Rules.MasterData.StoryCards;

public class StoryCardScoreInfo : U_StoryCardScore
{
    public ulong prev_score;

    public void ResetPrevScore() => prev_score = highest_score;
}
