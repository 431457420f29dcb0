using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Ui;

/// <summary>Lets code listen to drags that begin on any object. Without listeners it only keeps them from what lies around.</summary>
public sealed class DragTrigger : Component, IDragHandler
{
    public event Action<PointerEvent>? Began, Dragged, Ended;

    public void OnBeginDrag(PointerEvent pointer) => Began?.Invoke(pointer);

    public void OnDrag(PointerEvent pointer) => Dragged?.Invoke(pointer);

    public void OnEndDrag(PointerEvent pointer) => Ended?.Invoke(pointer);
}
