using System.Text.Json.Serialization;

namespace Rokkaku.Art.Puppets;

/// <summary>What a character is made of. A new entry in the book of recipes is a new character.</summary>
public sealed record Recipe
{
    public string Name { get; init; } = "";

    public string Job { get; init; } = "";

    /// <summary>The character's colour on the board. The larger of hat and hair has this colour, too.</summary>
    public string Panel { get; init; } = "";

    public string Totem { get; init; } = "";

    public string Build { get; init; } = "";

    public string Face { get; init; } = "";

    public string Skin { get; init; } = "";

    public Ingredient Hair { get; init; } = new("bald");

    /// <summary>A hat, or another thing that is worn on the head.</summary>
    public Ingredient? Extra { get; init; }

    public Ingredient? Beard { get; init; }

    public Ingredient? Glasses { get; init; }

    /// <summary>The kind of the eyes, and the colour of the iris.</summary>
    public Ingredient Eyes { get; init; } = new("dot");

    public BrowLook Brows { get; init; } = new("flat");

    public string Mouth { get; init; } = "";

    public string Nose { get; init; } = "";

    /// <summary>Small marks on the face by which the character is recognised.</summary>
    public string[] Marks { get; init; } = [];

    public Ingredient Dress { get; init; } = new("");

    public HeldThing? Prop { get; init; }

    /// <summary>Angles of joints that differ from the common stance.</summary>
    public Dictionary<string, float> Stance { get; init; } = [];

    /// <summary>How the face is placed in the character's board piece.</summary>
    public Crop Crop { get; init; } = new(.65, -2, 7);

    /// <summary>The mood that the face shows now; empty for the usual one.</summary>
    [JsonIgnore]
    public string Mood { get; init; } = "";

    [JsonIgnore]
    public bool Sweats { get; init; }
}
