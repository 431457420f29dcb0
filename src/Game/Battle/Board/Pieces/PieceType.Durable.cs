/*
 * Counts pops beside a durable piece and turns it into the standard bomb once there are enough.
 * TickDurableEff looks each frame, FindSides supplies the neighbouring spaces, and CountSides adds
 * new pops to workParamA.
 */
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>A block that breaks when enough pops beside it, and leaves a bomb.</summary>
public sealed partial class PieceType
{
    /// <summary>
    /// countedSpaces holds the sides whose current pop is already in workParamA.
    /// </summary>
    private readonly List<HexSpace> adjacentSpaces = [], countedSpaces = [];

    private IEnumerator<Wait?> TickDurableEff()
    {
        adjacentSpaces.Clear();
        countedSpaces.Clear();
        HexSpace? current = null;
        while (true)
        {
            var space = ParentPiece.AssignedSpace;
            if (space is not null && space.IsPieceNearSpace())
            {
                // The sides are looked up again only after the piece has moved to another space.
                if (space != current) FindSides(current = space);
                CountSides(space);
            }
            // A stored 300 breaks the piece at the third pop. Two sides that start to pop in one
            // frame count as two.
            if (workParamA >= ConstantParamA) break;
            yield return null;
        }
        IsPlayingEffect = true;
        ParentPiece.PlayChangeEffect(1);
        if (HasPieceEraseEffect) PlayPieceEraseEffect();
        Stage.News.ConditionCheckPieceErase(ParentPiece, PieceData);
        yield return Wait.Seconds(ChangePause);
        IsPlayingEffect = false;
        PlaySound(SoundId.SE_0870_Recovery);
        Become(StandardBomb);
    }

    private void FindSides(HexSpace space)
    {
        adjacentSpaces.Clear();
        foreach (var side in HexSpace.Sides)
            if (Stage.Board.GetSpaceAt(space.Position + side) is { } found) adjacentSpaces.Add(found);
    }

    // A space counts once while it pops, whichever of the popping groups holds it, and again when it pops the next time.
    private void CountSides(HexSpace own)
    {
        foreach (var side in adjacentSpaces)
        {
            var isPopping = IsInPoppingCombo(side, own);
            // Equal means no change: still popping and counted, or neither.
            if (isPopping == countedSpaces.Contains(side)) continue;
            if (!isPopping) countedSpaces.Remove(side);
            else
            {
                countedSpaces.Add(side);
                workParamA++;
            }
        }
    }

    private bool IsInPoppingCombo(HexSpace side, HexSpace own)
    {
        // A combo that contains the durable piece's own space doesn't count as one beside it.
        foreach (var combo in Stage.Combos.ComboList)
            if (combo is { IsDone: false, IsPulsing: true } && combo.ContainsBlock(side) && !combo.ContainsBlock(own)) return true;
        return false;
    }
}
