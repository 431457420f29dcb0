using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// A jointed paper figure, cut into pictures that lie together in one atlas. Lengths are those of the drawing
/// (y down, the ground at 0); only what concerns the atlas is in its pixels.
/// </summary>
public sealed record FigureSheet
{
    private static readonly JsonSerializerOptions Form = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() },
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>The usual face with its eyes closed for a moment.</summary>
    public const string Blink = "blink";

    /// <summary>A joint in the middle of the face, where a figure has one.</summary>
    public const string FaceJoint = "face";

    public required string Name { get; init; }

    /// <summary>Pixels of the atlas for one unit of the drawing.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Parents come before their children.</summary>
    public required FigureJoint[] Joints { get; init; }

    /// <summary>In the order in which they are drawn: the first lies at the back.</summary>
    public FigurePart[] Parts { get; init; } = [];

    /// <summary>Moods for which there are parts; any other shows the usual face, named "".</summary>
    public string[] Moods { get; init; } = [""];

    /// <summary>Names under which movements ask for a mood that has another name here.</summary>
    public Dictionary<string, string> MoodNames { get; init; } = [];

    /// <summary>The mood to show when a movement asks for one.</summary>
    public string MoodFor(string face)
    {
        string mood = MoodNames.GetValueOrDefault(face, face);
        return Moods.Contains(mood) ? mood : "";
    }

    /// <summary>How the figure stands when nobody asks for more: angles in place of the common ones.</summary>
    public Dictionary<string, float> Stance { get; init; } = [];

    /// <summary>What lets the feet find the ground; none for figures that are one with it.</summary>
    public FigureLegs? Legs { get; init; }

    /// <summary>How far the head, with all that is fixed to it, reaches above the middle of the face: what somebody carries stands there.</summary>
    public float HeadAboveFace => Reach(static (joint, head) => joint.Name == head);

    /// <summary>The same with all that stands on it loosely, as a tower of hair does.</summary>
    public float HairAboveFace => Reach(static (joint, head) => joint.Name == head || joint.Parent == head);

    /// <summary>Looks left, so that shifts to the right become shifts to the left.</summary>
    public bool Mirrored { get; init; }

    public static FigureSheet Read(Stream json) =>
        JsonSerializer.Deserialize<FigureSheet>(json, Form) ?? throw new JsonException("A figure's sheet is empty.");

    public string ToJson() => JsonSerializer.Serialize(this, Form);

    private float Reach(Func<FigureJoint, string, bool> counts)
    {
        if (Array.Find(Joints, static joint => joint.Name == FaceJoint) is not { Parent: { } head } face) return 0;
        var tops = from part in Parts
                   let joint = Array.Find(Joints, joint => joint.Name == part.Joint)!
                   where counts(joint, head)
                   select part.PivotY / Scale - (joint.Name == head ? 0 : joint.Y);
        return face.Y + tops.DefaultIfEmpty().Max();
    }
}
