namespace Rokkaku.Rules.Collection;

/// <summary>The kind of a sticker, as its row says in <c>Category</c>. In <c>StickerRarity</c> the numbers 2 and 3 are swapped.</summary>
public enum StickerCategory { Normal = 0, Shiny = 1, Ex = 2, Deco = 3, Board = 4 }
