using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>
/// The steps of which most kinds are made. A step that finds no piece passes at once. What one step has found others can use: the pieces
/// noted or remembered, and the queue of single pieces and centres.
/// </summary>
internal abstract class SkillSteps(PuzzleSkillBase skill) : PieceWork(skill)
{
    private const float BasePause = 0.4f, ArrivalPause = 0.4f;

    private readonly List<(PieceBase Piece, Look Look)> remembered = [];
    private List<PieceBase>[] queue = [];

    /// <summary>The first list of the queue is served as it stands; otherwise chance decides who is next.</summary>
    private bool isFirstInOrder;

    /// <summary>Pieces of a wanted kind that popped.</summary>
    protected List<PieceBase> Noted { get; } = [];

    /// <summary>Single pieces taken from the queue so far, and areas that had pieces to turn.</summary>
    protected int Taken { get; private set; }

    protected int Rounds { get; private set; }

    /// <summary>The pieces of those areas.</summary>
    protected HashSet<PieceBase> Turned { get; } = [];

    /// <summary>Those that the player has tapped.</summary>
    protected List<PieceBase> Chosen { get; } = [];

    protected int UsesBefore => Skill.SkillUseCount - 1;

    protected static ESkillTargetType TypeOf(float number) => (ESkillTargetType)(int)number;

    protected static int RoundUp(float number) => (int)MathF.Ceiling(number);

    protected int Count(ESkillTargetType type) => Aim.Find(type).Count;

    /// <summary>The area of this use: the next one with every use, up to the last.</summary>
    protected Shape? GrownShape() => ShapeAt(Math.Min(UsesBefore, (int)ParamC - 1));

    /// <summary>The same, from the beginning after the last.</summary>
    protected Shape? NextShape() => ShapeAt((int)ParamC == 0 ? UsesBefore : UsesBefore % (int)ParamC);

    // Areas.

    /// <summary>Round by round the pieces of an area pop, each time as a combo.</summary>
    /// <param name="basis">So many rounds look plainer than those that were earned, which begin after a pause.</param>
    /// <param name="struck">Sees the pieces of each round before they pop.</param>
    /// <param name="aim">Looks for targets anew before each round.</param>
    protected IEnumerator<Wait?> Pop(
        float rounds, Shape? shape, float factor, float scale = 1, int basis = 0, float pause = BasePause,
        Action<List<PieceBase>>? struck = null, Template? effect = null, Action? aim = null, Manner how = default)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            aim?.Invoke();
            yield return Do(Aim.Pick(shape, insists: how.HasFlag(Manner.Insists)));
            if (Aim.Picked.Count == 0 && !how.HasFlag(Manner.Waits)) continue;
            struck?.Invoke(Aim.Picked);
            Burst(Aim.Picked, factor, scale, i < basis ? Effects.ChangeEffect : effect);
            yield return Do(Between(how));
            if (i + 1 == basis) yield return Wait.Seconds(pause);
        }
    }

    /// <summary>The same, but the board fills up in between.</summary>
    protected IEnumerator<Wait?> PopAndRefill(float rounds, Shape? shape, float factor)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            yield return Do(Pop(1, shape, factor));
            if (Aim.Picked.Count > 0 && i + 1 < (int)rounds) yield return Do(Refill());
        }
    }

    /// <summary>Round by round the pieces of an area turn into others.</summary>
    protected IEnumerator<Wait?> Turn(
        float rounds, Shape? shape, Look look, Manner how = default, int basis = int.MaxValue, float pause = BasePause,
        Template? extra = null, ESkillRangeType range = ESkillRangeType.None, Action? aim = null) =>
        TurnEach(rounds, shape, _ => look, how, basis, pause, extra, range, aim);

    /// <param name="lookOf">Null leaves a piece alone.</param>
    /// <param name="extra">What the earned rounds look like.</param>
    protected IEnumerator<Wait?> TurnEach(
        float rounds, Shape? shape, Func<PieceBase, Look?> lookOf, Manner how = default, int basis = int.MaxValue, float pause = BasePause,
        Template? extra = null, ESkillRangeType range = ESkillRangeType.None, Action? aim = null)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            aim?.Invoke();
            yield return Do(Aim.Pick(shape, FillVoids, range, how.HasFlag(Manner.Insists)));
            if (Aim.Picked.Count == 0 && how.HasFlag(Manner.Skips)) continue;
            Change(Aim.Picked, lookOf, i < basis ? null : extra ?? Effects.DeleteEffect, how);
            if (Aim.Picked.Count > 0) Rounds++;
            Turned.UnionWith(Aim.Picked);
            yield return Do(Between(how));
            if (i + 1 == basis) yield return Wait.Seconds(pause);
        }
    }

    /// <summary>Pieces of one type draw the areas to them, and count more, while there are any.</summary>
    protected IEnumerator<Wait?> PopAt(
        ESkillTargetType type, float rounds, float factor, float otherFactor, Action<List<PieceBase>>? struck = null,
        bool refills = false, Manner how = default)
    {
        for (var i = 0; i < (int)rounds; i++)
        {
            Aim.Renew();
            // What the last round has struck still lies there.
            var first = Aim.Find(type, TargetPieceType).FindAll(p => !Stage.Combos.IsInNormalComboList(p));
            if (first.Count > 0) Aim.Left = first;
            else Aim.Left.RemoveAll(Stage.Combos.IsInNormalComboList);
            yield return Do(Pop(1, ShapeDataA, first.Count > 0 ? factor : otherFactor, struck: struck, how: how));
            if (refills && Aim.Picked.Count > 0 && i + 1 < (int)rounds) yield return Do(Refill());
        }
    }

    // Single pieces, and areas around them.

    /// <summary>Lines up the pieces of an area that are of certain kinds, one kind after the other. No kind means the skill's own targets.</summary>
    protected IEnumerator<Wait?> LineUp(Shape? shape, bool fillVoids, params ESkillTargetType?[] kinds)
    {
        var groups = new List<List<PieceBase>>();
        var all = new List<PieceBase>();
        foreach (var kind in kinds)
        {
            if (kind is { } type) Aim.At(type, TargetPieceType);
            else Aim.Renew();
            // Empty spaces don't come before pieces.
            yield return Do(Aim.Pick(shape, fillVoids && (kind is null || kinds.Length == 1)));
            groups.Add(Aim.Picked.FindAll(p => !groups.Exists(g => g.Contains(p))));
            all.AddRange(Aim.All.Except(all));
        }
        Aim.All = all;
        queue = [.. groups];
    }

    /// <summary>Whoever stands first in the first list of the queue comes first.</summary>
    protected IEnumerator<Wait?> KeepOrder() => Now(() => isFirstInOrder = true);

    /// <summary>Lines up these, one list after the other.</summary>
    protected IEnumerator<Wait?> LineUp(Func<List<PieceBase>[]> lists) => Now(() =>
    {
        queue = lists();
        for (var i = 1; i < queue.Length; i++) queue[i] = queue[i].FindAll(p => !queue.Take(i).Any(g => g.Contains(p)));
    });

    /// <summary>Pieces of the queue pop one by one.</summary>
    /// <param name="first">What is shown on those of the first kind.</param>
    /// <param name="factors">Of each kind that was lined up. Kinds without a factor stay.</param>
    protected IEnumerator<Wait?> PopSingles(float count, Func<List<PieceBase>, float> first, params float[] factors)
    {
        for (var i = 0; i < (int)count && TakeNext(factors.Length) is var (piece, kind); i++)
        {
            Burst([piece], factors[kind], show: kind == 0 ? first : Effects.PlayOnSpaces);
            yield return LockOn;
        }
    }

    /// <summary>Pieces of the queue turn into others one by one.</summary>
    protected IEnumerator<Wait?> TurnSingles(float count, Look look, Manner how = default, Template? effect = null, float? pause = null)
    {
        for (var i = 0; i < (int)count && TakeNext() is var (piece, _); i++)
        {
            Change([piece], look, effect, how);
            yield return pause is { } seconds ? Wait.Seconds(seconds) : Do(Between(how));
        }
    }

    /// <summary>The same, until so many have turned with those that arrived meanwhile.</summary>
    protected IEnumerator<Wait?> TurnUpTo(float most, Look look, Manner how)
    {
        while (Taken < (int)most && Array.Exists(queue, static kind => kind.Count > 0)) yield return Do(TurnSingles(1, look, how));
    }

    /// <summary>Around pieces of the queue something happens to an area.</summary>
    /// <param name="act">Gets the pieces, their centre and its kind.</param>
    protected IEnumerator<Wait?> Around(
        float rounds, Shape? shape, Action<List<PieceBase>, PieceBase, int> act, bool fillVoids = false, Manner how = default)
    {
        for (var i = 0; i < (int)rounds && TakeNext() is var (centre, kind); i++)
        {
            var area = Aim.Around(centre.AssignedSpace, shape, fillVoids, Aim.All);
            Aim.KeepOffCombos(area);
            if (area.Count == 0) continue;
            act(area, centre, kind);
            yield return Do(Between(how));
        }
    }

    /// <summary>An area pops around each of the centres in turn. One that has popped with an earlier one has had its turn.</summary>
    /// <param name="together">Centres also pop with their neighbours.</param>
    protected IEnumerator<Wait?> PopAround(
        List<PieceBase> centres, Shape? shape, float factor, float pause, bool together = false, int atMost = int.MaxValue)
    {
        foreach (var centre in centres.Take(atMost))
        {
            if (centre.AssignedSpace is not { } space || Stage.Combos.GetAssignedCombo(space) is not null) continue;
            var area = Aim.Around(space, shape, false, Aim.All);
            if (!together) area.RemoveAll(p => p != centre && centres.Contains(p));
            Aim.KeepOffCombos(area);
            if (area.Count == 0) continue;
            Burst(area, factor);
            yield return Wait.Seconds(pause);
        }
    }

    // What popped.

    /// <summary>Counts the pieces of a kind that a round strikes.</summary>
    protected Action<List<PieceBase>> Note(List<PieceBase> wanted) =>
        struck => Noted.AddRange(struck.Where(p => wanted.Contains(p) && !Noted.Contains(p)));

    protected Action<List<PieceBase>> RememberThose(IEnumerable<PieceBase> wanted) => struck => Remember([.. struck.Intersect(wanted)]);

    protected void Remember(List<PieceBase> pieces)
    {
        foreach (var piece in pieces)
            if (!piece.IsVoid && !remembered.Exists(r => r.Piece == piece)) remembered.Add((piece, new Look(piece.CharaInfo, piece.PieceTypeData)));
    }

    /// <summary>What the steps so far have erased is gone.</summary>
    protected IEnumerator<Wait?> Popped()
    {
        yield return Settled;
        yield return Wait.Until(() => Combos.TrueForAll(static c => c.IsDone));
        Combos.Clear();
    }

    /// <summary>The pieces that were remembered and have popped come back, as something else.</summary>
    /// <param name="share">So many of them.</param>
    protected IEnumerator<Wait?> BringBack(Func<PieceBase, Look> lookOf, float share = 1, Template? effect = null)
    {
        yield return Do(Popped());
        var gone = FindGone();
        Aim.Trim(gone, RoundUp(share * gone.Count));
        Change(gone, lookOf, effect, Manner.Together);
        yield return Settled;
        Dim(gone);
    }

    /// <summary>As it was when it was remembered.</summary>
    protected Look FormerLook(PieceBase piece) => remembered.Find(r => r.Piece == piece).Look;

    /// <summary>The remembered pieces that nobody has dealt anew since they popped.</summary>
    protected List<PieceBase> FindGone() => [.. remembered.Select(static r => r.Piece).Where(static p => !IsThere(p))];

    protected static bool IsThere(PieceBase piece) => piece is { IsVoid: false, IsVisible: true };

    // Time.

    /// <summary>What has to be known first is worked out when its turn comes.</summary>
    protected IEnumerator<Wait?> Then(Func<IEnumerator<Wait?>> step)
    {
        yield return Settled;
        yield return Do(step());
    }

    protected IEnumerator<Wait?> Rest(float seconds)
    {
        yield return Settled;
        yield return Wait.Seconds(seconds);
    }

    protected IEnumerator<Wait?> AimAt(ESkillTargetType type, PieceTypeData? also = null, bool fits = true) => Now(() => Aim.At(type, also, fits));

    protected IEnumerator<Wait?> AimAnew() => Settle(Aim.Renew);

    /// <summary>What has turned waits for the end of the skill like all others.</summary>
    protected IEnumerator<Wait?> Grey() => Settle(() => Dim([.. Turned]));

    /// <summary>Before the next step, without waiting for the last one to land.</summary>
    protected IEnumerator<Wait?> Pause(float? seconds = null)
    {
        yield return Wait.Seconds(seconds ?? Effects.LockOnInterval);
    }

    /// <summary>When all has landed one has a moment to look at it.</summary>
    protected IEnumerator<Wait?> Breath() => Rest(Effects.ClearLockInterval);

    protected IEnumerator<Wait?> LongBreath() => Rest(2 * Effects.ClearLockInterval);

    /// <summary>Fills the board in the middle of the skill, and aims anew.</summary>
    protected IEnumerator<Wait?> Refill()
    {
        yield return Do(Popped());
        LetSpawn(0);
        Stage.Spawner.StartSpawnMode();
        yield return null;
        yield return Wait.Until(() => Stage.Board.AllPiecesStable() && !Stage.Spawner.IsSpawning);
        Stage.Board.SetAllDisabled(true);
        StopSpawn();
        Aim.Renew();
    }

    /// <summary>While the player goes on, the enemy's and blank pieces that come are counted.</summary>
    protected IEnumerator<Wait?> Collect(float seconds, Func<int, IEnumerator<Wait?>> then)
    {
        var found = 0;
        Skill.Hooks.NewPiece = piece => found += Aim.Find(ESkillTargetType.Enemy_And_Blank).Contains(piece) ? 1 : 0;
        yield return Do(PlayOn(seconds));
        Skill.Hooks.NewPiece = null;
        Aim.Renew();
        yield return Do(then(found));
    }

    /// <summary>Targets that come while the skill works change, too, no more than so many with those of the queue.</summary>
    protected IEnumerator<Wait?> TurnArrivals(float atMost, Look look) => Now(() => Skill.Hooks.NewPiece = piece =>
    {
        if (Taken >= (int)atMost || piece.PieceType.IsSameAs(look.Chara, look.Type)) return;
        if (!Aim.Find(Skill.Owner.SkillSet!.SkillTargetType, TargetPieceType).Contains(piece)) return;
        Taken++;
        Beside(TurnArrival(piece, look));
    });

    /// <summary>Time stands while taps choose pieces of the first area.</summary>
    protected IEnumerator<Wait?> TapPieces()
    {
        var choosable = Aim.Around(
            Stage.Board.GetSpaceAt(default, true), ShapeDataA, false, Aim.Find(Skill.Owner.SkillSet!.SkillTargetType, TargetPieceType));
        var still = StandStill();
        Stage.Combos.ResetAllFollowUpCombos();
        Skill.LetPlay(ParamC);
        Skill.ControlDisableState = Skill.DisableTapPiece = true;
        foreach (var piece in Stage.Board.PieceList) Offer(piece, choosable.Contains(piece));
        var look = new FirstLook();
        look.Begin();
        Skill.Hooks.Touch = (piece, _) =>
        {
            Stage.Hint.HideHint(true);
            Stage.Hand.CancelDrag();
            // A finger that slides on chooses nothing more, and the tap that has sent the cut-in away nothing yet.
            if (!look.IsPressed || !choosable.Contains(piece) || Chosen.Contains(piece)
                || piece.AssignedSpace?.IsPieceNearSpace() != true || Stage.Combos.IsInComboList(piece))
                return;
            Chosen.Add(piece);
            piece.Look.PlaySpecialPieceEffect(null);
            piece.Pop.ShowPulse(true, HoldTime, false, false);
        };
        for (var left = ParamC;
            left > 0 && Chosen.Count < Math.Min((int)ParamA, choosable.Count) && !Skill.IsCancelSkill;
            left -= Engine.GameDeltaTime)
        {
            Skill.ShowTimeLeft(left);
            yield return null;
        }
        Skill.Hooks.Touch = null;
        Skill.AllowNormalInput = Skill.DisableTapPiece = false;
        Skill.SetEffectTime(HoldTime);
        Stage.Hand.CancelDrag();
        still.Dispose();
        foreach (var piece in choosable) piece.Look.PlaySpecialPieceEffect(null);
        Unmark(Chosen);
    }

    /// <summary>The second area around a chosen piece, whatever lies there.</summary>
    protected List<PieceBase> AreaOf(PieceBase chosen)
    {
        var area = Aim.Around(chosen.AssignedSpace, ShapeDataB, FillVoids, null);
        Aim.KeepOffCombos(area);
        return area;
    }

    protected IEnumerator<Wait?> ShowEnding()
    {
        Skill.During.Hide();
        Skill.Owner.PlayCharaSound(SoundId.SE_Skill_end);
        Skill.Owner.PlayCharaVoice(SoundId.V_SkillEnd, false);
        if (!Skill.Ending.Show()) yield break;
        yield return Wait.Until(() => Skill.Ending.IsDone);
        Skill.Ending.Hide();
    }

    // Moves.

    /// <summary>Groups of a fever give their pieces up before these move.</summary>
    protected IEnumerator<Wait?> Calm() => Now(() =>
    {
        Stage.Combos.ResetAllFollowUpCombos();
        Aim.KeepOffCombos(Aim.Left);
    });

    /// <summary>All pieces that look so gather at an edge.</summary>
    protected IEnumerator<Wait?> Gather(Vector2 direction, Look look) =>
        Then(() => Slide(direction, FindAll(p => p.PieceType.IsSameAs(look.Chara, look.Type))));

    private IEnumerator<Wait?> Between(Manner how)
    {
        if (how.HasFlag(Manner.Settles)) yield return Settled;
        if (!how.HasFlag(Manner.Rushes)) yield return LockOn;
    }

    private void Offer(PieceBase piece, bool isChoosable)
    {
        piece.Look.SetDisabled(!isChoosable);
        if (isChoosable) piece.Look.PlaySpecialPieceEffect(Effects.Mark);
    }

    // Nobody can match the piece until it has changed.
    private IEnumerator<Wait?> TurnArrival(PieceBase piece, Look look)
    {
        List<PieceBase> free = [piece];
        Aim.KeepOffCombos(free);
        if (free.Count == 0) yield break;
        var hold = Stage.Combos.GetAvailableComboData();
        hold.Reset();
        hold.AddToBlockList(piece.AssignedSpace);
        hold.SetSpecialChange(true);
        yield return Wait.Seconds(BetweenLooks + Change([piece], look, null, Manner.Singly, ArrivalPause));
        hold.SetSpecialChange(false);
        hold.CancelCombo();
    }

    private Shape? ShapeAt(int use) => use switch { 1 => ShapeDataB, 2 => ShapeDataC, 3 => ShapeDataD, 4 => ShapeDataE, _ => ShapeDataA };

    private (PieceBase Piece, int Kind)? TakeNext(int kinds = int.MaxValue)
    {
        for (var i = 0; i < Math.Min(kinds, queue.Length); i++)
        {
            if (queue[i].Count == 0) continue;
            Taken++;
            return (i == 0 && isFirstInOrder ? SkillAim.TakeFirst(queue[i]) : Aim.TakeAny(queue[i]), i);
        }
        return null;
    }
}
