namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>Character ids. A unit id is the id of its character times <see cref="CARRY"/>, plus a number for the unit.</summary>
public static class CharacterId
{
    public const ulong CARRY = 10000;
    public const ulong Quentar = 3007;
    public const ulong Pebbo = 3022;
    public const ulong QuentarPebbo = 3100;
    public const ulong Rosswell = 5002;
    public const ulong Tamsin = 5007;
    public const ulong RosswellTamsin = 5100;

    /// <summary>Returns the character id for an id that may also be that of a unit.</summary>
    public static ulong Of(ulong id) => id >= CARRY ? id / CARRY : id;
}
