namespace Rokkaku.Rules.Collection;

/// <summary>The kinds of stickers that a list shows. Decorations and sheets are never filtered out. The filter is stored as a number.</summary>
[Flags]
public enum StickerFilter
{
    Match = 1 << 0,
    Fever = 1 << 1,
    EraseSkill = 1 << 2,
    Power = 1 << 3,
    Other = 1 << 4,

    /// <summary>Treasures (stickers of the category Ex) that work only for one unit.</summary>
    ExUnit = 1 << 5,

    /// <summary>Treasures (stickers of the category Ex) that aren't made for a single unit.</summary>
    ExAny = 1 << 6,

    /// <summary>Hides stickers that do nothing for the deck's leader and partner, because they only work for other units.</summary>
    Effective = 1 << 7,

    Default = Match | Fever | EraseSkill | Power | Other | ExUnit | ExAny,
}

public static class StickerFilterExtensions
{
    public static bool Fits(this StickerFilter filter, ItemDatabase items, StickerInfo sticker, UnitInfo? leader, UnitInfo? sub) =>
        StickerLayout.KindOf(sticker) switch
        {
            StickerCategory.Normal or StickerCategory.Shiny => filter.HasFlag(GetFilterOptionFor(sticker))
                && (!filter.HasFlag(StickerFilter.Effective) || HasEffectForPair(items, sticker, leader, sub)),
            StickerCategory.Ex => filter.HasFlag(sticker.TargetUnitId == 0 ? StickerFilter.ExAny : StickerFilter.ExUnit)
                && (!filter.HasFlag(StickerFilter.Effective) || sticker.TargetUnitId == 0
                    || sticker.TargetUnitId == leader?.UnitId || sticker.TargetUnitId == sub?.UnitId),
            _ => true,
        };

    private static StickerFilter GetFilterOptionFor(StickerInfo sticker) => sticker.PassiveSkillSetId switch
    {
        10000 => StickerFilter.Power,
        10001 => StickerFilter.Match,
        10002 => StickerFilter.EraseSkill,
        10003 => StickerFilter.Fever,
        _ => StickerFilter.Other,
    };

    private static bool HasEffectForPair(ItemDatabase items, StickerInfo sticker, UnitInfo? leader, UnitInfo? sub)
    {
        if (sticker.TargetId1 == 0) return true;

        var (who, other) = Has(leader) ? (leader, sub) : (sub, leader);
        return Has(who) && (sticker.TargetId3 == 0 || (other is not null && items.HasAtrribute(sticker.TargetId3, other)));

        bool Has(UnitInfo? unit) => unit is not null
            && (sticker.TargetId2 == 0
                ? items.HasAtrribute(sticker.TargetId1, unit)
                : items.HasAtrribute(sticker.TargetId1, sticker.TargetId2, unit));
    }
}
