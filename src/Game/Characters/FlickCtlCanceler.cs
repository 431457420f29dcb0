using Rokkaku.Game.Decks;

namespace Rokkaku.Game.Characters;

/// <summary>Takes the touches on this object, which scrolls, so that they don't also turn the pages.</summary>
public sealed class FlickCtlCanceler : EngineBehaviour, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer) => GetInParents<DeckSelect>()?.CancelFlick();
}
