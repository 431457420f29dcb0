namespace Rokkaku.Platform.Ui;

/// <summary>The state of one touch on its way over the UI.</summary>
public sealed class PointerEvent
{
    public long Id { get; internal set; }

    /// <summary>Where the touch is, in pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    public Vector2 Delta { get; internal set; }

    /// <summary>The frontmost touchable node where the touch began, or null if there was none.</summary>
    public Node? PressedNode { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Whether the touch has ended without the finger being lifted, as when the window loses the focus.</summary>
    public bool IsCanceled { get; internal set; }

    /// <summary>The frontmost touchable node under the touch, or null if there is none.</summary>
    internal Node? NodeUnderPointer { get; set; }

    internal Node? EnteredNode { get; set; }

    internal IDragHandler? DragHandler { get; set; }

    /// <summary>Passes the drag on to another handler. The one that began it may then be destroyed.</summary>
    public void PassDragTo(IDragHandler other) => DragHandler = other;
}

// An event goes to the touched node if one of its components handles it, otherwise to the nearest parent with such a component. If a node has
// several, only the first gets the event. Clicks, drags and releases go where the touch began. Releases only go to components that also handle
// presses.

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}

public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>Handles touches that leave the node. It is a handler for entering as well, as only an entered node can be left.</summary>
public interface IPointerExitHandler : IPointerEnterHandler
{
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) { }

    void OnPointerExit(PointerEvent pointer);
}

/// <summary>
/// Handles clicks: touches that begin and end on the node. A touch that has dragged another node, such as the list around a button, is no click.
/// </summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IDragHandler
{
    /// <summary>Whether the content that can be dragged is still moving by itself. If so, touching it stops it, and presses no button.</summary>
    bool IsMoving => false;

    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(float notches);
}
