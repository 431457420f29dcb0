using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Villains;

/// <summary>
/// Draws the villains. They look left, at the heroes, and follow the common movements mirrored and with smaller angles.
/// </summary>
public static class Villain
{
    private static readonly Lazy<OrderedDictionary<string, VillainRecipe>> Book = new(() => CharacterData.ReadRecipes<VillainRecipe>("villains"));

    private static readonly Dictionary<string, Func<VillainRecipe, VillainMood, VillainFigure>> Bodies = new()
    {
        ["ball"] = (recipe, temper) => new CrumpledTest(recipe, temper),
        ["shredder"] = (recipe, temper) => new Shredder(recipe, temper),
        ["crane"] = (recipe, temper) => new FailedCrane(recipe, temper),
        ["stapler"] = (recipe, temper) => new StaplerCrocodile(recipe, temper),
        ["roll"] = (recipe, temper) => new TapeMummy(recipe, temper),
        ["pile"] = (recipe, temper) => new HomeworkPile(recipe, temper),
        ["bottle"] = (recipe, temper) => new GlueBottle(recipe, temper),
        ["box"] = (recipe, temper) => new UpturnedBox(recipe, temper),
    };

    /// <summary>The names of the faces that a villain can change to, besides its usual one.</summary>
    public static readonly IReadOnlyList<string> Moods = ["vain", "watching", "attack", "hurt", "scared", "dazed"];

    /// <summary>For the moods that villains don't have, the faces that they make instead.</summary>
    internal static readonly Dictionary<string, string> MoodAliases = new()
    {
        ["joy"] = "vain",
        ["proud"] = "vain",
        ["fierce"] = "attack",
        ["keen"] = "attack",
        ["strain"] = "attack",
        ["dizzy"] = "hurt",
        ["sad"] = "hurt",
        ["startled"] = "hurt",
        ["plead"] = "hurt",
    };

    /// <summary>All villains by their short names, in the order of the book of recipes.</summary>
    public static OrderedDictionary<string, VillainRecipe> All => Book.Value;

    /// <summary>Makes a villain's figure with the given face, or else with its usual one.</summary>
    public static PaperFigure Make(string name, VillainMood? temper = null) =>
        Bodies[All[name].Body](All[name], temper ?? All[name].Temper).Make(name);

    public static PaperFigure Make(string name, string mood) => Make(name, TemperOf(mood));

    /// <summary>Draws a villain in a pose, standing on y = 0. Unless a temper is given, its face shows the mood of the pose.</summary>
    public static string Draw(string name, VillainMood? temper = null, FigurePose? pose = null) =>
        Make(name, temper ?? (pose == null ? null : TemperOf(pose.Mood))).Draw(pose ?? CharacterData.Movements.StandingPose);

    /// <summary>The thing that the villain loses with the last blow, around 0, 0.</summary>
    public static string DrawPride(string name)
    {
        var (middle, drawing) = Bodies[All[name].Body](All[name], All[name].Temper).PrizedThing;
        return Group(drawing, -middle.X, -middle.Y);
    }

    /// <summary>Returns the face for a mood of the common movements, or null for the usual one.</summary>
    private static VillainMood? TemperOf(string mood) => Enum.TryParse<VillainMood>(MoodAliases.GetValueOrDefault(mood, mood), true, out var temper) ? temper : null;
}
