using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What every skill can do with pieces: let them pop, turn them into others, slide them over the board.</summary>
internal abstract class PieceWork(PuzzleSkillBase skill) : SkillUse(skill)
{
    /// <summary>Pieces pop before their combo pays, which lasts longer than that.</summary>
    protected const float PopEarly = 0.1f, PulseAdd = 0.25f;

    /// <summary>From one look of a piece to the next.</summary>
    protected const float BetweenLooks = 0.1f;

    private const float SlideStep = 0.01f;

    /// <summary>Those that this use has made and not yet seen pop.</summary>
    protected List<ComboData> Combos { get; } = [];

    /// <summary>The pieces of the skill's two piece types. Types that mean anybody draw somebody once.</summary>
    protected Look Changed => field ??= LookOf(ChangePieceType);

    protected Look Effected => field ??= LookOf(EffectPieceType);

    /// <summary>First the one, then the other, which they keep.</summary>
    protected Look Both => Effected with { First = Changed };

    /// <summary>Draws anew when the type means anybody.</summary>
    protected Look LookOf(PieceTypeData? type) => new(Stage.Queue.GetCharaPieceType(Me, type), type);

    /// <summary>A type without a character may have taken anybody's.</summary>
    protected static bool IsExactly(PieceBase piece, Look look) =>
        look.Chara is null ? piece.PieceTypeData is { } type && type == look.Type : piece.PieceType.IsExactSameAs(look.Chara, look.Type);

    protected Vector3 PlaceOf(int slot) => (Stage.View.Models.ElementAtOrDefault(slot)?.Node ?? Skill.Node).Position;

    /// <param name="fromSkill">Also while the skill of that gauge runs.</param>
    protected void ChargeGauge(int slot, float amount, bool fromSkill = false)
    {
        var before = Stage.Gauges.SkillCount[slot];
        Stage.Gauges.AddSkillGaugeRaw((ECharaRank)slot, amount, fromSkill);
        if (Stage.Gauges.SkillCount[slot] != before) Effects.PlayOnPlayer(PlaceOf(slot));
    }

    // Pieces that pop.

    protected ComboData OpenCombo(ComboData? combo = null)
    {
        combo ??= Stage.Combos.GetAvailableComboData();
        Combos.Add(combo);
        combo.Reset();
        combo.SetSkillCombo(true);
        combo.SetSkillChara(Me);
        combo.SetEnemyCombo(!Skill.Owner.IsPlayerSkill);
        return combo;
    }

    /// <summary>A combo that fills piece by piece. Nobody else lets it pop before it is released.</summary>
    protected ComboData HoldCombo()
    {
        var combo = OpenCombo();
        combo.SetSpecialErase(true);
        return combo;
    }

    /// <summary>Lets pieces pop where they are, as one combo. Only a player's skill is paid for it.</summary>
    /// <param name="show">Which effects play on them; returns the seconds until the last one.</param>
    /// <param name="damage">In place of what the pieces would be worth, and of all they would charge.</param>
    /// <param name="hitsLate">The enemy feels it when they pop.</param>
    protected ComboData Burst(
        List<PieceBase> pieces, float factor, float scale = 1, Template? effect = null, Func<List<PieceBase>, float>? show = null,
        ComboData? into = null, ulong? damage = null, bool hitsLate = false)
    {
        var combo = OpenCombo(into);
        if (damage is not null) combo.SetEnemyCombo(true);
        var last = (show ?? Effects.PlayOnPieces)(pieces);
        var delay = last + Effects.ClearLockInterval;
        Gather(combo, pieces, delay - PopEarly);
        Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), hitsLate ? delay : last);
        Release(combo, delay, factor, scale, effect, damage);
        return combo;
    }

    /// <summary>Pieces join a combo and pulse until they pop.</summary>
    protected static void Gather(ComboData combo, List<PieceBase> pieces, float popTime)
    {
        foreach (var piece in pieces)
        {
            combo.AddToBlockList(piece.AssignedSpace);
            piece.Pop.SetFoldToPos(piece.AssignedSpace);
            piece.Pop.ShowPulse(true, popTime, false, false);
            piece.Look.SetDisabled(false);
        }
    }

    protected void Release(ComboData combo, float delay, float factor, float scale, Template? effect = null, ulong? damage = null)
    {
        combo.SetSpecialErase(false);
        combo.SetAllPieceDeleteEffect(effect ?? Effects.DeleteEffect);
        combo.Pulse.SetPulseTimer(delay + PulseAdd);
        combo.Pulse.SetPulsing(true);
        if (damage is { } sure) Beside(Hit(sure, delay));
        if (damage is not null || !Skill.Owner.IsPlayerSkill) return;
        combo.Score.SetSkillMultiplier(factor);
        Beside(Pay(combo, delay, scale));
    }

    /// <summary>Damage that no rule changes.</summary>
    protected IEnumerator<Wait?> Hit(ulong damage, float delay)
    {
        yield return Wait.Seconds(delay);
        Stage.View.Numbers.ShowScorePopup(Stage.Score.AddTotalDamageFixed(damage, true), Stage.BossPortrait.GetDisplayPos(), 1);
    }

    // Pieces that turn into others.

    protected float Change(List<PieceBase> pieces, Look look, Template? effect = null, Manner how = default, float later = 0) =>
        Change(pieces, _ => look, effect, how, later);

    /// <summary>Marks pieces; once the effects have played they change.</summary>
    /// <param name="lookOf">Null leaves a piece alone.</param>
    /// <returns>Seconds until they have.</returns>
    protected float Change(List<PieceBase> pieces, Func<PieceBase, Look?> lookOf, Template? effect = null, Manner how = default, float later = 0)
    {
        var changes = new List<(PieceBase Piece, Look Look)>();
        foreach (var piece in pieces)
            if (lookOf(piece) is { } look) changes.Add((piece, look));
        pieces = changes.ConvertAll(static c => c.Piece);
        var firsts = changes.FindAll(static c => c.Look.First is not null).ConvertAll(static c => (c.Piece, c.Look.First!));
        if (how.HasFlag(Manner.Together))
            foreach (var piece in pieces) piece.SetShapeOrder(0);
        var last = how.HasFlag(Manner.Plainly) ? 0 : how.HasFlag(Manner.Singly) ? Effects.PlayOnSpaces(pieces) : Effects.PlayOnPieces(pieces);
        Mark(pieces, effect);
        var delay = how.HasFlag(Manner.Suddenly) ? 0 : later + last + Effects.ClearLockInterval - (how.HasFlag(Manner.Early) ? BetweenLooks : 0);
        if (firsts.Count > 0) Beside(Land(delay - BetweenLooks, firsts));
        Beside(Land(delay, changes));
        return delay;
    }

    /// <summary>Without any warning.</summary>
    protected void ChangeAtOnce(List<PieceBase> pieces, Look look, float delay = 0) =>
        Beside(Land(delay, pieces.ConvertAll(p => (p, look))));

    protected void Mark(List<PieceBase> pieces, Template? effect = null)
    {
        foreach (var piece in pieces)
        {
            piece.Pop.SetSkillEraseTemplate(effect ?? Effects.ChangeEffect);
            if (Skill.Owner.IsPassiveSkill) continue;
            piece.Pop.ShowPulse(true, HoldTime, false, false);
            piece.Look.SetDisabled(false);
        }
    }

    /// <summary>Their mark goes, whatever became of them.</summary>
    protected static void Unmark(List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
        {
            piece.Pop.OverridePulseTime(0);
            piece.Pop.ShowPulse(false, 0, false, false);
        }
    }

    /// <summary>They are as grey as all others until the skill is over.</summary>
    protected static void Dim(List<PieceBase> pieces)
    {
        Unmark(pieces);
        foreach (var piece in pieces) piece.Look.SetDisabled(true);
    }

    // Pieces that slide.

    /// <summary>
    /// Step by step the movers go to the edge of the board, each past those that it may pass,
    /// and take the place of the next other piece.
    /// </summary>
    protected IEnumerator<Wait?> Slide(Vector2 direction, List<PieceBase> movers, Func<PieceBase, PieceBase, bool> passes)
    {
        // Movers that don't let one another pass would change places for ever.
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight); steps > 0 && SlideOnce(direction, movers, passes); steps--)
            yield return Wait.Seconds(SlideStep);
    }

    protected IEnumerator<Wait?> Slide(Vector2 direction, List<PieceBase> movers) => Slide(direction, movers, (_, other) => movers.Contains(other));

    /// <summary>The same within one frame.</summary>
    protected void SlideAtOnce(Vector2 direction, List<PieceBase> movers)
    {
        for (var steps = 2 * (Stage.Board.GridWidth + Stage.Board.GridHeight);
            steps > 0 && SlideOnce(direction, movers, (_, other) => movers.Contains(other));
            steps--)
        {
        }
    }

    /// <summary>Space by space the pieces change places with whatever is next to them, until something stops them.</summary>
    protected IEnumerator<Wait?> Shift(Vector2 direction, List<PieceBase> movers, Predicate<HexSpace> stops)
    {
        // Movers that don't stop one another would change places for ever.
        for (var steps = 2 * Math.Max(Stage.Board.GridWidth, Stage.Board.GridHeight); steps > 0 && ShiftOnce(direction, movers, stops); steps--)
            yield return Wait.Seconds(SlideStep);
    }

    /// <summary>All pieces that look so.</summary>
    protected List<PieceBase> FindAll(Predicate<PieceBase> test)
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

    private bool SlideOnce(Vector2 direction, List<PieceBase> movers, Func<PieceBase, PieceBase, bool> passes)
    {
        var hasMoved = false;
        foreach (var piece in movers)
        {
            if (piece.AssignedSpace is not { } own || !Stage.Hand.CanMoveSpace(own, false)) continue;
            var next = own;
            do next = Stage.Board.GetSpaceAt(next.Position + direction, true);
            while (next?.AssignedPiece is { } other && !HasPopped(other) && (!Stage.Hand.CanMoveSpace(next, false) || passes(piece, other)));
            if (next is null) continue;
            Swap(own, next);
            hasMoved = true;
        }
        return hasMoved;
    }

    private bool HasPopped(PieceBase piece) => piece.IsVoid && !Stage.Combos.IsInComboList(piece);

    private bool ShiftOnce(Vector2 direction, List<PieceBase> movers, Predicate<HexSpace> stops)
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

    private IEnumerator<Wait?> Pay(ComboData combo, float delay, float scale)
    {
        var position = Stage.BossPortrait.GetDisplayPos();
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => combo.Pulse.IsAllPulsingDone);
        if (combo.IsDone) yield break;
        Stage.Chain.AddComboCount(1, combo.GetCenterPos());
        combo.Score.ProcessScoreAndCoins(position, scale);
    }

    private IEnumerator<Wait?> Land(float delay, List<(PieceBase Piece, Look Look)> changes)
    {
        yield return Wait.Seconds(delay);
        foreach (var (piece, look) in changes)
        {
            // Thrown off the board meanwhile.
            if (piece.AssignedSpace is null) continue;
            // A bomb that a combo was about to leave goes over to another of its pieces.
            if (Skill.Owner.IsPassiveSkill && piece.IsBombReserve) Stage.Combos.GetAssignedCombo(piece.AssignedSpace)?.Bomb.ChangeBombPiece();
            Stage.Board.ReAssignPieceChara(piece, look.Chara, look.Type, false);
        }
        if (Skill.Owner.IsPlayerSkill) yield break;
        foreach (var model in Stage.View.Models.Take(2)) model?.PlayShake();
    }
}
