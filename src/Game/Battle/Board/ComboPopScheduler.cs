using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Decides when the pieces of a combo fold and pop.</summary>
public sealed class ComboPopScheduler(PuzzleStage stage, ComboData combo)
{
    private const int UnreachedDistance = 40;
    private const float FirstFoldDelay = 0.1f, FoldPause = 0.05f, FirstShotDelay = 0.001f, SkillPopDelay = 0.1f;

    private readonly List<(PieceBase Piece, int Distance)> foldOrder = [];

    /// <summary>The seconds from <c>StartPiecePops</c> to the pop, if that method lets all pieces pop together.</summary>
    public float BaseSKillPopTime { get; private set; }

    /// <summary>The space towards which the combo's pieces fold.</summary>
    public HexSpace? MergeToSpace { get; private set; }

    public void ResetSkillPopTime() => BaseSKillPopTime = SkillPopDelay;

    public void SetBaseSkillPopTime(float seconds) => BaseSKillPopTime = seconds;

    public void SetMergeToSpace(HexSpace? space) => MergeToSpace = space;

    /// <summary>Returns how many seconds the pieces of a fever combo take to pop. They don't fold.</summary>
    public float GetFollowUpPopTime()
    {
        combo.CommitPieceList(true);
        return ScheduleFeverPiecePops(false);
    }

    /// <summary>Lets all pieces pulse, and pop after the given seconds.</summary>
    public void SetAllPiecePulseTime(float seconds)
    {
        combo.CommitPieceList(true);
        foreach (var piece in combo.PieceList) PulsePiece(piece, seconds, false, false);
    }

    /// <summary>
    /// Returns the next space on a piece's way to <see cref="MergeToSpace"/>, or null if no neighbouring piece of the combo is closer to it.
    /// </summary>
    public HexSpace? GetNextFoldSpace(PieceBase piece)
    {
        foreach (var other in combo.PieceList)
            if (other.PictureLayout.DistanceToTarget == piece.PictureLayout.DistanceToTarget - 1
                && other.AssignedSpace is { } space && piece.AssignedSpace?.IsNextTo(space) == true) return space;
        return null;
    }

    /// <summary>Sets when each piece folds or pops. Returns the seconds until the last one pops.</summary>
    public float StartPiecePops()
    {
        if (!combo.ContainsBlock(MergeToSpace) || MergeToSpace!.AssignedPiece is null) MergeToSpace = combo.PieceList.FirstOrDefault()?.AssignedSpace;
        if (combo.IsSkillCombo) return PopPiecesTogether(true);
        if (combo.HasPieceWhere(static p => !p.IsStandardType && p.PieceType.MatchesWithSelf)) return PopPiecesTogether(false);
        if (!combo.IsFollowUpCombo) return FoldPiecesInTurn();
        var last = ScheduleFeverPiecePops(true);
        stage.PlaySound(SoundId.SE_1000_TotemShoot);
        return last;
    }

    private float PopPiecesTogether(bool isSkill)
    {
        foreach (var piece in combo.PieceList)
        {
            piece.Pop.SetFoldToPos(piece.AssignedSpace);
            if (isSkill) piece.Pop.SetSkillPiece(true);
            PulsePiece(piece, BaseSKillPopTime, false, false);
        }
        return combo.PieceList.Count > 0 ? BaseSKillPopTime : 0;
    }

    private float ScheduleFeverPiecePops(bool starts)
    {
        var (shown, last) = (0, 0f);
        foreach (var piece in combo.PieceList)
        {
            piece.Pop.SetFoldToPos(null);
            last = piece.FollowUpPopTime * shown + FirstShotDelay;
            if (starts) PulsePiece(piece, last, piece.IsVisible, piece.IsVisible && shown == 0);
            if (piece.IsVisible) shown++;
        }
        return last;
    }

    // Lets the pieces pop one after another, those farthest from MergeToSpace first.
    private float FoldPiecesInTurn()
    {
        if (combo.PieceList.Count == 0) return 0;
        BuildFoldOrder();
        var first = foldOrder[0].Piece;
        var total = first.TotalFoldTime * (stage.Rush.IsRushTime ? first.OverKillFoldTimeMult : 1);
        var fold = Math.Max(total / foldOrder.Count, first.MinFoldTime);
        var delay = 0f;
        for (var i = 0; i < foldOrder.Count; i++)
        {
            delay = (fold + FoldPause) * i + FirstFoldDelay;
            if (i == foldOrder.Count - 1) delay += Math.Max(0, fold - first.FoldEffectDelayOffset);
            foldOrder[i].Piece.Pop.SetFoldTime(fold);
            PulsePiece(foldOrder[i].Piece, delay, false, false);
        }
        return delay;
    }

    private void BuildFoldOrder()
    {
        foldOrder.Clear();
        var target = MergeToSpace!.AssignedPiece!;
        AddPieceToFoldOrder(target, MergeToSpace, 0);
        for (var i = 0; i < foldOrder.Count; i++)
            foreach (var piece in combo.PieceList)
                if (!FoldOrderContains(piece) && piece.AssignedSpace?.IsNextTo(foldOrder[i].Piece.AssignedSpace!) == true)
                    AddPieceToFoldOrder(piece, foldOrder[i].Piece.AssignedSpace, foldOrder[i].Distance + 1);
        foreach (var piece in combo.PieceList)
            if (!FoldOrderContains(piece)) AddPieceToFoldOrder(piece, piece.AssignedSpace, UnreachedDistance);
        // Puts the farthest pieces first. Pieces without a connection to the target count as the farthest.
        foldOrder.Reverse();
    }

    private bool FoldOrderContains(PieceBase piece)
    {
        foreach (var entry in foldOrder)
            if (entry.Piece == piece) return true;
        return false;
    }

    private void AddPieceToFoldOrder(PieceBase piece, HexSpace? foldTo, int distance)
    {
        piece.Pop.SetFoldToPos(foldTo);
        piece.PictureLayout.SetDistanceValue(distance);
        foldOrder.Add((piece, distance));
    }

    private static void PulsePiece(PieceBase piece, float delay, bool showAttack, bool playSound)
    {
        if (piece.Pop.IsPulseWaiting) piece.Pop.OverridePulseTime(delay);
        else piece.Pop.ShowPulse(true, delay, showAttack, playSound);
    }
}
