namespace Rokkaku.Rules.Battle;

/// <summary>
/// Effects of special pieces. Those below 1000 act while the piece lies on the board. The others usually start when it is about to pop (from
/// 1001), when it is tapped (from 2001), or when its group has been found (from 3001).
/// </summary>
public enum EPieceEffectType
{
    None = 0,
    Durable = 1,
    DeleteTimer = 2,
    ChangeTimer = 3,
    MatchNum = 4,
    TimeChange = 5,
    FallAndTimeChange = 6,
    ChargeWithColor = 7,
    ReqTotemSize = 8,
    ScoreBoost = 1001,
    DurableOnMatch = 1002,
    ScoreBoostSplit = 1003,
    ChangeNormalPiece = 1004,
    ShapeBomb = 2001,
    PieceReturn = 2002,
    BubbleBomb = 2003,
    EraseBomb = 2004,
    BubbleChangeBomb = 2005,
    AllChangeBomb = 2006,
    ChainBasedOnCharge = 2007,
    ShapeBombChange = 2008,
    ChargeTapErase = 2009,
    ChangeOnPreMatch = 3001,
    ChangeKeepOnPreMatch = 3002,
}
