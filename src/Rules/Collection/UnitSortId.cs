namespace Rokkaku.Rules.Collection;

/// <summary>The orders in which the player can sort some lists of characters.</summary>
public enum UnitSortId
{
    Number = 0,
    Level = 1,
    Rarity = 2,
    SkillLevel = 3,
    Power = 4,
    Color = 5,
    RankUp = 6,
    Bonus = 7,
    MaxNum = 8,
}
