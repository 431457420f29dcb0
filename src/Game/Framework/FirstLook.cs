using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Framework;

/// <summary>Nobody has read yet what has just come: it hears nothing for a moment. What counts is when the finger went down.</summary>
public sealed class FirstLook
{
    private const double Expected = 0.3, Surprising = 0.5;

    private double came = double.NegativeInfinity;

    /// <summary>What is pressed now is meant for it.</summary>
    public bool IsOver => InputManager.Press.At >= came + Expected;

    /// <summary>The same for what nobody expects: whoever was tapping along goes on for a while.</summary>
    public bool IsNoticed => InputManager.Press is var press && press.Since > came && press.At >= came + Surprising;

    public void Begin() => came = World.Current.RealTime;
}

/// <summary>A finger that has come down, or a key.</summary>
/// <param name="At">When it did.</param>
/// <param name="Since">When the first of a row of taps did, if it goes on with one: at the same place, without a rest.</param>
internal readonly record struct Press(double At, double Since);
