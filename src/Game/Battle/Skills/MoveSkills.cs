using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that change pieces and move them to an edge, into an order or into a shape.</summary>
internal sealed class MoveSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float SettleTime = 0.5f, CollectStep = 0.01f, SortPause = 0.1f;

    /// <summary>Number of waves in which effects reach single pieces. The last pieces must have changed before they begin to move.</summary>
    private const int WaveCount = 4;

    private static readonly Vector2 Down = new(0, 1), Up = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Change_Then_Lower => RunMove(DissolveFeverGroups(), ConvertSome(ChangePieceLook), PlayScreenEffect(), SlideToEdge(Down, ChangePieceLook)),
        Change_Then_Raise => RunMove(DissolveFeverGroups(), ConvertSome(ChangePieceLook), PlayScreenEffect(), SlideToEdge(Up, ChangePieceLook)),
        Transfer_Twice_Then_Lower =>
            RunMove(DissolveFeverGroups(), ExcludeLook(ChangePieceLook), ConvertSome(ChangeThenEffectLook),
                SlideToEdge(Down, new TargetLook(null, EffectPieceType))),
        Transfer_Twice_Then_Right =>
            RunMove(DissolveFeverGroups(), ExcludeLook(ChangePieceLook), ConvertSome(ChangeThenEffectLook),
                SlideToEdge(Right, new TargetLook(OwnerChara, null))),
        Transfer_PriorityPiece_Then_Lower =>
            RunMove(DissolveFeverGroups(), ExcludeLook(ChangePieceLook), ConvertAndImproveOwn(), Defer(() => Slide(Down, FindAll(IsConverted)))),
        TransferLeft_Then_Change => RunMove(DissolveFeverGroups(), SlideThenConvert()),
        Arrange_Lower_Change => RunMove(SinkTargets(), Convert(ParamA, ShapeDataA, ChangePieceLook)),
        ChangePrioriy_ThanLower => RunMove(
            DissolveFeverGroups(), Enqueue(() => [Picker.FindTargets(TypeOf(ParamD), TargetPieceType), Picker.Remaining]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => Change(area, ChangePieceLook), FillVoids),
            Defer(() => Slide(Down, Picker.FindTargets(TypeOf(ParamC), TargetPieceType)))),
        Change_Than_CollectToShape => RunMove(DissolveFeverGroups(), ConvertSome(ChangeThenEffectLook), PlayScreenEffect(), FillShape()),
        Transfer_Then_OrderToLower => RunMove(DissolveFeverGroups(), Sort(SinkBelowOthers)),
        Sort_Than_DropResrve => RunMove(SpawnMore(EffectPieceLook, ParamD), DissolveFeverGroups(), Sort(SinkPartlyChanged), KeepPlaying(ParamC)),
        Raise_Change_AddSpawn => RunChange(
            SpawnMore(EffectPieceLook, ParamB), DissolveFeverGroups(), Raise(), Retarget(), Convert(ParamA, ShapeDataA, ChangePieceLook, SkipsEmpty),
            KeepPlaying(ParamC)),
        Raise_Change2_AddSpawn => RunChange(
            SpawnMore(EffectPieceLook, ParamB), DissolveFeverGroups(), Raise(), Retarget(),
            Convert(ParamA, ShapeDataA, ChangePieceLook with { First = LookOf(FindPiece((int)ParamE)) }, SkipsEmpty), KeepPlaying(ParamC)),
        _ => null,
    };

    private IEnumerator<Wait?> PlayScreenEffect() => Step(Effects.PlayOnScreen);

    private IEnumerator<Wait?> Raise() => Defer(() => Slide(Up, Picker.FindTargets(TypeOf(ParamD), TargetPieceType)));

    /// <summary>Removes targets that already have this look.</summary>
    private IEnumerator<Wait?> ExcludeLook(TargetLook look) => Step(() => Picker.Remaining.RemoveAll(p => HasExactLook(p, look)));

    private IEnumerator<Wait?> ConvertSome(TargetLook look)
    {
        Picker.Trim(Picker.Remaining, (int)ParamA);
        foreach (var (i, piece) in Picker.Remaining.Index()) piece.SetShapeOrder(i % WaveCount);
        Change(Picker.Remaining, look);
        yield return Wait.Seconds(SettleTime);
    }

    /// <summary>
    /// Changes the targets. If there are too few, some of the owner's pieces change, too, into the skill's second piece type: half as many as are
    /// missing.
    /// </summary>
    private IEnumerator<Wait?> ConvertAndImproveOwn()
    {
        var missing = (int)ParamA - Picker.Remaining.Count;
        var own = Picker.FindTargets(Piece_Me_ExcludeBomb).FindAll(p => !HasExactLook(p, EffectPieceLook) && !Picker.Remaining.Contains(p));
        Picker.Trim(own, RoundUp(missing * 0.5f));
        ChangeAtOnce(own, EffectPieceLook);
        yield return RunStep(ConvertSome(ChangePieceLook));
    }

    private bool IsConverted(PieceBase piece) => HasExactLook(piece, ChangePieceLook) || HasExactLook(piece, EffectPieceLook);

    private IEnumerator<Wait?> SlideThenConvert()
    {
        Picker.Trim(Picker.Remaining, (int)ParamA);
        var (movers, passed) = (Picker.Remaining.ToList(), LookOf(TargetPieceType));
        Mark(movers);
        yield return ClearLockPause;
        yield return RunStep(Slide(Left, movers, (_, other) => other.PieceType.IsSameAs(passed.Chara, passed.Type)));
        yield return ClearLockPause;
        ChangeAtOnce(movers, ChangePieceLook);
        yield return AllFinished;
        Unmark(movers);
    }

    /// <summary>Changes the targets to the skill's second piece type, and lowers them until they lie on the ground or on one another.</summary>
    private IEnumerator<Wait?> SinkTargets()
    {
        var targets = Picker.Remaining.ToList();
        foreach (var piece in targets)
        {
            piece.Look.SetDisabled(false);
            piece.SetPanel(EffectPieceLook.Chara, EffectPieceLook.Type, false);
        }
        yield return Wait.Seconds(SettleTime);
        Effects.PlayOnScreen();
        yield return RunStep(Shift(Down, targets, space => space.AssignedPiece is { } below && below.PieceTypeData == EffectPieceType));
        yield return LockOnPause;
    }

    /// <summary>Lowers pieces character by character: first the owner's, then those of the four helpers, and the partner's last.</summary>
    private IEnumerator<Wait?> Sort(Func<List<PieceBase>, bool, IEnumerator<Wait?>> sink)
    {
        var owner = OwnerChara ?? Stage.MainCharaInfo;
        PuzzleChara[] order =
        [
            owner, .. Stage.CharaList.Skip((int)ECharaRank.Num), Stage.IsMainChara(owner) ? Stage.SubCharaInfo : Stage.MainCharaInfo,
        ];
        foreach (var chara in order.Take((int)ParamA))
        {
            if (Picker.Remaining.Count == 0) break;
            var pieces = Picker.Remaining.FindAll(p => p.CharaInfo == chara);
            Picker.Remaining.RemoveAll(pieces.Contains);
            Mark(pieces);
            yield return LockOnPause;
            yield return RunStep(sink(pieces, chara == owner));
            GreyOut(pieces);
            yield return ClearLockPause;
        }
    }

    private IEnumerator<Wait?> SinkBelowOthers(List<PieceBase> pieces, bool isOwn)
    {
        if (isOwn) yield return RunStep(ConvertThese(pieces));
        yield return RunStep(Slide(Down, pieces, static (mover, other) => other.CanMatchWith(mover)));
    }

    private IEnumerator<Wait?> SinkPartlyChanged(List<PieceBase> pieces, bool isOwn)
    {
        List<PieceBase> changed = [.. pieces];
        Picker.Trim(changed, (int)ParamB);
        yield return RunStep(ConvertThese(changed));
        yield return RunStep(Slide(Down, pieces));
    }

    private IEnumerator<Wait?> ConvertThese(List<PieceBase> pieces)
    {
        Change(pieces, ChangePieceLook, null, Early);
        yield return AllFinished;
        yield return Wait.Seconds(SortPause);
    }

    /// <summary>Moves the pieces of a type to the nearest space of a shape, past one another.</summary>
    private IEnumerator<Wait?> FillShape()
    {
        var shape = Stage.Shapes.GetBestShapeList(Stage.Board.GetSpaceAt(default, true), ShapeDataB, true, false);
        var pieces = Picker.FindTargets(TypeOf(ParamC), TargetPieceType);
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight); steps > 0 && FillShapeOnce(pieces, shape); steps--)
            yield return Wait.Seconds(CollectStep);
    }

    private bool FillShapeOnce(List<PieceBase> pieces, List<HexSpace> shape)
    {
        var hasMoved = false;
        foreach (var piece in pieces)
        {
            if (piece.AssignedSpace is not { } own || shape.Contains(own) || !Stage.BoardInput.CanMoveSpace(own, false)
                || FindNearest(own, shape) is not { } goal)
                continue;
            var step = new Vector2(Math.Sign(goal.X - own.X), Math.Sign(goal.Y - own.Y));
            for (var at = own; at != goal;)
            {
                if (Stage.Board.GetSpaceAt(at.Position + step, true) is not { } next) break;
                at = next;
                if (!Stage.BoardInput.CanMoveSpace(at, false) || (at.AssignedPiece is { } other && pieces.Contains(other))) continue;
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
        var nearest = shape.FindAll(s => s.X == from.X || s.Y == from.Y)
            .GroupBy(s => Math.Abs(s.X - from.X) + Math.Abs(s.Y - from.Y)).MinBy(static near => near.Key);
        return nearest?.FirstOrDefault(s => s.X == from.X) ?? nearest?.Last();
    }
}
