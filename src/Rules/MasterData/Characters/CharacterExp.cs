namespace Rokkaku.Rules.MasterData.Characters;

public class CharacterExp
{
    public int UnitLevel;

    /// <summary>The total of experience at which the next level begins; 0 for the last level.</summary>
    public ulong Next;

    /// <summary>If the level is a cap, the price for raising the cap; else 0.</summary>
    public ulong Coin;

    public int Level => UnitLevel;
}
