/*
 * Puts together the routines of skills that convert pieces and also slide, sink or gather them.
 * CreateRoutine maps a skill type to a sequence of iterators, and longer steps hand nested
 * iterators to StartStep. Since an iterator's body doesn't run until it is enumerated, a step
 * works on the board and on the targets that the steps before it have left. Picker.UnpickedTargets
 * carries the targets from step to step and is shortened on the way, so swapping two steps can
 * change which pieces are affected.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that both change pieces and move pieces: to an edge, into an order or into a shape.</summary>
internal sealed class MoveSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    /// <summary>
    /// All three are in seconds. The first wait lets a conversion show before the pieces move or
    /// the next step starts.
    /// </summary>
    private const float SecondsBeforeMove = 0.5f, CollectStepSeconds = 0.01f, PauseAfterChange = 0.1f;

    /// <summary>
    /// Used as a divisor: a piece's position in the target list modulo this number gives its wave,
    /// from 0 to 3.
    /// </summary>
    private const int EffectWaveCount = 4;

    /// <summary>
    /// Gives null for a skill type without an entry here. Where a slide must pick up pieces as they
    /// are after the conversion, the search sits in a lambda given to Defer. Written as a plain
    /// argument, it would run while the sequence is being built and miss the converted pieces.
    /// </summary>
    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Change_Then_Lower =>
            RunMoveSteps(DissolveFeverGroups(), ConvertRandomTargets(ChangedPieceKind), PlayScreenEffect(),
                SlideToEdge(DownDirection, ChangedPieceKind)),
        Change_Then_Raise =>
            RunMoveSteps(DissolveFeverGroups(), ConvertRandomTargets(ChangedPieceKind), PlayScreenEffect(),
                SlideToEdge(UpDirection, ChangedPieceKind)),
        Transfer_Twice_Then_Lower =>
            RunMoveSteps(DissolveFeverGroups(), RemoveTargetsOfKind(ChangedPieceKind), ConvertRandomTargets(TwiceChangedPieceKind),
                SlideToEdge(DownDirection, new PieceKind(null, EffectPieceType))),
        Transfer_Twice_Then_Right =>
            RunMoveSteps(DissolveFeverGroups(), RemoveTargetsOfKind(ChangedPieceKind), ConvertRandomTargets(TwiceChangedPieceKind),
                SlideToEdge(RightDirection, new PieceKind(OwnerChara, null))),
        Transfer_PriorityPiece_Then_Lower =>
            RunMoveSteps(DissolveFeverGroups(), RemoveTargetsOfKind(ChangedPieceKind), ConvertTargetsOrOwn(),
                Defer(() => SlidePiecesToEdge(DownDirection, FindPieces(IsOfCreatedKind)))),
        TransferLeft_Then_Change => RunMoveSteps(DissolveFeverGroups(), SlideThenConvert()),
        Arrange_Lower_Change => RunMoveSteps(ConvertAndSinkTargets(), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind)),
        ChangePrioriy_ThanLower => RunMoveSteps(
            DissolveFeverGroups(), QueueTargets(() => [Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType), Picker.UnpickedTargets]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => Change(area, ChangedPieceKind), FillVoids),
            Defer(() => SlidePiecesToEdge(DownDirection, Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType)))),
        Change_Than_CollectToShape => RunMoveSteps(
            DissolveFeverGroups(), ConvertRandomTargets(TwiceChangedPieceKind), PlayScreenEffect(), FillShape()),
        Transfer_Then_OrderToLower => RunMoveSteps(DissolveFeverGroups(), SinkCharacterByCharacter(ConvertOwnAndSinkAll)),
        Sort_Than_DropResrve =>
            RunMoveSteps(
                BoostSpawn(SecondPieceKind, ParamD), DissolveFeverGroups(), SinkCharacterByCharacter(ConvertSomeAndSink), KeepActiveFor(ParamC)),
        Raise_Change_AddSpawn => RunChangeSteps(
            BoostSpawn(SecondPieceKind, ParamB), DissolveFeverGroups(), SlideTargetsUp(), RefreshTargets(),
            ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, SkipsEmpty),
            KeepActiveFor(ParamC)),
        Raise_Change2_AddSpawn => RunChangeSteps(
            BoostSpawn(SecondPieceKind, ParamB), DissolveFeverGroups(), SlideTargetsUp(), RefreshTargets(),
            ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind with { First = ChoosePieceKind(FindPieceType((int)ParamE)) }, SkipsEmpty),
            KeepActiveFor(ParamC)),
        _ => null,
    };

    private IEnumerator<Wait?> PlayScreenEffect() => RunActionAsStep(Effects.PlayOnScreen);

    private IEnumerator<Wait?> SlideTargetsUp() =>
        Defer(() => SlidePiecesToEdge(UpDirection, Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType)));

    /// <summary>
    /// Has to run before the conversion. Otherwise pieces that are already of this kind could fill
    /// the ParamA quota, and fewer pieces would visibly change.
    /// </summary>
    private IEnumerator<Wait?> RemoveTargetsOfKind(PieceKind kind) =>
        RunActionAsStep(() => Picker.UnpickedTargets.RemoveAll(p => IsPieceOfKind(p, kind)));

    private IEnumerator<Wait?> ConvertRandomTargets(PieceKind kind)
    {
        // Shortens the shared list, not a copy, so the wave numbers and the change below apply to
        // the same pieces.
        Picker.RemoveRandomDownTo(Picker.UnpickedTargets, (int)ParamA);
        foreach (var (i, piece) in Picker.UnpickedTargets.Index()) piece.SetShapeOrder(i % EffectWaveCount);
        Change(Picker.UnpickedTargets, kind);
        yield return Wait.Seconds(SecondsBeforeMove);
    }

    /// <summary>
    /// Changes up to <c>ParamA</c> targets. If there are fewer, also turns some of the owner's pieces into the skill's second piece type: half as
    /// many as are missing, rounded up, if the owner has enough.
    /// </summary>
    private IEnumerator<Wait?> ConvertTargetsOrOwn()
    {
        // Relies on RemoveTargetsOfKind having run, so only pieces that can still change are
        // counted. ParamA 8 with 5 targets leaves 3 missing, which gives 1.5 and thus 2 of the
        // owner's pieces.
        var missing = (int)ParamA - Picker.UnpickedTargets.Count;
        // The two groups must not overlap: a piece in both would first get the second kind and
        // then be converted again by ConvertRandomTargets.
        var own = Picker.FindTargets(Piece_Me_ExcludeBomb).FindAll(p => !IsPieceOfKind(p, SecondPieceKind) && !Picker.UnpickedTargets.Contains(p));
        Picker.RemoveRandomDownTo(own, RoundUp(missing * 0.5f));
        ChangeAtOnce(own, SecondPieceKind);
        yield return StartStep(ConvertRandomTargets(ChangedPieceKind));
    }

    /// <summary>
    /// Looks only at a piece's present kind, so pieces that were of either kind before the skill
    /// are lowered as well.
    /// </summary>
    private bool IsOfCreatedKind(PieceBase piece) => IsPieceOfKind(piece, ChangedPieceKind) || IsPieceOfKind(piece, SecondPieceKind);

    private IEnumerator<Wait?> SlideThenConvert()
    {
        Picker.RemoveRandomDownTo(Picker.UnpickedTargets, (int)ParamA);
        // The movers are copied because the waits below give other code a chance to run, and the
        // mark set now must later be taken off exactly these pieces.
        var (movers, passed) = (Picker.UnpickedTargets.ToList(), ChoosePieceKind(TargetPieceType));
        Mark(movers);
        yield return WaitBetweenSteps;
        yield return StartStep(SlidePiecesToEdge(LeftDirection, movers, (_, other) => other.PieceType.IsSameAs(passed.Chara, passed.Type)));
        yield return WaitBetweenSteps;
        // The movers keep their old kind during the slide and change only where they have arrived.
        // Their mark is removed last, after the wait for background work.
        ChangeAtOnce(movers, ChangedPieceKind);
        yield return UntilBackgroundWorkEnds;
        Unmark(movers);
    }

    /// <summary>
    /// Turns the targets into the skill's second piece type, and lowers them to the board's bottom. If the type is special, they stop above other
    /// pieces of this type.
    /// </summary>
    private IEnumerator<Wait?> ConvertAndSinkTargets()
    {
        // The copy fixes the set of pieces, so those that were converted are the ones lowered
        // after the wait.
        var targets = Picker.UnpickedTargets.ToList();
        foreach (var piece in targets)
        {
            piece.View.SetDisabled(false);
            // Comes before the lowering, whose stop test reads the type of the piece underneath.
            // That piece can be a target, too.
            piece.SetPanel(SecondPieceKind.Chara, SecondPieceKind.Type, false);
        }
        yield return Wait.Seconds(SecondsBeforeMove);
        Effects.PlayOnScreen();
        // For an empty space the pattern doesn't match and the test is false, so only a piece of
        // the effect type makes it true.
        yield return StartStep(ShiftPiecesUntilBlocked(
            DownDirection, targets, space => space.AssignedPiece is { } below && below.PieceTypeData == EffectPieceType));
        yield return WaitBetweenRounds;
    }

    /// <summary>
    /// Lowers the targets in steps, one for each character: first the pieces of the skill's owner, then those of the four helpers, and last those
    /// of the leader or the partner, whichever isn't the owner. The skill's first parameter limits the number of steps.
    /// </summary>
    private IEnumerator<Wait?> SinkCharacterByCharacter(Func<List<PieceBase>, bool, IEnumerator<Wait?>> sink)
    {
        var owner = OwnerChara ?? Stage.MainCharaInfo;
        // If the leader owns the skill, or nobody does, the partner comes last. If the partner
        // owns it, the leader does. This way neither of the two is listed twice.
        PuzzleChara[] order =
        [
            owner, .. Stage.CharaList.Skip((int)ECharaRank.Num), Stage.IsMainChara(owner) ? Stage.SubCharaInfo : Stage.MainCharaInfo,
        ];
        // Take accepts a limit above the length of the list, so a large ParamA simply means
        // everyone. At 0, nothing is lowered.
        foreach (var chara in order.Take((int)ParamA))
        {
            if (Picker.UnpickedTargets.Count == 0) break;
            var pieces = Picker.UnpickedTargets.FindAll(p => p.CharaInfo == chara);
            // Handled pieces leave the shared list, which allows the early exit above. A character
            // without pieces in it still goes through both waits.
            Picker.UnpickedTargets.RemoveAll(pieces.Contains);
            Mark(pieces);
            yield return WaitBetweenRounds;
            yield return StartStep(sink(pieces, chara == owner));
            GreyOut(pieces);
            yield return WaitBetweenSteps;
        }
    }

    private IEnumerator<Wait?> ConvertOwnAndSinkAll(List<PieceBase> pieces, bool isOwn)
    {
        // The pieces of other characters sink unchanged. For the owner, the conversion has to
        // finish first, as the slide's test compares pieces by whether they can match.
        if (isOwn) yield return StartStep(ConvertAndWait(pieces));
        yield return StartStep(SlidePiecesToEdge(DownDirection, pieces, static (mover, other) => other.CanMatchWith(mover)));
    }

    private IEnumerator<Wait?> ConvertSomeAndSink(List<PieceBase> pieces, bool isOwn)
    {
        // The copy is what gets cut down to ParamB pieces. Cutting the list itself would also keep
        // the remaining pieces from sinking.
        List<PieceBase> changed = [.. pieces];
        Picker.RemoveRandomDownTo(changed, (int)ParamB);
        yield return StartStep(ConvertAndWait(changed));
        yield return StartStep(SlidePiecesToEdge(DownDirection, pieces));
    }

    /// <summary>
    /// Ends only after background work is done and a short pause has passed, so callers can start a
    /// slide right after it.
    /// </summary>
    private IEnumerator<Wait?> ConvertAndWait(List<PieceBase> pieces)
    {
        Change(pieces, ChangedPieceKind, null, Early);
        yield return UntilBackgroundWorkEnds;
        yield return Wait.Seconds(PauseAfterChange);
    }

    /// <summary>Moves pieces step by step towards a shape, along their rows and columns and past one another.</summary>
    private IEnumerator<Wait?> FillShape()
    {
        var shape = Stage.ShapeFinder.GetBestShapeList(Stage.Board.GetSpaceAt(default, true), ShapeDataB, true, false);
        // Collected once, before the first round. The same pieces are followed through all rounds,
        // wherever the swaps take them.
        var pieces = Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType);
        // A round without a swap means that no piece can get closer, so the loop ends early. The
        // limit is twice the sum of both board sides, such as 28 rounds for 8 by 6.
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight); steps > 0 && StepPiecesTowardsShape(pieces, shape); steps--)
            yield return Wait.Seconds(CollectStepSeconds);
    }

    /// <summary>
    /// Gives each piece at most one swap, and returns whether there was any. Goals are looked up
    /// anew in each round, so a piece may turn to another space of the shape after it has moved.
    /// </summary>
    private bool StepPiecesTowardsShape(List<PieceBase> pieces, List<HexSpace> shape)
    {
        var hasMoved = false;
        foreach (var piece in pieces)
        {
            // A piece stays where it is if it has no space, is already in the shape, can't be
            // moved, or has no space of the shape in line with it.
            if (piece.AssignedSpace is not { } own || shape.Contains(own) || !Stage.BoardInput.CanMoveSpace(own, false)
                || FindNearestAlignedSpace(own, shape) is not { } goal)
                continue;
            // Points along the column or the row, never diagonally, because the goal differs from
            // the piece's space in one coordinate only.
            var step = new Vector2(Math.Sign(goal.X - own.X), Math.Sign(goal.Y - own.Y));
            for (var at = own; at != goal;)
            {
                // Where the board has no space on the way to the goal, the piece doesn't move in
                // this round.
                if (Stage.Board.GetSpaceAt(at.Position + step, true) is not { } next) break;
                at = next;
                // Skipping pieces of the same group keeps two of them from just trading places. A
                // piece at Y 5 with its goal at Y 2 and a fellow at Y 4 swaps with Y 3. If Y 3 and
                // Y 2 are blocked as well, it stays.
                if (!Stage.BoardInput.CanMoveSpace(at, false) || (at.AssignedPiece is { } other && pieces.Contains(other))) continue;
                Swap(own, at);
                hasMoved = true;
                break;
            }
        }
        return hasMoved;
    }

    // Returns the shape's nearest space in the same column or row, or null. If both have one that is equally near, returns the one in the column.
    private static HexSpace? FindNearestAlignedSpace(HexSpace from, List<HexSpace> shape)
    {
        // Grouping by distance keeps ties together for the choice below. An empty result of
        // FindAll leads to null here, and the method then returns null.
        var nearest = shape.FindAll(s => s.X == from.X || s.Y == from.Y)
            .GroupBy(s => Math.Abs(s.X - from.X) + Math.Abs(s.Y - from.Y)).MinBy(static near => near.Key);
        // In the column, the space listed first in the shape wins a tie between above and below.
        // In the row, the one listed last wins between left and right.
        return nearest?.FirstOrDefault(s => s.X == from.X) ?? nearest?.Last();
    }
}
