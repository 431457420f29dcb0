using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// The steps from which most kinds of skills are built. Some steps store pieces for later ones, for example in <see cref="NotedPieces"/> or in a
/// queue of targets.
/// </summary>
internal abstract class SkillSteps(PuzzleSkillBase skill) : BoardSkillUse(skill)
{
    private const float PauseBeforeExtraRounds = 0.4f, NewPieceChangeDelay = 0.4f;

    private readonly List<(PieceBase Piece, PieceKind Kind)> rememberedKinds = [];
    private List<PieceBase>[] queuedTargets = [];

    /// <summary>
    /// Whether steps take the pieces of the first list in <see cref="queuedTargets"/> in order, instead of at random. From the other lists they
    /// always take them at random.
    /// </summary>
    private bool takesPiecesInOrder;

    /// <summary>Pieces that a step has noted for later ones, such as those of a wanted kind that popped.</summary>
    protected List<PieceBase> NotedPieces { get; } = [];

    /// <summary>How many pieces this use of the skill has taken from its queue of targets, or picked in <see cref="ConvertNewPieces"/>.</summary>
    protected int UsedPieceCount { get; private set; }

    /// <summary>Number of rounds in which <see cref="ConvertAreasByPiece"/> has found pieces so far.</summary>
    protected int ConvertedAreaCount { get; private set; }

    /// <summary>The pieces that <see cref="ConvertAreasByPiece"/> has picked so far.</summary>
    protected HashSet<PieceBase> ConvertedAreaPieces { get; } = [];

    /// <summary>The pieces that the player has chosen by tapping them.</summary>
    protected List<PieceBase> TappedPieces { get; } = [];

    protected int EarlierUseCount => Skill.SkillUseCount - 1;

    protected static ESkillTargetType ReadTargetType(float number) => (ESkillTargetType)(int)number;

    protected static int RoundUp(float number) => (int)MathF.Ceiling(number);

    protected int CountTargets(ESkillTargetType type) => Picker.FindTargets(type).Count;

    /// <summary>Returns the shape for this use of the skill. The first <c>ParamC</c> uses have a shape each; later ones repeat the last.</summary>
    protected Shape? GetShapeByUseClamped() => GetShapeByUseIndex(Math.Min(EarlierUseCount, (int)ParamC - 1));

    /// <summary>Returns the shape for this use of the skill. The first <c>ParamC</c> uses have a shape each; then these shapes repeat.</summary>
    protected Shape? GetShapeByUseLooped() => GetShapeByUseIndex((int)ParamC == 0 ? EarlierUseCount : EarlierUseCount % (int)ParamC);

    // Steps that work on areas. Depending on how the skill picks pieces, an area can also be a single piece.

    /// <summary>Pops the pieces of one area in each round, as a group of their own.</summary>
    /// <param name="basis">The number of rounds before a single extra pause. This pause is left out with 0, or if the last of these rounds found no
    /// pieces and was skipped. The pieces of these rounds pop with <c>ChangeEffect</c>, those of later rounds with <c>effect</c>. If the effect for a
    /// round is null, <c>DeleteEffect</c> takes its place.</param>
    /// <param name="struck">Is called with the pieces of each round before they pop.</param>
    /// <param name="aim">Is called before each round, to find new targets.</param>
    protected IEnumerator<Wait?> PopAreas(
        float rounds, Shape? shape, float factor, float scale = 1, int basis = 0, float pause = PauseBeforeExtraRounds,
        Action<List<PieceBase>>? struck = null, Template? effect = null, Action? aim = null, StepOptions options = default)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            aim?.Invoke();
            yield return StartStep(Picker.PickNextPieces(shape, insists: options.HasFlag(StepOptions.Retries)));
            if (Picker.PickedPieces.Count == 0 && !options.HasFlag(StepOptions.WaitsWhenEmpty)) continue;
            struck?.Invoke(Picker.PickedPieces);
            PopAsCombo(Picker.PickedPieces, factor, scale, i < basis ? Effects.ChangeEffect : effect);
            yield return StartStep(PauseBetweenRounds(options));
            if (i + 1 == basis) yield return Wait.Seconds(pause);
        }
    }

    /// <summary>Pops the pieces of one area in each round. If there were any, the board fills up before the next round.</summary>
    protected IEnumerator<Wait?> PopAndRefill(float rounds, Shape? shape, float factor)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            yield return StartStep(PopAreas(1, shape, factor));
            if (Picker.PickedPieces.Count > 0 && i + 1 < (int)rounds) yield return StartStep(RefillBoard());
        }
    }

    /// <summary>In each round, turns the pieces of one area into others of the given kind.</summary>
    protected IEnumerator<Wait?> ConvertAreas(
        float rounds, Shape? shape, PieceKind kind, StepOptions options = default, int basis = int.MaxValue, float pause = PauseBeforeExtraRounds,
        Template? extra = null, ESkillRangeType range = ESkillRangeType.None, Action? aim = null) =>
        ConvertAreasByPiece(rounds, shape, _ => kind, options, basis, pause, extra, range, aim);

    /// <summary>In each round, turns each piece of one area into what <paramref name="kindOf"/> returns.</summary>
    /// <param name="kindOf">Returns what a piece turns into, or null to leave it as it is.</param>
    /// <param name="basis">The number of rounds before a single extra pause. This pause is left out with 0, or if the last of these rounds found no
    /// pieces and was skipped.</param>
    /// <param name="extra">The effect on the pieces once <c>basis</c> rounds are over; null for <c>DeleteEffect</c>.</param>
    protected IEnumerator<Wait?> ConvertAreasByPiece(
        float rounds, Shape? shape, Func<PieceBase, PieceKind?> kindOf, StepOptions options = default, int basis = int.MaxValue,
        float pause = PauseBeforeExtraRounds,
        Template? extra = null, ESkillRangeType range = ESkillRangeType.None, Action? aim = null)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            aim?.Invoke();
            yield return StartStep(Picker.PickNextPieces(shape, FillVoids, range, options.HasFlag(StepOptions.Retries)));
            if (Picker.PickedPieces.Count == 0 && options.HasFlag(StepOptions.SkipsEmpty)) continue;
            Change(Picker.PickedPieces, kindOf, i < basis ? null : extra ?? Effects.DeleteEffect, options);
            if (Picker.PickedPieces.Count > 0) ConvertedAreaCount++;
            ConvertedAreaPieces.UnionWith(Picker.PickedPieces);
            yield return StartStep(PauseBetweenRounds(options));
            if (i + 1 == basis) yield return Wait.Seconds(pause);
        }
    }

    /// <summary>
    /// In each round, pops the pieces of one area. Aims at targets of the given type or, if there are none, at the skill's other targets, which have
    /// a damage factor of their own.
    /// </summary>
    protected IEnumerator<Wait?> PopAroundTypeFirst(
        ESkillTargetType type, float rounds, float factor, float otherFactor, Action<List<PieceBase>>? struck = null,
        bool refills = false, StepOptions options = default)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            Picker.CollectSkillTargets();
            // Leaves out pieces in ordinary combos: those that this loop has hit before may still be there, about to pop.
            var first = Picker.FindTargets(type, TargetPieceType).FindAll(p => !Stage.Combos.IsInNormalComboList(p));
            if (first.Count > 0) Picker.UnpickedTargets = first;
            else Picker.UnpickedTargets.RemoveAll(Stage.Combos.IsInNormalComboList);
            yield return StartStep(PopAreas(1, ShapeDataA, first.Count > 0 ? factor : otherFactor, struck: struck, options: options));
            if (refills && Picker.PickedPieces.Count > 0 && i + 1 < (int)rounds) yield return StartStep(RefillBoard());
        }
    }

    // Steps that work on single pieces, or on areas around them.

    /// <summary>
    /// Replaces the queue of targets for later steps. It gets one list of pieces for each of the given kinds, picked by the skill's range and the
    /// shape. Null in place of a kind stands for the skill's own targets. Also sets <see cref="TargetPicker.PossibleTargets"/> to the targets of all
    /// these kinds.
    /// </summary>
    protected IEnumerator<Wait?> QueueTargets(Shape? shape, bool fillVoids, params ESkillTargetType?[] kinds)
    {
        var groups = new List<List<PieceBase>>();
        var all = new List<PieceBase>();
        foreach (var kind in kinds)
        {
            if (kind is { } type) Picker.CollectTargets(type, TargetPieceType);
            else Picker.CollectSkillTargets();
            // With several kinds, fillVoids only applies to the null among them, which stands for the skill's own targets.
            yield return StartStep(Picker.PickNextPieces(shape, fillVoids && (kind is null || kinds.Length == 1)));
            groups.Add(Picker.PickedPieces.FindAll(p => !groups.Exists(g => g.Contains(p))));
            all.AddRange(Picker.PossibleTargets.Except(all));
        }
        Picker.PossibleTargets = all;
        queuedTargets = [.. groups];
    }

    /// <summary>Makes later steps take the first list of queued targets in order, instead of at random.</summary>
    protected IEnumerator<Wait?> KeepQueueOrder() => RunActionAsStep(() => takesPiecesInOrder = true);

    /// <summary>
    /// Replaces the queue by new lists of pieces. Later steps use up one list before the next. A piece that is in several lists stays in the first.
    /// </summary>
    protected IEnumerator<Wait?> QueueTargets(Func<List<PieceBase>[]> lists) => RunActionAsStep(() =>
    {
        queuedTargets = lists();
        for (var i = 1; i < queuedTargets.Length; i++)
            queuedTargets[i] = queuedTargets[i].FindAll(p => !queuedTargets.Take(i).Any(g => g.Contains(p)));
    });

    /// <summary>Pops up to <paramref name="count"/> queued pieces one by one.</summary>
    /// <param name="first">Plays the effects on a piece from the queue's first list. Returns the seconds until the last of them starts.</param>
    /// <param name="factors">The damage factors, one for each list of the queue. Pieces of lists without a factor stay in the queue.</param>
    protected IEnumerator<Wait?> PopQueuedTargets(float count, Func<List<PieceBase>, float> first, params float[] factors)
    {
        for (var i = 0; i < (int)count && TakeQueuedTarget(factors.Length) is var (piece, kind); i++)
        {
            PopAsCombo([piece], factors[kind], show: kind == 0 ? first : Effects.PlayOnEachPiece);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Turns up to <paramref name="count"/> pieces from the skill's queue of targets into others, one by one.</summary>
    protected IEnumerator<Wait?> ConvertQueuedTargets(float count, PieceKind kind, StepOptions options = default, Template? effect = null,
        float? pause = null)
    {
        for (var i = 0; i < (int)count && TakeQueuedTarget() is var (piece, _); i++)
        {
            Change([piece], kind, effect, options);
            yield return pause is { } seconds ? Wait.Seconds(seconds) : StartStep(PauseBetweenRounds(options));
        }
    }

    /// <summary>
    /// Turns pieces from the skill's queue of targets into others, one by one, until the queue is empty or <see cref="UsedPieceCount"/> has reached a
    /// maximum.
    /// </summary>
    protected IEnumerator<Wait?> ConvertQueuedUntilLimit(float most, PieceKind kind, StepOptions options)
    {
        while (UsedPieceCount < (int)most && Array.Exists(queuedTargets, static kind => kind.Count > 0))
            yield return StartStep(ConvertQueuedTargets(1, kind, options));
    }

    /// <summary>
    /// Takes up to <paramref name="rounds"/> pieces from the queue of targets. For each, runs an action on those pieces of the area around it that
    /// the skill can use, if there are any.
    /// </summary>
    /// <param name="act">Gets these pieces, the piece from the queue, and the index of its list in <see cref="queuedTargets"/>.</param>
    protected IEnumerator<Wait?> ActAroundQueued(
        float rounds, Shape? shape, Action<List<PieceBase>, PieceBase, int> act, bool fillVoids = false, StepOptions options = default)
    {
        for (var i = 0; i < (int)rounds && TakeQueuedTarget() is var (centre, kind); i++)
        {
            var area = Picker.FindPiecesInShape(centre.AssignedSpace, shape, fillVoids, Picker.PossibleTargets);
            Picker.FilterAndDissolveFeverCombos(area);
            if (area.Count == 0) continue;
            act(area, centre, kind);
            yield return StartStep(PauseBetweenRounds(options));
        }
    }

    /// <summary>Pops areas around the centres in turn. Skips centres that already belong to a group.</summary>
    /// <param name="together">Whether an area can contain other centres, which then pop along with it.</param>
    protected IEnumerator<Wait?> PopAround(
        List<PieceBase> centres, Shape? shape, float factor, float pause, bool together = false, int atMost = int.MaxValue)
    {
        foreach (var centre in centres.Take(atMost))
        {
            if (centre.AssignedSpace is not { } space || Stage.Combos.GetAssignedCombo(space) is not null) continue;
            var area = Picker.FindPiecesInShape(space, shape, false, Picker.PossibleTargets);
            if (!together) area.RemoveAll(p => p != centre && centres.Contains(p));
            Picker.FilterAndDissolveFeverCombos(area);
            if (area.Count == 0) continue;
            PopAsCombo(area, factor);
            yield return Wait.Seconds(pause);
        }
    }

    // Steps and other methods for pieces that pop.

    /// <summary>
    /// Returns an action for the parameter "struck" of PopAreas. It adds to <see cref="NotedPieces"/> the wanted pieces that are about to pop.
    /// </summary>
    protected Action<List<PieceBase>> CreateErasedPieceCollector(List<PieceBase> wanted) =>
        struck => NotedPieces.AddRange(struck.Where(p => wanted.Contains(p) && !NotedPieces.Contains(p)));

    protected Action<List<PieceBase>> CreateRememberKindsAction(IEnumerable<PieceBase> wanted) =>
        struck => RememberKinds([.. struck.Intersect(wanted)]);

    protected void RememberKinds(List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
            if (!piece.IsVoid && !rememberedKinds.Exists(r => r.Piece == piece))
                rememberedKinds.Add((piece, new PieceKind(piece.CharaInfo, piece.PieceTypeData)));
    }

    /// <summary>Waits until the pieces that earlier steps have erased are gone.</summary>
    protected IEnumerator<Wait?> WaitForPops()
    {
        yield return UntilBackgroundWorkEnds;
        yield return Wait.Until(() => UnpoppedCombos.TrueForAll(static c => c.IsDone));
        UnpoppedCombos.Clear();
    }

    /// <summary>Restores pieces that have popped since <see cref="RememberKinds"/> noted them.</summary>
    /// <param name="kindOf">Returns what a piece comes back as.</param>
    /// <param name="share">The share of these pieces that comes back.</param>
    protected IEnumerator<Wait?> RestoreErasedPieces(Func<PieceBase, PieceKind> kindOf, float share = 1, Template? effect = null)
    {
        yield return StartStep(WaitForPops());
        var gone = FindRememberedPopped();
        Picker.RemoveRandomDownTo(gone, RoundUp(share * gone.Count));
        Change(gone, kindOf, effect, StepOptions.NoWaves);
        yield return UntilBackgroundWorkEnds;
        GreyOut(gone);
    }

    /// <summary>Returns the kind that a piece had when it was remembered.</summary>
    protected PieceKind GetRememberedKind(PieceBase piece) => rememberedKinds.Find(r => r.Piece == piece).Kind;

    /// <summary>Returns the remembered pieces that have popped and haven't returned to the board since.</summary>
    protected List<PieceBase> FindRememberedPopped() => [.. rememberedKinds.Select(static r => r.Piece).Where(static p => !IsPieceOnBoard(p))];

    protected static bool IsPieceOnBoard(PieceBase piece) => piece is { IsVoid: false, IsVisible: true };

    // Other steps. Most of them wait, or find new targets.

    /// <summary>Waits until all earlier steps are finished. Only then creates a step, which can depend on what they have done, and runs it.</summary>
    protected IEnumerator<Wait?> Defer(Func<IEnumerator<Wait?>> step)
    {
        yield return UntilBackgroundWorkEnds;
        yield return StartStep(step());
    }

    protected IEnumerator<Wait?> WaitAfterSteps(float seconds)
    {
        yield return UntilBackgroundWorkEnds;
        yield return Wait.Seconds(seconds);
    }

    protected IEnumerator<Wait?> CollectTargets(ESkillTargetType type, PieceTypeData? also = null, bool fits = true) =>
        RunActionAsStep(() => Picker.CollectTargets(type, also, fits));

    protected IEnumerator<Wait?> RefreshTargets() => RunWhenStepsEnd(Picker.CollectSkillTargets);

    /// <summary>Greys out the pieces that have changed, so that they look like the rest of the board.</summary>
    protected IEnumerator<Wait?> GreyOutConverted() => RunWhenStepsEnd(() => GreyOut([.. ConvertedAreaPieces]));

    /// <summary>Waits for a moment, whether or not the earlier steps are finished.</summary>
    protected IEnumerator<Wait?> Pause(float? seconds = null)
    {
        yield return Wait.Seconds(seconds ?? Effects.LockOnInterval);
    }

    /// <summary>Waits until all earlier steps are finished, and then for a moment.</summary>
    protected IEnumerator<Wait?> WaitBrieflyAfterSteps() => WaitAfterSteps(Effects.ClearLockInterval);

    protected IEnumerator<Wait?> WaitLongAfterSteps() => WaitAfterSteps(2 * Effects.ClearLockInterval);

    /// <summary>Lets the board fill up during the skill. Then stops the fall of new pieces, and finds new targets.</summary>
    protected IEnumerator<Wait?> RefillBoard()
    {
        yield return StartStep(WaitForPops());
        ResumeSpawningAfter(0);
        Stage.Spawner.StartSpawnMode();
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
        Stage.Board.SetAllDisabled(true);
        PauseSpawning();
        Picker.CollectSkillTargets();
    }

    /// <summary>Counts enemy pieces and blank pieces that appear in some seconds of play, and then runs a step that depends on the count.</summary>
    protected IEnumerator<Wait?> CountNewEnemyPieces(float seconds, Func<int, IEnumerator<Wait?>> then)
    {
        var found = 0;
        Skill.BattleHooks.OnPieceChanged = piece => found += Picker.FindTargets(ESkillTargetType.Enemy_And_Blank).Contains(piece) ? 1 : 0;
        yield return StartStep(KeepActiveFor(seconds));
        Skill.BattleHooks.OnPieceChanged = null;
        Picker.CollectSkillTargets();
        yield return StartStep(then(found));
    }

    /// <summary>
    /// Turns each new or changed piece into the given kind if it is a target of the skill, except the one that the player holds and those in ordinary
    /// combos. Stops when this use of the skill ends, or when <see cref="UsedPieceCount"/> reaches the given maximum.
    /// </summary>
    protected IEnumerator<Wait?> ConvertNewPieces(float atMost, PieceKind kind) => RunActionAsStep(() => Skill.BattleHooks.OnPieceChanged = piece =>
    {
        if (UsedPieceCount >= (int)atMost || piece.PieceType.IsSameAs(kind.Chara, kind.Type)) return;
        if (!Picker.FindTargets(Skill.Info.SkillSet!.SkillTargetType, TargetPieceType).Contains(piece)) return;
        UsedPieceCount++;
        RunInBackground(ConvertNewPiece(piece, kind));
    });

    /// <summary>
    /// Lets the player choose pieces by tapping them, while battle time stands still. Only the skill's targets within its first shape (ShapeDataA)
    /// can be chosen.
    /// </summary>
    protected IEnumerator<Wait?> ChooseByTaps()
    {
        var choosable = Picker.FindPiecesInShape(
            Stage.Board.GetSpaceAt(default, true), ShapeDataA, false, Picker.FindTargets(Skill.Info.SkillSet!.SkillTargetType, TargetPieceType));
        var still = StopBattleTime();
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.AllowMovesFor(ParamC);
        Skill.ControlDisableState = Skill.DisableTapPiece = true;
        foreach (var piece in Stage.Board.PieceList) ShowChoosable(piece, choosable.Contains(piece));
        var earlyClickGuard = new EarlyClickGuard();
        earlyClickGuard.Restart();
        Skill.BattleHooks.OnTouch = (piece, _) =>
        {
            Stage.Hint.HideHint(true);
            Stage.BoardInput.CancelDrag();
            // Only new taps choose a piece, not a finger that slides onto it. Taps right at the start are ignored: they may be meant for the cut-in.
            if (!earlyClickGuard.HasValidNewPress || !choosable.Contains(piece) || TappedPieces.Contains(piece)
                || piece.AssignedSpace?.IsPieceNearSpace() != true || Stage.Combos.IsInComboList(piece))
                return;
            TappedPieces.Add(piece);
            piece.View.PlaySpecialPieceEffect(null);
            piece.Pop.ShowPulse(true, IndefiniteSeconds, false, false);
        };
        for (var left = ParamC;
            left > 0 && TappedPieces.Count < Math.Min((int)ParamA, choosable.Count) && !Skill.IsCancelSkill;
            left -= Engine.GameDeltaTime)
        {
            Skill.SetTimeLeft(left);
            yield return null;
        }
        Skill.BattleHooks.OnTouch = null;
        Skill.AllowNormalInput = Skill.DisableTapPiece = false;
        Skill.SetActiveSeconds(IndefiniteSeconds);
        Stage.BoardInput.CancelDrag();
        still.Dispose();
        foreach (var piece in choosable) piece.View.PlaySpecialPieceEffect(null);
        Unmark(TappedPieces);
    }

    /// <summary>
    /// Returns the pieces that the skill's second shape (ShapeDataB) covers around the chosen piece, except the one that the player holds and those
    /// in ordinary combos. If a returned piece is in a fever's combo, dissolves that combo.
    /// </summary>
    protected List<PieceBase> FindAndFreeSecondArea(PieceBase chosen)
    {
        var area = Picker.FindPiecesInShape(chosen.AssignedSpace, ShapeDataB, FillVoids, null);
        Picker.FilterAndDissolveFeverCombos(area);
        return area;
    }

    protected IEnumerator<Wait?> ShowEnding()
    {
        Skill.MainAnimation.Hide();
        Skill.Info.PlayCharaSoundEffect(SoundId.SE_Skill_end);
        Skill.Info.PlayCharaVoice(SoundId.V_SkillEnd, false);
        if (!Skill.EndingAnimation.Show()) yield break;
        yield return Wait.Until(() => Skill.EndingAnimation.IsDone);
        Skill.EndingAnimation.Hide();
    }

    // Steps for moving pieces.

    /// <summary>Dissolves all groups of a fever, and removes held or matched pieces from the targets.</summary>
    protected IEnumerator<Wait?> DissolveFeverGroups() => RunActionAsStep(() =>
    {
        Stage.Combos.ResetAllFollowUpCombos();
        Picker.FilterAndDissolveFeverCombos(Picker.UnpickedTargets);
    });

    /// <summary>Moves the pieces of this kind towards an edge of the board.</summary>
    protected IEnumerator<Wait?> SlideToEdge(Vector2 direction, PieceKind kind) =>
        Defer(() => SlidePiecesToEdge(direction, FindPieces(p => p.PieceType.IsSameAs(kind.Chara, kind.Type))));

    private IEnumerator<Wait?> PauseBetweenRounds(StepOptions options)
    {
        if (options.HasFlag(StepOptions.WaitsForEffects)) yield return UntilBackgroundWorkEnds;
        if (!options.HasFlag(StepOptions.NoPause)) yield return WaitBetweenRounds;
    }

    private void ShowChoosable(PieceBase piece, bool isChoosable)
    {
        piece.View.SetDisabled(!isChoosable);
        if (isChoosable) piece.View.PlaySpecialPieceEffect(Effects.MarkTemplate);
    }

    // Holds the piece in a group of its own, so that the player can't match it until it has changed.
    private IEnumerator<Wait?> ConvertNewPiece(PieceBase piece, PieceKind kind)
    {
        List<PieceBase> free = [piece];
        Picker.FilterAndDissolveFeverCombos(free);
        if (free.Count == 0) yield break;
        var hold = Stage.Combos.GetAvailableComboData();
        hold.Reset();
        hold.AddToBlockList(piece.AssignedSpace);
        hold.SetSpecialChange(true);
        yield return Wait.Seconds(SecondsBetweenKindChanges + Change([piece], kind, null, StepOptions.EffectPerPiece, NewPieceChangeDelay));
        hold.SetSpecialChange(false);
        hold.CancelCombo();
    }

    private Shape? GetShapeByUseIndex(int use) => use switch { 1 => ShapeDataB, 2 => ShapeDataC, 3 => ShapeDataD, 4 => ShapeDataE, _ => ShapeDataA };

    private (PieceBase Piece, int Kind)? TakeQueuedTarget(int kinds = int.MaxValue)
    {
        for (var i = 0; i < Math.Min(kinds, queuedTargets.Length); i++)
        {
            if (queuedTargets[i].Count == 0) continue;
            UsedPieceCount++;
            return (i == 0 && takesPiecesInOrder ? TargetPicker.TakeFirstPiece(queuedTargets[i]) : Picker.TakeRandomPiece(queuedTargets[i]), i);
        }
        return null;
    }
}
