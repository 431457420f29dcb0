using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class ScoreAttackResultReply : StandardResultReply
{
    /// <summary>The score attack ended while the battle ran.</summary>
    public bool is_over;
    public U_StoryCardScore[]? u_story_card_highest_score;
    public EveryRewardIds[]? every_reward_ids;
}
