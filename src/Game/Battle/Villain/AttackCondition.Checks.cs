/*
 * Feeds battle events into a condition. A check first tests the condition's type, then updates
 * ParamCountA or ParamCountB, or looks at the battle's state, and sets IsConditionReady once the
 * parameters A and B are satisfied. Readiness is mostly set with |=, so it holds until Reset,
 * which also zeroes both counts. Only then does TickCondition run down the delay and countdown
 * that CanProcessCondition waits for. SetCondition has to come first, because many checks read
 * Stage.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.EConditionType;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>The part that decides which events count for which condition.</summary>
public sealed partial class AttackCondition
{
    public void CheckGameTickCondition(float gameTick)
    {
        if (Type != BattleTimePass) return;
        ParamCountA = Stage!.Clock.RemainingTime;
        // A is a fraction of the full time: with A = 0.5 and 60 seconds, the condition is met at
        // 30 seconds left.
        IsConditionReady |= ParamCountA <= Stage.Clock.MaxBattleTime * A;
    }

    public void CheckBossTickCondition(float gameTick)
    {
        AddToCountA(Type == PlayerNoAttack, amount: gameTick);
        if (!HasEitherConditionType(JammaCountSec, JamaMinDuratoin)) return;
        ParamCountA = CountJammers();
        // JammaCountSec lets time run while there are at least A jammers, JamaMinDuratoin while
        // there are fewer. With A = 3 and B = 5, JammaCountSec needs three jammers for 5 seconds
        // on end; a tick with two starts again at 0.
        ParamCountB = ParamCountA >= A == (Type == JammaCountSec) ? ParamCountB + gameTick : 0;
        IsConditionReady |= ParamCountB >= B;
    }

    public void CheckHPCondition()
    {
        var boss = Stage!.BossPortrait;
        // Both comparisons are strict, so a boss with exactly the share A of its life meets
        // neither.
        IsConditionReady |= (Type == HPLwrTha && boss.Life < A * boss.MaxLife) || (Type == HPGreTha && boss.Life > A * boss.MaxLife);
        // Drops the seconds gathered by CheckBossTickCondition, and also a readiness or countdown
        // already reached.
        if (Type == PlayerNoAttack) Reset();
    }

    public void CheckComboBreakCondition() => AddToCountA(Type == ComboBreakCnt);

    public void CheckEXSkillCondition() => AddToCountA(Type == EXSkillCnt);

    public void CheckJankenLost() => AddToCountA(Type == LostJankenCnt);

    public void CheckBoxProcCondition() => AddToCountA(Type == ProcBoxCnt);

    public void CheckEnterFever(bool isSpecial) =>
        AddToCountA(HasEitherConditionType(EnterFeverCnt, EnterNormalFever), Type == EnterFeverCnt || !isSpecial);

    public void CheckSkillBanCondition() =>
        IsConditionReady |= Type == SkillUsedUp && Stage!.Gauges.IsSkillBanned(0) && Stage.Gauges.IsSkillBanned(1);

    public void CheckLeaderSkillCondition() => CountSkillUse(LeaderSkillCnt, Stage!.MainCharaInfo);

    public void CheckSubSkillCondition() => CountSkillUse(SubSkillCnt, Stage!.SubCharaInfo);

    public void CheckTotemAtkCondition(ulong dmg)
    {
        // TotemDmgLesTha counts damage below B, the other damage types damage from B upwards. With
        // B = 1000, 999 counts for the former and 1000 for the latter.
        AddToCountA(
            HasEitherConditionType(PlayerHitCnt, AllDmgGreTha) || HasEitherConditionType(TotemDmgLesTha, TotemDmgGreTha),
            Type == PlayerHitCnt || dmg >= B == (Type != TotemDmgLesTha));
        IsConditionReady |= dmg == 0 && (Type == TotemSizeLesThaSingle || (Type == TotemSizeLesThaTotal && ParamCountB < B));
        // The single types sum sizes only up to the next totem attack, while the total types keep
        // their sum until Reset.
        if (HasEitherConditionType(TotemSizeGreThaSingle, TotemSizeLesThaSingle)) ParamCountB = 0;
    }

    public void CheckNormalPlayerAtkCondition(ComboData data)
    {
        // Follow-up combos are left out for the normal damage types, but count as hits and for
        // AllDmgGreTha.
        var isMine = HasEitherConditionType(PlayerHitCnt, AllDmgGreTha)
            || (HasEitherConditionType(NormalDmgLesTha, NormalDmgGreTha) && !data.IsFollowUpCombo);
        AddToCountA(isMine, Type == PlayerHitCnt || data.DamageCalculator.CalculatedScore >= B == (Type != NormalDmgLesTha));
    }

    public void CheckTotemSizeCondition(ComboData data)
    {
        // Relies on the order of the enum: the totem size types must stay between these two.
        if (Type is < TotemSizeGreThaSingle or > TotemSizeLesThaTotal) return;
        ParamCountB += data.GetSizeGreaterThan((int)A);
        // Assigned rather than latched, because a growing sum can end readiness: with B = 10, a
        // sum of 8 is ready, 13 no longer.
        if (HasEitherConditionType(TotemSizeLesThaSingle, TotemSizeLesThaTotal)) IsConditionReady = ParamCountB < B;
        else IsConditionReady |= ParamCountB >= B;
    }

    /// <summary>
    /// Adds the pieces of a fever combo that have at least the size <see cref="A"/> to the count, even if they were counted before. The condition can
    /// be met only once per fever.
    /// </summary>
    public void CheckTotemSizeConditionInstant(ComboData data)
    {
        var fever = Stage!.BattleResult.FeverCount;
        if (Type != TotemSizeGreThaInstant || ConditionCounter == fever) return;
        // A counter of fever - 1 marks a count under way in this fever. In fever 3, a counter of 1
        // is out of date, so the sum restarts at 0 and the counter becomes 2.
        if (ConditionCounter < fever - 1) (ParamCountB, ConditionCounter) = (0, fever - 1);
        ParamCountB += data.GetSizeGreaterThan((int)A);
        if (ParamCountB < B) return;
        IsConditionReady = true;
        // Reset leaves this counter alone, so using the attack doesn't allow a second one in the
        // same fever.
        ConditionCounter = fever;
    }

    public void CheckPieceEraseCondition(PieceBase? piece, PieceTypeData? type)
    {
        if (piece is null or { Pop.ErasedByEnemy: true } || type is null) return;
        // A holds the wanted type or category here, so the pieces are counted in ParamCountB
        // against B.
        AddToCountB(
            HasEitherConditionType(PieceTypeEraseCnt, PieceCategoryEraseCnt),
            Type == PieceTypeEraseCnt ? type.PieceTypeId == A : PieceType.IsInCategory(type, (EPieceCategory)A));
    }

    public void CheckPieceSingleEraseCondition(PieceBase? piece, PieceTypeData? type)
    {
        if (piece is null or { Pop.ErasedByEnemy: true } || !IsPieceCondition) return;
        var chara = piece.Pop.RegisteredChara ?? piece.CharaInfo;
        var hasColour = type?.HasColor ?? true;
        // The ID is compared after integer division: 1230045 gives 123, which matches B = 123. A
        // piece without a character is no event at all for that type, so it can't meet it even if
        // A is 0.
        AddToCountA(Type != PieceCharaIDEraseCnt || chara?.Chara is not null, Type switch
        {
            PieceOtherEraseCnt => hasColour && Stage!.IsOtherChara(chara),
            PieceLeaderEraseCnt => hasColour && Stage!.IsMainChara(chara),
            PiecePartnerEraseCnt => hasColour && Stage!.IsSubChara(chara),
            PieceCharaIDEraseCnt => hasColour && chara?.Chara?.UnitId / 10000 == (ulong)B,
            SelfPieceEraseCnt => IsSkillOwner(chara),
            PartnerPieceEraseCnt => IsSkillOwnersPartner(chara),
            _ => true,
        });
    }

    public void CheckSkillGaugeChange(PuzzleChara chara, float prevAmount, float newAmount)
    {
        // Sums the changes in one direction only; a change the other way is ignored, not
        // subtracted.
        if (Type == SkillGaugeReduced) AddToCountA(newAmount <= prevAmount, amount: prevAmount - newAmount);
        else if (Type == SkillGaugeIncreased) AddToCountA(newAmount >= prevAmount, amount: newAmount - prevAmount);
        else if ((Type == SelfSkillChargeCnt && IsSkillOwner(chara)) || (Type == PartnerSkillChargeCnt && IsSkillOwnersPartner(chara)))
        {
            var mark = B * (chara.Skill?.SkillActivateCount ?? 0);
            // Counts only the step across the mark. With a mark of 20, going from 18 to 21 counts,
            // from 21 to 25 doesn't.
            AddToCountA(true, prevAmount < mark && newAmount >= mark);
        }
    }

    /// <summary>
    /// Keeps other conditions out of CheckPieceSingleEraseCondition, whose default case would count
    /// pieces for them.
    /// </summary>
    private bool IsPieceCondition =>
        Type is PieceOtherEraseCnt or PieceLeaderEraseCnt or PiecePartnerEraseCnt or PieceCharaIDEraseCnt
            or PieceEraseCnt or SelfPieceEraseCnt or PartnerPieceEraseCnt;

    private void CountSkillUse(EConditionType own, PuzzleChara user) => AddToCountA(
        Type == own || Type == TotalSkillCnt || HasEitherConditionType(SelfSkillCnt, PartnerSkillCnt),
        Type == SelfSkillCnt ? IsSkillOwner(user) : Type != PartnerSkillCnt || IsSkillOwnersPartner(user));

    private int CountJammers()
    {
        var count = 0;
        foreach (var piece in Stage!.Board.PieceList)
            if (!piece.IsVoid && (piece.IsEnemyType || piece.IsBlankType)) count++;
        return count;
    }
}
