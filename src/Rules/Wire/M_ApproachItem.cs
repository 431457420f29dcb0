/*
 * Describes one approach item: a base point, two unit ids with one up and one down value, and
 * three attribute ids, whose number suffixes match those of the three ApproachUp values.
 */
namespace Rokkaku.Rules.Wire;

public class M_ApproachItem
{
    public int ApproachItemId;
    public int Rarity;
    public string? Name;
    public int IconId;
    public ulong StartTime;
    public int BasePoint;
    public ulong UnitId;
    public ulong UnitId2;
    public int UnitApproachUp;
    public int UnitApproachDown;
    public int AttrId01;
    public int AttrId02;
    public int AttrId03;
    public int ApproachUp01;
    public int ApproachUp02;
    public int ApproachUp03;
}
