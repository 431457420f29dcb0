/*
 * Turns a skill type into the sequence of steps that changes, pops or queues pieces, or into null
 * for a type without an entry here. Find lists the steps, and Changes, Erases, ErasesOpenly,
 * ErasesFor or Act joins them into one routine. The iterator methods below supply many of these
 * steps; their bodies start only when the routine reaches them. Steps hand results on through
 * shared state, mainly Aim.All, Aim.Left and Aim.Picked, but also Turned, Noted, Chosen, Taken and
 * Rounds. Their order therefore matters: a step that aims or lines up has to come before the one
 * that picks from it.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that turn pieces into those of a character or of a type. Some also pop pieces, or change which pieces fall next.</summary>
internal sealed class TransferKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    /// <summary>
    /// MaxPicks counts the first try, so it means three picks in total. MaxRepicks counts only the
    /// further tries, so TurnOwnAndOthers can pick four times in a round.
    /// </summary>
    private const int MaxPicks = 3, MaxRepicks = 3;

    /// <summary>
    /// Arguments outside a lambda are worked out while this runs, before any step starts.
    /// Transfer_Add_From_Combo thus fixes its rounds from the combo count at that moment: with
    /// ParamA 2, ParamC 0.5, ParamD 6 and 7 combos, it is Min(6, 2 + 3) = 5. A value that depends
    /// on an earlier step has to sit in a lambda, as in Then(() =&gt; Turn(ParamA - Rounds, ...)).
    /// Without it, Rounds would be read before the first Turn had run.
    /// </summary>
    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        // Skills that change whole areas.
        Transfer_RepickArea => Changes(TurnElsewhere(() => LookOf(ChangePieceType))),
        TransferAreaPanelTwice => Changes(TurnElsewhere(() => Both)),
        TransferAreaA_TransferAreaB => Changes(Turn(1, ShapeDataA, Changed), Turn(1, ShapeDataB, Effected)),
        TransferArea_4_Times_4_Others => Changes(TurnForHelpers()),
        TransferToPiece_TargetPieceArea => Changes(AimAtType(), Turn(ParamA, ShapeDataA, Changed, Skips | Early | Settles)),
        Transfer_Area_Increment => Changes(Turn(1, GrownShape(), Changed)),
        Transfer_Area_Increment_Loop => Changes(Turn(1, NextShape(), Changed)),
        TransferTwice_LoopArea => Changes(Turn(1, NextShape(), Both)),
        Transfer_Multi_Area_Boost => Changes(TurnMoreAndMore()),
        Transfer_Touch_Area => Changes(TapPieces(), TurnChosen()),
        Transfer_Memory => Changes(TurnRemembered()),

        // Skills that give pieces to another character. The pieces keep their type, with one type as an exception.
        Transfer_Keep_PieceType => Changes(TurnEach(ParamA, ShapeDataA, Recoloured(p => p.PieceType.HasColor))),
        Transfer_Area_PieceColor => Changes(AimAtType(), TurnEach(ParamA, ShapeDataA, Recoloured(static _ => true), Skips | Settles)),
        Transfer_Type_PieceColor => Changes(
            AimAt(TypeOf(ParamC), TargetPieceType),
            TurnEach(ParamA, ShapeDataA, Recoloured(static _ => true, false), Skips, aim: AimAnewWhenNoneIsLeft)),

        // Skills that change more or fewer areas depending on the state of the battle.
        PoolEnemyPiece_Transfer => Changes(
            Collect(ParamC, found => Turn((int)ParamA + RoundUp(ParamB * found), ShapeDataA, Changed, Skips | Early | Singly)),
            Breath()),
        AddEnemyPiece_Transfer => Changes(
            Turn(Math.Min(ParamC, (int)ParamA + RoundUp(ParamB * Count(Enemy_And_Blank))),
                ShapeDataA, Changed, Skips | Early | Singly, (int)ParamA),
            Breath()),
        Transfer_Count_Increment => Changes(Turn(GrownRounds, ShapeDataA, Changed)),
        Transfer_Count_Increment_Priority => Changes(TurnThenOthers()),
        Transfer_PowerUp_CountBaseOther => Changes(
            LineUp(() => [Aim.Find(Piece_Him_Excluding_Bomb).FindAll(p => !Stage.Combos.IsInNormalComboList(p))]),
            TurnSingles(ParamD, Effected, Together, Effects.DeleteEffect, Effects.ShapeOrderInterval), Pause(Effects.ClearLockInterval),
            Turn(Math.Max(ParamA - (int)(ParamB * Count(Piece_Me)), ParamC), ShapeDataA, Changed, Skips | Together)),
        Transfer_Add_From_Combo => Changes(
            Turn(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.Chain.ComboCount)), ShapeDataA, Changed, Skips | Together, (int)ParamA, 0)),
        TransferTwice_AddFromJama => Changes(
            Turn(ParamA, ShapeDataA, Both, Skips), Breath(), AimAnew(),
            Then(() => Turn(Math.Min(ParamC, RoundUp(ParamB * Count(Enemy_And_Blank))), ShapeDataA, Changed, Skips | Early | Singly, 0)), Breath()),
        Transfer_Subtract_Type => Changes(
            Turn(Math.Max(ParamD, (int)ParamA - Count(TypeOf(ParamC))),
                ShapeDataA, Both, Skips, (int)ParamD, 3 * Effects.ClearLockInterval),
            Breath()),
        Transfer_Add_Type => Changes(TurnForEveryFew(), Breath()),

        // Skills that make one of two changes: by chance, by the pieces on the board, or the second when the first finds no more targets.
        Transfer_Random_WithRate => IsLucky()
            ? Changes(Turn(ParamA, ShapeDataA, Changed with { First = LookOf(FindPiece((int)ETypeSelection.Me)) }))
            : Changes(Turn(ParamC, ShapeDataA, Effected with { First = LookOf(FindPiece((int)ETypeSelection.Him)) })),
        TransferRandom_Types => IsLucky()
            ? Changes(AimAt(TypeOf(ParamD), TargetPieceType), Turn(ParamA, ShapeDataA, Changed, Skips), Breath())
            : Changes(AimAt(TypeOf(ParamE), TargetPieceType), Turn(ParamC, ShapeDataB, Effected, Skips), Breath()),
        Transfer_Based_Off_State => Count(TypeOf(ParamC)) >= ParamD
            ? Changes(Turn(ParamA, ShapeDataA, Changed, Skips))
            : Changes(Turn(ParamB, ShapeDataB, Effected, Skips)),
        Transfer_Twice_Change_Sub => Changes(
            Turn(ParamA, ShapeDataA, Both, Skips), AimAtHelpers(), Then(() => Turn(ParamA - Rounds, ShapeDataA, Changed, Skips))),
        Transfer_Priority_Type_Double => Changes(
            Turn(ParamA, ShapeDataA, Changed, Skips), AimAtHelpers(), Then(() => Turn(ParamA - Rounds, ShapeDataA, Effected, Skips))),

        // Skills that change areas around pieces. Most of them begin with pieces of one type.
        TransferToPiece_ChangePieceArea => Changes(
            LineUp(ShapeDataA, FillVoids, [null]), TurnSingles(ParamA, Changed, Early), Breath(), TurnAroundChanged()),
        TransferToPiece_PriorityArea => Act(
            [LineUpWithOthers(), Around(ParamA, ShapeDataA, Into(Changed, Early), FillVoids)], true, ShortEnd, ShortEnd),
        Transfer_Adjacent_PriorityType => Erases(
            LineUp(() => [Aim.Find(TypeOf(ParamA), TargetPieceType), Aim.All]), Around(ParamB, ShapeDataA, Into(Both, Plainly), options: Settles)),
        Transfer_Keep_PieceType_LongChain_Transfer_Prio => Erases(
            Calm(), TurnLongest(), AimAnew(), LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]),
            Now(() => Aim.All = [.. Aim.All.Union(Aim.Find(TypeOf(ParamD), TargetPieceType))]),
            Around(ParamA, ShapeDataA, Into(Both, Plainly), options: Settles | Rushes)),
        TransferArea_JammerAndSelf_OtherToSelf => Changes(TurnOwnThenOthers(), LongBreath()),
        TransferArea_JammerAndSelf_OtherToSelf_Multi => Changes(TurnOwnAndOthers(), LongBreath()),

        // Skills that change single pieces, and then pop the areas around them.
        TransferToPiece_ExplodePiece => ErasesOpenly(ChangeSome(Changed), Explode(() => OfLook(Changed))),
        TransferToPiece_ExplodePieceCategory => ErasesOpenly(
            Calm(), ChangeSome(Changed), Explode(() => Some([.. OfLook(Changed).Union(Aim.Find(TypeOf(ParamC)))], ParamD))),
        TransferToPiece_ExplodeTargetType => ErasesOpenly(ChangeSome(Changed), Explode(() => Aim.Find(TypeOf(ParamC)))),
        TransferToPiece_Erase_SingleUse => ErasesOpenly(ChangeSome(Changed), BanForGood(Changed.Chara), Explode(() => Freed(OfLook(Changed)))),
        TransferToPiece_Erase_BanChara => ErasesFor(ParamC, false, ChangeSome(Changed), Ban(Changed.Chara), Explode(() => Freed(OfLook(Changed)))),
        Transfer_BanReplace_Other_SingleUse => ErasesOpenly(
            ChangeSome(Last), BanForGood(Last.Chara), FavourForGood(Changed), Explode(() => Freed(OfLast()))),
        Transfer_BanReplace_Other_SingleUse_RuchCancel => ErasesOpenly(
            ChangeSome(Last), BanForGood(Last.Chara), FavourForGood(Changed, true), Explode(() => Freed(OfLast()))),
        EraseChara_AddSpawn_Time => ErasesFor(
            ParamC, false, ChangeSome(Last), Ban(Last.Chara), Favour(Changed with { Type = null }, 1), Explode(() => Freed(OfLast()))),
        TransferToPiece_EraseArea => ErasesOpenly(ChangeFirsts(), Explode(() => Noted, ShapeDataB, true)),
        TransferToPiece_EraseArea_Num => ErasesOpenly(
            ChangeSome(Changed), Explode(OldFirst(OfLook(Changed)), pause: Effects.LockOnInterval, atMost: (int)ParamC)),
        Spawn_Upto_Than_Erase => Act(
            [Then(() => TurnMissing((int)ParamA - Aim.Left.Count)), Then(() => PopAround(OwnTargets(), ShapeDataB, ParamB, Effects.LockOnInterval))],
            true, ShortEnd, Stage.Skills.PostSkillSpawnPause + ShortEnd),
        TransferAreaA_EraseAreaB => Erases(
            Turn(ParamA, ShapeDataA, Both, Plainly | Settles, aim: () => Aim.At(TypeOf(ParamD), TargetPieceType)),
            Pop(ParamC, ShapeDataB, ParamB, 2, aim: Aim.Renew, options: Waits | Settles)),

        // Skills that pop some pieces and change others.
        Erase_Near_Piece_Transfer_Area => Act([PopNearOrTurn()], true, ShortEnd, Stage.Skills.PostSkillSpawnPause + ShortEnd),
        ErasePriority_ThanChange => Erases(PopThenTurn(ParamC, ParamA)),
        ErasePriority_ThanChange_Boost => Erases(
            PopThenTurn(ParamD, (int)ParamA + Math.Max(0, (int)Math.Min(UsesBefore, ParamC - 1)) * (int)ParamE)),
        Erase_PriorityType_ChangeArea => Erases(PopLowestThenTurnAround()),
        Erase_Triple_Area_Change => Erases(PopOnForBoxes()),
        Erase_Than_DoubleTransfer => Erases(
            Pop(ParamA, ShapeDataA, ParamD,
                struck: RememberThose(Aim.Find(TypeOf(ParamB)).Union(Aim.Find(TypeOf(ParamC)))), options: Waits | Settles),
            BringBack(_ => Both)),
        Erase_Prio_Change_Prio => Erases(
            PopAt(TypeOf(ParamC), ParamA, ParamB, ParamB, RememberThose(Aim.Find(TypeOf(ParamC), TargetPieceType)), options: Waits | Settles),
            BringBack(_ => Changed)),

        // Skills that also change which pieces fall next, or how much stickers add.
        TransferArea_Set_Additional_Spawn => Changes(Favour(Changed, ParamC), Turn(ParamA, ShapeDataA, Changed), PlayOn(ParamB)),
        TransferArea_SetReservePiece => Changes(Turn(ParamA, ShapeDataA, Changed), Reserve(Changed)),
        TransferArea_SetReserveEffPiece => Changes(Turn(ParamA, ShapeDataA, Changed), Reserve(Effected)),
        AutoChangeOverTime_AddSpawn => Changes(
            Favour(Effected, ParamC), TurnArrivals(ParamA, Changed), LineUp(ShapeDataA, FillVoids, [null]),
            TurnUpTo(ParamA, Changed, Early | Singly), Breath(), PlayOn(ParamB)),
        Transfer_Add_StcikerPower => Changes(
            Now(() => UntilEnd(Stage.Loans.StickerBuffMult.Borrow(ParamD - 1))), Turn(ParamA, ShapeDataA, Changed), PlayOn(ParamC)),
        _ => null,
    };

    /// <summary>Number of rounds. It grows with each use of the skill, up to a maximum.</summary>
    private int GrownRounds => (int)ParamA + (int)ParamB * Math.Clamp(UsesBefore, 0, Math.Max(0, (int)ParamC - 1));

    /// <summary>
    /// Takes the character at the end of the list, so the list must not be empty. The look is built
    /// anew on each access and follows any change of the list.
    /// </summary>
    private Look Last => new(Stage.CharaList[^1], ChangePieceType);

    /// <summary>
    /// ParamB is a share of 1: with 0.3, a draw up to 0.3 is lucky, and 1 makes every draw lucky.
    /// Each call takes a new draw, so ask once per skill and keep to the branch that was chosen.
    /// </summary>
    private bool IsLucky() => Skill.World.Random.NextSingle() <= ParamB;

    /// <summary>
    /// Goes by the present look, not by what this skill has changed. Pieces that looked like this
    /// beforehand are found too, so the skills that pop these pieces also pop around the older
    /// ones.
    /// </summary>
    private List<PieceBase> OfLook(Look look) => FindAll(p => p.PieceType.IsSameAs(look.Chara, look.Type));

    /// <summary>
    /// Compares just the character, unlike OfLook, so a piece counts whatever its type is.
    /// </summary>
    private List<PieceBase> OfLast() => Aim.Find(Piece_Them).FindAll(p => p.CharaInfo == Last.Chara);

    /// <summary>
    /// Reads the target type from the owner's skill set, which must exist, and not from the aim,
    /// which earlier steps may have moved to other pieces.
    /// </summary>
    private List<PieceBase> OwnTargets() => Aim.Find(Skill.Owner.SkillSet!.SkillTargetType, TargetPieceType);

    /// <summary>
    /// The count loses its fraction, so 2.9 keeps 2 pieces.
    /// </summary>
    private List<PieceBase> Some(List<PieceBase> pieces, float count)
    {
        // The list itself is trimmed and then returned, so pass one that nobody else uses. Find
        // builds a new one for this.
        Aim.Trim(pieces, (int)count);
        return pieces;
    }

    /// <summary>
    /// The old pieces are collected while Find runs, before ChangeSome changes anything, but the
    /// returned function runs later, in Explode. The list therefore starts with the pieces that had
    /// the look beforehand and ends with the newly changed ones, which matters because that skill
    /// limits the number of centres. Except keeps an old piece from appearing twice.
    /// </summary>
    private Func<List<PieceBase>> OldFirst(List<PieceBase> old) => () => [.. old, .. OfLook(Changed).Except(old)];

    /// <summary>Removes pieces that the player holds or has matched, and dissolves the fever's groups that the others belong to.</summary>
    private List<PieceBase> Freed(List<PieceBase> pieces)
    {
        // Works on the given list and returns the same one. Find calls this inside the lambdas for
        // Explode, so that what the player holds or has matched is checked right before the pop
        // and not when the skill starts.
        Aim.KeepOffCombos(pieces);
        return pieces;
    }

    /// <summary>
    /// Fits Change to the callback that Around expects. The centre and the kind of target are
    /// ignored, so areas from all lined-up lists get the same look.
    /// </summary>
    private Action<List<PieceBase>, PieceBase, int> Into(Look look, StepOptions options) => (area, _, _) => Change(area, look, null, options);

    /// <summary>
    /// Gives null for a piece that isn't meant. Otherwise the piece gets the new character and
    /// keeps its type, but with the exception on, a piece whose type id is ParamC gets
    /// EffectPieceType instead. Transfer_Type_PieceColor turns the exception off, because there
    /// ParamC is the type it aims at, and the exception would hit just those pieces.
    /// </summary>
    private Func<PieceBase, Look?> Recoloured(Func<PieceBase, bool> isMeant, bool hasException = true) => piece =>
        !isMeant(piece) ? null
        : hasException && piece.PieceTypeData?.PieceTypeId == (int)ParamC ? new Look(Changed.Chara, EffectPieceType)
        : new Look(Changed.Chara, piece.PieceTypeData);

    private void AimAnewWhenNoneIsLeft()
    {
        // While anything is left, the narrower choice made by the AimAt step before it stands.
        // Renewing sooner would mix in other targets too early.
        if (Aim.Left.Count == 0) Aim.Renew();
    }

    /// <summary>
    /// Narrows Aim.Left but leaves Aim.All as it is, so areas can start at pieces of the wanted
    /// type while Aim.All still holds the other targets. Now delays the reading until the step's
    /// turn.
    /// </summary>
    private IEnumerator<Wait?> AimAtType() => Now(() => Aim.Left = [.. Aim.All.Intersect(Aim.OfType(TargetPieceType))]);

    /// <summary>Changes areas around the skill's own targets. When none is left, it continues with other pieces.</summary>
    private IEnumerator<Wait?> TurnThenOthers()
    {
        // The owner's targets are noted before the first change. Afterwards, changed pieces might
        // no longer match the target type and could come back among the others.
        var (own, hasOthers) = (Aim.Find(Skill.Owner.SkillSet!.SkillTargetType, TargetPieceType), false);
        // GrownRounds with ParamA 2, ParamB 1 and ParamC 4 is 2 on the first use, 3 on the second,
        // and stays at 5 from the fourth on, because UsesBefore is clamped to 0 to 3.
        for (var i = 0; i < GrownRounds; i++)
        {
            yield return Do(Turn(1, ShapeDataA, Changed, Skips));
            // An empty pick leads to the other pieces just once. After that, it merely uses up its
            // round, which ensures that the loop ends.
            if (Aim.Picked.Count > 0 || hasOthers) continue;
            hasOthers = true;
            Aim.At(Standard_Pieces_Totem);
            Aim.All.RemoveAll(own.Contains);
            Aim.Left.RemoveAll(own.Contains);
            // Repeats the round that found nothing. With 4 rounds and own targets for 2, the third
            // round comes up empty, switches to the others and runs again, so 4 areas are still
            // changed.
            i--;
        }
    }

    private IEnumerator<Wait?> AimAtHelpers()
    {
        // The targets are read after this wait, when the changes of the step before have settled.
        // Pieces that this skill has already turned are then dropped from Aim.Left, so the
        // remaining rounds go elsewhere: with ParamA 5 and 3 rounds done, the caller asks for 2
        // more.
        yield return Settled;
        Aim.At(Piece_Them);
        Aim.Left.RemoveAll(Turned.Contains);
    }

    /// <summary>
    /// Registers nothing that would lift the bans again; skills with a limited time use Ban
    /// instead. The spawn ban applies in any case, the skill ban only if Me isn't null.
    /// </summary>
    private IEnumerator<Wait?> BanForGood(PuzzleChara? chara) => Now(() =>
    {
        Stage.Queue.BanCharaSpawn(chara);
        if (Me is not null) Stage.Gauges.BanSkill(Me, true, false);
    });

    /// <summary>
    /// Favours the character with a null type, so look.Type has no influence.
    /// </summary>
    private IEnumerator<Wait?> FavourForGood(Look look, bool untilRush = false) => Now(() =>
    {
        Stage.Queue.AddExtraSpawn(look.Chara, null);
        // The removal passes the same character and null type as the addition above, so keep the
        // two in step. The assignment replaces a handler that was set before. Without untilRush,
        // nothing here takes the extra spawn back.
        if (untilRush) Skill.Hooks.Rush = () => Stage.Queue.RemoveExtraSpawn(look.Chara, null);
    });

    /// <summary>
    /// The list holds ParamB equal entries. Max is needed because Enumerable.Repeat throws on a
    /// negative count; zero gives an empty list.
    /// </summary>
    private IEnumerator<Wait?> Reserve(Look look) => Settle(() =>
        Stage.Queue.SetSpawnList([.. Enumerable.Repeat(new SpawnChara(look.Chara, look.Type), Math.Max(0, (int)ParamB))]));

    /// <summary>Changes several areas. Each is picked up to three times to avoid overlaps with earlier ones.</summary>
    private IEnumerator<Wait?> TurnElsewhere(Func<Look> deal)
    {
        var changed = new HashSet<HexSpace>();
        // Number of already changed spaces that a pick may contain and still be accepted at once.
        var allowed = 0;
        for (var i = 0; i < (int)ParamA; i++)
        {
            var overlap = int.MaxValue;
            for (var pick = 0; pick < MaxPicks && overlap > allowed; pick++)
            {
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
                // Tries again while the overlap is above the allowance, up to three picks. The
                // last pick is taken even if it overlaps more than an earlier one. An empty pick
                // has no overlap and is accepted.
                overlap = Aim.Picked.Count(p => changed.Contains(p.AssignedSpace!));
            }
            // Loosens the limit once free room gets scarce, then tightens it by one each round. If
            // the third pick still overlaps by 4, the next round accepts 3 at once; if it gets
            // exactly 3, the round after accepts 2.
            allowed = Math.Max(0, overlap - 1);
            changed.UnionWith(Aim.Picked.Select(static p => p.AssignedSpace!));
            // The look is asked for anew for each area, so it may differ from one area to the
            // next.
            Change(Aim.Picked, deal());
            yield return LockOn;
        }
    }

    private IEnumerator<Wait?> TurnForHelpers()
    {
        // Pairs the first shape with the character at index ECharaRank.Num, the second with the
        // one after it, and so on. If the list is shorter, the look has a null character instead
        // of the access failing.
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD }.Index())
            yield return Do(Turn(1, shape, new Look(Stage.CharaList.ElementAtOrDefault((int)ECharaRank.Num + i), ChangePieceType)));
    }

    /// <summary>Changes one area, and another one for every few pieces of a type on the board.</summary>
    private IEnumerator<Wait?> TurnForEveryFew()
    {
        // A ParamD below 1 would divide by zero, so it adds no areas. With ParamD 4 and 9 pieces
        // of the type, 9 / 4 = 2 areas are added, 3 in total. The five shapes set the upper limit.
        // The pieces are counted when the step starts, before its own changes.
        var more = (int)ParamD < 1 ? 0 : Count(TypeOf(ParamC)) / (int)ParamD;
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(more + 1).Index())
            yield return Do(Turn(1, shape, Changed, Skips, i == 0 ? int.MaxValue : 0, extra: Effects.SpecialEffect));
    }

    /// <summary>Changes more with each use: every other use adds an area, and those in between improve the last one.</summary>
    private IEnumerator<Wait?> TurnMoreAndMore()
    {
        // The level is the number of earlier uses, held between 0 and ParamE - 1. Level 0 changes
        // area A to its plain look, level 1 improves A, level 2 adds B, level 3 improves B, and
        // level 4 adds C. With ParamE 3, the skill thus stays at level 2 from the third use on.
        var level = Math.Max(0, Math.Min(UsesBefore, (int)ParamE - 1));
        var (a, b, c, d) = (TypeAt(ParamA), TypeAt(ParamB), TypeAt(ParamC), TypeAt(ParamD));
        yield return Do(Turn(1, ShapeDataA, level < 1 ? a : Changed with { First = a }));
        if (level >= 2) yield return Do(Turn(1, ShapeDataB, level < 3 ? b : Effected with { First = b }));
        if (level >= 4) yield return Do(Turn(1, ShapeDataC, d with { First = c }));

        Look TypeAt(float id) => LookOf(FindPiece((int)id));
    }

    /// <summary>Changes the spaces of all earlier uses once more. The first few uses also add spaces.</summary>
    private IEnumerator<Wait?> TurnRemembered()
    {
        var memory = Skill.Memory;
        // A copy, because the loop below appends to the same memory. Its length later separates
        // the new spaces from the old ones.
        var old = memory.Spaces.ToArray();
        // Spaces are added only while the use count is at most ParamC. Later uses skip the loop
        // and just change the remembered spaces again.
        for (var i = 0; i < (int)ParamA && Skill.SkillUseCount <= ParamC; i++)
        {
            yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            // The repicks are counted in the skill's memory and not per round, so the limit of
            // three covers all rounds that share this memory. A round picks again at most once and
            // keeps the second result even if it overlaps, so a space can be remembered twice.
            if (memory.Repicks < MaxRepicks && Aim.Picked.Exists(p => memory.Spaces.Contains(p.AssignedSpace!)))
            {
                memory.Repicks++;
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            }
            memory.Spaces.AddRange(Aim.Picked.Select(static p => p.AssignedSpace!));
        }
        // Has to come after the picking and before TurnSpaces, which tests pieces against Aim.All.
        Aim.Renew();
        yield return Do(TurnSpaces(memory.Spaces.Skip(old.Length), Effects.DeleteEffect));
        // Sets the new spaces apart from the old ones. On the first use there are no old ones, and
        // the pause is left out.
        if (old.Length > 0) yield return Wait.Seconds(4 * Effects.LockOnInterval);
        yield return Do(TurnSpaces(old, null));
    }

    private IEnumerator<Wait?> TurnSpaces(IEnumerable<HexSpace> spaces, Platform.Templates.Template? effect)
    {
        // Goes from the latest space back to the earliest. The copy keeps the order fixed while
        // the step waits between spaces.
        foreach (var space in spaces.Reverse().ToArray())
        {
            // Must precede the check below, which skips a space without a piece. Void pieces pass
            // that check even when they are no targets.
            if (FillVoids) Stage.Spawner.ReassignVoidPiece(space);
            if (space.AssignedPiece is not { } piece || !(piece.IsVoid || Aim.All.Contains(piece))) continue;
            List<PieceBase> one = [piece];
            // This can empty the list, if the piece is held or matched. Nothing is changed then,
            // but the wait still follows.
            Aim.KeepOffCombos(one);
            Change(one, Both, effect);
            yield return LockOn;
        }
    }

    /// <summary>
    /// Not an iterator: it aims as soon as it is called. The caller therefore wraps it in Then, and
    /// its argument reads Aim.Left.Count before the aim moves to Everything. With ParamA 5 and 3
    /// targets left, 2 areas are changed.
    /// </summary>
    private IEnumerator<Wait?> TurnMissing(int rounds)
    {
        Aim.At(Everything);
        return Turn(rounds, ShapeDataA, Changed);
    }

    /// <summary>Changes the targets around all pieces of <see cref="SkillRow.ChangePieceType"/>, even around those that were there before.</summary>
    private IEnumerator<Wait?> TurnAroundChanged()
    {
        var centres = Aim.OfType(ChangePieceType);
        Aim.FitToBoard(centres, ShapeDataA);
        // Areas are drawn from Aim.Left, so without this, a centre next to another one would be
        // changed as part of its neighbour's area.
        Aim.Left.RemoveAll(centres.Contains);
        foreach (var centre in centres)
        {
            // Checked at each centre's turn, because during the waits a piece can leave its space
            // or join a group. Skipped centres cost no waiting time, nor do areas that end up
            // empty.
            if (centre.AssignedSpace is not { } space || Stage.Combos.GetAssignedCombo(space) is not null) continue;
            var area = Aim.Around(space, ShapeDataA, FillVoids, Aim.Left);
            Aim.KeepOffCombos(area);
            if (area.Count == 0) continue;
            Change(area, Effected, null, Early);
            yield return LockOn;
        }
    }

    /// <summary>Queues centres of areas: first the skill's own targets, even at the edge, then others whose area lies fully on the board.</summary>
    private IEnumerator<Wait?> LineUpWithOthers()
    {
        // Starts from a copy of all the skill's targets, so those at the edge can be centres too.
        Aim.Left = [.. Aim.All];
        yield return Do(Aim.Pick(ShapeDataA, FillVoids));
        // Kept here because the next aim and pick overwrite both.
        var (own, first) = (Aim.All, Aim.Picked);
        Aim.At(Standard_Pieces_Totem);
        // Must come before the adjustment below. That one narrows Aim.Left to fitting centres,
        // while Aim.All has to keep the pieces near the edge, so that they can still be changed as
        // part of an area.
        Aim.All = [.. own.Union(Aim.Left)];
        Stage.Targets.AdjustTargetListToShape(Aim.Left, ShapeDataA);
        yield return Do(Aim.Pick(ShapeDataA, FillVoids));
        yield return Do(LineUp(() => [first, Aim.Picked]));
    }

    /// <summary>Gives the pieces of the longest group to another character. They keep their types.</summary>
    private IEnumerator<Wait?> TurnLongest()
    {
        // Takes the first clump as the longest, so it relies on the order that GetMatchClumps
        // gives. With no clump, or one below the minimum size for a match, the step ends without a
        // change.
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest || longest.list.Count < Stage.Rules.RuleMinBlockCount) yield break;
        var pieces = new List<PieceBase>();
        Stage.Board.HexToPieceList(pieces, longest.list);
        Change(pieces, p => new Look(Changed.Chara, p.PieceTypeData));
    }

    // Skills that turn the owner's and the enemy's pieces into special ones, and change all others in the usual way.

    private List<PieceBase> OwnAndEnemies() => [.. Aim.Find(Piece_Me_ExcludeBomb).Union(Aim.Find(Piece_Enemy, TargetPieceType))];

    /// <summary>Turns the owner's and the enemy's pieces in one area into special ones, and then changes the others in a second area.</summary>
    private IEnumerator<Wait?> TurnOwnThenOthers()
    {
        Aim.Left = OwnAndEnemies();
        Aim.FitToBoard(Aim.Left, ShapeDataA);
        yield return Do(Aim.Pick(ShapeDataA));
        // Kept for the exclusion below, since the second pick overwrites Aim.Picked.
        var special = Aim.Picked;
        MakeSpecial(special);
        Aim.At(Skill.Owner.SkillSet!.SkillTargetType);
        yield return Do(Aim.Pick(ShapeDataA, FillVoids));
        // The two areas may overlap. Pieces that were just made special are left out, or this
        // change would overwrite them.
        Change(Aim.Picked.FindAll(p => !special.Contains(p)), Changed, null, Early | Singly);
        yield return LockOn;
    }

    /// <summary>
    /// Turns the owner's and the enemy's pieces in several areas into special ones, and changes the others there. If possible, no area begins at
    /// a piece where an earlier one did.
    /// </summary>
    private IEnumerator<Wait?> TurnOwnAndOthers()
    {
        var centres = new HashSet<PieceBase>();
        for (var i = 0; i < (int)ParamA; i++)
        {
            // Picks again only if the area's first piece, which stands for its centre, was used
            // before. After four picks, a repeated centre is accepted, so the loop can't run on
            // when few targets remain. An empty pick ends the tries and skips the round.
            for (var pick = 0; pick <= MaxRepicks && (pick == 0 || (Aim.Picked.Count > 0 && centres.Contains(Aim.Picked[0]))); pick++)
            {
                Aim.At(Skill.Owner.SkillSet!.SkillTargetType);
                yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            }
            if (Aim.Picked.Count == 0) continue;
            centres.Add(Aim.Picked[0]);
            // Read again in each round, as earlier rounds have changed the board, but before this
            // round's changes. The two calls below then split the area by the same list, and no
            // piece gets both changes.
            var special = OwnAndEnemies();
            MakeSpecial(Aim.Picked.FindAll(special.Contains));
            Change(Aim.Picked.FindAll(p => !special.Contains(p)), Changed, null, Early | Singly);
            yield return Settled;
            yield return LockOn;
        }
    }

    private void MakeSpecial(List<PieceBase> pieces) =>
        Change(pieces, Effected with { First = new Look(Me, null) }, Effects.DeleteEffect, Early | Singly);

    private IEnumerator<Wait?> TurnChosen()
    {
        // Needs Chosen to be filled, so Find puts TapPieces before it. If nothing was chosen, the
        // step ends without waiting.
        foreach (var piece in Chosen)
        {
            Change(AreaOf(piece), Changed);
            yield return LockOn;
        }
    }

    /// <summary>
    /// Changes up to ParamA single pieces and doesn't report which. The steps after it find them by
    /// their look, through OfLook or OfLast.
    /// </summary>
    private IEnumerator<Wait?> ChangeSome(Look look)
    {
        yield return Do(LineUp(ShapeDataA, FillVoids, Piece_All));
        yield return Do(TurnSingles(ParamA, look, Early | Singly));
        yield return Do(LongBreath());
    }

    /// <summary>Changes the first piece of each picked area, and notes it as the centre for a later step.</summary>
    private IEnumerator<Wait?> ChangeFirsts()
    {
        Aim.At(Piece_All, TargetPieceType);
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            if (Aim.Picked.Count == 0) continue;
            // Noted by piece, because a search by look would also find pieces that had this look
            // before. The area serves only to find its first piece; the pop around it uses
            // ShapeDataB.
            Noted.Add(Aim.Picked[0]);
            Change([Aim.Picked[0]], Changed, null, Early | Singly);
            yield return LockOn;
        }
        yield return Do(LongBreath());
    }

    /// <summary>
    /// The centres come as a function because the pieces to pop around often get their look in the
    /// steps before. It is called after the aim was renewed. Unless told otherwise, areas have
    /// ShapeDataA and follow each other at half the lock-on interval.
    /// </summary>
    private IEnumerator<Wait?> Explode(
        Func<List<PieceBase>> centres, Shape? shape = null, bool together = false, float? pause = null, int atMost = int.MaxValue)
    {
        yield return Do(AimAnew());
        yield return Do(PopAround(centres(), shape ?? ShapeDataA, ParamB, pause ?? Effects.LockOnInterval / 2, together, atMost));
    }

    /// <summary>Pops single pieces of one type. If there are too few, other pieces change in place of the missing ones.</summary>
    private IEnumerator<Wait?> PopThenTurn(float type, float count)
    {
        // The boosted skill passes a count that grows with use: with ParamA 3, ParamC 4 and ParamE
        // 2, it is 3 at first and 3 + 3 * 2 = 9 from the fourth use on.
        yield return Do(KeepOrder());
        yield return Do(LineUp(ShapeDataA, FillVoids, TypeOf(type), null));
        yield return Do(PopSingles(count, Effects.PlayOnSpaces, ParamB));
        // Then delays the subtraction until the pops are done, when Taken is known. With a count
        // of 6 and 4 pieces popped, 2 others change.
        yield return Do(Then(() => TurnSingles((int)count - Taken, Changed)));
    }

    /// <summary>Pops areas around the skill's targets. When none is left, pops areas around other pieces, and changes what surrounds these.</summary>
    private IEnumerator<Wait?> PopNearOrTurn()
    {
        // Saved before the aim moves on. As the first list in the line-up, these targets get kind
        // 0, which decides the factor and whether the surroundings change.
        var first = Aim.All;
        Aim.At(Everything);
        yield return Do(LineUp(() => [first, Aim.Left]));
        yield return Do(Around(ParamA, ShapeDataA, PopOrTurn, options: Settles));

        void PopOrTurn(List<PieceBase> area, PieceBase centre, int kind)
        {
            Burst(area, kind == 0 ? ParamB : ParamC);
            if (kind == 0) return;
            var around = Aim.Around(centre.AssignedSpace, ShapeDataB, FillVoids, Aim.All);
            Aim.KeepOffCombos(around);
            // Later areas draw on Aim.All too, so pieces about to change are taken out and neither
            // popped nor changed again. Pieces that were kept off because of a group stay in.
            Aim.All.RemoveAll(around.Contains);
            Change(around, Changed, null, Early);
        }
    }

    /// <summary>
    /// Pops an area. If a box was in it, pops a second area, and if that had a box, too, a third. Then changes pieces where areas popped.
    /// </summary>
    private IEnumerator<Wait?> PopOnForBoxes()
    {
        var pieces = new HashSet<PieceBase>();
        var areas = 0;
        foreach (var (shape, factor) in new[] { (ShapeDataA, ParamA), (ShapeDataB, ParamB), (ShapeDataC, ParamC) })
        {
            yield return Do(Aim.Pick(shape));
            pieces.UnionWith(Aim.Picked);
            Burst(Aim.Picked, factor, show: Effects.PlayOnSpaces);
            // Looked up before the wait, while the popped pieces can still be told apart.
            var boxes = Aim.Picked.FindAll(static p => p.IsBoxType);
            // Marks boxes only if another shape is left, so those in the third area get no special
            // effect.
            if (++areas < 3) boxes.ForEach(p => p.Pop.SetSkillEraseTemplate(Effects.SpecialEffect));
            yield return Settled;
            if (boxes.Count == 0) break;
        }
        yield return Do(LineUp(() => [[.. pieces]]));
        // ParamE pieces change in any case, and ParamD more for each area after the first. With
        // ParamD 1.5, ParamE 3 and three areas, it is (int)(1.5 * 2) + 3 = 6.
        yield return Do(TurnSingles((int)(ParamD * (areas - 1)) + (int)ParamE, Both));
    }

    /// <summary>Pops areas around the lowest wanted piece of each column, then around other targets. Then changes the pieces around them.</summary>
    private IEnumerator<Wait?> PopLowestThenTurnAround()
    {
        var (own, wanted) = (Aim.Left, Aim.Find(TypeOf(ParamD), TargetPieceType));
        // Leaves own with just the targets that aren't wanted. It is the same list as Aim.Left
        // until that gets a new one below.
        own.RemoveAll(wanted.Contains);
        Aim.All = [.. Aim.All.Union(wanted)];
        // The largest Y in a column is the lowest space. The wanted pieces must lie on the board,
        // since their spaces are read without a check.
        Aim.Left = [.. wanted.GroupBy(static p => p.AssignedSpace!.X).Select(static column => column.MaxBy(static p => p.AssignedSpace!.Y)!)];
        var (isFirst, popped) = (true, new List<PieceBase>());
        for (var i = 0; i < (int)ParamA; i++)
        {
            // Once the wanted pieces have run out, this stays false, even though Aim.Left is
            // refilled. If they last for 3 of 5 rounds, those use ParamC, and the other two use
            // ParamB.
            isFirst &= Aim.Left.Count > 0;
            // Refills from a copy, so that own stays whole and can serve again if the rounds
            // outlast it.
            if (Aim.Left.Count == 0) Aim.Left = [.. own];
            yield return Do(Aim.Pick(ShapeDataA, FillVoids));
            if (Aim.Picked.Count == 0) continue;
            Burst(Aim.Picked, isFirst ? ParamC : ParamB, effect: isFirst ? Effects.SpecialEffect : null, show: Effects.PlayOnSpaces);
            // Except keeps a piece that was picked twice from having its surroundings changed
            // twice.
            popped.AddRange(Aim.Picked.Except(popped));
            yield return LockOn;
        }
        yield return Do(Breath());
        // The changes start after the pops, and the loop below then follows the order in which the
        // pieces were popped.
        yield return Do(Popped());
        foreach (var piece in popped)
        {
            var around = Aim.Around(piece.AssignedSpace, ShapeDataB, FillVoids, Aim.All);
            Aim.KeepOffCombos(around);
            // Wanted pieces get both looks and their own effect, the rest just the first look. The
            // split uses the list from the start of the step, so changes made in this loop don't
            // shift a piece to the other group.
            Change(around.FindAll(wanted.Contains), Both, Effects.SpecialEffect2);
            Change(around.FindAll(p => !wanted.Contains(p)), Changed);
            yield return LockOn;
        }
    }
}
