namespace Rokkaku.Rules.Collection;

/// <summary>What a sticker is for, as its row says. The numbers of their rarities are in another order.</summary>
public enum StickerCategory { Normal = 0, Shiny = 1, Ex = 2, Deco = 3, Board = 4 }
