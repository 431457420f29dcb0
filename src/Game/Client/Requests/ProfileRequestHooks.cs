using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles requests about the player's name and greetings, and about who follows whom.</summary>
internal static class ProfileRequestHooks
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
}
