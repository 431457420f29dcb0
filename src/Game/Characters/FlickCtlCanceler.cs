using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Whoever scrolls here doesn't want to turn the deck, or the page, below it.</summary>
public sealed class FlickCtlCanceler : EngineBehaviour, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer) => GetInParents<DeckSelect>()?.CancelFlick();
}
