namespace Rokkaku.GameServer.Transport;

public enum RequiredAccess
{
    /// <summary>The request needs no login.</summary>
    Open,

    /// <summary>The request reads the player's tables and changes nothing.</summary>
    Read,

    /// <summary>
    /// The request changes the player's tables. Such requests of a player run one after the other, and a repeated one gets its first reply again.
    /// </summary>
    Change,
}
