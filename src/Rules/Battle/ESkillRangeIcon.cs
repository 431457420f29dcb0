namespace Rokkaku.Rules.Battle;

public enum ESkillRangeIcon
{
    None,
    ShapeA,
    Character_Self,
    Random,
    All,
    NullIcon,
    ShapeA_B,
    ShapeA_B_C_D = 9,
}
