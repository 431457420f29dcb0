namespace Rokkaku.Rules.State;

/// <summary>The stickers on the board of the rooftop party.</summary>
public class PartyStickerList
{
    public U_PartySticker[]? PartySticker;

    public void Setup(U_PartySticker[]? rows) => PartySticker = rows ?? PartySticker ?? [];

    public void Fixup() => PartySticker ??= [];

    public U_PartySticker[] FindAll() => PartySticker ?? [];

    public U_PartySticker? Find(long sticker_id) => Array.Find(FindAll(), row => row.sticker_id == sticker_id);
}
