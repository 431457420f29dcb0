using Rokkaku.Platform.Objects;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Passive skills, also those of stickers. They do their work at once and never hold the board.</summary>
public sealed partial class PuzzleSkillBase
{
    private const int MaxRetries = 6;

    private IEnumerator<Wait?> ProcessPowerBuff()
    {
        ProcOnEnterRush = !KeepOnRush;
        ShowExProc(true);
        ChangeBuff((long)ParamB);
        Finish(0);
        yield break;
    }

    // A practice battle may have set the buffs back meanwhile.
    private void ChangeBuff(long amount)
    {
        ulong Add(ulong buff) => (ulong)Math.Max(0, (long)buff + amount);
        switch (SkillType)
        {
            case All_PowerBuff: Stage.SetAllBuffDamage(Add(Stage.AllBuffDamage)); break;
            case Normal_PowerBuff: Stage.SetNormalBuffDamage(Add(Stage.NormalBuffDamage)); break;
            case Skill_PowerBuff: Stage.SetSkillBuffDamage(Add(Stage.SkillBuffDamage)); break;
            case Totem_PowerBuff: Stage.SetTotemBuffDamage(Add(Stage.TotemBuffDamage)); break;
        }
    }

    private IEnumerator<Wait?> ProcessStickerTransfer()
    {
        ShowExProc(false);
        var chara = OwnerOf(changePieceType);
        for (var i = 0; i < (int)ParamA; i++)
        {
            PickAtOnce(FillVoids);
            foreach (var piece in processList) piece.SetSkillEraseTemplate(ChangeEffect);
            ReassignPieces(PlaySpaceEffectOnOrder(processList) + ClearLockInterval, [.. processList], chara, changePieceType);
        }
        FinishPassive();
        yield break;
    }

    private IEnumerator<Wait?> ProcessStickerErase()
    {
        ShowExProc(false);
        for (var i = 0; i < (int)ParamA; i++)
        {
            PickAtOnce(false);
            if (processList.Count > 0) ErasePieces(OpenCombo(), processList, ParamB, 1);
        }
        FinishPassive();
        yield break;
    }

    /// <summary>Charges the owner's gauge, the partner's or both.</summary>
    private IEnumerator<Wait?> ProcessStickerChangeSkillCharge()
    {
        ShowExProc(false);
        var whose = (int)ParamA;
        for (var i = 0; i < (int)ECharaRank.Num; i++)
            if (whose == 2 || (whose == 0) == (i == CharaRank)) ChargeGauge(i);
        Finish(0);
        yield break;
    }

    // The pick may fall on pieces that the player is matching.
    private void PickAtOnce(bool fillVoids)
    {
        for (var i = 0; i <= MaxRetries; i++)
        {
            StartRoutine(GetProcessList(shapeDataA, i == 0 ? fillVoids : FillVoids));
            if (processList.Count > 0) return;
        }
    }

    // A fever that ends waits for what the skill still changes.
    private void FinishPassive()
    {
        Finish(0);
        Stage.SetStopSpawnTimer(ClearLockInterval + ShortEnd);
        Stage.AddFollowUpEndPassive();
    }
}
