using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Unpacks the pictures of characters and of their totems on other threads, before they are shown.</summary>
public static class ModelController
{
    public static void Load(params IEnumerable<ulong> units)
    {
        foreach (var unit in units)
        {
            if (unit == 0) continue;
            CharaController.LoadFigureAsset(unit)?.Picture.Preload();
            CharaController.LoadFigureAsset(unit, isTotem: true)?.Picture.Preload();
        }
    }

    /// <summary>Unpacks the pictures of the pairs in the decks next to the open one.</summary>
    public static void PreloadNeighbourDeckPictures(Deck open)
    {
        foreach (var id in (int[])[open.Id - 1, open.Id + 1])
            if (id is >= 1 and <= Deck.DecksPerPlayer && open with { Id = id } is var deck) Load(deck.Leader?.UnitId ?? 0, deck.Sub?.UnitId ?? 0);
    }
}
