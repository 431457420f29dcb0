/*
 * Pairs a shape's id with a count, as plain data.
 */
namespace Rokkaku.Rules.Wire;

public class ShapeBonusInfo
{
    public int shape_Id;
    public int count;
}
