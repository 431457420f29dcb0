namespace Rokkaku.Rules.Battle;

/// <summary>An area of the board: its spaces, and for each the step (<see cref="OrderNo"/>) in which a skill or erasing bomb reaches it.</summary>
public class Shape
{
    public int ShapeId;
    public bool IsSquare;
    public int MaxProcessCount;
    public ShapeOffset[] List = [];
    public int[] OrderNo = [];
}
