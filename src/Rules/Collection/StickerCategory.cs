namespace Rokkaku.Rules.Collection;

/// <summary>The kind of a sticker, as stored in its row. The sticker's rarity numbers the kinds in another order.</summary>
public enum StickerCategory { Normal = 0, Shiny = 1, Ex = 2, Deco = 3, Board = 4 }
