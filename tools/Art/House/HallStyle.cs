namespace Rokkaku.Art.House;

/// <summary>The colours of one series of furniture for the halls, and the mark that its pieces carry.</summary>
/// <param name="Wall">Colour of the wallpaper.</param>
/// <param name="Cloth">Colour of cushions and tablecloths.</param>
/// <param name="Wood">Colour of shelves and frames.</param>
/// <param name="Stone">Colour of the stones around the fire.</param>
/// <param name="Trim">Colour of borders, poles and pots.</param>
/// <param name="Rug">Colour of the rug; its middle is lighter.</param>
/// <param name="Leaves">Colour of the plant.</param>
/// <param name="Mark">Draws the mark around 0, 0.</param>
public sealed record HallStyle(string Wall, string Pattern, string Cloth, string Wood, string Stone, string Trim, string Rug, string Leaves, Func<string>? Mark = null);
