using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// What the stage's template sets. The board plays without any of the displays: each may be missing, and a missing one counts as done.
/// </summary>
public sealed partial class PuzzleStage
{
    // The board.
    public Template? PieceTemplate, HexListTemplate;
    public Node? SpawnArea, TouchArea;
    public ComboShapes[] SquareShapeList = [];
    public ComboShapes BombShape = new();
    public int gridWidth = 6, gridHeight = 6;

    /// <summary>Taken off a touch's height, so that a finger doesn't hide its piece.</summary>
    public float TouchAdjust;
    public float HintTime = 5;
    public float AlertThresh = 10;
    public float PostSkillSpawnPause = 0.1f;

    /// <summary>From when a skill's pieces pop until new ones fall while it still works; not before their combo has let go of its spaces.</summary>
    public float MidSkillDropDelay = 0.3f;
    public float SkillBGMRate = 0.4f;

    /// <summary>Shows what else may fall.</summary>
    public PieceUIList? PieceUIList;

    // Who stands on the stage.
    public Template? BossPortraitTemplate;
    public Node? BossPortraitRoot, SkillRoot;
    public ModelControl?[] Models = [];
    public Animator? IntroAnim, RootAnimator;
    public Node? IntroRoot1, IntroRoot2;

    // Time.
    public Template? AlertTemplate, TimeUpTemplate;
    public Animator? CountDown;
    public CommonGauge? TimeGauge;
    public Node? TimeHand;

    // Life, score, coins, mission.
    public Node? BossHPRoot;
    public CommonGauge? BossHPGauge;
    public Label? TotalScoreLabel, TotalScoreAttackLable, CoinText, MissionText, MissionProgress;
    public Node?[] ScoreAttackDisableRoots = [], ScoreAttackEnableRoots = [];
    public Template? DamageTemplate, ComboTemplate;
    public Node? PopUpRoot;

    // Fever and rush.
    public Template? FeverGaugeUpTemplate, FeverStartTemplate, FeverGaugeDownTemplate, FollowUpFinishTemplate;
    public Template? AttackProjectileTemplate, EnemyProjectileTemplate, RushProjectileTemplate;
    public Node? BottomAreaRoot, BGFeverTime, BGRushTime, BGTemplateRoot;
    public Image? BGImage;
    public RushTime? RushTime;

    // Skills.
    public Template? CutInPlayerTemplate, CutInEnemyTemplate, CutInEnemyTextTemplate, SkillMaxEffectTemplate, SkillMaxLoopTemplate, StickerBuffTemplate;
    public Node? CutInPlayerRoot, CutInEnemyRoot, CutInEnemyTextRoot, StickerBuffRoot;
    public ButtonBase?[] SkillButton = [];
    public CommonGauge?[] SkillGauge = [];
    public Node?[] SkillGaugeRoot = [];
    public Animator?[] SkillGaugeAnim = [];
    public SkillGaugeLv?[] SkillLevelList = [];
    public SkillCounter?[] SkillCounterList = [];

    // The end.
    public Template? DefeatBGTemplate, DefeatHPBreakTemplate;
    public Node? DefeatBGRoot, DefeatHPBreakRoot, FreeBattleRoot;
}
