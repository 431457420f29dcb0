/*
 * Maps screen names to functions that build them, and finds single layers under joined names such
 * as "home_landscape". Scenes are built anew on each call and not kept here. Only layers with a
 * Field take part in PartNames and Draw.
 */
namespace Rokkaku.Art.Screens;

/// <summary>All screens by name.</summary>
public static class Scenes
{
    /// <summary>
    /// Lambdas serve where Scene takes an optional argument, as in HomeScreen, because such a
    /// method doesn't convert to Func&lt;Scene&gt; by itself.
    /// </summary>
    public static readonly OrderedDictionary<string, Func<Scene>> All = new()
    {
        ["title"] = () => TitleScreen.Scene(),
        ["name"] = NameScreen.Scene,
        ["download"] = () => DownloadScreen.Scene(),
        ["home"] = () => HomeScreen.Scene(),
        ["home_turn"] = () => HomeScreen.Scene(-22),
        ["battle"] = () => BattleScreen.Scene(),
        ["dialog"] = DialogScreen.Scene,
        ["fever"] = FeverScreen.Scene,
        ["rush"] = RushScreen.Scene,
        ["result"] = ResultScreen.Scene,
        ["story"] = StoryScreen.Scene,
        ["chara"] = CharacterScreen.Scene,
        ["deck"] = DeckScreen.Scene,
        ["draw"] = ParcelShopScreen.Scene,
        ["reveal"] = RevealScreen.Scene,
        ["room"] = RoomScreen.Scene,
        ["roof"] = RoofScreen.Scene,
        ["cutin"] = CutInScreen.Scene,
        ["talk"] = TalkScreen.Scene,
        ["warning"] = WarningScreen.Scene,
        ["teatime"] = PauseScreen.Scene,
        ["lesson"] = LessonScreen.Scene,
        ["opening"] = OpeningScreen.Scene,
    };

    /// <summary>
    /// Going through these names builds every scene, each time.
    /// </summary>
    public static IEnumerable<string> PartNames =>
        All.SelectMany(screen => screen.Value().Layers.Where(layer => layer.Field != null).Select(layer => $"{screen.Key}_{layer.Name}"));

    /// <summary>Those layers of a screen that have pictures of their own; people and widgets are many times larger.</summary>
    public static Scene Draw(string name)
    {
        // An unknown name throws. The copy made by "with" keeps the scene's own size, which the
        // sideways roof needs.
        var scene = All[name]();
        return scene with { Layers = [.. scene.Layers.Where(layer => layer.Field != null)] };
    }

    /// <summary>A layer of a screen that has a picture of its own, "home_landscape", or null.</summary>
    public static Picture? Part(string name, Func<string, Scene> draw)
    {
        // The longest key wins: "home_turn_x" fits both "home" and "home_turn" and must go to the
        // latter. Without a match the result is null, and draw isn't called.
        string? screen = All.Keys.Where(key => name.StartsWith($"{key}_")).MaxBy(key => key.Length);
        var scene = screen == null ? null : draw(screen);
        // The draw function should return only layers with a Field, as Draw does; for a matching
        // layer without one, scene.Part throws instead of giving null.
        return scene?.Layers.FirstOrDefault(layer => $"{screen}_{layer.Name}" == name) is { } part ? scene.Part(part.Name) : null;
    }
}
