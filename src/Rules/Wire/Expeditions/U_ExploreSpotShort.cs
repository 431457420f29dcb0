/*
 * Holds a single explore_id, in a type that can't be exchanged with U_ExploreSpotLong.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class U_ExploreSpotShort
{
    public int explore_id;
}
