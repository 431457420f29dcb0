/*
 * Gives pieces on the board a new character and type, and starts a refill once combos are gone.
 * Both public overloads go through the private ReAssignPiece and then redraw the follow-up gauge
 * once, however many pieces changed. Each change also drops a waiting touch and puts off the
 * automatic attack.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Pieces that change where they are.</summary>
public sealed partial class PuzzleStage
{
    private const float ChangeMatchDelay = 0.1f, RefillMatchDelay = 0.25f;

    /// <summary>Without character and type the piece takes whatever comes next.</summary>
    public void ReAssignPieceChara(PieceBase? piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        if (piece is null) return;
        ReAssignPiece(piece, chara, type, noEffect);
        UpdateFollowUpGauge();
    }

    public void ReAssignPieceChara(List<PieceBase>? pieces, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        if (pieces is not { Count: > 0 }) return;
        foreach (var piece in pieces) ReAssignPiece(piece, chara, type, noEffect);
        UpdateFollowUpGauge();
    }

    /// <summary>Fills up after a combo has left.</summary>
    public void RePopulateBlocks()
    {
        StartSpawnMode();
        UpdateFollowUpGauge();
        if (TouchState == ETouchState.Wait) TouchPiece = null;
        WaitAutoAttack(RefillMatchDelay);
    }

    private void ReAssignPiece(PieceBase piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        // The follow-up combo on this space was built with the old piece, so it is reset before
        // the piece changes.
        if (GetAssignedFollowUpCombo(piece.AssignedSpace) is { } combo) ResetFollowUpCombo(combo);
        // Read before ResetForReuse, because the effect is set and played on the piece after the
        // reset.
        var eraseEffect = piece.SkillEraseEffectTemplate;
        piece.ResetForReuse();
        // A character without a type is not random: it keeps that character and passes the null
        // type on.
        var isRandom = chara is null && type is null;
        var look = isRandom ? GetSpawnChara() : new SpawnChara(chara, type);
        if (!noEffect && eraseEffect is not null)
        {
            piece.SetSkillEraseTemplate(eraseEffect);
            piece.PlaySkillEraseEffect();
        }
        else if (!noEffect && !isRandom) piece.PlayChangeEffect(1);
        piece.SetPanel(look.chara, look.type, true);
        piece.StartShow();
        if (TouchState == ETouchState.Wait) TouchPiece = null;
        WaitAutoAttack(ChangeMatchDelay);
        GetAssignedFollowUpCombo(piece.AssignedSpace)?.MergeVisualPieces();
    }
}
