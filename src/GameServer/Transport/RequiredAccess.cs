namespace Rokkaku.GameServer.Transport;

public enum RequiredAccess
{
    /// <summary>The request needs no login.</summary>
    Open,

    /// <summary>The request reads the player's tables and changes nothing.</summary>
    Read,

    /// <summary>
    /// The request may change the player's tables. Such requests of a player run one after the other. If the client soon sends one again, it still
    /// takes effect only once.
    /// </summary>
    Change,
}
