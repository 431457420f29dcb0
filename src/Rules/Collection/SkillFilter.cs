namespace Rokkaku.Rules.Collection;

/// <summary>The kinds of skills by which a list of characters can be filtered. The filter is stored as a number.</summary>
[Flags]
public enum SkillFilter
{
    None = 0,
    SelfChange = 1 << 0,
    PartnerChange = 1 << 1,
    SupportChange = 1 << 2,
    BoxChange = 1 << 3,
    IntensifiedChange = 1 << 4,
    Delete = 1 << 5,
    Powerup = 1 << 6,
    Copy = 1 << 7,
    Fever = 1 << 8,
    TimeStop = 1 << 9,
    PanelChange = 1 << 10,
    PanelMove = 1 << 11,
    ChangeOjama = 1 << 12,
    CounterOjama = 1 << 13,
}

public static class SkillFilterExtensions
{
    /// <summary>The index in <see cref="UnitInfo.AttrId"/> at which the attributes of the skill begin, after those of the character.</summary>
    private const int FirstSkillAttributeIndex = 15;

    /// <summary>The id of the attribute for each kind of skill, in the order of <see cref="SkillFilter"/>.</summary>
    private static readonly int[] AttributeIds =
        [1001, 1002, 1007, 1005, 1004, 1006, 1003, 1010, 1011, 1008, 1013, 1014, 1009, 1012];

    /// <summary>Whether the skill of a unit is of all chosen kinds.</summary>
    public static bool Fits(this SkillFilter filter, UnitInfo unit) => AttributeIds.Index()
        .Where(kind => filter.HasFlag((SkillFilter)(1 << kind.Index)))
        .All(kind => Array.IndexOf(unit.AttrId, kind.Item, Math.Min(FirstSkillAttributeIndex, unit.AttrId.Length)) >= 0);
}
