using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Lets skills pop pieces, turn them into others, and slide them over the board.</summary>
internal abstract class BoardSkillUse(PuzzleSkillBase skill) : SkillUse(skill)
{
    /// <summary>Seconds that usually pass from the pop of a group's pieces until its damage is computed, and from then until it is dealt.</summary>
    protected const float PopToDamageTime = 0.1f, DamageDelay = 0.25f;

    /// <summary>Seconds between the two changes of a piece that changes twice.</summary>
    protected const float SecondsBetweenKindChanges = 0.1f;

    private const float SlideStepSeconds = 0.01f;

    /// <summary>Directions on the board, whose rows are counted from the top.</summary>
    protected static readonly Vector2 UpDirection = new(0, -1), DownDirection = new(0, 1), LeftDirection = new(-1, 0), RightDirection = new(1, 0);

    /// <summary>The groups that this use of the skill pops. A step that waits until they are gone clears the list afterwards.</summary>
    protected List<ComboData> UnpoppedCombos { get; } = [];

    /// <summary>The kind of piece for <see cref="SkillParameters.ChangePieceType"/>. If several characters fit, each skill use picks one.</summary>
    protected PieceKind ChangedPieceKind => field ??= ChoosePieceKind(ChangePieceType);

    /// <summary>The kind of piece for <see cref="SkillParameters.EffectPieceType"/>. If several characters fit, each skill use picks one.</summary>
    protected PieceKind SecondPieceKind => field ??= ChoosePieceKind(EffectPieceType);

    /// <summary>For pieces that turn into <see cref="ChangedPieceKind"/> for a moment, and then into <see cref="SecondPieceKind"/>.</summary>
    protected PieceKind TwiceChangedPieceKind => SecondPieceKind with { First = ChangedPieceKind };

    /// <summary>Returns the kind of piece for a piece type. If the type allows several characters, each call picks one at random.</summary>
    protected PieceKind ChoosePieceKind(PieceTypeData? type) => new(Stage.SpawnChooser.GetCharaPieceType(OwnerChara, type), type);

    /// <summary>Returns whether a piece has exactly the type of this kind and, if the kind names a character, belongs to that character.</summary>
    protected static bool IsPieceOfKind(PieceBase piece, PieceKind kind) =>
        kind.Chara is null ? piece.PieceTypeData is { } type && type == kind.Type : piece.PieceType.IsExactSameAs(kind.Chara, kind.Type);

    protected Vector3 GetTeamMemberWorldPosition(int slot) => (Stage.View.Models.ElementAtOrDefault(slot)?.Node ?? Skill.Node).WorldPosition;

    /// <param name="fromSkill">Whether the gauge is charged even while its own skill runs.</param>
    protected void ChargeGauge(int slot, float amount, bool fromSkill = false)
    {
        var before = Stage.Gauges.SkillCount[slot];
        Stage.Gauges.AddSkillGaugeRaw((ECharaRank)slot, amount, fromSkill);
        if (Stage.Gauges.SkillCount[slot] != before) Effects.PlayOnPlayer(GetTeamMemberWorldPosition(slot));
    }

    // Methods that pop pieces.

    protected ComboData StartSkillCombo(ComboData? combo = null)
    {
        combo ??= Stage.Combos.GetAvailableComboData();
        UnpoppedCombos.Add(combo);
        combo.Reset();
        combo.SetSkillCombo(true);
        combo.SetSkillChara(OwnerChara);
        combo.SetEnemyCombo(!Skill.Info.IsPlayerSkill);
        return combo;
    }

    /// <summary>Starts an empty group, to which pieces are added later. It doesn't pop before <see cref="LetComboPop"/> is called.</summary>
    protected ComboData StartEmptyCombo()
    {
        var combo = StartSkillCombo();
        combo.SetSpecialErase(true);
        return combo;
    }

    /// <summary>Pops pieces where they are, as one group. Groups that the enemy pops do no damage, unless a fixed one is given.</summary>
    /// <param name="show">Plays the effects on the pieces, and returns the seconds until the last one starts.</param>
    /// <param name="into">The group to use if the pieces have already matched. Null starts a new one.</param>
    /// <param name="damage">A fixed damage. The pieces themselves then do none, and charge no gauges.</param>
    /// <param name="hitsLate">Whether the effect on the enemy waits until the pieces have popped.</param>
    protected ComboData PopAsCombo(
        List<PieceBase> pieces, float factor, float scale = 1, Template? effect = null, Func<List<PieceBase>, float>? show = null,
        ComboData? into = null, ulong? damage = null, bool hitsLate = false)
    {
        // Clears the wave numbers that matched pieces may still have from an earlier skill: they would delay the effects and the pop.
        if (into is not null)
            foreach (var piece in pieces) piece.SetShapeOrder(0);
        var combo = StartSkillCombo(into);
        if (damage is not null) combo.SetEnemyCombo(true);
        var last = (show ?? Effects.PlayOnGroup)(pieces);
        var delay = last + Effects.ClearLockInterval;
        AddToCombo(combo, pieces, delay - PopToDamageTime);
        Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), hitsLate ? delay : last);
        LetComboPop(combo, delay, factor, scale, effect, damage);
        return combo;
    }

    /// <summary>Adds pieces to a group, and makes them pulse until they pop.</summary>
    protected static void AddToCombo(ComboData combo, List<PieceBase> pieces, float popTime)
    {
        foreach (var piece in pieces)
        {
            combo.AddToBlockList(piece.AssignedSpace);
            piece.Pop.SetFoldToPos(piece.AssignedSpace);
            piece.Pop.ShowPulse(true, popTime, false, false);
            piece.View.SetDisabled(false);
        }
    }

    protected void LetComboPop(ComboData combo, float delay, float factor, float scale, Template? effect = null, ulong? damage = null)
    {
        combo.SetSpecialErase(false);
        combo.SetAllPieceDeleteEffect(effect ?? Effects.DeleteEffect);
        combo.Pop.SetPulseTimer(delay + DamageDelay);
        combo.Pop.SetPulsing(true);
        if (damage is { } sure) RunInBackground(DealFixedDamage(sure, delay));
        if (damage is not null || !Skill.Info.IsPlayerSkill) return;
        combo.DamageCalculator.SetSkillMultiplier(factor);
        RunInBackground(ScoreCombo(combo, delay, scale));
    }

    /// <summary>Deals a fixed damage after a delay. The enemy's rules don't change this damage.</summary>
    protected IEnumerator<Wait?> DealFixedDamage(ulong damage, float delay)
    {
        yield return Wait.Seconds(delay);
        Stage.View.ScoreAndLifeDisplay.ShowScorePopup(Stage.Damage.AddTotalDamageFixed(damage, true), Stage.BossPortrait.GetDisplayPos(), 1);
    }

    // Methods that turn pieces into others.

    protected float Change(List<PieceBase> pieces, PieceKind kind, Template? effect = null, StepOptions options = default, float later = 0) =>
        Change(pieces, _ => kind, effect, options, later);

    /// <summary>Turns pieces into others after a moment. Meanwhile plays effects on them and, unless the skill is passive, marks them.</summary>
    /// <param name="kindOf">Returns what a piece turns into, or null to leave it as it is.</param>
    /// <returns>Seconds until the pieces have changed.</returns>
    protected float Change(
        List<PieceBase> pieces, Func<PieceBase, PieceKind?> kindOf, Template? effect = null, StepOptions options = default, float later = 0)
    {
        var changes = new List<(PieceBase Piece, PieceKind Kind)>();
        foreach (var piece in pieces)
            if (kindOf(piece) is { } kind) changes.Add((piece, kind));
        pieces = changes.ConvertAll(static c => c.Piece);
        var firsts = changes.FindAll(static c => c.Kind.First is not null).ConvertAll(static c => (c.Piece, c.Kind.First!));
        if (options.HasFlag(StepOptions.NoWaves))
            foreach (var piece in pieces) piece.SetShapeOrder(0);
        var last = options.HasFlag(StepOptions.NoEffects) ? 0
            : options.HasFlag(StepOptions.EffectPerPiece) ? Effects.PlayOnEachPiece(pieces) : Effects.PlayOnGroup(pieces);
        Mark(pieces, effect);
        var delay = options.HasFlag(StepOptions.NextFrame) ? 0
            : later + last + Effects.ClearLockInterval - (options.HasFlag(StepOptions.Early) ? SecondsBetweenKindChanges : 0);
        if (firsts.Count > 0) RunInBackground(ChangeAfter(delay - SecondsBetweenKindChanges, firsts));
        RunInBackground(ChangeAfter(delay, changes));
        return delay;
    }

    /// <summary>Turns pieces into others, without marking them or playing effects on them first.</summary>
    protected void ChangeAtOnce(List<PieceBase> pieces, PieceKind kind, float delay = 0) =>
        RunInBackground(ChangeAfter(delay, pieces.ConvertAll(p => (p, kind))));

    protected void Mark(List<PieceBase> pieces, Template? effect = null)
    {
        foreach (var piece in pieces)
        {
            piece.Pop.SetSkillEraseTemplate(effect ?? Effects.ChangeEffect);
            if (Skill.Info.IsPassiveSkill) continue;
            piece.Pop.ShowPulse(true, IndefiniteSeconds, false, false);
            piece.View.SetDisabled(false);
        }
    }

    /// <summary>Removes the marks from pieces, so that they no longer pulse.</summary>
    protected static void Unmark(List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
        {
            piece.Pop.OverridePulseTime(0);
            piece.Pop.ShowPulse(false, 0, false, false);
        }
    }

    /// <summary>Removes the marks from pieces and greys them out, like the rest of the board.</summary>
    protected static void GreyOut(List<PieceBase> pieces)
    {
        Unmark(pieces);
        foreach (var piece in pieces) piece.View.SetDisabled(true);
    }

    // Methods that find pieces or slide them over the board.

    /// <summary>
    /// Moves pieces towards an edge of the board, step by step. In each step a piece changes places with the next piece or gap on its way. It
    /// skips pieces that can't be moved, and those for which <paramref name="passes"/> returns true.
    /// </summary>
    protected IEnumerator<Wait?> SlidePiecesToEdge(Vector2 direction, List<PieceBase> movers, Func<PieceBase, PieceBase, bool> passes)
    {
        // The steps are limited, because two moving pieces could change places with each other forever.
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight); steps > 0 && SlidePiecesOneStep(direction, movers, passes); steps--)
            yield return Wait.Seconds(SlideStepSeconds);
    }

    protected IEnumerator<Wait?> SlidePiecesToEdge(Vector2 direction, List<PieceBase> movers) =>
        SlidePiecesToEdge(direction, movers, (_, other) => movers.Contains(other));

    /// <summary>Moves pieces towards an edge of the board. They get their new spaces within one frame, and then glide there.</summary>
    protected void MovePiecesToEdge(Vector2 direction, List<PieceBase> movers)
    {
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight);
            steps > 0 && SlidePiecesOneStep(direction, movers, (_, other) => movers.Contains(other));
            steps--)
        {
        }
    }

    /// <summary>
    /// Moves pieces in a direction, step by step. In each step a piece changes places with its neighbour, except at the edge of the board or if
    /// <paramref name="stops"/> returns true for the neighbour's space.
    /// </summary>
    protected IEnumerator<Wait?> ShiftPiecesUntilBlocked(Vector2 direction, List<PieceBase> movers, Predicate<HexSpace> stops)
    {
        // The steps are limited, because two neighbouring pieces that both move could change places forever.
        var maxSteps = 2 * Math.Max(Stage.Board.GridWidth, Stage.Board.GridHeight);
        for (var step = 0; step < maxSteps && ShiftPiecesOneStep(direction, movers, stops); step++)
            yield return Wait.Seconds(SlideStepSeconds);
    }

    /// <summary>Returns the pieces on the board that pass the test. Blank pieces, which are holes in the board, are left out.</summary>
    protected List<PieceBase> FindPieces(Predicate<PieceBase> test)
    {
        var found = new List<PieceBase>();
        Stage.Board.GetPieceList(found);
        return found.FindAll(p => p.AssignedSpace is not null && test(p));
    }

    protected static void Swap(HexSpace one, HexSpace other)
    {
        var (first, second) = (one.AssignedPiece, other.AssignedPiece);
        one.SetPiece(null);
        other.SetPiece(null);
        one.SetPiece(second);
        other.SetPiece(first);
    }

    private bool SlidePiecesOneStep(Vector2 direction, List<PieceBase> movers, Func<PieceBase, PieceBase, bool> passes)
    {
        var hasMoved = false;
        foreach (var piece in movers)
        {
            if (piece.AssignedSpace is not { } own || !Stage.BoardInput.CanMoveSpace(own, false)) continue;
            var next = own;
            do next = Stage.Board.GetSpaceAt(next.Position + direction, true);
            while (next?.AssignedPiece is { } other && !HasPiecePopped(other)
                && (!Stage.BoardInput.CanMoveSpace(next, false) || passes(piece, other)));
            if (next is null) continue;
            Swap(own, next);
            hasMoved = true;
        }
        return hasMoved;
    }

    private bool HasPiecePopped(PieceBase piece) => piece.IsVoid && !Stage.Combos.IsInComboList(piece);

    private bool ShiftPiecesOneStep(Vector2 direction, List<PieceBase> movers, Predicate<HexSpace> stops)
    {
        var hasMoved = false;
        foreach (var piece in movers)
        {
            if (piece.AssignedSpace is not { } own || Stage.Board.GetSpaceAt(own.Position + direction, true) is not { } next || stops(next)) continue;
            Swap(own, next);
            hasMoved = true;
        }
        return hasMoved;
    }

    private IEnumerator<Wait?> ScoreCombo(ComboData combo, float delay, float scale)
    {
        var position = Stage.BossPortrait.GetDisplayPos();
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => combo.Pop.IsAllPulsingDone);
        if (combo.IsDone) yield break;
        Stage.ComboChain.AddComboCount(1, combo.GetCenterPos());
        combo.DamageCalculator.ProcessScoreAndCoins(position, scale);
    }

    private IEnumerator<Wait?> ChangeAfter(float delay, List<(PieceBase Piece, PieceKind Kind)> changes)
    {
        yield return Wait.Seconds(delay);
        foreach (var (piece, kind) in changes)
        {
            // The piece was removed from the board meanwhile.
            if (piece.AssignedSpace is null) continue;
            // If this piece was to become the bomb of its group, another piece of the group takes its place, if possible.
            if (Skill.Info.IsPassiveSkill && piece.IsBombReserve)
                Stage.Combos.GetAssignedCombo(piece.AssignedSpace)?.BombPlacement.ChangeBombPiece();
            Stage.Board.ReAssignPieceChara(piece, kind.Chara, kind.Type, false);
        }
        if (Skill.Info.IsPlayerSkill) yield break;
        foreach (var model in Stage.View.Models.Take(2)) model?.PlayShake();
    }
}
