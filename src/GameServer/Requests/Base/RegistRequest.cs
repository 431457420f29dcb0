/*
 * Creates a player for an install that has no account yet, after checking the install id and the
 * name. Repeating the request succeeds and changes nothing, but the name must still be fit, since
 * it is checked before the lookup. The starting rows are filled in memory first, then stored
 * together with the account.
 */
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Makes the account of an install. An install that has one keeps it.</summary>
public class RegistRequest
{
    private const int NameRefused = 2;

    public string? player_name;

    internal static async Task<ApiResponse> AnswerAsync(Call call, RegistRequest body)
    {
        var install = call.Headers.Install;
        if (install is "" or "0")
            throw Refusal.NoAccount();
        if (!PlayerName.IsFit(body.player_name))
            throw new Refusal(WebApiStatus.PlayerException, NameRefused, "その なまえは つかえません。べつの なまえを いれてください。");
        if (call.World.Accounts.FindByInstall(install) is null)
            await AddAsync(call, install, body.player_name!);
        return new ApiResponse();
    }

    private static Task AddAsync(Call call, string install, string name)
    {
        var id = call.World.Accounts.NewId();
        NewPlayer.Fill(call.Player, name, call.Now, call.World.Master.Data);
        var tables = call.Player.Changes();
        return call.World.Store.WriteAsync(session =>
        {
            // The tables are written only if Add returns true, so no rows are stored under an id
            // that got no account.
            if (Accounts.Add(session, id, install, call.World.UtcNow))
                PlayerStore.WriteTables(session, id, tables);
        });
    }
}
