namespace Rokkaku.Rules.Battle;

/// <summary>An area of the board as offsets in path order, each with the wave in which a skill reaches it.</summary>
public class Shape
{
    public int ShapeId;
    public bool IsSquare;
    public int MaxProcessCount;
    public ShapeOffset[] List = [];
    public int[] OrderNo = [];
}
