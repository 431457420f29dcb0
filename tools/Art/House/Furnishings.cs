namespace Rokkaku.Art.House;

/// <summary>The drawing of a piece of furniture. It stands on 0, 0, hangs down from there, or is nailed to the wall there.</summary>
public sealed record Furnishing(Func<FurniturePen, string> Draw, Box Field)
{
    /// <summary>Makes a piece from a drawing in the scale of the small house, by enlarging it.</summary>
    public static Furnishing Small(Func<string> draw, Box field, double grow) =>
        new(by => by.Put(draw(), scale: grow), (field.Left * grow, field.Top * grow, field.Right * grow, field.Bottom * grow));
}

/// <summary>Finds all furniture for the characters' rooms by name, in the scale of a room seen from near.</summary>
public static class Furnishings
{
    /// <summary>The area of one piece on a shelf, standing on 0, 0.</summary>
    public static readonly Box ShelfField = (-54, -124, 54, 8);

    private const double Widest = 102, Highest = 116, Largest = .8;

    public static readonly OrderedDictionary<string, Furnishing> All = new(
        ((IEnumerable<IReadOnlyDictionary<string, Furnishing>>)[StarterFurniture.All, FestivalFurniture.All, NightFurniture.All, KitchenAndSea.All, WoodsAndMusic.All, SnowAndGhosts.All, SpaceAndFair.All]).SelectMany(series => series));

    /// <summary>A piece made smaller, as shelves show it.</summary>
    public static string OnShelf(Furnishing piece)
    {
        var (field, size) = (piece.Field, Math.Min(Largest, Math.Min(Widest / piece.Field.Width, Highest / piece.Field.Height)));
        double middle = (field.Left + field.Right) / 2, foot = field.Bottom < 40 ? Math.Min(field.Bottom, 6) : field.Bottom + (Highest / size - field.Height) * .5;
        return Group(piece.Draw(new(size)), -middle * size, -foot * size);
    }

    /// <summary>A roll of wallpaper, as shops sell it.</summary>
    public static string Roll(Wallpaper wall) => Roll(wall.Colour, Group(wall.Paper(60, 80), -40, -38, 1.4));

    /// <param name="paper">The drawing of the pattern; its upper left corner is -40, -38.</param>
    public static string Roll(string colour, string paper)
    {
        var sheet = SmoothShape([(-36, -34, 1), (36, -34, 1), (36, 34, 1), (30, 50), (10, 44), (-14, 52), (-36, 44, 1)]);
        return Group(Paper.Cut(sheet, colour, 2, shadow: (3, 3, .36), crayon: .15, inside: paper)
            + Paper.Cut(RoundBox(-46, -52, 92, 24, 12), Lighter(colour, .2), 2, shadow: (3, 3, .38), crayon: .2) + Paper.Cut(Ellipse(-38, -40, 6, 9), Brown, 1.4), 0, -62);
    }
}
