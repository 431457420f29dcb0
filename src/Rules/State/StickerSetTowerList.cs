namespace Rokkaku.Rules.State;

/// <summary>The stickers with which the player has decorated the decks for towers.</summary>
public class StickerSetTowerList : StickerSetList;
