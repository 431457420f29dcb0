/*
 * Describes one unit on offer in a draw as plain mutable fields, with the draw's id kept by the
 * base class.
 */
namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>A unit that a draw can give.</summary>
public class PrizeInfo : GachaId
{
    public bool PickupFlag;
    public PrizeGroup Group;
    public ulong UnitId;
    public int BoxId;
    public int StepId;
    public int StampId;
    public bool IsFixed;
    /// <summary>
    /// Starts at 1, as Remain does, with either constructor until something assigns another value.
    /// </summary>
    public int Num = 1;
    public int Remain = 1;
    public int cate_sort_no;
    public int unit_rarity;
    public ulong unit_order_no;
    public float rate;
    public bool boxget;

    public PrizeInfo()
    {
    }

    public PrizeInfo(int gachaId, ulong unitId)
        : base(gachaId) => UnitId = unitId;
}
