/*
 * Adds spaces and their pieces to a combo and takes pieces out again. Joining goes through Mark,
 * which also counts the pieces that are worth nothing for the score. Leaving computes the score
 * anew if it was computed before.
 */
using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What joins a combo and what leaves it.</summary>
public sealed partial class ComboData
{
    private const float FreedPause = 0.1f;

    private int unScoreableCount, bonusScoreCount, bonusCoinCount;

    public void AddUnScoreableCount(int count) => unScoreableCount += count;

    /// <summary>Pieces that count for the score without being there.</summary>
    public void AddBonusScoreCount(int count) => bonusScoreCount += count;

    public void AddBonusCoinCount(int count) => bonusCoinCount += count;

    public void AddToBlockList(List<HexSpace> spaces)
    {
        foreach (var space in spaces)
            if (!blockList.Contains(space)) AddToBlockList(space);
    }

    /// <summary>
    /// Doesn't look for duplicates, unlike the overload for lists: a space added twice would be
    /// listed twice and its piece marked twice. Outside a fever, CommitPieceList fills pieceList
    /// later.
    /// </summary>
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
            Mark(piece);
            if (IsFollowUpCombo) pieceList.Add(piece);
        }
        blockList.Add(space);
        maxSize = 0;
    }

    public void RemovePieceFromCombo(PieceBase? piece)
    {
        if (piece is null || (!pieceList.Contains(piece) && !ContainsBlock(piece.AssignedSpace))) return;
        pieceList.Remove(piece);
        if (piece.AssignedSpace is { } space) blockList.Remove(space);
        // If that leaves the combo done, it rests for 0.1 seconds, which TickData counts down.
        if (IsDone) resetTime = FreedPause;
        // Has to follow both removals, since the score is computed from what is still listed.
        if (processedScore) CalculatedScore = CalculateScore();
        maxSize = 0;
    }

    /// <summary>A popped piece has gone from its space; the space stays with the combo.</summary>
    public void ForgetPiece(PieceBase piece) => pieceList.Remove(piece);

    /// <summary>
    /// Uses IsSkillCombo as it is now, so the flag has to be set before pieces join.
    /// </summary>
    private void Mark(PieceBase piece)
    {
        var type = piece.PieceType;
        var scores = IsSkillCombo ? type.ScoreOnSkillErase : type.ScoreOnNormalErase;
        if (!piece.IsVisible || piece.IsVoid || !scores) unScoreableCount++;
        piece.SetSkillPiece(IsSkillCombo);
        piece.SetErasedByEnemy(IsEnemyCombo);
    }
}
