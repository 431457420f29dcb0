using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>An expedition that is being prepared.</summary>
/// <param name="Spot">The destination.</param>
/// <param name="Number">The number of its postcard on the page of the expeditions, counted from 1.</param>
/// <param name="BusyUnits">The units on other expeditions, and those that are back but whose parcel hasn't been taken yet.</param>
internal sealed record ExpeditionPlan(ExploreData Spot, int Number, ulong[] BusyUnits);

/// <summary>An expedition that has come back, and what it has brought.</summary>
/// <param name="Money">Keeps the gains out of the counters in the header until they are unpacked.</param>
internal sealed record ReturnedExpedition(ExploreInfo Expedition, TreasureBoxGetInfo[] Things, UnshownAmounts Money);
