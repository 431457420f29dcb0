/*
 * Answers calls on the stage with neutral values, so that callers can run without the board
 * reacting. State flags read false, the methods without a result do nothing, and searches find
 * nothing. The one exception is GetSpawnChara, which throws. Callers therefore take their quiet
 * path: with IsFollowUpTime false, for instance, StopBGAnimations leaves the fever background
 * alone.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

// TODO these signatures stand until the parts of the stage replace them, one after the other.
public sealed partial class PuzzleStage
{
    /// <summary>
    /// Can be read from outside, but only the stage sets it, as with the other properties here that
    /// have a private setter.
    /// </summary>
    public bool IsRushTime { get; private set; }

    public float FollowUpTimer { get; private set; }

    /// <summary>
    /// Fixed at false, so EndSkill and SetIdleCharaAction choose the Base motion for the main
    /// character, not Charge.
    /// </summary>
    public bool IsFollowUpTime => false;

    public bool IsWaitFollowUpEnd => false;

    public bool IsProcessingFollowUpEnd => false;

    public float RemainingTime { get; private set; }

    public float MaxBattleTime { get; private set; }

    public float GameTick { get; private set; }

    public bool PauseGameTime { get; private set; }

    public ETouchState TouchState { get; private set; }

    public PieceBase? TouchPiece { get; private set; }

    public int ComboCount { get; private set; }

    public bool IsGameTimeOver => false;

    public bool IsPaused => false;

    /// <summary>
    /// CanUseSkills asks this first; false leaves the decision to its other conditions.
    /// </summary>
    public bool BlocksControls => false;

    /// <summary>Redraw the mission at the end of this frame.</summary>
    public void MarkMission() { }

    public void CountFollowUpGauge(int count, PuzzleChara? chara, Vector3 position, float size, bool showAttack, bool playSound) { }

    public void AddPopCount(int count, PuzzleChara? chara, PieceTypeData? data) { }

    public void AddSizePopCount(int size) { }

    public void AddBombPopCount() { }

    public void CheckBoxProcCondition() { }

    public void ReAssignPieceChara(PieceBase? piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect) { }

    public void ReAssignPieceChara(List<PieceBase>? pieces, PuzzleChara? chara, PieceTypeData? type, bool noEffect) { }

    public void StartSpawnMode() { }

    public void SetStopSpawnTimer(float seconds) { }

    public void SetSpawnDelay(float seconds, bool waitCombos) { }

    /// <summary>
    /// Has no neutral value to give, so it throws. ReAssignPiece gets here only when both character
    /// and type are null.
    /// </summary>
    public SpawnChara GetSpawnChara() => throw new NotImplementedException();

    public PieceBase? GetFreePiece() => null;

    public void WaitAutoAttack(float seconds) { }

    public void RePopulateBlocks() { }

    public HexSpace? GetSpaceAt(Vector2 position, bool raw = false) => null;

    /// <summary>
    /// An empty list, not null, so callers can loop over the result without a check.
    /// </summary>
    public List<HexSpace> GetConnectedSameHexList(HexSpace start, EPieceCategory category) => [];

    public List<HexSpace> GetBestShapeList(HexSpace? start, Shape? shape, bool assignOrder, bool fillVoids, PuzzleChara? voidChara, PieceTypeData? voidPiece) => [];

    /// <summary>
    /// Leaves the list untouched: what the caller had in it stays there, and nothing is added. The
    /// two conversions below do the same.
    /// </summary>
    public void GetPieceList(List<PieceBase> result, bool raw) { }

    public void PieceToHexList(List<HexSpace> result, List<PieceBase> pieces) { }

    public void HexToPieceList(List<PieceBase> result, List<HexSpace> spaces) { }

    /// <summary>
    /// Makes a new combo on each call, so two callers don't share one.
    /// </summary>
    public ComboData GetAvailableComboData() => new(this);

    public void RegisterCombo(ComboData combo, bool registerOnly) { }

    public void RegisterCombos(bool registerOnly) { }

    public void RegisterComboDelay(float seconds) { }

    public void FinishCurrentCombos() { }

    /// <summary>
    /// False for each space and piece, so AddFreePieces leaves none out on this ground.
    /// </summary>
    public bool IsInComboList(HexSpace? space) => false;

    public bool IsInComboList(PieceBase? piece) => false;

    public bool IsInNormalComboList(HexSpace? space) => false;

    public ComboData? GetAssignedCombo(HexSpace space) => null;

    /// <summary>
    /// Null means that no follow-up combo holds the space; ReAssignPiece then skips both the reset
    /// and the merge.
    /// </summary>
    public ComboData? GetAssignedFollowUpCombo(HexSpace space) => null;

    public void AddComboCount(int count, Vector3 position) { }

    public void ResetComboTimer(bool checkTime) { }

    public void HideHint(bool resetTimer) { }

    public void ShowPopupTutorial(PieceTypeData data) { }

    public bool ProcTapEffect(PieceBase piece) => false;

    /// <summary>Ends when so much battle time has passed.</summary>
    public IEnumerator<Wait?> WaitForGameTime(float seconds, Skills.PuzzleSkillBase? skill, bool cancelOnWin) { yield break; }
}
