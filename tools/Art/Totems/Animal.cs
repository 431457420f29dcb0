namespace Rokkaku.Art.Totems;

/// <summary>A folded animal in a field of 100 x 100, looking right: its facets from back to front, and what is drawn on them.</summary>
public sealed record Animal(Facet[] Facets, Func<string> DrawDetails);
