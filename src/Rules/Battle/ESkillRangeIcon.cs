/*
 * Picks the range icon of a SkillSet; the values 7 and 8 are unassigned.
 */
namespace Rokkaku.Rules.Battle;

public enum ESkillRangeIcon
{
    None = 0,
    ShapeA = 1,
    Character_Self = 2,
    Random = 3,
    All = 4,
    NullIcon = 5,
    ShapeA_B = 6,
    ShapeA_B_C_D = 9,
}
