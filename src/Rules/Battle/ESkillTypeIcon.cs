namespace Rokkaku.Rules.Battle;

public enum ESkillTypeIcon
{
    None,
    Erase,
    Change,
    Buff,
    Other,
}
