/*
 * Keeps sticker rows by sticker_id. A row whose key is already held changes nothing, because
 * UpdateEntry is empty.
 */
namespace Rokkaku.Rules.State;

public class StickerList : RowTable<U_Sticker, U_Sticker, long>
{
    public U_Sticker[]? Sticker;

    protected override ref U_Sticker[]? Entries => ref Sticker;

    protected override long KeyOf(U_Sticker entry) => entry.sticker_id;

    /// <summary>
    /// The row itself becomes the entry, so the table and the reply share one object.
    /// </summary>
    protected override U_Sticker MakeEntry(U_Sticker row) => row;

    protected override void UpdateEntry(U_Sticker held, U_Sticker row)
    {
    }
}
