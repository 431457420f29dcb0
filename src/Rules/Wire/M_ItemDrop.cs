/*
 * Describes one drop with its target score, a type given as text plus a parameter, and six unit
 * ids. Unit ids and times are int here, but ulong in M_ApproachItem.
 */
namespace Rokkaku.Rules.Wire;

public class M_ItemDrop
{
    public int DropId;
    public int TargetScore;
    public string? DropType;
    public int DropTypeParam;
    public int DropNum;
    public int UnitId1, UnitId2, UnitId3, UnitId4, UnitId5, UnitId6;
    public int DropLotBonus;
    public int LotMaxIds;
    public int StartTime;
    public int EndTime;
}
