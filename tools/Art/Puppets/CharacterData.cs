using System.Text.Json;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>All characters and their movements, as the project's content describes them.</summary>
public static class CharacterData
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web);

    private static readonly Lazy<OrderedDictionary<string, Recipe>> Book = new(() => ReadRecipes<Recipe>("characters"));

    private static readonly Lazy<FigureMovements> Moves = new(() =>
    {
        using var file = File.OpenRead(ContentFolder.PathOf("figures", "poses.json"));
        return FigureMovements.Read(file);
    });

    /// <summary>All characters by their short names, in the order of the book.</summary>
    public static OrderedDictionary<string, Recipe> Characters => Book.Value;

    public static FigureMovements Movements => Moves.Value;

    /// <summary>Reads one chapter of the book of recipes.</summary>
    public static OrderedDictionary<string, T> ReadRecipes<T>(string chapter)
    {
        var path = ContentFolder.PathOf("figures", "recipes.json");
        try
        {
            using var book = JsonDocument.Parse(File.ReadAllBytes(path));
            return book.RootElement.GetProperty(chapter).Deserialize<OrderedDictionary<string, T>>(Options)!;
        }
        catch (JsonException failure)
        {
            throw new FormatException($"{path}: {failure.Message}");
        }
    }
}
