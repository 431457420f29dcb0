namespace Rokkaku.Game.Framework;

/// <summary>
/// Ignores presses for a moment after something new has appeared, since the player can't have read it yet. What counts is when the finger
/// went down.
/// </summary>
/// <param name="seconds">How long <see cref="AcceptsPress"/> rejects presses after a <see cref="Restart"/>.</param>
public sealed class EarlyClickGuard(double seconds = 0.3)
{
    /// <summary>Seconds to ignore presses after something has appeared that the player didn't expect.</summary>
    public const double SurpriseGuardSeconds = 0.5;

    private double startedAt = double.NegativeInfinity;

    /// <summary>Whether the current press counts, because it began late enough.</summary>
    public bool AcceptsPress => InputManager.CurrentPress.Time >= startedAt + seconds;

    /// <summary>
    /// Whether the current press is meant for something that has just appeared, such as a window. The press must have begun at least
    /// <see cref="SurpriseGuardSeconds"/> seconds after the appearance, and must not continue a series of taps from before.
    /// </summary>
    public bool IsPressIntentional =>
        InputManager.CurrentPress is var press && press.SeriesStart > startedAt && press.Time >= startedAt + SurpriseGuardSeconds;

    /// <summary>Whether the first finger went down in this frame, and this press isn't ignored.</summary>
    public bool HasValidNewPress => InputManager.WasPressedThisFrame && AcceptsPress;

    /// <summary>
    /// Whether the first finger went down in this frame without pressing a button, while no window is open. False if this press is ignored.
    /// </summary>
    public bool HasValidPressOutsideButtons => HasValidNewPress && !InputManager.IsWindowOpen && !InputManager.IsUiButtonPressed;

    public void Restart() => startedAt = World.Current.RealTime;
}

/// <summary>When a press began.</summary>
/// <param name="Time">The time at which the finger went down. Without a touch, as for a key, the present time.</param>
/// <param name="SeriesStart">The time of the first tap in the same series: taps at nearly the same place, with only short pauses.</param>
internal readonly record struct Press(double Time, double SeriesStart);
