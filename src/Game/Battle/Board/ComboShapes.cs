using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>A reference from the board to a shape of the master data.</summary>
public sealed class ComboShapes
{
    public ulong ChainScore;
    public int ShapeID;

    public Shape? Shape { get; private set; }

    public bool IsSquare => Shape?.IsSquare ?? false;

    public ShapeOffset[] List => Shape?.List ?? [];

    public int Side => (int)MathF.Sqrt(List.Length);

    public void LoadShape() => Shape = ResourceManager.ShapeDatabase.GetShape(ShapeID);
}
