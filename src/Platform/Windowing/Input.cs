namespace Rokkaku.Platform.Windowing;

/// <summary>
/// The touches, keys and typed text of the current frame. The window reports them; tools and tests can, too.
/// </summary>
public sealed class Input
{
    public const int TouchLimit = 5;

    private const double MaxDoubleTapPause = 0.4;

    /// <summary>How far apart the taps of a double tap may be, in pixels of a window with a <see cref="WindowScale"/> of 1.</summary>
    private const float MaxDoubleTapDistance = 30;

    private readonly List<Touch> touches = new(TouchLimit);
    private readonly Queue<TouchChange> waitingChanges = new();
    private readonly bool[] held = new bool[Enum.GetValues<Key>().Length];
    private readonly bool[] justPressed = new bool[Enum.GetValues<Key>().Length];
    private readonly bool[] justReleased = new bool[Enum.GetValues<Key>().Length];
    private (Vector2 Position, double Time, int Count) lastTap = (default, double.NegativeInfinity, 0);
    private double frameTime;

    /// <summary>The system's text entry and clipboard; null without a window.</summary>
    public ITextInputServices? TextInputServices { get; set; }

    /// <summary>Whether several fingers count at the same time. If not, only one does.</summary>
    public bool IsMultiTouchEnabled { get; set; }

    /// <summary>The scale of the window (see <see cref="Cameras.Screen.Scale"/>).</summary>
    public float WindowScale { get; set; } = 1;

    public int TouchCount => touches.Count;

    public Touch GetTouch(int index) => touches[index];

    /// <summary>Returns how many seconds before this frame the touch last changed. After a long frame, changes are reported late.</summary>
    public double SecondsSinceTouchChange(Touch touch) => Math.Max(0, frameTime - touch.ChangedAt);

    /// <summary>The position of the mouse, whether its button is pressed or not.</summary>
    public Vector2 MousePosition { get; set; }

    /// <summary>How many notches the mouse wheel was turned in this frame. A positive y means upwards.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>
    /// What was typed in this frame, in order. The text field with the focus removes what it has handled. If that moves the focus,
    /// the next field handles the rest.
    /// </summary>
    public Queue<KeyStroke> KeyStrokes { get; } = [];

    public TextComposition Composition { get; private set; } = TextComposition.None;

    public bool IsKeyHeld(Key key) => held[(int)key];

    public bool WasKeyJustPressed(Key key) => justPressed[(int)key];

    public bool WasKeyJustReleased(Key key) => justReleased[(int)key];

    /// <summary>
    /// Starts a frame: removes touches that have ended, applies the waiting changes of touches as far as possible, and clears what the keyboard
    /// and the mouse wheel did in the last frame.
    /// </summary>
    public void NextFrame(double time)
    {
        frameTime = time;
        touches.RemoveAll(static touch => touch.IsOver);
        for (var i = 0; i < touches.Count; i++) touches[i] = touches[i] with { Phase = TouchPhase.Stationary };
        while (waitingChanges.TryPeek(out var change) && ApplyTouchChange(change)) waitingChanges.Dequeue();
        Array.Clear(justPressed);
        Array.Clear(justReleased);
        Wheel = default;
        KeyStrokes.Clear();
    }

    /// <param name="finger">The number of the finger.</param>
    /// <param name="phase">What the finger did.</param>
    /// <param name="position">Where the finger is, in pixels from the lower left corner.</param>
    /// <param name="at">When the finger did it, if that was before this frame.</param>
    public void ReportTouch(long finger, TouchPhase phase, Vector2 position, double? at = null)
    {
        var change = new TouchChange(finger, phase, position, at ?? frameTime);
        // A tap that is shorter than a frame is still shown as begun in one frame and ended in the next.
        if (waitingChanges.Count > 0 || !ApplyTouchChange(change)) waitingChanges.Enqueue(change);
    }

    public void PressKey(Key key, bool isRepeat = false)
    {
        if (key == Key.None) return;
        KeyStrokes.Enqueue(new KeyStroke(key, "", isRepeat, IsKeyHeld(Key.Control), IsKeyHeld(Key.Shift)));
        if (isRepeat) return;
        justPressed[(int)key] = true;
        held[(int)key] = true;
    }

    public void ReleaseKey(Key key)
    {
        justReleased[(int)key] |= held[(int)key];
        held[(int)key] = false;
    }

    public void TurnWheel(Vector2 notches) => Wheel += notches;

    public void Type(string text)
    {
        KeyStrokes.Enqueue(new KeyStroke(Key.None, text));
        Composition = TextComposition.None;
    }

    public void Compose(TextComposition composition) => Composition = composition;

    /// <summary>
    /// Cancels all touches, and forgets which keys are held, without counting them as released. The touches only end when the next frame begins,
    /// because most objects may have read those of this frame already.
    /// </summary>
    public void CancelAll()
    {
        foreach (var touch in touches) waitingChanges.Enqueue(new TouchChange(touch.Finger, TouchPhase.Cancelled, touch.Position, frameTime));
        Array.Clear(held);
        Composition = TextComposition.None;
    }

    private bool ApplyTouchChange(TouchChange change)
    {
        var index = touches.FindIndex(touch => touch.Finger == change.Finger);
        if (change.Phase == TouchPhase.Began) return BeginTouch(change, index);
        if (index < 0) return true;
        var touch = touches[index];
        if (touch.IsOver) return true;
        if (change.Phase == TouchPhase.Moved && change.Position == touch.Position) return true;
        // A touch is reported at its first position for a whole frame, even if the finger has already moved or left. So this change waits.
        if (touch.Phase == TouchPhase.Began) return false;
        touches[index] = touch with { Phase = change.Phase, Position = change.Position, ChangedAt = change.At };
        return true;
    }

    private bool BeginTouch(TouchChange change, int index)
    {
        // A finger that comes down again, though it was never reported as lifted, keeps its touch: waiting for that touch to end might take forever.
        if (index >= 0) return !touches[index].IsOver;
        if (touches.Count >= (IsMultiTouchEnabled ? TouchLimit : 1)) return !touches.Exists(static touch => touch.IsOver);
        var isRepeat = change.At - lastTap.Time < MaxDoubleTapPause
            && Vector2.Distance(lastTap.Position, change.Position) < MaxDoubleTapDistance * WindowScale;
        lastTap = (change.Position, change.At, isRepeat ? lastTap.Count + 1 : 1);
        touches.Add(new Touch(change.Finger, TouchPhase.Began, change.Position, lastTap.Count, change.At));
        return true;
    }

    private readonly record struct TouchChange(long Finger, TouchPhase Phase, Vector2 Position, double At);
}
