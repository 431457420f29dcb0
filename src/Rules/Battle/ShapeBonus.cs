namespace Rokkaku.Rules.Battle;

/// <summary>The extra coins that the rush pays for each square of this shape in a fever's combo.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
