namespace Rokkaku.Platform.Figures;

/// <summary>
/// A part of a figure that hangs loosely, such as hair or a cape. It follows the figure's movements late, and swings past its resting place.
/// When it is tilted, it hangs down more than a stiff part would.
/// </summary>
/// <param name="jointIndex">The index of the joint that it hangs on.</param>
/// <param name="weight">The middle of its picture, relative to the joint.</param>
/// <param name="hem">The middle of its picture's lower edge, relative to the joint.</param>
internal struct SwingingPart(int jointIndex, Vector2 weight, Vector2 hem)
{
    /// <summary>The frequency at which the part would swing without damping, in radians per second.</summary>
    private const float SwingRadiansPerSecond = 12;

    /// <summary>The damping of the swinging: at 1 the part would no longer swing to and fro.</summary>
    private const float Damping = 0.25f;

    /// <summary>How much a tilted part hangs down, from 0 (not at all) to 1.</summary>
    private const float Droop = 0.5f;

    /// <summary>
    /// The widest swing in radians, measured from where a stiff part would be. A wider one would show that the part is a single piece of paper.
    /// </summary>
    private const float MaxSwingRadians = 0.4f;

    private Vector2? currentPosition;
    private Vector2 velocity;

    public readonly int JointIndex => jointIndex;

    public void StopSwinging() => (currentPosition, velocity) = (null, default);

    /// <summary>Swings the part, and returns its joint's new transform. <c>stiff</c> is the one that it would have without swinging.</summary>
    public Matrix3x2 Swing(in Matrix3x2 stiff, float seconds)
    {
        Matrix3x2.Invert(stiff, out var back);
        var hangs = Vector2.Transform(Follow(GetTargetPosition(stiff), seconds), back);
        var angle = MathF.Atan2(weight.X * hangs.Y - weight.Y * hangs.X, Vector2.Dot(weight, hangs));
        return KeepAboveGround(Matrix3x2.CreateRotation(Math.Clamp(angle, -MaxSwingRadians, MaxSwingRadians)) * stiff);
    }

    private readonly Vector2 GetTargetPosition(in Matrix3x2 stiff) =>
        Vector2.Transform(weight, stiff) + (Vector2.UnitY - Vector2.TransformNormal(Vector2.UnitY, stiff)) * (Droop * weight.Length());

    private Vector2 Follow(Vector2 wanted, float seconds)
    {
        var from = currentPosition ?? wanted;
        // Computed with the velocity at the end of the step (implicit integration), so that even a long step stays stable.
        var step = SwingRadiansPerSecond * seconds;
        velocity = (velocity + (wanted - from) * (SwingRadiansPerSecond * step)) / (1 + 2 * Damping * step + step * step);
        currentPosition = from + velocity * seconds;
        return currentPosition.Value;
    }

    private readonly Matrix3x2 KeepAboveGround(in Matrix3x2 joint)
    {
        var (top, low) = (joint.M32, Vector2.Transform(hem, joint).Y);
        return low <= 0 || top >= 0 ? joint : Matrix3x2.CreateScale(1, top / (top - low)) * joint;
    }
}
