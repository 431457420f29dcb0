using System.Text.Json.Serialization;

namespace Rokkaku.Art.Villains;

/// <summary>One of those that went wrong with paper, school or glue.</summary>
public sealed record VillainRecipe
{
    public string Name { get; init; } = "";

    public string Job { get; init; } = "";

    /// <summary>Two lines for its card.</summary>
    public string About { get; init; } = "";

    /// <summary>What it is made of.</summary>
    public string Body { get; init; } = "";

    public string[] Colors { get; init; } = [];

    /// <summary>What is written on it.</summary>
    public string Label { get; init; } = "";

    [JsonConverter(typeof(JsonStringEnumConverter<Temper>))]
    public Temper Temper { get; init; }

    /// <summary>How much a limb takes of everybody's movements, where it is stiffer than usual: by the first letters of the joint.</summary>
    public Dictionary<string, float> Sway { get; init; } = [];
}
