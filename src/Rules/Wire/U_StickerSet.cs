/*
 * Holds a sticker's placement together with its deck, and converts from a sticker on the party's
 * board. The constructors with arguments end in the Set that takes seven values, so that is the
 * one place where fields are assigned.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>A sticker with its place on a deck's card or on the party's board.</summary>
public class U_StickerSet
{
    public int deck_id;
    public long sticker_id;
    public int priority;
    public int x;
    public int y;
    public int scale;
    public int rotate;

    /// <summary>
    /// Leaves scale at 0, unlike the constructor that takes a deck, which starts at 100.
    /// </summary>
    public U_StickerSet()
    {
    }

    /// <summary>
    /// Starts a sticker unmoved and unrotated at scale 100: new U_StickerSet(3) gives deck 3,
    /// sticker 0, position 0, 0.
    /// </summary>
    public U_StickerSet(int deck_id, long sticker_id = 0)
        : this(deck_id, sticker_id, 0, 0, 0, 100, 0)
    {
    }

    public U_StickerSet(int deck_id, long sticker_id, int priority, int x, int y, int scale, int rotate) =>
        Set(deck_id, sticker_id, priority, x, y, scale, rotate);

    public U_StickerSet(U_StickerSet other) => Set(other);

    /// <summary>
    /// A sticker on the party's board has no deck, so deck_id becomes 0.
    /// </summary>
    public U_StickerSet(U_PartySticker other) =>
        Set(0, other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    /// <summary>
    /// Copies the deck_id too, so a row that should keep its own deck needs the overload below.
    /// </summary>
    public void Set(U_StickerSet other) =>
        Set(other.deck_id, other.sticker_id, other.priority, other.x, other.y, other.scale, other.rotate);

    public void Set(int deck_id, long sticker_id, int priority, int x, int y, int scale, int rotate)
    {
        this.deck_id = deck_id;
        this.sticker_id = sticker_id;
        this.priority = priority;
        this.x = x;
        this.y = y;
        this.scale = scale;
        this.rotate = rotate;
    }
}
