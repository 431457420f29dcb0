/*
 * Pairs a chain's num with a count; both start at 0.
 */
namespace Rokkaku.Rules.Wire.BattleCounts;

public class ChainInfo
{
    public int num;
    public int count;
}
