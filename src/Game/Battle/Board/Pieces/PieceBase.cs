using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>One piece on the board. Its space or the player's finger moves it. Pieces are never destroyed in a battle, only used again.</summary>
public sealed class PieceBase : EngineBehaviour
{
    /// <summary>The template of the piece's look. Without it, as in many tests, the piece works, but can't be seen.</summary>
    public Template? PieceTemplate;

    /// <summary>The parent node of the piece's look. Its scale shows and hides the piece.</summary>
    public Node? PieceRoot;

    /// <summary>The parent node of effects that play once.</summary>
    public Node? EffectRoot;

    /// <summary>The parent node of the effect with which a skill marks the piece.</summary>
    public Node? ConstEffRoot;
    public int ConstEffOffset = 200;
    public int BaseCanvasPriority = 10;

    /// <summary>
    /// The pieces of a combo share TotalFoldTime seconds for folding, but each takes at least MinFoldTime. During the rush, OverKillFoldTimeMult
    /// shortens the shared time. The last piece doesn't fold: it pops FoldEffectDelayOffset seconds before its share of the time is over.
    /// </summary>
    public float TotalFoldTime = 0.8f, MinFoldTime = 0.08f, OverKillFoldTimeMult = 0.5f, FoldEffectDelayOffset = 0.05f;
    public float FollowUpPopTime = 0.03f, FollowUpPopDelay = 0.1f;

    private PuzzleStage stage = null!;
    private EState state;

    public enum EState { NotVisible, Visible }

    public PieceType PieceType { get; private set; } = null!;

    /// <summary>Controls the piece's look.</summary>
    public PieceView View { get; private set; } = null!;

    public PiecePictureLayout PictureLayout { get; private set; } = null!;

    public PiecePopping Pop { get; private set; } = null!;

    public HexSpace? AssignedSpace { get; private set; }

    /// <summary>The column and row of the space that the piece lay on before.</summary>
    public Vector2 PrevPos { get; private set; } = new(-1);

    /// <summary>The space from which the player last picked up the piece.</summary>
    public HexSpace? StartingSpace { get; private set; }

    /// <summary>The number of the wave in which a skill or a bomb reaches this piece.</summary>
    public int ShapeOrder { get; private set; }

    /// <summary>Whether the piece keeps its combo from leaving a bomb.</summary>
    public bool BombNullifier { get; private set; }

    /// <summary>Whether the piece becomes a bomb when it pops.</summary>
    public bool IsBombReserve { get; private set; }

    /// <summary>Whether a bomb was reserved for this piece, but taken back when a skill changed the piece.</summary>
    public bool BombCanceled { get; private set; }

    /// <summary>Whether the piece has already charged the skill gauges by joining a group of the fever, so that it doesn't do so again.</summary>
    public bool HasCountedSkill { get; private set; }

    public bool IsInFollowUpCombo { get; private set; }

    /// <summary>Seconds until the piece turns into one that is chosen by chance. Not above 0 if no such change is due.</summary>
    public float PanelDuration { get; private set; }

    /// <summary>How often the piece's character or type was set, even if that changed nothing or emptied the piece.</summary>
    public int ChangeCount { get; private set; }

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

    /// <summary>Whether the piece absorbs a piece that is dropped on it, instead of being replaced by it.</summary>
    public bool CheckEndDragOverride => PieceType.CheckEndDragOverride;

    public bool CanMatchWith(PieceBase piece) => PieceType.CanMatchWith(piece.PieceType);

    /// <summary>Makes the piece special if a special type is given, plain if only a character is given, and empty if neither is.</summary>
    public void SetPanel(PuzzleChara? chara, PieceTypeData? type, bool resetSize)
    {
        PanelDuration = 0;
        ChangeCount++;
        var isSpecial = type is { IsNormalPiece: false };
        PictureLayout.SetPieceVisible(isSpecial || chara is not null);
        if (isSpecial) PieceType.SetPieceType(type!, chara);
        else if (chara is not null) PieceType.SetCharaType(chara);
        else PieceType.SetVoid();
        View.ShowTotem(!isSpecial && chara is not null && IsInFollowUpCombo, false);
        if (resetSize || isSpecial || chara is null) PictureLayout.SetSize(1);
        stage.Events.CheckNewPiecePoolData(this);
    }

    /// <summary>Shows the piece at the size of one space. If it was hidden, it grows to that size within a moment.</summary>
    public void StartShow()
    {
        state = EState.Visible;
        PictureLayout.SetSize(1);
    }

    public void StartHide()
    {
        PictureLayout.HideAtOnce();
        Pop.CancelPulseAndPopping();
        state = EState.NotVisible;
    }

    /// <summary>Hides the popped piece, or turns it into a bomb if one was reserved.</summary>
    public void FinishPop()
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

    /// <summary>Tells the piece that it has joined or left a group that grows during the fever. Joining can charge the skill gauges.</summary>
    public void SetToFollowUpCombo(bool set)
    {
        IsInFollowUpCombo = set;
        PictureLayout.SetPictureOffset(0.5f);
        if (set && !HasCountedSkill && View.PieceVisual is not { IsTotemState: true })
        {
            stage.Gauges.AddAllSkillGauge(CharaInfo, stage.Rules.FollowUpMatchSkillAdd);
            HasCountedSkill = true;
        }
        View.ShowTotem(set, set);
    }

    /// <summary>Sets the space that the piece lies on. Only to be called by the space itself.</summary>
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

    public void SetPosition(Vector3 position) => Node.WorldPosition = position;

    public void SetRotation(float degrees) => Node.LocalAngles = new Vector3(0, 0, degrees);

    /// <summary>Returns the distance between the piece and a point, ignoring their depth.</summary>
    public float TouchDistance(Vector3 position) => HexSpace.DistanceInPlane(position, Node.WorldPosition);

    /// <summary>Hides the piece and prepares it for its next use. A bomb that is reserved for the piece stays reserved.</summary>
    public void ResetForReuse()
    {
        PanelDuration = 0;
        ShapeOrder = 0;
        PictureLayout.ResetHighlight();
        View.ShowTotem(false, false);
        StartHide();
        Pop.Reset();
    }

    /// <summary>Sets the seconds after which the piece turns into one that is chosen by chance.</summary>
    public void SetPanelTimer(float seconds) => PanelDuration = seconds;

    public void SetToBombNullifier(bool set) => BombNullifier = set;

    public void SetBombReserve(bool set) => IsBombReserve = set;

    public void SetBombCancel(bool set) => BombCanceled = set;

    public void SetShapeOrder(int order) => ShapeOrder = order;

    public void ResetSkillCounted() => HasCountedSkill = false;

    public void TickConstantEff() => PieceType.ConstantAbility.TickConstantEff();

    public void ProcMatchEff(ComboData combo) => PieceType.MatchAbility.ProcMatchEff(combo);

    public void ProcPreMatchEff(ComboData combo, int index) => PieceType.MatchAbility.ProcPreMatchEff(combo, index);

    public void ProcTapEff() => PieceType.TapAbility.ProcTapEff();

    public bool ProcOnOverridePieceEffect(PieceBase dropped) => PieceType.ConstantAbility.ProcOnOverridePieceEffect(dropped);

    protected override void OnCreated()
    {
        stage = GetInParents<PuzzleStage>(true) ?? World.Find<PuzzleStage>()!;
        PieceRoot ??= new Node("PieceRoot", Node);
        EffectRoot ??= new Node("EffectRoot", Node);
        ConstEffRoot ??= new Node("ConstEffRoot", Node);
        Node.LocalPosition = Node.LocalPosition with { Z = 0 };
        PieceType = Node.Add<PieceType>();
        PieceType.Setup(stage, this);
        View = new PieceView(stage, this);
        PictureLayout = new PiecePictureLayout(this);
        Pop = new PiecePopping(stage, this);
        PictureLayout.SetPictureOffset(0.5f);
        PictureLayout.SetCanvasPriority(BaseCanvasPriority);
        StartHide();
    }

    protected override void Update()
    {
        var seconds = World.DeltaTime;
        Pop.Tick(seconds);
        PictureLayout.Tick(seconds);
        if (PanelDuration <= 0 || IsGroupAboutToPop()) return;
        PanelDuration -= seconds;
        if (PanelDuration <= 0) stage.Board.ReAssignPieceChara(this, null, null, false);
    }

    // Returns whether the piece's group is popping, could pop at any moment, or is held back by a skill that collects the player's matches. A change
    // could then leave the piece on the board, or dissolve a fever's whole group. Before a fever's time is over, its groups pop only if a skill pops
    // them or shortens their timers.
    private bool IsGroupAboutToPop() => stage.Combos.GetAssignedCombo(AssignedSpace) is { } group
        && (!group.IsFollowUpCombo || group.IsSpecialUse || group.Pop.PulseTimer <= Fever.SecondsFromFeverEndToPop
            || stage.Fever.FollowUpTimer <= 0 || stage.Skills.IsAnySkillActive);
}
