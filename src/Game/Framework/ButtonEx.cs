namespace Rokkaku.Game.Framework;

/// <summary>A plain button that calls onLongPress when it is pressed, and again and again while it is held.</summary>
public class ButtonEx : Button
{
    public float LONG_PRESS_INTERVAL = 0.5f;
    public float LONG_PRESS_REPEAT = 0.2f;

    public Action? onLongPress, onPointerDown;

    private float longPressInterval;
    private long longPressTimes;
    private bool pressed;

    /// <summary>Seconds that the button has been held since onLongPress was first repeated.</summary>
    public float PressedSec { get; private set; }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable() || !InputManager.AcceptsClicks) return;
        pressed = true;
        longPressInterval = LONG_PRESS_INTERVAL;
        longPressTimes = 0;
        onLongPress?.Invoke();
        onPointerDown?.Invoke();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        EndPress();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        EndPress();
    }

    protected override void Update()
    {
        if (!pressed) return;
        longPressInterval -= World.DeltaTime;
        // The tolerance keeps a rounding error from costing a frame.
        if (longPressInterval <= 1e-5f)
        {
            longPressInterval = LONG_PRESS_REPEAT;
            longPressTimes++;
            onLongPress?.Invoke();
        }
        if (longPressTimes > 0) PressedSec += World.DeltaTime;
    }

    protected override void OnDisabled() => EndPress();

    private void EndPress()
    {
        pressed = false;
        longPressInterval = PressedSec = 0;
        longPressTimes = 0;
    }
}
