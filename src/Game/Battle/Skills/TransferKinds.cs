using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that turn pieces into those of a character or of a type. Some let others pop with it, or change what falls next.</summary>
internal sealed class TransferKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private const int MaxPicks = 3, MaxRepicks = 3;
    private const float SweepPause = 0.05f;

    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        // Areas.
        Transfer_RepickArea => Changes(TurnElsewhere(() => LookOf(ChangePieceType))),
        TransferAreaPanelTwice => Changes(TurnElsewhere(() => Both)),
        TransferAreaA_TransferAreaB => Changes(Turn(1, ShapeDataA, Changed), Turn(1, ShapeDataB, Effected)),
        TransferArea_4_Times_4_Others => Changes(TurnForHelpers()),
        TransferToPiece_TargetPieceArea => Changes(AimAtType(), Turn(ParamA, ShapeDataA, Changed, FirstLook)),
        Transfer_Area_Increment => Changes(Turn(1, GrownShape(), Changed)),
        Transfer_Area_Increment_Loop => Changes(Turn(1, NextShape(), Changed)),
        TransferTwice_LoopArea => Changes(Turn(1, NextShape(), Both)),
        Transfer_Multi_Area_Boost => Changes(TurnMoreAndMore()),
        Transfer_Touch_Area => Changes(TapAreas(area => Change(area, Changed))),
        Transfer_Memory => Changes(TurnRemembered()),

        // They keep what they are, but for one type.
        Transfer_Keep_PieceType => Changes(TurnEach(ParamA, ShapeDataA, Recoloured(p => p.PieceType.HasColor))),
        Transfer_Area_PieceColor => Changes(AimAtType(), TurnEach(ParamA, ShapeDataA, Recoloured(static _ => true))),
        Transfer_Type_PieceColor => Changes(
            AimAt(TypeOf(ParamC), TargetPieceType), TurnEach(ParamA, ShapeDataA, Recoloured(static _ => true, false)),
            AimAnew(), Then(() => TurnEach(ParamA - Rounds, ShapeDataA, Recoloured(static _ => true, false)))),

        // As many areas as the battle says.
        PoolEnemyPiece_Transfer => Changes(Collect(ParamC, found => Turn((int)ParamA + RoundUp(ParamB * found), ShapeDataA, Changed, FirstLook))),
        AddEnemyPiece_Transfer => Changes(
            Turn(Math.Min(ParamC, (int)ParamA + RoundUp(ParamB * Count(Enemy_And_Blank))), ShapeDataA, Changed, FirstLook, (int)ParamA)),
        Transfer_Count_Increment => Changes(Turn(GrownRounds, ShapeDataA, Changed)),
        Transfer_Count_Increment_Priority => Changes(
            Turn(GrownRounds, ShapeDataA, Changed), AimAtOthers(), Then(() => Turn(GrownRounds - Rounds, ShapeDataA, Changed))),
        Transfer_PowerUp_CountBaseOther => Changes(
            LineUp(() => [Aim.Find(Piece_Him_Excluding_Bomb)]), TurnSingles(ParamD, Effected, Effects.DeleteEffect),
            Then(() => Turn(Math.Max(ParamA - (int)(ParamB * Count(Piece_Me)), ParamC), ShapeDataA, Changed))),
        Transfer_Add_From_Combo => Changes(
            Turn(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, Changed, basis: (int)ParamA, pause: 0)),
        TransferTwice_AddFromJama => Changes(
            Turn(ParamA, ShapeDataA, Both), AimAnew(),
            Then(() => Turn(Math.Min(ParamC, RoundUp(ParamB * Count(Enemy_And_Blank))), ShapeDataA, Changed, FirstLook, 0))),
        Transfer_Subtract_Type => Changes(
            Turn(Math.Max(ParamD, (int)ParamA - Count(TypeOf(ParamC))), ShapeDataA, Both, basis: (int)ParamD, pause: 0.6f)),
        Transfer_Add_Type => Changes(TurnForEveryFew()),

        // One thing or the other.
        Transfer_Random_WithRate => IsLucky()
            ? Changes(Turn(ParamA, ShapeDataA, Changed with { First = LookOf(FindPiece((int)ETypeSelection.Me)) }))
            : Changes(Turn(ParamC, ShapeDataA, Effected with { First = LookOf(FindPiece((int)ETypeSelection.Him)) })),
        TransferRandom_Types => IsLucky()
            ? Changes(AimAt(TypeOf(ParamD), TargetPieceType), Turn(ParamA, ShapeDataA, Changed))
            : Changes(AimAt(TypeOf(ParamE), TargetPieceType), Turn(ParamC, ShapeDataB, Effected)),
        Transfer_Based_Off_State => Count(TypeOf(ParamC)) >= ParamD
            ? Changes(Turn(ParamA, ShapeDataA, Changed))
            : Changes(Turn(ParamB, ShapeDataB, Effected)),
        Transfer_Twice_Change_Sub => Changes(Turn(ParamA, ShapeDataA, Both), AimAtHelpers(), Then(() => Turn(ParamA - Rounds, ShapeDataA, Changed))),
        Transfer_Priority_Type_Double => Changes(Turn(ParamA, ShapeDataA, Changed), AimAtHelpers(), Then(() => Turn(ParamA - Rounds, ShapeDataA, Effected))),

        // Around pieces of one type first.
        TransferToPiece_ChangePieceArea => Changes(
            LineUp(ShapeDataA, FillVoids, [null]), TurnSingles(ParamA, Changed), Rest(Effects.ClearLockInterval), AimAnew(),
            LineUp(() => [OfLook(Changed)]), Now(() => Aim.All = [.. Aim.All.Except(OfLook(Changed))]), Around(int.MaxValue, ShapeDataA, Into(Effected), FillVoids)),
        TransferToPiece_PriorityArea => Erases(
            LineUp(ShapeDataA, FillVoids, null, Standard_Pieces_Totem), Around(ParamA, ShapeDataA, Into(Changed), FillVoids)),
        Transfer_Adjacent_PriorityType => Erases(
            LineUp(() => [Aim.Find(TypeOf(ParamA), TargetPieceType), Aim.Left]), Around(ParamB, ShapeDataA, Into(Both))),
        Transfer_Keep_PieceType_LongChain_Transfer_Prio => Erases(
            Calm(), TurnLongest(), AimAnew(), LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]),
            Now(() => Aim.All = [.. Aim.All.Union(Aim.Find(TypeOf(ParamD), TargetPieceType))]), Around(ParamA, ShapeDataA, Into(Both))),
        TransferArea_JammerAndSelf_OtherToSelf => Changes(TurnOwnAndOthers(1)),
        TransferArea_JammerAndSelf_OtherToSelf_Multi => Changes(TurnOwnAndOthers(ParamA)),

        // Single pieces change, then the areas around them pop.
        TransferToPiece_ExplodePiece => ErasesOpenly(ChangeSome(Changed), Explode(() => OfLook(Changed))),
        TransferToPiece_ExplodePieceCategory => ErasesOpenly(Calm(), ChangeSome(Changed), Explode(() => Some([.. OfLook(Changed).Union(Aim.Find(TypeOf(ParamC)))], ParamD))),
        TransferToPiece_ExplodeTargetType => ErasesOpenly(ChangeSome(Changed), Explode(() => Aim.Find(TypeOf(ParamC)))),
        TransferToPiece_Erase_SingleUse => ErasesOpenly(ChangeSome(Changed), BanForGood(Changed.Chara), Explode(() => OfLook(Changed))),
        TransferToPiece_Erase_BanChara => ErasesOpenly(ChangeSome(Changed), Ban(Changed.Chara), Explode(() => OfLook(Changed)), PlayOn(ParamC)),
        Transfer_BanReplace_Other_SingleUse => ErasesOpenly(ChangeSome(Last), BanForGood(Last.Chara), FavourForGood(Changed), Explode(OfLast)),
        Transfer_BanReplace_Other_SingleUse_RuchCancel => ErasesOpenly(
            ChangeSome(Last), BanForGood(Last.Chara), FavourForGood(Changed, true), Explode(OfLast)),
        EraseChara_AddSpawn_Time => ErasesOpenly(
            ChangeSome(Last), Ban(Last.Chara), Favour(Changed with { Type = null }, 1), Explode(OfLast), PlayOn(ParamC)),
        TransferToPiece_EraseArea => ErasesOpenly(ChangeFirsts(), Explode(() => Noted, ShapeDataB, true)),
        TransferToPiece_EraseArea_Num => ErasesOpenly(ChangeSome(Changed), Explode(OldFirst(OfLook(Changed)), atMost: (int)ParamC)),
        Spawn_Upto_Than_Erase => Erases(
            Then(() => TurnMissing((int)ParamA - Aim.Left.Count)), Then(() => PopAround(OwnTargets(), ShapeDataB, ParamB, Effects.LockOnInterval))),
        TransferAreaA_EraseAreaB => Erases(
            AimAt(TypeOf(ParamD), TargetPieceType), Turn(ParamA, ShapeDataA, Both), AimAnew(), Pop(ParamC, ShapeDataB, ParamB, 2)),

        // Some pop, others change.
        Erase_Near_Piece_Transfer_Area => ErasesOpenly(PopNearOrTurn()),
        ErasePriority_ThanChange => Erases(PopThenTurn(ParamC, ParamA)),
        ErasePriority_ThanChange_Boost => Erases(
            PopThenTurn(ParamD, (int)ParamA + Math.Max(0, (int)Math.Min(UsesBefore, ParamC - 1)) * (int)ParamE)),
        Erase_PriorityType_ChangeArea => Erases(PopLowestThenTurnAround()),
        Erase_Triple_Area_Change => Erases(PopOnForBoxes()),
        Erase_Than_DoubleTransfer => Erases(
            Pop(ParamA, ShapeDataA, ParamD, struck: RememberThose(Aim.Find(TypeOf(ParamB)).Union(Aim.Find(TypeOf(ParamC))))), BringBack(_ => Both)),
        Erase_Prio_Change_Prio => Erases(
            PopAt(TypeOf(ParamC), ParamA, ParamB, ParamB, RememberThose(Aim.Find(TypeOf(ParamC), TargetPieceType))), BringBack(_ => Changed)),

        // What falls next.
        TransferArea_Set_Additional_Spawn => Changes(Favour(Changed, ParamC), Turn(ParamA, ShapeDataA, Changed), PlayOn(ParamB)),
        TransferArea_SetReservePiece => Changes(Turn(ParamA, ShapeDataA, Changed), Reserve(Changed)),
        TransferArea_SetReserveEffPiece => Changes(Turn(ParamA, ShapeDataA, Changed), Reserve(Effected)),
        AutoChangeOverTime_AddSpawn => Changes(
            Favour(Effected, ParamC), TurnArrivals(ParamA, Changed), LineUp(ShapeDataA, FillVoids, [null]), TurnSingles(ParamA, Changed), PlayOn(ParamB)),
        Transfer_Add_StcikerPower => Changes(
            Now(() => Borrow(Stage.Loans.StickerBuffMult.Borrow(ParamD - 1))), Turn(ParamA, ShapeDataA, Changed), PlayOn(ParamC)),
        _ => null,
    };

    /// <summary>With every use more rounds, up to the last that still adds some.</summary>
    private int GrownRounds => (int)ParamA + (int)ParamB * Math.Clamp(UsesBefore, 0, Math.Max(0, (int)ParamC - 1));

    private Look Last => new(Stage.CharaList[^1], ChangePieceType);

    private bool IsLucky() => Skill.World.Random.NextSingle() <= ParamB;

    private List<PieceBase> OfLook(Look look) => FindAll(p => p.PieceType.IsSameAs(look.Chara, look.Type));

    private List<PieceBase> OfLast() => Aim.Find(Piece_Them).FindAll(p => p.CharaInfo == Last.Chara);

    private List<PieceBase> OwnTargets() => Aim.Find(Skill.SkillSet!.SkillTargetType, TargetPieceType);

    private List<PieceBase> Some(List<PieceBase> pieces, float count)
    {
        Aim.Trim(pieces, (int)count);
        return pieces;
    }

    private Func<List<PieceBase>> OldFirst(List<PieceBase> old) => () => [.. old, .. OfLook(Changed).Except(old)];

    private Action<List<PieceBase>, PieceBase, int> Into(Look look) => (area, _, _) => Change(area, look, null, look.First is null ? FirstLook : 0);

    private Func<PieceBase, Look?> Recoloured(Func<PieceBase, bool> isMeant, bool hasException = true) => piece =>
        !isMeant(piece) ? null
        : hasException && piece.PieceTypeData?.PieceTypeId == (int)ParamC ? new Look(Changed.Chara, EffectPieceType)
        : new Look(Changed.Chara, piece.PieceTypeData);

    private IEnumerator<Wait?> AimAtType() => Now(() => Aim.Left = [.. Aim.All.Intersect(Aim.OfType(TargetPieceType))]);

    /// <summary>Whoever isn't a target yet, and wasn't changed.</summary>
    private IEnumerator<Wait?> AimAtOthers()
    {
        yield return Settled;
        var before = Aim.All;
        Aim.At(Standard_Pieces_Totem);
        Aim.All.RemoveAll(before.Contains);
        Aim.Left.RemoveAll(before.Contains);
    }

    private IEnumerator<Wait?> AimAtHelpers()
    {
        yield return Settled;
        Aim.At(Piece_Them);
        Aim.Left.RemoveAll(Turned.Contains);
    }

    private IEnumerator<Wait?> BanForGood(PuzzleChara? chara) => Now(() =>
    {
        Stage.Queue.BanCharaSpawn(chara);
        if (Me is not null) Stage.Gauges.BanSkill(Me, true, false);
    });

    private IEnumerator<Wait?> FavourForGood(Look look, bool untilRush = false) => Now(() =>
    {
        Stage.Queue.AddExtraSpawn(look.Chara, null);
        if (untilRush) Skill.Hooks.Rush = () => Stage.Queue.RemoveExtraSpawn(look.Chara, null);
    });

    private IEnumerator<Wait?> Reserve(Look look) => Now(() =>
        Stage.Queue.SetSpawnList([.. Enumerable.Repeat(new SpawnChara(look.Chara, look.Type), Math.Max(0, (int)ParamB))]));

    /// <summary>An area that would fall on what was changed already is picked anew, but not for ever.</summary>
    private IEnumerator<Wait?> TurnElsewhere(Func<Look> deal)
    {
        var changed = new HashSet<HexSpace>();
        var allowed = 0;
        for (var i = 0; i < (int)ParamA; i++)
        {
            var overlap = int.MaxValue;
            for (var pick = 0; pick < MaxPicks && overlap > allowed; pick++)
            {
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
                overlap = Aim.Picked.Count(p => changed.Contains(p.AssignedSpace!));
            }
            allowed = Math.Max(0, overlap - 1);
            changed.UnionWith(Aim.Picked.Select(static p => p.AssignedSpace!));
            Change(Aim.Picked, deal());
            yield return LockOn;
        }
    }

    private IEnumerator<Wait?> TurnForHelpers()
    {
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD }.Index())
            yield return Do(Turn(1, shape, new Look(Stage.CharaList.ElementAtOrDefault((int)ECharaRank.Num + i), ChangePieceType)));
    }

    /// <summary>One more area for every few pieces of a kind.</summary>
    private IEnumerator<Wait?> TurnForEveryFew()
    {
        var more = (int)ParamD < 1 ? 0 : Count(TypeOf(ParamC)) / (int)ParamD;
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(more + 1).Index())
            yield return Do(Turn(1, shape, Changed, basis: i == 0 ? int.MaxValue : 0, extra: Effects.SpecialEffect));
    }

    /// <summary>Each use turns the last area into something better, or adds the next one.</summary>
    private IEnumerator<Wait?> TurnMoreAndMore()
    {
        var level = Math.Max(0, Math.Min(UsesBefore, (int)ParamE - 1));
        var (a, b, c, d) = (TypeAt(ParamA), TypeAt(ParamB), TypeAt(ParamC), TypeAt(ParamD));
        yield return Do(Turn(1, ShapeDataA, level < 1 ? a : Changed with { First = a }));
        if (level >= 2) yield return Do(Turn(1, ShapeDataB, level < 3 ? b : Effected with { First = b }));
        if (level >= 4) yield return Do(Turn(1, ShapeDataC, d with { First = c }));

        Look TypeAt(float id) => LookOf(FindPiece((int)id));
    }

    /// <summary>The places of earlier uses change again with every use; the first uses add some.</summary>
    private IEnumerator<Wait?> TurnRemembered()
    {
        var memory = Skill.Memory;
        var old = memory.Spaces.ToArray();
        for (var i = 0; i < (int)ParamA && Skill.SkillUseCount <= ParamC; i++)
        {
            yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            if (memory.Repicks < MaxRepicks && Aim.Picked.Exists(p => memory.Spaces.Contains(p.AssignedSpace!)))
            {
                memory.Repicks++;
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            }
            memory.Spaces.AddRange(Aim.Picked.Select(static p => p.AssignedSpace!));
        }
        Aim.Renew();
        yield return Do(TurnSpaces(memory.Spaces.Skip(old.Length), Effects.DeleteEffect));
        if (old.Length > 0) yield return Wait.Seconds(4 * Effects.LockOnInterval);
        yield return Do(TurnSpaces(old, null));
    }

    private IEnumerator<Wait?> TurnSpaces(IEnumerable<HexSpace> spaces, Platform.Templates.Template? effect)
    {
        foreach (var space in spaces.Reverse().ToArray())
        {
            if (FillVoids) Stage.Spawner.ReassignVoidPiece(space);
            if (space.AssignedPiece is not { } piece || !(piece.IsVoid || Aim.All.Contains(piece))) continue;
            List<PieceBase> one = [piece];
            Aim.KeepOffCombos(one);
            Change(one, Both, effect);
            yield return LockOn;
        }
    }

    private IEnumerator<Wait?> TurnMissing(int rounds)
    {
        Aim.At(Everything);
        return Turn(rounds, ShapeDataA, Changed);
    }

    /// <summary>The longest group changes hands, and keeps its types.</summary>
    private IEnumerator<Wait?> TurnLongest()
    {
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest || longest.list.Count < Stage.Rules.RuleMinBlockCount) yield break;
        var pieces = new List<PieceBase>();
        Stage.Board.HexToPieceList(pieces, longest.list);
        Change(pieces, p => new Look(Changed.Chara, p.PieceTypeData));
    }

    /// <summary>In each area the owner's pieces and the enemy's become something special, all others the owner's.</summary>
    private IEnumerator<Wait?> TurnOwnAndOthers(float rounds)
    {
        var centres = new HashSet<PieceBase>();
        for (var i = 0; i < (int)rounds; i++)
        {
            var special = Aim.Find(Piece_Me_ExcludeBomb).Union(Aim.Find(Piece_Enemy, TargetPieceType)).ToList();
            for (var pick = 0; pick <= MaxRepicks && (pick == 0 || (Aim.Picked.Count > 0 && centres.Contains(Aim.Picked[0]))); pick++)
            {
                Aim.Renew();
                Aim.Left = [.. Aim.Left.Union(special)];
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            }
            if (Aim.Picked.Count == 0) continue;
            centres.Add(Aim.Picked[0]);
            Change(Aim.Picked.FindAll(special.Contains), Effected with { First = new Look(Me, null) }, Effects.DeleteEffect);
            Change(Aim.Picked.FindAll(p => !special.Contains(p)), Changed);
            yield return Settled;
            yield return LockOn;
        }
    }

    private IEnumerator<Wait?> ChangeSome(Look look)
    {
        yield return Do(LineUp(ShapeDataA, FillVoids, Piece_All));
        yield return Do(TurnSingles(ParamA, look));
        yield return Do(Rest(2 * Effects.ClearLockInterval));
    }

    /// <summary>The first piece of each pick changes, and will be the middle of something.</summary>
    private IEnumerator<Wait?> ChangeFirsts()
    {
        Aim.At(Piece_All, TargetPieceType);
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            if (Aim.Picked.Count == 0) continue;
            Noted.Add(Aim.Picked[0]);
            Change([Aim.Picked[0]], Changed, null, FirstLook);
            yield return LockOn;
        }
        yield return Do(Rest(2 * Effects.ClearLockInterval));
    }

    private IEnumerator<Wait?> Explode(Func<List<PieceBase>> centres, Shape? shape = null, bool together = false, int atMost = int.MaxValue)
    {
        yield return Do(AimAnew());
        yield return Do(PopAround(centres(), shape ?? ShapeDataA, ParamB, SweepPause, together, atMost));
    }

    /// <summary>Pieces of one type pop; for each that is missing another piece changes.</summary>
    private IEnumerator<Wait?> PopThenTurn(float type, float count)
    {
        yield return Do(LineUp(ShapeDataA, FillVoids, TypeOf(type), null));
        yield return Do(PopSingles(count, ParamB));
        yield return Do(Then(() => TurnSingles((int)count - Taken, Changed)));
    }

    /// <summary>Areas around the skill's targets pop; around others they pop, too, and their surroundings change.</summary>
    private IEnumerator<Wait?> PopNearOrTurn()
    {
        var first = Aim.All;
        Aim.At(Everything);
        yield return Do(LineUp(() => [first, Aim.Left]));
        yield return Do(Around(ParamA, ShapeDataA, PopOrTurn));

        void PopOrTurn(List<PieceBase> area, PieceBase centre, int kind)
        {
            Burst(area, kind == 0 ? ParamB : ParamC);
            if (kind == 0) return;
            var around = Aim.Around(centre.AssignedSpace, ShapeDataB, FillVoids, Aim.All);
            Aim.KeepOffCombos(around);
            Aim.All.RemoveAll(around.Contains);
            Change(around, Changed, null, FirstLook);
        }
    }

    /// <summary>A box in the first area opens the second, one there the third. Then pieces change where it popped.</summary>
    private IEnumerator<Wait?> PopOnForBoxes()
    {
        var spaces = new List<HexSpace>();
        var areas = 0;
        foreach (var (shape, factor) in new[] { (ShapeDataA, ParamA), (ShapeDataB, ParamB), (ShapeDataC, ParamC) })
        {
            yield return Do(Aim.Pick(shape));
            var hasBox = Aim.Picked.Exists(static p => p.IsBoxType);
            spaces.AddRange(Aim.Picked.Select(static p => p.AssignedSpace!).Except(spaces));
            if (Aim.Picked.Count > 0) Burst(Aim.Picked, factor, effect: hasBox ? Effects.SpecialEffect : null, show: Effects.PlayOnSpaces);
            areas++;
            yield return Settled;
            if (!hasBox) break;
        }
        yield return Do(Popped());
        var pieces = spaces.Select(static s => s.AssignedPiece).OfType<PieceBase>().ToList();
        yield return Do(LineUp(() => [pieces]));
        yield return Do(TurnSingles((int)(ParamD * (areas - 1)) + (int)ParamE, Both));
    }

    /// <summary>The lowest pieces of a kind in each column pop with their areas, then others; around each that popped the board changes.</summary>
    private IEnumerator<Wait?> PopLowestThenTurnAround()
    {
        var (own, wanted) = (Aim.Left, Aim.Find(TypeOf(ParamD), TargetPieceType));
        own.RemoveAll(wanted.Contains);
        Aim.All = [.. Aim.All.Union(wanted)];
        Aim.Left = [.. wanted.GroupBy(static p => p.AssignedSpace!.X).Select(static column => column.MaxBy(static p => p.AssignedSpace!.Y)!)];
        var (isFirst, popped) = (true, new List<PieceBase>());
        for (var i = 0; i < (int)ParamA; i++)
        {
            isFirst &= Aim.Left.Count > 0;
            if (Aim.Left.Count == 0) Aim.Left = [.. own];
            yield return Do(Aim.Pick(ShapeDataA));
            if (Aim.Picked.Count == 0) continue;
            Burst(Aim.Picked, isFirst ? ParamC : ParamB, effect: isFirst ? Effects.SpecialEffect : null, show: Effects.PlayOnSpaces);
            popped.AddRange(Aim.Picked.Except(popped));
            yield return LockOn;
        }
        yield return Do(Popped());
        foreach (var piece in popped)
        {
            var around = Aim.Around(piece.AssignedSpace, ShapeDataB, FillVoids, Aim.All);
            Aim.KeepOffCombos(around);
            Change(around.FindAll(wanted.Contains), Both, Effects.SpecialEffect2);
            Change(around.FindAll(p => !wanted.Contains(p)), Changed);
            yield return LockOn;
        }
    }
}
