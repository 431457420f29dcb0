namespace Rokkaku.Game.Battle.Board;

public sealed partial class ComboData
{
    private readonly ShapeData prevShapeData = new();
    private int maxSize;
    private bool processedScore;

    public ulong CalculateScore() => 0;

    public void MergeVisualPieces() { }

    public int GetMaxSizeFromList(List<HexSpace> spaces, int side) => 0;

    private sealed class ShapeData
    {
        public void Clear() { }
    }
}
