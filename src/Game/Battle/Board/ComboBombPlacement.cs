using Rokkaku.Game.Battle.Board.Pieces;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Decides whether a combo can leave a bomb, and lets skills move or prevent that bomb.</summary>
public sealed class ComboBombPlacement(PuzzleStage stage, ComboData combo)
{
    private readonly List<PieceBase> bombPieceList = [];

    public bool CanCreateBomb() => combo.BlockList.Count >= Math.Max(stage.Rules.BombCreationCount, 1)
        && !combo.HasPieceWhere(static p => p.BombNullifier || !p.PieceType.HasColor);

    /// <summary>Moves the reserved bomb to another piece of the combo's most frequent character, or removes it if such pieces are too few.</summary>
    public void ChangeBombPiece()
    {
        bombPieceList.Clear();
        var hasMoved = false;
        var majority = combo.GetMajorityComboCharacter();
        foreach (var space in combo.BlockList)
        {
            if (space.AssignedPiece is not { IsVisible: true, BombCanceled: false } piece) continue;
            if (piece.IsBombReserve)
            {
                piece.SetBombReserve(false);
                piece.SetBombCancel(true);
                hasMoved = true;
            }
            else if (piece.CharaInfo == majority) bombPieceList.Add(piece);
        }
        if (hasMoved && bombPieceList.Count > 0 && bombPieceList.Count >= stage.Rules.BombCreationCount)
            bombPieceList[stage.World.Random.Next(bombPieceList.Count)].SetBombReserve(true);
    }

    /// <summary>Keeps the combo from leaving a bomb, even one that is already reserved.</summary>
    public void DisableBomb()
    {
        var isFirst = true;
        foreach (var space in combo.BlockList)
        {
            if (space.AssignedPiece is not { } piece) continue;
            piece.SetBombReserve(false);
            piece.SetToBombNullifier(isFirst);
            isFirst = false;
        }
    }

    public void CancelBomb()
    {
        foreach (var space in combo.BlockList)
        {
            space.AssignedPiece?.SetBombReserve(false);
            space.AssignedPiece?.SetToBombNullifier(false);
        }
    }
}
