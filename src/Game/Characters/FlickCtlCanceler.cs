using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Put on a list, lets the player scroll it without also turning the pages.</summary>
public sealed class FlickCtlCanceler : EngineBehaviour, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer) => GetInParents<DeckSelect>()?.CancelFlick();
}
