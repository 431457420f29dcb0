using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Lets the player scroll the list on the same object without also turning pages.</summary>
public sealed class FlickCtlCanceler : EngineBehaviour, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer) => GetInParents<DeckSelect>()?.CancelFlick();
}
