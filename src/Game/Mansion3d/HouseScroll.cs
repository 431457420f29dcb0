namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// How far the player has scrolled up the house. Scrolling snaps to a floor. Beyond the first and the last floor it gets harder and harder:
/// it ends half a floor below the first and one floor above the last.
/// </summary>
internal sealed class HouseScroll
{
    /// <summary>Distance to scroll from one floor to the next, in canvas units.</summary>
    public const float ScrollDistancePerFloor = 74;

    private const float GlideSpeed = 6, LeastFlick = 0.05f;

    /// <summary>The lowest DragFactor. With 0, the finger couldn't drag the house back from where scrolling ends.</summary>
    private const float MinDragFactor = 0.2f;

    private float from, glideProgress = 1;
    private int floorCount = 1;

    /// <summary>The number of floors; the house can grow.</summary>
    public int FloorCount { get => floorCount; set => (floorCount, Floor) = (value, Math.Min(Floor, value)); }

    /// <summary>The floor to which the house is scrolled, or to which it glides, counted from 1.</summary>
    public int Floor { get; private set; } = 1;

    /// <summary>How far scrolling moves the house down on the screen; 0 at the first floor, negative below it.</summary>
    public float ScrolledHeight { get; private set; }

    public bool IsGliding => glideProgress < 1;

    private float TopFloorPosition => ScrollPositionOf(floorCount);

    /// <summary>Shows a floor at once, without gliding.</summary>
    public void Jump(int floor) =>
        (Floor, ScrolledHeight, glideProgress) = (Math.Clamp(floor, 1, floorCount), ScrollPositionOf(Math.Clamp(floor, 1, floorCount)), 1);

    /// <param name="way">How far the finger has moved up since the last frame, in canvas units.</param>
    public void Drag(float way)
    {
        glideProgress = 1;
        ScrolledHeight = Math.Clamp(ScrolledHeight - (way * DragFactor), -ScrollDistancePerFloor / 2, TopFloorPosition + ScrollDistancePerFloor);
        Floor = Math.Clamp(1 + (int)MathF.Floor((ScrolledHeight / ScrollDistancePerFloor) + 0.5f), 1, floorCount);
    }

    /// <summary>Ends a drag: the house glides to <see cref="Floor"/> or, after a flick, to the floor above or below.</summary>
    /// <param name="flick">How far the finger moved just before the drag ended, as a share of the game area's height; above 0 for upwards.</param>
    public void EndDrag(float flick)
    {
        if (MathF.Abs(flick) > LeastFlick) Floor = Math.Clamp(Floor - Math.Sign(flick), 1, floorCount);
        (from, glideProgress) = (ScrolledHeight, ScrolledHeight == ScrollPositionOf(Floor) ? 1 : 0);
    }

    public void Advance(float seconds)
    {
        if (!IsGliding) return;
        glideProgress = Math.Min(1, glideProgress + (seconds * GlideSpeed));
        ScrolledHeight = float.Lerp(from, ScrollPositionOf(Floor), MathF.Sin(glideProgress * MathF.PI / 2));
    }

    private float DragFactor => Math.Max(MinDragFactor, ScrolledHeight > TopFloorPosition
        ? 1 - ((ScrolledHeight - TopFloorPosition) / ScrollDistancePerFloor)
        : ScrolledHeight < 0 ? 1 + (ScrolledHeight / (ScrollDistancePerFloor / 2)) : 1);

    private static float ScrollPositionOf(int floor) => (floor - 1) * ScrollDistancePerFloor;
}
