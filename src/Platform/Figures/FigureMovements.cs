using System.Text.Json;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Figures;

/// <summary>The movements that all figures share: one set of angles for everybody.</summary>
public sealed class FigureMovements : IAsset
{
    /// <summary>The asset that all figures move by.</summary>
    public const string AssetName = "movements";

    private FigureMovements(JsonElement book)
    {
        Stand = new FigurePose();
        foreach (var joint in book.GetProperty("stand").EnumerateObject())
            Stand[joint.Name] = joint.Value.GetSingle();
        Clips = new(book.GetProperty("clips").EnumerateObject().Select(clip => KeyValuePair.Create(clip.Name, new FigureClip(clip.Value))));
    }

    public string Name => AssetName;

    public FigurePose Stand { get; }

    /// <summary>In the order of the file.</summary>
    public OrderedDictionary<string, FigureClip> Clips { get; }

    public static FigureMovements Read(Stream json)
    {
        using var book = JsonDocument.Parse(json);
        return new FigureMovements(book.RootElement);
    }

    /// <summary>A movement at a time, or at its best moment, for somebody with a stance of his own.</summary>
    public FigurePose Pose(string clip, float? time = null, IReadOnlyDictionary<string, float>? stance = null)
    {
        var pose = new FigurePose();
        var own = stance is null ? Stand : Stand.With(stance);
        Clips[clip].Pose(time ?? Clips[clip].Peak, Stand, own, pose);
        return pose;
    }
}
