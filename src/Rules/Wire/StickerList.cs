/*
 * Carries a sticker's id, order, position, scale and rotation without a deck. Both copying
 * constructors go through Set, so a new field has to be added there and in their calls.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>A sticker with its place on a deck's card or on the party's board.</summary>
public class StickerList
{
    public long sticker_id;
    public int priority;
    public int x;
    public int y;
    public int scale;
    public int rotate;

    public StickerList()
    {
    }

    /// <summary>
    /// Copies plain values, so later changes to either sticker leave the other alone.
    /// </summary>
    public StickerList(StickerList other) =>
        Set(other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    /// <summary>
    /// Drops the deck_id of the source, which has no counterpart here.
    /// </summary>
    public StickerList(U_StickerSet other) =>
        Set(other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    /// <summary>
    /// Overwrites all six fields; the five ints are told apart by order alone, so a swapped pair
    /// still compiles.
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
