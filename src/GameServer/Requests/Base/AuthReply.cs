/*
 * Carries the player's id back to an install that logs in.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

public class AuthReply : ApiResponse
{
    public long public_id;
}
