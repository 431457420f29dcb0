namespace Rokkaku.Rules.State;

/// <summary>The decks for towers.</summary>
public class UnitSetTowerList : UnitSetList;
