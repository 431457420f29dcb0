namespace Rokkaku.Art.Screens;

/// <summary>The layers that screens of the game are made of, by name: "talk_frame" is the frame of "talk". They lie at their places on the screen, and the game moves them apart.</summary>
public static class ScreenBook
{
    private static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = [];

    static ScreenBook()
    {
        Add("title", TitleScreen.Layers);
        Add("download", DownloadScreen.Layers);
        Add("home", HomeScreen.Layers);
        Add("battle", BattleScreen.Layers);
        Add("fever", FeverScreen.Layers);
        Add("rush", RushScreen.Layers);
        Add("result", ResultScreen.Layers);
        Add("story", StoryScreen.Layers);
        Add("draw", ParcelShopScreen.Layers);
        Add("reveal", RevealScreen.Layers);
        Add("talk", TalkScreen.Layers);
        Add("warning", WarningScreen.Layers);
        Add("teatime", PauseScreen.Layers);
        Add("lesson", LessonScreen.Layers);
        Add("opening", OpeningScreen.Layers);
    }

    public static IEnumerable<string> Names => Layers.Keys;

    public static Picture? Find(string name) => Layers.TryGetValue(name, out var layer) ? Picture.Thing(layer.Draw(), layer.Field) : null;

    private static void Add(string screen, OrderedDictionary<string, (Box Field, Func<string> Draw)> layers)
    {
        foreach (var (name, layer) in layers)
            Layers[$"{screen}_{name}"] = layer;
    }
}
