namespace Rokkaku.Rules.Wire;

/// <summary>Marks a list of a reply that is the whole of its table: rows that it lacks are gone.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WholeTableAttribute : Attribute;
