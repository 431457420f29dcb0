namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>A gift that the player can give to a character.</summary>
public class ApproachItemInfo
{
    public int ApproachItemId;
    public int Rarity;
    public string Name = "";
    public int IconId;
    public ulong StartTime;

    /// <summary>The affection that the gift adds for units that neither like nor hate it.</summary>
    public int BasePoint;
    public ulong UnitId;
    public ulong UnitId2;

    /// <summary>The affection that the gift adds for <see cref="UnitId"/>, the unit that loves it.</summary>
    public int UnitApproachUp;

    /// <summary>The affection that the gift adds for <see cref="UnitId2"/>, the unit that hates it. Negative if the affection falls.</summary>
    public int UnitApproachDown;
    public int[] AttrId = [];

    /// <summary>
    /// The affection that the gift adds for units that like it: those with the attribute at the same index of <see cref="AttrId"/>. The first match
    /// counts.
    /// </summary>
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
