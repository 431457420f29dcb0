using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>A gift.</summary>
public class ApproachItemInfo
{
    public int ApproachItemId;
    public int Rarity;
    public string Name = "";
    public int IconId;
    public ulong StartTime;

    /// <summary>What it gives to a character without a taste of its own.</summary>
    public int BasePoint;
    public ulong UnitId;
    public ulong UnitId2;

    /// <summary>What the first unit gets for it.</summary>
    public int UnitApproachUp;

    /// <summary>What the second unit gets for it.</summary>
    public int UnitApproachDown;
    public int[] AttrId = [];

    /// <summary>What a unit gets that has the attribute of the same place.</summary>
    public int[] ApproachUp = [];

    public ApproachItemInfo()
    {
    }

    public ApproachItemInfo(M_ApproachItem row)
    {
        ApproachItemId = row.ApproachItemId;
        Rarity = row.Rarity;
        Name = row.Name ?? "";
        IconId = row.IconId;
        StartTime = row.StartTime;
        BasePoint = row.BasePoint;
        UnitId = row.UnitId;
        UnitId2 = row.UnitId2;
        UnitApproachUp = row.UnitApproachUp;
        UnitApproachDown = row.UnitApproachDown;
        AttrId = [row.AttrId01, row.AttrId02, row.AttrId03];
        ApproachUp = [row.ApproachUp01, row.ApproachUp02, row.ApproachUp03];
    }

    public int Id => ApproachItemId;

    public string IconName => $"ui_gift_icon_{IconId}";
}
