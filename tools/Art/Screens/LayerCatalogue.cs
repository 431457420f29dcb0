/*
 * Gathers the layer tables of the screens into one table under joined names, once, before the
 * first use. Find then looks a name up and draws that layer, so nothing is drawn while the table
 * is filled.
 */
namespace Rokkaku.Art.Screens;

/// <summary>Finds the layers of screens by name: "talk_frame" is the frame of "talk". Most lie at their places on the screen.</summary>
public static class LayerCatalogue
{
    private static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = [];

    static LayerCatalogue()
    {
        Add("title", TitleScreen.Layers);
        Add("download", DownloadParts.Layers);
        Add("home", HomeParts.Layers);
        Add("battle", BattleParts.Layers);
        Add("fever", FeverParts.Layers);
        Add("rush", RushParts.Layers);
        Add("result", ResultParts.Layers);
        Add("story", StoryParts.Layers);
        Add("draw", ParcelShopParts.Layers);
        Add("reveal", RevealParts.Layers);
        Add("talk", TalkParts.Layers);
        Add("warning", WarningParts.Layers);
        Add("teatime", PauseParts.Layers);
        Add("lesson", LessonParts.Layers);
        Add("opening", OpeningParts.Layers);
    }

    /// <summary>
    /// The names come in the order of the Add calls, and within a screen in the order of its own
    /// table.
    /// </summary>
    public static IEnumerable<string> Names => Layers.Keys;

    /// <summary>
    /// Draws anew at every call, and gives null for an unknown name.
    /// </summary>
    public static Picture? Find(string name) => Layers.TryGetValue(name, out var layer) ? Picture.Thing(layer.Draw(), layer.Field) : null;

    private static void Add(string screen, OrderedDictionary<string, (Box Field, Func<string> Draw)> layers)
    {
        // A name that is added twice replaces the earlier layer without an error.
        foreach (var (name, layer) in layers) Layers[$"{screen}_{name}"] = layer;
    }
}
