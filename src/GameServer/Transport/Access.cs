namespace Rokkaku.GameServer.Transport;

public enum Access
{
    /// <summary>Needs no login.</summary>
    Open,

    /// <summary>Looks at the player's tables and changes nothing.</summary>
    Read,

    /// <summary>Changes the player's tables: one at a time, answered once.</summary>
    Change,
}
