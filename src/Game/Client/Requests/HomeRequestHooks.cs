/*
 * Copies what replies report into the session and the databases, and completes some requests just
 * before they are sent. Draws form a chain: the session holds one token, ApiGasha and the two
 * tutorial draws take it along, and a token in the reply replaces it for the next draw. Methods
 * that mark a guide step need only the success of the request, not the contents of its reply.
 */
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles the requests of the house's pages, such as those for parcel draws, shops, presents and expeditions.</summary>
internal static class HomeRequestHooks
{
    private static Session Session => WebApiManager.Session;

    private static GuideSteps GuideSteps => AppClient.AppSettings.BeginnersGuide;

    [BeforeSend]
    internal static void PrepareRequest(ApiGasha request) => request.gasha_token = Session.GashaToken;

    [BeforeSend]
    internal static void PrepareRequest(ApiTutorialGashaBoxTicket request) => request.gasha_token = Session.GashaToken;

    [BeforeSend]
    internal static void PrepareRequest(ApiTutorialGashaDecide request) => request.gasha_token = Session.GashaToken;

    /// <summary>
    /// Cuts the list to its first entries: with a limit of 5, a list of 7 loses its last two and a
    /// list of 3 stays whole. The list must not be null.
    /// </summary>
    [BeforeSend]
    internal static void PrepareRequest(ApiPartyStickerSet request) =>
        request.sticker_list = [.. request.sticker_list.Take(ResourceManager.Master.GlobalSettings.PartyStickerLimit)];

    [OnReply]
    internal static void ApplyReply(ApiGasha request, ApiGasha.Response reply) => Session.GashaToken = reply.gasha_token;

    /// <summary>
    /// Runs for successful replies of all kinds except web pages, since the parameter is the base
    /// class, and goes by the reply's type instead. So a request whose reply is a
    /// NextDrawTokenResponse needs no method of its own to pass on the token.
    /// </summary>
    [OnReply]
    internal static void ApplyReply(ApiRequest request, ApiResponse reply)
    {
        if (reply is NextDrawTokenResponse next) Session.GashaToken = next.gasha_token;
    }

    [OnReply]
    internal static void ApplyReply(ApiItemPurchase request, FurniturePurchaseResponse reply) =>
        GuideSteps.MarkStepOnce(SpotTutorial.Id.BeginnersGuideFurnitureShop);

    [OnReply]
    internal static void ApplyReply(ApiProductList request, ApiProductList.Response reply) =>
        ResourceManager.ProductDatabase.SetupProduct(reply.m_product);

    [OnReply]
    internal static void ApplyReply(ApiBoxGet request, ApiBoxGet.Response reply) =>
        GuideSteps.MarkStepOnce(SpotTutorial.Id.BeginnersGuidePresentBox);

    [OnReply]
    internal static void ApplyReply(ApiExploreList request, ExploreListResponse reply) => ApplyExpeditions(reply);

    [OnReply]
    internal static void ApplyReply(ApiExploreStart request, ExploreListResponse reply) => ApplyExpeditions(reply);

    /// <summary>
    /// Drops the finished expedition locally, by its explore_num. A table that is still null stays
    /// null.
    /// </summary>
    [OnReply]
    internal static void ApplyReply(ApiExploreResult request, ApiExploreResult.Response reply) =>
        Session.ExploreInfoTable = Session.ExploreInfoTable?.Where(explore => explore.explore_num != request.explore_num).ToArray();

    [OnReply]
    internal static void ApplyReply(ApiUnitLevel request, RaisedUnitResponse reply) =>
        GuideSteps.MarkStepOnce(SpotTutorial.Id.BeginnersGuideLimitRelease);

    // If a deck has no stickers left, the reply has no rows for it, so the old ones are removed here.
    [OnReply]
    internal static void ApplyReply(ApiStickerSet request, ApiStickerSet.Response reply)
    {
        if (reply.u_sticker_set is null or []) AppClient.Player.StickerSet.Remove(request.deck_id);
    }

    [OnReply]
    internal static void ApplyReply(ApiStickerTowerSet request, ApiStickerTowerSet.Response reply)
    {
        // Same rule as for ApiStickerSet, but for the separate tower decks.
        if (reply.u_sticker_set_tower is null or []) AppClient.Player.StickerSetTower.Remove(request.deck_id);
    }

    [OnReply]
    internal static void ApplyReply(ApiRoomApproachItem request, ApiRoomApproachItem.Response reply) =>
        Session.UpdateTodaysGifts(reply.u_approach_count, false);

    /// <summary>
    /// Replies to ApiInterval overwrite the guest too, so the latest of either counts.
    /// </summary>
    [OnReply]
    internal static void ApplyReply(ApiVisitEvent request, ApiVisitEvent.Response reply) => Session.GuestPlayer = reply.u_visit_player;

    // The last reply to ApiInterval has told whether a photo campaign is open. But the campaign may have ended since then.
    [OnReply]
    internal static void ApplyReply(ApiPhotoList request, ApiPhotoList.Response reply) => Session.IsPhotoOpen &= reply.m_photo is { Length: > 0 };

    private static void ApplyExpeditions(ExploreListResponse reply)
    {
        // Replaces the whole table, even with null, so the reply to a start must list the other
        // expeditions as well.
        Session.ExploreInfoTable = reply.explore_info;
        ResourceManager.ExploreDatabase.SetupExplore(reply.m_explore);
    }
}
