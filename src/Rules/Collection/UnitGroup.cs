using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Collection;

/// <summary>The units of the catalogue below one heading.</summary>
/// <param name="TextKey">The key of the heading's text.</param>
/// <param name="Units">In their order.</param>
public sealed record UnitGroup(string TextKey, UnitInfo[] Units);
