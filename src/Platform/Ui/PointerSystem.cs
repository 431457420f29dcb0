using System.Numerics;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Platform.Ui;

/// <summary>Turns touches into events for what lies under them.</summary>
public sealed class PointerSystem
{
    // Pixels on the usual screen; a finger never rests quite still.
    private const float DragThreshold = 10;
    private readonly World world;
    private readonly Dictionary<long, PointerEvent> pointers = [];

    public PointerSystem(World world)
    {
        this.world = world;
        world.SendingPointerEvents += Step;
    }

    /// <summary>Whether the tap that ends now is meant for what is there. The second one of two isn't when the first has brought something new.</summary>
    public Func<bool> IsMeant { get; set; } = static () => true;

    /// <summary>Whether a touch began over UI; settled when it starts.</summary>
    public bool IsOverUi(Touch touch) => pointers.TryGetValue(touch.Finger, out var pointer) && pointer.Pressed is not null;

    /// <summary>Who has heard that a touch began.</summary>
    public Node? PressedBy(Touch touch) => HearerOf(pointers.GetValueOrDefault(touch.Finger)?.Pressed.OrNull());

    /// <summary>Who would hear a touch that begins at a pixel.</summary>
    public Node? HeardAt(Vector2 screen) => HearerOf(Hit(screen));

    /// <summary>The frontmost object at a pixel.</summary>
    public Node? Hit(Vector2 screen) => Canvas.Hit(world, screen)?.Node;

    private static Node? HearerOf(Node? touched) => (touched?.GetInParents<IPointerDownHandler>() as Component)?.Node;

    private void Step()
    {
        var input = world.Input;
        for (var i = 0; i < input.TouchCount; i++)
        {
            var touch = input.GetTouch(i);
            if (touch.Phase == TouchPhase.Began) Begin(touch);
            if (!pointers.TryGetValue(touch.Finger, out var pointer)) continue;
            Move(pointer, touch);
            if (touch.IsOver) End(pointer, touch.Phase == TouchPhase.Cancelled);
        }
        if (input.Wheel.Y != 0) Hit(input.Pointer)?.GetInParents<IScrollHandler>()?.OnScroll(input.Wheel.Y);
    }

    private void Begin(Touch touch)
    {
        var pointer = new PointerEvent { Id = touch.Finger, Position = touch.Position, PressPosition = touch.Position };
        pointers[touch.Finger] = pointer;
        pointer.Over = Hit(touch.Position);
        pointer.Pressed = pointer.Over;
        if (pointer.Over?.GetInParents<IDragHandler>() is { IsMoving: true } moving)
        {
            (pointer.IsDragging, pointer.Dragged) = (true, moving);
            moving.OnBeginDrag(pointer);
            return;
        }
        Enter(pointer, pointer.Over);
        pointer.Over?.GetInParents<IPointerDownHandler>()?.OnPointerDown(pointer);
    }

    private void Move(PointerEvent pointer, Touch touch)
    {
        pointer.Delta = touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        pointer.Over = Hit(touch.Position);
        Enter(pointer, pointer.Over);
        if (!pointer.IsDragging && Vector2.Distance(pointer.Position, pointer.PressPosition) > DragThreshold * world.Screen.Scale) BeginDrag(pointer);
        if (!pointer.IsDragging) return;
        LetGo(pointer);
        if (pointer.Delta != Vector2.Zero) pointer.Dragged?.OnDrag(pointer);
    }

    // Whoever is dragged takes the touch from the button on it.
    private void BeginDrag(PointerEvent pointer)
    {
        pointer.IsDragging = true;
        pointer.Dragged = pointer.Pressed.OrNull()?.GetInParents<IDragHandler>();
        if (pointer.Dragged is not Component dragged) return;
        if (pointer.Pressed!.GetInParents<IPointerDownHandler>() is Component pressed && pressed.Node != dragged.Node)
        {
            Enter(pointer, null);
            Release(pointer);
        }
        pointer.Dragged.OnBeginDrag(pointer);
    }

    private void End(PointerEvent pointer, bool isCanceled)
    {
        pointers.Remove(pointer.Id);
        LetGo(pointer);
        pointer.Dragged?.OnEndDrag(pointer);
        if (isCanceled) Enter(pointer, null);
        var pressed = pointer.Pressed.OrNull();
        // A button that has gone from under the finger leaves its tap to nobody.
        var clicked = pressed?.GetInParents<IPointerClickHandler>(includeInactive: true);
        var stayed = clicked is Component target && pointer.Over.OrNull()?.GetInParents<IPointerClickHandler>() == clicked && target.Exists();
        var taken = pointer.Dragged is Component dragged && (clicked as Component)?.Node != dragged.Node;
        Release(pointer);
        if (stayed && !taken && !isCanceled && IsMeant()) clicked!.OnPointerClick(pointer);
        Enter(pointer, null);
    }

    /// <summary>What was dragged may have gone meanwhile, as with its window.</summary>
    private static void LetGo(PointerEvent pointer)
    {
        if (pointer.Dragged is not Component { IsActive: false } gone) return;
        if (gone.Exists()) pointer.Dragged.OnEndDrag(pointer);
        pointer.Dragged = null;
    }

    private static void Release(PointerEvent pointer)
    {
        if (pointer.Pressed.OrNull()?.GetInParents<IPointerDownHandler>() is IPointerUpHandler up) up.OnPointerUp(pointer);
    }

    /// <summary>Tells who was left and who was entered, from the handler's point of view.</summary>
    private static void Enter(PointerEvent pointer, Node? over)
    {
        if (pointer.IsDragging && pointer.Dragged is not null) over = null;
        var entered = (over?.GetInParents<IPointerEnterHandler>() as Component)?.Node;
        if (entered == pointer.Entered) return;
        var left = pointer.Entered.OrNull();
        pointer.Entered = entered;
        left?.Get<IPointerExitHandler>()?.OnPointerExit(pointer);
        entered?.Get<IPointerEnterHandler>()?.OnPointerEnter(pointer);
    }
}
