namespace Rokkaku.Rules.Battle;

/// <summary>Where the shape of a skill is placed and which of its pieces are picked.</summary>
public enum ESkillRangeType
{
    None,
    Anywhere,
    Range_Static,
    Range_Tap,
    Exclude_Point_Tap,
    Line1_Flick,
    Range_Random,
    Random_In_Range,
    Random_In_Range_NoOverLap,
    Range_Random_Overflow,
    Random_Range_In_Range,
    Random_Range_In_Range_NoOverlap,
}
