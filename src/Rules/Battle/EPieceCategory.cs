namespace Rokkaku.Rules.Battle;

public enum EPieceCategory
{
    None,
    Normal,
    Piece,
    Bomb,
    Totem,
    Elemental,
    Blank,
    Enemy,
    Buff,
    DeBuff,
    Box,
    Power,
    SkillResistant,
    Crystal,
    Shabon,
}
