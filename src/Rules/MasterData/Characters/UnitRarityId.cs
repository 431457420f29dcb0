/*
 * Numbers rarities in ascending order; prize sorting and rank lookups use these values.
 */
namespace Rokkaku.Rules.MasterData.Characters;

public enum UnitRarityId
{
    Enemy = 0,
    _1 = 1,
    _2 = 2,
    BR = 3,
    SR = 4,
    GR = 5,
    PR = 6,
}
