/*
 * Pairs a shape_Id with a count; note the capital I.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class ShapeBonusInfo
{
    public int shape_Id;
    public int count;
}
