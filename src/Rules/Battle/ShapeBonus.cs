namespace Rokkaku.Rules.Battle;

/// <summary>Coins that a shape pays on top.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
