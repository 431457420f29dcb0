using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Passive skills, including those of stickers. The player keeps playing meanwhile. Most finish at once, some last for a while.</summary>
internal sealed class PassiveAndStickerSkills(PuzzleSkillBase skill) : SkillSteps(skill)
{
    protected override IEnumerator<Wait?>? CreateRoutine(ESkillType kind) => kind switch
    {
        All_PowerBuff => AddDamageBonus(() => Stage.Damage.AllBuffDamage, Stage.Damage.SetAllBuffDamage),
        Normal_PowerBuff => AddDamageBonus(() => Stage.Damage.NormalBuffDamage, Stage.Damage.SetNormalBuffDamage),
        Skill_PowerBuff => AddDamageBonus(() => Stage.Damage.SkillBuffDamage, Stage.Damage.SetSkillBuffDamage),
        Totem_PowerBuff => AddDamageBonus(() => Stage.Damage.TotemBuffDamage, Stage.Damage.SetTotemBuffDamage),

        Sticker_Transfer => RunInOneFrame(ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, NoPause | Retries)),
        // In spite of the name, the pieces change only once, into SecondPieceKind. If it has no character, they get the character of
        // ChangedPieceKind.
        Sticker_Transfer_Twice =>
            RunInOneFrame(ConvertAreas(ParamA, ShapeDataA, SecondPieceKind with { Chara = SecondPieceKind.Chara ?? ChangedPieceKind.Chara },
                NoPause | Retries)),
        Sticker_Change_PieceColor => RunInOneFrame(ConvertAreasByPiece(ParamA, ShapeDataA, GetRecolouredKind, NoPause)),
        Sticker_Change_Priority => RunInOneFrame(
            QueueTargets(() => [Picker.FindTargets(ReadTargetType(ParamD), TargetPieceType), Picker.UnpickedTargets]),
            ActAroundQueued(ParamA, ShapeDataA, (area, _, _) => Change(area, ChangedPieceKind), FillVoids, NoPause)),
        Sticker_Change_OrderLower =>
            RunInOneFrame(
                DissolveFeverGroups(), ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, NoPause | Retries | NextFrame), MoveChangedPiecesDown()),
        Sticker_Erase => RunInOneFrame(PopAreas(ParamA, ShapeDataA, ParamB, options: NoPause | Retries)),
        Sticker_Erase_Priority => RunInOneFrame(PopAroundTypeFirst(ReadTargetType(ParamD), ParamA, ParamC, ParamB, options: NoPause | Retries)),
        Sticker_ChangeSkill_Charge => ChargeSkillGauges(),

        Sticker_Change_AddSpawn => RunForSeconds(
            ParamB, ConvertAreas(ParamA, ShapeDataA, ChangedPieceKind, NoPause | SkipsEmpty | EffectPerPiece), BoostSpawn(ChangedPieceKind, ParamC),
            DelayNextBoardFill()),
        Sticker_Change_OverTime_AddReserve => RunForSeconds(
            ParamB, ConvertNewPieces(ParamA, ChangedPieceKind), BoostSpawn(SecondPieceKind, ParamC), QueueTargets(ShapeDataA, FillVoids, [null]),
            ConvertQueuedUntilLimit(ParamA, ChangedPieceKind, NoPause | EffectPerPiece), DelayNextBoardFill()),
        Sticker_BanSpawn => RunForSeconds(ParamC, BanCharaSpawn(ChangedPieceKind.Chara)),
        _ => null,
    };

    /// <summary>Adds attack power. Unless the skill has <c>KeepOnRush</c>, what its last use added is taken back before the rush.</summary>
    private IEnumerator<Wait?> AddDamageBonus(Func<ulong> get, Action<ulong> set)
    {
        Skill.ShowExProc(true);
        Add((long)ParamB);
        if (!Skill.Info.KeepOnRush) Skill.BattleHooks.OnRush = () => Add(-(long)ParamB);
        Skill.SetActiveSeconds(0);
        yield break;

        // The value is unsigned: a result below 0 would become a huge bonus.
        void Add(long amount) => set((ulong)Math.Max(0, (long)get() + amount));
    }

    /// <summary>Runs steps with no pauses between them. Delays a fever's end a little, so that changed pieces can still match.</summary>
    private IEnumerator<Wait?> RunInOneFrame(params IEnumerator<Wait?>[] steps)
    {
        Skill.SetActiveSeconds(LongEndDelay);
        Skill.ShowExProc(false);
        Stage.FeverEnd.AddFollowUpEndPassive();
        foreach (var step in steps) yield return StartStep(step);
        Skill.SetActiveSeconds(0);
        yield return StartStep(DelayNextBoardFill());
    }

    private IEnumerator<Wait?> RunForSeconds(float seconds, params IEnumerator<Wait?>[] steps)
    {
        Skill.SetActiveSeconds(IndefiniteSeconds);
        Skill.ShowExProc(true);
        Stage.FeverEnd.AddFollowUpEndPassive();
        foreach (var step in steps) yield return StartStep(step);
        yield return StartStep(KeepActiveFor(seconds, false));
        Skill.HideExProc();
        Skill.SetActiveSeconds(ShortEndDelay);
    }

    /// <summary>Delays the next filling of the board for a moment, as pieces may still be changing.</summary>
    private IEnumerator<Wait?> DelayNextBoardFill() =>
        RunActionAsStep(() => Stage.Spawner.SetStopSpawnTimer(Effects.ClearLockInterval + ShortEndDelay));

    private IEnumerator<Wait?> MoveChangedPiecesDown()
    {
        var block = DisposeAtEnd(Stage.Modifiers.MatchingBlocked.Modify(true));
        yield return UntilBackgroundWorkEnds;
        block.Dispose();
        MovePiecesToEdge(DownDirection, FindPieces(p => p.PieceType.IsSameAs(ChangedPieceKind.Chara, ChangedPieceKind.Type)));
    }

    private IEnumerator<Wait?> ChargeSkillGauges()
    {
        Skill.ShowExProc(false);
        ChargeChosenGauges();
        Skill.SetActiveSeconds(0);
        yield break;
    }

    /// <summary>
    /// Charges the skill gauge of this skill's owner, that of the other character of the pair, or both. A sticker without an owner counts as the
    /// leader's.
    /// </summary>
    private void ChargeChosenGauges()
    {
        var whose = (int)ParamA;
        for (var i = 0; i < (int)ECharaRank.Num; i++)
            if (whose == 2 || (whose == 0) == (i == Skill.CharaRank))
                ChargeGauge(i, ParamB * (Stage.Skills.GetPlayerSkill(i)?.SkillActivateCount ?? 0));
    }

    private PieceKind? GetRecolouredKind(PieceBase piece) =>
        !piece.PieceType.HasColor
            ? null
            : new PieceKind(ChangedPieceKind.Chara, piece.PieceTypeData?.PieceTypeId == (int)ParamC ? EffectPieceType : piece.PieceTypeData);
}
