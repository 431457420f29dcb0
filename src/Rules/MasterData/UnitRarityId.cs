/*
 * Numbers the rarities from 0 to 6 in this order, with Enemy as the default value.
 */
namespace Rokkaku.Rules.MasterData;

public enum UnitRarityId
{
    Enemy,
    _1,
    _2,
    BR,
    SR,
    GR,
    PR,
}
