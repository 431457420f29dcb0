namespace Rokkaku.Rules.Battle;

/// <summary>An offset on the board: columns to the right and rows downward.</summary>
public class ShapeOffset
{
    public int x;
    public int y;
}
