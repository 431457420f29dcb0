using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>Turns touches and mouse wheel movements into events for the UI.</summary>
public sealed class PointerSystem
{
    // How far a touch must move to become a drag, in pixels of a window whose shorter side has 640. A finger moves a little while it taps.
    private const float DragThreshold = 10;
    private readonly World world;
    private readonly Dictionary<long, PointerEvent> pointers = [];

    public PointerSystem(World world)
    {
        this.world = world;
        world.PointerDispatchRequested += Step;
    }

    /// <summary>Decides whether a tap calls OnPointerClick. The game ignores taps on what the player hasn't had time to see.</summary>
    public Func<bool> AcceptsTap { get; set; } = static () => true;

    /// <summary>Whether a touch began over the UI, wherever it is now. False once the touch has ended.</summary>
    public bool BeganOverUi(Touch touch) => pointers.TryGetValue(touch.Finger, out var pointer) && pointer.PressedNode is not null;

    /// <summary>Returns the node that handles presses at the point where a touch began, or null.</summary>
    public Node? GetPressedNode(Touch touch) => FindReceiverNode(pointers.GetValueOrDefault(touch.Finger)?.PressedNode.OrNull());

    /// <summary>Returns the node that handles presses at a pixel, or null.</summary>
    public Node? FindReceiverNodeAt(Vector2 screen) => FindReceiverNode(FindTouchableAt(screen));

    /// <summary>Returns the frontmost touchable node at a pixel, or null.</summary>
    public Node? FindTouchableAt(Vector2 screen) => Canvas.Hit(world, screen)?.Node;

    private static Node? FindReceiverNode(Node? touched) => (touched?.GetInParents<IPointerDownHandler>() as Component)?.Node;

    private void Step()
    {
        var input = world.Input;
        for (var i = 0; i < input.TouchCount; i++)
        {
            var touch = input.GetTouch(i);
            if (touch.Phase == TouchPhase.Began) BeginTouch(touch);
            if (!pointers.TryGetValue(touch.Finger, out var pointer)) continue;
            pointer.IsCanceled = touch.Phase == TouchPhase.Cancelled;
            MoveTouch(pointer, touch);
            if (touch.IsOver) EndTouch(pointer);
        }
        if (input.Wheel.Y != 0) FindTouchableAt(input.MousePosition)?.GetInParents<IScrollHandler>()?.OnScroll(input.Wheel.Y);
    }

    private void BeginTouch(Touch touch)
    {
        var pointer = new PointerEvent { Id = touch.Finger, Position = touch.Position, PressPosition = touch.Position };
        pointers[touch.Finger] = pointer;
        pointer.NodeUnderPointer = FindTouchableAt(touch.Position);
        pointer.PressedNode = pointer.NodeUnderPointer;
        if (pointer.NodeUnderPointer?.GetInParents<IDragHandler>() is { IsMoving: true } moving)
        {
            (pointer.IsDragging, pointer.DragHandler) = (true, moving);
            moving.OnBeginDrag(pointer);
            return;
        }
        SetEnteredNode(pointer, pointer.NodeUnderPointer);
        pointer.NodeUnderPointer?.GetInParents<IPointerDownHandler>()?.OnPointerDown(pointer);
    }

    private void MoveTouch(PointerEvent pointer, Touch touch)
    {
        pointer.Delta = touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        pointer.NodeUnderPointer = FindTouchableAt(touch.Position);
        SetEnteredNode(pointer, pointer.NodeUnderPointer);
        if (!pointer.IsDragging && Vector2.Distance(pointer.Position, pointer.PressPosition) > DragThreshold * world.Screen.Scale) BeginDrag(pointer);
        if (!pointer.IsDragging) return;
        EndInactiveDrag(pointer);
        if (pointer.Delta != Vector2.Zero) pointer.DragHandler?.OnDrag(pointer);
    }

    // A drag takes the touch away from a button that lies on the dragged thing.
    private void BeginDrag(PointerEvent pointer)
    {
        pointer.IsDragging = true;
        pointer.DragHandler = pointer.PressedNode.OrNull()?.GetInParents<IDragHandler>();
        if (pointer.DragHandler is not Component dragged) return;
        if (pointer.PressedNode!.GetInParents<IPointerDownHandler>() is Component pressed && pressed.Node != dragged.Node)
        {
            SetEnteredNode(pointer, null);
            SendPointerUp(pointer);
        }
        pointer.DragHandler.OnBeginDrag(pointer);
    }

    private void EndTouch(PointerEvent pointer)
    {
        pointers.Remove(pointer.Id);
        EndInactiveDrag(pointer);
        pointer.DragHandler?.OnEndDrag(pointer);
        if (pointer.IsCanceled) SetEnteredNode(pointer, null);
        var pressed = pointer.PressedNode.OrNull();
        // If the button was removed from under the finger, the tap doesn't go to another one.
        var clicked = pressed?.GetInParents<IPointerClickHandler>(includeInactive: true);
        var stayed = clicked is Component target && pointer.NodeUnderPointer.OrNull()?.GetInParents<IPointerClickHandler>() == clicked
            && target.Exists();
        var taken = pointer.DragHandler is Component dragged && (clicked as Component)?.Node != dragged.Node;
        SendPointerUp(pointer);
        if (stayed && !taken && !pointer.IsCanceled && AcceptsTap()) clicked!.OnPointerClick(pointer);
        SetEnteredNode(pointer, null);
    }

    /// <summary>Ends the drag if the dragged component is no longer active, as when its window has closed.</summary>
    private static void EndInactiveDrag(PointerEvent pointer)
    {
        if (pointer.DragHandler is not Component { IsActive: false } gone) return;
        if (gone.Exists()) pointer.DragHandler.OnEndDrag(pointer);
        pointer.DragHandler = null;
    }

    private static void SendPointerUp(PointerEvent pointer)
    {
        if (pointer.PressedNode.OrNull()?.GetInParents<IPointerDownHandler>() is IPointerUpHandler up) up.OnPointerUp(pointer);
    }

    /// <summary>Notifies the node that the touch leaves and the node that it enters. A touch that drags something is over no node.</summary>
    private static void SetEnteredNode(PointerEvent pointer, Node? over)
    {
        if (pointer.IsDragging && pointer.DragHandler is not null) over = null;
        var entered = (over?.GetInParents<IPointerEnterHandler>() as Component)?.Node;
        if (entered == pointer.EnteredNode) return;
        var left = pointer.EnteredNode.OrNull();
        pointer.EnteredNode = entered;
        left?.Get<IPointerExitHandler>()?.OnPointerExit(pointer);
        entered?.Get<IPointerEnterHandler>()?.OnPointerEnter(pointer);
    }
}
