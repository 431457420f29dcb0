/*
 * Lays the window that asks for the player's name over the title screen, whose layers come first
 * and are then dimmed.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The player's name, asked over the title.</summary>
internal static class NameScreen
{
    private const double Width = 540;
    private const double Height = 404;

    public static Scene Scene()
    {
        var (behind, before) = People.Peeping("moegi");
        // Drawn from the window's own corner and moved to 50, 424 as a whole. The character is
        // split around the window, so that one part lies behind its edge and the other over it.
        // Field and buttons keep 44 from both sides: 250 + 246 = 540 - 44.
        string window = Group(behind, Width / 2) + Cards.Window((Width, Height), "おなまえは？", false) + Group(before, Width / 2)
            + Text.Write("舞台の うえで", Width / 2, 84, 23, weight: 800) + Text.Write("なんと よびましょうか。", Width / 2, 118, 23, weight: 800)
            + Group(Controls.TextField(Width - 88, "ろくすけ", focus: true, height: 66), 44, 146) + Text.Write("4 / 8", Width - 62, 187, 16, SoftInk, Anchor.End, 800)
            + Text.Write("あとから いつでも かえられます", Width / 2, 242, 16, SoftInk, weight: 700)
            + Group(Buttons.Button(188, 66, "おまかせ", ButtonKind.Calm), 44, 276) + Group(Buttons.Button(246, 66, "これに きめた"), 250, 276);
        return new([.. TitleScreen.Scene(false, "moegi").Layers, new("dimmed", Light.Dimmed(520)), new("window", Group(window, 50, 424)),
            new("balloon", Group(Speech.Balloon(196, 62, ["お、おきゃくさま…", "ようこそ…！"], (-16, 78), 16), 410, 262))]);
    }
}
