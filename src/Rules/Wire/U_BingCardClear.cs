/*
 * Has the same fields as StoryCards.U_BingCardClear, but is a separate type without conversion.
 */
namespace Rokkaku.Rules.Wire;

public class U_BingCardClear
{
    public int bingcard_id;
    public string? achieve_bing_count;
}
