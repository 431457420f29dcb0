/*
 * Adds the entries for pages to the shared `Things`: the static constructor calls AddPages, which
 * copies the fixed list and then makes a stone for each PlaceState.
 */
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.Screens;

/// <summary>Single things of pages, such as the stones of the story map.</summary>
public static partial class ScreenPartCatalogue
{
    private static readonly OrderedDictionary<string, Thing> OnPages = new()
    {
        ["pawn_foot"] = Round(80, StoryParts.PawnFoot),
        ["pointer"] = Round(50, StoryParts.Pointer),
        ["story_leaf"] = new((0, 80, ScreenWidth, 1030), StoryParts.Leaf),
        ["perch"] = new((-98, -504, 98, 30), CharacterStage.Swing),
        ["tape_plain"] = new((-56, -20, 56, 22), () => Stickers.Tape(96, Orange)),
        ["tape_star"] = new((-56, -20, 56, 22), () => Stickers.Tape(96, "#7FB2D6", "star")),
        ["tape_flower"] = new((-56, -20, 56, 22), () => Stickers.Tape(96, "#A9CF8E", "flower")),
    };

    private static void AddPages()
    {
        // A name that `Things` already holds gets the new drawing without an error.
        foreach (var (name, thing) in OnPages) Things[name] = thing;
        // The names are in lower case: `PlaceState.Gold` becomes "stone_gold".
        foreach (var state in Enum.GetValues<PlaceState>())
            Things[$"stone_{state.ToString().ToLowerInvariant()}"] = Round(100, () => StoryMap.Stone(state));
    }
}
