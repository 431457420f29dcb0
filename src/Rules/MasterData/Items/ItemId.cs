/*
 * Names fixed item ids as constants; MIN and BLANK_ROOM_WALLPAPER are the same number.
 */
namespace Rokkaku.Rules.MasterData.Items;

public static class ItemId
{
    public const int MIN = 100000;
    public const int BLANK_ROOM_WALLPAPER = 100000;
    public const int PREMIUM = 200000;
    public const int DEFAULT_STICKER_BOARD = 6000001;
}
