/*
 * Builds the step routines of skills that both change pieces and move them over the board. Find
 * picks a chain of iterators for a skill type. Their bodies run only when they are enumerated, so
 * a step can see what earlier steps did to the board. The steps share the target list Aim.Left,
 * which Spare, TurnSome and Sort shorten in place, so their order in a chain matters. Searches
 * that must see the latest board are wrapped in a lambda.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that change pieces and move them to an edge, into an order or into a shape.</summary>
internal sealed class MoveKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    /// <summary>
    /// Seconds to wait: after a change and before the next step, between two rounds of Collect, and
    /// after each change made within Sort.
    /// </summary>
    private const float SettleTime = 0.5f, CollectStep = 0.01f, SortPause = 0.1f;

    /// <summary>Number of waves in which effects reach single pieces. The last pieces must have changed before they begin to move.</summary>
    private const int Waves = 4;

    /// <summary>
    /// Y grows towards the bottom of the board, so Down is +1 and Up is -1.
    /// </summary>
    private static readonly Vector2 Down = new(0, 1), Up = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    /// <summary>
    /// Returns null for a kind that isn't listed. Values such as ParamA and Changed are read while
    /// the chain is built, but a lambda searches for pieces only when it is called. Spare stands
    /// before the step that changes pieces, so that pieces which already look right don't use up
    /// the ParamA quota.
    /// </summary>
    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        Change_Then_Lower => Moves(Calm(), TurnSome(Changed), Announce(), Gather(Down, Changed)),
        Change_Then_Raise => Moves(Calm(), TurnSome(Changed), Announce(), Gather(Up, Changed)),
        Transfer_Twice_Then_Lower => Moves(Calm(), Spare(Changed), TurnSome(Both), Gather(Down, new Look(null, EffectPieceType))),
        Transfer_Twice_Then_Right => Moves(Calm(), Spare(Changed), TurnSome(Both), Gather(Right, new Look(Me, null))),
        Transfer_PriorityPiece_Then_Lower => Moves(Calm(), Spare(Changed), TurnAndMakeUp(), Then(() => Slide(Down, FindAll(IsPrecious)))),
        TransferLeft_Then_Change => Moves(Calm(), SlideThenTurn()),
        Arrange_Lower_Change => Moves(SinkTargets(), Turn(ParamA, ShapeDataA, Changed)),
        ChangePrioriy_ThanLower => Moves(
            Calm(), LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]),
            Around(ParamA, ShapeDataA, (area, _, _) => Change(area, Changed), FillVoids),
            Then(() => Slide(Down, Aim.Find(TypeOf(ParamC), TargetPieceType)))),
        Change_Than_CollectToShape => Moves(Calm(), TurnSome(Both), Announce(), Collect()),
        Transfer_Then_OrderToLower => Moves(Calm(), Sort(SinkBelowOthers)),
        Sort_Than_DropResrve => Moves(Favour(Effected, ParamD), Calm(), Sort(SinkPartlyChanged), PlayOn(ParamC)),
        Raise_Change_AddSpawn => Changes(
            Favour(Effected, ParamB), Calm(), Raise(), AimAnew(), Turn(ParamA, ShapeDataA, Changed, Skips), PlayOn(ParamC)),
        Raise_Change2_AddSpawn => Changes(
            Favour(Effected, ParamB), Calm(), Raise(), AimAnew(),
            Turn(ParamA, ShapeDataA, Changed with { First = LookOf(FindPiece((int)ParamE)) }, Skips), PlayOn(ParamC)),
        _ => null,
    };

    private IEnumerator<Wait?> Announce() => Now(Effects.PlayOnScreen);

    /// <summary>
    /// Finds its pieces by ParamD and doesn't use Aim.Left, so the target list has no say in what
    /// rises.
    /// </summary>
    private IEnumerator<Wait?> Raise() => Then(() => Slide(Up, Aim.Find(TypeOf(ParamD), TargetPieceType)));

    /// <summary>Removes targets that already have this look.</summary>
    private IEnumerator<Wait?> Spare(Look look) => Now(() => Aim.Left.RemoveAll(p => IsExactly(p, look)));

    /// <summary>
    /// Cuts Aim.Left itself down to ParamA pieces before changing them, so later steps find only
    /// these in the list.
    /// </summary>
    private IEnumerator<Wait?> TurnSome(Look look)
    {
        Aim.Trim(Aim.Left, (int)ParamA);
        // Deals the pieces out in turn over the orders 0 to 3. Of six targets, the first and fifth
        // get 0, the second and sixth get 1.
        foreach (var (i, piece) in Aim.Left.Index()) piece.SetShapeOrder(i % Waves);
        Change(Aim.Left, look);
        yield return Wait.Seconds(SettleTime);
    }

    /// <summary>
    /// Changes the targets. If there are too few, some of the owner's pieces change, too, into the skill's second piece type: half as many as are
    /// missing.
    /// </summary>
    private IEnumerator<Wait?> TurnAndMakeUp()
    {
        // Must be counted before TurnSome shortens the list. With ParamA 10 and 5 targets left, 5
        // are missing, half of that is 2.5, and so 3 of the owner's pieces change.
        var missing = (int)ParamA - Aim.Left.Count;
        // Leaves out pieces that already have the second look, as they would waste the quota, and
        // the targets, which TurnSome is about to give the other look.
        var own = Aim.Find(Piece_Me_ExcludeBomb).FindAll(p => !IsExactly(p, Effected) && !Aim.Left.Contains(p));
        Aim.Trim(own, RoundUp(missing * 0.5f));
        ChangeAtOnce(own, Effected);
        yield return Do(TurnSome(Changed));
    }

    /// <summary>
    /// Matches by look alone, so the final slide also takes along pieces that had one of the two
    /// looks before the skill.
    /// </summary>
    private bool IsPrecious(PieceBase piece) => IsExactly(piece, Changed) || IsExactly(piece, Effected);

    private IEnumerator<Wait?> SlideThenTurn()
    {
        Aim.Trim(Aim.Left, (int)ParamA);
        // The copy makes sure that the same pieces are slid, changed and unmarked, even if
        // Aim.Left changes during the waits.
        var (movers, passed) = (Aim.Left.ToList(), LookOf(TargetPieceType));
        Mark(movers);
        yield return ClearLock;
        yield return Do(Slide(Left, movers, (_, other) => other.PieceType.IsSameAs(passed.Chara, passed.Type)));
        yield return ClearLock;
        ChangeAtOnce(movers, Changed);
        yield return Settled;
        Unmark(movers);
    }

    /// <summary>Changes the targets to the skill's second piece type, and lowers them until they lie on the ground or on one another.</summary>
    private IEnumerator<Wait?> SinkTargets()
    {
        var targets = Aim.Left.ToList();
        foreach (var piece in targets)
        {
            piece.Look.SetDisabled(false);
            // Set before Shift runs, because the test there reads the type of the piece below,
            // which may be another target.
            piece.SetPanel(Effected.Chara, Effected.Type, false);
        }
        yield return Wait.Seconds(SettleTime);
        Effects.PlayOnScreen();
        yield return Do(Shift(Down, targets, space => space.AssignedPiece is { } below && below.PieceTypeData == EffectPieceType));
        yield return LockOn;
    }

    /// <summary>Lowers pieces character by character: first the owner's, then those of the four helpers, and the partner's last.</summary>
    private IEnumerator<Wait?> Sort(Func<List<PieceBase>, bool, IEnumerator<Wait?>> sink)
    {
        // A skill without an owner counts as the main character's.
        var owner = Me ?? Stage.MainCharaInfo;
        PuzzleChara[] order =
        [
            owner, .. Stage.CharaList.Skip((int)ECharaRank.Num), Stage.IsMainChara(owner) ? Stage.SubCharaInfo : Stage.MainCharaInfo,
        ];
        // With ParamA 1 only the owner's pieces sink, with 3 also those of the first two helpers.
        // Pieces of characters past the limit stay in Aim.Left and aren't sunk.
        foreach (var chara in order.Take((int)ParamA))
        {
            if (Aim.Left.Count == 0) break;
            var pieces = Aim.Left.FindAll(p => p.CharaInfo == chara);
            // Taking the pieces off the list lets the check above end the loop once no targets are
            // left.
            Aim.Left.RemoveAll(pieces.Contains);
            Mark(pieces);
            yield return LockOn;
            yield return Do(sink(pieces, chara == owner));
            Dim(pieces);
            yield return ClearLock;
        }
    }

    private IEnumerator<Wait?> SinkBelowOthers(List<PieceBase> pieces, bool isOwn)
    {
        if (isOwn) yield return Do(TurnThese(pieces));
        yield return Do(Slide(Down, pieces, static (mover, other) => other.CanMatchWith(mover)));
    }

    private IEnumerator<Wait?> SinkPartlyChanged(List<PieceBase> pieces, bool isOwn)
    {
        // Trim shortens the list it is given. On a copy, it limits only which pieces change, while
        // all of them sink.
        List<PieceBase> changed = [.. pieces];
        Aim.Trim(changed, (int)ParamB);
        yield return Do(TurnThese(changed));
        yield return Do(Slide(Down, pieces));
    }

    private IEnumerator<Wait?> TurnThese(List<PieceBase> pieces)
    {
        Change(pieces, Changed, null, Early);
        yield return Settled;
        yield return Wait.Seconds(SortPause);
    }

    /// <summary>Moves the pieces of a type to the nearest space of a shape, past one another.</summary>
    private IEnumerator<Wait?> Collect()
    {
        var shape = Stage.Shapes.GetBestShapeList(Stage.Board.GetSpaceAt(default, true), ShapeDataB, true, false);
        var pieces = Aim.Find(TypeOf(ParamC), TargetPieceType);
        // Stops after a round without a move. The cap ends the loop in any case: a grid of 7 by 6
        // allows 26 rounds.
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight); steps > 0 && CollectOnce(pieces, shape); steps--)
            yield return Wait.Seconds(CollectStep);
    }

    private bool CollectOnce(List<PieceBase> pieces, List<HexSpace> shape)
    {
        var hasMoved = false;
        foreach (var piece in pieces)
        {
            if (piece.AssignedSpace is not { } own || shape.Contains(own) || !Stage.Hand.CanMoveSpace(own, false)
                || FindNearest(own, shape) is not { } goal)
                continue;
            // One part is 0, as the goal shares a column or row with the piece. The other is 1 or
            // -1, as the piece isn't in the shape yet.
            var step = new Vector2(Math.Sign(goal.X - own.X), Math.Sign(goal.Y - own.Y));
            for (var at = own; at != goal;)
            {
                if (Stage.Board.GetSpaceAt(at.Position + step, true) is not { } next) break;
                at = next;
                // Walks on over spaces that can't be used or that hold another collected piece.
                // From X 1 towards X 4, with such a piece at X 2, the swap is with X 3. If the
                // goal itself is taken, the loop ends without a swap.
                if (!Stage.Hand.CanMoveSpace(at, false) || (at.AssignedPiece is { } other && pieces.Contains(other))) continue;
                Swap(own, at);
                hasMoved = true;
                break;
            }
        }
        return hasMoved;
    }

    // Returns the nearest space in the same column or row. Among equally near ones, the column comes first.
    private static HexSpace? FindNearest(HexSpace from, List<HexSpace> shape)
    {
        // One of the two differences is 0, so the sum is the distance along the line. If no space
        // is aligned, MinBy has no group to choose from and returns null.
        var nearest = shape.FindAll(s => s.X == from.X || s.Y == from.Y)
            .GroupBy(s => Math.Abs(s.X - from.X) + Math.Abs(s.Y - from.Y)).MinBy(static near => near.Key);
        return nearest?.FirstOrDefault(s => s.X == from.X) ?? nearest?.Last();
    }
}
