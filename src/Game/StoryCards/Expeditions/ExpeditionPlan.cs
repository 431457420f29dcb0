using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>Where a party is to go.</summary>
/// <param name="Spot">The destination.</param>
/// <param name="Place">The card that they leave from, counted from 1.</param>
/// <param name="Away">Everybody who is on the way already.</param>
internal sealed record ExpeditionPlan(ExploreData Spot, int Place, ulong[] Away);

/// <summary>A party that is home again, and what it has brought.</summary>
/// <param name="Money">Out of sight until it is unpacked.</param>
internal sealed record ExpeditionFind(ExploreInfo Expedition, TreasureBoxGetInfo[] Things, HeldBack Money);
