/*
 * Builds the step routines of battle skills that convert puzzle pieces to another character or
 * type, some of which also pop areas or alter the draw of new pieces. The switch in CreateRoutine
 * picks a list of steps by skill kind and hands it to a runner such as RunChangeSteps; the private
 * methods supply steps, callbacks for steps, and lookups. Steps pass their results on through
 * shared state, mainly the Picker: one sets PossibleTargets, UnpickedTargets or the queue, and a
 * later one reads them, so their order matters. Spaces that must outlast a single use are kept in
 * the skill's PickedSpaceHistory.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillTargetType;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Skills that turn pieces into those of a character or of a type. Some also pop pieces, or change which pieces fall next.</summary>
internal sealed class ConvertSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    /// <summary>
    /// The two limits count differently. MaxPickTries includes the first pick, so an area gets
    /// three picks at most. MaxRepicks counts only the extra ones, so MakeSpecialAndConvert can
    /// pick four times for an area.
    /// </summary>
    private const int MaxPickTries = 3, MaxRepicks = 3;

    /// <summary>
    /// Returns null for a kind that has no arm here. Plain arguments in an arm, such as a count of
    /// targets, are computed when the routine is created, before its first step runs. Where a
    /// number or a list must reflect what earlier steps did to the board, the arm wraps it in a
    /// lambda, as with Defer or PopAroundEach. When moving a count into or out of such a lambda,
    /// check which state of the board it is meant to see.
    /// </summary>
    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        // Skills that change one or several areas.
        Transfer_RepickArea => RunChangeSteps(ConvertWithoutOverlap(() => ChoosePieceKind(ChangePieceType))),
        TransferAreaPanelTwice => RunChangeSteps(ConvertWithoutOverlap(() => TwiceChangedPieceKind)),
        TransferAreaA_TransferAreaB => RunChangeSteps(ConvertAreas(1, ShapeDataA, ChangedPieceKind), ConvertAreas(1, ShapeDataB, SecondPieceKind)),
        TransferArea_4_Times_4_Others => RunChangeSteps(ConvertToHelperPieces()),
        TransferToPiece_TargetPieceArea => RunChangeSteps(
            CollectTargetsByType(), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, SkipsEmpty | Early | WaitsForEffects)),
        Transfer_Area_Increment => RunChangeSteps(ConvertAreas(1, GetShapeByUseClamped(), ChangedPieceKind)),
        Transfer_Area_Increment_Loop => RunChangeSteps(ConvertAreas(1, GetShapeByUseLooped(), ChangedPieceKind)),
        TransferTwice_LoopArea => RunChangeSteps(ConvertAreas(1, GetShapeByUseLooped(), TwiceChangedPieceKind)),
        Transfer_Multi_Area_Boost => RunChangeSteps(ConvertMoreEachUse()),
        Transfer_Touch_Area => RunChangeSteps(ChooseByTaps(), ConvertAroundTapped()),
        Transfer_Memory => RunChangeSteps(ConvertEarlierUseSpaces()),

        // Skills that give pieces to another character. The pieces keep their types, except for one type that the first two skills replace.
        Transfer_Keep_PieceType => RunChangeSteps(ConvertAreasByPiece(ParamA, ShapeDataA, CreateNewKindSelector(p => p.PieceType.HasColor))),
        Transfer_Area_PieceColor => RunChangeSteps(
            CollectTargetsByType(), ConvertAreasByPiece(ParamA, ShapeDataA, CreateNewKindSelector(static _ => true), SkipsEmpty | WaitsForEffects)),
        Transfer_Type_PieceColor => RunChangeSteps(
            CollectTargets(ReadTargetType(ParamC), TargetPieceType),
            ConvertAreasByPiece(ParamA, ShapeDataA, CreateNewKindSelector(static _ => true, false), SkipsEmpty, aim: RetargetWhenEmpty)),

        // Skills that change more or fewer areas depending on the state of the battle.
        PoolEnemyPiece_Transfer => RunChangeSteps(
            CountNewEnemyPieces(ParamC,
                found => ConvertAreas((int)ParamA + RoundUp(ParamB * found), ShapeDataA, ChangedPieceKind, SkipsEmpty | Early | EffectPerPiece)),
            WaitBrieflyAfterSteps()),
        AddEnemyPiece_Transfer => RunChangeSteps(
            ConvertAreas(Math.Min(ParamC, (int)ParamA + RoundUp(ParamB * CountTargets(Enemy_And_Blank))),
                ShapeDataA, ChangedPieceKind, SkipsEmpty | Early | EffectPerPiece, (int)ParamA),
            WaitBrieflyAfterSteps()),
        Transfer_Count_Increment => RunChangeSteps(ConvertAreas(TotalRoundsThisUse, ShapeDataA, ChangedPieceKind)),
        Transfer_Count_Increment_Priority => RunChangeSteps(ConvertTargetsThenOthers()),
        Transfer_PowerUp_CountBaseOther => RunChangeSteps(
            QueueTargets(() => [Picker.FindTargets(Piece_Him_Excluding_Bomb).FindAll(p => !Stage.Combos.IsInNormalComboList(p))]),
            ConvertQueuedTargets(ParamD, SecondPieceKind, NoWaves, Effects.DeleteEffect, Effects.ShapeOrderInterval),
            Pause(Effects.ClearLockInterval),
            // Otherwise the special pieces that the skill has just made could change again.
            RefreshTargets(),
            ConvertAreas(Math.Max(ParamA - (int)(ParamB * CountTargets(Piece_Me)), ParamC), ShapeDataA, ChangedPieceKind, SkipsEmpty | NoWaves)),
        Transfer_Add_From_Combo => RunChangeSteps(
            ConvertAreas(Math.Min(ParamD, (int)ParamA + (int)(ParamC * Stage.ComboChain.ComboCount)), ShapeDataA, ChangedPieceKind,
                SkipsEmpty | NoWaves, (int)ParamA, 0)),
        TransferTwice_AddFromJama => RunChangeSteps(
            ConvertAreas(ParamA, ShapeDataA, TwiceChangedPieceKind, SkipsEmpty), WaitBrieflyAfterSteps(), RefreshTargets(),
            Defer(() => ConvertAreas(Math.Min(ParamC, RoundUp(ParamB * CountTargets(Enemy_And_Blank))), ShapeDataA, ChangedPieceKind,
                SkipsEmpty | Early | EffectPerPiece, 0)), WaitBrieflyAfterSteps()),
        Transfer_Subtract_Type => RunChangeSteps(
            ConvertAreas(Math.Max(ParamD, (int)ParamA - CountTargets(ReadTargetType(ParamC))),
                ShapeDataA, TwiceChangedPieceKind, SkipsEmpty, (int)ParamD, 3 * Effects.ClearLockInterval),
            WaitBrieflyAfterSteps()),
        Transfer_Add_Type => RunChangeSteps(ConvertAreasByCount(), WaitBrieflyAfterSteps()),

        // Skills that make one of two changes: by chance, or depending on the pieces on the board. The last two skills can make both.
        Transfer_Random_WithRate => IsLucky()
            ? RunChangeSteps(ConvertAreas(ParamA, ShapeDataA,
                ChangedPieceKind with { First = ChoosePieceKind(FindPieceType((int)ETypeSelection.Me)) }))
            : RunChangeSteps(ConvertAreas(ParamC, ShapeDataA,
                SecondPieceKind with { First = ChoosePieceKind(FindPieceType((int)ETypeSelection.Him)) })),
        TransferRandom_Types => IsLucky()
            ? RunChangeSteps(CollectTargets(ReadTargetType(ParamD), TargetPieceType), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, SkipsEmpty),
                WaitBrieflyAfterSteps())
            : RunChangeSteps(CollectTargets(ReadTargetType(ParamE), TargetPieceType), ConvertAreas(ParamC, ShapeDataB, SecondPieceKind, SkipsEmpty),
                WaitBrieflyAfterSteps()),
        Transfer_Based_Off_State => CountTargets(ReadTargetType(ParamC)) >= ParamD
            ? RunChangeSteps(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, SkipsEmpty))
            : RunChangeSteps(ConvertAreas(ParamB, ShapeDataB, SecondPieceKind, SkipsEmpty)),
        Transfer_Twice_Change_Sub => RunChangeSteps(
            ConvertAreas(ParamA, ShapeDataA, TwiceChangedPieceKind, SkipsEmpty), TargetHelperPieces(),
            Defer(() => ConvertAreas(ParamA - ConvertedAreaCount, ShapeDataA, ChangedPieceKind, SkipsEmpty))),
        Transfer_Priority_Type_Double => RunChangeSteps(
            ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, SkipsEmpty), TargetHelperPieces(),
            Defer(() => ConvertAreas(ParamA - ConvertedAreaCount, ShapeDataA, SecondPieceKind, SkipsEmpty))),

        // Skills that change areas, mostly around pieces of certain kinds.
        TransferToPiece_ChangePieceArea => RunChangeSteps(
            QueueTargets(ShapeDataA, FillVoids, [null]), ConvertQueuedTargets(ParamA, ChangedPieceKind, Early), WaitBrieflyAfterSteps(),
            ConvertAroundPieceType()),
        TransferToPiece_PriorityArea => RunSteps(
            [QueueAreaCentres(), ActAroundQueued(ParamA, ShapeDataA, CreateConvertAction(ChangedPieceKind, Early), FillVoids)],
            true, ShortEndDelay, ShortEndDelay),
        Transfer_Adjacent_PriorityType => RunEraseSteps(
            QueueTargets(() => [Picker.FindTargets(ReadTargetType(ParamA), TargetPieceType), Picker.PossibleTargets]),
            ActAroundQueued(ParamB, ShapeDataA, CreateConvertAction(TwiceChangedPieceKind, NoEffects), options: WaitsForEffects)),
        Transfer_Keep_PieceType_LongChain_Transfer_Prio => RunEraseSteps(
            DissolveFeverGroups(), ConvertLargestGroup(), RefreshTargets(),
            QueueTargets(() => [Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType), Picker.UnpickedTargets]),
            RunActionAsStep(() => Picker.PossibleTargets =
                [.. Picker.PossibleTargets.Union(Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType))]),
            ActAroundQueued(ParamA, ShapeDataA, CreateConvertAction(TwiceChangedPieceKind, NoEffects), options: WaitsForEffects | NoPause)),
        TransferArea_JammerAndSelf_OtherToSelf => RunChangeSteps(MakeSpecialThenConvert(), WaitLongAfterSteps()),
        TransferArea_JammerAndSelf_OtherToSelf_Multi => RunChangeSteps(MakeSpecialAndConvert(), WaitLongAfterSteps()),

        // Skills that change pieces, and then pop areas, mostly around them.
        TransferToPiece_ExplodePiece => RunEraseWhileSpawning(
            ConvertPieceByPiece(ChangedPieceKind), PopAroundEach(() => FindPiecesOfKind(ChangedPieceKind))),
        TransferToPiece_ExplodePieceCategory => RunEraseWhileSpawning(
            DissolveFeverGroups(), ConvertPieceByPiece(ChangedPieceKind),
            PopAroundEach(() => TrimTo([.. FindPiecesOfKind(ChangedPieceKind).Union(Picker.FindTargets(ReadTargetType(ParamC)))], ParamD))),
        TransferToPiece_ExplodeTargetType => RunEraseWhileSpawning(
            ConvertPieceByPiece(ChangedPieceKind), PopAroundEach(() => Picker.FindTargets(ReadTargetType(ParamC)))),
        TransferToPiece_Erase_SingleUse => RunEraseWhileSpawning(
            ConvertPieceByPiece(ChangedPieceKind), BanSpawnAndOwnSkillPermanently(ChangedPieceKind.Chara),
            PopAroundEach(() => FilterAndDissolveFeverCombos(FindPiecesOfKind(ChangedPieceKind)))),
        TransferToPiece_Erase_BanChara => EraseThenKeepActive(
            ParamC, false, ConvertPieceByPiece(ChangedPieceKind), BanCharaSpawn(ChangedPieceKind.Chara),
            PopAroundEach(() => FilterAndDissolveFeverCombos(FindPiecesOfKind(ChangedPieceKind)))),
        Transfer_BanReplace_Other_SingleUse => RunEraseWhileSpawning(
            ConvertPieceByPiece(FourthHelperKind), BanSpawnAndOwnSkillPermanently(FourthHelperKind.Chara), BoostSpawnPermanently(ChangedPieceKind),
            PopAroundEach(() => FilterAndDissolveFeverCombos(FindFourthHelperPieces()))),
        Transfer_BanReplace_Other_SingleUse_RuchCancel => RunEraseWhileSpawning(
            ConvertPieceByPiece(FourthHelperKind), BanSpawnAndOwnSkillPermanently(FourthHelperKind.Chara),
            BoostSpawnPermanently(ChangedPieceKind, true),
            PopAroundEach(() => FilterAndDissolveFeverCombos(FindFourthHelperPieces()))),
        EraseChara_AddSpawn_Time => EraseThenKeepActive(
            ParamC, false, ConvertPieceByPiece(FourthHelperKind), BanCharaSpawn(FourthHelperKind.Chara),
            BoostSpawn(ChangedPieceKind with { Type = null }, 1),
            PopAroundEach(() => FilterAndDissolveFeverCombos(FindFourthHelperPieces()))),
        TransferToPiece_EraseArea => RunEraseWhileSpawning(ConvertAreaCentres(), PopAroundEach(() => NotedPieces, ShapeDataB, true)),
        TransferToPiece_EraseArea_Num => RunEraseWhileSpawning(
            ConvertPieceByPiece(ChangedPieceKind),
            PopAroundEach(CreateOldFirstLister(FindPiecesOfKind(ChangedPieceKind)), pause: Effects.LockOnInterval, atMost: (int)ParamC)),
        Spawn_Upto_Than_Erase => RunSteps(
            [Defer(() => ConvertAnyPieces((int)ParamA - Picker.UnpickedTargets.Count)),
                Defer(() => PopAround(FindSkillTargets(), ShapeDataB, ParamB, Effects.LockOnInterval))],
            true, ShortEndDelay, Stage.Skills.PostSkillSpawnPause + ShortEndDelay),
        TransferAreaA_EraseAreaB => RunEraseSteps(
            ConvertAreas(ParamA, ShapeDataA, TwiceChangedPieceKind, NoEffects | WaitsForEffects,
                aim: () => Picker.CollectTargets(ReadTargetType(ParamD), TargetPieceType)),
            PopAreas(ParamC, ShapeDataB, ParamB, 2, aim: Picker.CollectSkillTargets, options: WaitsWhenEmpty | WaitsForEffects)),

        // Skills that pop pieces, and can then change others or fill gaps with new ones.
        Erase_Near_Piece_Transfer_Area => RunSteps(
            [PopTargetsThenOthers()], true, ShortEndDelay, Stage.Skills.PostSkillSpawnPause + ShortEndDelay),
        ErasePriority_ThanChange => RunEraseSteps(PopThenConvertShortfall(ParamC, ParamA)),
        ErasePriority_ThanChange_Boost => RunEraseSteps(
            PopThenConvertShortfall(ParamD, (int)ParamA + Math.Max(0, (int)Math.Min(EarlierUseCount, ParamC - 1)) * (int)ParamE)),
        Erase_PriorityType_ChangeArea => RunEraseSteps(PopLowestThenConvertAround()),
        Erase_Triple_Area_Change => RunEraseSteps(PopAgainAfterBox()),
        Erase_Than_DoubleTransfer => RunEraseSteps(
            PopAreas(ParamA, ShapeDataA, ParamD,
                struck: CreateRememberKindsAction(Picker.FindTargets(ReadTargetType(ParamB)).Union(Picker.FindTargets(ReadTargetType(ParamC)))),
                options: WaitsWhenEmpty | WaitsForEffects),
            RestoreErasedPieces(_ => TwiceChangedPieceKind)),
        Erase_Prio_Change_Prio => RunEraseSteps(
            PopAroundTypeFirst(ReadTargetType(ParamC), ParamA, ParamB, ParamB,
                CreateRememberKindsAction(Picker.FindTargets(ReadTargetType(ParamC), TargetPieceType)),
                options: WaitsWhenEmpty | WaitsForEffects),
            RestoreErasedPieces(_ => ChangedPieceKind)),

        // Skills that change pieces. Most also change which pieces fall next. The last skill lets passive skills and stickers add more attack power.
        TransferArea_Set_Additional_Spawn => RunChangeSteps(
            BoostSpawn(ChangedPieceKind, ParamC), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), KeepActiveFor(ParamB)),
        TransferArea_SetReservePiece => RunChangeSteps(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), QueueSpawns(ChangedPieceKind)),
        TransferArea_SetReserveEffPiece => RunChangeSteps(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind), QueueSpawns(SecondPieceKind)),
        AutoChangeOverTime_AddSpawn => RunChangeSteps(
            BoostSpawn(SecondPieceKind, ParamC), ConvertNewPieces(ParamA, ChangedPieceKind), QueueTargets(ShapeDataA, FillVoids, [null]),
            ConvertQueuedUntilLimit(ParamA, ChangedPieceKind, Early | EffectPerPiece), WaitBrieflyAfterSteps(), KeepActiveFor(ParamB)),
        Transfer_Add_StcikerPower => RunChangeSteps(
            RunActionAsStep(() => DisposeAtEnd(Stage.Modifiers.StickerBuffMult.Modify(ParamD - 1))),
            ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind),
            KeepActiveFor(ParamC)),
        _ => null,
    };

    /// <summary>How many areas this use of the skill can change, one in each round. Later uses can change more, up to a maximum.</summary>
    private int TotalRoundsThisUse => (int)ParamA + (int)ParamB * Math.Clamp(EarlierUseCount, 0, Math.Max(0, (int)ParamC - 1));

    /// <summary>
    /// Takes the last entry of the character list, whatever the list's length, so the list must not
    /// be empty.
    /// </summary>
    private PieceKind FourthHelperKind => new(Stage.CharaList[^1], ChangePieceType);

    /// <summary>
    /// Compares a random number from 0 up to, but not including, 1 with ParamB: 0.3 gives a chance
    /// of about 30%, and 1 or more always succeeds. Each call draws again, so ask once per use and
    /// keep to that answer.
    /// </summary>
    private bool IsLucky() => Skill.World.Random.NextSingle() <= ParamB;

    /// <summary>
    /// Searches by character and type, not by what the skill has changed. Pieces that were of this
    /// kind before the skill started are therefore found as well.
    /// </summary>
    private List<PieceBase> FindPiecesOfKind(PieceKind kind) => FindPieces(p => p.PieceType.IsSameAs(kind.Chara, kind.Type));

    /// <summary>
    /// Compares the character only, so pieces of that character are found whatever their type,
    /// including ones that the skill didn't make.
    /// </summary>
    private List<PieceBase> FindFourthHelperPieces() => Picker.FindTargets(Piece_Them).FindAll(p => p.CharaInfo == FourthHelperKind.Chara);

    /// <summary>
    /// Searches anew on each call, so a call made after a conversion can also find the pieces just
    /// made. The skill must have a SkillSet, as the null-forgiving operator checks nothing.
    /// </summary>
    private List<PieceBase> FindSkillTargets() => Picker.FindTargets(Skill.Info.SkillSet!.SkillTargetType, TargetPieceType);

    /// <summary>
    /// Shortens the given list itself and returns it, so that the call fits inside an expression.
    /// Pass a list that nobody else needs whole. The count loses its fraction: 4.9 keeps up to four
    /// pieces.
    /// </summary>
    private List<PieceBase> TrimTo(List<PieceBase> pieces, float count)
    {
        Picker.RemoveRandomDownTo(pieces, (int)count);
        return pieces;
    }

    /// <summary>
    /// The old pieces are looked up when the routine is created, before any conversion, while the
    /// returned function looks for the present ones only when it is called. With A and B there
    /// beforehand and C made by the skill, it lists A, B, C. Except keeps A and B from being listed
    /// twice.
    /// </summary>
    private Func<List<PieceBase>> CreateOldFirstLister(List<PieceBase> old) => () => [.. old, .. FindPiecesOfKind(ChangedPieceKind).Except(old)];

    /// <summary>
    /// Removes from the list the piece that the player holds, and those in a combo that doesn't belong to a fever. If a remaining piece is in a
    /// fever's combo, dissolves that combo.
    /// </summary>
    private List<PieceBase> FilterAndDissolveFeverCombos(List<PieceBase> pieces)
    {
        // Works on the caller's list, and the same list is returned.
        Picker.FilterAndDissolveFeverCombos(pieces);
        return pieces;
    }

    /// <summary>
    /// Fits Change to the callback that ActAroundQueued takes. The centre and the number of the
    /// queue's group are ignored, so areas of preferred and of other targets change alike.
    /// </summary>
    private Action<List<PieceBase>, PieceBase, int> CreateConvertAction(PieceKind kind, StepOptions options) =>
        (area, _, _) => Change(area, kind, null, options);

    /// <summary>
    /// Yields null, meaning no new kind, for a piece that isMeant refuses. Otherwise the piece goes
    /// to the new character and keeps its type, unless its type ID equals ParamC: with ParamC at 3,
    /// a piece of type 3 gets EffectPieceType, and one of type 5 stays type 5. A piece without type
    /// data never matches the exception. Pass false for hasException in a skill that uses ParamC
    /// for something else, such as the target type to search for.
    /// </summary>
    private Func<PieceBase, PieceKind?> CreateNewKindSelector(Func<PieceBase, bool> isMeant, bool hasException = true) => piece =>
        !isMeant(piece) ? null
        : hasException && piece.PieceTypeData?.PieceTypeId == (int)ParamC ? new PieceKind(ChangedPieceKind.Chara, EffectPieceType)
        : new PieceKind(ChangedPieceKind.Chara, piece.PieceTypeData);

    /// <summary>
    /// Goes back to the skill's normal targets only when the preferred ones are used up. While any
    /// are left, the list stays as it is, so these are picked first.
    /// </summary>
    private void RetargetWhenEmpty()
    {
        if (Picker.UnpickedTargets.Count == 0) Picker.CollectSkillTargets();
    }

    /// <summary>
    /// Narrows only UnpickedTargets, from which areas are picked, and leaves PossibleTargets as
    /// wide as before. The intersection also keeps out pieces of the wanted type that the skill may
    /// not target.
    /// </summary>
    private IEnumerator<Wait?> CollectTargetsByType() =>
        RunActionAsStep(() => Picker.UnpickedTargets = [.. Picker.PossibleTargets.Intersect(Picker.FindPiecesOfType(TargetPieceType))]);

    /// <summary>Changes areas around the skill's own targets. When it finds no more of these, continues with other pieces.</summary>
    private IEnumerator<Wait?> ConvertTargetsThenOthers()
    {
        // The skill's own targets are noted before the first round changes any of them, because
        // the switch to other pieces below must leave them out.
        var (own, hasOthers) = (Picker.FindTargets(Skill.Info.SkillSet!.SkillTargetType, TargetPieceType), false);
        for (var i = 0; i < TotalRoundsThisUse; i++)
        {
            yield return StartStep(ConvertAreas(1, ShapeDataA, ChangedPieceKind, SkipsEmpty));
            // An empty pick means that the own targets have run out. If the switch to other pieces
            // has already happened, the round simply counts as spent, so the loop ends even when
            // nothing is left to change.
            if (Picker.PickedPieces.Count > 0 || hasOthers) continue;
            hasOthers = true;
            Picker.CollectTargets(Standard_Pieces_Totem);
            Picker.PossibleTargets.RemoveAll(own.Contains);
            Picker.UnpickedTargets.RemoveAll(own.Contains);
            // Gives back the round that found nothing. With three rounds and own targets for only
            // one, round 0 changes an own area, round 1 finds none and is repeated with other
            // pieces, and round 2 changes others too: three areas in all. As hasOthers is now set,
            // this happens once at most.
            i--;
        }
    }

    /// <summary>
    /// Prepares the second half of a skill that has converted as many areas as its own targets
    /// allowed. The deferred step after it converts the remainder: with ParamA at 5 and three areas
    /// converted, two are left for the pieces collected here.
    /// </summary>
    private IEnumerator<Wait?> TargetHelperPieces()
    {
        yield return UntilBackgroundWorkEnds;
        Picker.CollectTargets(Piece_Them);
        // Pieces that the first half has converted leave only UnpickedTargets. They can't be
        // picked as centres again, but they stay in PossibleTargets.
        Picker.UnpickedTargets.RemoveAll(ConvertedAreaPieces.Contains);
    }

    /// <summary>Bans a character from the draw for new pieces, and bans this skill itself. Neither ban ends with the skill.</summary>
    private IEnumerator<Wait?> BanSpawnAndOwnSkillPermanently(PuzzleChara? chara) => RunActionAsStep(() =>
    {
        Stage.SpawnChooser.BanCharaSpawn(chara);
        // Without an owner there is no skill to ban, but the ban on the character's new pieces
        // above still applies.
        if (OwnerChara is not null) Stage.Gauges.BanSkill(OwnerChara, true, false);
    });

    /// <summary>
    /// Adds the character with a null type, so the type in the given kind has no influence. Nothing
    /// here takes the addition back when the skill ends; only untilRush arranges for its removal.
    /// </summary>
    private IEnumerator<Wait?> BoostSpawnPermanently(PieceKind kind, bool untilRush = false) => RunActionAsStep(() =>
    {
        Stage.SpawnChooser.AddExtraSpawn(kind.Chara, null);
        // The removal must name the same character and the same null type as the addition above.
        // The assignment replaces a handler that OnRush already held, rather than joining it.
        if (untilRush) Skill.BattleHooks.OnRush = () => Stage.SpawnChooser.RemoveExtraSpawn(kind.Chara, null);
    });

    /// <summary>
    /// Runs once the steps have ended and sets a list of ParamB equal entries: 3.7 gives three. The
    /// lower bound of zero is needed because Enumerable.Repeat throws on a negative count.
    /// </summary>
    private IEnumerator<Wait?> QueueSpawns(PieceKind kind) => RunWhenStepsEnd(() =>
        Stage.SpawnChooser.SetSpawnList([.. Enumerable.Repeat(new SpawnChara(kind.Chara, kind.Type), Math.Max(0, (int)ParamB))]));

    /// <summary>Changes areas one after the other. Tries up to three places for each, to avoid overlaps with earlier ones.</summary>
    private IEnumerator<Wait?> ConvertWithoutOverlap(Func<PieceKind> deal)
    {
        // Holds spaces rather than pieces, so that a place counts as used even if another piece
        // lies there later.
        var changed = new HashSet<HexSpace>();
        // The number of already changed spaces that the next area may contain without being picked
        // again.
        var allowed = 0;
        for (var i = 0; i < (int)ParamA; i++)
        {
            // The highest value makes sure that the first pick always takes place.
            var overlap = int.MaxValue;
            // Picks again while the area overlaps too much. After the third try the last pick is
            // used, whatever its overlap, so a crowded board can't stall the skill.
            for (var pick = 0; pick < MaxPickTries && overlap > allowed; pick++)
            {
                yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
                overlap = Picker.PickedPieces.Count(p => changed.Contains(p.AssignedSpace!));
            }
            // A clash loosens the limit for the next area, and each accepted pick then tightens it
            // again. If three tries overlap by 4, 2 and 3 spaces, the third is used and the next
            // area may overlap by 2. If that one does, the area after it may overlap by only 1. An
            // area without overlap sets the limit back to 0.
            allowed = Math.Max(0, overlap - 1);
            changed.UnionWith(Picker.PickedPieces.Select(static p => p.AssignedSpace!));
            // The kind is asked for once per area, so all of its pieces get the same one, while
            // the next area may get another.
            Change(Picker.PickedPieces, deal());
            yield return WaitBetweenRounds;
        }
    }

    private IEnumerator<Wait?> ConvertToHelperPieces()
    {
        // Pairs the four shapes with the characters that start at position ECharaRank.Num in the
        // list: the second shape goes with position Num + 1. If the list is too short,
        // ElementAtOrDefault gives no character instead of throwing.
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD }.Index())
            yield return StartStep(ConvertAreas(
                1, shape, new PieceKind(Stage.CharaList.ElementAtOrDefault((int)ECharaRank.Num + i), ChangePieceType)));
    }

    /// <summary>Changes one area, and another one for every few pieces of a type on the board, up to five areas in all.</summary>
    private IEnumerator<Wait?> ConvertAreasByCount()
    {
        // Whole-number division: seven pieces with ParamD at 3 give two more areas, three in all.
        // A ParamD below 1 would divide by zero, so it adds none. The count is taken before the
        // first area changes, so pieces made here don't raise it.
        var more = (int)ParamD < 1 ? 0 : CountTargets(ReadTargetType(ParamC)) / (int)ParamD;
        foreach (var (i, shape) in new[] { ShapeDataA, ShapeDataB, ShapeDataC, ShapeDataD, ShapeDataE }.Take(more + 1).Index())
            yield return StartStep(ConvertAreas(1, shape, ChangedPieceKind, SkipsEmpty, i == 0 ? int.MaxValue : 0, extra: Effects.SpecialEffect));
    }

    /// <summary>
    /// Changes one area, and does more with each use, up to a limit. From the second use on, the area's pieces change again a moment later. From the
    /// third use on, a second area changes, too.
    /// </summary>
    private IEnumerator<Wait?> ConvertMoreEachUse()
    {
        // Zero on the first use, then one higher with each use, and never above ParamE - 1. With
        // ParamE at 5, the fifth use and all later ones have level 4. A ParamE of 0 still gives
        // level 0.
        var level = Math.Max(0, Math.Min(EarlierUseCount, (int)ParamE - 1));
        // All four kinds are chosen on each use, even if the level leaves some of them out.
        var (a, b, c, d) = (TypeAt(ParamA), TypeAt(ParamB), TypeAt(ParamC), TypeAt(ParamD));
        // At level 0 the pieces become kind a and stay so. From level 1 on, a is only the first
        // stage, and ChangedPieceKind follows it.
        yield return StartStep(ConvertAreas(1, ShapeDataA, level < 1 ? a : ChangedPieceKind with { First = a }));
        // Level 2 adds this area with b alone; from level 3 on, SecondPieceKind follows b.
        if (level >= 2) yield return StartStep(ConvertAreas(1, ShapeDataB, level < 3 ? b : SecondPieceKind with { First = b }));
        // The third area appears only at level 4 and has both stages from the start: c, then d.
        if (level >= 4) yield return StartStep(ConvertAreas(1, ShapeDataC, d with { First = c }));

        PieceKind TypeAt(float id) => ChoosePieceKind(FindPieceType((int)id));
    }

    /// <summary>
    /// Changes pieces on the spaces that this use and earlier ones have picked. After the first few uses, picks no more spaces, unless there are
    /// none yet, for example because a villain has cancelled these uses.
    /// </summary>
    private IEnumerator<Wait?> ConvertEarlierUseSpaces()
    {
        // This object belongs to the skill and not to the routine, so what is added here is still
        // there at the next use.
        var memory = Skill.PickedSpaceHistory;
        // A copy is needed because the loop below adds to the same list. Its length later marks
        // where the spaces of this use begin.
        var old = memory.Spaces.ToArray();
        var findsSpaces = Skill.SkillUseCount <= ParamC || old.Length == 0;
        for (var i = 0; i < (int)ParamA && findsSpaces; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
            // The number of repicks is stored with the spaces and isn't reset here, so the limit
            // of three spans several uses and not one area. An area is repicked once at most, and
            // its second pick is taken even if it overlaps as well.
            if (memory.OverlapRepickCount < MaxRepicks && Picker.PickedPieces.Exists(p => memory.Spaces.Contains(p.AssignedSpace!)))
            {
                memory.OverlapRepickCount++;
                yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
            }
            // New spaces must go to the end of the list, because the Skip below tells new from old
            // by position alone.
            memory.Spaces.AddRange(Picker.PickedPieces.Select(static p => p.AssignedSpace!));
        }
        // ConvertSpaces changes only void pieces and those in PossibleTargets, so the targets are
        // collected again after the picks and before the changes.
        Picker.CollectSkillTargets();
        // The spaces of this use come first, with an effect. Those of earlier uses follow without
        // one, after a pause that is left out when there are none.
        yield return StartStep(ConvertSpaces(memory.Spaces.Skip(old.Length), Effects.DeleteEffect));
        if (old.Length > 0) yield return Wait.Seconds(4 * Effects.LockOnInterval);
        yield return StartStep(ConvertSpaces(old, null));
    }

    private IEnumerator<Wait?> ConvertSpaces(IEnumerable<HexSpace> spaces, Platform.Templates.Template? effect)
    {
        // Goes from the latest space back to the earliest. The array is a copy, so the loop
        // doesn't depend on the history list while it waits between pieces.
        foreach (var space in spaces.Reverse().ToArray())
        {
            // Must come before the next line, which reads the piece assigned to the space.
            if (FillVoids) Stage.Spawner.ReassignVoidPiece(space);
            if (space.AssignedPiece is not { } piece || !(piece.IsVoid || Picker.PossibleTargets.Contains(piece))) continue;
            // The filter works by removing entries, hence the list of one. If it removes the
            // piece, Change gets an empty list, and the pause follows all the same.
            List<PieceBase> one = [piece];
            Picker.FilterAndDissolveFeverCombos(one);
            Change(one, TwiceChangedPieceKind, effect);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>
    /// Without a yield this isn't an iterator: its body runs as soon as it is called, which is why
    /// the caller defers the call. The caller's argument is computed even earlier, while the Picker
    /// still holds the skill's own targets: with ParamA at 6 and four of them left, two areas are
    /// changed. Only then are the targets widened to everything.
    /// </summary>
    private IEnumerator<Wait?> ConvertAnyPieces(int rounds)
    {
        Picker.CollectTargets(Everything);
        return ConvertAreas(rounds, ShapeDataA, ChangedPieceKind);
    }

    /// <summary>
    /// Finds pieces of <see cref="SkillParameters.ChangePieceType"/>, whether or not this skill has made them, and changes the targets around them.
    /// </summary>
    private IEnumerator<Wait?> ConvertAroundPieceType()
    {
        var centres = Picker.FindPiecesOfType(ChangePieceType);
        // Only the list of centres is trimmed. A piece dropped here stays among the unpicked
        // targets, and can still change as part of another centre's area.
        Picker.RemoveTargetsNearEdge(centres, ShapeDataA);
        // Areas are drawn from UnpickedTargets, so taking the centres out keeps one centre's area
        // from changing another centre.
        Picker.UnpickedTargets.RemoveAll(centres.Contains);
        foreach (var centre in centres)
        {
            // Checked for each centre in turn and not once beforehand, because the pauses between
            // areas give the board time to change. A centre that has lost its space or joined a
            // combo is skipped without a pause.
            if (centre.AssignedSpace is not { } space || Stage.Combos.GetAssignedCombo(space) is not null) continue;
            var area = Picker.FindPiecesInShape(space, ShapeDataA, FillVoids, Picker.UnpickedTargets);
            Picker.FilterAndDissolveFeverCombos(area);
            if (area.Count == 0) continue;
            Change(area, SecondPieceKind, null, Early);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>Queues the centres of the areas to change: targets of the skill first, then other pieces.</summary>
    private IEnumerator<Wait?> QueueAreaCentres()
    {
        // Starts the pick from the full set of the skill's own targets, as a separate list, so
        // that changes to one list don't affect the other.
        Picker.UnpickedTargets = [.. Picker.PossibleTargets];
        yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
        // Both lists are noted here because the calls below set the Picker up for the wider search
        // and a second pick.
        var (own, first) = (Picker.PossibleTargets, Picker.PickedPieces);
        Picker.CollectTargets(Standard_Pieces_Totem);
        // Must come before the adjustment on the next line. That one trims UnpickedTargets to
        // places fit for a centre, whereas pieces unfit for this must remain in PossibleTargets,
        // so that they can still change as part of an area.
        Picker.PossibleTargets = [.. own.Union(Picker.UnpickedTargets)];
        Stage.SkillTargetFinder.AdjustTargetListToShape(Picker.UnpickedTargets, ShapeDataA);
        yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
        // The group with the first pick is queued ahead of the second, which gives the skill's own
        // targets priority.
        yield return StartStep(QueueTargets(() => [first, Picker.PickedPieces]));
    }

    /// <summary>Gives the pieces of the largest group to another character, if they are enough for a combo. Special pieces keep their type.</summary>
    private IEnumerator<Wait?> ConvertLargestGroup()
    {
        // Relies on GetMatchClumps to list the largest group first. The yield break also makes
        // this method an iterator, so the search for groups waits until the step runs, after
        // earlier steps such as DissolveFeverGroups. Without it, the body would run while the list
        // of steps is being built.
        if (Stage.Matcher.GetMatchClumps().FirstOrDefault() is not { } longest || longest.list.Count < Stage.Rules.RuleMinBlockCount) yield break;
        var pieces = new List<PieceBase>();
        Stage.Board.HexToPieceList(pieces, longest.list);
        // Each piece brings its own type data to the new kind, so a mixed group stays mixed and
        // only the character changes.
        Change(pieces, p => new PieceKind(ChangedPieceKind.Chara, p.PieceTypeData));
    }

    /// <summary>
    /// TargetPieceType restricts only the search for enemy pieces. The union lists a piece once
    /// even if both searches find it, and the result is a new list that callers may trim.
    /// </summary>
    private List<PieceBase> FindOwnAndEnemyPieces() =>
        [.. Picker.FindTargets(Piece_Me_ExcludeBomb).Union(Picker.FindTargets(Piece_Enemy, TargetPieceType))];

    /// <summary>Turns pieces in one area into special ones, and changes pieces in a second area, except for these special ones.</summary>
    private IEnumerator<Wait?> MakeSpecialThenConvert()
    {
        Picker.UnpickedTargets = FindOwnAndEnemyPieces();
        Picker.RemoveTargetsNearEdge(Picker.UnpickedTargets, ShapeDataA);
        yield return StartStep(Picker.PickNextPieces(ShapeDataA));
        // Noted before the second pick replaces PickedPieces.
        var special = Picker.PickedPieces;
        MakeSpecial(special);
        Picker.CollectTargets(Skill.Info.SkillSet!.SkillTargetType);
        yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
        // The second area can overlap the first, and without this filter the special pieces there
        // would change again at once.
        Change(Picker.PickedPieces.FindAll(p => !special.Contains(p)), ChangedPieceKind, null, Early | EffectPerPiece);
        yield return WaitBetweenRounds;
    }

    /// <summary>
    /// In several areas, turns the pieces that <see cref="FindOwnAndEnemyPieces"/> returns into special ones, and the others into another kind. Tries
    /// not to choose the same area twice.
    /// </summary>
    private IEnumerator<Wait?> MakeSpecialAndConvert()
    {
        // The first piece of each area used so far, which serves to recognise an area that comes
        // up again.
        var centres = new HashSet<PieceBase>();
        for (var i = 0; i < (int)ParamA; i++)
        {
            // The first pick always happens. Up to three more follow while the area's first piece
            // has been used before; an empty pick ends the search early. If the fourth pick is a
            // repeat too, it is used.
            for (var pick = 0; pick <= MaxRepicks
                && (pick == 0 || (Picker.PickedPieces.Count > 0 && centres.Contains(Picker.PickedPieces[0]))); pick++)
            {
                // The targets are collected anew for each pick, so pieces of earlier areas can
                // come up again. Only the set of centres steers the picks away from repeats.
                Picker.CollectTargets(Skill.Info.SkillSet!.SkillTargetType);
                yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
            }
            if (Picker.PickedPieces.Count == 0) continue;
            centres.Add(Picker.PickedPieces[0]);
            // Looked up again in each round, since earlier rounds have changed pieces, and before
            // either change below. Both filters then split the area by the same list, so a piece
            // gets exactly one of the two changes.
            var special = FindOwnAndEnemyPieces();
            MakeSpecial(Picker.PickedPieces.FindAll(special.Contains));
            Change(Picker.PickedPieces.FindAll(p => !special.Contains(p)), ChangedPieceKind, null, Early | EffectPerPiece);
            // The next round searches by kind of piece, so the changes of this round have to
            // finish first.
            yield return UntilBackgroundWorkEnds;
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>
    /// Works in two stages: the pieces first go to the skill's owner with no type set, and then
    /// become SecondPieceKind.
    /// </summary>
    private void MakeSpecial(List<PieceBase> pieces) =>
        Change(pieces, SecondPieceKind with { First = new PieceKind(OwnerChara, null) }, Effects.DeleteEffect, Early | EffectPerPiece);

    /// <summary>
    /// Reads the pieces that the step ChooseByTaps has gathered, so that step must run first. With
    /// no tapped piece, nothing changes.
    /// </summary>
    private IEnumerator<Wait?> ConvertAroundTapped()
    {
        foreach (var piece in TappedPieces)
        {
            Change(FindAndFreeSecondArea(piece), ChangedPieceKind);
            yield return WaitBetweenRounds;
        }
    }

    /// <summary>
    /// The long wait at the end belongs to the step: the skills that use it go on to search for the
    /// changed pieces and pop areas around them.
    /// </summary>
    private IEnumerator<Wait?> ConvertPieceByPiece(PieceKind kind)
    {
        yield return StartStep(QueueTargets(ShapeDataA, FillVoids, Piece_All));
        yield return StartStep(ConvertQueuedTargets(ParamA, kind, Early | EffectPerPiece));
        yield return StartStep(WaitLongAfterSteps());
    }

    /// <summary>Changes the first piece of each picked area, and notes it, so that a later step can pop the area around it.</summary>
    private IEnumerator<Wait?> ConvertAreaCentres()
    {
        Picker.CollectTargets(Piece_All, TargetPieceType);
        for (var i = 0; i < (int)ParamA; i++)
        {
            yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
            if (Picker.PickedPieces.Count == 0) continue;
            // Notes the piece itself, so the later pop is centred on pieces that this step has
            // changed. Skills that search by kind instead also find pieces that were there before.
            NotedPieces.Add(Picker.PickedPieces[0]);
            // The shape only decides which piece is picked; the rest of the area stays as it is.
            Change([Picker.PickedPieces[0]], ChangedPieceKind, null, Early | EffectPerPiece);
            yield return WaitBetweenRounds;
        }
        yield return StartStep(WaitLongAfterSteps());
    }

    /// <summary>
    /// Takes the centres as a function and calls it only after the targets are refreshed, so the
    /// list reflects the board after the conversions. A plain list would have been put together
    /// before the first step. Left-out arguments mean ShapeDataA, half the lock-on interval and no
    /// limit on the number.
    /// </summary>
    private IEnumerator<Wait?> PopAroundEach(
        Func<List<PieceBase>> centres, Shape? shape = null, bool together = false, float? pause = null, int atMost = int.MaxValue)
    {
        yield return StartStep(RefreshTargets());
        yield return StartStep(PopAround(centres(), shape ?? ShapeDataA, ParamB, pause ?? Effects.LockOnInterval / 2, together, atMost));
    }

    /// <summary>Pops up to <c>count</c> pieces of one type. If there are fewer, changes other pieces in place of the missing ones.</summary>
    private IEnumerator<Wait?> PopThenConvertShortfall(float type, float count)
    {
        // Comes before the queue is filled, so that the wanted type, which is queued first, is
        // also popped first.
        yield return StartStep(KeepQueueOrder());
        yield return StartStep(QueueTargets(ShapeDataA, FillVoids, ReadTargetType(type), null));
        yield return StartStep(PopQueuedTargets(count, Effects.PlayOnEachPiece, ParamB));
        // Deferred because UsedPieceCount is known only after the pops. With a count of 6 and four
        // pieces used, two others are converted.
        yield return StartStep(Defer(() => ConvertQueuedTargets((int)count - UsedPieceCount, ChangedPieceKind)));
    }

    /// <summary>
    /// Pops areas around the skill's targets. Once no target is left, pops areas around other pieces, and turns the pieces around these areas into
    /// others.
    /// </summary>
    private IEnumerator<Wait?> PopTargetsThenOthers()
    {
        // The skill's own targets must be noted before the next line collects everything.
        var first = Picker.PossibleTargets;
        Picker.CollectTargets(Everything);
        // The order of the two lists matters: PopOrTurn receives the position of the list that a
        // centre came from, and treats 0 as the skill's own targets.
        yield return StartStep(QueueTargets(() => [first, Picker.UnpickedTargets]));
        yield return StartStep(ActAroundQueued(ParamA, ShapeDataA, PopOrTurn, options: WaitsForEffects));

        void PopOrTurn(List<PieceBase> area, PieceBase centre, int kind)
        {
            // Areas around own targets count with ParamB and end here. Those around other pieces
            // count with ParamC and go on to change their surroundings.
            PopAsCombo(area, kind == 0 ? ParamB : ParamC);
            if (kind == 0) return;
            var around = Picker.FindPiecesInShape(centre.AssignedSpace, ShapeDataB, FillVoids, Picker.PossibleTargets);
            Picker.FilterAndDissolveFeverCombos(around);
            // Pieces about to change leave the targets, so that a later area doesn't take them in.
            // This comes after the filter, so pieces that the filter has spared remain available.
            Picker.PossibleTargets.RemoveAll(around.Contains);
            Change(around, ChangedPieceKind, null, Early);
        }
    }

    /// <summary>Pops up to three areas, but stops after one that had no box among its pieces. Then fills a number of gaps with new pieces.</summary>
    private IEnumerator<Wait?> PopAgainAfterBox()
    {
        // A set, because the areas can share pieces, and each should be queued only once for the
        // refill.
        var pieces = new HashSet<PieceBase>();
        var areas = 0;
        foreach (var (shape, factor) in new[] { (ShapeDataA, ParamA), (ShapeDataB, ParamB), (ShapeDataC, ParamC) })
        {
            yield return StartStep(Picker.PickNextPieces(shape));
            pieces.UnionWith(Picker.PickedPieces);
            PopAsCombo(Picker.PickedPieces, factor, show: Effects.PlayOnEachPiece);
            var boxes = Picker.PickedPieces.FindAll(static p => p.IsBoxType);
            // Counts the area and, for the first two, marks the boxes with an effect, since they
            // lead to another pop. The third area has no successor, so its boxes get none.
            if (++areas < 3) boxes.ForEach(p => p.Pop.SetSkillEraseTemplate(Effects.SpecialEffect));
            yield return UntilBackgroundWorkEnds;
            // Without a box the chain ends. An empty pick has no box either, and ends it in the
            // same way.
            if (boxes.Count == 0) break;
        }
        yield return StartStep(QueueTargets(() => [[.. pieces]]));
        // ParamE pieces are always asked for, and ParamD more for each area after the first. With
        // three areas, ParamD at 2 and ParamE at 1, that is 2 * 2 + 1 = 5. The fraction is cut
        // after the multiplication, so 1.5 gives 3 for two extra areas.
        yield return StartStep(ConvertQueuedTargets((int)(ParamD * (areas - 1)) + (int)ParamE, TwiceChangedPieceKind));
    }

    /// <summary>
    /// Pops several areas: first around pieces of a wanted kind (only the lowest one in each column), then around other targets. Afterwards changes
    /// the targets near the popped pieces, and fills gaps there with new pieces.
    /// </summary>
    private IEnumerator<Wait?> PopLowestThenConvertAround()
    {
        // The wanted pieces are noted before anything pops, and this same list later decides how
        // the neighbours change.
        var (own, wanted) = (Picker.UnpickedTargets, Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType));
        own.RemoveAll(wanted.Contains);
        // Wanted pieces needn't be targets of the skill, so they are added here. Otherwise they
        // couldn't be found among PossibleTargets when the surroundings are searched below.
        Picker.PossibleTargets = [.. Picker.PossibleTargets.Union(wanted)];
        // A larger Y lies lower on the board: of two wanted pieces in a column at Y 2 and Y 5, the
        // one at 5 becomes a centre. The pieces must have a space assigned.
        Picker.UnpickedTargets = [.. wanted.GroupBy(static p => p.AssignedSpace!.X)
            .Select(static column => column.MaxBy(static p => p.AssignedSpace!.Y)!)];
        var (isFirst, popped) = (true, new List<PieceBase>());
        for (var i = 0; i < (int)ParamA; i++)
        {
            // Once false, this stays false, even though the next line fills the list again. If the
            // wanted centres last for two of four rounds, the first two pops use ParamC and the
            // special effect, and the other two use ParamB.
            isFirst &= Picker.UnpickedTargets.Count > 0;
            // Hands over a copy, so that own stays complete and can fill the list again if it runs
            // out in a later round.
            if (Picker.UnpickedTargets.Count == 0) Picker.UnpickedTargets = [.. own];
            yield return StartStep(Picker.PickNextPieces(ShapeDataA, FillVoids));
            if (Picker.PickedPieces.Count == 0) continue;
            PopAsCombo(Picker.PickedPieces, isFirst ? ParamC : ParamB, effect: isFirst ? Effects.SpecialEffect : null, show: Effects.PlayOnEachPiece);
            popped.AddRange(Picker.PickedPieces.Except(popped));
            yield return WaitBetweenRounds;
        }
        yield return StartStep(WaitBrieflyAfterSteps());
        // The changes start only when the pops are over, as the gaps that they are to fill don't
        // exist before.
        yield return StartStep(WaitForPops());
        foreach (var piece in popped)
        {
            var around = Picker.FindPiecesInShape(piece.AssignedSpace, ShapeDataB, FillVoids, Picker.PossibleTargets);
            Picker.FilterAndDissolveFeverCombos(around);
            // Neighbours from the wanted list noted at the start change in two stages with an
            // effect of their own; the rest go straight to ChangedPieceKind. The two filters
            // exclude each other, so a neighbour gets one of these changes per popped piece.
            Change(around.FindAll(wanted.Contains), TwiceChangedPieceKind, Effects.SpecialEffect2);
            Change(around.FindAll(p => !wanted.Contains(p)), ChangedPieceKind);
            yield return WaitBetweenRounds;
        }
    }
}
