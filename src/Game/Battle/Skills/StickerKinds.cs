using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Passive skills, also those of stickers. They never hold the board: most do their work at once, some last for a while.</summary>
internal sealed class StickerKinds(PuzzleSkillBase skill) : SkillSteps(skill)
{
    private static readonly Vector2 Down = new(0, 1);

    protected override IEnumerator<Wait?>? Find(ESkillType kind) => kind switch
    {
        All_PowerBuff => Buff(() => Stage.Score.AllBuffDamage, Stage.Score.SetAllBuffDamage),
        Normal_PowerBuff => Buff(() => Stage.Score.NormalBuffDamage, Stage.Score.SetNormalBuffDamage),
        Skill_PowerBuff => Buff(() => Stage.Score.SkillBuffDamage, Stage.Score.SetSkillBuffDamage),
        Totem_PowerBuff => Buff(() => Stage.Score.TotemBuffDamage, Stage.Score.SetTotemBuffDamage),

        Sticker_Transfer => Quickly(Turn(ParamA, ShapeDataA, Changed)),
        Sticker_Transfer_Twice => Quickly(Turn(ParamA, ShapeDataA, Both)),
        Sticker_Change_PieceColor => Quickly(TurnEach(ParamA, ShapeDataA, Recolour)),
        Sticker_Change_Priority => Quickly(
            LineUp(() => [Aim.Find(TypeOf(ParamD), TargetPieceType), Aim.Left]), Around(ParamA, ShapeDataA, (area, _, _) => Change(area, Changed), FillVoids)),
        Sticker_Change_OrderLower => Quickly(Calm(), Turn(ParamA, ShapeDataA, Changed), Gather(Down, Changed)),
        Sticker_Erase => Quickly(Pop(ParamA, ShapeDataA, ParamB)),
        Sticker_Erase_Priority => Quickly(PopAt(TypeOf(ParamD), ParamA, ParamC, ParamB)),
        Sticker_ChangeSkill_Charge => Quickly(Now(ChargeOne)),

        Sticker_Change_AddSpawn => ForAWhile(ParamB, Favour(Changed, ParamC), Turn(ParamA, ShapeDataA, Changed)),
        Sticker_Change_OverTime_AddReserve => ForAWhile(
            ParamB, Favour(Effected, ParamC), TurnArrivals(ParamA, Changed), LineUp(ShapeDataA, FillVoids, [null]), TurnSingles(ParamA, Changed)),
        Sticker_BanSpawn => ForAWhile(ParamC, Ban(Changed.Chara)),
        _ => null,
    };

    /// <summary>For the rest of the battle, but for the rush when the skill says so.</summary>
    private IEnumerator<Wait?> Buff(Func<ulong> get, Action<ulong> set)
    {
        Skill.ShowExProc(true);
        Add((long)ParamB);
        if (!Skill.KeepOnRush) Skill.Hooks.Rush = () => Add(-(long)ParamB);
        Skill.SetEffectTime(0);
        yield break;

        // A practice battle may have set the buffs back meanwhile.
        void Add(long amount) => set((ulong)Math.Max(0, (long)get() + amount));
    }

    // A fever that ends waits for what the skill still changes.
    private IEnumerator<Wait?> Quickly(params IEnumerator<Wait?>[] steps)
    {
        Skill.SetEffectTime(HoldTime);
        Skill.ShowExProc(false);
        Stage.FeverEnd.AddFollowUpEndPassive();
        WaitForChanges();
        foreach (var step in steps)
        {
            yield return Do(step);
            WaitForChanges();
        }
        yield return Settled;
        Skill.SetEffectTime(0);

        // Nothing falls in before the last one has landed.
        void WaitForChanges() => Stage.Spawner.SetStopSpawnTimer(Effects.ClearLockInterval + ShortEnd);
    }

    private IEnumerator<Wait?> ForAWhile(float seconds, params IEnumerator<Wait?>[] steps)
    {
        Skill.SetEffectTime(HoldTime);
        Skill.ShowExProc(true);
        Stage.FeverEnd.AddFollowUpEndPassive();
        foreach (var step in steps) yield return Do(step);
        yield return Do(PlayOn(seconds));
        Skill.HideExProc();
        Skill.SetEffectTime(ShortEnd);
    }

    /// <summary>Charges the owner's gauge, the partner's or both.</summary>
    private void ChargeOne()
    {
        var whose = (int)ParamA;
        for (var i = 0; i < (int)ECharaRank.Num; i++)
            if (whose == 2 || (whose == 0) == (i == Skill.CharaRank)) ChargeGauge(i, ParamB * (Stage.Skills.GetPlayerSkill(i)?.SkillActivateCount ?? 0));
    }

    private Look? Recolour(PieceBase piece) =>
        !piece.PieceType.HasColor ? null : new Look(Changed.Chara, piece.PieceTypeData?.PieceTypeId == (int)ParamC ? EffectPieceType : piece.PieceTypeData);
}
