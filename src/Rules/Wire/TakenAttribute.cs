namespace Rokkaku.Rules.Wire;

/// <summary>Says how the client takes over a field of a reply, where it differs from the usual way.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakenAttribute(Taking how) : Attribute
{
    public Taking How { get; } = how;
}
