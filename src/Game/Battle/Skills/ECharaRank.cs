namespace Rokkaku.Game.Battle.Skills;

/// <summary>Whose gauge, button and ban it is.</summary>
public enum ECharaRank { Main, Sub, Num }
