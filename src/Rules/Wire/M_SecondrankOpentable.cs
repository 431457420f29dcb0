/*
 * Holds a SecondRankMaxParam for one unit, with a start time as a number.
 */
namespace Rokkaku.Rules.Wire;

public class M_SecondrankOpentable
{
    public ulong OpenSecondRankId;
    public ulong UnitId;
    public int SecondRankMaxParam;
    public ulong StartTime;
}
