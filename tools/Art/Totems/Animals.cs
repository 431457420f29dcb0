/*
 * Finds a totem animal by its name and builds it when it is first asked for. `Of` reads `Kinds`,
 * whose `Lazy` entry builds the `Animal` once and then returns the same one to each caller.
 */
namespace Rokkaku.Art.Totems;

/// <summary>The animals that are the characters' totems, folded from paper.</summary>
public static partial class Animals
{
    private const int Patterned = Facet.Patterned;
    private const string Beak = "#F0BE50";
    private const string Lips = "#8A4526";
    private const string White = "#FFFBF0";

    /// <summary>
    /// The properties are named inside lambdas, so none of them is read while this table is being
    /// filled.
    /// </summary>
    private static readonly OrderedDictionary<string, Lazy<Animal>> Kinds = new()
    {
        ["rooster"] = new(() => Rooster),
        ["whale"] = new(() => Whale),
        ["frog"] = new(() => Frog),
        ["lion"] = new(() => Lion),
        ["owl"] = new(() => Owl),
        ["rabbit"] = new(() => Rabbit),
        ["bull"] = new(() => Bull),
        ["penguin"] = new(() => Penguin),
        ["hedgehog"] = new(() => Hedgehog),
        ["giraffe"] = new(() => Giraffe),
        ["bat"] = new(() => Bat),
        ["fox"] = new(() => Fox),
        ["squirrel"] = new(() => Squirrel),
        ["sheep"] = new(() => Sheep),
        ["cat"] = new(() => Cat),
        ["crow"] = new(() => Crow),
        ["bear"] = new(() => Bear),
        ["crane"] = new(() => Crane),
    };

    /// <summary>
    /// Throws a `KeyNotFoundException` for a name that isn't in the table.
    /// </summary>
    public static Animal Of(string kind) => Kinds[kind].Value;

    /// <summary>The point of an ellipse around (x, y) at an angle in degrees.</summary>
    private static OutlinePoint On(double x, double y, double radiusX, double radiusY, double angle)
    {
        // In SVG y grows downwards, so the angle turns clockwise: 90 gives (x, y + radiusY), the
        // lowest point.
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(angle));
        return new(x + radiusX * cos, y + radiusY * sin);
    }
}
