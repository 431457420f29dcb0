/*
 * Holds a single explore_id, in a type that can't be exchanged with U_ExploreSpotShort.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class U_ExploreSpotLong
{
    public int explore_id;
}
