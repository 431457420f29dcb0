using System.Numerics;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// Hair, or a cape. Its weight is drawn to where the movement would put it, arrives late and swings beyond; where it leans, it hangs
/// down more than it should.
/// </summary>
/// <param name="joint">What it hangs on.</param>
/// <param name="weight">The middle of its picture, from the joint.</param>
/// <param name="hem">The lowest point of its picture: it doesn't go below the ground.</param>
internal struct LooseEnd(int joint, Vector2 weight, Vector2 hem)
{
    /// <summary>How fast it swings, in radians a second.</summary>
    private const float Pace = 12;

    /// <summary>1 would come to rest without swinging.</summary>
    private const float Damping = 0.25f;

    /// <summary>How much of its leaning hangs down: 1 would be a plumb line, 0 a board.</summary>
    private const float Softness = 0.5f;

    /// <summary>In radians: further out one would see that it is a single piece of paper.</summary>
    private const float Widest = 0.4f;

    private Vector2? place;
    private Vector2 speed;

    public readonly int Joint => joint;

    public void Rest() => (place, speed) = (null, default);

    /// <summary>Turns the joint, which has followed its parent stiffly, to where its weight has come by now.</summary>
    public Matrix3x2 Swing(in Matrix3x2 stiff, float seconds)
    {
        Matrix3x2.Invert(stiff, out var back);
        var hangs = Vector2.Transform(Follow(Wanted(stiff), seconds), back);
        var angle = MathF.Atan2(weight.X * hangs.Y - weight.Y * hangs.X, Vector2.Dot(weight, hangs));
        return AboveGround(Matrix3x2.CreateRotation(Math.Clamp(angle, -Widest, Widest)) * stiff);
    }

    private readonly Vector2 Wanted(in Matrix3x2 stiff) =>
        Vector2.Transform(weight, stiff) + (Vector2.UnitY - Vector2.TransformNormal(Vector2.UnitY, stiff)) * (Softness * weight.Length());

    private Vector2 Follow(Vector2 wanted, float seconds)
    {
        var from = place ?? wanted;
        // Solved for the end of the step: even a long one can't shake it up.
        var step = Pace * seconds;
        speed = (speed + (wanted - from) * (Pace * step)) / (1 + 2 * Damping * step + step * step);
        place = from + speed * seconds;
        return place.Value;
    }

    private readonly Matrix3x2 AboveGround(in Matrix3x2 joint)
    {
        var (top, low) = (joint.M32, Vector2.Transform(hem, joint).Y);
        return low <= 0 || top >= 0 ? joint : Matrix3x2.CreateScale(1, top / (top - low)) * joint;
    }
}
