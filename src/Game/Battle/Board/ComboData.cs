using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A group of pieces that pop together. The object can be used again for a later group.</summary>
public sealed class ComboData
{
    private const float ReuseDelayAfterReset = 0.05f, ReuseDelayAfterClear = 0.1f;

    private readonly PuzzleStage stage;
    private readonly List<HexSpace> blockList = [];
    private readonly List<PieceBase> pieceList = [];
    private readonly Dictionary<PuzzleChara, int> charaDict = [];
    private float resetTime;

    public ComboData(PuzzleStage stage)
    {
        this.stage = stage;
        Pop = new ComboPopping(stage, this);
        PopScheduler = new ComboPopScheduler(stage, this);
        DamageCalculator = new ComboDamageCalculator(stage, this);
        LargePieceMaker = new LargeFeverPieceMaker(stage, this);
        BombPlacement = new ComboBombPlacement(stage, this);
        Reset();
    }

    public ComboPopping Pop { get; }

    public ComboPopScheduler PopScheduler { get; }

    public ComboDamageCalculator DamageCalculator { get; }

    public LargeFeverPieceMaker LargePieceMaker { get; }

    public ComboBombPlacement BombPlacement { get; }

    public List<HexSpace> BlockList => blockList;

    public List<PieceBase> PieceList => pieceList;

    /// <summary>Whether the combo waits on the board during a fever, where it can grow. False again once it begins to pop.</summary>
    public bool IsFollowUpCombo { get; private set; }

    public bool WasCanceled { get; private set; }

    public bool IsSkillCombo { get; private set; }

    public PuzzleChara? SkillChara { get; private set; }

    public bool IsEnemyCombo { get; private set; }

    /// <summary>
    /// Whether a skill keeps the combo on the board for now, because a piece in it is about to change, or because the skill adds the pieces of other
    /// combos to it.
    /// </summary>
    public bool IsSpecialChange { get; private set; }

    public bool IsSpecialErase { get; private set; }

    /// <summary>Whether the combo's pieces can still match others while a skill holds it back.</summary>
    public bool IsCheckMatching { get; private set; }

    public bool IsDone => blockList.Count == 0 && !IsSpecialUse;

    public bool IsSpecialUse => IsSpecialChange || IsSpecialErase;

    public bool IsReady => IsDone && resetTime <= 0;

    public void Reset()
    {
        IsFollowUpCombo = WasCanceled = IsSkillCombo = IsEnemyCombo = IsSpecialChange = IsSpecialErase = false;
        SkillChara = null;
        blockList.Clear();
        pieceList.Clear();
        resetTime = ReuseDelayAfterReset;
        Pop.ResetPulse();
        PopScheduler.ResetSkillPopTime();
        DamageCalculator.Reset();
        LargePieceMaker.Reset();
    }

    public void SetSkillCombo(bool set) => IsSkillCombo = set;

    public void SetSkillChara(PuzzleChara? chara) => SkillChara = chara;

    /// <summary>Sets whether the combo counts as erased by the enemy. This also applies to the pieces that are in it already.</summary>
    public void SetEnemyCombo(bool set)
    {
        IsEnemyCombo = set;
        foreach (var space in blockList) space.AssignedPiece?.Pop.SetErasedByEnemy(set);
    }

    public void SetSpecialChange(bool set) => IsSpecialChange = set;

    public void SetSpecialErase(bool set) => IsSpecialErase = set;

    public void SetCheckMatching(bool set) => IsCheckMatching = set;

    public void SetFollowUpCombo(bool set)
    {
        if (set && !IsFollowUpCombo)
            foreach (var space in blockList) space.SetPieceToFollowUpCombo(space.AssignedPiece is not null);
        IsFollowUpCombo = set;
    }

    public void AddToBlockList(List<HexSpace> spaces)
    {
        foreach (var space in spaces)
            if (!blockList.Contains(space)) AddToBlockList(space);
    }

    public void AddToBlockList(HexSpace? space)
    {
        if (space is null) return;
        if (IsFollowUpCombo)
        {
            space.SetPieceToFollowUpCombo(true);
            space.AssignedPiece?.StartShow();
        }
        if (space.AssignedPiece is { } piece)
        {
            PreparePop(piece);
            if (IsFollowUpCombo) pieceList.Add(piece);
        }
        blockList.Add(space);
        LargePieceMaker.ClearSizeCache();
    }

    public void RemovePieceFromCombo(PieceBase? piece)
    {
        if (piece is null || (!pieceList.Contains(piece) && !ContainsBlock(piece.AssignedSpace))) return;
        pieceList.Remove(piece);
        if (piece.AssignedSpace is { } space) blockList.Remove(space);
        if (IsFollowUpCombo) piece.SetToFollowUpCombo(false);
        if (IsDone) resetTime = ReuseDelayAfterClear;
        DamageCalculator.Recalculate();
        LargePieceMaker.ClearSizeCache();
    }

    /// <summary>Removes a popped piece from the combo, but not the space that the piece was on.</summary>
    public void RemovePoppedPiece(PieceBase piece) => pieceList.Remove(piece);

    public void TickData()
    {
        var seconds = Engine.GameDeltaTime;
        if (resetTime > 0) resetTime -= seconds;
        Pop.TickPulse(seconds);
    }

    public void ClearCombo()
    {
        Pop.ClearPulseTimer();
        DamageCalculator.DealScore();
        foreach (var space in blockList)
            if (space.AssignedPiece is { BombCanceled: true } piece) piece.SetBombCancel(false);
        blockList.Clear();
        pieceList.Clear();
        resetTime = ReuseDelayAfterClear;
        LargePieceMaker.ForgetTotemSquares();
        if (!stage.Skills.IsAnySkillActive && !WasCanceled) stage.Board.RePopulateBlocks();
    }

    /// <summary>
    /// Dissolves the combo. Pieces that haven't begun to fold or pop stay on the board. Damage that has already been computed is still dealt, unless
    /// the combo belongs to a fever.
    /// </summary>
    public void CancelCombo()
    {
        CommitPieceList(true);
        foreach (var space in blockList) space.SetPieceToFollowUpCombo(false);
        foreach (var piece in pieceList)
        {
            piece.SetToFollowUpCombo(false);
            piece.Pop.Cancel();
        }
        Pop.ClearPulseTimer();
        if (!IsFollowUpCombo) DamageCalculator.DealScore();
        pieceList.Clear();
        IsFollowUpCombo = false;
        WasCanceled = true;
        DamageCalculator.ClearDamage();
        ClearCombo();
    }

    public bool ContainsBlock(HexSpace? space) => space is not null && blockList.Contains(space);

    public bool ContainsPiece(PieceBase piece) => pieceList.Contains(piece);

    public bool ContainsSpaceAt(int x)
    {
        foreach (var space in blockList)
            if (space.X == x) return true;
        return false;
    }

    /// <summary>Fills the list of pieces from the combo's spaces. Unless forced, only if the list is empty.</summary>
    public void CommitPieceList(bool force)
    {
        if (pieceList.Count > 0 && !force) return;
        pieceList.Clear();
        foreach (var space in blockList)
            if (space.AssignedPiece is { } piece) pieceList.Add(piece);
    }

    public Vector3 GetCenterPos()
    {
        if (blockList.Count == 0) return Vector3.Zero;
        var sum = Vector3.Zero;
        foreach (var space in blockList) sum += space.Node.WorldPosition;
        return sum / blockList.Count;
    }

    /// <summary>Returns the character with the most pieces; if several have equally many, the first. Null if no piece has a character.</summary>
    public PuzzleChara? GetMajorityComboCharacter()
    {
        charaDict.Clear();
        PuzzleChara? best = null;
        foreach (var space in blockList)
            if (space.AssignedPiece?.CharaInfo is { } chara) charaDict[chara] = charaDict.GetValueOrDefault(chara) + 1;
        foreach (var space in blockList)
            if (space.AssignedPiece?.CharaInfo is { } chara && (best is null || charaDict[chara] > charaDict[best])) best = chara;
        return best;
    }

    /// <summary>Returns the character that all pieces belong to, or null if there is none.</summary>
    public PuzzleChara? GetPrimaryComboCharacter()
    {
        PieceBase? first = null;
        foreach (var space in blockList)
        {
            if (space.AssignedPiece is not { } piece) continue;
            first ??= piece;
            if (piece.CharaInfo != first.CharaInfo) return null;
        }
        return first?.CharaInfo;
    }

    public int GetSizeGreaterThan(float size) => blockList.Count(s => s.AssignedPiece is { } piece && piece.PictureLayout.CurrentSize >= size);

    public void SetAllPieceDeleteEffect(Template? effect)
    {
        foreach (var space in blockList) space.AssignedPiece?.Pop.SetSkillEraseTemplate(effect);
    }

    public bool HasPieceWhere(Predicate<PieceBase> test)
    {
        foreach (var space in blockList)
            if (space.AssignedPiece is { } piece && test(piece)) return true;
        return false;
    }

    private void PreparePop(PieceBase piece)
    {
        var type = piece.PieceType;
        var scores = IsSkillCombo ? type.ScoreOnSkillErase : type.ScoreOnNormalErase;
        if (!piece.IsVisible || piece.IsVoid || !scores) DamageCalculator.AddUnScoreableCount(1);
        piece.Pop.SetSkillPiece(IsSkillCombo);
        piece.Pop.SetErasedByEnemy(IsEnemyCombo);
    }
}
