namespace Rokkaku.Rules.Battle;

/// <summary>Columns to the right and rows downward.</summary>
public class ShapeOffset
{
    public int x;
    public int y;
}
