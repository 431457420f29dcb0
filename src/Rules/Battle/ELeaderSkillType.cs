/*
 * Selects the effect of a LeaderSkillSet, whose trigger is chosen separately. Explicit numbers
 * keep existing values unchanged when a member is inserted.
 */
namespace Rokkaku.Rules.Battle;

public enum ELeaderSkillType
{
    None = 0,
    AttackUpOverTime = 1,
    AttackUpForMatch = 2,
    AdditionalCombo = 3,
    LeaderSubSkillCharge = 4,
    LeaderSkillCharge = 5,
    SubSkillCharge = 6,
    FeverGaugeCharge = 7,
    RandomCharaPieceChange = 8,
    RandomPieceChange = 9,
    CoinUp = 10,
    ShoppingPointUp = 11,
    AddTime = 12,
    DropPiece = 13,
}
