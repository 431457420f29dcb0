/*
 * Turns a share of time into a share of the way between two keys.
 */
namespace Rokkaku.Platform.Animation;

/// <summary>How a value gets from its start to its end.</summary>
public enum Ease { Linear, In, Out, InOut, Back, Step }

public static class Easing
{
    /// <summary>
    /// Back overshoots: 0.6 gives about 1.1 before it settles at 1.
    /// </summary>
    public static float Apply(this Ease ease, float t) => ease switch
    {
        Ease.In => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.Out => MathF.Sin(t * MathF.PI / 2),
        Ease.InOut => 0.5f - 0.5f * MathF.Cos(t * MathF.PI),
        Ease.Back => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
        Ease.Step => t < 1 ? 0 : 1,
        _ => t,
    };
}
