/*
 * Turns each finger's drag into a push on swipeVector. Update calls DampSwipe first, then
 * UpdateSwipe for each touch. An entry in swipeList lives from the touch's begin to its end or
 * cancel; TrackSwipe sums its fast moves, and FinishSwipe adds their average.
 */
namespace Rokkaku.Game.Framework;

public sealed partial class GestureManager
{
    private void DampSwipe()
    {
        var length = swipeVector.Length();
        // Shrinks the excess over 1 by game time: length 3 becomes 2.8 after 0.1 s.
        if (length > 1) swipeVector *= (length + (1 - length) * Engine.GameDeltaTime) / length;
    }

    private void UpdateSwipe(int touch)
    {
        if (!swipeList.TryGetValue(touch, out var info))
        {
            if (InputManager.IsInputBegan(touch, true)) swipeList[touch] = new SwipeInfo { position = Position(touch) };
        }
        else if (InputManager.IsInputMoved(touch, true)) swipeList[touch] = TrackSwipe(info, Position(touch));
        else if (InputManager.IsInputEnded(touch, true) || InputManager.IsInputCanceled(touch, true)) FinishSwipe(touch, info);
    }

    /// <summary>
    /// Changes a copy, as SwipeInfo is a struct, so the caller must store the result.
    /// </summary>
    private SwipeInfo TrackSwipe(SwipeInfo info, Vector3 to)
    {
        var way = info.position - to;
        if (way.Length() >= SwipeThreashold)
        {
            if (info.swipeCount == 0) info.swipeDir = Vector3.Normalize(way);
            info.swipeCount++;
            info.swipeResetFrame = SwipeResetFrame;
            info.totalSwipe += way.Length();
        }
        else if (info.swipeResetFrame < 1) (info.swipeCount, info.totalSwipe) = (0, 0);
        else info.swipeResetFrame--;
        info.position = swipeCurrentPos = to;
        if (swipeState == ESwipeState.Swipe_None) swipeStartPos = to;
        swipeState = ESwipeState.Swipe_Update;
        return info;
    }

    private void FinishSwipe(int touch, SwipeInfo info)
    {
        // The mean step, measured in thresholds: 30 pixels in 5 moves at threshold 2 add length 3.
        if (info.swipeCount > 0) swipeVector += info.swipeDir * (info.totalSwipe / info.swipeCount / SwipeThreashold);
        swipeList.Remove(touch);
        swipeState = ESwipeState.Swipe_None;
    }

    public struct SwipeInfo
    {
        public Vector3 position, swipeDir;
        public float totalSwipe;
        public int swipeCount, swipeResetFrame;
    }
}
