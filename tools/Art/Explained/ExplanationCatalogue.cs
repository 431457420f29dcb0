/*
 * Joins the scene tables under prefixed names, and draws and frames a scene only when it is asked
 * for.
 */
namespace Rokkaku.Art.Explained;

/// <summary>Finds the pictures for explanations by name: "explains_" + the subject, "explains_piece_" + the piece.</summary>
internal static class ExplanationCatalogue
{
    /// <summary>
    /// The prefix keeps the two "Parcel" scenes apart; a name that still occurs twice makes this
    /// constructor throw.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<string>> Scenes = new(
        HouseScenes.All.Concat(StoryScenes.All).Select(scene => KeyValuePair.Create($"explains_{scene.Key}", scene.Value))
            .Concat(PieceScenes.All.Select(scene => KeyValuePair.Create($"explains_piece_{scene.Key}", scene.Value))));

    public static IEnumerable<string> Names => Scenes.Keys;

    /// <summary>
    /// An unknown name gives null. The scene is drawn anew at each call.
    /// </summary>
    public static Picture? Find(string name) => Scenes.TryGetValue(name, out var scene) ? Picture.Thing(Diorama.Framed(scene()), Diorama.Field) : null;
}
