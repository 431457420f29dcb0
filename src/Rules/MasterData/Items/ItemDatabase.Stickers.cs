namespace Rokkaku.Rules.MasterData.Items;

/// <summary>The part that tells whether the skill of a sticker works for a pair.</summary>
public sealed partial class ItemDatabase
{
    public bool CanStickerActivate(StickerInfo sticker, ulong leaderID, ulong subID) => CanStickerActivate(
        sticker, master.CharacterDatabase.GetUnitData(leaderID), master.CharacterDatabase.GetUnitData(subID));

    /// <summary>
    /// Whether a sticker works for a pair. Some stickers work for all units, some for a single one. Others need units with certain attributes:
    /// up to two attributes for one unit of the pair, and up to one for the other unit.
    /// </summary>
    public bool CanStickerActivate(StickerInfo sticker, UnitInfo? leader, UnitInfo? sub)
    {
        if (leader is null || sub is null) return false;

        var isForAll = sticker is { TargetUnitId: 0, TargetId1: 0, TargetId2: 0, TargetId3: 0 };
        var isForOne = sticker.TargetUnitId != 0
            && (sticker.TargetUnitId == leader.UnitId || sticker.TargetUnitId == sub.UnitId);
        return isForAll || isForOne || MatchAttributeList(sticker, leader, sub) || MatchAttributeList(sticker, sub, leader);
    }

    public bool MatchAttributeList(StickerInfo sticker, UnitInfo unit1, UnitInfo unit2) =>
        sticker is not { TargetId1: 0, TargetId2: 0, TargetId3: 0 }
        && (sticker.TargetId1 == 0 || HasAtrribute(sticker.TargetId1, unit1))
        && (sticker.TargetId2 == 0 || HasAtrribute(sticker.TargetId2, unit1))
        && (sticker.TargetId3 == 0 || HasAtrribute(sticker.TargetId3, unit2));

    public bool HasAtrribute(int att, UnitInfo unit) => unit.AttrId.Contains(att);

    public bool HasAtrribute(int att1, int att2, UnitInfo unit) => unit.AttrId.Count(id => id == att1 || id == att2) >= 2;
}
