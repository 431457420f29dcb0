/*
 * Names a sticker by its id, without a placement.
 */
namespace Rokkaku.Rules.Wire;

public class U_Sticker
{
    public long sticker_id;

    public U_Sticker()
    {
    }

    public U_Sticker(U_Sticker other)
    {
        sticker_id = other.sticker_id;
    }

    /// <summary>
    /// Takes the id alone, so deck, position, scale and rotation are dropped.
    /// </summary>
    public U_Sticker(U_StickerSet placed) => sticker_id = placed.sticker_id;
}
