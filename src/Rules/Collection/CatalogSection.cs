namespace Rokkaku.Rules.Collection;

/// <summary>The units below one heading of the catalogue.</summary>
/// <param name="TextKey">The key of the heading's text.</param>
/// <param name="Units">The units, in the order of the catalogue.</param>
public sealed record CatalogSection(string TextKey, UnitInfo[] Units);
