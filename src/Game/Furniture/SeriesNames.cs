using Rokkaku.Game.MasterData;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Furniture;

/// <summary>To which series a page of furniture belongs.</summary>
internal static class SeriesNames
{
    private const int HallPapers = 12;

    public static string Of(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    /// <summary>The paper behind its pieces.</summary>
    public static int PaperOf(ItemInfo?[] page) => PaperOf(Array.Find(page, static item => item is not null));

    /// <summary>Those of the halls come after those of the rooms.</summary>
    public static int PaperOf(ItemInfo? item) => item is null ? 1 : item.IsPremium ? HallPapers + item.GroupId : item.GroupId;
}
