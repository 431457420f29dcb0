using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A shape that a fever's combo can contain, read from the master data by its id.</summary>
public sealed class ComboShapes
{
    public ulong ChainScore;
    public int ShapeID;

    public Shape? Shape { get; private set; }

    public bool IsSquare => Shape?.IsSquare ?? false;

    public ShapeOffset[] List => Shape?.List ?? [];

    public int SideLength => (int)MathF.Sqrt(List.Length);

    public void LoadShape() => Shape = ResourceManager.ShapeDatabase.GetShape(ShapeID);
}
