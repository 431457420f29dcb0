namespace Rokkaku.Art.House;

/// <summary>The colours of one series of furniture for the halls, and the sign that it carries.</summary>
/// <param name="Wall">The wallpaper, with its pattern.</param>
/// <param name="Cloth">Cushions and tablecloths.</param>
/// <param name="Wood">Shelves and frames.</param>
/// <param name="Stone">Around the fire.</param>
/// <param name="Trim">Borders, poles and pots.</param>
/// <param name="Rug">The rug; its middle is lighter.</param>
/// <param name="Leaves">The plant.</param>
/// <param name="Mark">A small drawing around 0, 0.</param>
public sealed record HallStyle(string Wall, string Pattern, string Cloth, string Wood, string Stone, string Trim, string Rug, string Leaves, Func<string>? Mark = null);
