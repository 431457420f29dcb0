/*
 * Holds an explore_id; U_ExploreSpotLong looks alike but is a distinct type.
 */
namespace Rokkaku.Rules.Wire;

public class U_ExploreSpotShort
{
    public int explore_id;
}
