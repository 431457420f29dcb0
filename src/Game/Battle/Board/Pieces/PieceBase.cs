using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>One tile of the board. It never moves by itself: its space pulls it. Tiles are never destroyed in a battle, only used again.</summary>
public sealed partial class PieceBase : EngineBehaviour
{
    /// <summary>The look. Without one (no window) the piece does all the same in the same time.</summary>
    public Template? PieceTemplate;

    /// <summary>Holds the look: its scale shows and hides the piece.</summary>
    public Node? PieceRoot;

    /// <summary>Parent of what plays once.</summary>
    public Node? EffectRoot;

    /// <summary>Parent of what marks the piece for longer, in front of it.</summary>
    public Node? ConstEffRoot;
    public int ConstEffOffset = 200;
    public int BaseCanvasPriority = 10;

    /// <summary>Read by the combo that lays out folds and pops.</summary>
    public float TotalFoldTime = 0.8f, MinFoldTime = 0.08f, OverKillFoldTimeMult = 0.5f, FoldEffectDelayOffset = 0.05f;
    public float FollowUpPopTime = 0.03f, FollowUpPopDelay = 0.1f;

    private const float DefaultSize = 98;

    private PuzzleStage stage = null!;

    public enum EState { NotVisible, Visible }

    public PieceType PieceType { get; private set; } = null!;

    /// <summary>Owner and type when the piece's combo began to pop.</summary>
    public PuzzleChara? RegisteredChara { get; private set; }

    public PieceTypeData? RegisteredPieceType { get; private set; }

    public HexSpace? AssignedSpace { get; private set; }

    /// <summary>The place on the board that it had before.</summary>
    public Vector2 PrevPos { get; private set; } = new(-1);

    /// <summary>Where the drag began.</summary>
    public HexSpace? StartingSpace { get; private set; }

    public float BasePieceSize { get; private set; } = DefaultSize;

    /// <summary>Spaces a side, for pieces that have grown together.</summary>
    public float CurrentSize { get; private set; } = 1;

    /// <summary>The wave of a shape in which it goes.</summary>
    public int ShapeOrder { get; private set; }

    /// <summary>A skill takes it.</summary>
    public bool IsSkillPiece { get; private set; }

    /// <summary>No combo with this piece leaves a bomb.</summary>
    public bool BombNullifier { get; private set; }

    /// <summary>The enemy takes it: no gauge gains by it.</summary>
    public bool ErasedByEnemy { get; private set; }

    /// <summary>It becomes the bomb when it pops.</summary>
    public bool IsBombReserve { get; private set; }

    /// <summary>Its bomb has gone over to another piece.</summary>
    public bool BombCanceled { get; private set; }

    public bool IgnoreEraseEffect { get; private set; }

    /// <summary>Played once, when a skill takes the piece.</summary>
    public Template? SkillEraseEffectTemplate { get; private set; }

    /// <summary>Its gain for joining a big group was paid.</summary>
    public bool HasCountedSkill { get; private set; }

    public bool IsInFollowUpCombo { get; private set; }

    /// <summary>Seconds that a borrowed panel still lasts; 0 for good.</summary>
    public float PanelDuration { get; private set; }

    public PuzzleChara? CharaInfo => PieceType.Chara;

    public EPanelColor ColorType => PieceType.Color;

    public PieceTypeData? PieceTypeData => PieceType.PieceData;

    public bool IsVoid => AssignedSpace is null || PieceType.IsVoid;

    public bool IsStandardType => PieceType.IsStandardType;

    public bool CantMatch => PieceType.CantMatch;

    public bool IsElementalType => PieceType.HasCategory(EPieceCategory.Elemental);

    public bool IsEnemyType => PieceType.HasCategory(EPieceCategory.Enemy);

    public bool IsBuffType => PieceType.HasCategory(EPieceCategory.Buff);

    public bool IsDeBuffType => PieceType.HasCategory(EPieceCategory.DeBuff);

    public bool IsBombType => PieceType.HasCategory(EPieceCategory.Bomb);

    public bool IsBoxType => PieceType.HasCategory(EPieceCategory.Box);

    public bool IsBlankType => PieceType.HasCategory(EPieceCategory.Blank);

    public bool IsPowerType => PieceType.HasCategory(EPieceCategory.Power);

    public bool IsSkillResistantType => PieceType.HasCategory(EPieceCategory.SkillResistant);

    public bool IsCrystalType => PieceType.HasCategory(EPieceCategory.Crystal);

    public bool IsShabonType => PieceType.HasCategory(EPieceCategory.Shabon);

    public bool CantMoveSpace => IsVoid || IsBlankType || IsSkillResistantType || PieceType.BlocksGravity;

    public bool IsPlayingPieceEffect => PieceType.IsPlayingEffect;

    /// <summary>Takes a dropped piece in instead of giving way to it.</summary>
    public bool CheckEndDragOverride => PieceType.CheckEndDragOverride;

    public bool IsSkillEffectPlaying => PieceType.PieceVisual is { IsSkillEffectPlaying: true };

    public bool IsEraseEffectPlaying => PieceType.PieceVisual is { IsEraseEffectPlaying: true };

    public bool IsChangeEffectPlaying => PieceType.PieceVisual is { IsChangeEffectPlaying: true };

    public bool IsRemoveEffectPlaying => PieceType.PieceVisual is { IsRemoveEffectPlaying: true };

    public Template? PieceTotemEffectTemplate => PieceType.PieceTotemEffectTemplate;

    public bool CanMatchWith(PieceBase piece) => PieceType.CanMatchWith(piece.PieceType);

    /// <summary>Gives the piece its identity: a special type, else a character's plain piece, else nothing.</summary>
    public void SetPanel(PuzzleChara? chara, PieceTypeData? type, bool resetSize)
    {
        PanelDuration = 0;
        var isSpecial = type is { IsNormalPiece: false };
        hasPanel = isSpecial || chara is not null;
        ShowRoot();
        if (isSpecial) PieceType.SetPieceType(type!, chara);
        else if (chara is not null) PieceType.SetCharaType(chara);
        else PieceType.SetVoid();
        PieceType.ShowTotem(!isSpecial && chara is not null && IsInFollowUpCombo, false);
        if (resetSize || isSpecial || chara is null) SetSize(1);
        stage.News.CheckNewPiecePoolData(this);
    }

    /// <summary>Only for the space that takes or loses the piece.</summary>
    public void SetAssignedSpace(HexSpace? space)
    {
        if (AssignedSpace is { } old)
        {
            PrevPos = old.Position;
            if (space is not null && space.Position != PrevPos) HasCountedSkill = false;
        }
        AssignedSpace = space;
    }

    public void SetStartingSpace(HexSpace? space) => StartingSpace = space;

    public void SetPosition(Vector3 position) => Node.Position = position;

    /// <summary>How far a point lies from the piece, whatever its depth.</summary>
    public float TouchDistance(Vector3 position) => HexSpace.FlatDistance(position, Node.Position);

    /// <summary>Back to what a piece in the pool is. Marks of bombs and groups stay.</summary>
    public void ResetForReuse()
    {
        PanelDuration = 0;
        SetCanvasPriority(BaseCanvasPriority);
        IsHighlighted = false;
        PieceType.ShowTotem(false, false);
        SkillEraseEffectTemplate = null;
        StartHide();
        foldTimer = 0;
        ShapeOrder = 0;
        IsSkillPiece = ErasedByEnemy = IgnoreEraseEffect = false;
    }

    /// <summary>Remembers whose piece it is: what pops may have changed by then. What was remembered already stays.</summary>
    public void RegisterPieceData()
    {
        RegisteredChara ??= CharaInfo;
        RegisteredPieceType ??= PieceTypeData;
    }

    public void ClearPieceData()
    {
        RegisteredChara = null;
        RegisteredPieceType = null;
    }

    /// <summary>Lends the panel for a time; then the piece is drawn anew.</summary>
    public void SetPanelTimer(float seconds) => PanelDuration = seconds;

    public void SetSkillPiece(bool set) => IsSkillPiece = set;

    public void SetToBombNullifier(bool set) => BombNullifier = set;

    public void SetErasedByEnemy(bool set) => ErasedByEnemy = set;

    public void SetBombReserve(bool set) => IsBombReserve = set;

    public void SetBombCancel(bool set) => BombCanceled = set;

    public void SetIgnoreEraseEffect(bool set) => IgnoreEraseEffect = set;

    public void SetSkillEraseTemplate(Template? template) => SkillEraseEffectTemplate = template;

    public void SetShapeOrder(int order) => ShapeOrder = order;

    public void ResetSkillCounted() => HasCountedSkill = false;

    public void TickConstantEff() => PieceType.Lasting.TickConstantEff();

    public void ProcMatchEff(ComboData combo) => PieceType.Matches.ProcMatchEff(combo);

    public void ProcPreMatchEff(ComboData combo, int index) => PieceType.Matches.ProcPreMatchEff(combo, index);

    public void ProcTapEff() => PieceType.Taps.ProcTapEff();

    public bool ProcOnOverridePieceEffect(PieceBase dropped) => PieceType.Lasting.ProcOnOverridePieceEffect(dropped);

    protected override void Created()
    {
        stage = GetInParents<PuzzleStage>(true) ?? World.Find<PuzzleStage>()!;
        PieceRoot ??= new Node("PieceRoot", Node);
        EffectRoot ??= new Node("EffectRoot", Node);
        ConstEffRoot ??= new Node("ConstEffRoot", Node);
        BasePieceSize = Node.Rect?.Size.X ?? DefaultSize;
        Node.LocalPosition = Node.LocalPosition with { Z = 0 };
        PieceType = Node.Add<PieceType>();
        PieceType.Setup(stage, this);
        SetCorner(0.5f);
        SetCanvasPriority(BaseCanvasPriority);
        StartHide();
    }

    protected override void Update()
    {
        var seconds = World.DeltaTime;
        TickFold(seconds);
        TickPop(seconds);
        TickScale(seconds);
        TickCorner(seconds);
        if (PanelDuration <= 0) return;
        PanelDuration -= seconds;
        if (PanelDuration <= 0) stage.Board.ReAssignPieceChara(this, null, null, false);
    }
}
