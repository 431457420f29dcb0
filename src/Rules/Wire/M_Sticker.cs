/*
 * Describes one sticker: its cost, rarity and category, a passive skill set with a parameter, and
 * its targets as three int ids and one ulong unit id.
 */
namespace Rokkaku.Rules.Wire;

public class M_Sticker
{
    public long StickerId;
    public string? Name;
    public string? Description;
    public int StickerCost;
    public int StickerRarity;
    public int Category;
    public ulong StartTime;
    public int ListNumber;
    public int PassiveSkillSetId;
    public int TargetId1, TargetId2, TargetId3;
    public ulong TargetUnitId;
    public int PassiveLvParam;
}
