/*
 * Pairs a story card with a mission, without progress or clear flags.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_StoryCardSet
{
    public int story_card_id;
    public int mission_id;
}
