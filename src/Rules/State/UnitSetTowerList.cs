namespace Rokkaku.Rules.State;

/// <summary>The decks of tower battles.</summary>
public class UnitSetTowerList : UnitSetList;
