namespace Rokkaku.Platform.Figures;

/// <summary>
/// Where a part turns. Its angle is <c>Rest</c> while the pose stands, and follows the pose by <c>Sway</c>.
/// X and Y are its place on the parent, from the parent's own turning point. It takes the angle that has its name in the
/// pose, or the one that it follows: a crane has three legs.
/// </summary>
public sealed record FigureJoint(string Name, string? Parent, float X, float Y, float Rest = 0, float Sway = 1, JointKind Kind = JointKind.Turns,
    string? Follows = null);
