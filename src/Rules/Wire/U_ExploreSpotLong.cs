/*
 * Holds an explore_id; U_ExploreSpotShort looks alike but is a distinct type.
 */
namespace Rokkaku.Rules.Wire;

public class U_ExploreSpotLong
{
    public int explore_id;
}
