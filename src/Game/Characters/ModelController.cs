using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Unpacks people on other cores before a page shows them, so that nobody holds it up.
/// Their figures stay with the game's assets: everybody is loaded once.
/// </summary>
public static class ModelController
{
    public static void Load(params IEnumerable<ulong> units)
    {
        foreach (var unit in units)
        {
            if (unit == 0) continue;
            CharaController.FigureOf(unit)?.Picture.Prepare();
            CharaController.FigureOf(unit, isTotem: true)?.Picture.Prepare();
        }
    }

    /// <summary>Those who stand on the cards beside the one that lies open.</summary>
    public static void LoadNeighbours(Deck open)
    {
        foreach (var id in (int[])[open.Id - 1, open.Id + 1])
            if (id is >= 1 and <= Deck.Count && open with { Id = id } is var deck) Load(deck.Leader?.UnitId ?? 0, deck.Sub?.UnitId ?? 0);
    }
}
