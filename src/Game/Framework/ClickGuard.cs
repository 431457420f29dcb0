namespace Rokkaku.Game.Framework;

/// <summary>
/// Ignores presses for a moment after something new has appeared, since the player can't have read it yet. What counts is when the finger
/// went down.
/// </summary>
/// <param name="seconds">How long presses are ignored.</param>
public sealed class ClickGuard(double seconds = 0.3)
{
    /// <summary>Seconds to ignore presses after something has appeared that the player didn't expect.</summary>
    public const double Surprising = 0.5;

    private double came = double.NegativeInfinity;

    /// <summary>Whether the current press counts, because it began late enough.</summary>
    public bool IsOver => InputManager.Press.At >= came + seconds;

    /// <summary>
    /// Whether the current press counts for something unexpected: it began at least <see cref="Surprising"/> seconds after that appeared, and isn't
    /// one of a series of taps that began before.
    /// </summary>
    public bool IsNoticed => InputManager.Press is var press && press.Since > came && press.At >= came + Surprising;

    /// <summary>Whether a finger went down in this frame, late enough to count.</summary>
    public bool IsPressed => InputManager.IsPressed && IsOver;

    /// <summary>
    /// Whether a finger went down in this frame, late enough to count, outside of all buttons and with no window open. For things that a tap
    /// anywhere closes.
    /// </summary>
    public bool IsPressedOutsideButtons => IsPressed && !InputManager.IsCovered && !InputManager.IsOnButton;

    public void Begin() => came = World.Current.RealTime;
}

/// <summary>The press of a finger or key.</summary>
/// <param name="At">The time at which it went down.</param>
/// <param name="Since">The time of the first tap in the same series: taps at the same place, without a longer pause.</param>
internal readonly record struct Press(double At, double Since);
