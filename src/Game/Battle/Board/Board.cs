using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// The spaces and the pieces on them. Spaces look like hexagons, but each has four neighbours: left, right, above and below.
/// Only lanes go on past the edge.
/// </summary>
public sealed class Board : StagePart
{
    private const float SoundPause = 0.1f;
    private const float ChangeMatchDelay = 0.1f, RefillMatchDelay = 0.25f;

    public Template? PieceTemplate, HexListTemplate;
    public Node? SpawnArea, TouchArea;

    /// <summary>The squares that pieces can grow into, the largest first.</summary>
    public ComboShapes[] SquareShapeList = [];
    public int gridWidth = 6, gridHeight = 6;

    /// <summary>Taken off a touch's height, so that a finger doesn't hide its piece.</summary>
    public float TouchAdjust;

    private double nextSound;

    public int GridWidth => gridWidth;

    public int GridHeight => gridHeight;

    public HexSpace[] HexList { get; private set; } = [];

    /// <summary>Every piece ever made; a battle destroys none.</summary>
    public List<PieceBase> PieceList { get; } = [];

    /// <summary>The object that all pieces hang on.</summary>
    public Node Root { get; private set; } = null!;

    /// <summary>It shrinks on short screens.</summary>
    public float Size => Root.WorldScale.X;

    /// <summary>The board as large as it is now.</summary>
    public Rect TouchRect => TouchArea is { Rect.Size: var size } area
        ? new Rect(area.Position.X, area.Position.Y, size.X * area.WorldScale.X, size.Y * area.WorldScale.Y)
        : default;

    /// <summary>The pieces watch a little game, and enjoy it.</summary>
    internal bool IsAudience { get; set; }

    public bool IsProcessingPieceEffects => PieceList.Exists(static p => p.IsPlayingPieceEffect);

    public void MakeSpaces()
    {
        Root = InstantiateTemplate(HexListTemplate, SpawnArea ?? Node) ?? SpawnArea ?? Node;
        HexList = [.. Root.GetAllInChildren<HexSpace>(true)];
        foreach (var space in HexList) space.Setup(stage);
        foreach (var shape in SquareShapeList) shape.LoadShape();
    }

    public PieceBase MakePiece()
    {
        var piece = Make<PieceBase>(PieceTemplate, Root);
        piece.Node.Name = $"Piece({PieceList.Count})";
        piece.StartHide();
        PieceList.Add(piece);
        return piece;
    }

    public void Clear()
    {
        foreach (var piece in PieceList) piece.ResetForReuse();
        foreach (var space in HexList) space.SetPiece(null);
    }

    public void SetAllDisabled(bool set)
    {
        foreach (var piece in PieceList) piece.Look.SetDisabled(set);
    }

    /// <summary>A piece has landed. Of many that land at once one is heard.</summary>
    public void HearLanding()
    {
        if (World.Time < nextSound) return;
        PlaySound(SoundId.SE_0800_PieceLanding);
        nextSound = World.Time + SoundPause;
    }

    /// <param name="raw">Also spaces that a blank piece holds.</param>
    public HexSpace? GetSpaceAt(Vector2 position, bool raw = false)
    {
        foreach (var space in HexList)
            if (space.Position == position) return raw || space.AssignedPiece is not { IsBlankType: true } ? space : null;
        return null;
    }

    /// <summary>The lane from a space on, once round the board.</summary>
    public List<HexSpace> GetRowList(HexSpace start, Vector2 direction)
    {
        var lane = new List<HexSpace>(Math.Max(gridWidth, gridHeight));
        FillLane(lane, start, direction);
        return lane;
    }

    /// <summary>The same into a list that is there.</summary>
    public void FillLane(List<HexSpace> lane, HexSpace start, Vector2 direction)
    {
        lane.Clear();
        lane.Add(start);
        var (x, y) = (start.X, start.Y);
        while (!(direction.X != 0 && lane.Count >= gridWidth) && !(direction.Y != 0 && lane.Count >= gridHeight))
        {
            x = (x + (int)direction.X + gridWidth) % gridWidth;
            y = (y + (int)direction.Y + gridHeight) % gridHeight;
            if (GetSpaceAt(new Vector2(x, y), true) is not { } space || lane.Contains(space)) return;
            lane.Add(space);
        }
    }

    /// <summary>The pieces of one character around a space that share a category or the very type.</summary>
    public List<HexSpace> GetConnectedSameHexList(HexSpace start, EPieceCategory category)
    {
        var found = new List<HexSpace> { start };
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i].AssignedPiece is not { } member) continue;
            foreach (var piece in PieceList)
                if (piece is { IsBlankType: false, AssignedSpace: { } space } && space.IsNextTo(found[i])
                    && !found.Contains(space) && IsSameKind(piece, member, category)) found.Add(space);
        }
        return found;
    }

    public void HexToPieceList(List<PieceBase> result, List<HexSpace> spaces)
    {
        foreach (var space in spaces)
            if (space.AssignedPiece is { } piece && !result.Contains(piece)) result.Add(piece);
    }

    /// <param name="raw">Blank pieces too.</param>
    public void GetPieceList(List<PieceBase> result, bool raw = false)
    {
        result.Clear();
        foreach (var piece in PieceList)
            if (raw || !piece.IsBlankType) result.Add(piece);
    }

    public int GetCharaPieceCount(PuzzleChara chara) => PieceList.Count(p => p.CharaInfo == chara);

    public bool AllPiecesStable() => Array.TrueForAll(HexList, static s => s.AssignedPiece is null || s.HasPieceReached);

    /// <summary>Puts the pieces of a character into a combo, but for those that are in one.</summary>
    public void AddFreePieces(ComboData combo, PuzzleChara chara, int exceptType)
    {
        foreach (var piece in PieceList)
            if (piece.CharaInfo == chara && piece.PieceTypeData?.PieceTypeId != exceptType && !stage.Combos.IsInComboList(piece))
                combo.AddToBlockList(piece.AssignedSpace);
    }

    /// <summary>Every special piece that doesn't stay through the rush becomes a plain one.</summary>
    public void AssignAllStandardPieces()
    {
        foreach (var piece in PieceList)
            if (!piece.IsVoid && !piece.IsStandardType && !piece.PieceType.LeaveAtRush) ReAssignPiece(piece, null, null, false);
    }

    /// <summary>Without character and type the piece takes whatever comes next.</summary>
    public void ReAssignPieceChara(PieceBase? piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        if (piece is null) return;
        ReAssignPiece(piece, chara, type, noEffect);
    }

    public void ReAssignPieceChara(List<PieceBase>? pieces, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        if (pieces is not { Count: > 0 }) return;
        foreach (var piece in pieces) ReAssignPiece(piece, chara, type, noEffect);
    }

    /// <summary>Fills up after a combo has left.</summary>
    public void RePopulateBlocks()
    {
        stage.Spawner.StartSpawnMode();
        stage.Hand.ForgetUnlessHeld();
        stage.Matcher.WaitAutoAttack(RefillMatchDelay);
    }

    private static bool IsSameKind(PieceBase piece, PieceBase member, EPieceCategory category) =>
        piece.CharaInfo == member.CharaInfo
        && ((category != EPieceCategory.None && piece.PieceType.HasCategory(category)) || piece.PieceTypeData == member.PieceTypeData);

    private void ReAssignPiece(PieceBase piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        // It has popped before its change came.
        if (piece.AssignedSpace is null) return;
        if (stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } combo) stage.Combos.ResetFollowUpCombo(combo);
        var eraseEffect = piece.Pop.SkillEraseEffectTemplate;
        piece.ResetForReuse();
        var isRandom = chara is null && type is null;
        var look = isRandom ? stage.Queue.GetSpawnChara() : new SpawnChara(chara, type);
        if (!noEffect && eraseEffect is not null)
        {
            piece.Pop.SetSkillEraseTemplate(eraseEffect);
            piece.Pop.PlaySkillEraseEffect();
            // Whatever the skill leaves behind, one sees the piece turn over.
            if (!isRandom) piece.Look.PieceVisual?.Effects.PlayChangeEffect(1);
        }
        else if (!noEffect && !isRandom) piece.Look.PlayChangeEffect(1);
        piece.SetPanel(look.chara, look.type, true);
        piece.Pop.ClearPieceData();
        piece.StartShow();
        stage.Hand.ForgetUnlessHeld();
        stage.Matcher.WaitAutoAttack(ChangeMatchDelay);
        stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace)?.Totems.MergeVisualPieces();
    }
}
