namespace Rokkaku.Rules.Battle;

/// <summary>How a skill picks the pieces on which it acts.</summary>
public enum ESkillRangeType
{
    None = 0,
    Anywhere = 1,
    Range_Static = 2,
    Range_Tap = 3,
    Exclude_Point_Tap = 4,
    Line1_Flick = 5,
    Range_Random = 6,
    Random_In_Range = 7,
    Random_In_Range_NoOverLap = 8,
    Range_Random_Overflow = 9,
    Random_Range_In_Range = 10,
    Random_Range_In_Range_NoOverlap = 11,
}
