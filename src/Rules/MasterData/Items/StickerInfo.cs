/*
 * Adds resource names and a rarity check to a sticker row, all worked out from its fields when
 * read.
 */
namespace Rokkaku.Rules.MasterData.Items;

public class StickerInfo : M_Sticker
{
    private const int ExRarity = 3;

    public long Id => StickerId;

    /// <summary>
    /// The id is padded to seven digits: 42 gives ui_sticker_icon_0000042.
    /// </summary>
    public string IconName => $"ui_sticker_icon_{StickerId:0000000}";

    public string BoardName => $"ui_sticker_page_bg_{StickerId:0000000}";

    public bool IsEXStikcer => StickerRarity == ExRarity;
}
