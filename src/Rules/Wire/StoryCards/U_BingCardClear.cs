/*
 * Keeps achieve_bing_count as text, which may be null, beside the card's id.
 */
namespace Rokkaku.Rules.Wire.StoryCards;

public class U_BingCardClear
{
    public int bingcard_id;
    public string? achieve_bing_count;
}
