/*
 * Battle reply extended with the player's bingo squares and line record.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class BingoResultReply : ResultReply
{
    public U_BingCardClear? u_bingcard_clear;
    public U_BingCard[]? u_bingcard;
}
