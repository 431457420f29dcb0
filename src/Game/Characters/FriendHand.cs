using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Characters;

/// <summary>Carries somebody from a list to a place, in an object that lies above everything else.</summary>
public sealed class FriendHand : EngineBehaviour
{
    /// <summary>Flatter than this, a drag turns the pages of the list.</summary>
    private const float LeastSlope = 0.17453292f, Grown = 1.14f, Quickness = 30;

    private Node? card;
    private Vector3 goal;

    public bool IsBusy => card is not null;

    /// <summary>Somebody can be picked up by this object.</summary>
    /// <param name="from">What is touched.</param>
    /// <param name="makeCard">How they look in the hand; null when they can't be moved.</param>
    /// <param name="drop">Where they were let go, as a place of the page.</param>
    /// <param name="isInList">Then only a drag upwards takes them out.</param>
    public void Serve(Node from, Func<Node, Node?> makeCard, Action<Vector3> drop, bool isInList)
    {
        if (from.Get<DragTrigger>() is not null) return;
        var trigger = from.Add<DragTrigger>();
        trigger.Began += pointer =>
        {
            var way = pointer.Position - pointer.PressPosition;
            if (IsBusy || !HearsButtons || (isInList && MathF.Atan2(way.Y, MathF.Abs(way.X)) <= LeastSlope)) return;
            card = makeCard(Node);
            card?.Position = Point(pointer);
            goal = Point(pointer);
        };
        trigger.Dragged += pointer => goal = Point(pointer);
        trigger.Ended += pointer =>
        {
            if (card is null) return;
            card.Destroy();
            card = null;
            drop(Point(pointer));
        };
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
