/*
 * Sorts piece types by kind; PieceTypeData.IsNormalPiece accepts None as well as Normal, so an
 * unset category counts as normal.
 */
namespace Rokkaku.Rules.Battle;

public enum EPieceCategory
{
    None = 0,
    Normal = 1,
    Piece = 2,
    Bomb = 3,
    Totem = 4,
    Elemental = 5,
    Blank = 6,
    Enemy = 7,
    Buff = 8,
    DeBuff = 9,
    Box = 10,
    Power = 11,
    SkillResistant = 12,
    Crystal = 13,
    Shabon = 14,
}
