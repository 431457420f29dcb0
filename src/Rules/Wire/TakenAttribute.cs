namespace Rokkaku.Rules.Wire;

/// <summary>
/// Says at a field of a reply how the player's rows take it, where that isn't the usual way. At the reply's class it speaks of the profile.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class TakenAttribute(Taking how) : Attribute
{
    public Taking How { get; } = how;
}
