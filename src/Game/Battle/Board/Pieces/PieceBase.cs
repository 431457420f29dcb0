using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>One tile of the board. It never moves by itself: its space pulls it. Tiles are never destroyed in a battle, only used again.</summary>
public sealed class PieceBase : EngineBehaviour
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

    private PuzzleStage stage = null!;
    private EState state;

    public enum EState { NotVisible, Visible }

    public PieceType PieceType { get; private set; } = null!;

    /// <summary>What it shows; nothing of it matters to the board.</summary>
    public PieceLook Look { get; private set; } = null!;

    public PieceLayout Layout { get; private set; } = null!;

    public PiecePop Pop { get; private set; } = null!;

    public HexSpace? AssignedSpace { get; private set; }

    /// <summary>The place on the board that it had before.</summary>
    public Vector2 PrevPos { get; private set; } = new(-1);

    /// <summary>Where the drag began.</summary>
    public HexSpace? StartingSpace { get; private set; }

    /// <summary>The wave of a shape in which it goes.</summary>
    public int ShapeOrder { get; private set; }

    /// <summary>No combo with this piece leaves a bomb.</summary>
    public bool BombNullifier { get; private set; }

    /// <summary>It becomes the bomb when it pops.</summary>
    public bool IsBombReserve { get; private set; }

    /// <summary>Its bomb has gone over to another piece.</summary>
    public bool BombCanceled { get; private set; }

    /// <summary>Its gain for joining a big group was paid.</summary>
    public bool HasCountedSkill { get; private set; }

    public bool IsInFollowUpCombo { get; private set; }

    /// <summary>Seconds that a borrowed panel still lasts; 0 for good.</summary>
    public float PanelDuration { get; private set; }

    /// <summary>How often it has become somebody, also the same again.</summary>
    public int Deals { get; private set; }

    public bool IsVisible => state == EState.Visible;

    public bool CanSelect => !Pop.IsPulseWaiting && IsVisible;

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

    public bool CanMatchWith(PieceBase piece) => PieceType.CanMatchWith(piece.PieceType);

    /// <summary>Gives the piece its identity: a special type, else a character's plain piece, else nothing.</summary>
    public void SetPanel(PuzzleChara? chara, PieceTypeData? type, bool resetSize)
    {
        PanelDuration = 0;
        Deals++;
        var isSpecial = type is { IsNormalPiece: false };
        Layout.SetPanel(isSpecial || chara is not null);
        if (isSpecial) PieceType.SetPieceType(type!, chara);
        else if (chara is not null) PieceType.SetCharaType(chara);
        else PieceType.SetVoid();
        Look.ShowTotem(!isSpecial && chara is not null && IsInFollowUpCombo, false);
        if (resetSize || isSpecial || chara is null) Layout.SetSize(1);
        stage.News.CheckNewPiecePoolData(this);
    }

    /// <summary>Shown at the size of one space, growing from where it stands.</summary>
    public void StartShow()
    {
        state = EState.Visible;
        Layout.SetSize(1);
    }

    public void StartHide()
    {
        Layout.Vanish();
        Pop.EndPulse();
        state = EState.NotVisible;
    }

    /// <summary>It has popped: a bomb lies there now, or nothing.</summary>
    public void Leave()
    {
        if (IsBombReserve)
        {
            var owner = CharaInfo;
            ResetForReuse();
            SetPanel(owner, PieceType.StandardBomb, true);
            IsBombReserve = false;
            StartShow();
            return;
        }
        BombNullifier = false;
        SetPanel(null, null, true);
        StartHide();
    }

    /// <summary>Joins or leaves a group that grows during the fever.</summary>
    public void SetToFollowUpCombo(bool set)
    {
        IsInFollowUpCombo = set;
        Layout.SetCorner(0.5f);
        if (set && !HasCountedSkill && Look.PieceVisual is not { IsTotemState: true })
        {
            stage.Gauges.AddAllSkillGauge(CharaInfo, stage.Rules.FollowUpMatchSkillAdd);
            HasCountedSkill = true;
        }
        Look.ShowTotem(set, set);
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

    public void SetRotation(float degrees) => Node.LocalAngles = new Vector3(0, 0, degrees);

    /// <summary>How far a point lies from the piece, whatever its depth.</summary>
    public float TouchDistance(Vector3 position) => HexSpace.FlatDistance(position, Node.Position);

    /// <summary>Back to what a piece in the pool is. Marks of bombs and groups stay.</summary>
    public void ResetForReuse()
    {
        PanelDuration = 0;
        ShapeOrder = 0;
        Layout.Reset();
        Look.ShowTotem(false, false);
        StartHide();
        Pop.Reset();
    }

    /// <summary>Lends the panel for a time; then the piece is drawn anew.</summary>
    public void SetPanelTimer(float seconds) => PanelDuration = seconds;

    public void SetToBombNullifier(bool set) => BombNullifier = set;

    public void SetBombReserve(bool set) => IsBombReserve = set;

    public void SetBombCancel(bool set) => BombCanceled = set;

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
        Node.LocalPosition = Node.LocalPosition with { Z = 0 };
        PieceType = Node.Add<PieceType>();
        PieceType.Setup(stage, this);
        Look = new PieceLook(stage, this);
        Layout = new PieceLayout(this);
        Pop = new PiecePop(stage, this);
        Layout.SetCorner(0.5f);
        Layout.SetCanvasPriority(BaseCanvasPriority);
        StartHide();
    }

    protected override void Update()
    {
        var seconds = World.DeltaTime;
        Pop.Tick(seconds);
        Layout.Tick(seconds);
        if (PanelDuration <= 0) return;
        PanelDuration -= seconds;
        if (PanelDuration <= 0) stage.Board.ReAssignPieceChara(this, null, null, false);
    }
}
