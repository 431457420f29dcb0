namespace Rokkaku.Rules.Battle;

/// <summary>Extra coins for pieces that form this shape in a fever's combo. Never paid: only the rush pays for combos, and it has no fever.</summary>
public class ShapeBonus
{
    public int ShapeId;
    public int Bonus;
}
