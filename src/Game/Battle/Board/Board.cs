using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// The spaces and the pieces on them. The spaces lie in rows and columns: despite the name <c>HexSpace</c>, each has at most four neighbours.
/// </summary>
public sealed class Board : StageComponent
{
    private const float LandingSoundInterval = 0.1f;
    private const float MatchDelayAfterChange = 0.1f, MatchDelayAfterRefill = 0.25f;

    public Template? PieceTemplate, HexListTemplate;
    public Node? SpawnArea, TouchArea;

    /// <summary>The squares that pieces can grow into during a fever, the largest first.</summary>
    public ComboShapes[] SquareShapeList = [];
    public int gridWidth = 6, gridHeight = 6;

    /// <summary>Subtracted from the y position of a touch. A negative number lets the player touch what lies above the finger.</summary>
    public float TouchAdjust;

    private double nextLandingSoundTime;

    public int GridWidth => gridWidth;

    public int GridHeight => gridHeight;

    public HexSpace[] HexList { get; private set; } = [];

    /// <summary>All pieces made so far. None is destroyed during a battle.</summary>
    public List<PieceBase> PieceList { get; } = [];

    /// <summary>The parent node of all spaces and pieces.</summary>
    public Node Root { get; private set; } = null!;

    /// <summary>The scale of the board. It is smaller on short screens.</summary>
    public float Scale => Root.WorldScale.X;

    /// <summary>The area that takes touches, at the board's present scale.</summary>
    public Rect TouchRect => TouchArea is { Rect.Size: var size } area
        ? new Rect(area.WorldPosition.X, area.WorldPosition.Y, size.X * area.WorldScale.X, size.Y * area.WorldScale.Y)
        : default;

    /// <summary>Whether the pieces are watching the batting game. Their faces laugh then.</summary>
    internal bool ArePiecesWatchingMiniGame { get; set; }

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
        var piece = MakeComponent<PieceBase>(PieceTemplate, Root);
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
        foreach (var piece in PieceList) piece.View.SetDisabled(set);
    }

    /// <summary>Plays the sound of a landing piece, only once if many land at the same time.</summary>
    public void PlayLandingSound()
    {
        if (World.Time < nextLandingSoundTime) return;
        PlaySound(SoundId.SE_0800_PieceLanding);
        nextLandingSoundTime = World.Time + LandingSoundInterval;
    }

    /// <param name="raw">If set, also returns the space of a blank piece, which is a hole in the board.</param>
    public HexSpace? GetSpaceAt(Vector2 position, bool raw = false)
    {
        foreach (var space in HexList)
            if (space.Position == position) return raw || space.AssignedPiece is not { IsBlankType: true } ? space : null;
        return null;
    }

    /// <summary>Returns the spaces of a row or column, beginning with the given one. After the board's edge, the opposite edge follows.</summary>
    public List<HexSpace> GetRowList(HexSpace start, Vector2 direction)
    {
        var lane = new List<HexSpace>(Math.Max(gridWidth, gridHeight));
        CollectLaneSpaces(lane, start, direction);
        return lane;
    }

    /// <summary>Fills a list with the spaces that <c>GetRowList</c> returns.</summary>
    public void CollectLaneSpaces(List<HexSpace> lane, HexSpace start, Vector2 direction)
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

    /// <summary>
    /// Returns a space and all spaces connected to it by matching pieces. These have the same character, and either the same type or the given
    /// category.
    /// </summary>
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

    /// <param name="raw">If set, also adds blank pieces, which are holes in the board.</param>
    public void GetPieceList(List<PieceBase> result, bool raw = false)
    {
        result.Clear();
        foreach (var piece in PieceList)
            if (raw || !piece.IsBlankType) result.Add(piece);
    }

    public int GetCharaPieceCount(PuzzleChara chara) => PieceList.Count(p => p.CharaInfo == chara);

    public bool AllPiecesStable() => Array.TrueForAll(HexList, static s => s.AssignedPiece is null || s.HasPieceReached);

    /// <summary>Adds the pieces of a character to a combo, except those of one type and those that are in a combo already.</summary>
    public void AddCharaPiecesToCombo(ComboData combo, PuzzleChara chara, int exceptType)
    {
        foreach (var piece in PieceList)
            if (piece.CharaInfo == chara && piece.PieceTypeData?.PieceTypeId != exceptType && !stage.Combos.IsInComboList(piece))
                combo.AddToBlockList(piece.AssignedSpace);
    }

    /// <summary>Replaces all special pieces with random new pieces, except those that stay as they are in the rush.</summary>
    public void AssignAllStandardPieces()
    {
        foreach (var piece in PieceList)
            if (!piece.IsVoid && !piece.IsStandardType && !piece.PieceType.LeaveAtRush) ReAssignPiece(piece, null, null, false);
    }

    /// <summary>
    /// Changes the character and type of a piece on the board. If both are null, they are chosen by chance. Dissolves any fever combo that the piece
    /// is in.
    /// </summary>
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

    /// <summary>Starts to fill the board again after pieces have popped, if new pieces may fall now.</summary>
    public void RePopulateBlocks()
    {
        stage.Spawner.StartSpawnMode();
        stage.BoardInput.ClearTouchPieceUnlessHeld();
        stage.Matcher.WaitAutoAttack(MatchDelayAfterRefill);
    }

    private static bool IsSameKind(PieceBase piece, PieceBase member, EPieceCategory category) =>
        piece.CharaInfo == member.CharaInfo
        && ((category != EPieceCategory.None && piece.PieceType.HasCategory(category)) || piece.PieceTypeData == member.PieceTypeData);

    private void ReAssignPiece(PieceBase piece, PuzzleChara? chara, PieceTypeData? type, bool noEffect)
    {
        // The piece was removed from the board before it could be changed.
        if (piece.AssignedSpace is null) return;
        if (stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace) is { } combo) stage.Combos.ResetFollowUpCombo(combo);
        var eraseEffect = piece.Pop.SkillEraseEffectTemplate;
        piece.ResetForReuse();
        piece.SetBombReserve(false);
        var isRandom = chara is null && type is null;
        var look = isRandom ? stage.SpawnChooser.GetSpawnChara() : new SpawnChara(chara, type);
        if (!noEffect && eraseEffect is not null)
        {
            piece.Pop.SetSkillEraseTemplate(eraseEffect);
            piece.Pop.PlaySkillEraseEffect();
            // Also plays the usual effect of a change, such as turning the piece over.
            if (!isRandom) piece.View.PieceVisual?.Effects.PlayChangeEffect(1);
        }
        else if (!noEffect && !isRandom) piece.View.PlayChangeEffect(1);
        piece.SetPanel(look.chara, look.type, true);
        piece.Pop.ClearPieceData();
        piece.StartShow();
        // A piece that changes in the player's hand must stay in front of the others.
        if (stage.BoardInput.Holds(piece)) piece.PictureLayout.SetTouchingPiece(true);
        stage.BoardInput.ClearTouchPieceUnlessHeld();
        stage.Matcher.WaitAutoAttack(MatchDelayAfterChange);
        stage.Combos.GetAssignedFollowUpCombo(piece.AssignedSpace)?.LargePieceMaker.MergeVisualPieces();
    }
}
