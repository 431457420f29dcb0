using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>What somebody is made of. A new entry in the book of recipes is a new character.</summary>
public sealed record Recipe
{
    public string Name { get; init; } = "";

    public string Job { get; init; } = "";

    /// <summary>The larger of hat and hair takes this panel's colour.</summary>
    public string Panel { get; init; } = "";

    public string Totem { get; init; } = "";

    public string Build { get; init; } = "";

    public string Face { get; init; } = "";

    public string Skin { get; init; } = "";

    public Ingredient Hair { get; init; } = new("bald");

    /// <summary>A hat, or whatever else is worn on the head.</summary>
    public Ingredient? Extra { get; init; }

    public Ingredient? Beard { get; init; }

    public Ingredient? Glasses { get; init; }

    /// <summary>The colour is that of the iris.</summary>
    public Ingredient Eyes { get; init; } = new("dot");

    public BrowLook Brows { get; init; } = new("flat");

    public string Mouth { get; init; } = "";

    public string Nose { get; init; } = "";

    /// <summary>Small things on the face that make it somebody's.</summary>
    public string[] Marks { get; init; } = [];

    public Ingredient Dress { get; init; } = new("");

    public HeldThing? Prop { get; init; }

    /// <summary>Angles in place of the common stance.</summary>
    public Dictionary<string, float> Stance { get; init; } = [];

    /// <summary>How the face sits in its board piece.</summary>
    public Crop Crop { get; init; } = new(.65, -2, 7);

    /// <summary>The mood that the face shows now; empty for the usual one.</summary>
    [JsonIgnore]
    public string Mood { get; init; } = "";

    [JsonIgnore]
    public bool Sweats { get; init; }
}
