using Rokkaku.Art.Faces;
using Rokkaku.Art.Villains;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>Draws every figure that moves in the game, by its name.</summary>
public static class FigureCatalogue
{
    /// <summary>Ending of the names of totem figures: it follows the name of the character.</summary>
    public const string TotemEnd = "_totem";

    public static IEnumerable<string> Names =>
        CharacterData.Characters.Keys.Concat(CharacterData.Characters.Keys.Select(name => name + TotemEnd)).Concat(Villain.All.Keys);

    public static PaperFigure Make(string name, string mood = "")
    {
        if (name.EndsWith(TotemEnd)) return TotemPictures.Make(name[..^TotemEnd.Length]);
        return CharacterData.Characters.TryGetValue(name, out var recipe) ? CharacterFigure.Make(recipe.In(mood), name) : Villain.Make(name, mood);
    }

    /// <summary>Draws a figure in all its moods, the usual one first.</summary>
    public static (string Mood, PaperFigure Figure)[] Draw(string name)
    {
        DrawingState.RestartIds();
        return [.. MoodsOf(name).Select(mood => (mood, Make(name, mood)))];
    }

    /// <summary>Describes all drawings of a figure as text. Figures with equal texts are cut into equal parts.</summary>
    public static string Describe((string Mood, PaperFigure Figure)[] moods) => Each(moods, mood =>
        mood.Figure.Skeleton.ToJson() + Each(mood.Figure.Layers, layer => $"{layer.Joint} {layer.Moody} {layer.Drawing}\n"));

    private static string[] MoodsOf(string name)
    {
        if (name.EndsWith(TotemEnd)) return [""];
        return CharacterData.Characters.ContainsKey(name) ? ["", .. Moods.Names, FigureDescription.BlinkMood] : ["", .. Villain.Moods];
    }
}
