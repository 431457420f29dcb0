using System.Numerics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Ui;

/// <summary>One touch on its way over the UI.</summary>
public sealed class PointerEvent
{
    public long Id { get; internal set; }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    public Vector2 Delta { get; internal set; }

    /// <summary>The frontmost object under the touch; null where no UI is.</summary>
    public Node? Over { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal Node? Pressed { get; set; }

    internal Node? Entered { get; set; }

    internal IDragHandler? Dragged { get; set; }

    /// <summary>Somebody else is dragged from now on: whoever began it may go.</summary>
    public void HandOver(IDragHandler other) => Dragged = other;
}

// An event goes to the object under the touch, or to the nearest parent that has a handler for it.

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

/// <summary>Who hears that a finger leaves was entered before.</summary>
public interface IPointerExitHandler : IPointerEnterHandler
{
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) { }

    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Pressed and released without leaving.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IDragHandler
{
    /// <summary>Whether it moves by itself: a touch then catches it, and presses nothing that lies on it.</summary>
    bool IsMoving => false;

    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(float notches);
}
