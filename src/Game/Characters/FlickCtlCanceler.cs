using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Keeps a touch on this object, which scrolls, from turning the decks of the page as well.</summary>
public sealed class FlickCtlCanceler : EngineBehaviour, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer) => GetInParents<DeckSelect>()?.CancelFlick();
}
