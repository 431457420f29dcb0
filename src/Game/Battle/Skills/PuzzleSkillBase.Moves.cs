/*
 * Shifts pieces of one kind to an edge, or copies the looks of one area onto another.
 * ChangeThenSlide first turns some targets into the wanted kind, then calls Slide every 0.01
 * seconds until a pass moves nothing. ProcessCopyPanelsAtoB makes two picks, pairs them by
 * ShapeOrder and reassigns the second. Neither stops the spawn, so both end with Finish.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that move pieces, or copy them from one place to another.</summary>
public sealed partial class PuzzleSkillBase
{
    private const float SettleTime = 0.5f, SlideStep = 0.01f;

    private IEnumerator<Wait?> ProcessChangeThenLower() => ChangeThenSlide(new Vector2(0, 1));

    private IEnumerator<Wait?> ProcessChangeThenRaise() => ChangeThenSlide(new Vector2(0, -1));

    /// <summary>Some targets change; then all pieces of that kind gather at one edge.</summary>
    private IEnumerator<Wait?> ChangeThenSlide(Vector2 direction)
    {
        Hold(false);
        Stage.ResetAllFollowUpCombos();
        // Done before the thinning, so that pieces the player is matching do not use up the count.
        // Of 8 left with ParamA 5, three are dropped at random.
        RemoveComboedPieces(targetList);
        var chara = OwnerOf(changePieceType);
        while (targetList.Count > (int)ParamA) TakeAny(targetList);
        ReassignPieces(0, targetList, chara, changePieceType);
        yield return Wait.Seconds(SettleTime);
        PlayScreenEffect();
        while (Slide(direction, piece => piece.PieceType.IsSameAs(chara, changePieceType))) yield return Wait.Seconds(SlideStep);
        yield return WaitForSubRoutines();
        Finish(EraseEnd);
    }

    // One pass: each goes past its own kind and takes the place of the next other one.
    private bool Slide(Vector2 direction, Predicate<PieceBase> isMover)
    {
        // In a line M M X with the edge after X, M being movers, the result is X M M whichever M
        // comes first. The next pass finds only movers or the edge ahead and returns false, which
        // ends the loop.
        var hasMoved = false;
        foreach (var piece in Stage.PieceList)
        {
            if (piece.AssignedSpace is not { } own || piece.IsBlankType || !isMover(piece) || !Stage.CanMoveSpace(own, false)) continue;
            var next = own;
            do next = Stage.GetSpaceAt(next.Position + direction, true);
            while (next is not null && (!Stage.CanMoveSpace(next, false) || (next.AssignedPiece is { } other && isMover(other))));
            // The edge was reached without finding a place to trade.
            if (next is null) continue;
            Swap(own, next);
            hasMoved = true;
        }
        return hasMoved;
    }

    private static void Swap(HexSpace one, HexSpace other)
    {
        // Both are read before either space is cleared, and both spaces are cleared before they
        // are filled, so no piece is entered in two spaces. If the other space was empty, the
        // first ends up empty.
        var (first, second) = (one.AssignedPiece, other.AssignedPiece);
        one.SetPiece(null);
        other.SetPiece(null);
        one.SetPiece(second);
        other.SetPiece(first);
    }

    /// <summary>The pieces of one area appear in another as well, each at the place with the same number.</summary>
    private IEnumerator<Wait?> ProcessCopyPanelsAtoB()
    {
        Hold(false);
        yield return StartRoutine(GetProcessList(shapeDataA, false));
        // Piece and number are taken out here, because the second pick refills processList.
        var sources = processList.ConvertAll(static p => (Piece: p, Order: p.ShapeOrder));
        Stage.GetPieceList(targetList, true);
        yield return StartRoutine(GetProcessList(shapeDataB, FillVoids));
        var copies = processList.ConvertAll(static p => (Piece: p, Order: p.ShapeOrder));
        // Only numbers found in both areas stay: 1, 2, 3 and 2, 3, 4 leave 2 and 3. The search for
        // a look below relies on this, as it expects a partner for every copy.
        sources.RemoveAll(a => !copies.Exists(b => b.Order == a.Order));
        copies.RemoveAll(b => !sources.Exists(a => a.Order == b.Order));
        var last = 0f;
        foreach (var (piece, order) in sources)
        {
            last = Math.Max(last, ShapeOrderInterval * order);
            // The long pulse lasts until the loop at the end cuts it short.
            piece.ShowPulsePrepare(ShapeOrderInterval * order, true, HoldTime, false, false);
            piece.SetDisabled(false);
        }
        PlayScreenEffect();
        yield return Wait.Seconds(last + LockOnInterval + ClearLockInterval);
        // All looks are read before the first piece changes, so where the areas overlap no look is
        // copied that this skill has just put there.
        var looks = copies.ConvertAll(b => (b.Piece, Look: sources.Find(a => a.Order == b.Order).Piece.PieceType));
        foreach (var (piece, look) in looks)
        {
            piece.SetSkillEraseTemplate(ChangeEffect);
            ReassignPieces(0, [piece], look.Chara, look.PieceData);
        }
        yield return WaitForSubRoutines();
        foreach (var (piece, _) in sources)
        {
            piece.OverridePulseTime(0);
            piece.ShowPulse(false, 0, false, false);
        }
        Finish(ShortEnd);
    }
}
