/*
 * Finds the account by the install id in the headers and refuses if there is none; otherwise logs
 * the player in and hands over the new token as the ssid cookie.
 */
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Logs in the player of an install.</summary>
internal static class AuthRequest
{
    public static async Task<AuthReply> AnswerAsync(Call call, Nothing body)
    {
        var player = call.World.Accounts.FindByInstall(call.Headers.Install) ?? throw Refusal.NoAccount();
        var token = await call.World.Accounts.LoginAsync(player);
        call.Cookies.Add($"ssid={token}; Path=/; HttpOnly");
        return new AuthReply { public_id = player };
    }
}
