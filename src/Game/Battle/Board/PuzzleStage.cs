using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The battle: owns the board, its pieces, the characters and the clock, and moves all of them on once a frame.</summary>
public sealed partial class PuzzleStage : EngineBehaviour
{
    private readonly List<PieceBase> pieceList = [];
    private readonly List<ComboData> comboList = [];

    public PuzzleScene? PuzzleScene { get; private set; }

    public PuzzleBoss BossPortrait { get; private set; } = null!;

    public PuzzleChara[] CharaList { get; private set; } = [];

    public List<PuzzleSkillBase> PassiveSkillList { get; } = [];

    public BattleResultData BattleResult { get; private set; } = new();

    public StageInfo StageInfo { get; private set; } = new();

    /// <summary>Present only in a lesson.</summary>
    public PuzzleTutorial? Tutorial { get; private set; }

    public bool IsTutorial => Tutorial is not null;

    public HexSpace[] HexList { get; private set; } = [];

    /// <summary>Every piece ever made; a battle destroys none.</summary>
    public IReadOnlyList<PieceBase> PieceList => pieceList;

    public bool IsSettingUpGame { get; private set; }

    public EClearState ClearState { get; private set; }

    /// <summary>Seconds until the next piece may be heard landing.</summary>
    public float SoundBuffer { get; set; }

    public Rect TouchRect => TouchArea is { } area
        ? new Rect(area.Position.X, area.Position.Y, area.Rect?.Size.X ?? 0, area.Rect?.Size.Y ?? 0)
        : default;
}
