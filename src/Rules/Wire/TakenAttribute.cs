namespace Rokkaku.Rules.Wire;

/// <summary>Says at a field of a reply how the player's rows take it, where that isn't the usual way.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakenAttribute(Taking how) : Attribute
{
    public Taking How { get; } = how;
}
