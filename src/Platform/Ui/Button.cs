/*
 * Passes a pointer click on to Clicked only if the button is interactable then.
 */
namespace Rokkaku.Platform.Ui;

public class Button : Selectable, IPointerClickHandler
{
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable()) Clicked?.Invoke();
    }

    public void RemoveAllListeners() => Clicked = null;
}
