using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that belong to no other family. Most act on the enemy, the time or the gauges, or shoot at, shift, cover or copy pieces.</summary>
internal sealed class MiscellaneousSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const float GaugeSwapDelay = 0.25f, PauseAfterFever = 0.2f, TapPause = 0.05f, CopyInterval = 0.15f;

    private const float SecondsBeforeMove = 0.5f;

    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        Heal_Enemy => RunSteps([RunActionAsStep(HealEnemy)], false, ShortEndDelay, null),
        Paralyze_To_Enemy => RunSteps([RunActionAsStep(DelayEnemyAttack)], false, LongEndDelay, null),
        Pass_GameTime => RunEraseSteps(RunActionAsStep(ShortenBattleTime)),
        Shake_Screen => ShakeScreen(),

        Skill_Gauge_Change => ChargeSkillGauges(ofCost: true, 0, 1),
        Skill_Gauge_Change_Leader => ChargeSkillGauges(ofCost: true, 0),
        Skill_Gauge_Change_Sub => ChargeSkillGauges(ofCost: true, 1),
        Skill_Gauge_Change_Current => ChargeSkillGauges(ofCost: false, 0, 1),
        Skill_Gauge_Change_Leader_Current => ChargeSkillGauges(ofCost: false, 0),
        Skill_Gauge_Change_Sub_Current => ChargeSkillGauges(ofCost: false, 1),
        Swap_Leader_Sub_Skill => SwapSkillGauges(),

        Cancel_Player_Skill => CancelPlayerSkillStarts(),
        Boost_Totem => BoostNextFeverDamage(),
        Destroy_Adjacent_Pieces => ActOnPoppingCombos(AddNeighboursToCombo),
        Destroy_Return_Pieces => ActOnPoppingCombos(combo => Skill.StartRoutine(RestorePoppedPieceKinds(combo))),

        Shoot_Bullet => RunMoveSteps(ShootBullets()),
        Move_Spaces => RunSteps([MoveLines()], false, MinEndDelay, null),
        Cover_With_Texture => CoverAreas(),

        Copy_Panels_AtoB => RunChangeSteps(CopyPieces(static _ => false)),
        Copy_Panels_AtoB_Change => RunChangeSteps(CopyPieces(p => p.PieceType.IsExactSameAs(ChangedPieceKind.Chara, null))),
        Copy_Panels_AtoB_Change_Limit => RunChangeSteps(CopyPieces(p => p.PieceType.IsExactSameAs(ChangedPieceKind.Chara, null), (int)ParamA)),
        Copy_Panels_AtoB_Change_Special => RunChangeSteps(CopyPieces(p => p.PieceType.IsSameAs(ChangedPieceKind.Chara, ChangedPieceKind.Type))),
        Lower_Panels_And_Copy_AtoB => RunMoveSteps(
            DissolveFeverGroups(), RunActionAsStep(ConvertRandomAreas), WaitAfterSteps(SecondsBeforeMove), RunActionAsStep(Effects.PlayOnScreen),
            SlideToEdge(DownDirection, ChangedPieceKind), RefreshTargets(),
            CopyPieces(static _ => false)),
        _ => null,
    };

    private void HealEnemy()
    {
        Stage.Damage.HealBoss((ulong)Math.Max(0, ParamB * Stage.BossPortrait.MaxLife));
        Effects.PlayOnEnemy(Stage.BossPortrait.EffectPosition);
    }

    private void DelayEnemyAttack()
    {
        Stage.BossPortrait.Attacks.DelayAttack(ParamA);
        Effects.PlayOnEnemy(Stage.BossPortrait.EffectPosition);
    }

    private void ShortenBattleTime()
    {
        Stage.Clock.AddAttackTime(-ParamA);
        Effects.PlayOnPlayer((Stage.View.ClockView.TimeGauge?.Node ?? Stage.Node).WorldPosition);
    }

    private IEnumerator<Wait?> ShakeScreen()
    {
        Skill.AllowMovesFor(ParamA);
        PlayShake();
        for (var left = ParamA; left > 0; left -= Engine.GameDeltaTime)
        {
            if (Stage.View.IsShakeComplete()) PlayShake();
            yield return null;
        }
    }

    private void PlayShake()
    {
        switch ((int)ParamB)
        {
            case 0: Stage.View.PlayShakeWeak(); break;
            case 1: Stage.View.PlayShake(); break;
            case 2: Stage.View.PlayShakeStrong(); break;
        }
    }

    // Skills that change the gauges.

    /// <summary>
    /// Charges the gauges of the leader (0), the partner (1) or both. The gauge of a running skill stays as it is, so a skill never charges its own.
    /// The amount is a share of the full gauge if <c>ofCost</c> is set, or else of what the gauge holds now. A negative share drains the gauge.
    /// </summary>
    private IEnumerator<Wait?> ChargeSkillGauges(bool ofCost, params int[] slots)
    {
        foreach (var slot in slots)
            ChargeGauge(slot,
                ParamB * (ofCost ? Stage.Skills.GetPlayerSkill(slot)?.SkillActivateCount ?? 0 : Stage.Gauges.SkillCount[slot]));
        Skill.SetActiveSeconds(MinEndDelay);
        yield break;
    }

    /// <summary>Swaps how full the gauges of leader and partner are: if one was half full, the other is half full afterwards.</summary>
    private IEnumerator<Wait?> SwapSkillGauges()
    {
        var (main, sub) = (Stage.Skills.GetPlayerSkill(0)?.SkillActivateCount ?? 0, Stage.Skills.GetPlayerSkill(1)?.SkillActivateCount ?? 0);
        var (mainRate, subRate) = (GetChargeShare(Stage.Gauges.SkillCount[0], main), GetChargeShare(Stage.Gauges.SkillCount[1], sub));
        foreach (var slot in (int[])[0, 1]) Effects.PlayOnPlayer(GetTeamMemberWorldPosition(slot));
        yield return Wait.Seconds(GaugeSwapDelay);
        Stage.Gauges.SetSkillGauge(ECharaRank.Sub, mainRate * sub);
        Stage.Gauges.SetSkillGauge(ECharaRank.Main, subRate * main);
        yield return WaitBetweenSteps;
        Skill.SetActiveSeconds(MinEndDelay);
    }

    private static float GetChargeShare(float amount, int cost) => cost == 0 ? 0 : Math.Min(1, amount / cost);

    // Skills that last for a while.

    /// <summary>Cancels the player's skills as they start, for a while. After each cancelled one, others get through for some seconds.</summary>
    private IEnumerator<Wait?> CancelPlayerSkillStarts()
    {
        var restsUntil = 0d;
        Skill.AllowNormalInput = true;
        Skill.SetActiveSeconds(MinEndDelay);
        Skill.BattleHooks.OnAnySkillStart = other =>
        {
            if (!other.Info.IsPlayerSkill || Skill.World.Time < restsUntil) return;
            other.CancelSkill();
            Skill.StartRoutine(CoShowCancelled(other));
            restsUntil = Skill.World.Time + ParamC;
        };
        yield return StartStep(Stage.Clock.WaitForGameTime(ParamA, Skill, true));
    }

    /// <summary>Shows that another skill was cancelled. Waits until that skill has ended, because its cut-in would hide the effect.</summary>
    private IEnumerator<Wait?> CoShowCancelled(PuzzleSkillBase other)
    {
        yield return Wait.While(() => other.IsRunning);
        Effects.PlayOnPlayer(GetTeamMemberWorldPosition(other.CharaRank));
        Stage.View.Hud?.Announce("却下！");
    }

    /// <summary>Multiplies the damage of the groups of the next fever, or of the one that is running.</summary>
    private IEnumerator<Wait?> BoostNextFeverDamage()
    {
        Skill.SetActiveSeconds(ShortEndDelay);
        Skill.BattleHooks.OnComboPopStart = combo =>
        {
            if (combo.IsFollowUpCombo) combo.DamageCalculator.SetSkillMultiplier(ParamB);
        };
        Effects.PlayOnPlayer(GetTeamMemberWorldPosition(0));
        yield return Wait.Until(() => Stage.Fever.IsFollowUpTime || Skill.IsCancelSkill);
        yield return Wait.While(() => Stage.Fever.IsFollowUpTime && !Skill.IsCancelSkill);
        yield return Wait.Seconds(PauseAfterFever);
    }

    /// <summary>Runs an action on groups when they begin to pop, for some seconds of battle time or of a fever.</summary>
    private IEnumerator<Wait?> ActOnPoppingCombos(Action<ComboData> act)
    {
        Skill.BattleHooks.OnComboPopStart = act;
        Skill.AllowMovesFor(ParamA + LongEndDelay);
        yield return StartStep(Stage.Clock.WaitForGameTime(ParamA, Skill, true));
        // Hides the animation here, because a villain's skill might never reach its own end once the battle is over.
        Skill.MainAnimation.Hide();
        // A cancelled skill would otherwise stay active for the rest of its time, and the battle can't end while a player's skill is active.
        Skill.SetActiveSeconds(LongEndDelay);
    }

    private void AddNeighboursToCombo(ComboData combo)
    {
        combo.SetSkillChara(OwnerChara);
        combo.SetSkillCombo(true);
        combo.SetEnemyCombo(!Skill.Info.IsPlayerSkill);
        var neighbours = combo.BlockList.SelectMany(space => HexSpace.NeighbourOffsets.Select(side => Stage.Board.GetSpaceAt(space.Position + side)))
            .Select(static s => s?.AssignedPiece).OfType<PieceBase>()
            .Where(static p => p is { IsVisible: true, IsInFollowUpCombo: false }).Distinct().ToList();
        Picker.FilterAndDissolveFeverCombos(neighbours);
        foreach (var piece in neighbours)
        {
            piece.Pop.SetSkillEraseTemplate(Effects.DeleteEffect);
            combo.AddToBlockList(piece.AssignedSpace);
        }
        var all = combo.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
        // Clears the wave numbers that the pieces may still have from an earlier skill: they would delay the effects.
        foreach (var piece in all) piece.SetShapeOrder(0);
        Effects.PlayOnGroup(all);
    }

    private IEnumerator<Wait?> RestorePoppedPieceKinds(ComboData combo)
    {
        combo.SetEnemyCombo(!Skill.Info.IsPlayerSkill);
        var pieces = combo.BlockList.Select(static s => s.AssignedPiece).OfType<PieceBase>()
            .Select(static p => (Piece: p, p.CharaInfo, p.PieceTypeData)).ToList();
        yield return Wait.Until(() => combo.IsDone);
        // Pieces that are still there stay as they are: they may have become a bomb.
        pieces.RemoveAll(static p => !p.Piece.IsVoid);
        foreach (var (piece, chara, type) in pieces) Skill.StartRoutine(RestorePieceKind(piece, chara, type));
    }

    /// <summary>
    /// Waits until a popped piece is back on the board. Then gives it its old character and type, unless it has already joined a new group.
    /// </summary>
    private IEnumerator<Wait?> RestorePieceKind(PieceBase piece, PuzzleChara? chara, PieceTypeData? type)
    {
        // The board can finish filling up before the piece is back: columns in which a group is popping are left out.
        yield return Wait.Until(() => Stage.Spawner.SpawnState == ESpawnState.Wait && piece.AssignedSpace is not null);
        if (Stage.Combos.IsInComboList(piece)) yield break;
        piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
        Stage.Board.ReAssignPieceChara(piece, chara, type, false);
    }

    // Skills that shoot at, shift, cover or copy pieces.

    private IEnumerator<Wait?> ShootBullets()
    {
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            if (Picker.PickedPieces.Find(p => p.AssignedSpace!.Y == Stage.Board.GridHeight - 1) is not { } start) continue;
            RunInBackground(ShootBullet(start.AssignedSpace!));
            if (Skill.Info.SkillSet is { SkillRangeType: ESkillRangeType.Range_Tap }) yield return Wait.Seconds(TapPause);
        }
    }

    /// <summary>Shoots a bullet upwards. Where it is blocked it can turn aside, up to <c>ParamC</c> times. The pieces it hits pop together.</summary>
    private IEnumerator<Wait?> ShootBullet(HexSpace at)
    {
        var combo = StartEmptyCombo();
        var direction = UpDirection;
        AddToBulletCombo(combo, at.AssignedPiece!);
        for (var turns = (int)ParamC; ;)
        {
            yield return WaitBetweenRounds;
            if (GetNextSpace(at, direction) is { } next)
            {
                at = next;
                if (Stage.Combos.IsInComboList(at) || Stage.BoardInput.Holds(at.AssignedPiece)) continue;
                if (at.AssignedPiece is { } piece) AddToBulletCombo(combo, piece);
                else combo.AddToBlockList(at);
            }
            else if (turns-- > 0 && PickPerpendicularDirection(at, direction) is { } aside) direction = aside;
            else break;
        }
        var delay = Effects.ClearLockInterval;
        combo.PopScheduler.SetAllPiecePulseTime(delay - PopToDamageTime);
        Effects.PlayOnEnemy(Stage.BossPortrait.GetDisplayPos(), delay);
        LetComboPop(combo, delay, ParamB, 1);
        Stage.Spawner.SetStopSpawnTimer(delay + Stage.Skills.PostSkillSpawnPause);
        yield return Wait.Seconds(delay + PopToDamageTime);
    }

    private void AddToBulletCombo(ComboData combo, PieceBase piece)
    {
        // Clears the wave number that the piece may still have: it would delay the effect.
        piece.SetShapeOrder(0);
        Effects.PlayOnGroup([piece]);
        AddToCombo(combo, [piece], IndefiniteSeconds);
    }

    private HexSpace? GetNextSpace(HexSpace space, Vector2 direction) =>
        Stage.Board.GetSpaceAt(space.Position + direction) is { AssignedPiece: not { IsElementalType: true } } next ? next : null;

    private Vector2? PickPerpendicularDirection(HexSpace space, Vector2 direction)
    {
        var side = new Vector2(direction.Y, direction.X) * (Skill.World.Random.Next(2) == 0 ? 1 : -1);
        return GetNextSpace(space, side) is not null ? side : GetNextSpace(space, -side) is not null ? -side : null;
    }

    /// <summary>Shifts the pieces of whole rows or columns. The piece at one end moves past the others to the opposite end.</summary>
    private IEnumerator<Wait?> MoveLines()
    {
        for (var i = 0; i < (int)ParamC; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            if (Picker.PickedPieces.Count < 2) continue;
            var (first, second) = (Picker.PickedPieces[0].AssignedSpace!, Picker.PickedPieces[1].AssignedSpace!);
            var line = Stage.Board.GetRowList(first, (first.X != second.X ? Vector2.UnitX : Vector2.UnitY) * (ParamA > 0 ? 1 : -1));
            var pieces = line.ConvertAll(static s => s.AssignedPiece);
            Picker.UnpickedTargets.RemoveAll(pieces.Contains);
            yield return Wait.Seconds(Effects.PlayOnGroup([.. pieces.OfType<PieceBase>()]));
            for (var move = 0; move < (int)ParamB; move++)
            {
                // Reads the line again for each move, as pieces may have fallen since the last one. Gaps move along with the pieces.
                pieces = line.ConvertAll(static s => s.AssignedPiece);
                foreach (var space in line) space.SetPiece(null);
                for (var k = 0; k < pieces.Count; k++) line[(k + 1) % line.Count].SetPiece(pieces[k]);
                yield return WaitBetweenRounds;
            }
            yield return WaitBetweenSteps;
        }
    }

    /// <summary>
    /// Covers areas, one after the other. Pieces that are still covered after some seconds become random new ones. Meanwhile the battle continues.
    /// </summary>
    private IEnumerator<Wait?> CoverAreas()
    {
        Skill.SetActiveSeconds(ShortEndDelay);
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA));
            if (Picker.PickedPieces.Count == 0) continue;
            var pieces = Picker.PickedPieces;
            yield return Wait.Seconds(Effects.PlayOnGroup(pieces));
            foreach (var piece in pieces)
            {
                piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
                if (Effects.ChangeEffect is null) piece.View.PlayChangeEffect(1);
                else piece.Pop.PlaySkillEraseEffect();
                piece.SetPanelTimer(ParamC);
                Effects.CoverPiece(piece);
            }
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Changes the areas around a few random pieces. A piece that has changed in the area of another gets no area of its own.</summary>
    private void ConvertRandomAreas()
    {
        var (centres, all) = (Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType), Picker.FindTargets(ESkillTargetType.Everything));
        Picker.RemoveRandomDownTo(centres, (int)ParamA);
        while (centres.Count > 0)
        {
            var area = Picker.FindPiecesInShape(Picker.TakeRandomPiece(centres).AssignedSpace, ShapeDataC, FillVoids, all);
            Picker.FilterAndDissolveFeverCombos(area);
            centres.RemoveAll(area.Contains);
            ChangeAtOnce(area, ChangedPieceKind);
        }
    }

    /// <summary>
    /// Copies pieces from one area into another. The spaces of both areas are numbered: each piece is copied to the spaces with the same number.
    /// </summary>
    /// <param name="isSpecial">Selects pieces whose copies get the type <see cref="SkillParameters.EffectPieceType"/>.</param>
    /// <param name="atMost">How many pieces can have such copies. If set, these copies appear one after the other. Null means all pieces.</param>
    private IEnumerator<Wait?> CopyPieces(Predicate<PieceBase> isSpecial, int? atMost = null)
    {
        yield return StartStep(Picker.PickNextPieces(ShapeDataA));
        var sources = Picker.PickedPieces.ConvertAll(static p =>
            (Piece: p, Order: p.ShapeOrder, Kind: new PieceKind(p.CharaInfo, p.PieceTypeData)));
        Stage.Board.GetPieceList(Picker.UnpickedTargets, true);
        yield return StartStep(Picker.PickNextPieces(ShapeDataB, FillVoids));
        var copies = Picker.PickedPieces.ConvertAll(static p => (Piece: p, Order: p.ShapeOrder));
        sources.RemoveAll(a => !copies.Exists(b => b.Order == a.Order));
        copies.RemoveAll(b => !sources.Exists(a => a.Order == b.Order));
        Effects.PlayOnGroup(sources.ConvertAll(static a => a.Piece));
        Effects.PlayDuringPieceCopying();
        foreach (var (piece, order, _) in sources)
            piece.Pop.ShowPulsePrepare(Effects.ShapeOrderInterval * order, true, IndefiniteSeconds, false, false);
        yield return Wait.Seconds(sources.Select(a => Effects.ShapeOrderInterval * a.Order).DefaultIfEmpty().Max()
            + Effects.LockOnInterval + Effects.ClearLockInterval);
        var found = 0;
        foreach (var (source, order, kind) in sources)
        {
            var becomesOther = isSpecial(source) && !(found >= atMost);
            if (becomesOther) found++;
            var pieces = copies.FindAll(b => b.Order == order).ConvertAll(static b => b.Piece);
            foreach (var piece in pieces) piece.Pop.SetSkillEraseTemplate(Effects.ChangeEffect);
            ChangeAtOnce(pieces, becomesOther ? kind with { Type = EffectPieceType } : kind,
                becomesOther && atMost is not null ? found * CopyInterval : 0);
        }
        yield return UntilBackgroundWorkEnds;
        if (atMost is not null) yield return WaitBetweenSteps;
        Unmark(sources.ConvertAll(static a => a.Piece));
    }
}
