/*
 * Pairs a player's id with an expiry time, compared by value.
 */
namespace Rokkaku.GameServer.Players;

public sealed record Login(long Player, DateTimeOffset Expires);
