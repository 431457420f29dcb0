/*
 * Picks areas of the board and turns their pieces into those of a character or type. The Process
 * routines choose the shapes, the number of rounds and the character; most leave the rest to
 * TransferArea, which fills the shared processList and passes it to TransferPieces. That marks the
 * pieces at once and starts a delayed routine for the change, so the next area can be picked while
 * earlier changes are still pending. Each Process routine therefore waits for the sub-routines
 * before it calls Finish.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that turn pieces into those of a character or of a type.</summary>
public sealed partial class PuzzleSkillBase
{
    private const int MaxPicks = 3;

    /// <summary>Area by area. One that would fall on what was changed already is picked anew, but not for ever.</summary>
    private IEnumerator<Wait?> ProcessTransferRepickArea()
    {
        Hold(false);
        var changed = new HashSet<HexSpace>();
        var allowed = 0;
        for (var i = 0; i < (int)ParamA; i++)
        {
            var chara = OwnerOf(changePieceType);
            var overlap = int.MaxValue;
            // The first pick always runs, since overlap starts at the highest int. When all three
            // picks overlap too much, the last one is used, even if an earlier one was better.
            for (var pick = 0; pick < MaxPicks && overlap > allowed; pick++)
            {
                yield return StartRoutine(GetProcessList(shapeDataA, FillVoids));
                overlap = processList.Count(p => changed.Contains(p.AssignedSpace!));
            }
            // The tolerance follows the area just used: an overlap of 3 allows the next area 2,
            // and an overlap of 0 or 1 allows none.
            allowed = Math.Max(0, overlap - 1);
            foreach (var piece in processList) changed.Add(piece.AssignedSpace!);
            TransferPieces(chara, changePieceType);
            yield return Wait.Seconds(LockOnInterval);
        }
        yield return WaitForSubRoutines();
        Finish(ShortEnd);
    }

    private IEnumerator<Wait?> ProcessTransferAreaATransferAreaB()
    {
        Hold(false);
        yield return StartRoutine(TransferArea(shapeDataA, OwnerOf(changePieceType), changePieceType));
        // Starts once A is marked and the interval has passed; it doesn't wait for A's pieces to
        // change.
        yield return StartRoutine(TransferArea(shapeDataB, OwnerOf(effectPieceType), effectPieceType));
        yield return WaitForSubRoutines();
        Finish(ShortEnd);
    }

    /// <summary>More rounds with every use.</summary>
    private IEnumerator<Wait?> ProcessTransferCountIncrement()
    {
        Hold(false);
        var chara = OwnerOf(changePieceType);
        // ParamA 2, ParamB 1 and a growth of 3 make 5 rounds. Both parameters lose their fractions
        // before the multiplication, and a negative growth counts as 0.
        for (var rounds = (int)ParamA + (int)ParamB * Math.Max(0, GetGrowth()); rounds > 0; rounds--)
            yield return StartRoutine(TransferArea(shapeDataA, chara, changePieceType));
        yield return WaitForSubRoutines();
        Finish(ShortEnd);
    }

    /// <summary>
    /// Growth changes the shape here, not the number of rounds: there is one area per use.
    /// </summary>
    private IEnumerator<Wait?> ProcessTransferAreaIncrement()
    {
        Hold(false);
        yield return StartRoutine(TransferArea(GetGrownShape(), OwnerOf(changePieceType), changePieceType));
        yield return WaitForSubRoutines();
        Finish(ShortEnd);
    }

    /// <summary>One area for each of the four who help.</summary>
    private IEnumerator<Wait?> ProcessTransferArea4Times4Others()
    {
        Hold(false);
        // The helpers come after the first ECharaRank.Num entries of the list. For a missing one
        // the character is null, but the area is still transferred.
        foreach (var (i, shape) in new[] { shapeDataA, shapeDataB, shapeDataC, shapeDataD }.Index())
            yield return StartRoutine(TransferArea(shape, Stage.CharaList.ElementAtOrDefault((int)ECharaRank.Num + i), changePieceType));
        yield return WaitForSubRoutines();
        Finish(ShortEnd);
    }

    /// <summary>The character that a piece type means to the owner.</summary>
    private PuzzleChara? OwnerOf(PieceTypeData? type) => Stage.GetCharaPieceType(CharaInfo, type);

    private IEnumerator<Wait?> TransferArea(Shape? shape, PuzzleChara? chara, PieceTypeData? type)
    {
        yield return StartRoutine(GetProcessList(shape, FillVoids));
        TransferPieces(chara, type);
        yield return Wait.Seconds(LockOnInterval);
    }

    /// <summary>Marks the pieces of the round; once the effects have played they change.</summary>
    private void TransferPieces(PuzzleChara? chara, PieceTypeData? type)
    {
        // A copy, because the next area refills processList while this round's change is still
        // waiting for its delay.
        List<PieceBase> pieces = [.. processList];
        var delay = PlaySpaceEffectOnOrder(pieces) + ClearLockInterval;
        MarkPieces(pieces);
        ReassignPieces(delay, pieces, chara, type);
    }

    private void MarkPieces(List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
        {
            piece.ShowPulse(true, HoldTime, false, false);
            piece.SetDisabled(false);
            piece.SetSkillEraseTemplate(ChangeEffect);
        }
    }

    private void ReassignPieces(float delay, List<PieceBase> pieces, PuzzleChara? chara, PieceTypeData? type) =>
        StartRoutine(ReassignPiecesRoutine(delay, pieces, chara, type));

    private IEnumerator<Wait?> ReassignPiecesRoutine(float delay, List<PieceBase> pieces, PuzzleChara? chara, PieceTypeData? type)
    {
        // Marks this change as under way until the decrement at the end. An early exit added in
        // between would have to lower the counter too.
        subRoutineCounter++;
        yield return Wait.Seconds(delay);
        // A bomb that a combo was about to leave goes over to another of its pieces.
        if (IsPassiveSkill)
            foreach (var piece in pieces)
                if (piece.IsBombReserve) Stage.GetAssignedCombo(piece.AssignedSpace)?.ChangeBombPiece();
        // Must follow the bomb handover, which needs the pieces as the combo knows them. Only
        // passive skills need it: the others cancel normal combos before they become active.
        Stage.ReAssignPieceChara(pieces, chara, type, false);
        if (!IsPlayerSkill)
            foreach (var model in Stage.Models.Take(2)) model?.PlayShake();
        subRoutineCounter--;
    }
}
