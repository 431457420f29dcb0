namespace Rokkaku.Art.House;

/// <summary>The look of one series of furniture for the halls. Some pieces carry the mark of the series, if it has one.</summary>
/// <param name="Wall">Colour of the wallpaper.</param>
/// <param name="Cloth">Colour of the sofa and other cloth.</param>
/// <param name="Wood">Colour of shelves and frames.</param>
/// <param name="Stone">Colour of the stones around the fire.</param>
/// <param name="Trim">Colour of small parts, such as the feet of the sofa.</param>
/// <param name="Rug">Colour of the rug; its middle is lighter.</param>
/// <param name="Leaves">Colour of the plant.</param>
/// <param name="Mark">Draws the mark, which stands on 0, 0.</param>
public sealed record HallStyle(string Wall, string Pattern, string Cloth, string Wood, string Stone, string Trim, string Rug, string Leaves, Func<string>? Mark = null);
