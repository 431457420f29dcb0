namespace Rokkaku.Rules.Collection;

/// <summary>By what the lists of characters are ordered.</summary>
public enum UnitSortId
{
    Number,
    Level,
    Rarity,
    SkillLevel,
    Power,
    Color,
    RankUp,
    Bonus,
    MaxNum,
}
