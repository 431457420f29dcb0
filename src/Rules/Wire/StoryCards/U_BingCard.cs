/*
 * Keeps progress and a clear flag for a bingcard_id and bing_mass_id together.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_BingCard
{
    public int bingcard_id;
    public int bing_mass_id;
    public bool mission_clear_flag;
    public int progress;
}
