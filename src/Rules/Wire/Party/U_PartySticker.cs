namespace Rokkaku.Rules.Wire.Party;

/// <summary>A sticker on the board of the party on the roof.</summary>
public class U_PartySticker : StickerList
{
    public U_PartySticker()
    {
    }

    public U_PartySticker(StickerList other)
        : base(other)
    {
    }

    public U_PartySticker(U_StickerSet other)
        : base(other)
    {
    }
}
