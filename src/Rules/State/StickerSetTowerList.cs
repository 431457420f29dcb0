namespace Rokkaku.Rules.State;

/// <summary>The stickers on the cards of the decks for towers.</summary>
public class StickerSetTowerList : StickerSetList;
