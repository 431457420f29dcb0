using System.Text.Json;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Figures;

/// <summary>The movements that all figures share.</summary>
public sealed class FigureMovements : IAsset
{
    /// <summary>The name of the asset that holds the movements of all figures.</summary>
    public const string AssetName = "movements";

    private FigureMovements(JsonElement book)
    {
        StandingPose = new FigurePose();
        foreach (var joint in book.GetProperty("stand").EnumerateObject()) StandingPose[joint.Name] = joint.Value.GetSingle();
        Clips = new(book.GetProperty("clips").EnumerateObject().Select(clip => KeyValuePair.Create(clip.Name, new FigureClip(clip.Value))));
    }

    public string Name => AssetName;

    public FigurePose StandingPose { get; }

    /// <summary>The movements by their names, in the order of the file.</summary>
    public OrderedDictionary<string, FigureClip> Clips { get; }

    public static FigureMovements Read(Stream json)
    {
        using var book = JsonDocument.Parse(json);
        return new FigureMovements(book.RootElement);
    }

    /// <summary>
    /// Returns a figure's pose at a time of a movement, in seconds; by default at the movement's peak. <paramref name="stance"/> is the figure's own
    /// stance, if it has one.
    /// </summary>
    public FigurePose GetPose(string clip, float? time = null, IReadOnlyDictionary<string, float>? stance = null)
    {
        var pose = new FigurePose();
        var ownStandingPose = stance is null ? StandingPose : StandingPose.With(stance);
        Clips[clip].Pose(time ?? Clips[clip].PeakSeconds, StandingPose, ownStandingPose, pose);
        return pose;
    }
}
