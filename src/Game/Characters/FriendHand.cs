namespace Rokkaku.Game.Characters;

/// <summary>Carries somebody from a list to a place, in an object that lies above everything else.</summary>
public sealed class FriendHand : EngineBehaviour, IDragHandler
{
    /// <summary>Flatter than this, a drag turns the pages of the list.</summary>
    private const float LeastSlope = 0.17453292f, Grown = 1.14f, Quickness = 30;

    private Node? card;
    private Vector3 goal;
    private Action<Vector3> letGo = static _ => { };

    public bool IsBusy => card is not null;

    /// <summary>Somebody can be picked up by this object.</summary>
    /// <param name="from">What is touched.</param>
    /// <param name="makeCard">How they look in the hand; null when they can't be moved.</param>
    /// <param name="drop">Where they were let go, as a place of the page.</param>
    /// <param name="isInList">Then only a drag upwards takes them out.</param>
    public void MakeDraggable(Node from, Func<Node, Node?> makeCard, Action<Vector3> drop, bool isInList)
    {
        if (from.Get<DragTrigger>() is not null) return;
        from.Add<DragTrigger>().Began += pointer =>
        {
            var way = pointer.Position - pointer.PressPosition;
            if (IsBusy || !HearsButtons || (isInList && MathF.Atan2(way.Y, MathF.Abs(way.X)) <= LeastSlope)) return;
            (card, letGo, goal) = (makeCard(Node), drop, Point(pointer));
            card?.Position = goal;
            // The page with their window may go meanwhile.
            if (card is not null) pointer.HandOver(this);
        };
    }

    public void OnBeginDrag(PointerEvent pointer) { }

    public void OnDrag(PointerEvent pointer) => goal = Point(pointer);

    public void OnEndDrag(PointerEvent pointer)
    {
        card?.Destroy();
        card = null;
        // With the page they go home.
        if (Node.IsActive) letGo(Point(pointer));
    }

    protected override void Update()
    {
        if (card is null) return;
        var share = 1 - MathF.Exp(-Quickness * World.DeltaTime);
        card.Position = Vector3.Lerp(card.Position, goal, share);
        card.LocalScale = Vector3.Lerp(card.LocalScale, new Vector3(Grown), share);
    }

    private Vector3 Point(PointerEvent pointer) => GetInParents<Canvas>()!.ScreenToWorld(pointer.Position);
}
