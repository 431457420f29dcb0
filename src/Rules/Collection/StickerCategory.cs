namespace Rokkaku.Rules.Collection;

/// <summary>The kind of a sticker, as stored in its row. <c>StickerRarity</c> there is 2 for decorations and 3 for treasures.</summary>
public enum StickerCategory { Normal = 0, Shiny = 1, Ex = 2, Deco = 3, Board = 4 }
