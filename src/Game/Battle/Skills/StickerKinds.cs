using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Skills.StepOptions;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Passive skills, also those of stickers. The player keeps playing while they run. Most finish at once, some last for a while.</summary>
internal sealed class StickerKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private static readonly Vector2 Down = new(0, 1);

    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        All_PowerBuff => Buff(() => Stage.Score.AllBuffDamage, Stage.Score.SetAllBuffDamage),
        Normal_PowerBuff => Buff(() => Stage.Score.NormalBuffDamage, Stage.Score.SetNormalBuffDamage),
        Skill_PowerBuff => Buff(() => Stage.Score.SkillBuffDamage, Stage.Score.SetSkillBuffDamage),
        Totem_PowerBuff => Buff(() => Stage.Score.TotemBuffDamage, Stage.Score.SetTotemBuffDamage),

        Sticker_Transfer => Quickly(Turn(ParamA, ShapeDataA, Changed, Rushes | Retries)),
        // Both looks would appear in the same frame, so the first is skipped. Only its character is used if the second look has none.
        Sticker_Transfer_Twice => Quickly(Turn(ParamA, ShapeDataA, Effected with { Chara = Effected.Chara ?? Changed.Chara }, Rushes | Retries)),
        Sticker_Change_PieceColor => Quickly(TurnEach(ParamA, ShapeDataA, Recolour, Rushes)),
        Sticker_Change_Priority => Quickly(
            LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]),
            Around(ParamA, ShapeDataA, (area, _, _) => Change(area, Changed), FillVoids, Rushes)),
        Sticker_Change_OrderLower => Quickly(Calm(), Turn(ParamA, ShapeDataA, Changed, Rushes | Retries | Suddenly), Sink()),
        Sticker_Erase => Quickly(Pop(ParamA, ShapeDataA, ParamB, options: Rushes | Retries)),
        Sticker_Erase_Priority => Quickly(PopAt(TypeOf(ParamD), ParamA, ParamC, ParamB, options: Rushes | Retries)),
        Sticker_ChangeSkill_Charge => Charge(),

        Sticker_Change_AddSpawn => ForAWhile(
            ParamB, Turn(ParamA, ShapeDataA, Changed, Rushes | Skips | Singly), Favour(Changed, ParamC), WaitForChanges()),
        Sticker_Change_OverTime_AddReserve => ForAWhile(
            ParamB, TurnArrivals(ParamA, Changed), Favour(Effected, ParamC), LineUp(ShapeDataA, FillVoids, [null]),
            TurnUpTo(ParamA, Changed, Rushes | Singly), WaitForChanges()),
        Sticker_BanSpawn => ForAWhile(ParamC, Ban(Changed.Chara)),
        _ => null,
    };

    /// <summary>Adds to a damage bonus for the rest of the battle. Unless the skill says otherwise, this ends when the rush begins.</summary>
    private IEnumerator<Wait?> Buff(Func<ulong> get, Action<ulong> set)
    {
        Skill.ShowExProc(true);
        Add((long)ParamB);
        if (!Skill.Owner.KeepOnRush) Skill.Hooks.Rush = () => Add(-(long)ParamB);
        Skill.SetEffectTime(0);
        yield break;

        // The result may be below 0, because a practice battle may have reset the bonus meanwhile.
        void Add(long amount) => set((ulong)Math.Max(0, (long)get() + amount));
    }

    /// <summary>Runs steps within one frame. The skill ends before their changes are finished, but the end of a fever waits for these.</summary>
    private IEnumerator<Wait?> Quickly(params IEnumerator<Wait?>[] steps)
    {
        Skill.SetEffectTime(LongEnd);
        Skill.ShowExProc(false);
        Stage.FeverEnd.AddFollowUpEndPassive();
        foreach (var step in steps) yield return Do(step);
        Skill.SetEffectTime(0);
        yield return Do(WaitForChanges());
    }

    private IEnumerator<Wait?> ForAWhile(float seconds, params IEnumerator<Wait?>[] steps)
    {
        Skill.SetEffectTime(HoldTime);
        Skill.ShowExProc(true);
        Stage.FeverEnd.AddFollowUpEndPassive();
        foreach (var step in steps) yield return Do(step);
        yield return Do(PlayOn(seconds, false));
        Skill.HideExProc();
        Skill.SetEffectTime(ShortEnd);
    }

    /// <summary>Keeps new pieces from falling until the last change is finished.</summary>
    private IEnumerator<Wait?> WaitForChanges() => Now(() => Stage.Spawner.SetStopSpawnTimer(Effects.ClearLockInterval + ShortEnd));

    private IEnumerator<Wait?> Sink()
    {
        var block = UntilEnd(Stage.Loans.MatchingBlocked.Borrow(true));
        yield return Settled;
        block.Dispose();
        SlideAtOnce(Down, FindAll(p => p.PieceType.IsSameAs(Changed.Chara, Changed.Type)));
    }

    private IEnumerator<Wait?> Charge()
    {
        Skill.ShowExProc(false);
        ChargeOne();
        Skill.SetEffectTime(0);
        yield break;
    }

    /// <summary>Charges the skill gauge of the owner, of their partner, or both.</summary>
    private void ChargeOne()
    {
        var whose = (int)ParamA;
        for (var i = 0; i < (int)ECharaRank.Num; i++)
            if (whose == 2 || (whose == 0) == (i == Skill.CharaRank))
                ChargeGauge(i, ParamB * (Stage.Skills.GetPlayerSkill(i)?.SkillActivateCount ?? 0));
    }

    private Look? Recolour(PieceBase piece) =>
        !piece.PieceType.HasColor
            ? null
            : new Look(Changed.Chara, piece.PieceTypeData?.PieceTypeId == (int)ParamC ? EffectPieceType : piece.PieceTypeData);
}
