/*
 * Holds a sticker's id, order, position, scale and rotation for the party's board, and converts
 * from the two other placed sticker types. Both conversions go through Set, so a field added there
 * has to be passed by both.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>A sticker placed on the board of the rooftop party.</summary>
public class U_PartySticker
{
    public long sticker_id;
    public int priority;
    public int x;
    public int y;
    public int scale;
    public int rotate;

    public U_PartySticker()
    {
    }

    public U_PartySticker(StickerList other) =>
        Set(other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    /// <summary>
    /// Leaves out the deck_id; converting back through U_StickerSet gives deck 0, so the deck is
    /// lost on the way.
    /// </summary>
    public U_PartySticker(U_StickerSet other) =>
        Set(other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    /// <summary>
    /// Overwrites the whole placement in one call; a caller that wants to move the sticker must
    /// pass its other values again.
    /// </summary>
    public void Set(long sticker_id, int priority, int x, int y, int scale, int rotate)
    {
        this.sticker_id = sticker_id;
        this.priority = priority;
        this.x = x;
        this.y = y;
        this.scale = scale;
        this.rotate = rotate;
    }
}
