/*
 * Passes each event of the battle on through one of two private methods: CheckConditions reaches
 * the attack conditions, NotifySkills the hooks of skills. The public methods only pack their
 * arguments into one value and name the member to call. Calls are made at once and in order, so
 * whatever a listener changes is already in place for the next one.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Battle.Villain;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// Notifies skills and attack conditions of what happens in the battle. Conditions of passive skills are checked before those of the enemy. The
/// hooks of the leader's and the partner's skill are called before those of other skills.
/// </summary>
public sealed class BattleEvents(PuzzleStage stage)
{
    public void ConditionCheckGameTick(float gameTick) => CheckConditions(gameTick, static (c, tick) => c.CheckGameTickCondition(tick));

    public void ConditionCheckBossTick(float gameTick) => CheckConditions(gameTick, static (c, tick) => c.CheckBossTickCondition(tick));

    /// <summary>
    /// The 0 only fills the news parameter, which the lambda ignores.
    /// </summary>
    public void ConditionCheckEnemyHp() => CheckConditions(0, static (c, _) => c.CheckHPCondition());

    public void ConditionCheckComboBreak() => CheckConditions(0, static (c, _) => c.CheckComboBreakCondition());

    public void ConditionCheckTotemAtk(ulong dmg) => CheckConditions(dmg, static (c, d) => c.CheckTotemAtkCondition(d));

    public void ConditionCheckLeaderSkill() => CheckConditions(0, static (c, _) => c.CheckLeaderSkillCondition());

    public void ConditionCheckSubSkill() => CheckConditions(0, static (c, _) => c.CheckSubSkillCondition());

    public void ConditionCheckEXSkill() => CheckConditions(0, static (c, _) => c.CheckEXSkillCondition());

    public void ConditionCheckSkillBan() => CheckConditions(0, static (c, _) => c.CheckSkillBanCondition());

    /// <summary>
    /// The helper takes a single value, so both arguments travel as a tuple. Its element names come
    /// from the parameters, so renaming one means changing the lambda as well.
    /// </summary>
    public void ConditionCheckPieceErase(PieceBase piece, PieceTypeData? pieceType) =>
        CheckConditions((piece, pieceType), static (c, p) => c.CheckPieceEraseCondition(p.piece, p.pieceType));

    public void ConditionCheckPieceSingleErase(PieceBase piece, PieceTypeData? pieceType) =>
        CheckConditions((piece, pieceType), static (c, p) => c.CheckPieceSingleEraseCondition(p.piece, p.pieceType));

    public void ConditionCheckNormalPlayerAtk(ComboData data) => CheckConditions(data, static (c, d) => c.CheckNormalPlayerAtkCondition(d));

    public void ConditionCheckTotemSize(ComboData data) => CheckConditions(data, static (c, d) => c.CheckTotemSizeCondition(d));

    public void ConditionCheckTotemSizeInstant(ComboData data) => CheckConditions(data, static (c, d) => c.CheckTotemSizeConditionInstant(d));

    public void ConditionCheckSkillGaugeChange(PuzzleChara chara, float prevAmount, float newAmount) =>
        CheckConditions((chara, prevAmount, newAmount), static (c, g) => c.CheckSkillGaugeChange(g.chara, g.prevAmount, g.newAmount));

    public void ConditionCheckEnterFever(bool isSpecial) => CheckConditions(isSpecial, static (c, special) => c.CheckEnterFever(special));

    public void ConditionCheckJankenLost() => CheckConditions(0, static (c, _) => c.CheckJankenLost());

    public void CheckBoxProcCondition() => CheckConditions(0, static (c, _) => c.CheckBoxProcCondition());

    public void CheckMatchPoolData(ComboData combo, EMatchState state) =>
        NotifySkills((combo, state), static (hears, match) => hears.OnMatch?.Invoke(match.combo, match.state));

    /// <summary>Calls the skills' hooks for a combo that begins to pop.</summary>
    public void CheckComboPoolData(ComboData combo) => NotifySkills(combo, static (hears, popping) => hears.OnComboPopStart?.Invoke(popping));

    /// <summary>
    /// Touches with isMovablePiece false are reported as well; a hook that wants only movable
    /// pieces has to check the flag.
    /// </summary>
    public void CheckTouchPiecePoolData(PieceBase piece, bool isMovablePiece) =>
        NotifySkills((piece, isMovablePiece), static (hears, touch) => hears.OnTouch?.Invoke(touch.piece, touch.isMovablePiece));

    public void CheckNewPiecePoolData(PieceBase piece) => NotifySkills(piece, static (hears, made) => hears.OnPieceChanged?.Invoke(made));

    /// <summary>
    /// The activated skill isn't left out: if it is among the skills that NotifySkills visits, its
    /// own hook is called with itself.
    /// </summary>
    public void CheckSkillPoolData(PuzzleSkillBase activated) =>
        NotifySkills(activated, static (hears, other) => hears.OnAnySkillStart?.Invoke(other));

    /// <summary>
    /// BattleEnd calls this before it resets the follow-up combos and cancels the fever, so the
    /// hooks run ahead of both.
    /// </summary>
    public void ProcOnRushSkills() => NotifySkills(0, static (hears, _) => hears.OnRush?.Invoke());

    /// <summary>
    /// The news is a parameter so that the lambdas can be static and capture nothing, which spares
    /// a closure for each event. A hook that a skill hasn't set is null and is skipped by the
    /// lambda.
    /// </summary>
    private void NotifySkills<T>(T news, Action<SkillHooks, T> tell)
    {
        for (var i = 0; i < SkillManager.SlotCount; i++)
            if (stage.Skills.GetPlayerSkill(i) is { } skill) tell(skill.BattleHooks, news);
        // Count is read again at each step, so a passive skill that a hook appends to the list is
        // still told in the same pass.
        for (var i = 0; i < stage.PassiveSkillList.Count; i++) tell(stage.PassiveSkillList[i].BattleHooks, news);
        // Without a list of enemy skills the loop is empty, and null entries in the list are
        // passed over.
        foreach (var skill in stage.BossPortrait.Attacks.bossSkills ?? [])
            if (skill is not null) tell(skill.BattleHooks, news);
    }

    private void CheckConditions<T>(T news, Action<AttackCondition, T> check)
    {
        // Skips passive skills without a condition. The limit is read just before each check, so a
        // condition that an earlier one has brought to its limit is left out too.
        for (var i = 0; i < stage.PassiveSkillList.Count; i++)
            if (stage.PassiveSkillList[i].Condition is { IsLimitReached: false } condition) check(condition, news);
        stage.BossPortrait.Attacks.NotifyConditions(news, check);
    }
}
