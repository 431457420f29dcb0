using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A skill of a character, a sticker or the enemy. It holds its cost and what it wants to hear of.</summary>
public class PuzzleSkillBase : EngineBehaviour
{
    public int CharaRank;
    public SkillGaugeLv? SkillLevel;

    public PuzzleStage? Stage { get; private set; }

    public PuzzleChara? Chara { get; private set; }

    public SkillSet? SkillSet { get; private set; }

    /// <summary>The gauge is full at this amount.</summary>
    public int SkillActivateCount { get; set; }

    /// <summary>Not idle: from the cut-in to the end.</summary>
    public bool IsRunning => false;

    public bool AllowNormalInput { get; set; }

    public bool IsCancelSkill { get; private set; }

    public float DisplayTime { get; set; }

    public float DisplayTimeMax { get; set; }

    public bool PoolMatchData { get; set; }

    public bool PoolComboData { get; set; }

    public bool PoolTouchPieceData { get; set; }

    public bool PoolNewPieceData { get; set; }

    public bool PoolSkillActivation { get; set; }

    public bool ProcOnEnterRush { get; set; }

    public void SetPuzzleStage(PuzzleStage stage, PuzzleChara chara, SkillSet? passive = null)
    {
        (Stage, Chara) = (stage, chara);
        SkillSet = passive ?? chara.Chara?.SkillSet;
    }

    public void SetPuzzleStage(PuzzleStage stage, StickerInfo sticker) => Stage = stage;

    public void SetOverrideSkill(int skillId) { }

    public void ResetSkill() { }

    public void CancelSkill() => IsCancelSkill = true;

    public void ProcessMatchData(ComboData combo, PuzzleStage.EMatchState state) { }

    public void ProcessComboData(ComboData combo) { }

    public void ProcessTouchPieceData(PieceBase piece, bool isMovablePiece) { }

    public void ProcessNewPieceData(PieceBase piece) { }

    public void ProcessSkillData(PuzzleSkillBase skill) { }

    public void ProcessOnEnterRush() { }
}
