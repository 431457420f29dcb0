namespace Rokkaku.Game.Battle.Skills;

/// <summary>Leader or partner, the two whose skills have a gauge and a button. Num is how many there are.</summary>
public enum ECharaRank { Main, Sub, Num }
