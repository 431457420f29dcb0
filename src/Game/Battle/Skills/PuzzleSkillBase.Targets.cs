using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillRangeType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Picks the pieces of each round out of those that the skill may touch.</summary>
public sealed partial class PuzzleSkillBase
{
    /// <summary>All targets of this use, those not used up yet, and the pieces of the current round.</summary>
    private List<PieceBase> targetListAll = [], targetList = [];
    private readonly List<PieceBase> processList = [];

    private void RefreshTargets()
    {
        targetListAll = GetTargetList(SkillSet?.SkillTargetType ?? ESkillTargetType.None);
        targetList = [.. targetListAll];
        if (SkillSet?.SkillRangeType == Range_Random) Stage.AdjustTargetListToShape(targetList, shapeDataA);
    }

    /// <summary>Passive skills leave the player's hand and combos alone.</summary>
    private List<PieceBase> GetTargetList(ESkillTargetType type)
    {
        var targets = Stage.GetSkillTargetList(type, targetPieceType, CharaInfo);
        if (IsPassiveSkill) targets.RemoveAll(p => p == Stage.TouchPiece || Stage.GetAssignedCombo(p.AssignedSpace) is { IsFollowUpCombo: false });
        return targets;
    }

    /// <summary>Fills the list of the round. Only a range that asks for a tap takes time.</summary>
    private IEnumerator<Wait?> GetProcessList(Shape? shape, bool fillVoids)
    {
        var range = SkillSet?.SkillRangeType ?? None;
        processList.Clear();
        if (targetList.Count == 0 && !fillVoids) yield break;
        if (range == Range_Tap)
        {
            foreach (var piece in targetList) piece.SetDisabled(false);
            PieceBase? tapped = null;
            while (!IsCancelSkill && (tapped = GatherTap()) is null) yield return null;
            if (tapped?.AssignedSpace is { } space) Place(shape, space, fillVoids, targetList);
        }
        else Pick(range, shape, fillVoids);
        RemoveComboedPieces(processList);
    }

    private void Pick(ESkillRangeType range, Shape? shape, bool fillVoids)
    {
        var origin = Stage.GetSpaceAt(default, true);
        switch (range)
        {
            case None: processList.AddRange(targetList); break;
            case Anywhere when targetList.Count > 0: processList.Add(TakeAny(targetList)); break;
            case Range_Static: Place(shape, origin, fillVoids, targetList); break;
            case Range_Random or Range_Random_Overflow when targetList.Count > 0:
                Place(shape, TakeAny(targetList).AssignedSpace, fillVoids, targetListAll);
                break;
            case Random_In_Range or Random_In_Range_NoOverLap:
                Place(shape, origin, fillVoids, targetList);
                KeepAny();
                if (range == Random_In_Range_NoOverLap) targetList.RemoveAll(processList.Contains);
                break;
            case Random_Range_In_Range or Random_Range_In_Range_NoOverlap:
                Place(shape, origin, false, targetList);
                KeepAny();
                if (processList.Count == 0) break;
                var centre = processList[0].AssignedSpace;
                processList.Clear();
                Place(shapeDataA2, centre, fillVoids, targetList);
                if (range == Random_Range_In_Range_NoOverlap) targetList.RemoveAll(processList.Contains);
                break;
        }
    }

    // Fresh pieces in empty spaces have no look yet, and stay in the list whoever the targets are.
    private void Place(Shape? shape, HexSpace? centre, bool fillVoids, List<PieceBase> targets)
    {
        foreach (var space in Stage.GetBestShapeList(centre, shape, true, fillVoids))
            if (space.AssignedPiece is { } piece && ((fillVoids && piece.IsVoid) || targets.Contains(piece))) processList.Add(piece);
    }

    private void KeepAny()
    {
        if (processList.Count == 0) return;
        var kept = TakeAny(processList);
        processList.Clear();
        processList.Add(kept);
    }

    private PieceBase TakeAny(List<PieceBase> pieces)
    {
        var index = World.Random.Next(pieces.Count);
        var taken = pieces[index];
        pieces.RemoveAt(index);
        return taken;
    }

    private PieceBase? GatherTap() => InputManager.IsInputEnded(0, true) ? Stage.FindTouchPiece(targetList, 0) : null;

    /// <summary>What the player is matching stays his; groups of the fever give their pieces up.</summary>
    private void RemoveComboedPieces(List<PieceBase> pieces)
    {
        pieces.RemoveAll(Stage.IsInNormalComboList);
        foreach (var piece in pieces)
            if (Stage.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } combo) Stage.ResetFollowUpCombo(combo);
    }
}
