/*
 * Keeps a mission's progress on a story card, with separate flags for mission_clear_flag and
 * clear_flag.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_StoryCard
{
    public int story_card_id;
    public int mission_id;
    public bool mission_clear_flag;
    public int progress;
    public bool clear_flag;
}
