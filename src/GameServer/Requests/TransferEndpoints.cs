/*
 * Moves an account in three steps: publish gives a transfer code, confirm turns the public id and
 * code into a token and shows the account, and execute moves it with all three values. The
 * Transfers service of the server does the work behind each step. Registering an Apple link is
 * refused, while the other link requests get an empty reply.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests that move an account to another device. Accounts with other companies can't be linked.</summary>
internal static class TransferEndpoints
{
    [Answer]
    internal static ApiTransferPublish.Response Answer(Call call, ApiTransferPublish request) =>
        new() { transfer_code = call.Server.Transfers.IssueTransferCode(call) };

    [Answer(RequiredAccess.Open)]
    internal static ApiTransferConfirm.Response Answer(Call call, ApiTransferConfirm request)
    {
        // The token comes first: if the id and code are refused here with an exception, no details
        // of the account are read or returned.
        var token = call.Server.Transfers.IssueTransferToken(call, request.public_id, request.transfer_code);
        // The details are those of the account named by public_id, so they are read from its rows
        // and not from call.Player.
        var player = new PlayerRows(call.Server.Players.ReadOther(request.public_id)).Player;
        return new()
        {
            token = token,
            player_name = player.player_name,
            mansion_level = player.mansion_level,
            free_dia = player.free_dia,
            dia = player.dia,
        };
    }

    [Answer(RequiredAccess.Open)]
    internal static async Task<ApiResponse> AnswerAsync(Call call, ApiTransferExecute request)
    {
        await call.Server.Transfers.MoveAccountAsync(call, request.public_id, request.transfer_code, request.token!);
        return new ApiResponse();
    }

    [Answer(RequiredAccess.Open)]
    internal static AppleLinkResponse Answer(Call call, ApiTransferAppleRegist request) =>
        throw new RefusalException(WebApiStatus.TransferCodeException, 2, "ここでは つかえません。");

    [Answer(RequiredAccess.Read)]
    internal static AppleLinkResponse Answer(Call call, ApiTransferAppleChange request) => new();

    [Answer(RequiredAccess.Read)]
    internal static AppleLinkResponse Answer(Call call, ApiTransferAppleStatus request) => new();

    [Answer(RequiredAccess.Read)]
    internal static AppleLinkResponse Answer(Call call, ApiTransferAppleCancel request) => new();

    [Answer(RequiredAccess.Read)]
    internal static ApiTwitterStatus.Response Answer(Call call, ApiTwitterStatus request) => new();
}
