namespace Rokkaku.Platform.Figures;

/// <summary>
/// The point around which a part turns. X and Y are its offset from the parent joint. <c>Rest</c> is its angle in the standing pose that all
/// figures share. A pose can have an angle with the joint's name. The joint turns by as much as this angle differs from the standing pose, times
/// <c>Sway</c>. <c>Follows</c> can name another angle to use instead: so a crocodile's feet move in pairs. Clothes can limit how far thighs turn.
/// </summary>
public sealed record FigureJoint(
    string Name, string? Parent, float X, float Y, float Rest = 0, float Sway = 1,
    JointKind Kind = JointKind.Turns, string? Follows = null);
