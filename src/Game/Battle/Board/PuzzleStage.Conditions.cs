using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

// TODO the notifications replace these.
public sealed partial class PuzzleStage
{
    public void ConditionCheckGameTick(float gameTick) { }

    public void ConditionCheckEnemyHp() { }

    public void ConditionCheckComboBreak() { }

    public void ConditionCheckTotemAtk(ulong dmg) { }

    public void ConditionCheckPieceErase(PieceBase piece, PieceTypeData? pieceType) { }

    public void ConditionCheckPieceSingleErase(PieceBase piece, PieceTypeData? pieceType) { }

    public void ConditionCheckNormalPlayerAtk(ComboData data) { }

    public void ConditionCheckTotemSize(ComboData data) { }

    public void ConditionCheckTotemSizeInstant(ComboData data) { }

    public void ConditionCheckEnterFever(bool isSpecial) { }
}
