namespace Rokkaku.Rules.Battle;

public enum ELeaderSkillType
{
    None,
    AttackUpOverTime,
    AttackUpForMatch,
    AdditionalCombo,
    LeaderSubSkillCharge,
    LeaderSkillCharge,
    SubSkillCharge,
    FeverGaugeCharge,
    RandomCharaPieceChange,
    RandomPieceChange,
    CoinUp,
    ShoppingPointUp,
    AddTime,
    DropPiece,
}
