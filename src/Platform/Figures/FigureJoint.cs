namespace Rokkaku.Platform.Figures;

/// <summary>
/// Where a part turns. Its angle is <c>Rest</c> while the pose stands, and follows the pose by <c>Sway</c>.
/// X and Y are its place on the parent, from the parent's own turning point.
/// </summary>
public sealed record FigureJoint(string Name, string? Parent, float X, float Y, float Rest = 0, float Sway = 1, JointKind Kind = JointKind.Turns);
