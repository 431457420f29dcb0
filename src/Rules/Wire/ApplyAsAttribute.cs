namespace Rokkaku.Rules.Wire;

/// <summary>Says how a field of a reply changes the player's state in the client, where that differs from the usual way.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ApplyAsAttribute(ApplyMode how) : Attribute
{
    public ApplyMode How { get; } = how;
}
