using Rokkaku.Game.MasterData;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Furniture;

/// <summary>To which series a page of furniture belongs.</summary>
internal static class SeriesNames
{
    public static string Of(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.SeriesText ?? "";

    public static int NumberOf(ItemInfo?[] page) => Array.Find(page, static item => item is not null)?.GroupId ?? 1;
}
