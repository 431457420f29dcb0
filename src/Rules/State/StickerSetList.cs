namespace Rokkaku.Rules.State;

/// <summary>The stickers with which the player has decorated decks.</summary>
public class StickerSetList
{
    public U_StickerSet[]? StickerSet;

    /// <summary>
    /// Replaces all stickers. But if <paramref name="add"/> is true, decks that no row mentions keep theirs, and a row without a sticker only clears
    /// its deck.
    /// </summary>
    public void Setup(U_StickerSet[]? rows, bool add)
    {
        if (rows is not null) StickerSet = [.. add ? Merge(rows) : rows.Select(row => new U_StickerSet(row))];

        Fixup();
    }

    public void Fixup() => StickerSet ??= [];

    public U_StickerSet[] GetAll() => StickerSet ?? [];

    public U_StickerSet[] FindAll(int deck_id) => Array.FindAll(GetAll(), row => row.deck_id == deck_id);

    public void Remove(int deck_id) => StickerSet = Array.FindAll(GetAll(), row => row.deck_id != deck_id);

    private IEnumerable<U_StickerSet> Merge(U_StickerSet[] rows)
    {
        var named = rows.Select(row => row.deck_id).ToHashSet();
        return GetAll().Where(row => !named.Contains(row.deck_id))
            .Concat(rows.Where(row => row.sticker_id > 0).Select(row => new U_StickerSet(row)));
    }
}
