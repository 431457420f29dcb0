/*
 * Passes events of the battle on to the conditions of the passive skills and to the enemy. Each
 * public method names one check on AttackCondition and hands it to Tell together with the event's
 * data. Tell runs it on the passive skills in list order and then gives the same pair to
 * BossPortrait.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Tells what happens to all who wait for it: first the passive skills, then the enemy.</summary>
public sealed partial class PuzzleStage
{
    public void ConditionCheckGameTick(float gameTick) => Tell(gameTick, static (c, tick) => c.CheckGameTickCondition(tick));

    public void ConditionCheckBossTick(float gameTick) => Tell(gameTick, static (c, tick) => c.CheckBossTickCondition(tick));

    /// <summary>
    /// This check needs no data; the 0 merely fills the parameter, and the lambda ignores it.
    /// </summary>
    public void ConditionCheckEnemyHp() => Tell(0, static (c, _) => c.CheckHPCondition());

    /// <summary>
    /// BreakChain calls this while ComboCount still holds the length of the broken chain.
    /// </summary>
    public void ConditionCheckComboBreak() => Tell(0, static (c, _) => c.CheckComboBreakCondition());

    public void ConditionCheckTotemAtk(ulong dmg) => Tell(dmg, static (c, d) => c.CheckTotemAtkCondition(d));

    public void ConditionCheckLeaderSkill() => Tell(0, static (c, _) => c.CheckLeaderSkillCondition());

    public void ConditionCheckSubSkill() => Tell(0, static (c, _) => c.CheckSubSkillCondition());

    public void ConditionCheckEXSkill() => Tell(0, static (c, _) => c.CheckEXSkillCondition());

    public void ConditionCheckSkillBan() => Tell(0, static (c, _) => c.CheckSkillBanCondition());

    /// <summary>
    /// The two values travel as one tuple, because Tell takes a single piece of news and a static
    /// lambda can't capture them.
    /// </summary>
    public void ConditionCheckPieceErase(PieceBase piece, PieceTypeData? pieceType) =>
        Tell((piece, pieceType), static (c, p) => c.CheckPieceEraseCondition(p.piece, p.pieceType));

    public void ConditionCheckPieceSingleErase(PieceBase piece, PieceTypeData? pieceType) =>
        Tell((piece, pieceType), static (c, p) => c.CheckPieceSingleEraseCondition(p.piece, p.pieceType));

    public void ConditionCheckNormalPlayerAtk(ComboData data) => Tell(data, static (c, d) => c.CheckNormalPlayerAtkCondition(d));

    public void ConditionCheckTotemSize(ComboData data) => Tell(data, static (c, d) => c.CheckTotemSizeCondition(d));

    public void ConditionCheckTotemSizeInstant(ComboData data) => Tell(data, static (c, d) => c.CheckTotemSizeConditionInstant(d));

    /// <summary>
    /// Both amounts are passed, so a condition can tell a rise from a fall.
    /// </summary>
    public void ConditionCheckSkillGaugeChange(PuzzleChara chara, float prevAmount, float newAmount) =>
        Tell((chara, prevAmount, newAmount), static (c, g) => c.CheckSkillGaugeChange(g.chara, g.prevAmount, g.newAmount));

    public void ConditionCheckEnterFever(bool isSpecial) => Tell(isSpecial, static (c, special) => c.CheckEnterFever(special));

    public void ConditionCheckJankenLost() => Tell(0, static (c, _) => c.CheckJankenLost());

    /// <summary>
    /// AddBombPopCount calls this after raising the count, so a condition that reads it sees the
    /// new number.
    /// </summary>
    public void CheckBoxProcCondition() => Tell(0, static (c, _) => c.CheckBoxProcCondition());

    /// <summary>
    /// The data goes through a type parameter instead of a closure, so numbers and tuples aren't
    /// boxed and no delegate is made per event.
    /// </summary>
    private void Tell<T>(T news, Action<AttackCondition, T> check)
    {
        for (var i = 0; i < PassiveSkillList.Count; i++)
            if (PassiveSkillList[i].Condition is { IsLimitReached: false } condition) check(condition, news);
        BossPortrait.Tell(news, check);
    }
}
