using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles requests about the player's name and greetings, about following others, and about moving an account to another device.</summary>
internal static class AccountRequestHooks
{
    private static Session Session => WebApiManager.Session;

    [OnReply]
    internal static void ApplyReply(ApiPlayerName request, ApiResponse reply) => ResourceManager.PlayerData.Name = request.player_name;

    [OnReply]
    internal static void ApplyReply(ApiPlayerGreetings request, ApiResponse reply) => ResourceManager.PlayerData.Greetings = request.greetings;

    /// <summary>Marks the followers as changed: some players follow back at once.</summary>
    [OnReply]
    internal static void ApplyReply(ApiFriendFollow request, ApiResponse reply) => Session.EnableUpdateFriendFollowerIds = true;

    [OnReply]
    internal static void ApplyReply(ApiFriendUnfollow request, ApiResponse reply) => Session.EnableUpdateFriendIds = true;

    [OnReply]
    internal static void ApplyReply(ApiFriendUnfollower request, ApiResponse reply) => Session.EnableUpdateFriendFollowerIds = true;

    [OnReply]
    internal static void ApplyReply(ApiTransferPublish request, ApiTransferPublish.Response reply) => Session.TransferCode = reply.transfer_code;

    [OnReply]
    internal static void ApplyReply(ApiTransferConfirm request, ApiTransferConfirm.Response reply) => Session.TransferToken = reply.token;

    /// <summary>
    /// Sends the request in the name of the account that the player takes over.
    /// The options keep the old account's id until the next login says who plays.
    /// </summary>
    [BeforeSend]
    internal static void PrepareTransferRequest(ApiTransferExecute request)
    {
        request.token = Session.TransferToken;
        Session.IdBeforeTransfer = Session.PublicId;
        Session.PublicId = request.public_id;
    }

    [OnFailure]
    internal static void UndoPublicIdChange(ApiTransferExecute request) => Session.PublicId = Session.IdBeforeTransfer;
}
