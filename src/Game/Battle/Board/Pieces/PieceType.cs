using Rokkaku.Game.Framework;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Who a piece is: its owner, its colour, its type and what follows from them.</summary>
public sealed class PieceType : EngineBehaviour
{
    public PuzzleChara? Chara { get; private set; }

    public PieceTypeData? PieceData { get; private set; }

    public bool HasColor => true;

    public bool CanDrag => true;

    public bool HasGravity => true;

    public bool BlocksGravity => false;

    public bool CanOverride => true;

    public bool MatchesWithSelf => false;

    public bool ScoreOnNormalErase => true;

    public bool ScoreOnSkillErase => true;

    public bool LeaveAtRush => true;

    public bool IsPlayingEffect => false;

    /// <summary>The look still turns round.</summary>
    public bool IsFlipping => false;

    public bool IsReqTotemSize => false;

    public int GetReqTotemSize => 0;

    public bool HasTapEffect() => false;

    public bool HasCategory(EPieceCategory category) => false;

    /// <summary>1: the square is there. -1: it is not, and the piece's space was taken out of the list. 0: not asked.</summary>
    public int CheckReqTotemSizeEffect(List<HexSpace> spaces, ComboData combo) => 0;

    public void SetModelVisible(bool set) { }
}
