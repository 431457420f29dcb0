/*
 * Identifies a client by the install value in its headers, since these requests are open to
 * callers without a login. Registration stores an account for that value, and authentication then
 * looks it up and sets the session cookie, so it fails until registration has succeeded.
 */
using Rokkaku.GameServer.Friends;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests with which a client starts, creates an account and logs in.</summary>
internal static class LoginEndpoints
{
    private const int NameRefusedCode = 2;

    [Answer(RequiredAccess.Open)]
    internal static ApiResponse Answer(Call call, ApiStart request) => new();

    /// <summary>Creates an account for an install, unless it has one already.</summary>
    [Answer(RequiredAccess.Open)]
    internal static async Task<ApiResponse> AnswerAsync(Call call, ApiRegist request)
    {
        var install = call.Headers.Install;
        // Without a usable install value the account couldn't be found again at login.
        if (install is "" or "0") throw RefusalException.NoAccount();
        if (!PlayerTextRules.IsAllowed(request.player_name, ApiPlayerName.LongestName))
            throw new RefusalException(WebApiStatus.PlayerException, NameRefusedCode, "その なまえは つかえません。\nべつの なまえを 入れてください。");
        // Registering again succeeds without changing anything, so the new name is ignored, though
        // it must still pass the check above.
        if (call.Server.Accounts.FindByInstall(install) is null) await CreateAccountAsync(call, install, request.player_name);
        return new ApiResponse();
    }

    [Answer(RequiredAccess.Open)]
    internal static async Task<ApiResponse> AnswerAsync(Call call, ApiAuth request)
    {
        var install = call.Headers.Install;
        var player = call.Server.Accounts.FindByInstall(install) ?? throw RefusalException.NoAccount();
        // A login that yields no token is answered like a missing account.
        var token = await call.Server.Accounts.LoginAsync(player, install) ?? throw RefusalException.NoAccount();
        call.ReplyCookies.Add($"ssid={token}; Path=/; HttpOnly");
        return new ApiAuth.Response { public_id = player };
    }

    private static Task CreateAccountAsync(Call call, string install, string name)
    {
        // The tables are filled in memory first, then the optional hook may change them. The
        // changes are collected after both, so that they include what the hook did.
        var id = call.Server.Accounts.NewId();
        NewPlayer.FillTables(call.Player, name, call.JapanNow, call.Server.Master.Data);
        call.Server.Options.PrepareNewPlayer?.Invoke(call.Player, call.Server.Master.Data);
        var tables = call.Player.GetChangesToStore();
        return call.Server.SqlDatabase.WriteAsync(connection =>
        {
            // Two registrations for one install can both pass the lookup in AnswerAsync. If Add
            // reports false, no tables or bot friendships are written for this id.
            if (!Accounts.Add(connection, id, install, call.Server.UtcNow)) return;
            PlayerStore.WriteTables(connection, id, tables);
            BotPlayer.BefriendNewPlayer(call.Server, connection, id);
        });
    }
}
