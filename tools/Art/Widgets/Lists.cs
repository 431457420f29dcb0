namespace Rokkaku.Art.Widgets;

/// <summary>Draws rows of lists, and the slots for single things in them.</summary>
public static class Lists
{
    private const double SlotSize = 72;

    internal static string RowCard(double width, double height) => Paper.Cut(
        RoundBox(0, 0, width, height, 15), "#FBF3E2", 2.4, BrownPencil, 1.1, 3, shadow: (3, 2.6, .36), lit: .3, dim: .04);

    /// <summary>The bright edge of a chosen card. It lies below the card and shines out around it.</summary>
    internal static string ChosenEdge(double width, double height)
    {
        var card = RoundBox(0, 0, width, height, 15);
        return Light.Glow(card, "#FFC94A", 6, 1, 4) + Paper.Flat(card, "#FFD964");
    }

    /// <summary>The card of a slot, on which a thing lies, in the paper of the thing's rank.</summary>
    internal static string SlotCard(int rank = 0, bool chosen = false)
    {
        var card = RoundBox(0, 0, SlotSize, SlotSize, SlotSize * .2);
        string colour = Mix(rank > 0 ? Ranks.ColourOf(rank) : "#E9D7B4", "#FFF6E2", .35);
        return (chosen ? Light.Glow(card, "#FFC94A", 6, 1, 4) : "")
            + Paper.Cut(card, colour, 2.4, shadow: (2.6, 2, .36), crayon: .15, lineWidth: 1.1, inset: 2.6, edgeColour: chosen ? "#FFE48A" : Edge,
                inside: rank > 0 ? Ranks.PaperPattern(rank, (0, 0, SlotSize, SlotSize), colour, SlotSize * .2, .4) : "");
    }

    /// <summary>An empty slot: a dashed hollow.</summary>
    internal static string EmptySlot(bool isLocked = false) => Cards.Hollow(SlotSize, SlotSize, "#E4D2B2", SlotSize * .2)
        + Xml($"""<path d="{RoundBox(7, 7, SlotSize - 14, SlotSize - 14, SlotSize * .14)}" fill="none" stroke="#B98A5A" stroke-width="2" stroke-dasharray="6 5" stroke-linecap="round"/>""")
        + (isLocked ? Group(Marks.Lock(SlotSize * .5), SlotSize / 2, SlotSize * .48) : "");
}
