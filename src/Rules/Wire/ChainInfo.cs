/*
 * Has the same fields as BattleCounts.ChainInfo, but is a separate type.
 */
namespace Rokkaku.Rules.Wire;

public class ChainInfo
{
    public int num;
    public int count;
}
