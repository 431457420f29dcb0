using System.Text.Json.Serialization;

namespace Rokkaku.Art.Villains;

/// <summary>What a villain is made of, as the book of recipes describes it.</summary>
public sealed record VillainRecipe
{
    public string Name { get; init; } = "";

    public string Job { get; init; } = "";

    /// <summary>Some sentences about the villain, for the sheet that shows all villains.</summary>
    public string About { get; init; } = "";

    /// <summary>The kind of body, like "ball" or "shredder".</summary>
    public string Body { get; init; } = "";

    public string[] Colors { get; init; } = [];

    /// <summary>The words that are written on the villain.</summary>
    public string Label { get; init; } = "";

    [JsonConverter(typeof(JsonStringEnumConverter<VillainMood>))]
    public VillainMood Temper { get; init; }

    /// <summary>How far joints that are stiffer than usual follow the common movements, by the first three letters of their names.</summary>
    public Dictionary<string, float> Sway { get; init; } = [];
}
