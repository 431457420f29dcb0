using Rokkaku.Art.Icons;

namespace Rokkaku.Art.Widgets;

public enum SlotState
{
    Usual,
    Chosen,
    Locked,
}

/// <summary>Rows of lists and the places for single things in them.</summary>
public static class Lists
{
    /// <summary>A card in a list; `right` is drawn at the middle of its right end.</summary>
    public static string Row(double width, string icon, string title, string note = "", string right = "", double height = 84, bool isNew = false, int rank = 0) =>
        RowCard(width, height) + Group(Slot(height - 24, icon, rank: rank), 12, 11) + Text.Write(title, height + 4, height / 2 - (note == "" ? -7 : 3), 20, anchor: Anchor.Start)
        + (note == "" ? "" : Text.Write(note, height + 4, height / 2 + 20, 14, SoftInk, Anchor.Start, 700))
        + Group(right, width - 14, height / 2) + (isNew ? Group(Marks.New(), 8, 6) : "");

    internal static string RowCard(double width, double height) => Paper.Cut(
        RoundBox(0, 0, width, height, 15), "#FBF3E2", 2.4, BrownPencil, 1.1, 3, shadow: (3, 2.6, .36), lit: .3, dim: .04);

    /// <summary>A place for one thing; without an icon it is a dashed hollow.</summary>
    public static string Slot(double size, string icon = "", string count = "", int rank = 0, SlotState state = SlotState.Usual)
    {
        if (icon == "")
            return Empty(size) + (state == SlotState.Locked ? Group(Marks.Lock(size * .5), size / 2, size * .48) : "");
        return SlotCard(size, rank, state == SlotState.Chosen)
            + Group(Icon.Of(icon, size * .74), size / 2, size * .48) + (rank > 0 ? Group(Ranks.Counted(rank, size * .38), size * .15, size * .87) : "")
            + (count == "" ? "" : Text.Write(count, size * .93, size * .92, Math.Max(13, size * .23), "#FFFDF4", Anchor.End, outline: Ink, outlineWidth: Math.Max(1.8, size * .035)))
            + (state == SlotState.Chosen ? Group(Icon.Of("confirm", size * .5), size * .84, size * .1) : "");
    }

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

    private static string Empty(double size)
    {
        double margin = 7 * size / 72;
        var dashes = RoundBox(margin, margin, size - 2 * margin, size - 2 * margin, size * .14);
        return Cards.Hollow(size, size, "#E4D2B2", size * .2)
            + Xml($"""<path d="{dashes}" fill="none" stroke="#B98A5A" stroke-width="2" stroke-dasharray="6 5" stroke-linecap="round"/>""");
    }
}
