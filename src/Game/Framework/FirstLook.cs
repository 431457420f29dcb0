namespace Rokkaku.Game.Framework;

/// <summary>Nobody has read yet what has just come: it hears nothing for a moment. What counts is when the finger went down.</summary>
/// <param name="seconds">For so long.</param>
public sealed class FirstLook(double seconds = 0.3)
{
    /// <summary>For what nobody expects.</summary>
    public const double Surprising = 0.5;

    private double came = double.NegativeInfinity;

    /// <summary>What is pressed now is meant for it.</summary>
    public bool IsOver => InputManager.Press.At >= came + seconds;

    /// <summary>The same for what nobody expects: whoever was tapping along goes on for a while.</summary>
    public bool IsNoticed => InputManager.Press is var press && press.Since > came && press.At >= came + Surprising;

    /// <summary>A finger has just come down, and knows what is there.</summary>
    public bool IsPressed => InputManager.IsPressed && IsOver;

    /// <summary>The same for what a tap anywhere sends away: it lies open, and no button has gone down.</summary>
    public bool IsTapped => IsPressed && !InputManager.IsCovered && !InputManager.IsOnButton;

    public void Begin() => came = World.Current.RealTime;
}

/// <summary>A finger that has come down, or a key.</summary>
/// <param name="At">When it did.</param>
/// <param name="Since">When the first of a row of taps did, if it goes on with one: at the same place, without a rest.</param>
internal readonly record struct Press(double At, double Since);
