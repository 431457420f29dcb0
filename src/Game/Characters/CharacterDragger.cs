namespace Rokkaku.Game.Characters;

/// <summary>Carries a character whom the player drags from one place of the page to another.</summary>
public sealed class CharacterDragger : EngineBehaviour, IDragHandler
{
    /// <summary>
    /// MinPickUpAngle: the least angle above the horizontal, in radians, at which a drag in a list picks up a character. A flatter drag turns the
    /// list's pages. DraggedScale and FollowSpeed: the scale of the dragged card, and how fast it follows the finger.
    /// </summary>
    private const float MinPickUpAngle = 0.17453292f, DraggedScale = 1.14f, FollowSpeed = 30;

    private Node? card;
    private Vector3 fingerPosition;
    private Action<Vector3> onDropped = static _ => { };

    public bool IsBusy => card is not null;

    /// <summary>Lets the player pick up a character by dragging an object.</summary>
    /// <param name="from">The object to drag.</param>
    /// <param name="makeCard">Creates the character's card as a child of the given node; returns null if no character can be moved.</param>
    /// <param name="drop">Called with the place in the world where the character was let go.</param>
    /// <param name="isInList">Whether the object is in a list. If so, only a drag upwards picks the character up.</param>
    public void MakeDraggable(Node from, Func<Node, Node?> makeCard, Action<Vector3> drop, bool isInList)
    {
        if (from.Get<DragTrigger>() is not null) return;
        from.Add<DragTrigger>().Began += pointer =>
        {
            var way = pointer.Position - pointer.PressPosition;
            if (IsBusy || !AcceptsButtons || (isInList && MathF.Atan2(way.Y, MathF.Abs(way.X)) <= MinPickUpAngle)) return;
            (card, onDropped, fingerPosition) = (makeCard(Node), drop, GetWorldPosition(pointer));
            card?.WorldPosition = fingerPosition;
            // The page of the list that holds the dragged object may be destroyed meanwhile, so this component takes over the touch.
            if (card is not null) pointer.PassDragTo(this);
        };
    }

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => fingerPosition = GetWorldPosition(pointer);

    public void OnEndDrag(PointerEvent pointer)
    {
        card?.Destroy();
        card = null;
        // If the page has been closed meanwhile, nothing is dropped.
        if (Node.IsActive) onDropped(GetWorldPosition(pointer));
    }

    protected override void Update()
    {
        if (card is null) return;
        var share = 1 - MathF.Exp(-FollowSpeed * World.DeltaTime);
        card.WorldPosition = Vector3.Lerp(card.WorldPosition, fingerPosition, share);
        card.LocalScale = Vector3.Lerp(card.LocalScale, new Vector3(DraggedScale), share);
    }

    private Vector3 GetWorldPosition(PointerEvent pointer) => GetInParents<Canvas>()!.ScreenToWorld(pointer.Position);
}
