namespace Rokkaku.Rules.MasterData;

public class CharacterExp
{
    public int UnitLevel;

    /// <summary>The first total that belongs to the level above; 0 at the last level.</summary>
    public ulong Next;

    /// <summary>Not 0 where the level is a cap that has to be opened.</summary>
    public ulong Coin;

    public int Level => UnitLevel;
}
