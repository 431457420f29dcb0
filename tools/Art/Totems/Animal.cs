namespace Rokkaku.Art.Totems;

/// <summary>A folded animal in a field of 100 x 100: its facets from back to front, and what is drawn on them. Side views look right.</summary>
public sealed record Animal(Facet[] Facets, Func<string> DrawDetails);
