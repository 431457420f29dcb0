namespace Rokkaku.Rules.State;

/// <summary>The stickers on the decks of tower battles.</summary>
public class StickerSetTowerList : StickerSetList;
