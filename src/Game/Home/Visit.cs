using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Home;

/// <summary>The player calls on somebody: agreed with the server, and over once the home scene forgets it.</summary>
/// <param name="From">Where the way back leads.</param>
public sealed record Visit(VisitPlayer Player, VisitPlayerRoom Room, PageId From);
