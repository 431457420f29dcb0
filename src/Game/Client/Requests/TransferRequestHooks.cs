using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles requests about moving an account to another device.</summary>
internal static class TransferRequestHooks
{
    private static Session Session => WebApiManager.Session;

    [OnReply]
    internal static void ApplyReply(ApiTransferPublish request, ApiTransferPublish.Response reply) => Session.TransferCode = reply.transfer_code;

    [OnReply]
    internal static void ApplyReply(ApiTransferConfirm request, ApiTransferConfirm.Response reply) => Session.TransferToken = reply.token;

    /// <summary>Adds the transfer's token to the request, and gives the session the public id of the account that the player takes over.</summary>
    [BeforeSend]
    internal static void PrepareRequest(ApiTransferExecute request)
    {
        request.token = Session.TransferToken;
        Session.IdBeforeTransfer = Session.PublicId;
        Session.PublicId = request.public_id;
    }

    [OnFailure]
    internal static void UndoPublicIdChange(ApiTransferExecute request) => Session.PublicId = Session.IdBeforeTransfer;
}
