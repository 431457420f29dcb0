namespace Rokkaku.Art.Widgets;

/// <summary>Rows of lists and the places for single things in them.</summary>
public static class Lists
{
    internal static string RowCard(double width, double height) => Paper.Cut(
        RoundBox(0, 0, width, height, 15), "#FBF3E2", 2.4, BrownPencil, 1.1, 3, shadow: (3, 2.6, .36), lit: .3, dim: .04);

    /// <summary>Lies below a chosen card and shines out around it.</summary>
    internal static string ChosenEdge(double width, double height)
    {
        var card = RoundBox(0, 0, width, height, 15);
        return Light.Glow(card, "#FFC94A", 6, 1, 4) + Paper.Flat(card, "#FFD964");
    }

    /// <summary>The card below the thing, in the paper of its rank.</summary>
    internal static string SlotCard(double size, int rank = 0, bool chosen = false)
    {
        double k = size / 72;
        var card = RoundBox(0, 0, size, size, size * .2);
        string colour = Mix(rank > 0 ? Ranks.ColourOf(rank) : "#E9D7B4", "#FFF6E2", .35);
        return (chosen ? Light.Glow(card, "#FFC94A", 6, 1, 4) : "")
            + Paper.Cut(card, colour, 2.4 * Math.Sqrt(k), shadow: (2.6, 2, .36), crayon: .15, lineWidth: 1.1, inset: 2.6 * k, edgeColour: chosen ? "#FFE48A" : Edge,
                inside: rank > 0 ? Ranks.Washi(rank, (0, 0, size, size), colour, size * .2, .4) : "");
    }

    /// <summary>A dashed hollow for one thing.</summary>
    internal static string EmptySlot(double size, bool isLocked = false)
    {
        double margin = 7 * size / 72;
        var dashes = RoundBox(margin, margin, size - 2 * margin, size - 2 * margin, size * .14);
        return Cards.Hollow(size, size, "#E4D2B2", size * .2)
            + Xml($"""<path d="{dashes}" fill="none" stroke="#B98A5A" stroke-width="2" stroke-dasharray="6 5" stroke-linecap="round"/>""")
            + (isLocked ? Group(Marks.Lock(size * .5), size / 2, size * .48) : "");
    }
}
