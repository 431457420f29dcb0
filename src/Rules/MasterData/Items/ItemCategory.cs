/*
 * Fixes the numbers that index ItemCategoryTextLabel; IsFurniture needs Ceiling to FloorS
 * contiguous.
 */
namespace Rokkaku.Rules.MasterData.Items;

public enum ItemCategory
{
    Wallpaper = 0,
    Ceiling = 1,
    Wall = 2,
    FloorL = 3,
    FloorS = 4,
    Special = 5,
    All = 6,
}
