using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// One group of pieces on its way from the match to the payout. The stage keeps and reuses the records: one without blocks is free again.
/// </summary>
public sealed partial class ComboData
{
    private const float ResetPause = 0.05f, MaxErrorTime = 3;

    private readonly PuzzleStage stage;
    private readonly List<HexSpace> blockList = [];
    private readonly List<PieceBase> pieceList = [];
    private readonly Dictionary<PuzzleChara, int> charaDict = [];
    private float resetTime, scoreScale;

    /// <summary>Where the damage is shown.</summary>
    private Vector3 scorePos;

    public ComboData(PuzzleStage stage)
    {
        this.stage = stage;
        Reset();
    }

    public List<HexSpace> BlockList => blockList;

    public List<PieceBase> PieceList => pieceList;

    /// <summary>Grows on the board while the fever lasts and pops at its end.</summary>
    public bool IsFollowUpCombo { get; private set; }

    public bool IsPulsing { get; private set; }

    /// <summary>Seconds until the payout.</summary>
    public float PulseTimer { get; private set; }

    public bool IsFixedPulseTimer { get; private set; }

    /// <summary>Runs down while a combo can't clear although its time is over.</summary>
    public float ErrorTime { get; private set; } = MaxErrorTime;

    public bool WasCanceled { get; private set; }

    /// <summary>When pieces pop that a skill erases.</summary>
    public float BaseSKillPopTime { get; private set; }

    public bool IsSkillCombo { get; private set; }

    public PuzzleChara? SkillChara { get; private set; }

    public bool IsEnemyCombo { get; private set; }

    /// <summary>The largest totem shown in this combo.</summary>
    public float MaxTotemSize { get; private set; }

    /// <summary>A skill holds the record open, to change or to erase its pieces later.</summary>
    public bool IsSpecialChange { get; private set; }

    public bool IsSpecialErase { get; private set; }

    /// <summary>Held, and matching goes on in it while time stands.</summary>
    public bool IsCheckMatching { get; private set; }

    /// <summary>Where the pieces fold to.</summary>
    public HexSpace? MergeToSpace { get; private set; }

    public float SkillScoreMultiplier { get; private set; }

    /// <summary>Computed when the pulse starts, dealt when the combo clears.</summary>
    public ulong CalculatedScore { get; private set; }

    public bool IsDone => blockList.Count == 0 && !IsSpecialUse;

    public bool IsSpecialUse => IsSpecialChange || IsSpecialErase;

    public bool IsReady => IsDone && resetTime <= 0;

    public bool Activate => PulseTimer <= 0;

    public bool IsAllPulsingDone => IsDone || !AnyPiece(static p => p.IsPulseWaiting);

    public bool IsAllFoldingDone => IsDone
        || (IsAllPulsingDone && (stage.Fever.IsFollowUpTime || stage.FeverEnd.IsWaitFollowUpEnd || !AnyPiece(static p => p.IsFolding)));

    public void Reset()
    {
        IsFollowUpCombo = IsPulsing = IsFixedPulseTimer = WasCanceled = false;
        IsSkillCombo = IsEnemyCombo = IsSpecialChange = IsSpecialErase = false;
        PulseTimer = MaxTotemSize = 0;
        blockList.Clear();
        BaseSKillPopTime = 0.1f;
        SkillChara = null;
        resetTime = ResetPause;
        SkillScoreMultiplier = 1;
        CalculatedScore = 0;
        processedScore = false;
        ErrorTime = MaxErrorTime;
        maxSize = unScoreableCount = bonusScoreCount = bonusCoinCount = 0;
        prevShapeData = new ShapeData();
    }

    public void SetSkillCombo(bool set) => IsSkillCombo = set;

    public void SetEnemyCombo(bool set) => IsEnemyCombo = set;

    public void SetPulsing(bool set) => IsPulsing = set;

    public void SetFixedPulseTimer(bool set) => IsFixedPulseTimer = set;

    public void SetSpecialChange(bool set) => IsSpecialChange = set;

    public void SetSpecialErase(bool set) => IsSpecialErase = set;

    public void SetCheckMatching(bool set) => IsCheckMatching = set;

    public void SetSkillChara(PuzzleChara? chara) => SkillChara = chara;

    public void SetMergeToSpace(HexSpace? space) => MergeToSpace = space;

    public void SetBaseSkillPopTime(float seconds) => BaseSKillPopTime = seconds;

    public void SetSkillMultiplier(float factor) => SkillScoreMultiplier = factor;

    public void SetPulseTimer(float seconds) => PulseTimer = IsFixedPulseTimer ? PulseTimer : seconds;

    public void SetFollowUpCombo(bool set)
    {
        if (set && !IsFollowUpCombo)
            foreach (var space in blockList) space.SetPieceToFollowUpCombo(space.AssignedPiece is not null);
        IsFollowUpCombo = set;
    }

    public bool ContainsBlock(HexSpace? space) => space is not null && blockList.Contains(space);

    public bool ContainsPiece(PieceBase piece) => pieceList.Contains(piece);

    public bool ContainsSpaceAt(int x)
    {
        foreach (var space in blockList)
            if (space.X == x) return true;
        return false;
    }

    public int BlockMatchCount(List<PieceBase> pieces) => pieces.Count(p => ContainsBlock(p.AssignedSpace));

    /// <summary>Takes the pieces over that stand on the blocks, unless the record has some already.</summary>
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
        foreach (var space in blockList) sum += space.Node.Position;
        return sum / blockList.Count;
    }

    /// <summary>The character with the most pieces; among equals the first one met.</summary>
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

    /// <summary>The one character of all pieces, if there is just one.</summary>
    public PuzzleChara? GetPrimaryComboCharacter()
    {
        PuzzleChara? only = null;
        foreach (var space in blockList)
        {
            if (space.AssignedPiece is not { } piece) continue;
            if (only is not null && piece.CharaInfo != only) return null;
            only = piece.CharaInfo;
        }
        return only;
    }

    public int GetSizeGreaterThan(float size) => blockList.Count(s => s.AssignedPiece is { } piece && piece.CurrentSize >= size);

    public void SetAllPieceDeleteEffect(Template? effect)
    {
        foreach (var space in blockList) space.AssignedPiece?.SetSkillEraseTemplate(effect);
    }

    private bool AnyPiece(Predicate<PieceBase> test)
    {
        foreach (var space in blockList)
            if (space.AssignedPiece is { } piece && test(piece)) return true;
        return false;
    }
}
