using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Framework;

/// <summary>
/// Nobody has read yet what has just come: it hears nothing for a moment. A window also lies in the way of whoever taps along, and hears
/// them once they have rested, or gone to another place.
/// </summary>
public sealed class FirstLook
{
    private const double Expected = 0.3, Noticed = 0.8;

    private double came = double.NegativeInfinity, time;
    private bool isInTheWay;

    /// <summary>What is pressed now is meant for it. The moment at which the finger went down decides.</summary>
    public bool IsOver => InputManager.Press is var press && press.At >= came + time && (!isInTheWay || press.StayedSince >= came + Expected || press.Rest >= time);

    /// <summary>Something else lies under the finger from now on.</summary>
    public void Begin() => (came, time, isInTheWay) = (World.Current.RealTime, Expected, false);

    /// <summary>A window has come or gone.</summary>
    /// <param name="isExpected">Otherwise it takes longer to be noticed.</param>
    public void Interrupt(bool isExpected) => (came, time, isInTheWay) = (World.Current.RealTime, isExpected ? Expected : Noticed, true);

    /// <summary>Nobody answers so quickly: that was tapped along while the window was being made, which may take long, and is known only afterwards.</summary>
    internal void Hear(Press press)
    {
        if (isInTheWay && press.At < came + Expected) time = Noticed;
    }
}

/// <summary>A finger that has come down, or a key.</summary>
/// <param name="At">When it did.</param>
/// <param name="Rest">Seconds since the one before.</param>
/// <param name="StayedSince">When the first of those came that have pressed one and the same place.</param>
internal readonly record struct Press(double At, double Rest, double StayedSince);
