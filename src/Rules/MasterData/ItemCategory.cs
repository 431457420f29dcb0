/*
 * Orders the categories by position; ItemInfo's captions and furniture range depend on it.
 */
namespace Rokkaku.Rules.MasterData;

public enum ItemCategory
{
    Wallpaper,
    Ceiling,
    Wall,
    FloorL,
    FloorS,
    Special,
    All,
}
