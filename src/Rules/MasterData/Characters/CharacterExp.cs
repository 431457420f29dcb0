namespace Rokkaku.Rules.MasterData.Characters;

public class CharacterExp
{
    public int UnitLevel;

    /// <summary>The total of experience at which the next level begins; 0 for the last level.</summary>
    public ulong Next;

    /// <summary>The price for raising the level cap from this level; 0 if it can't be raised from here.</summary>
    public ulong Coin;

    public int Level => UnitLevel;
}
