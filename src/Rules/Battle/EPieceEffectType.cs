namespace Rokkaku.Rules.Battle;

/// <summary>Effects of special pieces: constant ones below 1000, then those of a match, of a tap and of a registered combo.</summary>
public enum EPieceEffectType
{
    None,
    Durable,
    DeleteTimer,
    ChangeTimer,
    MatchNum,
    TimeChange,
    FallAndTimeChange,
    ChargeWithColor,
    ReqTotemSize,
    ScoreBoost = 1001,
    DurableOnMatch,
    ScoreBoostSplit,
    ChangeNormalPiece,
    ShapeBomb = 2001,
    PieceReturn,
    BubbleBomb,
    EraseBomb,
    BubbleChangeBomb,
    AllChangeBomb,
    ChainBasedOnCharge,
    ShapeBombChange,
    ChargeTapErase,
    ChangeOnPreMatch = 3001,
    ChangeKeepOnPreMatch,
}
