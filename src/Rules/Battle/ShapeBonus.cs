namespace Rokkaku.Rules.Battle;

/// <summary>Extra coins for each square of this shape in a fever's combo. Only the rush would pay them, but no fever runs in the rush.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
