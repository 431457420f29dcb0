/*
 * Adds story card rows to ResultReply; ScoreAttackResultReply extends it further.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class StandardResultReply : ResultReply
{
    public U_StoryCard[]? u_story_card;
}
