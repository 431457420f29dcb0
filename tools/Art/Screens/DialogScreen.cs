/*
 * Asks whether to leave the battle, in a window over a dimmed battle scene.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>A question over the dimmed screen; somebody would rather you stayed.</summary>
internal static class DialogScreen
{
    private const double Width = 540;
    private const double Height = 330;

    public static Scene Scene()
    {
        // The character comes in two parts with the window drawn between them, so she seems to
        // look over its edge.
        var (behind, before) = People.Peeping("hinoko", "plead");
        string[] question = ["いま おしばいを やめると、", "くしゃくしゃ大王が よろこびます。", "それでも やめますか？"];
        // Set at 50, the window's 540 leave 50 on either side.
        string window = Group(behind, Width / 2) + Cards.Window((Width, Height), "まくを おろす？", false) + Group(before, Width / 2)
            + Each(question, (line, i) => Text.Write(line, Width / 2, 96 + i * 42, 25, weight: 800))
            + Group(Buttons.Button(214, 66, "はい", ButtonKind.Calm), 42, 216) + Group(Buttons.Button(214, 66, "いいえ"), 284, 216);
        return new([.. BattleScreen.Scene().Layers, new("dimmed", Light.Dimmed()), new("window", Group(window, 50, 430))]);
    }
}
