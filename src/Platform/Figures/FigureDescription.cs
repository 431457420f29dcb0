using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// The description of a jointed paper figure, cut into pictures that lie together in one atlas. Lengths are in units of the drawing, but
/// those of a <see cref="FigurePart"/> in pixels of the atlas. Y points down.
/// </summary>
public sealed record FigureDescription
{
    private static readonly JsonSerializerOptions JsonOptions = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() },
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>The mood with closed eyes, shown for a moment when the figure blinks.</summary>
    public const string BlinkMood = "blink";

    /// <summary>The name of the joint in the middle of the face. Not every figure has one.</summary>
    public const string FaceJointName = "face";

    public required string Name { get; init; }

    /// <summary>Pixels of the atlas for each unit of the drawing.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>The joints: parents come before their children.</summary>
    public required FigureJoint[] Joints { get; init; }

    /// <summary>The parts, from the back to the front.</summary>
    public FigurePart[] Parts { get; init; } = [];

    /// <summary>The moods that the figure can show. Its usual face is named "".</summary>
    public string[] Moods { get; init; } = [""];

    /// <summary>The figure's own names for some moods. The keys are the names that movements and the game use.</summary>
    public Dictionary<string, string> MoodNames { get; init; } = [];

    /// <summary>Returns the mood that this figure shows when a movement or the game asks for the given one.</summary>
    public string ResolveMood(string face)
    {
        string mood = MoodNames.GetValueOrDefault(face, face);
        return Moods.Contains(mood) ? mood : "";
    }

    /// <summary>The figure's own stance: angles that replace those of the common one.</summary>
    public Dictionary<string, float> Stance { get; init; } = [];

    /// <summary>The measures of the legs and clothes; null for figures without thighs and shins.</summary>
    public LegMeasurements? Legs { get; init; }

    /// <summary>How far the head, without loose parts, reaches above the middle of the face. Things carried on the head stand there.</summary>
    public float HeadHeightAboveFace => GetHeightAboveFace(static (joint, head) => joint.Name == head);

    /// <summary>How far the head reaches above the middle of the face, including loose parts on it, such as a tower of hair.</summary>
    public float HairHeightAboveFace => GetHeightAboveFace(static (joint, head) => joint.Name == head || joint.Parent == head);

    /// <summary>Whether the figure is drawn looking left, so that forwards means to the left.</summary>
    public bool Mirrored { get; init; }

    public static FigureDescription Read(Stream json) =>
        JsonSerializer.Deserialize<FigureDescription>(json, JsonOptions) ?? throw new JsonException("A figure's sheet is empty.");

    public string ToJson() => JsonSerializer.Serialize(this, JsonOptions);

    private float GetHeightAboveFace(Func<FigureJoint, string, bool> counts)
    {
        if (Array.Find(Joints, static joint => joint.Name == FaceJointName) is not { Parent: { } head } face) return 0;
        var tops = from part in Parts
                   let joint = Array.Find(Joints, joint => joint.Name == part.Joint)!
                   where counts(joint, head)
                   select part.PivotY / Scale - (joint.Name == head ? 0 : joint.Y);
        return face.Y + tops.DefaultIfEmpty().Max();
    }
}
