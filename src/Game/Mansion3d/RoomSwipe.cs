using Rokkaku.Game.Home;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Lets the player swipe from one room to the next, to the sides, up or down.</summary>
public sealed class RoomSwipe : EngineBehaviour, IDragHandler
{
    private const int SampleCount = 5;

    /// <summary>
    /// Distances as shares of the width (to the side) or height (up and down) of the game's area. A touch that ends nearer to its start than
    /// MaxTapDistance is a tap. MinVerticalSwipe and MinHorizontalSwipe say how far the finger must move in the last part of a swipe.
    /// </summary>
    private const float MaxTapDistance = 0.01f, MinVerticalSwipe = 0.0002f, MinHorizontalSwipe = 0.0001f;

    private readonly Queue<Vector2> recentFingerPositions = new();
    private bool isOnButton;

    public void OnBeginDrag(PointerEvent pointer)
    {
        isOnButton = pointer.PressedNode?.GetInParents<ButtonBase>() is not null;
        recentFingerPositions.Clear();
        for (var i = 0; i < SampleCount; i++) recentFingerPositions.Enqueue(ToScreenShare(pointer.PressPosition));
    }

    public void OnDrag(PointerEvent pointer)
    {
        recentFingerPositions.Dequeue();
        recentFingerPositions.Enqueue(ToScreenShare(pointer.Position));
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        // If a window has opened during the swipe, the room behind it stays.
        if (isOnButton || pointer.IsCanceled || Windows.IsOpen<ModalWindow>()) return;
        var (side, up) = GetTargetRoomDirection(ToScreenShare(pointer.PressPosition), recentFingerPositions, ToScreenShare(pointer.Position));
        if ((side, up) != default) Node.GetInParents<Mansion>()?.GoToNeighbouringRoom(side, up);
    }

    /// <summary>
    /// Returns which neighbouring room a swipe leads to. Side is 1 for the room on the right, -1 for the one on the left; Up is 1 for the room
    /// above, -1 for the one below. Both are 0 if the touch wasn't a swipe.
    /// </summary>
    /// <param name="last">The last places of the finger.</param>
    internal static (int Side, int Up) GetTargetRoomDirection(Vector2 start, IReadOnlyCollection<Vector2> last, Vector2 end)
    {
        var way = (last.Aggregate(Vector2.Add) / last.Count) - end;
        if (Vector2.Distance(start, end) < MaxTapDistance) return default;
        if (MathF.Abs(way.Y) > MinVerticalSwipe && MathF.Abs(way.Y) > MathF.Abs(way.X)) return (0, MathF.Sign(way.Y));
        return (MathF.Abs(way.X) < MinHorizontalSwipe ? 0 : MathF.Sign(way.X), 0);
    }

    private static Vector2 ToScreenShare(Vector2 pixel) => pixel / Engine.ScreenManager.GameArea.Size;
}
