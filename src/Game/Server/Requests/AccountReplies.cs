using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Server;

/// <summary>How the player is called, friends, and an account that moves from one device to another.</summary>
internal static class AccountReplies
{
    private static Session Session => WebApiManager.Session;

    [OnReply]
    internal static void Take(ApiPlayerName request, ApiResponse reply) => ResourceManager.PlayerData.Name = request.player_name;

    [OnReply]
    internal static void Take(ApiPlayerGreetings request, ApiResponse reply) => ResourceManager.PlayerData.Greetings = request.greetings;

    /// <summary>Some follow back at once.</summary>
    [OnReply]
    internal static void Take(ApiFriendFollow request, ApiResponse reply) => Session.EnableUpdateFriendFollowerIds = true;

    [OnReply]
    internal static void Take(ApiFriendUnfollow request, ApiResponse reply) => Session.EnableUpdateFriendIds = true;

    [OnReply]
    internal static void Take(ApiFriendUnfollower request, ApiResponse reply) => Session.EnableUpdateFriendFollowerIds = true;

    [OnReply]
    internal static void Take(ApiTransferPublish request, ApiTransferPublish.Response reply) => Session.TransferCode = reply.transfer_code;

    [OnReply]
    internal static void Take(ApiTransferConfirm request, ApiTransferConfirm.Response reply) => Session.TransferToken = reply.token;

    /// <summary>
    /// The request itself already speaks as the account that it takes over.
    /// The options stay with whoever plays here until the next login says who that is.
    /// </summary>
    [OnPost]
    internal static void Prepare(ApiTransferExecute request)
    {
        request.token = Session.TransferToken;
        Session.IdBeforeTransfer = Session.PublicId;
        Session.PublicId = request.public_id;
    }

    [OnRefusal]
    internal static void Refuse(ApiTransferExecute request) => Session.PublicId = Session.IdBeforeTransfer;
}
