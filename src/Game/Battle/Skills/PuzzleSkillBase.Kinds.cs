/*
 * Ties each SkillType to the routine that does its work and to its answers to board events.
 * Activate calls ProcessEffect once per use and starts the routine it returns. The event methods
 * choose a handler by the same type, and Answer starts what it returns, if anything. A new kind
 * needs an arm in ProcessEffect, and one in an event method only if it reacts to that event.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Every kind with its routine, and with those that answer what happens on the board while it has asked to hear of it.</summary>
public sealed partial class PuzzleSkillBase
{
    /// <summary>
    /// MatchProcessEnterFever is a plain method, so its change to the combo is made while the
    /// switch is evaluated, before Answer gets its null.
    /// </summary>
    public void ProcessMatchData(ComboData combo, PuzzleStage.EMatchState state) => Answer(SkillType switch
    {
        Stop_Time_Pool => MatchProcessStopTimePool(combo, true),
        Stop_Time_ActiveMatch => MatchProcessStopTimeActiveMatch(combo),
        Stop_Time_ActiveMatch_AddTime => MatchProcessStopTimeActiveMatchAddTime(combo, state),
        Enter_Fever or Enter_Fever_Change => MatchProcessEnterFever(combo),
        _ => null,
    });

    /// <summary>
    /// The handler sets the factor at once and returns nothing, so it does not go through Answer.
    /// </summary>
    public void ProcessComboData(ComboData combo)
    {
        if (SkillType == Boost_Totem) ComboProcessBoostTotem(combo);
    }

    /// <summary>
    /// The handler is an iterator: none of it runs until Answer starts it.
    /// </summary>
    public void ProcessSkillData(PuzzleSkillBase skill) => Answer(SkillType == Cancel_Player_Skill ? SkillProcessCancelPlayerSkill(skill) : null);

    /// <summary>No kind of the game's waits for touches or new pieces yet.</summary>
    public void ProcessTouchPieceData(PieceBase piece, bool isMovablePiece) { }

    public void ProcessNewPieceData(PieceBase piece) { }

    public void ProcessOnEnterRush()
    {
        // Takes back what ProcessPowerBuff added. The test goes by enum order, so the buff kinds
        // must stay together between these two. ChangeBuff stops at zero: taking 300 from 200
        // leaves 0.
        if (SkillType is >= All_PowerBuff and <= Totem_PowerBuff) ChangeBuff(-(long)ParamB);
    }

    /// <summary>
    /// Calling an iterator method only creates it, so nothing happens to the board here. A kind
    /// without an arm gives null; Activate then marks the skill inactive, and it ends when its
    /// first second has run down.
    /// </summary>
    private IEnumerator<Wait?>? ProcessEffect() => SkillType switch
    {
        Erase => ProcessErase(),
        Erase_Repeat => ProcessEraseRepeat(),
        Erase_With_Drop => ProcessEraseWithDrop(),
        Erase_Time_Increment => ProcessEraseTimeIncrement(),
        Erase_Area_Increment => ProcessEraseAreaIncrement(),
        Erase_And_Change_Area => ProcessEraseAndChangeArea(),

        Transfer_RepickArea => ProcessTransferRepickArea(),
        TransferAreaA_TransferAreaB => ProcessTransferAreaATransferAreaB(),
        Transfer_Count_Increment => ProcessTransferCountIncrement(),
        Transfer_Area_Increment => ProcessTransferAreaIncrement(),
        TransferArea_4_Times_4_Others => ProcessTransferArea4Times4Others(),
        Change_Then_Lower => ProcessChangeThenLower(),
        Change_Then_Raise => ProcessChangeThenRaise(),
        Copy_Panels_AtoB => ProcessCopyPanelsAtoB(),

        Heal_Enemy => ProcessHealEnemy(),
        Paralyze_To_Enemy => ProcessParalyzeToEnemy(),
        Shake_Screen => ProcessShakeScreen(),
        Pass_GameTime => ProcessPassGameTime(),
        Cancel_Player_Skill => ProcessCancelPlayerSkill(),
        Skill_Gauge_Change => ProcessSkillGaugeChange(),
        Swap_Leader_Sub_Skill => ProcessSwapLeaderSubSkill(),
        Boost_Totem => ProcessBoostTotem(),

        Stop_Time_Pool => ProcessStopTimePool(),
        Stop_Time_ActiveMatch => ProcessStopTimeActiveMatch(),
        Stop_Time_ActiveMatch_AddTime => ProcessStopTimeActiveMatchAddTime(),
        Enter_Fever => ProcessEnterFever(),
        Enter_Fever_Change => ProcessEnterFeverChange(),

        All_PowerBuff or Normal_PowerBuff or Skill_PowerBuff or Totem_PowerBuff => ProcessPowerBuff(),
        Sticker_Transfer => ProcessStickerTransfer(),
        Sticker_Erase => ProcessStickerErase(),
        Sticker_ChangeSkill_Charge => ProcessStickerChangeSkillCharge(),
        _ => null,
    };

    private void Answer(IEnumerator<Wait?>? routine)
    {
        if (routine is not null) StartRoutine(routine);
    }
}
