/*
 * Carries what a client is told when a battle begins; the objects and the list stay null unless
 * they are set.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class StartReply : ApiResponse
{
    public bool party_open_flag;
    public int challenge_count;
    public U_Player? u_player;
    public U_StoryCardSet? u_story_card_set;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
    public U_EventPoint[]? u_event_point;
}
