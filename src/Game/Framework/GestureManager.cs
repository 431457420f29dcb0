namespace Rokkaku.Game.Framework;

/// <summary>Recognizes swipes anywhere on the screen, and pinches and double taps outside the UI.</summary>
public sealed partial class GestureManager : EngineSingleton<GestureManager>
{
    /// <summary>
    /// How many slow moves in a row a swipe survives: with one more, it starts anew. A move is slow if it has less than SwipeThreashold screen
    /// pixels in a frame.
    /// </summary>
    public int SwipeResetFrame = 3;
    public float SwipeThreashold = 2;

    private const int MaxPinchStartFrames = 10;

    private readonly Dictionary<int, SwipeInfo> swipeList = [];
    private Vector3 swipeVector, swipeStartPos, swipeCurrentPos, pinchTouch1, pinchTouch2;
    private ESwipeState swipeState;
    private EPinchState pinchState;
    private int pinchAcceptCount;
    private float pinchRate = 1;
    private bool isDoubleTap;

    public enum ESwipeState { Swipe_None, Swipe_Update }

    public enum EPinchState { Pinch_None, Pinch_Standby, Pinch_Start, Pinch_Continue, Pinch_End }

    /// <summary>
    /// The sum of the speeds of all swipes that have ended since the last <see cref="ResetSwipe"/>. Points against the fingers' movement. While it is
    /// longer than 1, it slowly shrinks.
    /// </summary>
    public static Vector3 SwipeVector => Instance.swipeVector;

    public static bool IsSwiping => Instance.swipeState != ESwipeState.Swipe_None;

    public static Vector3 SwipeStartPos => Instance.swipeStartPos;

    public static float PinchRate => Instance.pinchRate;

    public static bool IsPinching => Instance.pinchState is EPinchState.Pinch_Start or EPinchState.Pinch_Continue;

    public static bool IsPinchStart => Instance.pinchState == EPinchState.Pinch_Start;

    public static bool IsPinchEnd => Instance.pinchState == EPinchState.Pinch_End;

    public static bool IsDoubleTap => Instance.isDoubleTap;

    public static float GetSwipeRange() => Vector3.Distance(Instance.swipeStartPos, Instance.swipeCurrentPos);

    public static void ResetSwipe()
    {
        var own = Instance;
        own.swipeVector = own.swipeStartPos = own.swipeCurrentPos = Vector3.Zero;
        own.swipeState = ESwipeState.Swipe_None;
    }

    protected override void Update()
    {
        DampSwipe();
        isDoubleTap = InputManager.InputCount > 0 && InputManager.GetTapCount(0) == 2 && InputManager.IsInputBegan(0, false);
        UpdatePinch();
        for (var i = 0; i < InputManager.InputCount; i++) UpdateSwipe(i);
    }

    private static Vector3 Position(int touch) => new(InputManager.GetPosition(touch), 0);

    private void UpdatePinch()
    {
        var count = InputManager.InputCount;
        if (pinchAcceptCount > 0 && count != 2) pinchAcceptCount--;
        if (count == 1 && InputManager.IsInputBegan(0, false))
        {
            pinchTouch1 = Position(0);
            pinchAcceptCount = MaxPinchStartFrames;
        }
        if (count == 2) TrackPinch();
        else
        {
            pinchRate = 1;
            pinchState = IsPinching ? EPinchState.Pinch_End : EPinchState.Pinch_None;
        }
    }

    private void TrackPinch()
    {
        if (InputManager.IsInputBegan(1, false) && pinchAcceptCount > 0)
        {
            pinchState = EPinchState.Pinch_Standby;
            pinchTouch2 = Position(1);
            pinchAcceptCount = 0;
        }
        var hasMoved = InputManager.IsInputMoved(0, false) || InputManager.IsInputMoved(1, false);
        var start = Vector3.Distance(pinchTouch1, pinchTouch2);
        if (pinchState is EPinchState.Pinch_None or EPinchState.Pinch_End || !hasMoved || start <= 0) return;
        pinchState = IsPinching ? EPinchState.Pinch_Continue : EPinchState.Pinch_Start;
        var rate = Vector3.Distance(Position(0), Position(1)) / start;
        pinchRate = rate + (1 - rate) * 0.1f;
    }
}
