namespace Rokkaku.Platform.Figures;

/// <summary>
/// The point around which a part turns. X and Y are its offset from the parent joint. Its angle is <c>Rest</c> in the common stance. From there it
/// changes with the pose's angle of the same name, multiplied by <c>Sway</c>. <c>Follows</c> names another angle of the pose to use instead: so the
/// third leg of a crane moves like another leg.
/// </summary>
public sealed record FigureJoint(
    string Name, string? Parent, float X, float Y, float Rest = 0, float Sway = 1,
    JointKind Kind = JointKind.Turns, string? Follows = null);
