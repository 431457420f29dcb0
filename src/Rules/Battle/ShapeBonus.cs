namespace Rokkaku.Rules.Battle;

/// <summary>The extra coins that a shape pays during a rush.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
