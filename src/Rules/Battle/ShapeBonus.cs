namespace Rokkaku.Rules.Battle;

/// <summary>Extra coins that the rush would pay for each square of this shape in a fever's combo. But no fever runs in the rush.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
