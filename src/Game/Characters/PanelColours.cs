using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Characters;

/// <summary>The colours that go with each EPanelColor: a dark one, mostly for text or its outline, and one for the paper under light text.</summary>
internal static class PanelColours
{
    // Both lists are in the order of EPanelColor.
    private static readonly Colour[] TextOutlineColours =
        [.. new[] { "#2F282F", "#7A2B28", "#8A4516", "#8A6118", "#3A5F2D", "#27486E", "#4A3469", "#9A4964", "#7F7264", "#2F282F" }
            .Select(ParseColour)];

    private static readonly Colour[] PaperColours =
        [.. new[] { "#5B5159", "#DB5A4B", "#EC8B41", "#F2C54E", "#7DB05C", "#5C93C7", "#8F6DB3", "#F0A0B4", "#C9BDAA", "#5B5159" }
            .Select(ParseColour)];

    public static readonly Colour VillainColour = ParseColour("#6B4A6E");

    public static Colour GetTextOutlineColour(EPanelColor panel) => TextOutlineColours[(int)panel];

    /// <summary>Returns the colour for paper with light text.</summary>
    public static Colour GetPaperColour(EPanelColor panel) => PaperColours[(int)panel];

    private static Colour ParseColour(string ink) => Colour.TryParse(ink, out var colour) ? colour : Colour.Black;
}
