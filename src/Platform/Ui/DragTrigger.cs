namespace Rokkaku.Platform.Ui;

/// <summary>Raises events for drags that begin on its node. A scroll view around the node doesn't receive these drags.</summary>
public sealed class DragTrigger : Component, IDragHandler
{
    public event Action<PointerEvent>? Began, Dragged, Ended;

    public void OnBeginDrag(PointerEvent pointer) => Began?.Invoke(pointer);

    public void OnDrag(PointerEvent pointer) => Dragged?.Invoke(pointer);

    public void OnEndDrag(PointerEvent pointer) => Ended?.Invoke(pointer);
}
