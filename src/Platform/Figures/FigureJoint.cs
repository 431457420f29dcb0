namespace Rokkaku.Platform.Figures;

/// <summary>
/// The point around which a part turns. Its angle is <c>Rest</c> in the common stance, and follows changes of the pose by the factor
/// <c>Sway</c>. X and Y are its place, from the parent joint. It takes the angle that has its own name in the pose, or
/// the one named by <c>Follows</c>: so the third leg of a crane moves like another leg.
/// </summary>
public sealed record FigureJoint(
    string Name, string? Parent, float X, float Y, float Rest = 0, float Sway = 1,
    JointKind Kind = JointKind.Turns, string? Follows = null);
