using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillRangeType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// Finds the possible targets for one use of a skill, and picks the pieces on which the skill acts. A skill can act in several rounds, each with
/// its own pick.
/// </summary>
internal sealed class TargetPicker(PuzzleSkillBase skill, SkillParameters row)
{
    private const int MaxRetries = 6;

    private readonly PuzzleStage stage = skill.Stage;

    public List<PieceBase> PossibleTargets { get; set; } = [];

    /// <summary>The targets that are left for the next calls of <see cref="PickNextPieces"/>.</summary>
    public List<PieceBase> UnpickedTargets { get; set; } = [];

    /// <summary>The pieces that <see cref="PickNextPieces"/> picked last. If it used a shape, they are in the order of the shape's spaces.</summary>
    public List<PieceBase> PickedPieces { get; private set; } = [];

    /// <summary>Finds the skill's own targets on the board as it is now.</summary>
    public void CollectSkillTargets() => CollectTargets(skill.Info.SkillSet?.SkillTargetType ?? ESkillTargetType.None, row.TargetPieceType);

    public void CollectTargets(ESkillTargetType type, PieceTypeData? also = null, bool fits = true)
    {
        PossibleTargets = FindTargets(type, also);
        UnpickedTargets = [.. PossibleTargets];
        if (fits) RemoveTargetsNearEdge(UnpickedTargets, row.ShapeDataA);
    }

    /// <summary>
    /// Returns the targets of a type. For passive skills, these include neither <see cref="BoardInput.TouchPiece"/> nor pieces of a combo, except for
    /// the combos of a fever.
    /// </summary>
    public List<PieceBase> FindTargets(ESkillTargetType type, PieceTypeData? also = null)
    {
        var found = stage.SkillTargetFinder.GetSkillTargetList(type, also, skill.Info.CharaInfo);
        if (skill.Info.IsPassiveSkill)
            found.RemoveAll(p => p == stage.BoardInput.TouchPiece
                || stage.Combos.GetAssignedCombo(p.AssignedSpace) is { IsFollowUpCombo: false });
        return found;
    }

    /// <summary>
    /// Returns the pieces of a type, or of the character that the type stands for, even if the skill usually has other targets. For passive skills,
    /// leaves out the same pieces as <see cref="FindTargets"/>.
    /// </summary>
    public List<PieceBase> FindPiecesOfType(PieceTypeData? type) => FindTargets(ESkillTargetType.None, type);

    /// <summary>
    /// If the skill's range is <c>Range_Random</c>, removes targets that are too near an edge of the board for the shape, as
    /// <see cref="SkillTargetFinder.AdjustTargetListToShape"/> does.
    /// </summary>
    public void RemoveTargetsNearEdge(List<PieceBase> pieces, Shape? shape)
    {
        if (skill.Info.SkillSet?.SkillRangeType == Range_Random) stage.SkillTargetFinder.AdjustTargetListToShape(pieces, shape);
    }

    /// <summary>Picks the pieces that the skill uses next. Waits only if the player has to tap a piece.</summary>
    /// <param name="range">How to pick them, in place of the skill's own way.</param>
    /// <param name="insists">Whether to retry a few times if no piece is found.</param>
    public IEnumerator<Wait?> PickNextPieces(Shape? shape, bool fillVoids = false, ESkillRangeType range = None, bool insists = false)
    {
        if (range == None) range = skill.Info.SkillSet?.SkillRangeType ?? None;
        if (range is Exclude_Point_Tap or Line1_Flick)
        {
            // Picks the pieces of the last round again, except those that can't be used now.
            PickedPieces = [.. PickedPieces];
            FilterAndDissolveFeverCombos(PickedPieces);
            yield break;
        }
        PickedPieces = [];
        if (range == Range_Tap) yield return skill.StartRoutine(PickAroundNextTap(shape, fillVoids));
        for (var i = insists ? MaxRetries : 0; i >= 0 && PickedPieces.Count == 0 && (UnpickedTargets.Count > 0 || fillVoids); i--)
        {
            PickByRangeType(range, shape, fillVoids);
            FilterAndDissolveFeverCombos(PickedPieces);
        }
    }

    /// <summary>
    /// Returns those of the given pieces that lie in a shape around a space. If <paramref name="fillVoids"/> is set, first puts unused pieces onto
    /// the shape's spaces that have none, and also returns all pieces there that have neither a character nor a type.
    /// </summary>
    /// <param name="among">The given pieces. Null means all.</param>
    public List<PieceBase> FindPiecesInShape(HexSpace? centre, Shape? shape, bool fillVoids, List<PieceBase>? among)
    {
        var found = new List<PieceBase>();
        foreach (var space in stage.ShapeFinder.GetBestShapeList(centre, shape, true, fillVoids))
            if (space.AssignedPiece is { } piece && ((fillVoids && piece.IsVoid) || among?.Contains(piece) != false)) found.Add(piece);
        return found;
    }

    public PieceBase TakeRandomPiece(List<PieceBase> pieces) => TakeOut(pieces, skill.World.Random.Next(pieces.Count));

    public static PieceBase TakeFirstPiece(List<PieceBase> pieces) => TakeOut(pieces, 0);

    private static PieceBase TakeOut(List<PieceBase> pieces, int index)
    {
        var taken = pieces[index];
        pieces.RemoveAt(index);
        return taken;
    }

    /// <summary>Removes random pieces from the list until no more than the given number are left.</summary>
    public void RemoveRandomDownTo(List<PieceBase> pieces, int count)
    {
        while (pieces.Count > Math.Max(0, count)) TakeRandomPiece(pieces);
    }

    /// <summary>
    /// Removes from the list the piece that the player holds, and those in a combo that doesn't belong to a fever. If a remaining piece is in a
    /// fever's combo, dissolves that combo.
    /// </summary>
    public void FilterAndDissolveFeverCombos(List<PieceBase> pieces)
    {
        pieces.RemoveAll(p => stage.BoardInput.Holds(p) || stage.Combos.IsInNormalComboList(p));
        foreach (var piece in pieces)
            if (stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } combo) stage.Combos.ResetFollowUpCombo(combo);
    }

    private IEnumerator<Wait?> PickAroundNextTap(Shape? shape, bool fillVoids)
    {
        if (UnpickedTargets.Count == 0) yield break;
        skill.IsSkillInputing = true;
        foreach (var piece in UnpickedTargets) piece.View.SetDisabled(false);
        PieceBase? tapped = null;
        while (!skill.IsCancelSkill && (tapped = GatherTap()) is null) yield return null;
        skill.IsSkillInputing = false;
        if (tapped?.AssignedSpace is not { } space) yield break;
        PickedPieces = FindPiecesInShape(space, shape, fillVoids, UnpickedTargets);
        FilterAndDissolveFeverCombos(PickedPieces);
    }

    private PieceBase? GatherTap() => InputManager.IsInputEnded(0, true) ? stage.BoardInput.FindTouchPiece(UnpickedTargets, 0) : null;

    private void PickByRangeType(ESkillRangeType range, Shape? shape, bool fillVoids)
    {
        var origin = stage.Board.GetSpaceAt(default, true);
        switch (range)
        {
            case None: PickedPieces = [.. UnpickedTargets]; break;
            case Anywhere when UnpickedTargets.Count > 0:
                PickedPieces = [TakeRandomPiece(UnpickedTargets)];
                // A wave number left from an earlier skill would delay this skill's effect on the piece.
                PickedPieces[0].SetShapeOrder(0);
                break;
            case Range_Static: PickedPieces = FindPiecesInShape(origin, shape, fillVoids, UnpickedTargets); break;
            case Range_Random or Range_Random_Overflow when UnpickedTargets.Count > 0:
                PickedPieces = FindPiecesInShape(TakeRandomPiece(UnpickedTargets).AssignedSpace, shape, fillVoids, PossibleTargets);
                break;
            case Random_In_Range or Random_In_Range_NoOverLap:
                SetRandomPickedPiece(FindPiecesInShape(origin, shape, fillVoids, UnpickedTargets));
                break;
            case Random_Range_In_Range or Random_Range_In_Range_NoOverlap:
                SetRandomPickedPiece(FindPiecesInShape(origin, shape, false, UnpickedTargets).FindAll(static p => !p.IsVoid));
                if (PickedPieces.Count > 0)
                    PickedPieces = FindPiecesInShape(PickedPieces[0].AssignedSpace, row.ShapeDataA2, fillVoids, UnpickedTargets);
                break;
        }
        if (range is Random_In_Range_NoOverLap or Random_Range_In_Range_NoOverlap) UnpickedTargets.RemoveAll(PickedPieces.Contains);
    }

    private void SetRandomPickedPiece(List<PieceBase> pieces)
    {
        if (pieces.Count > 0) PickedPieces = [TakeRandomPiece(pieces)];
    }
}
