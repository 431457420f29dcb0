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
        Change_Then_Lower =>
            RunMove(DissolveFeverGroups(), ConvertRandomTargets(ChangedPieceLook), PlayScreenEffect(), SlideToEdge(Down, ChangedPieceLook)),
        Change_Then_Raise =>
            RunMove(DissolveFeverGroups(), ConvertRandomTargets(ChangedPieceLook), PlayScreenEffect(), SlideToEdge(Up, ChangedPieceLook)),
        Transfer_Twice_Then_Lower =>
            RunMove(DissolveFeverGroups(), RemoveTargetsWithLook(ChangedPieceLook), ConvertRandomTargets(ChangedThenEffectLook),
                SlideToEdge(Down, new NewPieceLook(null, EffectPieceType))),
        Transfer_Twice_Then_Right =>
            RunMove(DissolveFeverGroups(), RemoveTargetsWithLook(ChangedPieceLook), ConvertRandomTargets(ChangedThenEffectLook),
                SlideToEdge(Right, new NewPieceLook(OwnerChara, null))),
        Transfer_PriorityPiece_Then_Lower =>
            RunMove(DissolveFeverGroups(), RemoveTargetsWithLook(ChangedPieceLook), ConvertAndImproveOwn(),
                Defer(() => Slide(Down, FindAll(IsConverted)))),
        TransferLeft_Then_Change => RunMove(DissolveFeverGroups(), SlideThenConvert()),
        Arrange_Lower_Change => RunMove(SinkTargets(), Convert(ParamA, ShapeDataA, ChangedPieceLook)),
        ChangePrioriy_ThanLower => RunMove(
            DissolveFeverGroups(), Enqueue(() => [Picker.FindTargets(ToTargetType(ParamD), TargetPieceType), Picker.RemainingTargets]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => Change(area, ChangedPieceLook), FillVoids),
            Defer(() => Slide(Down, Picker.FindTargets(ToTargetType(ParamC), TargetPieceType)))),
        Change_Than_CollectToShape => RunMove(DissolveFeverGroups(), ConvertRandomTargets(ChangedThenEffectLook), PlayScreenEffect(), FillShape()),
        Transfer_Then_OrderToLower => RunMove(DissolveFeverGroups(), SinkByCharacter(SinkBelowOthers)),
        Sort_Than_DropResrve =>
            RunMove(SpawnMore(EffectPieceLook, ParamD), DissolveFeverGroups(), SinkByCharacter(SinkPartlyChanged), KeepPlaying(ParamC)),
        Raise_Change_AddSpawn => RunChange(
            SpawnMore(EffectPieceLook, ParamB), DissolveFeverGroups(), Raise(), FindNewTargets(),
            Convert(ParamA, ShapeDataA, ChangedPieceLook, SkipsEmpty),
            KeepPlaying(ParamC)),
        Raise_Change2_AddSpawn => RunChange(
            SpawnMore(EffectPieceLook, ParamB), DissolveFeverGroups(), Raise(), FindNewTargets(),
            Convert(ParamA, ShapeDataA, ChangedPieceLook with { First = LookOf(FindPiece((int)ParamE)) }, SkipsEmpty), KeepPlaying(ParamC)),
        _ => null,
    };

    private IEnumerator<Wait?> PlayScreenEffect() => Step(Effects.PlayOnScreen);

    private IEnumerator<Wait?> Raise() => Defer(() => Slide(Up, Picker.FindTargets(ToTargetType(ParamD), TargetPieceType)));

    /// <summary>Removes targets that already have this look.</summary>
    private IEnumerator<Wait?> RemoveTargetsWithLook(NewPieceLook look) => Step(() => Picker.RemainingTargets.RemoveAll(p => HasExactLook(p, look)));

    private IEnumerator<Wait?> ConvertRandomTargets(NewPieceLook look)
    {
        Picker.RemoveRandomDownTo(Picker.RemainingTargets, (int)ParamA);
        foreach (var (i, piece) in Picker.RemainingTargets.Index()) piece.SetShapeOrder(i % WaveCount);
        Change(Picker.RemainingTargets, look);
        yield return Wait.Seconds(SettleTime);
    }

    /// <summary>
    /// Changes the targets. If there are too few, some of the owner's pieces change, too, into the skill's second piece type: half as many as are
    /// missing.
    /// </summary>
    private IEnumerator<Wait?> ConvertAndImproveOwn()
    {
        var missing = (int)ParamA - Picker.RemainingTargets.Count;
        var own = Picker.FindTargets(Piece_Me_ExcludeBomb).FindAll(p => !HasExactLook(p, EffectPieceLook) && !Picker.RemainingTargets.Contains(p));
        Picker.RemoveRandomDownTo(own, RoundUp(missing * 0.5f));
        ChangeAtOnce(own, EffectPieceLook);
        yield return RunStep(ConvertRandomTargets(ChangedPieceLook));
    }

    private bool IsConverted(PieceBase piece) => HasExactLook(piece, ChangedPieceLook) || HasExactLook(piece, EffectPieceLook);

    private IEnumerator<Wait?> SlideThenConvert()
    {
        Picker.RemoveRandomDownTo(Picker.RemainingTargets, (int)ParamA);
        var (movers, passed) = (Picker.RemainingTargets.ToList(), LookOf(TargetPieceType));
        Mark(movers);
        yield return ClearLockPause;
        yield return RunStep(Slide(Left, movers, (_, other) => other.PieceType.IsSameAs(passed.Chara, passed.Type)));
        yield return ClearLockPause;
        ChangeAtOnce(movers, ChangedPieceLook);
        yield return AllFinished;
        Unmark(movers);
    }

    /// <summary>Changes the targets to the skill's second piece type, and lowers them until they lie on the ground or on one another.</summary>
    private IEnumerator<Wait?> SinkTargets()
    {
        var targets = Picker.RemainingTargets.ToList();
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
    private IEnumerator<Wait?> SinkByCharacter(Func<List<PieceBase>, bool, IEnumerator<Wait?>> sink)
    {
        var owner = OwnerChara ?? Stage.MainCharaInfo;
        PuzzleChara[] order =
        [
            owner, .. Stage.CharaList.Skip((int)ECharaRank.Num), Stage.IsMainChara(owner) ? Stage.SubCharaInfo : Stage.MainCharaInfo,
        ];
        foreach (var chara in order.Take((int)ParamA))
        {
            if (Picker.RemainingTargets.Count == 0) break;
            var pieces = Picker.RemainingTargets.FindAll(p => p.CharaInfo == chara);
            Picker.RemainingTargets.RemoveAll(pieces.Contains);
            Mark(pieces);
            yield return LockOnPause;
            yield return RunStep(sink(pieces, chara == owner));
            GreyOut(pieces);
            yield return ClearLockPause;
        }
    }

    private IEnumerator<Wait?> SinkBelowOthers(List<PieceBase> pieces, bool isOwn)
    {
        if (isOwn) yield return RunStep(ConvertAndWait(pieces));
        yield return RunStep(Slide(Down, pieces, static (mover, other) => other.CanMatchWith(mover)));
    }

    private IEnumerator<Wait?> SinkPartlyChanged(List<PieceBase> pieces, bool isOwn)
    {
        List<PieceBase> changed = [.. pieces];
        Picker.RemoveRandomDownTo(changed, (int)ParamB);
        yield return RunStep(ConvertAndWait(changed));
        yield return RunStep(Slide(Down, pieces));
    }

    private IEnumerator<Wait?> ConvertAndWait(List<PieceBase> pieces)
    {
        Change(pieces, ChangedPieceLook, null, Early);
        yield return AllFinished;
        yield return Wait.Seconds(SortPause);
    }

    /// <summary>Moves the pieces of a type to the nearest space of a shape, past one another.</summary>
    private IEnumerator<Wait?> FillShape()
    {
        var shape = Stage.Shapes.GetBestShapeList(Stage.Board.GetSpaceAt(default, true), ShapeDataB, true, false);
        var pieces = Picker.FindTargets(ToTargetType(ParamC), TargetPieceType);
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
