/*
 * Carries a login row from the database into the cache of Accounts.
 */
namespace Rokkaku.GameServer.Players;

public sealed record LoginSession(long Player, DateTimeOffset Expires);
